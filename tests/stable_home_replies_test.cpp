// The replies that lead home, made by hand: horses, race list, championships and events.
#include <gtest/gtest.h>

#include "net/kit.h"
#include "race/calendar/race_table.h"
#include "rules/championships.h"
#include "rules/horse_store.h"
#include "state/career.h"
#include "state/championships.h"
#include "state/events.h"
#include "state/home.h"
#include "state/horse_market.h"
#include "state/notices.h"
#include "state/race_list.h"
#include "state/race_table.h"
#include "state/rankings.h"
#include "tests/support/game_test.h"

using namespace std::chrono_literals;
using namespace PubF;
using namespace MainScrF;
using namespace NetProcessF;
using namespace RecordF;

namespace {

// "7 x *3" is the fields 7 and x, and three empty ones. "1..4" counts; "$a" is encoded.
std::string fields(const std::string& words) {
  Record record;
  for (const std::string& word : getData2(words + " ", " ")) {
    const std::size_t dots = word.find("..");
    if (word.starts_with('*'))
      for (int left = std::stoi(word.substr(1)); left > 0; --left) record.add("");
    else if (dots != word.npos)
      for (int number = std::stoi(word); number <= std::stoi(word.substr(dots + 2)); ++number) record.add(number);
    else
      word.starts_with('$') ? record.encoded(word.substr(1)) : record.add(word);
  }
  return record.text();
}

void receive(void (*read)(Reply&), const std::string& words) {
  Reply reply(fields("*1 " + words));
  read(reply);
}

struct HomeReplies : testing::Test {
  Phone phone;  // at 2024/05/20 12:00:00
};

}  // namespace

TEST_F(HomeReplies, PutEachFieldOfAHorseInItsPlace) {
  Fields record(fields("9007199254740993 1 $名 3..90 $Sire 92 93 $Dam 95..99 $Note 101..144 next"));
  const int row = append_horse(record);
  EXPECT_EQ(record.text(), "next");
  EXPECT_EQ(gHORID[row], 9007199254740993);
  EXPECT_EQ(gHORName[row] + gHORFather[row] + gHORMother[row] + gHORComment[row], "名SireDamNote");
  const std::pair<Column<int>&, int> numbers[] = {
      {gHORRegisterJOC_ID, 6}, {gHORTrainRaceCount, 14}, {gHORPoint, 19},   {gHORWeight, 25},     {gHORSpeedPer, 33},
      {gHORMaxDistance, 39},   {gHORDrink, 45},          {gHORSkill12, 57}, {gHORMaxSkill1, 108}, {gHORMaxSkill10, 117},
      {gHORMaxSkill11, 50},    {gHORMaxSkill12, 50},     {gHORHR, 74},      {gHORHBColor, 78},    {gHORItemDLevel, 89},
      {gHORGrade, 102},        {gHORWinAmount, 116},     {gHORBorn, 136},   {gHORFireTime, 143},  {gHORSortID, 1},
      {gHORCurSkillPoint, 618}};
  for (const auto& [column, value] : numbers) EXPECT_EQ(column[row], value);
  EXPECT_EQ(gHORPeriod[row] + gHORTrainList[row] + gHORKingHorseList[row] + gHORJockeyTime[row], "2497119133");
}

TEST_F(HomeReplies, MakeNoHorsesOutOfAWrongCount) {
  EXPECT_THROW(receive(Result_HorseInfo, "2 2000000000 0 1..145 7 4"), DamagedReply);
  EXPECT_EQ(horse_count(), 0);
  EXPECT_FALSE(gHorseInfoConnected);
}

