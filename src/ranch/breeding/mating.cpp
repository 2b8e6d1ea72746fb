#include "ranch/breeding/mating.h"

#include <limits>

#include "core/number.h"
#include "net/kit.h"
#include "panels/farm_offer.h"
#include "ranch/breeding/rows.h"
#include "rules/farm_store.h"
#include "state/open.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/dialogs/ask.h"

using namespace BreedF;
using namespace PubF;

namespace {

enum Payment { with_coin, with_cards };
Payment gBreedInfo_UseItem = with_coin;

int& breeding_cards() { return gUserFood[8]; }

bool is_at_limit(int row) { return gBHO_NoofBorn[row] >= gBHO_NoofMaxBorn[row]; }
void tell_limit(int row) { show_message("Breed_OverNoofBorn", gBHO_Name[row], gBHO_NoofMaxBorn[row]); }

void PrepareBornProcess(Payment payment) {
  if (payment == with_coin && gCoin < gBornHorseCoin) return show_message("User_NoBreedCoin", gCoin);
  if (payment == with_cards && breeding_cards() < gBornHorseFood8) return show_message("User_NoFood8");
  gBreedInfo_UseItem = payment;
  NetProcessF::start_request("C04");
}

void take_limit(Reply& r, Role parent) {
  const int row = selected(parent);
  read_into(r, gBHO_NoofBorn[row], gBHO_NoofMaxBorn[row]);
  tell_limit(row);
}

void take_lack_of_coin(Reply& r) {
  read_into(r, gCoin);
  show_message("User_NoBreedCoin", gCoin);
}

}  // namespace

void BreedInfoF::offer_breeding() {
  const int sire = selected(Role::stallion), mare = selected(Role::mare);
  if (gBornHorse >= gMaxBornHorse) return tell_farm_is_full();
  if (is_at_limit(mare)) return tell_limit(mare);
  if (gBHO_NoofBornGen[sire] > 0 && is_at_limit(sire)) return tell_limit(sire);
  ask(TxtF::getMsg("Breed_ConfirmBorn"), BoxMode::items,
      {.first = [] { PrepareBornProcess(with_coin); }, .second = [] { PrepareBornProcess(with_cards); }},
      {{ItemType::diamonds, gBornHorseCoin}, {ItemType::breeding_cards, gBornHorseFood8}});
}

void NetProcessF::BornHorseProcess(Body& b) {
  b.filler().head().account().transaction();
  b.add(id_of(selected(Role::stallion)), id_of(selected(Role::mare)), int(gBreedInfo_UseItem));
}

void NetProcessF::Result_BornHorseProcess(Reply& r) {
  read_into(r, gCoin, breeding_cards(), gBornHorse);
  gSelectNewHorseArrNo = append_born_horse(r);
  for (const Role parent : {Role::stallion, Role::mare}) {
    int& births = gBHO_NoofBorn[selected(parent)];
    births = to_int(births + 1.0);
  }
  UpdateSelectHorseArrNo();
  if (!gShowBornNewHorseList) toggle_list(Role::foal);
  herd(Role::foal).scrolled = std::numeric_limits<float>::max();
  BreedInfoF::gShowBreedInfo = false;  // not by its gClose flag, with which it would show once more after the film
  gBreedAnimationStart = true;
}

void NetProcessF::Refused_BornHorseProcess(Reply& r) {
  explain(r, {{3, take_full_farm},
              {6, [&] { take_limit(r, Role::mare); }},
              {7, [&] { take_limit(r, Role::stallion); }},
              {8, take_lack_of_coin},
              {9, "User_NoFood8", [&] { read_into(r, breeding_cards()); }},
              {10, "Breed_SecondBreedNotOpen"}});
}
