// The home screen: the stable, its camera, the buttons beside it and the horse's card.
#include <thread>

#include "account/analytics.h"
#include "engine/world/object.h"
#include "rules/horse_store.h"
#include "stable/horse_info.h"
#include "stable/main_view.h"
#include "stable/part.h"
#include "stable/stable.h"
#include "stable/training_hints.h"
#include "state/events.h"
#include "state/home.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "storage/save_data.h"
#include "tests/support/full_stable.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/loading.h"

using namespace MainScrF;
using namespace PubF;
using namespace std::chrono_literals;

namespace {

void three_horses(server::World& world, server::Player& player) {
  const std::pair<int, const char*> horses[] = {{3, "Golden Arrow of the East"}, {12, "金色の矢"}, {7, "Ace"}};
  for (const auto& [stall, name] : horses) server::horse_for(world, player, server::Place::stable, name).stall = stall;
}

Object camera() { return find_object("StableCamera"); }
Object horse_in(int stall) { return find_object("HorseHPmodel" + CStr(stall)); }
bool door_is_open(int stall) {
  return std::abs(find_object("DoorA" + CStr(stall)).position().x - horse_in(stall).position().x) > 1;
}
int horses_shown() {
  int count = 0;
  for (int stall = 1; stall <= stalls; ++stall) count += horse_in(stall).shown();
  return count;
}

struct Home : GameTest {
  static constexpr Point new_name{100, 580};
  int times_asked(const std::string& code) {
    return int(std::ranges::count_if(server.bodies(), [&](const std::string& body) { return body.starts_with(code); }));
  }
};

}  // namespace

TEST_F(Home, GlidesFromStallToStallAndRoundAgain) {
  log_in(three_horses);
  see("first");
  EXPECT_EQ(LoadingBoxF::gLoadingSceneArr, List<std::string>{"MainScr"});
  EXPECT_TRUE(sees("Golden Arrow"));
  EXPECT_FLOAT_EQ(camera().position().x, 15.8f);
  EXPECT_FLOAT_EQ(camera().field_of_view(), 30);
  EXPECT_TRUE(door_is_open(3) && horse_in(3).shown());
  EXPECT_FALSE(door_is_open(4) || horse_in(4).shown());

  tap(ButHorseNameDown);
  EXPECT_EQ(gHORStableNo[selected_horse()], 12);
  wait(0.48f);
  EXPECT_NEAR(camera().position().x, (15.8f - 0.7f) / 2, 0.7f);
  wait(0.6f);
  EXPECT_FLOAT_EQ(camera().position().x, -0.7f);
  see("last");
  for (const int stall : {3, 7, 12, 3, 7}) {
    tap(ButHorseNameUp);
    EXPECT_EQ(gHORStableNo[selected_horse()], stall);
  }
  wait(1.1f);
  see("far_row");
}

TEST_F(Home, OpensOnceWithTheHorsesOfAllPages) {
  log_in(full_stable);
  see("full");
  EXPECT_GE(times_asked("H01"), 2);
  EXPECT_EQ(std::ranges::count(logged(), "Start Init"), 1);
  EXPECT_EQ(horses_shown(), 20);
  EXPECT_EQ(gHORName[selected_horse()], "Horse 1");
  EXPECT_EQ(gHORName[20], "Horse 20");
}

