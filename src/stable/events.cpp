// What the server tells of running events (U09): the horse sale, daily gifts, missions and the event links.
#include <algorithm>

#include "core/log.h"
#include "net/kit.h"
#include "panels/reward.h"
#include "state/build.h"
#include "state/events.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/hooks/stable.h"

using namespace PubF;

namespace {

std::string minute_from_now(Fields& r) { return Left(DateToStr(NowAddSec(std::int64_t{60} * r.num())), 16); }

std::string date_if_ahead(Fields& r) {
  const std::int64_t seconds = r.whole();
  return seconds < 1 ? "" : DateToStr(NowAddSec(seconds));
}

const FieldTable featured_horse_fields{BreedInfoF::gBBH_HHC_No, decoded(BreedInfoF::gBBH_Name), BreedInfoF::gBBH_Grade,
                                       BreedInfoF::gBBH_Born};

// clang-format off
// Between its slot and its reward
const FieldTable mission_fields{
    gEVT_EventNo, gEVT_Sort, gEVT_Type, date_from_now(gEVT_StartDate), date_from_now(gEVT_EndDate),
    gEVT_RaceCount, gEVT_Reply, gEVT_AccValue};

const FieldTable link_fields{
    gEVK_Link, converted(gEVK_StartDate, date_if_ahead), converted(gEVK_EndDate, date_if_ahead),
    gEVK_Type, gEVK_Sort, gEVK_Call};
// clang-format on

void read_sale(Reply& r) {
  using namespace BuyHorseF;
  read_into(r, converted(gBHEStartDate, minute_from_now), converted(gBHEEndDate, minute_from_now), gBHEUpBaseNo);
  for (int offer = 1; offer <= 5; ++offer) gBHENoofBuy[offer] = r.num();
  for (int horse = 1; horse <= 3; ++horse) featured_horse_fields.read(r, horse);
}

Reward read_daily_gift(Reply& r) {
  Reward gift;
  read_goods(r, gift, {Order::money, Order::stock});
  for (int* const number : {&gift.five_star_horses, &gift.six_star_horses}) {
    RewardHorse horse;
    read_into(r, *number, decoded(horse.name), horse.stars, horse.born);
    if (*number != 0) gift.horses.push_back(horse);
  }
  return gift;
}

Reward read_mission_reward(Reply& r) {
  Reward reward;
  read_goods(r, reward, {Order::stock, Order::listed_money});
  read_into(r, reward.five_star_horses, reward.six_star_horses);
  reward.horses.resize(static_cast<std::size_t>(r.count()));
  for (RewardHorse& horse : reward.horses) read_into(r, horse.stars, horse.born, decoded(horse.name));
  return reward;
}

void read_mission(Reply& r) {
  constexpr int for_a_time = 5;  // the one type that has dates
  const int slot = r.num();
  if (slot < 1 || slot > gUserNoofEvents) {
    r.skip(mission_fields.size());
    read_mission_reward(r);
    return;
  }
  gEVT_No[slot] = slot;
  mission_fields.read(r, slot);
  gEVT_Reward[slot] = read_mission_reward(r);
  gEVT_SortStr[slot] = Right("000" + CStr(gEVT_Sort[slot]), 3);
  if (gEVT_Type[slot] != for_a_time) gEVT_StartDate[slot] = gEVT_EndDate[slot] = "";
}

void read_missions(Reply& r) {
  const int count = r.count();
  log_line("Event Count=" + CStr(count));
  gEVT_No = gEVT_Type = {};
  gEVT_Reward.fill({});
  gEVT_SortStr.fill("999");
  for (int i = 0; i < count; ++i) read_mission(r);
  MissionF::SortMissionhList();
}

void read_links(Reply& r) {
  const int told = r.count();
  gSysLink = r.text();
  log_line("Event Link Count=" + CStr(told) + "/" + gSysLink);
  gEVK.clear();
  link_fields.append(r, std::min(told, r.rows_left(link_fields.size())), gEVK);
  for (int link = 1; link < gEVK.size(); ++link) log_line("gEVK_Link=" + gEVK_Link[link]);
}

// These end on all phones at once, and home asks for new ones by itself: each phone has a second of its own.
void keep_until(const std::string& date) {
  if (!date.empty()) gEvents_Fresh.ends_with(DateToStr(StrToDate(date) + std::chrono::seconds{gUserID % 60}));
}

}  // namespace

void NetProcessF::UserAllEvents(Body& b) {
  constexpr int knows_none = 0;
  b.head().user().add(knows_none);
}

void NetProcessF::Result_UserAllEvents(Reply& r) {
  read_sale(r);
  for (int day = 1; day <= 8; ++day) gDPY_Reward[day] = read_daily_gift(r);
  read_missions(r);
  read_links(r);
  gEvents_Fresh = true;
  for (const std::string& date : gEVT_EndDate) keep_until(date);
  for (int link = 1; link < gEVK.size(); ++link) keep_until(gEVK_EndDate[link]);
  log_line("U09 Finish");
  if (NetProcessF::gNetProcessStart) MainScrF::PrepareUserEventsValue();  // he waits for them: home asks quietly
}

// The missions need both: what they ask for, and how far he is.
void MainScrF::PrepareUserEventsValue() {
  if (!gEvents_Fresh) return NetProcessF::start_request("U09");
  const bool is_known = gUserEventValueGet == 0 && gUserEvent_Fresh;
  is_known ? MissionF::Start_Mission() : NetProcessF::start_request("U22");
}