TEST(HorseStore, SelectsTheNextHorseWhenOneLeaves) {
  EXPECT_EQ(selected_horse(), 0) << "an empty store has none, whatever the number says";
  for (const int stall : {3, 7, 9, 12}) gHORStableNo[gHOR.add()] = stall;
  gTips_EatNo1[3] = 5;
  DeleteHorseInfo(2);
  EXPECT_EQ(gHORStableNo[selected_horse()], 9);
  EXPECT_EQ(gTips_EatNo1[selected_horse()], 5);
  EXPECT_EQ(std::tuple(gStableList[7], gStableList[9], gStableList[12]), std::tuple(0, 2, 3));
  for (const int selected : {2, 1, 0}) {
    DeleteHorseInfo(horse_count());
    EXPECT_EQ(gSelectHorseNo, selected);
  }
}

TEST_F(HomeReplies, TellARegionsRaces) {
  using namespace RaceF;
  receive(Result_RaceList, "3 ~8~ 2 1..21 31..51 1 61..75 4 900 2 1A 2B 3C 4D 3 10 -60 -9999 2 25 1 1 1 13 -5 5 0");
  EXPECT_EQ(gFCR_OnlineRace, "~8~");
  EXPECT_EQ(std::tuple(gRSE_Type[3][1], gRSE_Food8[3][2], gRSE_Item6[3][2], gRSE_Horse6[3][2]),
            std::tuple(2, 42, 48, 51));
  EXPECT_EQ(std::tuple(gCAP_Run1[1], gCAP_RunOther[1], gCAP_MinHorse[1]), std::tuple(64, 74, 75));
  EXPECT_EQ(std::tuple(gRaceInfoNext_Count[3][2], gRaceInfoNext_RacNo[3][2]), std::tuple(900, 1));
  EXPECT_EQ(std::tuple(gRaceInfoNext_Count[3][4], gRaceInfoNext_RacNo[3][4]), std::tuple(899, 63));
  EXPECT_EQ(gRaceInfoNext_Str[3][4], "4D");
  EXPECT_EQ(gRaceEvents_StartDate[10] + gRaceEvents_EndDate[10], "2024/05/20 11:59:00");
  EXPECT_EQ(gRaceEvents_Group[10], 2);
  EXPECT_TRUE(RaceStarted(13) && !RaceStarted(10));
  EXPECT_EQ(gUserRegion, 3);

  for (const char* const damaged : {"7 x 0 0 0 0", "0", "1 x 6 1..200", "1 x 0 0 201 1..300"})
    EXPECT_THROW(receive(Result_RaceList, damaged), DamagedReply) << damaged;
}

TEST_F(HomeReplies, KeepTheWeatherForThirtyRaces) {
  RaceF::getRaceList(gUserRegion);
  Phone::now += 2s;
  receive(Result_RaceInfoNext, "1 0");
  Phone::now += 29 * 220s;
  EXPECT_TRUE(gRaceInfoNext_Fresh);
  Phone::now += 220s;
  EXPECT_FALSE(gRaceInfoNext_Fresh);
}

TEST_F(HomeReplies, TellTheChampionshipsAndWhyThePlayerHasNoRank) {
  const std::string event = " -60 60 -9999 120 5 6 $A 7 *12 8 $F 9 2 horses prizes $One $Two $Horse $Group 3";
  receive(Result_RaceEvents, "0 2 22 4 9 2");
  EXPECT_EQ(std::exchange(gRaceEvents_OldRankNo[9], 0), 2) << "the first ranks are no rise";
  gUserFirst = 9;
  receive(Result_RaceEvents,
          "5 22" + event + " 25" + event + " 19" + event + " 9" + event + " 10" + event + " 3 22 1 0 5 9 2");
  EXPECT_EQ(gRaceEvents_X2Date[19] + gRaceEvents_NextStartDate[19], "2024/05/20 12:02:00");
  EXPECT_EQ(gRaceEvents_Name[19][1] + gRaceEvents_Name[19][6] + gRaceEvents_GiftList[19], "AFprizes");
  EXPECT_EQ(gRaceEvents_USR_Name[19] + gRaceEvents_HOR_Name[19] + gRaceEvents_GRP_Name[19], "OneHorseGroup");
  EXPECT_EQ(std::tuple(gRaceEvents_Type[19], gRaceEvents_HR[19][6], gRaceEvents_Group[19]), std::tuple(5, 9, 3));
  EXPECT_EQ(std::tuple(gRaceEvents_RankNo[22], gRaceEvents_OldRankNo[22], gRaceEvents_OldRankNo[9]),
            std::tuple(1, 4, 0));
  const auto states = [] {
    std::string all;
    for (const int number : {1, 4, 6, 10, 19, 22}) {
      const auto reason = why_unranked(number);
      all += (reason ? CStr(int(*reason)) : "") + ",";
    }
    return all;
  };
  EXPECT_EQ(states(), "0,4,6,3,1,,");
  EXPECT_TRUE(gRaceEvents_Fresh);

  gRaceEvents_Fresh = false;
  gUserChampLevel = 1;
  receive(Result_RaceEvents, "0 1 5 7");
  EXPECT_EQ(states(), "5,0,6,0,0,0,");
  EXPECT_EQ(gRaceEvents_RankNo[5], 7);
  EXPECT_FALSE(gRaceEvents_Fresh);
}