TEST_F(Home, TakesNoHarmFromHorsesWithoutAStall) {
  log_in(full_stable);
  for (const int stall : {0, 21, -3, 2'000'000'000, 5}) gHORStableNo[gHOR.add()] = stall;
  gHaveUpdateStableHorse = true;
  for (int row = 21; row <= 25; ++row) {
    select_horse(row);
    for (const Button* button : {&ButHorseItem, &ButHorseSkill, &ButHorseNameUp}) tap(*button);
    EXPECT_LE(selected_horse(), 20);
  }
  EXPECT_EQ(horses_shown(), 20);
}

TEST_F(Home, LooksDownTheAisleWhenTheLastHorseHasGone) {
  log_in(three_horses);
  tap(ButHorseItem);
  while (horse_count() > 0) DeleteHorseInfo(1);
  wait(1.2f);
  see("empty");
  EXPECT_EQ(horses_shown(), 0);
  EXPECT_FALSE(find_object("ItemHorse1").shown());
  EXPECT_EQ(camera().position(), Vec3(26.07f, 1.5f, 5.27f));
  EXPECT_FLOAT_EQ(camera().field_of_view(), 70);
}

TEST_F(Home, HasOnlyTheListWithoutHorses) {
  log_in();
  for (const Button* button : {&ButHorseNameUp, &ButHorseTraining, &ButHorseItem, &ButRegister, &ButHorseRecord})
    in_vain().tap(*button);
  EXPECT_EQ(gSelectHorseInfo + gShowHorseRecord, 0);
  EXPECT_FALSE(HorseListF::gShowHorseList);
  tap(ButHorseList);
  EXPECT_TRUE(HorseListF::gShowHorseList);
}

TEST_F(Home, SendsAHorseOutHalfAMinuteBeforeTheRaceAheadOfItsOwn) {
  log_in(three_horses);
  gHORRegisterRaceCount[1] = int(RaceF::gRAINextCount);
  gHORRegisterRaceNo[1] = int(RaceF::gRAINextRacNo);
  gHORTrainList[3] = "H";
  gHORTrainRaceCount[3] = int(RaceF::gRAICount);
  gHORTrainRaceNo[3] = RaceF::gRAIRacNo;
  jump(std::chrono::floor<std::chrono::seconds>(RaceF::gRaceStartTimeCur - getCurDateTime()) - 32s);
  EXPECT_TRUE(horse_in(3).shown());
  EXPECT_TRUE(!horse_in(7).shown() && find_object("StablesBoardB_7").shown());
  jump(3s);
  see("racing");
  EXPECT_TRUE(!horse_in(3).shown() && !door_is_open(3) && find_object("StablesBoardA_3").shown());
  tap(ButHorseItem);
  see("away");
  EXPECT_FALSE(find_object("ItemHorse1").shown());
  jump(31s);
  wait(0.1f);
  EXPECT_TRUE(horse_in(7).shown() && door_is_open(7) && !find_object("StablesBoardB_7").shown()) << "it is back";
}

TEST_F(Home, SwitchesPanelsAndUncoversThemFromTheRecord) {
  log_in(three_horses);
  const struct {
    const Button& button;
    int panel, record;
  } steps[] = {{ButHorseSkill, 2, 0},    {ButHorseRecord, 2, 1}, {ButHorseSkill, 2, 0},  {ButHorseSkill, 0, 0},
               {ButHorseTraining, 3, 0}, {ButHorseItem, 4, 0},   {ButHorseNameUp, 4, 0}, {ButHorseItem, 0, 0}};
  for (const auto& [button, panel, record] : steps) {
    tap(button);
    EXPECT_EQ(std::pair(gSelectHorseInfo, gShowHorseRecord), std::pair(panel, record));
    EXPECT_EQ(find_object("ItemHorse1").shown(), panel == 4);
    if (&button == &ButHorseNameUp) see("equipment");
  }
  EXPECT_EQ(camera().position(), Vec3(19.9f, 1.5f, 5.27f));
}

TEST_F(Home, EntersItsRegionAnewForANewSeasonAndTakesNoTouch) {
  log_in(server::far_along);
  gRestartTime += 24h;
  const auto asked_after = [&](std::chrono::seconds time) {
    const std::size_t before = server.bodies().size();
    jump(time);
    for (int frames = 0; frames < 200; ++frames) {
      std::this_thread::sleep_for(1ms);
      phone->frame(0.02f);
      EXPECT_FALSE(gSystemProcessing);
      EXPECT_TRUE(sees_picture("btn_buy_horse")) << "the others would move";
    }
    std::string codes;
    const std::vector<std::string> bodies = server.bodies();
    for (std::size_t i = before; i < bodies.size(); ++i) codes += bodies[i].substr(0, 3) + " ";
    return codes;
  };
  select_horse(3);
  EXPECT_EQ(asked_after(9min), "");
  EXPECT_EQ(asked_after(2min), "R02 ") << "the badges";
  EXPECT_EQ(asked_after(100min), "R10 R02 ");
  RaceCardF::gRaceCardRacNo = 5;
  NetProcessF::gRecordIP = "localhost";
  EXPECT_EQ(asked_after(135min), "U17 R09 H01 U09 R02 ");
  EXPECT_EQ(selected_horse(), 3);
  EXPECT_EQ(RaceCardF::gRaceCardRacNo, 5) << "the card may be open by then";
  EXPECT_EQ(NetProcessF::gRecordIP, "localhost") << "he has chosen that server";
  EXPECT_EQ(shown_scene(), "MainScr");

  server.say(server::refused(1).text());
  EXPECT_EQ(asked_after(4h), "U17 R09 H01 U09 R10 R02 ") << "each by itself";
  EXPECT_FALSE(MsgBoxF::CheckShowBox());
  EXPECT_EQ(horse_count(), 4) << "all stays as it is";
  EXPECT_EQ(asked_after(100s), "") << "what is refused rests longer";
}

TEST_F(Home, MovesNoButtonUnderAFingerAsTheSeasonEnds) {
  log_in(server::far_along);
  gRestartTime += 24h;
  settle();
  jump(std::chrono::floor<std::chrono::seconds>(Fresh::season_end() - getCurDateTime()) - 65s);
  for (int seconds = 0; seconds < 135; ++seconds) {
    phone->frame(1);
    ASSERT_TRUE(sees_picture("btn_buy_horse")) << seconds;
  }
}

TEST_F(Home, AsksAServerThatIsAwayLessAndLessAndHasItsNewsSoonAfter) {
  log_in(server::far_along);
  gRestartTime += 48h;
  settle();
  const auto play_on = [&](std::chrono::seconds time) {
    for (const Time end = Phone::now + time; Phone::now < end;) {
      const bool waits = NetF::gNetStatus != 0;
      if (waits) std::this_thread::sleep_for(1ms);
      phone->frame(waits ? 0.001f : 2);
    }
  };
  const struct {
    const char* trouble;
    std::string says;  // "": the connection breaks off
    std::chrono::seconds length, patience;
    std::size_t most_requests;
  } cases[] = {{"a tunnel", "", 40s, 30s, 18},
               {"the server is down", "", 30min, 5min, 70},
               {"maintenance", Record().add("T").add(0).add(60).text(), 30min, 5min, 70},
               {"another phone", server::status("D").text(), 30min, 0s, 30}};
  for (const auto& [trouble, says, length, patience, most_requests] : cases) {
    SCOPED_TRACE(trouble);
    says.empty() ? server.misbehave(server::Fault::hang_up) : server.say(says);
    jump(4h + 1min);
    const std::size_t before = server.bodies().size();
    play_on(length);
    EXPECT_LE(server.bodies().size() - before, most_requests);
    EXPECT_FALSE(gURG_Fresh || gEvents_Fresh);
    server.misbehave(server::Fault::none);
    server.say("", 0);
    play_on(patience);
    EXPECT_EQ(gURG_Fresh && gHorseInfoConnected && gEvents_Fresh && gBadges_Fresh, patience > 0s);
  }
}

// They come with a race card, and that of a race which has started costs an action point.
TEST_F(Home, NeverPaysForItsBadges) {
  log_in(server::far_along);
  settle();
  for (const auto after_start : {-29000ms, -20ms, 100ms, 500ms}) {
    SCOPED_TRACE(after_start.count());
    jump(std::chrono::floor<std::chrono::seconds>(RaceF::gRaceStartTimeCur - getCurDateTime()) - 35s);
    const Time moment = RaceF::gRaceStartTimeCur + after_start;
    while (getCurDateTime() < moment) gBadges_Fresh = true, phone->frame();
    const server::Slot rested = account().rested;
    gBadges_Fresh = false;
    until([] { return bool(gBadges_Fresh); });
    EXPECT_EQ(account().rested, rested);
    jump(60s);
  }
}

TEST_F(Home, LeavesAPlayerAloneWhoHasGoneElsewhereMeanwhile) {
  log_in(server::far_along);
  gRestartTime += 24h;
  RaceCardF::gRaceCardCount = 5;
  jump(4h + 1min);
  until([] { return NetProcessF::gConnectType == "R09"; });
  EXPECT_EQ(RaceCardF::gRaceCardCount, 5) << "the card that he may be reading";
  LoadingBoxF::GoScene("Record");
  arrive("Record");
  until([] { return bool(gHorseInfoConnected); });
  wait(1);
  EXPECT_EQ(shown_scene(), "Record");
}

TEST_F(Home, LogsALoginOfANewcomerOnce) {
  log_in([](server::Player& player) { player.tutorial = 200; });
  cancel();
  recorded_analytics.events.clear();
  jump(4h + 1min);
  until([] { return bool(RaceF::gRaceList_Fresh); });
  settle();
  EXPECT_EQ(recorded_analytics.events, std::vector<std::string>{});
}

TEST_F(Home, LeadsToTheStartWhenTheServerRestarts) {
  log_in();
  gRestartTime = Phone::now;
  read(TxtF::getMsg("Sys_RestartLogin"));
  arrive("LoginScr");
}

TEST_F(Home, KeepsWhatHasChangedSoon) {
  log_in();
  SaveDataF::gNeedSaveData = true;
  wait(0.2f);
  EXPECT_FALSE(SaveDataF::gNeedSaveData);
}

TEST_F(Home, OffersARanchWhereThereIsNoneAndOpensIt) {
  log_in([](server::Player& player) { player.region = 2; });
  gKeepRegion = 0;
  until([] { return gMainScreen == HomeDialog::open_region; });
  phone->frame();
  see("offer");
  tap(830, 510);
  read(TxtF::getMsg("User_OpenRegionSuccess"));
  EXPECT_NE(account().open_regions.find('2'), std::string::npos);
  EXPECT_NE(gMainScreen, HomeDialog::open_region);
}

struct HorseCard : GameTest, testing::WithParamInterface<Player::Language> {};
INSTANTIATE_TEST_SUITE_P(Home, HorseCard, testing::Values(Player::english, Player::japanese));

TEST_P(HorseCard, TellsOfTheHorseAndTakesItsComment) {
  log_in(three_horses, GetParam());
  gHORRegisterRaceCount[3] = int(RaceF::gRAICount);
  gHORRegisterRaceNo[3] = 30;
  select_horse(3);
  gHORChangeName[3] = 0;
  wait(1.1f);
  see("strip");
  EXPECT_FALSE(sees(TxtF::HorseList_Retire));
  tap(ButHorseInfo_Change);
  see("age");
  EXPECT_TRUE(sees(TxtF::HorseList_Retire));

  gHORKingHorseList[3] = "R";
  gHORRegisterFCR_No[3] = gHORFather_HOR_ID[3] = gHORMother_HOR_ID[3] = 1;
  tap(ButHorseTraining);
  gSelectTrainNo = 2;
  wait(0.1f);
  see("training");
  EXPECT_TRUE(sees(gHORFather[3]) && sees_picture("btn_blood") && sees_picture("MA_arrow_down"));
  tap(ButHorseSkill);
  gSelectHorseSkill = 11;
  wait(0.1f);
  see("skills");
  EXPECT_FALSE(sees_picture("MA_arrow_down"));

  tap(ButHorseTraining);
  tap(ButInputHorseComment);
  enter({"Likes mud"});
  EXPECT_EQ(gHorseComment, "Likes mud");
}

TEST_F(Home, AsksForANewNameOnlyOnce) {
  log_in(three_horses);
  gHORChangeName[1] = 1;
  phone->frame();
  in_vain().tap(new_name);
  EXPECT_FALSE(sees_picture("UG_btn_edit") || sees(TxtF::But_Cancel));
  gHORChangeName[1] = 0;
  phone->frame();
  tap(new_name);
  cancel();
  EXPECT_EQ(gSendHorseName, "");
}

TEST(NameCard, FitsTheName) {
  const std::tuple<const char*, const char*, int> cases[] = {
      {"Ten Signs!", "Ten Signs!", 110},
      {"Golden Thunder Bolt", "Golden \nThunder Bolt", 110},
      {"Abcdefghijklmnopqrstuvwxyz and more", "Abcdefghijklm\nnopqrstuvwxyz", 110},
      {"金色の矢", "金色の矢", 140},
      {"Étoile", "Étoile", 120},
      {"一二三四五六七八九十百", "一二三四五六七八九十", 70}};
  for (const auto& [name, shown, size] : cases) {
    EXPECT_EQ(getDispHorseName(name), shown);
    EXPECT_EQ(getHorseNameFontSize(name), size) << name;
  }
}

TEST(TrainingHints, FollowThirstTirednessAndGrowth) {
  const int row = gHOR.add();
  gHORPeriod[row] = "21212";
  gHORRunningMethod[row] = "3";
  const struct {
    int training, food, allowance, drink, age;
    TrainingHints hints;
  } cases[] = {{2, 5, 5, 1, 3, {2, 2, -2, -1, 0, {2}, 3}},  // a training counts before a food
               {2, 0, 5, 1, 6, {0, 0, 0, -1, 0, {2}, 3}},   // past its prime
               {3, 0, 5, 1, 3, {0, 1, -1, -1, 0, {1}, 2}},  // the skill is that of the new style,
               {3, 0, 5, 0, 3, {0, 0, -1, -1, 0, {}, 2}},   // which a thirsty horse learns too
               {4, 0, 0, 1, 3, {-2, -2, -2, 0, 0, {}, 3}},  // tired,
               {5, 0, 0, 0, 3, {0, 0, 2, 2, 0, {3}, 3}},    // which does not harm a spell
               {8, 0, 5, 1, 3, {0, 0, 0, -1, 0, {7, 8}, 3}}, {0, 5, 0, 0, 6, {2, 2, 0, 0, 0, {}, 3}},
               {0, 6, 5, 1, 3, {0, 0, 0, 0, 2, {11}, 3}},    {0, 9, 5, 0, 3, {0, 0, 1, 2, 0, {}, 3}},
               {0, 13, 5, 1, 3, {0, 0, 0, 0, 0, {}, 3}}};
  for (const auto& one : cases) {
    gHORAllowTrain[row] = one.allowance;
    gHORDrink[row] = one.drink;
    gHORAge[row] = one.age;
    EXPECT_EQ(hints_for(row, one.training, one.food), one.hints) << "case " << &one - cases;
  }
}
