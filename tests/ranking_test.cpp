// The one list behind all rankings: what each asks, reads and shows, how long it is kept, and how it pages.
#include <algorithm>
#include <map>
#include <sstream>

#include "core/record.h"
#include "core/text.h"
#include "race/calendar/race_clock.h"
#include "ranking/room_panel.h"
#include "ranking/table.h"
#include "server/computer.h"
#include "state/career.h"
#include "state/championships.h"
#include "state/chat.h"
#include "state/groups.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/screen.h"

using namespace std::chrono_literals;
using ranking::Kind;

namespace {

// It draws no bar, so the race clock stands where a test puts it.
struct RankingScreen : Screen {
  void Update() override {
    panel.update();
    room.update();
  }
  void Draw_Main() override {
    panel.draw();
    room.draw();
  }
  void MouseUp() override { panel.take_tap() || room.take_tap(); }
  ranking::Panel panel;
  ranking::RoomPanel room;
};

// Each field has a value of its own, so that a swapped one shows. A * marks a text that travels encoded.
const std::map<std::string, std::string> values{{"rank", "77"},
                                                {"period", "9001"},
                                                {"cursor", "0"},
                                                {"count", "1"},
                                                {"user", "4242"},
                                                {"social", "fb7"},
                                                {"name", "*Zoë"},
                                                {"horse", "*飛馬"},
                                                {"horseid", "555"},
                                                {"gid", "808"},
                                                {"group", "*Clüb"},
                                                {"region", "3"},
                                                {"regions", "163"},
                                                {"level", "4"},
                                                {"room", "2"},
                                                {"misc", "66"},
                                                {"P", "500"},
                                                {"C", "12"},
                                                {"(C)", "(12)"},
                                                {"I", "21"},
                                                {"G1", "22"},
                                                {"G2", "23"},
                                                {"G3", "24"},
                                                {"1st", "31"},
                                                {"2nd", "32"},
                                                {"3rd", "33"},
                                                {"4th", "34"},
                                                {"lost", "35"},
                                                {"acc", "9000"},
                                                {"wins", "41"},
                                                {"pool", "6"},
                                                {"stake", "42"},
                                                {"won", "430"},
                                                {"net", "388"},
                                                {"seasons", "44"},
                                                {"titles", "45"},
                                                {"members", "8"},
                                                {"most", "14"},
                                                {"gold", "51"},
                                                {"credits", "52"},
                                                {"coin", "53"},
                                                {"racecount", "9000"},
                                                {"slot", "62"},
                                                {"record", "1"},
                                                {"jockey", "0"},
                                                {"sort", "1"},
                                                {"day", "2024/05/01"},
                                                {"date", "2024/05/01 10:00:00"},
                                                {"*date", "*2024/05/01 10:00:00"}};

// The words of a pattern; "3" and "5" stand for the three kinds of wins and the five places, a word that names no field
// for itself.
std::vector<std::string> spelt_out(const std::string& pattern) {
  std::vector<std::string> fields;
  std::istringstream words(pattern);
  for (std::string word; words >> word;)
    if (word == "3" || word == "5")
      std::ranges::move(spelt_out(word == "3" ? "G1 G2 G3" : "1st 2nd 3rd 4th lost"), std::back_inserter(fields));
    else
      fields.push_back(values.contains(word) ? values.at(word) : word);
  return fields;
}

std::string reply_of(const std::string& pattern) {
  Record reply = Record().add("");
  for (const std::string& field : spelt_out(pattern))
    field[0] == '*' ? reply.encoded(field.substr(1)) : reply.add(field);
  return reply.text();
}

std::string page_of(int first, int last, int next) {
  std::string pattern = "0" + std::to_string(next);
  for (int rank = first; rank <= last; ++rank)
    pattern += " 0" + std::to_string(rank) + " user social *Trainer" + std::to_string(rank) + ". 3 5";
  return reply_of(pattern);
}

struct Rankings : GameTest {
  static constexpr Point cross{1260, 33};
  void begin(const Prepare& prepare = {}, Language language = english) {
    log_in(prepare, language);
    screen = &phone->show<RankingScreen>();
    settle();
  }

  void wait_for_next_race() {
    jump(220s);
    RaceF::getCurRaceInfo();
  }

  // Tells whether it has asked the server.
  bool open(Kind kind, int which = 0) {
    screen->panel.close();
    const auto before = server.bodies();
    screen->panel.open(kind, which);
    settle();
    return server.bodies() != before;
  }