TEST_F(HomeReplies, TellTheEventsWithinTheirTables) {
  const std::string sale = "0 90 77 1..5 1 $A 2 3 *4 4 $C 5 6", gifts = " *140 1..13 $Five 15..17 $Six 19 20";
  const std::string missions =
      " 3 51 1..22 1 1 2 $Lost"
      " 7 70 4 5 -60 60 900 1 30 *7 8 0 0 5000000000 0 0 1 2 3 4 $X 5 6 $Y"
      " 50 71 1234 2 -60 60 *18";
  std::string links = " 12 http://here/";
  for (int link = 1; link <= 12; ++link) links += " ban" + CStr(link) + " 0 30 4 100 Shop";
  gEVT_No[3] = 3;
  receive(Result_UserAllEvents, sale + gifts + missions + links);

  EXPECT_EQ(BuyHorseF::gBHEStartDate + BuyHorseF::gBHEEndDate, "2024/05/20 12:002024/05/20 13:30");
  EXPECT_EQ(std::tuple(BuyHorseF::gBHENoofBuy[5], BreedInfoF::gBBH_Name[3], BreedInfoF::gBBH_Born[3]),
            std::tuple(5, "C", 6));
  const Reward &bonus = gDPY_Reward[8], &reward = gEVT_Reward[7];
  EXPECT_EQ(std::tuple(bonus[Good::medals], bonus[Good::coupons], bonus.horses.at(1).name, bonus.horses.at(1).born),
            std::tuple(3, 12, "Six", 20));
  EXPECT_EQ(std::tuple(gEVT_No[3], gEVT_SortStr[3], gEVT_SortStr[7], gEVT_SortStr[50]),
            std::tuple(0, "999", "004", "234"));
  EXPECT_EQ(std::tuple(gEVT_AccValue[7], reward[Good::breeding_cards], reward[Good::coins], reward.six_star_horses),
            std::tuple(30, 8, 5000000000, 1));
  EXPECT_EQ(std::tuple(reward.horses.at(0).name, reward.horses.at(1).stars, reward.horses.at(1).born),
            std::tuple("X", 5, 6));
  EXPECT_TRUE(gEVT_Reward[50].horses.empty());
  EXPECT_EQ(gEVT_EndDate[7] + gEVT_EndDate[50], "2024/05/20 12:01:00");
  EXPECT_EQ(gEVK_Link[12] + gEVK_StartDate[12] + gEVK_EndDate[12] + gEVK_Call[12], "ban122024/05/20 12:00:30Shop");
}

struct ChampionshipTable : GameTest {};

TEST_F(ChampionshipTable, ComesFromTheServer) {
  log_in();
  start_request("R06");
  settle();
  EXPECT_TRUE(RaceStarted(8));
  EXPECT_NE(gRaceEvents_HOR_Name[8], "");
  EXPECT_EQ(why_unranked(2), Unranked::too_low);
}
