// The table of the championship events, and the player's rank in each (R06).
#include "net/kit.h"
#include "rules/championships.h"
#include "state/championships.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "state/rankings.h"

using namespace RecordF;
using namespace NetProcessF;

namespace {

constexpr int fields_of_an_event = 31;  // behind its number
constexpr int most_prize_horses = 1000;

void read_event(Fields& r, int e) {
  for (auto* dates : {&gRaceEvents_StartDate, &gRaceEvents_EndDate, &gRaceEvents_X2Date, &gRaceEvents_NextStartDate})
    (*dates)[e] = read_event_date(r);
  read_into(r, gRaceEvents_Type[e]);
  for (int horse = 1; horse <= 6; ++horse)
    read_into(r, gRaceEvents_Grade[e][horse], decoded(gRaceEvents_Name[e][horse]), gRaceEvents_HR[e][horse]);
  read_into(r, within(gRaceEvents_NoofHHCNo[e], 0, most_prize_horses), gRaceEvents_HHCNoList[e],
            gRaceEvents_GiftList[e]);
  read_into(r, decoded(gRaceEvents_USR_Name[e]), decoded(gRaceEvents_USR_NameB[e]), decoded(gRaceEvents_HOR_Name[e]),
            decoded(gRaceEvents_GRP_Name[e]), gRaceEvents_Group[e]);
}

// The player's ranks stay.
void forget_events() {
  gRaceEvents_StartDate = gRaceEvents_EndDate = gRaceEvents_X2Date = gRaceEvents_NextStartDate = {};
  gRaceEvents_Type = gRaceEvents_Group = gRaceEvents_NoofHHCNo = {};
  gRaceEvents_Name = {};
  gRaceEvents_Grade = gRaceEvents_HR = {};
  gRaceEvents_GiftList = gRaceEvents_HHCNoList = {};
  gRaceEvents_USR_Name = gRaceEvents_USR_NameB = gRaceEvents_HOR_Name = gRaceEvents_GRP_Name = {};
}

void keep_until_next_change() {
  gRaceEvents_Fresh.until({Fresh::in(std::chrono::hours{1})});
  for (const auto* dates :
       {&gRaceEvents_StartDate, &gRaceEvents_EndDate, &gRaceEvents_X2Date, &gRaceEvents_NextStartDate})
    for (const std::string& date : *dates) gRaceEvents_Fresh.ends_with(date);
  // Who only marks the running ones, as the ranch does, asks for R09 then, which tells their dates as well.
  for (const std::string& date : gRaceEvents_NextStartDate) RaceF::gRaceList_Fresh.ends_with(date);
}

}  // namespace

void NetProcessF::RaceEvents(Body& b) {
  b.version().filler().language().device().login().user().add(PubF::gUserChampLevel, PubF::gGRPID);
}

void NetProcessF::Refused_RaceEvents(Reply&) {}  // the screen is open, and its lists say that they are missing

void NetProcessF::Result_RaceEvents(Reply& r) {
  const int events = r.count();
  forget_events();
  for (int i = 0; i < events; ++i) {
    const int event = r.num();
    is_event(event) ? read_event(r, event) : r.skip(fields_of_an_event);
  }
  if (events > 0) keep_until_next_change();
  FillAllRanking(r);
}
