// The race list, the series box and the cup screen.
#include "state/race_list.h"
#include "race/calendar/forecast.h"
#include "race/calendar/race_table.h"
#include "race/lists/cup_screen.h"
#include "state/career.h"
#include "state/race_card.h"
#include "storage/bets.h"
#include "storage/race_records.h"
#include "tests/support/card_test.h"
#include "text/labels.h"
#include "ui/dialogs/message_box.h"

using namespace RaceF;
using namespace std::chrono_literals;

namespace {

struct RaceList : CardTest {
  void open(int next_slot, const Prepare& prepare = {}, Language language = english) {
    arrive_early(prepare, language, next_slot);
    go_to("RaceList");
    settle();
  }
  static constexpr Point last_races{340, 645}, information_arrow{750, 75};
  void show_last_races() { tap(last_races); }
  void next_information() { tap(information_arrow); }
  static void keep_result(std::int64_t count, int slot, int place, const std::string& horse) {
    SaveDataF::SaveRaceResult(1, count, slot, Record().add(place).add(1).encoded(horse).add(1).text());
    load_recent_results();
  }
  static int first_slot_of(int series) {
    int slot = 1;
    while (gRaceSeries[1][slot] != series) ++slot;
    return slot;
  }
  float top_of(std::string_view text) { return phone->text(text) ? phone->text(text)->place.y : -1; }
};

}  // namespace

TEST_F(RaceList, BeginsWithTheNextRaceAndMovesOnWhenItStarts) {
  open(60);
  const std::int64_t count = gRAICount;
  see("fixture");
  EXPECT_TRUE(sees("Current race") && sees("60"));
  EXPECT_TRUE(sees(gRIN_Desc[enter_international_race(count, 62)].substr(0, 6)));
  tap(940, 75);
  for (const char* const title : {"Conditions", "Acquire abilities", "Score to obtain", "Racecourse"}) {
    next_information();
    EXPECT_TRUE(sees(title) && sees(TxtF::RaceList_RegisterFee));
    see(title);
  }
  jump_to(-1s);
  tap("Racelist");
  arrive("RaceCard");
  EXPECT_EQ(RaceCardF::gRaceCardRacNo, 61);
  EXPECT_EQ(RaceCardF::gRaceCardCount, count);
}

TEST_F(RaceList, StampsTheRacesThatHeHasEntered) {
  log_in_at("RaceList", server::far_along, japanese);
  find_nearest_entry();
  while (gRAIRacNo + 3 < gRaceNearRegister_RacNo) jump(220s);
  see("entered");
  EXPECT_TRUE(sees("Red Lantern") && sees_picture("tag_stamp_enrolled_Jpn"));
}

TEST_F(RaceList, KeepsResultsAndBetsUnderTheirBlockWhenItEnds) {
  open(64);
  const std::int64_t count = gRAICount;
  SaveDataF::SaveBetting(1, count, 60, 1, {{"F01"}});
  keep_result(count, 60, 1, "Golden Arrow");
  keep_result(count, 59, 7, "Slow Coach");
  show_last_races();
  see("last_races");
  EXPECT_TRUE(sees("This season") && sees("Golden Arrow") && sees("BET") && sees_picture("PT_icon_Lost_blank"));
  const float before = top_of("Golden Arrow");
  PubF::gURG_RaceCount = count;
  PubF::gURG_CurPoint = 4321;

  jump_to(-1s);
  EXPECT_TRUE(sees("This season") && sees("4321")) << "until the clock ends it";
  EXPECT_EQ(top_of("Golden Arrow"), before + 60);
  EXPECT_NEAR(top_of("BET"), top_of("Golden Arrow"), 20);

  tap("Golden Arrow");
  EXPECT_EQ(RaceListF::gSelectRaceNo, 60);
  see("marked");
  tap(1150, top_of("Slow Coach") + 10);
  arrive("RaceCard");
  EXPECT_EQ(RaceCardF::gRaceCardCount, count);
  EXPECT_EQ(RaceCardF::gRaceCardRacNo, 59);
}

TEST_F(RaceList, RemembersWhereTheLastRacesStood) {
  open(3);
  show_last_races();
  phone->drag({600, 500}, {600, 200}, 30);
  wait(3);
  const int position = RaceListF::gLastScrollPosY;
  ASSERT_GT(position, 200);
  tap(120, 645);
  EXPECT_TRUE(sees("Current race"));
  show_last_races();
  EXPECT_EQ(RaceListF::gLastScrollPosY, position);
}

TEST_F(RaceList, TakesNoTouchWhileTheWeatherCannotBeFetched) {
  open(2);
  server.misbehave(server::Fault::hang_up);
  jump(3h);
  wait(5);
  EXPECT_FALSE(MsgBoxF::CheckShowBox() || NetProcessF::gNetProcessStart);
  server.misbehave(server::Fault::none);
  jump(60s);
  until([] { return forecast_of(gRAICount, gRAIRacNo).weather != 0; });
}

TEST_F(RaceList, LetsAGuidedPlayerOpenOnlyTheNextCard) {
  arrive_early();
  PubF::gNewUser = 8110;
  RaceListF::gSelectTimeTable = Timetable::last_races;
  go_to("RaceList");
  in_vain().tap(last_races);
  in_vain().tap(information_arrow);
  phone->drag({600, 550}, {600, 150});
  see("guided");
  EXPECT_TRUE(sees("Current race") && !sees("Conditions"));
  tap(next_card);
  arrive("RaceCard");
}

TEST_F(RaceList, OpensTheSeriesOfARaceWithHisResults) {
  log_in_at("Gift");
  const int slot = first_slot_of(2);
  jump(std::chrono::seconds{220 * (slot - 1) + 5});
  go_to("RaceList");
  keep_result(gRAICount, slot, 3, "Golden Arrow");
  show_last_races();
  tap("s2");
  see("series");
  EXPECT_TRUE(sees("Horse to win") && sees("Round 3") && !sees("Round 4") && sees("x10"));
  EXPECT_GT(top_of("Golden Arrow"), top_of("Round 1") - 20);
  tap(95 + 40 + 70 * 3 + 25, 100 + 90);
  EXPECT_TRUE(sees("Player to win"));
}

TEST_F(RaceList, HasACupScreenThatLeadsBack) {
  add_scene({"Bag", make_component<RaceCupScreen>, nullptr});
  log_in_at("Gift");
  go_to("Bag");
  leave();
}
