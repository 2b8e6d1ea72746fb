// The record scene: its championships, their prizes and points, and the further records.
#include <algorithm>

#include "core/text.h"
#include "net/pump.h"
#include "ranking/lists.h"
#include "records/all_ranking.h"
#include "records/event_list.h"
#include "server/groups.h"
#include "state/championships.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/notices.h"
#include "state/open.h"
#include "state/race_card.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "tests/support/results_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/records.h"
#include "ui/base/palette.h"
#include "ui/frame/frame.h"

using namespace std::chrono_literals;
using namespace RecordF;
using namespace TxtF;

namespace {

struct Records : ResultsTest {
  Records() { Phone::now += 2h; }  // in the middle of a season

  int requests(std::string_view code) {
    return static_cast<int>(std::ranges::count_if(
        server.bodies(), [&](const std::string& body) { return body.starts_with(std::string(code) + PubF::gSep); }));
  }
  int pictures(std::string_view name) {
    return static_cast<int>(std::ranges::count(Recording::drawn(), name, &Drawn::name));
  }
  // From left to right, with a blank behind each
  static constexpr Point first_event{500, 200}, third_event{500, 400}, race_entry{1140, 205};
  std::string texts_in(Rect area) {
    std::string texts;
    for (const Drawn& drawn : Recording::drawn())
      if (drawn.kind == Drawn::text && drawn.place.x >= area.x && drawn.place.x < area.x + area.width &&
          drawn.place.y >= area.y && drawn.place.y < area.y + area.height)
        texts += drawn.name + " ";
    return texts;
  }
  void open(std::string_view caption) {
    tap(caption);
    settle();
  }
  void tap_category(Label label) {  // by its whole caption: some are a part of other texts
    const auto caption = std::ranges::find(Recording::drawn(), std::string(label), &Drawn::name);
    ASSERT_NE(caption, Recording::drawn().end());
    tap(100, caption->place.y + 20);
  }
  void tap_rank(int row) { tap(300, 87 + 60 * float(row)); }
  void close_ranking(float box_width = 1280) { tap(620 + box_width / 2, 33); }
  void come_back() {
    phone->press_back();
    arrive("MainScr");
    go_to("Record");
    settle();
  }
};

std::string from_now(std::chrono::seconds time) { return PubF::DateToStr(Phone::now + time); }

TEST_F(Records, AreAskedForOnceAnHour) {
  log_in_at("Record");
  const int before = requests("R06");
  EXPECT_TRUE(sees("Newbies Championship"));
  EXPECT_FALSE(sees(Champ_CurRecord)) << "no event is selected yet";
  see("newcomer");
  come_back();
  EXPECT_EQ(requests("R06"), before);
  jump(61min);
  come_back();
  EXPECT_EQ(requests("R06"), before + 1);
}

TEST_F(Records, SayWhenTheyDidNotCome) {
  log_in_at("Gift");
  server.misbehave(server::Fault::hang_up, 1000);
  go_to("Record");
  is_told(getMsg("Sys_DataTransferError"));
  cancel();
  wait(0.5f);
  see("not loaded");
  EXPECT_TRUE(sees(List_NotLoaded));
  EXPECT_FALSE(sees(List_Empty) || sees(Race_ChampComeSoon));
  server.misbehave(server::Fault::none);
}

TEST_F(Records, LeadANewcomerBackToHisOwn) {
  log_in_at("Record");
  tap_category(Champ_IntRecord);
  EXPECT_TRUE(sees("Medals Races Jackpot") && sees("distance"));
  see("international");
  tap_category(Champ_Session);
  read("Opens after winning");
  EXPECT_TRUE(sees(RecordChamp_Status4.substr(0, 11)));
  EXPECT_FALSE(sees(But_HorseRegister));
  tap_category(Champ_BetRecord);
  open(Champ_CurRecord);
  EXPECT_TRUE(sees(Record_AccWin)) << "he is told only once";

  come_back();
  EXPECT_FALSE(sees(Record_AccWin));
  EXPECT_EQ(std::pair(gSelectRaceEventType, gSelectEventNo), std::pair(1, 1));
  open(Record_Help);
  read("The principal is deducted");
}

TEST_F(Records, ShowTheOwnRankInTheListAfterTheRanking) {
  log_in_at("Record", server::far_along);
  EXPECT_EQ(gSelectEventNo, 5);
  see("season");
  Record reply = Record().add("").add(0).add(37).add(PubF::gUserID).add("").encoded("Ann Other");
  server.say(reply.text(), 1);
  open(Champ_CurRecord);
  const auto is_own_bar = [](const Drawn& drawn) { return drawn.color == Palette::enamel({0, 0, 0.2f, 1}); };
  EXPECT_TRUE(std::ranges::any_of(Recording::drawn(), is_own_bar));
  close_ranking();
  EXPECT_EQ(texts_in({795, 60, 150, 95}), Record_UpdateRank + " 37 ");

  open(Champ_CurRecord);
  close_ranking();
  EXPECT_EQ(requests("D03"), 1);
  jump(220s);
  open(Champ_CurRecord);
  EXPECT_EQ(requests("D03"), 2);
  see("standings");

  jump(1h);
  EXPECT_EQ(requests("D03"), 2) << "under his eyes it stays";
  for (int asked = 3; asked < 9; ++asked, jump(220s)) {  // however often
    come_back();
    until([&] { return requests("D03") == asked; });
  }
}

TEST_F(Records, ShowThatAWinHasMovedHimUp) {
  server::RaceKey race;
  log_in([&](server::World& world, server::Player& player) { race = enter_a_winner(world, player); });
  go_to("Record");
  settle();
  tap(first_event);
  EXPECT_TRUE(sees(RecordChamp_Status3));
  open(Champ_CurRecord);
  EXPECT_FALSE(sees("Ann Other"));
  close_ranking();
  phone->press_back();
  arrive("MainScr");

  jump_past(race, 200);
  MainScrF::gCheckResultInterval = 0;
  read("Golden Arrow");
  settle();
  tap(TxtF::But_Close);
  go_to("Record");
  settle();
  const int rank = gRaceEvents_RankNo[2];
  ASSERT_GT(rank, 0);
  EXPECT_TRUE(sees(Record_UpdateRank));
  see("ranked");
  open(Champ_CurRecord);
  EXPECT_EQ(ranking::standings({ranking::Kind::NewUserChampG1}).rows.at(std::size_t(rank - 1)).user, PubF::gUserID);
  see("standings");
}

TEST_F(Records, TellTheRanksOfTheGroupInWhichHeIsNow) {
  log_in_at("Record", server::far_along);
  tap_category(Group_ButTitle);
  EXPECT_TRUE(sees(Record_UpdateRank));
  change_account([](server::World& world, server::Player& player) {
    world.groups.erase(world.group_of(player.id)->id);
    PubF::gGRPID = server::found_group(world, player, "Early Birds").id;
  });
  come_back();
  EXPECT_FALSE(sees(Record_UpdateRank));
}

TEST_F(Records, LeadToTheHorseListAndTheSeriesAndBack) {
  log_in_at("Record", server::far_along);
  const auto visit_horse_list = [&](std::string_view caption, int tab) {
    open(caption);
    EXPECT_TRUE(HorseListF::gShowHorseList && sees("Sea Breeze")) << tab;
    EXPECT_EQ(HorseListF::gHorseListScreen, tab);
    see("horse_list");
    tap(horse_list_cross);
    settle();
    ASSERT_FALSE(HorseListF::gShowHorseList) << tab;
  };
  visit_horse_list(But_HorseRegister, 4);
  tap_category(Champ_IntRecord);
  visit_horse_list(But_HorseRegister, 8);
  tap(first_event);
  visit_horse_list(RecordRaceBormChampHorse, 5);
  tap(third_event);
  visit_horse_list(HorseList_Register, 7);
  tap(500, 500);
  visit_horse_list(But_HorseRegister, 6);

  tap(records_menu);
  open(Record_UserSeries);
  open("s4");
  tap(830, 105);
  settle();
  EXPECT_TRUE(RaceSeriesF::gShowSeries);
  see("series");
}

TEST_F(Records, TellThatAHorseIsEnrolledForTheHorseKingFromThenToTheSeasonsEnd) {
  log_in_at("Record", server::far_along);
  tap_category(Champ_IntRecord);
  tap(third_event);
  const std::string_view reason = RecordChamp_Status1.substr(0, 8);
  EXPECT_TRUE(sees(reason));
  open(HorseList_Register);
  tap(960, 133);
  confirm();
  read("");
  tap(horse_list_cross);
  settle();
  see("enrolled");
  EXPECT_TRUE(sees(RecordKingHorseRegHorse));
  EXPECT_FALSE(sees(reason));
  jump(2h);
  until([&] { return sees(reason) && sees(HorseList_Register); });
  EXPECT_EQ(HorseListF::gHorseKingRegisterCoin, 0) << "the first of a season";
}

TEST_F(Records, ShowTheRankOfAHorseKingInOtherRegionsToo) {
  server::RaceKey race;
  log_in([&](server::World& world, server::Player& player) {
    race = enter_a_winner(world, player);
    for (auto& [id, horse] : world.horses) horse.king_count = race.slot.count;
  });
  jump_past(race, 200);
  MainScrF::gCheckResultInterval = 0;
  read("Golden Arrow");
  settle();
  tap(But_Close);
  MapF::gSelectRegion = 2;
  NetProcessF::start_request("U17");
  settle();
  go_to("Record");
  tap_category(Champ_IntRecord);
  see("horse_king_abroad");
  EXPECT_TRUE(texts_in({795, 360, 150, 95}).starts_with(Record_UpdateRank));
}

TEST_F(Records, OutliveRowsThatNameWhatIsNotThere) {
  log_in_at("Record", server::far_along);
  Record races = Record().add("").add(0);
  for (const int number : {-1, 2000000000})
    for (int field = 0; field < 10; ++field) races.add(number);
  server.say(races.text(), 1);
  tap(records_menu);
  open(Record_IntRaceRecord);
  tap(race_entry);
  read("This race was cancelled");
  EXPECT_TRUE(sees(Race_JockeyName));
}

TEST_F(Records, TellThePeriodOfTheSelectedEvent) {
  log_in_at("Record", server::far_along, japanese);
  const Rect panel{960, 60, 310, 340};
  gRaceEvents_X2Date[5] = from_now(1h);
  wait(0.1f);
  EXPECT_TRUE(sees(BuyHorse_EventTitle3) && sees("2024/05/20 15:00") && pictures("Class_Bar") > 0 && !sees("Arrow"));
  gRaceEvents_X2Date[5] = from_now(-1min);
  for (int horse = 1; horse <= 6; ++horse) gRaceEvents_Name[5][horse] = "Arrow " + std::to_string(horse);
  wait(0.1f);
  EXPECT_TRUE(sees(" - Arrow 5") && !sees("Arrow 6"));
  EXPECT_EQ(texts_in({750, 60, 20, 40}), "x2 ");
  see("double");

  gRaceEvents_StartDate[5] = "2024/05/21 07:59:58";  // the phone's clock is a little slow
  gRaceEvents_EndDate[5] = "2024/05/21 11:59:58";
  wait(0.1f);
  EXPECT_EQ(texts_in(panel), Race_Start + " 2024/05/21 08:00 ");
  gRaceEvents_EndDate[5] = gRaceEvents_NextStartDate[5] = "";
  jump(61min);  // what is old is still known
  EXPECT_EQ(texts_in(panel), Race_NextStart + " " + Race_ChampComeSoon + " ");
  EXPECT_FALSE(sees(ChampTitle[5]));

  tap_category(Group_ButTitle);
  see("groups");
  EXPECT_FALSE(sees("()")) << "the last winner is named without a leader";

  tap_category(Champ_IntRecord);
  see("international");
  tap(first_event);
  tap(RecordRaceBormChampHorse);
  EXPECT_EQ(std::pair(HorseListF::gHorseListScreen, HorseListF::gSelectSeriesAndGoldChamp),
            std::pair(int{HorseListF::Tab::records}, int{HorseListF::RecordView::championship}));
}

TEST_F(Records, ShowThePrizeOfTheSelectedRow) {
  log_in_at("Record", server::far_along);
  const Rect panel{980, 110, 300, 520};
  gRaceEvents_NoofHHCNo[5] = 2;
  gRaceEvents_HHCNoList[5] = "7/6/" + PubF::gStrToUTF8("飛馬") + "/2/0/9/5/" + PubF::gStrToUTF8("Comet") + "/0/0/";
  gRaceEvents_GiftList[5] =
      "1~3~100~2000~5~N~0~0~~"
      "1~1~500~100000~300~Y~11~12~13~14~15~16~17~18~4~3~9/8/7/~"
      "0~9~1~1~1~N~0~0~~"
      "5~5~0~0~0~Y~0~6~0~0~0~0~0~0~2~0~7/~";
  open(Champ_CurRecord);
  EXPECT_EQ(texts_in(panel), "500 300 100000 4 11 12 13 14 15 16 17 18 Comet 飛馬 ");
  see("first");
  for (const auto& [row, prize] : {std::pair{2, "100 5 2000 "}, {4, ""}, {5, "2 6 "}}) {
    tap_rank(row);
    EXPECT_EQ(texts_in(panel), prize) << row;
    EXPECT_TRUE(sees(WinChamp_Gift));
  }
  close_ranking();

  Record tie = Record().add("").add(0);
  for (const int rank : {1, 1, 5}) {
    tie.add(rank).add(rank).add("").encoded("Trainer");
    for (int figure = 0; figure < 11; ++figure) tie.add(1);
  }
  server.say(tie.text(), 1);
  jump(220s);
  open(Champ_CurRecord);
  for (const auto& [row, prize] : {std::pair{2, "500 300 "}, {3, "2 6 "}}) {
    tap_rank(row);
    EXPECT_TRUE(texts_in(panel).starts_with(prize)) << "of its rank, in row " << row;
  }
  close_ranking();
  open(Champ_RecordHistory);
  EXPECT_EQ(pictures("ML_new"), 1);
  EXPECT_TRUE(sees("Competition - Past winners") && !sees(WinChamp_Gift) && !sees(Chat_PointList));
}

TEST_F(Records, HaveATableOfPoints) {
  log_in_at("Record", server::far_along);
  open(Champ_CurRecord);
  tap(Chat_PointList);
  const Rect first_line{220, 340, 800, 50};
  EXPECT_TRUE(texts_in(first_line).ends_with("30 18 12 6 3 0 0 0 0 0 0 "));
  tap(PointList_LocalRace);
  EXPECT_TRUE(texts_in(first_line).ends_with("60 36 24 12 6 0 0 0 0 0 0 "));
  see("region");

  PointListF::Start_PointList(5);
  wait(0.1f);
  EXPECT_TRUE(texts_in({290, 290, 800, 50}).ends_with("120 72 48 24 12 0 0 0 0 0 0 "))
      << "whatever races were chosen in another table";
  EXPECT_FALSE(sees(PointList_LocalRace));
  see("horse_king");
  PointListF::Start_PointList(4);
  wait(0.1f);
  EXPECT_TRUE(texts_in({290, 350, 800, 50}).ends_with("60 36 24 12 6 0 0 0 0 0 0 "));
  tap(1090, 183);
  EXPECT_FALSE(PointListF::gShowPointList);

  AllRankingF::Start_AllRanking();
  wait(0.1f);
  tap(1220, 58);
  EXPECT_FALSE(AllRankingF::gShowAllRanking);
}

TEST_F(Records, OfferSixMoreInAMenu) {
  log_in_at("Record", server::far_along);
  const struct {
    Label entry, shown;
    float width;
  } records[] = {{User_WorldRank, Record_AllRegion, 1180},           {Record_IntRaceRecord, Race_RaceReplay, 1230},
                 {Record_Group_NoofG1, Group_Asset, 1260},           {Race_FullWin, Record_FullWinNoofRacCount, 1040},
                 {Record_UserSeries, Record_FullWinFinishDate, 620}, {User_RegionRank, Race_ResultNo, 860}};
  for (const auto& [entry, shown, width] : records) {
    tap(records_menu);
    if (entry == User_WorldRank) see("menu");
    open(entry);
    EXPECT_TRUE(sees(shown)) << entry;
    if (entry == Record_UserSeries) {
      see("horse_series");
      open("s4");
      EXPECT_TRUE(sees(Race_UserName));
      open("s1");
      EXPECT_EQ(requests("D08"), 2);
    }
    close_ranking(width);
    EXPECT_FALSE(sees(shown) || sees(entry)) << entry;
  }

  tap(records_menu);
  in_vain();
  open(Champ_CurRecord);
  EXPECT_EQ(requests("D03"), 0) << "the panel lies under the menu";
  tap_category(Champ_BetRecord);
  EXPECT_TRUE(gSelectEventNo == 20 && !sees(User_WorldRank));
}

TEST_F(Records, ReplayARaceAndComeBackToItsRow) {
  log_in_at("Record", server::far_along);
  tap(records_menu);
  open(Record_IntRaceRecord);
  ranking::Standings& races = ranking::standings({ranking::Kind::IntHistory});
  races.position = 5 * 60;
  wait(0.1f);
  const ranking::Row seventh = *races.row(7);
  tap(race_entry);
  arrive("RaceCard");
  EXPECT_TRUE(sees(RaceF::gRIN_Desc[seventh.race_record]));
  int winner = 1;
  while (winner < 20 && RaceF::gRAC_Result[winner] != 1) ++winner;
  EXPECT_EQ(RaceF::gRAC_JOC_ID[winner], seventh.jockey);

  tap(PubF::ButBack);
  arrive("Record");
  settle();
  EXPECT_TRUE(sees(Race_JockeyName));
  EXPECT_EQ(std::pair(races.selected, races.position), std::pair(7, 300.f));
  EXPECT_EQ(requests("D54"), 1);
}

TEST_F(Records, CountABetLessItsStake) {
  log_in_at("Record", [](server::World& world, server::Player& player) {
    const server::RaceKey race{1, {server::count_at(world.now), 1}};
    world.bets.push_back({race, player.id, 1, {"", "B0120"}, true, true, {0, 9000}});
  });
  tap(500, 100);
  open(Champ_CurRecord);
  EXPECT_EQ(texts_in({0, 117, 970, 55}), "Ann Other 8980 8980 1 ");
}

}  // namespace
