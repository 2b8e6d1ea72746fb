// What the server adds to a region's race table: all of it after a login (R09), and then the weather again (R10).
#include <algorithm>

#include "core/log.h"
#include "net/kit.h"
#include "race/calendar/race_clock.h"
#include "rules/championships.h"
#include "state/championships.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/race_list.h"
#include "state/race_table.h"
#include "state/views.h"
#include "ui/base/hooks/account.h"

using namespace RaceF;
using namespace RaceListF;
using namespace MainScrF;
using namespace NetProcessF;

namespace {

constexpr int most_races_told = 200, races_until_stale = 30;

const FieldTable points_fields{gCAP_Type, gCAP_Class, gCAP_Local, gCAP_Run1,     gCAP_Run2,
                               gCAP_Run3, gCAP_Run4,  gCAP_Run5,  gCAP_Run6,     gCAP_Run7,
                               gCAP_Run8, gCAP_Run9,  gCAP_Run10, gCAP_RunOther, gCAP_MinHorse};

void read_series(Reply& r, int region) {
  const int count = r.count(gNoofSeries);
  for (int series = 1; series <= count; ++series)
    for (auto* field :
         {&gRSE_Series, &gRSE_Type,  &gRSE_Credits, &gRSE_Coin,  &gRSE_Food1,        &gRSE_Food2,  &gRSE_Food3,
          &gRSE_Food4,  &gRSE_Food5, &gRSE_Food6,   &gRSE_Food7, &gRSE_Food8,        &gRSE_Item1,  &gRSE_Item2,
          &gRSE_Item3,  &gRSE_Item4, &gRSE_Item5,   &gRSE_Item6, &gRSE_JockeyCoupon, &gRSE_Horse5, &gRSE_Horse6})
      (*field)[region][series] = r.num();
}

void read_points(Reply& r) {
  const int count = r.count();
  gCAP.clear();
  points_fields.append(r, count, gCAP);
}

// The table runs backwards from the race that it names.
void read_weather(Reply& r, int region) {
  const int races = r.count(most_races_told);
  if (races == 0) return;
  std::int64_t count = std::max<std::int64_t>(r.whole(), 0);
  int slot = std::max(r.num(), 0);
  for (int entry = 1; entry <= races; ++entry) {
    gRaceInfoNext_Count[region][entry] = count;
    gRaceInfoNext_RacNo[region][entry] = slot;
    gRaceInfoNext_Str[region][entry] = r.text();
    if (--slot > 0) continue;
    slot = gNoofRaceList;
    --count;
  }
}

void UpdateRaceInfoNext(Reply& r, int region) {
  read_weather(r, region);
  getCurRaceInfo();
  const int last_slot = (gRAIRacNo - 1 + races_until_stale - 1) % gNoofRaceList + 1;
  gRaceInfoNext_Fresh.until({gRaceStartTime[PubF::gUserRegion][last_slot]});
}

void read_event_dates(Reply& r) {
  using namespace RecordF;
  for (int rows = r.count(); rows > 0; --rows) {
    const int event = r.num();
    if (is_event(event))
      read_into(r, converted(gRaceEvents_StartDate[event], read_event_date),
                converted(gRaceEvents_EndDate[event], read_event_date), gRaceEvents_Group[event]);
    else
      r.skip(3);
  }
}

}  // namespace

void NetProcessF::RaceList(Body& b) { b.version().filler().language().add(gRaceList_StartNo).device().login(); }

void NetProcessF::Result_RaceList(Reply& r) {
  const int region = read_within(r, 1, gNoofRegion);
  if (const std::string running = r.text(); !running.empty()) gFCR_OnlineRace = running;  // else the list tells (R14)
  read_series(r, region);
  read_points(r);
  UpdateRaceInfoNext(r, region);
  read_event_dates(r);
  gRaceList_StartNo = 1;
  gLastScrollPosY = 0;
  Flow::race_list_is_here(region);
}

void NetProcessF::RaceInfoNext(Body& b) { b.head().login(); }

void NetProcessF::Result_RaceInfoNext(Reply& r) {
  const int region = read_within(r, 1, gNoofRegion);
  UpdateRaceInfoNext(r, region);
}
