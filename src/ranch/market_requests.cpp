// The offers of the horse sale (B01), a purchase (B02), and the ranking of the buyers (D33).
#include <algorithm>
#include <utility>

#include "core/number.h"
#include "net/kit.h"
#include "net/notices.h"
#include "ranch/buyers.h"
#include "ranch/market.h"
#include "ranch/rows.h"
#include "rules/told_lesson.h"
#include "state/career.h"
#include "state/events.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/wallet.h"

using namespace BuyHorseF;
using namespace PubF;
using namespace RanchF;

namespace {

// clang-format off
const FieldTable<Offer> offer_fields{
    &Offer::number, decoded(&Offer::name), &Offer::grade, &Offer::sex, &Offer::min_distance, &Offer::max_distance,
    &Offer::born, &Offer::coat, unused, &Offer::gone, &Offer::stock, &Offer::skills};

const FieldTable bought_fields{
    gRanchID, gRanchHHCNo, decoded(gRanchName), gRanchGrade, gRanchSex, gRanchMinDistance, gRanchMaxDistance,
    gRanchRunningMethod, decoded(gRanchFather), decoded(gRanchMother), gRanchBorn, unused, gRanchHR, gRanchHair,
    gRanchSkill, gRanchNotTransfer};
// clang-format on

const FieldTable<Buyer> buyer_fields{&Buyer::id, &Buyer::points, &Buyer::last_buy};

constexpr int counted_offers = 5;

int& sale_of_offers = of_season;  // U09 may have told of the next one already

// Sent as the minutes from now, and kept without seconds.
std::string read_minute(Fields& r) { return Left(NowAddMin(r.whole()), 16); }

BoughtHorse bought_horse(int row) {
  return {.name = gRanchName[row],
          .sex = gRanchSex[row],
          .styles = gRanchRunningMethod[row],
          .skills = gRanchSkill[row],
          .grade = gRanchGrade[row],
          .born = gRanchBorn[row],
          .coat = gRanchHR[row],
          .mane = gRanchHair[row],
          .min_distance = gRanchMinDistance[row],
          .max_distance = gRanchMaxDistance[row]};
}

// All go to the ranch. The reveal has room for ten, and features the first of those with the most stars.
void take_horses(Reply& r, int count) {
  gBuyHorse = {};
  gSelectNo = 1;
  for (int horse = 1; horse <= count; ++horse) {
    const int row = PushRanchList();
    bought_fields.read(r, row);
    gRanchIsNew[row] = true;
    if (horse > most_revealed) continue;
    gBuyHorse[horse] = bought_horse(row);
    if (gBuyHorse[horse].grade > gBuyHorse[gSelectNo].grade) gSelectNo = horse;
  }
  FillerFunc();
}

void ranch_is_full(Reply& r) {
  read_into(r, gURG_NewHorse, gURG_RanchHorse, gURG_MaxRanchHorse);
  gBuyHorseScreen = MarketView::add_space;
}

// Those of this season: the offers that are here may still be the last one's.
void read_offer_flags(Reply& r) {
  read_into(r, gURG_BuyHorseSpecOffer);
  if (gBuyHorseEvents_get.has_ended()) gBuyHorseEvents_get = false;
}

}  // namespace

void NetProcessF::RanchEventBuyHorse(Body& b) { b.head(); }

void NetProcessF::Result_RanchEventBuyHorse(Reply& r) {
  const int count = r.count();
  gBHE.clear();
  gBHEStartDate = gBHEEndDate = "";
  gBHEUpBaseNo = 0;
  if (count > 0) read_into(r, converted(gBHEStartDate, read_minute), converted(gBHEEndDate, read_minute), gBHEUpBaseNo);
  if (std::exchange(sale_of_offers, gBHEUpBaseNo) != gBHEUpBaseNo) {
    if (gBuyHorseEvents_get.has_ended()) gURG_BuyHorseSpecOffer.clear();  // he had unlocked those of the sale before
    gBuyHorseRecord_Gift_Get = 0;                                         // the ranking has another prize
  }
  // If it is open, it goes on with the new sale. An earlier reply may have been lost.
  if (gBuyHorseScreen == MarketView::ranking && gBuyHorseRecord_Gift_Get == 0) start_request("D33");
  offer_fields.append(r, count, gBHE);
  for (int offer = 1; offer <= std::min(count, counted_offers); ++offer) gBHENoofBuy[offer] = gBHE[offer - 1].gone;
  gBuyHorseEvents_get = true;
  gBuyHorseEvents_get.ends_with(gBHEEndDate);
}

void NetProcessF::RanchBuyHorse(Body& b) {
  b.filler().version().language().filler().device().account().transaction();
  b.add(gOrder.horses, int(gOrder.type), gOrder.offer_number);
}

void NetProcessF::Result_RanchBuyHorse(Reply& r) {
  constexpr int count_field = 17;
  gNewUser = Lesson::known_or_none(r.num());
  read_into(r, gCoin, gCredits, gGold);
  read_deeds(r);
  read_into(r, gURG_BuyHorseTime);
  read_offer_flags(r);
  read_into(r, date_from_now(gAdvBuyHorseDate), gURG_RanchHorse);
  read_into(r, gBuyHorse_TotalPoint, gBuyHorse_TotalCoin, gBuyHorse_LastBuyDate);
  if (gBHE.size() >= counted_offers)
    for (int offer = 1; offer <= counted_offers; ++offer) read_into(r, gBHENoofBuy[offer]);
  SortBuyHorseRecord();
  r.go_to(count_field);
  take_horses(r, r.count());
  gBuyHorseScreen = MarketView::main;
  gFullDisplay = true;
}

void NetProcessF::Refused_RanchBuyHorse(Reply& r) {
  const auto too_early = [&] {
    read_into(r, date_from_now(gAdvBuyHorseDate));
    show_message("BuyHorse_FreeTooEarly", gAdvBuyHorseDate);
  };
  explain(r, {{1, short_of_coin},
              {2, ranch_is_full},
              {3, too_early},
              {4, short_of_credits},
              {5, "BuyHorse_SpecOffer_NotOpen", read_offer_flags},
              {6, "BuyHorse_SpecOffer_AlreadyBuy", read_offer_flags},
              {7, short_of_gold},
              {8, "BuyHorse_SpecOffer_Close", read_offer_flags}});
}

void NetProcessF::RecordBuyHorse(Body& b) {
  b.head().user().add(gBuyHorse_TotalPoint, gBuyHorse_TotalCoin, gBuyHorse_LastBuyDate, gBuyHorseRecord_Gift_Get);
}

void NetProcessF::Result_RecordBuyHorse(Reply& r) {
  read_into(r, gBuyHorse_TotalPoint, gBuyHorse_TotalCoin, gBuyHorse_LastBuyDate);
  const int count = r.count();
  gBuyHorseRecord.clear();
  buyer_fields.append(r, count, gBuyHorseRecord);
  if (gBuyHorseRecord_Gift_Get == 0)
    read_into(r, gBuyHorseRecord_GiftList, decoded(gBuyHorseRecord_Name), gBuyHorseRecord_Grade, gBuyHorseRecord_Born,
              gBuyHorseRecord_HR, gBuyHorseRecord_Sex);
  gBuyHorseRecord_Gift_Get = 1;
  gBuyHorseRecord_Fresh.until({Fresh::in(std::chrono::minutes{1})});
  SortBuyHorseRecord();
  if (!quiet_request_runs()) gBuyHorseScreen = MarketView::ranking;  // or he may have closed it since
}
