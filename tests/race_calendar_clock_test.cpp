// The race clock, with a clock that the test moves on.
#include <gtest/gtest.h>

#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "state/career.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "storage/race_records.h"

using namespace RaceF;

namespace {

Time now = PubF::StrToDate("2020/03/21 00:00:00");

void at(const char* time) {
  now = PubF::StrToDate(time);
  getCurRaceInfo();
}

class RaceClock : public testing::Test {
 protected:
  RaceClock() {
    set_device_clock([] { return now; });
    PubF::gUserRegion = 1;
    getRaceList(1);
    getRaceIntList();
  }
  static int horse(std::int64_t count, int slot) {
    const int row = PubF::gHOR.add();
    PubF::gHORRegisterRaceCount[row] = static_cast<int>(count);
    PubF::gHORRegisterRaceNo[row] = slot;
    return row;
  }
};

std::string the_next_race() {
  return std::to_string(gRAICount) + "/" + std::to_string(gRAIRacNo) + " " + PubF::DateToStr(gRaceStartTimeCur);
}

}  // namespace

TEST_F(RaceClock, KnowsTheNextRace) {
  getCurRaceInfo();
  EXPECT_EQ(gRAICount, 0);  // not before a whole second has passed
  NetProcessF::gServerDiffSec = 60;
  struct Case {
    const char *device_time, *next;
    std::int64_t last_count, last_slot, after_count, after_slot;
    int record;
  };
  for (const auto& c : {Case{"2020/03/21 08:02:39", "2/2 2020/03/21 08:03:40", 2, 1, 2, 3, 0},
                        Case{"2020/03/21 08:02:40", "2/3 2020/03/21 08:07:20", 2, 2, 2, 4, 0},  // started just now
                        Case{"2020/03/21 08:04:00", "2/3 2020/03/21 08:07:20", 2, 2, 2, 4, 0},
                        Case{"2020/03/21 11:40:00", "2/62 2020/03/21 11:45:00", 2, 61, 2, 63, 6},
                        Case{"2020/03/21 23:57:00", "6/1 2020/03/22 00:00:00", 5, 64, 6, 2, 0}}) {
    at(c.device_time);
    EXPECT_EQ(the_next_race(), c.next);
    EXPECT_EQ(std::tuple(gRAILastCount, gRAILastRacNo, gRAINextCount, gRAINextRacNo, gRAIRIN_No),
              std::tuple(c.last_count, c.last_slot, c.after_count, c.after_slot, c.record));
  }
}

TEST_F(RaceClock, GivesEverySlotItsNextStart) {
  at("2020/03/21 08:05:00");
  const auto start = [](int slot) { return PubF::DateToStr(gRaceStartTime[1][slot]); };
  EXPECT_EQ(start(3), "2020/03/21 08:07:20");
  EXPECT_EQ(start(64), "2020/03/21 11:55:00");
  EXPECT_EQ(start(1), "2020/03/21 12:00:00");
  EXPECT_EQ(start(2), "2020/03/21 12:03:40");  // runs now
  EXPECT_EQ(PubF::DateToStr(getDateTimeFromRacCount(4)), "2020/03/21 16:00:00");
}

TEST_F(RaceClock, ClosesEntriesHalfAMinuteBeforeTheRaceInFront) {
  at("2020/03/21 08:32:29");  // slot 10 is next and starts at 08:33:00
  EXPECT_FALSE(CheckRegisterStop(2, 11));
  const int waiting = horse(2, 11), running = horse(2, 10), late = horse(1, 64), later = horse(3, 1),
            home = horse(0, 0);
  EXPECT_EQ(CheckisRacing(waiting), 0);
  at("2020/03/21 08:32:30");
  EXPECT_TRUE(CheckRegisterStop(2, 11));
  EXPECT_TRUE(CheckRegisterStop(2, 10) && CheckRegisterStop(2, 9) && CheckRegisterStop(1, 64));
  EXPECT_FALSE(CheckRegisterStop(2, 12) || CheckRegisterStop(3, 1));
  EXPECT_EQ(CheckisRacing(waiting), 2);
  EXPECT_EQ(CheckisRacing(running), 1);
  EXPECT_EQ(CheckisRacing(late), 1);
  EXPECT_EQ(CheckisRacing(later), 0);
  EXPECT_EQ(CheckisRacing(home), 0);
  EXPECT_EQ(CheckisRacing(0), 0);
  at("2020/03/21 08:33:00");
  EXPECT_EQ(CheckisRacing(waiting), 1);
}