  // Behind the language, without the check key and the time
  std::string last_request() {
    std::vector<std::string> fields = PubF::getData2(server.bodies().back(), PubF::gSep);
    const auto time = std::ranges::find_if(fields, PubF::is_date);
    *(time - 1) = "key";
    *time = "time";
    std::string text = fields[0];
    for (auto field = fields.begin() + 3; field != fields.end(); ++field)
      text += " " + (*field == PubF::CStr(PubF::gUserID) ? "me" : *field);
    return text;
  }

  // In the order of drawing; a shadow counts with its number.
  std::vector<std::string> texts_between(float top, float bottom) {
    std::vector<std::string> texts;
    for (const Drawn& drawn : Recording::drawn())
      if (drawn.kind == Drawn::text && drawn.place.y >= top && drawn.place.y < bottom) texts.push_back(drawn.name);
    texts.erase(std::ranges::unique(texts).begin(), texts.end());
    return texts;
  }

  void scroll_to_end() {
    phone->press(500, 600);
    phone->move(500, 500);
    ranking::standings(*screen->panel.shown()).position = 1e6;
    phone->run(0.04f);
    phone->release();
    settle();
  }

  RankingScreen* screen = nullptr;
};

TEST_F(Rankings, EachAsksReadsAndShowsItsOwnFields) {
  const struct {
    Kind kind;
    const char *request, *reply, *shown;
    int which = 0;
  } cases[] = {
      // clang-format off
      {Kind::NewUserAccBet,          "D36 2 me key time",    "rank user social name acc wins", "rank name acc wins"},
      {Kind::NewUserAccBetHistory,   "D36H 2 key time",      "period user social name acc wins", "name acc wins"},
      {Kind::NewUserChampG1,         "D34 2 me key time",    "rank user social name 3 5", "rank name 3 5"},
      {Kind::NewUserChampG1History,  "D34H 2 key time",      "period user social name 3 5", "name 3 5"},
      {Kind::NewHorseChampG1,        "D35 2 me key time",    "rank horseid horse user social name 3 5", "rank horse 3 5"},
      {Kind::NewHorseChampG1History, "D35H 2 key time",      "period horseid horse user social name 3 5", "horse 3 5"},
      {Kind::UserChampG1,            "D02 2 me 1 key time",  "cursor rank user social name 3 5", "rank name 3 5"},
      {Kind::UserChampG1History,     "D02H 2 key time",      "period user social name 3 5", "name 3 5"},
      {Kind::UserChamp,              "D03 2 me 1 key time",  "cursor rank user social name P C I 3 5", "rank name P (C) 3 5"},
      {Kind::UserChampHistory,       "D03H 2 key time",      "period user social name P I 3 5", "name P 3 5"},
      {Kind::GroupG1Champ,           "D12 2 99 1 key time",  "cursor rank gid group region level user social name 3 5", "rank group 3 5"},
      {Kind::GroupG1ChampHistory,    "D12H 2 key time",      "count rank gid group region level user social name 3 5", "group 3 5"},
      {Kind::GroupChamp,             "D13 2 99 1 key time",  "cursor rank gid group region level user social name P C I 3 5", "rank group P (C) I 3"},
      {Kind::GroupChampHistory,      "D13H 2 key time",      "count rank gid group region level user social name P I 3 5", "group P I 3"},
      {Kind::HorseChamp,             "D09 2 1 key time",     "cursor rank horse user social name P C I 3 5", "rank horse P (C) 3 5"},
      {Kind::HorseChampHistory,      "D09H 2 key time",      "period horse user social name P I 3 5", "horse P 3 5"},
      {Kind::GoldChamp,              "D56 2 me key time",    "rank user region name 3 1st 2nd 3rd lost", "rank name 3 1st 2nd 3rd lost"},
      {Kind::GoldChampHistory,       "D56H 2 key time",      "period user region name 3 1st 2nd 3rd lost", "name 3 1st 2nd 3rd lost"},
      {Kind::HorseRaceChamp,         "D57 2 1 key time",     "cursor rank horse user social name region misc P C I 3 5", "rank horse P (C) 3 5"},
      {Kind::HorseRaceChampHistory,  "D57H 2 key time",      "period horse user social name region misc P I 3 5", "horse P 3 5"},
      {Kind::UserDayChamp,           "D59 2 me 1 key time",  "cursor rank user social name region P C I 3 5", "rank name P (C) 3 5"},
      {Kind::UserDayChampHistory,    "D59H 2 key time",      "period user social name region P I 3 5", "name P 3 5"},
      {Kind::GroupDayChamp,          "D60 2 99 1 key time",  "cursor rank gid group region level user social name P C I 3 5", "rank group P (C) I 3"},
      {Kind::GroupDayChampHistory,   "D60H 2 key time",      "count rank gid group region level user social name P I 3 5", "group P I 3"},
      {Kind::HorseBornChamp,         "D58 2 1 key time",     "cursor rank horse user social name region P C I 3 5", "rank horse P (C) 3 5"},
      {Kind::HorseBornChampHistory,  "D58H 2 key time",      "period horse user social name region P I 3 5", "horse P 3 5"},
      {Kind::HorseKing,              "D24 2 key time",       "rank horse user region social name P I 3 5", "rank horse P I G1 G2 5"},
      {Kind::HorseKingHistory,       "D24H 2 key time",      "rank horse user region social name P I 3 5", "horse P I G1 G2 5"},
      {Kind::UserAccBet,             "D16 2 me key time",    "rank user social name acc wins", "rank name acc wins"},
      {Kind::UserAccBetHistory,      "D16H 2 key time",      "user social name acc wins", "name acc wins"},
      {Kind::UserBet,                "D15 2 key time",       "rank date user social name pool stake won net", "rank name Trio net stake"},
      {Kind::UserBetHistory,         "D15H 2 key time",      "date user social name pool stake won net", "name Trio net stake"},
      {Kind::UserIntChamp,           "D55 2 me key time",    "rank user region name P 5", "rank name P 5"},
      {Kind::UserIntChampHistory,    "D55H 2 key time",      "period user region name P 5", "name P 5"},
      {Kind::UserWorldRank,          "D52 2 1 key time",     "cursor rank user social name regions I 3", "name I 3"},
      {Kind::UserRegionRank,         "D51 2 1 key time",     "cursor rank user social name I 3", "name I 3"},
      {Kind::GroupNoofG1,            "D19 2 1 key time",     "cursor rank gid group user name region level members most titles I 3 5 gold credits coin", "group name 8/14 G1 I 3 5 gold coin credits"},
      {Kind::FullWin,                "D07 2 key time",       "count seasons date user social name", "name day"},
      {Kind::RaceSeries,             "D08 4 2 key time",     "count *date user social name horse", "day name", 4},
      {Kind::IntHistory,             "D54 2 1 key time",     "cursor rank racecount slot record horse user social name jockey region", "horse Replay"},
      {Kind::IntRace,                "D53 2 63 key time",    "rank horse user social name region room P 3 5 sort", "horse P 3 5", 63},
      {Kind::TopTrainerCur,          "D06 2 key time 7",     "count user social name P I 3 5", "name P I 3 5", 7},
      {Kind::TopTrainerPrev,         "D06P 2 key time 7",    "count user social name P I 3 5", "name P I 3 5", 7},
      {Kind::TopHorseCur,            "D11 2 key time 7",     "count user social name horse P I 3 5", "horse P I 3 5", 7},
      {Kind::TopHorsePrev,           "D11P 2 key time 7",    "count user social name horse P I 3 5", "horse P I 3 5", 7},
      {Kind::TopGroupCur,            "D18 2 key time 7",     "count gid group user social name P I 3 5", "group name G1 G2", 7},
      {Kind::TopGroupPrev,           "D18P 2 key time 7",    "count gid group user social name P I 3 5", "group name G1 G2", 7},
      {Kind::GroupTopGroup,          "D17 2 key time",       "count gid group user social name I 3 5 misc", "group name G1"},
      {Kind::UserNoofTopTrainer,     "D20 2 key time",       "count user social name titles", "name x45"},
      {Kind::HorseNoofTopHorse,      "D21 2 key time",       "count user social name titles", "name x45"},
      {Kind::CurBet,                 "D25 2 key time",       "2 7000 3000 count user social name P", "name P 7000"},
      // clang-format on
  };
  begin();
  PubF::gGRPID = 99;
  EXPECT_EQ(std::ranges::count_if(ranking::all_kinds(), [](const auto& row) { return row.code.has_value(); }),
            std::ssize(cases));
  for (const auto& [kind, request, reply, shown, which] : cases) {
    SCOPED_TRACE(request);
    server.say(reply_of(reply), 1);
    ASSERT_TRUE(open(kind, which));
    EXPECT_EQ(last_request(), request);
    const ranking::Standings& list = ranking::standings({kind, which});
    ASSERT_EQ(list.rows.size(), kind == Kind::CurBet ? 50u : 1u);
    EXPECT_EQ(list.rows[0].user, 4242);
    EXPECT_EQ(list.rows[0].user_name, "Zoë");
    EXPECT_EQ(list.rows[0].region,
              std::string_view(reply).find("region ") != std::string::npos || kind == Kind::IntHistory ? 3 : 0);

    const std::vector<std::string> texts = texts_between(0, 720);
    auto from = texts.begin();
    for (const std::string& field : spelt_out(shown)) {
      from = std::find(from, texts.end(), field.substr(field[0] == '*'));
      ASSERT_NE(from, texts.end()) << field << " in " << testing::PrintToString(texts);
    }
  }
}

TEST_F(Rankings, AreKeptAsLongAsTheirRuleSays) {
  struct Step {
    std::chrono::seconds time;  // since a season began
    bool asks;
  };
  // The next season's first race is the next one from its last five minutes on.
  const std::pair<Kind, std::vector<Step>> walks[] = {
      {Kind::UserChampG1, {{600s, true}, {650s, false}, {670s, true}, {14200s, true}, {14390s, false}, {14410s, true}}},
      {Kind::UserWorldRank, {{600s, true}, {14390s, false}, {14410s, true}}},
      {Kind::UserBetHistory, {{600s, true}, {14390s, false}, {14410s, true}}},
      {Kind::UserIntChamp, {{600s, true}, {13100s, false}, {13300s, true}, {13400s, false}, {13600s, true}}},
      {Kind::GroupChampHistory, {{12h + 10min, true}, {12h + 14min, false}, {12h + 16min, true}, {13h, false}}},
  };
  begin();
  server.say(reply_of("0"));
  Time noon = Fresh::season_start();
  for (const auto& [kind, steps] : walks) {
    noon += 24h;
    for (const Step& step : steps) {
      Phone::now = noon + step.time;
      RaceF::getCurRaceInfo();
      EXPECT_EQ(open(kind), step.asks) << ranking::row_of(kind).name << " after " << step.time.count();
      EXPECT_TRUE(screen->panel.is_open());
    }
  }

  EXPECT_TRUE(open(Kind::IntRace, 62) && open(Kind::IntRace, 61));
  EXPECT_FALSE(open(Kind::IntRace, 62));
}

TEST_F(Rankings, FetchOnePageAtTheirEndAndKeepThePlace) {
  begin();
  server.say(page_of(1, 20, 21), 1);
  open(Kind::UserChampG1);
  EXPECT_FALSE(open(Kind::UserChampG1));

  server.say(page_of(21, 40, 41));
  scroll_to_end();
  EXPECT_EQ(last_request(), "D02 2 me 21 key time");
  EXPECT_EQ(ranking::standings({Kind::UserChampG1}).rows.size(), 40u);
  EXPECT_TRUE(sees("Trainer20.") && !sees("Trainer1."));

  wait_for_next_race();
  server.say(page_of(1, 20, 21));
  scroll_to_end();
  EXPECT_EQ(last_request(), "D02 2 me 1 key time");
  EXPECT_TRUE(sees("Trainer1."));
}

TEST_F(Rankings, DoNotAskForEverForAPageThatDoesNotCome) {
  begin();
  for (const std::string& second_page : {page_of(1, 0, 9), Record().add("E").add(1).text()}) {
    wait_for_next_race();
    server.say(page_of(1, 2, 9), 1);
    screen->panel.open(Kind::UserChampG1);
    until([&] { return ranking::standings({Kind::UserChampG1}).rows.size() == 2; });
    server.say(second_page);
    settle();
    wait(1);
    EXPECT_EQ(last_request(), "D02 2 me 9 key time");
    EXPECT_FALSE(NetProcessF::gNetProcessStart);
    tap(cross);
    EXPECT_FALSE(screen->panel.is_open());
  }
}

TEST_F(Rankings, StayClosedAfterARefusalOrADamagedReply) {
  begin();
  server.say(Record().add("E").add(1).text(), 1);
  open(Kind::FullWin);
  read(TxtF::getMsg("Sys_Refused"));
  EXPECT_FALSE(screen->panel.is_open());

  const ExpectedFault fault("request D07");
  server.say(reply_of("2000000000 seasons date user social name"), 1);
  EXPECT_TRUE(open(Kind::FullWin));
  read(TxtF::getMsg("Sys_DataTransferError_Later"));
  EXPECT_FALSE(screen->panel.is_open());

  server.say(reply_of("03 seasons date user social name"), 1);
  EXPECT_TRUE(open(Kind::FullWin));
  EXPECT_EQ(ranking::standings({Kind::FullWin}).rows.size(), 3u) << "a few missing rows are empty";
}

TEST_F(Rankings, TellThePlayerHisRank) {
  begin();
  PubF::gGRPID = 808;
  const std::string me = PubF::CStr(PubF::gUserID), bet = " date " + me + " social name pool stake won net ";
  const std::pair<Kind, std::string> replies[] = {
      {Kind::UserBet, "03" + bet + "8" + bet},
      {Kind::UserChampG1History, "period " + me + " social name 3 5"},
      {Kind::GroupG1Champ, "0 6 gid group region level user social name 3 5 7 1 group region level " + me},
      {Kind::UserWorldRank, "0 11 " + me},
      {Kind::UserRegionRank, "0 12 " + me},
      {Kind::GroupNoofG1, "0 13 gid group " + me}};
  for (const auto& [kind, reply] : replies) {
    server.say(reply_of(reply), 1);
    open(kind);
  }
  EXPECT_EQ(RecordF::gRaceEvents_RankNo[21], 3) << "his best counts";
  EXPECT_EQ(RecordF::gRaceEvents_RankNo[4], 0);
  EXPECT_EQ(RecordF::gRaceEvents_RankNo[6], 6) << "his group counts, whoever leads it";
  EXPECT_EQ((std::array{PubF::gUserWorldRank, PubF::gUserRegionRank, UserGroupF::gGroupInfo_WorldRank}),
            (std::array<std::int64_t, 3>{11, 12, 13}));
}

TEST_F(Rankings, KeepWhoseNamesTheyShow) {
  constexpr Point arrow{110, 85};
  begin();
  server.say(reply_of("cursor rank horse user social name P C I 3 5"), 1);
  open(Kind::HorseChamp);
  tap(arrow);
  EXPECT_TRUE(sees("Zoë") && !sees("飛馬"));
  screen->panel = {};  // that of another screen
  server.say(reply_of("rank horse user region social name P I 3 5"), 1);
  open(Kind::HorseKing);
  EXPECT_TRUE(sees("Zoë") && !sees("飛馬"));
}

TEST_F(Rankings, AllThatAScreenOpensComeFromTheStandIn) {
  Phone::now += 2h;
  begin(server::far_along);
  for (const ranking::KindRow& kind : ranking::all_kinds()) {
    if (!kind.code || !server::has_answer(kind.code->text())) continue;
    SCOPED_TRACE(kind.name);
    const int which = kind.sends == ranking::Sends::race_slot ? 61 : kind.sends >= ranking::Sends::series;
    if (kind.kind == Kind::IntRace) screen->panel.open_selected_horses(RaceF::gRAICount, which);
    open(kind.kind, which);
    const std::vector<ranking::Row>& rows = ranking::standings({kind.kind, which}).rows;
    EXPECT_EQ(rows.empty(), kind.kind == Kind::UserIntChamp || kind.kind == Kind::GoldChamp)
        << "the international races end a season, and three medal races are not won in two hours";
    for (const ranking::Row& row : rows)  // a field too many or too few shifts all rows behind it
      ASSERT_EQ(row.user_name, server.world([&](server::World& world) { return server::name_of(world, row.user); }));
    see(kind.name);
  }
}

TEST_F(Rankings, OfTheRoomChangeBySubjectAndSeason) {
  begin({}, japanese);
  ChatF::gUserRoomNo = 2;
  screen->room.open();
  settle();
  EXPECT_EQ(last_request(), "D06 2 key time 2");
  see("trainers");
  tap_picture("btn_horse_cup");
  settle();
  server.say(reply_of("count user social name horse P I 3 5"), 1);
  tap(TxtF::Chat_RoomRecordPrev);
  settle();
  EXPECT_EQ(last_request(), "D11P 2 key time 2");
  EXPECT_TRUE(sees("飛馬") && sees("35"));
  see("horses");
  tap(120, 85);
  EXPECT_TRUE(sees("Zoë") && !sees("飛馬"));

  ChatF::gUserRoomNo = 3;
  server.say(Record().add("E").add(1).text());
  tap_picture("btn_horse_cup");
  settle();
  tap(TxtF::Chat_RoomRecordPrev);
  settle();
  EXPECT_FALSE(sees("飛馬")) << "those were of another room";
  tap(cross);
  EXPECT_FALSE(screen->room.is_open());
}

}  // namespace
