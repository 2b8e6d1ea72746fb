// The horse market: four ways to draw a horse, the offers of the sale, and the buyers' ranking. Scene "BuyHorse".
#pragma once
#include "ranch/buyers.h"
#include "ranch/reveal.h"
#include "ranch/sale_band.h"
#include "ranch/space_offer.h"
#include "ui/guide.h"
#include "ui/screen.h"

class MarketScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;
  bool CheckNewUserButton() override;
  bool plays_film() override;

  void draw_frame();
  void draw_ranking_button();
  void draw_video_button();
  void draw_paid_buttons();
  void tap_main();
  void tap_reveal();
  void tap_space_offer();

  SaleBand sale_;
  Reveal reveal_;
  BuyersRanking ranking_;
  SpaceOffer space_offer_;

  Button ButBuyHorseRecord, ButBuyAdvHorse, ButBuyHorseCredits, ButBuyOneHorse, ButBuyTenHorse;
  Button ButToRanch, Butbtn_pasture_add;
  const Texture Texbtn_draw_horse_1 = load_picture("btn_draw_horse_1");
  const Texture Texbtn_draw_horse_10 = load_picture("btn_draw_horse_10");
  const Texture Texbtn_draw_horse_ad = load_picture("btn_draw_horse_ad");
  const Texture Texbtn_draw_horse_ad_dark = load_picture("btn_draw_horse_ad_dark");
  const Texture Texbtn_draw_horse_silver = load_picture("btn_draw_horse_silver");
  const Texture Texbtn_pasture_add = load_picture("btn_pasture_add");
  const Texture Texbuy_pasture = load_picture("buy_pasture");
  Guide guide_;
};
