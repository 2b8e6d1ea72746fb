#include "panels/farm_offer.h"

#include "net/kit.h"
#include "state/prices.h"
#include "state/wallet.h"
#include "ui/dialogs/ask.h"

using namespace PubF;

void offer_farm_places(std::string_view text) {
  ask(text, BoxMode::items, {.second = [] { NetProcessF::start_request("B16"); }},
      {{ItemType::cancel}, {ItemType::medals, gRanchAddBornSpaceGold}});
}

void tell_farm_is_full() { offer_farm_places(TxtF::getMsg("Breed_FullAddSpace", gMaxBornHorse)); }

void take_full_farm(Reply& r) {
  read_into(r, gBornHorse, gMaxBornHorse);
  tell_farm_is_full();
}
