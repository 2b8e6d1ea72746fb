// The band of the horse market that tells of the sale: how long it lasts, and a card for each horse on offer.
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/pictures/resources.h"
#include "ranch/market.h"
#include "ui/base/tap.h"

namespace BuyHorseF {
bool CheckBuyHorseEventsStart();  // there are offers, and their time has come
}  // namespace BuyHorseF

class SaleBand {
 public:
  void draw();
  std::optional<int> tapped() const { return ButBuyHorseSpecOffer.clicked(SoundF::AudClick); }  // offers count from 1

  bool has_come = false;  // the offers: without them nobody knows whether the sale is on

 private:
  std::string title() const;
  void draw_card(const BuyHorseF::Offer& offer, float left) const;
  void draw_terms(int number, float left);

  Buttons ButBuyHorseSpecOffer;
  const Texture Texbuy_horse_frame_5star = load_picture("buy_horse_frame_5star");
  const Texture Texbuy_horse_frame_6star = load_picture("buy_horse_frame_6star");
  const Texture Texbuy_horse_frame_female = load_picture("buy_horse_frame_female");
  const Texture Texbuy_horse_frame_male = load_picture("buy_horse_frame_male");
};

// Of a horse that is for sale, which is two years old. English has no word for its sex.
std::string sex_and_role(std::string_view sex, int born, const std::string& role);
