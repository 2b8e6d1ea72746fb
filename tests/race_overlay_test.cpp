// A player watches a race: the skip, the inset camera, the replay, the winner's photo and the picture that he shares.
#include "gallery/made_up_race.h"
#include "race/sim/race_texts.h"
#include "rules/bets.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "state/race_table.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/loading.h"
#include "ui/base/textures.h"
#include "ui/screen.h"

using namespace RunV;

namespace {

class RaceOverlays : public GameTest {
 protected:
  // The winner is the player's horse, and he has bets in all pools.
  void watch(const MadeUpRace& race, Language language = english) {
    log_in({}, language);
    ASSERT_TRUE(show_race(race));
    for (int runner = 1; runner <= race.runners; ++runner)
      if (RaceF::gRAC_Result[runner] == 1) winner = runner;
    RaceF::gRAC_USR_ID[winner] = gRacUserID[winner] = PubF::gUserID;
    RaceF::gRAC_USR_Name[winner] = language == english ? "Ann Ashby" : "山田はなこ";
    if (language != english) RaceF::gRAC_HOR_Name[winner] = "ディープブルースカイ号";
    RaceCardF::BetConfirmProcess({"B0305", "B02010701", "B010202", "B030501", "B040201", "03-0105/1/~", "020406/1/~"},
                                 RaceCardF::TemporaryStakes::accepted);
    phone->frame();
    phone->frame();
  }

  static float leader_at() { return gRacRunHor[gRacRunSortHor[1]]; }
  void run_until(const std::function<bool()>& reached) {
    for (int step = 0; step < 3000 && !reached(); ++step) phone->frame(0.045f);
    ASSERT_TRUE(reached());
  }
  void skip_to_the_replay() {
    run_until([] { return leader_at() > 0; });
    tap(TxtF::Race_Last400);
    run_until([] { return gRacMode == 2; });
  }
  void take_picture() {
    tap_picture("camera_btn");
    phone->frame();
  }
  void close_picture() {
    until([this] { return sees("Share"); });
    see("preview");
    tap_picture(PubF::Texbox_close_2[1].name());
    phone->frame();
  }

  int winner = 0;
};

}  // namespace

TEST_F(RaceOverlays, LeadFromTheGateOverTheSkipToTheResults) {
  watch({.land = 1, .distance = 1600, .runners = 14, .spurts = true});
  EXPECT_FALSE(sees_picture("MM_BG") || sees("Last 400m") || sees_picture("shirt"));
  run_until([] { return leader_at() > 12000; });
  see("early");
  EXPECT_TRUE(sees_picture("MM_BG") && sees_picture("shirt") && sees("QP"));

  tap("Last 400m");
  phone->frame(0.045f);
  EXPECT_GE(leader_at(), gRacRunDistance[4]);
  EXPECT_FALSE(sees("Last 400m"));
  EXPECT_TRUE(sees(gRacTimeStr[2]));
  run_until([] { return leader_at() > 140000; });
  see("straight");
  run_until([] { return leader_at() >= 150000; });
  EXPECT_FALSE(sees_picture("shirt") || sees("QP"));

  run_until([] { return gRacMode == 2; });
  see("replay");
  EXPECT_TRUE(sees(RunF::DispRacTime(gRacRunTime[winner], 2)));
  EXPECT_FALSE(sees(gRacTimeStr[2]) || sees_picture("focus_btn"));
  tap("Skip");
  arrive("RaceResult");
}

TEST_F(RaceOverlays, TheInsetFollowsTheTappedRunnerAndHidesTheStrips) {
  watch({.land = 5, .distance = 1400, .runners = 20}, japanese);
  run_until([] { return leader_at() > 4000; });
  see("mirrored");
  const auto ring_left = [&] { return phone->picture("focus_circle_light")->place.x; };
  const int leader = gRacRunSortHor[1];
  tap_picture("focus_btn");
  wait(1);
  EXPECT_FALSE(sees_picture("shirt"));
  EXPECT_EQ(ring_left(), 553 + 70 * ((leader - 1) % 10));
  tap(555 + 70 * 6 + 30, 676);
  phone->frame();
  EXPECT_EQ(ring_left(), 553 + 70 * 6);
  see("inset");
  tap(250, 650);
  phone->frame();
  see("inset from ahead");

  tap_picture("focus_btn");
  wait(1);
  EXPECT_FALSE(sees_picture("camera_change"));
  EXPECT_TRUE(sees_picture("shirt"));
}

TEST_F(RaceOverlays, AnInternationalRaceEndsInAPhotoWithACaptionAndNoButtons) {
  watch({.land = 1, .distance = 1000, .runners = 8, .race_class = 8, .international = true});
  RaceCardF::gRaceCardCount = 9001;
  RaceCardF::gRaceCardRacNo = 62;
  skip_to_the_replay();
  take_picture();
  EXPECT_TRUE(sees("Ann Ashby"));
  EXPECT_FALSE(sees("Skip"));
  close_picture();
  tap("Skip");
  see("photo");
  EXPECT_FALSE(sees_picture("MM_BG") || sees("Skip"));
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "");

  take_picture();
  EXPECT_TRUE(sees(RaceF::gRaceDesc[1][62]) && sees(RaceF::gRAC_HOR_Name[winner]) && sees("Ann Ashby"));
  EXPECT_TRUE(sees(JockeyF::gJOCName[RaceF::gRAC_JOC_ID[winner]]));
  EXPECT_FALSE(sees_picture("camera_btn") || sees_picture(PubF::Texbox_close_2[1].name()));
  close_picture();
  tap_picture(PubF::Texbox_close_2[1].name());
  arrive("RaceResult");
}