TEST_F(RaceClock, AnInternationalEntryShowsWhenItsRaceIsAboutToStart) {
  const int both = horse(2, 5);
  PubF::gHORRegisterIntRaceCount[both] = 2;
  PubF::gHORRegisterIntRaceNo[both] = 62;
  PubF::gHORRegisterIntJOC_ID[both] = 17;
  const auto state = [&] {
    find_nearest_entry();
    return std::tuple(CheckisRacing(both), CheckUserRegister(2, 62), CheckUserRegisterINT(2, 62),
                      gRaceNearRegister_RacNo, gRaceNearRegister_JOCID);
  };
  at("2020/03/21 08:01:00");
  EXPECT_EQ(state(), std::tuple(0, 0, both, 5, 0));
  PubF::gHORRegisterRaceCount[both] = PubF::gHORRegisterRaceNo[both] = 0;
  at("2020/03/21 11:39:29");
  EXPECT_EQ(state(), std::tuple(0, 0, both, 0, 0));
  at("2020/03/21 11:39:30");
  EXPECT_EQ(state(), std::tuple(2, both, both, 62, 17));
  at("2020/03/21 11:42:00");
  EXPECT_EQ(state(), std::tuple(1, both, both, 62, 17));
  at("2020/03/24 08:00:00");  // its result has not been fetched yet
  EXPECT_EQ(state(), std::tuple(1, 0, both, 0, 0));
  EXPECT_EQ(entries_of(both), (std::array{RaceNo{}, RaceNo{2, 62}})) << "a question changes nothing";
}

TEST_F(RaceClock, FindsTheNearestEntry) {
  at("2020/03/21 08:50:00");  // slot 15 is next
  horse(3, 3);
  horse(2, 14);
  find_nearest_entry();
  EXPECT_EQ(std::pair(gRaceNearRegister_Count, gRaceNearRegister_RacNo), std::pair(std::int64_t{3}, 3));
  const int nearest = horse(2, 20);
  horse(2, 20);
  PubF::gHORName[nearest] = "Nearest";
  find_nearest_entry();
  EXPECT_EQ(std::pair(gRaceNearRegister_Count, gRaceNearRegister_RacNo), std::pair(std::int64_t{2}, 20));
  EXPECT_EQ(gRaceNearRegister_HorseName, "Nearest");
  PubF::gHOR.clear();
  find_nearest_entry();
  EXPECT_EQ(gRaceNearRegister_Region + gRaceNearRegister_Count + gRaceNearRegister_RacNo, 0);
}

TEST_F(RaceClock, MovesTheRecentResultsOnWithTheRaceCount) {
  at("2020/03/21 08:05:00");
  SaveDataF::SaveRaceResult(1, 2, 63, Record().add(1).add(77).encoded("Comet").add(12).text());
  load_recent_results();
  EXPECT_EQ(PubF::gCurRunNo[0][63], 1);
  EXPECT_EQ(PubF::gCurUserINT[0], 1);
  at("2020/03/21 12:00:00");
  EXPECT_EQ(PubF::gCurRunNo[0][63], 0);
  EXPECT_EQ(PubF::gCurRunNo[1][63], 1);
  EXPECT_EQ(PubF::gCurUserINT[1], 1);
}
