#include "stable/events.h"

#include <algorithm>

#include "core/log.h"
#include "net/kit.h"
#include "state/build.h"
#include "state/events.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "ui/base/hooks.h"

using namespace PubF;

namespace {

constexpr int waits_for_events = 712;  // a step of the lessons

std::string minute_from_now(Fields& r) { return Left(DateToStr(NowAddSec(std::int64_t{60} * r.num())), 16); }

std::string date_if_ahead(Fields& r) {
  const std::int64_t seconds = r.whole();
  return seconds < 1 ? "" : DateToStr(NowAddSec(seconds));
}

const FieldTable featured_horse_fields{BreedInfoF::gBBH_HHC_No, decoded(BreedInfoF::gBBH_Name), BreedInfoF::gBBH_Grade,
                                       BreedInfoF::gBBH_Born};

// clang-format off
const FieldTable daily_gift_fields{
    gDPY_Credits, gDPY_Coin, gDPY_Gold,
    gDPY_Food1, gDPY_Food2, gDPY_Food3, gDPY_Food4, gDPY_Food5, gDPY_Food6, gDPY_Food7, gDPY_Food8, gDPY_JockeyCoupon,
    gDPY_Horse5, decoded(gDPY_Horse5_Name), gDPY_Horse5_Grade, gDPY_Horse5_Born,
    gDPY_Horse6, decoded(gDPY_Horse6_Name), gDPY_Horse6_Grade, gDPY_Horse6_Born};

// Between its slot and its horses
const FieldTable mission_fields{
    gEVT_EventNo, gEVT_Sort, gEVT_Type, date_from_now(gEVT_StartDate), date_from_now(gEVT_EndDate),
    gEVT_RaceCount, gEVT_Reply, gEVT_AccValue,
    gEVT_Food1, gEVT_Food2, gEVT_Food3, gEVT_Food4, gEVT_Food5, gEVT_Food6, gEVT_Food7, gEVT_Food8,
    gEVT_JockeyCoupon, gEVT_Gold, gEVT_Credits, gEVT_Coin, gEVT_5StarHorse, gEVT_6StarHorse};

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

// Their count, then two numbers and a name for each; "~" ends every field.
std::string read_reward_horses(Reply& r) {
  const int horses = r.count();
  std::string list = horses > 0 ? CStr(horses) + "~" : "";
  for (int i = 0; i < horses; ++i) {
    for (int number = 0; number < 2; ++number) list += CStr(r.whole()) + "~";
    list += r.decoded() + "~";
  }
  return list;
}

int kinds_of_reward(int slot) {
  const auto is_given = [&](const auto* reward) { return (*reward)[slot] != 0; };
  const auto others = {&gEVT_Food1, &gEVT_Food2,      &gEVT_Food3,     &gEVT_Food4,        &gEVT_Food5,
                       &gEVT_Food6, &gEVT_Food7,      &gEVT_Food8,     &gEVT_JockeyCoupon, &gEVT_Gold,
                       &gEVT_Coin,  &gEVT_5StarHorse, &gEVT_6StarHorse};
  return is_given(&gEVT_Credits) + static_cast<int>(std::ranges::count_if(others, is_given));
}

void read_mission(Reply& r) {
  constexpr int for_a_time = 5;  // the one type that has dates
  const int slot = r.num();
  if (slot < 1 || slot > gUserNoofEvents) {
    r.skip(mission_fields.size());
    read_reward_horses(r);
    return;
  }
  gEVT_No[slot] = slot;
  mission_fields.read(r, slot);
  gEVT_HorseList[slot] = read_reward_horses(r);
  gEVT_SortStr[slot] = Right("000" + CStr(gEVT_Sort[slot]), 3);
  gEVT_NoofGift[slot] = kinds_of_reward(slot);
  if (gEVT_Type[slot] != for_a_time) gEVT_StartDate[slot] = gEVT_EndDate[slot] = "";
}

void read_missions(Reply& r) {
  const int count = r.count();
  log_line("Event Count=" + CStr(count));
  gEVT_No = gEVT_Type = {};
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

}  // namespace

void MainScrF::PrepareEvent() {
  const bool is_current = gEventRacCount == RaceF::gRAICount && gEventRegion == gUserRegion;
  if (is_current && gDPY_GetData) return;
  if (!is_current) gEventLoadData = 0;
  log_line("PrepareEvent2");
  gMainScrConnecting = true;
  NetProcessF::start_request("U09");
  log_line("NetProcessF.gConnectType=U09");
}

void NetProcessF::UserAllEvents(Body& b) { b.head().user().add(gEventLoadData); }

void NetProcessF::Result_UserAllEvents(Reply& r) {
  read_sale(r);
  for (int day = 1; day <= 8; ++day) daily_gift_fields.read(r, day);
  gDPY_GetData = true;
  read_missions(r);
  read_links(r);
  if (gNewUser == waits_for_events) ++gNewUser;
  gEventRegion = gUserRegion;
  gEventRacCount = RaceF::gRAICount;
  gEventLoadData = 1;
  MainScrF::gMainScrConnecting = false;
  log_line("U09 Finish");
}

void MainScrF::PrepareUserEventsValue() {
  gUserEventValueGet == 0 ? MissionF::Start_Mission() : NetProcessF::start_request("U22");
}
