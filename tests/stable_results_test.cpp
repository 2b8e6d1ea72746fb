// Results that reach the player at home, their replies, and the races that he has entered.
#include "net/pump.h"
#include "net/transport.h"
#include "ranking/lists.h"
#include "rules/bets.h"
#include "rules/horse_store.h"
#include "server/blocks.h"
#include "server/goods.h"
#include "server/stakes.h"
#include "server/tally.h"
#include "state/home.h"
#include "state/jockeys.h"
#include "state/notices.h"
#include "state/views.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "tests/support/faults.h"
#include "tests/support/occasions.h"
#include "tests/support/results_test.h"
#include "text/labels.h"
#include "ui/dialogs/message_box.h"

using namespace MainScrF;
using namespace PubF;
using TxtF::getMsg;

namespace {

struct HomeResults : ResultsTest {
  static void watch() { gCheckResultInterval = gCheckBetInterval = 0; }
  void log_in_with_a_winner() {
    log_in([&](server::World& world, server::Player& player) { key = enter_a_winner(world, player); });
    watch();
  }
  void fetch(std::string_view announcement) {
    read(announcement);
    settle();
  }
  void close() { tap(TxtF::But_Close); }
  void go_to_region(int region) {
    MapF::gSelectRegion = region;
    NetProcessF::start_request("U17");
    arrive("MainScr");
  }

  static constexpr std::pair<const char*, server::Sort> runners[] = {
      {"Near", server::Sort::regional}, {"Far", server::Sort::international}, {"Gold", server::Sort::medal}};
  static void has_three_runners(server::World& world, server::Player& player) {
    give(world, player, {.credits = 9000, .coin = 9000, .gold = 9000});
    player.open_regions = "12";
    for (const auto& [name, sort] : runners) horse_for(world, player, server::Place::stable, name, {.stars = 6});
  }
  // Each in its next race; gives back when the last one starts.
  static server::Seconds enter_all(server::World& world, server::Player& player) {
    server::Seconds last = 0;
    player.rested = {};
    for (const auto& [name, sort] : runners) {
      server::Horse& horse =
          std::ranges::find(world.horses, std::string(name), [](const auto& one) { return one.second.name; })->second;
      std::vector<server::RaceKey> races = medal_races_on(world);
      for (int later = 2; later < 200; ++later)
        races.push_back(server::race_key(1, server::next_race(world.now) + later));
      const auto entered = std::ranges::find_if(races, [&](const server::RaceKey& race) {
        return server::sort_of(race) == sort && !server::has_closed(world, race) &&
               ::server::enter(world, horse, race, horse.jockeys.front()) == server::Entry::made;
      });
      last = std::max(last, server::start_of(entered->slot));
    }
    return last;
  }

  void expect_silence(float seconds) {
    wait(seconds);
    EXPECT_FALSE(MsgBoxF::CheckShowBox());
  }

  // Each field holds its own position, but those that are given.
  void say_numbered(int fields, const std::map<int, int>& given, int first_name) {
    Record reply = Record().add("");
    for (int field = 0; field < fields; ++field) {
      const bool is_name = field >= first_name && field < first_name + 6;
      is_name ? reply.encoded("名" + CStr(field)) : reply.add(given.contains(field) ? given.at(field) : field);
    }
    server.say(reply.add(0).text(), 1);
  }

  server::RaceKey key;
};

}  // namespace

TEST_F(HomeResults, OfAPlayerWhoIsFarAlongAreHisHorsesAndThenHisBets) {
  log_in(server::far_along);
  watch();
  fetch("Sea Breeze");
  see("horse");
  EXPECT_EQ(gMainScreen, HomeDialog::race_result);
  expect_wallet_of_the_server();
  tap("Report");
  wait(1);
  see("report");
  EXPECT_TRUE(sees("10%"));
  tap(215, 524);
  EXPECT_FALSE(sees("10%"));
  close();

  const auto money = gCredits + gCoin;
  fetch(getMsg("Bet_PayReady"));
  see("bets");
  EXPECT_EQ(gCredits + gCoin, money) << "not before the dialog is closed";
  tap("Replay");
  arrive("RaceCard");
  EXPECT_GT(gCredits + gCoin, money);
  tap(ButBack);
  arrive("MainScr");
  close();
  expect_silence(3);
  expect_wallet_of_the_server();

  tap(ButRaceStart);
  see("registered");
  EXPECT_EQ(gMainScreen, HomeDialog::registered_races);
  EXPECT_TRUE(sees("Red Lantern"));
}

TEST_F(HomeResults, AreExpectedOfEveryRaceThatHeCanEnter) {
  log_in([](server::World& world, server::Player& player) {
    server::Horse& horse = horse_for(world, player, server::Place::stable, "Ace");
    for (int later = 30; later > 11; --later)
      std::ignore =
          server::enter(world, horse, server::race_key(1, server::next_race(world.now) + later), horse.jockeys.front());
  });
  tap(ButRaceStart);
  EXPECT_FALSE(sees(TxtF::List_Empty));
}

// Another server may name the medal races that run, and no others.
TEST_F(HomeResults, OfAMedalRaceWaitUntilItNoLongerTakesEntries) {
  log_in([](server::World& world, server::Player& player) {
    server::Horse& horse = horse_for(world, player, server::Place::stable, "Gold");
    ASSERT_EQ(server::enter(world, horse, medal_races_on(world).back(), horse.jockeys.front()), server::Entry::made);
  });
  watch();
  RaceF::gFCR_OnlineRace.clear();  // as its login tells them
  const auto hears_of_it = [&](int status) {
    Record reply = server::accepted("stamp", "", 3, 1);
    server::add(reply, gHORRegisterFCR_No[1], 1, 1, 600, 5, 1, std::array<int, 12>{}, status);
    server.say(reply.text(), 1);
    jump(std::chrono::seconds{61});
    until([&] { return RaceF::gFCR.size() > 1 && RaceF::gFCR_Status[1] == status; });
  };
  hears_of_it(MedalRace::open);
  expect_silence(2);
  hears_of_it(MedalRace::closed);
  is_told(getMsg("GoldChamp_ReturnHorse", "Gold"));
}

TEST_F(HomeResults, AreSeenInTheOfficeWithoutANewLogin) {
  log_in_with_a_winner();
  jump_past(key, 45);
  fetch("Golden Arrow");
  close();
  EXPECT_EQ(gUserWorldRank, 0);
  go_to("UserInfo");
  read("Password");
  const auto rank_in = [&](int region) {
    return server.world([&](const server::World& world) { return career_rank(world, gUserID, region); });
  };
  const ranking::ListName world{ranking::Kind::UserWorldRank};
  const ranking::Standings& list = ranking::standings(world);
  const int rank = rank_in(server::all_regions);  // the last of all, on a later page
  until([&] { return list.cursor > std::max(rank - 20, 20) && NetF::gNetStatus != 0; });
  ranking::load_next_page(world);  // as if he had opened the list meanwhile, and scrolled down
  until([&] { return gUserWorldRank != 0 && gUserRegionRank != 0; });
  see("office");
  EXPECT_EQ(gUserWorldRank, rank);
  EXPECT_EQ(std::ssize(list.rows), rank) << "no page comes twice";
  EXPECT_EQ(gUserRegionRank, rank_in(gUserRegion));
}

TEST_F(HomeResults, OfABetStandAtOnceInItsRanking) {
  open_next_race();
  key = {1, {RaceCardF::gRaceCardCount, RaceCardF::gRaceCardRacNo}};
  EXPECT_FALSE(RaceCardF::BetCredits(Pool::win, {race_of(key).placed(1).number}));
  RaceCardF::send_bets();
  read(getMsg("Bet_Success"));
  jump_past(key, 20);
  const auto is_listed = [this] {
    show_ranking(*this, "D36");
    return sees("Ann Other");
  };
  EXPECT_FALSE(is_listed());
  go_to("MainScr");
  jump_past(key, 45);
  watch();
  fetch(getMsg("Bet_PayReady"));
  close();
  EXPECT_TRUE(is_listed());
}

TEST_F(HomeResults, ComeHalfAMinuteAfterTheStartAndLeaveTheHorseAsTheServerHasIt) {
  log_in_with_a_winner();
  jump_past(key, 25);
  expect_silence(3);
  see("racing");
  EXPECT_TRUE(sees(TxtF::HorseList_ChampNow));
  jump_past(key, 45);
  server.say(Record().add("E").add(1).text(), 1);
  fetch("Golden Arrow");
  read(getMsg("RacingResult_RaceNoResult"));
  expect_silence(50);
  fetch("Golden Arrow");
  EXPECT_TRUE(sees_picture("tag_result_payout_no1") && sees("Ann Other"));

  const auto figures = [] {
    return std::tuple(gHORPoint[1], gHORAgeCount[1], gHORWeight[1], gHORMaxSpeed[1], gHORTopSpeed[1], gHORFit[1],
                      gHORAllowTrain[1], gHORDrink[1], gHORRunningMethod[1], gHORSkill4[1], gHORCurSkillPoint[1],
                      gHORItemDLevel[1], gHORFirst[1], gHORWinAmount[1], gHORResultList[1], gHORJockeyTime[1],
                      gHORJockeyTimeAdd[1], gHORCurRecord[1], gHORCurPoint[1], gHORRegisterRaceNo[1]);
  };
  const auto told = figures();
  Fields record = server.world([](server::World& world) {
    Record all;
    add_horse(all, world, world.horses.at(gHORID[1]));
    return Fields(all.text());
  });
  NetProcessF::ChangeHorseInfo(record, 1);
  EXPECT_EQ(told, figures());

  const auto regional_record = [] {
    return std::array{gURG_NoofRace, gURG_INT,    gURG_G1,    gURG_G2,     gURG_G3,
                      gURG_First,    gURG_Second, gURG_Third, gURG_Fourth, gURG_Lost};
  };
  const auto counted = regional_record();
  EXPECT_GE(gURG_First, 1);
  close();
  EXPECT_FALSE(sees(TxtF::HorseList_ChampNow));
  go_to_region(gUserRegion);
  EXPECT_EQ(counted, regional_record()) << "as the server tells it";
}

TEST_F(HomeResults, OfTwoRacesFollowEachOtherAndOfAMedalRaceToo) {
  server::RaceKey medal;
  log_in(
      [&](server::World& world, server::Player& player) {
        key = enter_a_winner(world, player);
        server::Horse& other = horse_for(world, player, server::Place::stable, "銀の月");
        medal = medal_races_on(world).back();
        ASSERT_EQ(server::enter(world, other, medal, other.jockeys.front()), server::Entry::made);
      },
      japanese);
  watch();
  jump_past({1, std::max(key.slot, medal.slot) + 5}, 50);
  fetch("Golden Arrow");
  see("horse");
  close();
  is_told("銀の月");
  server.say(Record().add("E").add(1).add(1).text(), 1);
  fetch("銀の月");
  read(getMsg("GoldChamp_NoStart"));
  fetch("銀の月");
  see("medal");
  EXPECT_EQ(gMainScreen, HomeDialog::medal_result);
  EXPECT_EQ(gResult_RunNo, race_of(medal).runner_of(gHORID[2])->place);
  EXPECT_EQ(gUserFCFirst + gUserFCSecond + gUserFCThird + gUserFCLost, 1);
  close();
  expect_silence(2);
  expect_wallet_of_the_server();
}

TEST_F(HomeResults, PayABetAfterWhichTheGameWasKilled) {
  sign_up();
  earlier_run([&] {
    open_next_race();
    SaveDataF::DataSave();  // a phone that had forgotten his account would be told his bets
    EXPECT_FALSE(RaceCardF::BetFullCredits(Pool::win));
    tap("BET");
    tap(TxtF::Bet_ConfirmBet1);
    is_told(getMsg("Bet_Success"));
    std::_Exit(HasFailure() ? 1 : 0);
  });
  Phone::now += std::chrono::hours{9};
  log_in();
  watch();
  const auto before = gCredits + gCoin;
  fetch(getMsg("Bet_PayReady"));
  close();
  EXPECT_GT(gCredits + gCoin, before);
  expect_wallet_of_the_server();
  expect_silence(2);
}

// Each race ends where he does not see it.
TEST_F(HomeResults, WaitForAPlayerWhoWasAway) {
  sign_up(has_three_runners);
  const std::pair<const char*, std::function<void(std::chrono::seconds)>> ways[] = {
      {"for twenty days",
       [&](auto until_its_end) {
         Phone::now += until_its_end + std::chrono::days{20};
         log_in();
       }},
      {"asleep", [&](auto until_its_end) { jump(until_its_end); }},
      {"elsewhere",
       [&](auto until_its_end) {
         go_to("Gift");
         jump(until_its_end);
         wait(2);
         go_to("MainScr");
       }},
      {"in another region", [&](auto until_its_end) {
         go_to_region(2);
         jump(until_its_end);
         wait(2);
         go_to_region(1);
       }}};
  for (const auto& [way, go_away] : ways) {
    SCOPED_TRACE(way);
    server::Seconds left = 0;
    change_account([&](server::World& world, server::Player& player) { left = enter_all(world, player) - world.now; });
    if (phone) NetProcessF::start_request("H01");
    if (phone) settle();
    go_away(std::chrono::seconds{left + 600});
    watch();
    gRestartTime = NowAddHour(48);
    for (const auto& [name, sort] : runners) {
      fetch(name);
      EXPECT_EQ(gMainScreen, sort == server::Sort::medal ? HomeDialog::medal_result : HomeDialog::race_result);
      close();
      expect_wallet_of_the_server();
    }
    expect_silence(2);
  }
}

// The server has paid, and lists the horse without the race from then on.
TEST_F(HomeResults, WhoseRepliesWereLostAreToldOnceWhateverHeDoesMeanwhile) {
  sign_up(has_three_runners);
  const auto run_all = [&] {
    server::Seconds left = 0;
    change_account([&](server::World& world, server::Player& player) { left = enter_all(world, player) - world.now; });
    if (phone) NetProcessF::start_request("H01");
    if (phone) settle();
    Phone::now += std::chrono::seconds{left + 600};
    if (phone) phone->frame();
  };
  const auto lose = [&](std::string_view name) {
    watch();
    read(name);
    cancel();
    settle();
  };
  const std::pair<const char*, std::function<void()>> ways[] = {{"sees his horses anew",
                                                                 [&] {
                                                                   gHorseInfoConnected = false;
                                                                   until([] { return gHorseInfoConnected; });
                                                                   jump(std::chrono::minutes{1});
                                                                 }},
                                                                {"travels",
                                                                 [&] {
                                                                   go_to_region(2);
                                                                   expect_silence(3);
                                                                   go_to_region(1);
                                                                 }},
                                                                {"logs in anew", [&] {
                                                                   go_to("LoginScr");
                                                                   tap(anywhere);
                                                                   arrive("MainScr");
                                                                 }}};
  const auto hear = [&](std::string_view name, server::Sort sort) {
    watch();
    fetch(name);
    see("told");
    EXPECT_EQ(gMainScreen, sort == server::Sort::medal ? HomeDialog::medal_result : HomeDialog::race_result);
    EXPECT_EQ(gResult_RunNo, server.world([&](server::World& world) {
      return std::ranges::find(world.runs.rbegin(), world.runs.rend(), gHORID[selected_horse()], &server::Run::horse)
          ->place;
    }));
    close();
    expect_wallet_of_the_server();
  };

  run_all();
  server.misbehave(server::Fault::hang_up, 3, "R04");
  earlier_run([&] {
    log_in();
    lose("Near");
    std::_Exit(HasFailure() ? 1 : 0);
  });
  log_in();
  for (const auto& [name, sort] : runners) hear(name, sort);
  for (const auto& [way, meanwhile] : ways) {
    SCOPED_TRACE(way);
    run_all();
    for (const auto& [name, sort] : runners) {
      server.misbehave(server::Fault::hang_up, 3, sort == server::Sort::medal ? "R16" : "R04");
      lose(name);
      meanwhile();
      hear(name, sort);
    }
    expect_silence(2);
    until([] { return gURG_NoofRace == gUserNoofRace; });  // he has raced in this region only
  }
}

TEST_F(HomeResults, OfAHorseAreReadFromTheirPlaces) {
  log_in_with_a_winner();
  jump_past(key, 50);
  is_told("Golden Arrow");
  say_numbered(112, {{34, 4}, {97, 3}, {98, 1}, {99, 2}}, 103);
  fetch("Golden Arrow");
  see("all_rows");
  const std::vector<std::int64_t> read{gCoin,
                                       gCredits,
                                       gGold,
                                       gSpecialPoint,
                                       gGirlPoint,
                                       gURG_CurPoint,
                                       gUserLost,
                                       gURG_NoofTopHorse,
                                       gUserWorldTopHorse,
                                       gUserNoofFullWin,
                                       gHORAge[1],
                                       gHORMinSpeed[1],
                                       gHORRMPos[1],
                                       gHORFit[1],
                                       gHORSkill12[1],
                                       gHORItemDLevel[1],
                                       gCurNoofRegisterUser[0][key.slot.number],
                                       gHORLost[1],
                                       gHORFireTime[1],
                                       gHORCurPoint[1],
                                       gResult_FirstThree[2].jockey,
                                       JockeyF::gUJO_JOC_ID[1]};
  EXPECT_EQ(read, (std::vector<std::int64_t>{0,  1,  2,  4,  7,  11, 21, 26, 30, 32,  46,
                                             51, 56, 59, 71, 75, 76, 86, 93, 96, 102, 109}));
  EXPECT_TRUE(sees("名105") && sees("名108") && sees("-41") && sees("+3 (4/100)"));
  EXPECT_EQ(gResult_Prizes.net().credits, 35 + 37 + 42 - 39 - 40);
  EXPECT_EQ(gResult_Prizes.net().coin, 36 + 38 + 43 - 41);
  tap("Report");
  wait(1);
  see("all_changes");
}

TEST_F(HomeResults, OfBetsEndEachInItsOwnWay) {
  log_in();
  watch();
  const auto announce = [&] {
    SaveDataF::SaveBetting(1, RaceF::gRAICount - 1, 62, 5, {{"F01"}});
    SaveDataF::getBettingNoPayRecord(1);
    is_told(getMsg("Bet_PayReady"));
  };
  constexpr int lines = std::size(winning_lines), stakes = 5 + lines, finishers = stakes + lines, all = finishers + 13;
  Record nothing_won = Record().add("").add(13).add(14);
  for (int field = 2; field <= all; ++field) nothing_won.add(0);
  const struct {
    Record reply;
    TxtF::Key message;
    int coin, unpaid;
  } cases[] = {{Record().add("E").add(2), "Bet_PayNotConfirm", 100, 1},
               {Record().add("E").add(3).add(7).add(8).add(9), "Bet_Already", 7, 0},
               {Record().add("E").add(4).add(11).add(12), "Bet_RaceCacnel", 11, 0},
               {Record().add("E").add(5), "Bet_NotWinPay", 11, 0},
               {nothing_won, "Bet_NotWinPay", 13, 0}};
  for (const auto& [reply, message, coin, unpaid] : cases) {
    announce();
    server.say(reply.text(), 1);
    fetch("");
    read(getMsg(message));
    EXPECT_EQ(gCoin, coin);
    EXPECT_EQ(SaveDataF::gSaveBet.size(), unpaid);
  }

  jump(std::chrono::minutes{1});
  announce();
  say_numbered(all, {{5, 0}, {finishers, 9}, {finishers + 1, 2}, {finishers + 2, 12}}, finishers + 6);
  fetch("");
  see("all_pools");
  int total = 0;  // without Win, for which this server tells no dividend
  for (int line = 1; line < lines; ++line) total += (5 + line) * (stakes + line);
  ASSERT_TRUE(sees(CStr(total)) && sees_picture("tag_bet_payout_diamond"));
  EXPECT_NEAR(phone->text(CStr(14 * (stakes + 9)))->place.y, phone->text("Trifecta")->place.y, 15);
  close();
  EXPECT_EQ(std::pair(gCoin, gCredits), (std::pair<std::int64_t, std::int64_t>(0, 12)));
}

TEST_F(HomeResults, OfABetThatNeverReachedTheServerAreNotMentioned) {
  log_in();
  ASSERT_TRUE(SaveDataF::note_bet(1, RaceF::gRAICount - 1, 5, 1, {}, true));
  watch();
  until([] { return SaveDataF::gSaveBet.size() == 0; });
  expect_silence(3);
}

TEST_F(HomeResults, LeaveThePlayerAloneForAWhileWhenTheyCannotBeFetched) {
  log_in_with_a_winner();
  jump_past(key, 50);
  is_told("Golden Arrow");
  server.say(Record().add("C").text(), 3);  // no connection
  fetch("Golden Arrow");
  jump(std::chrono::minutes{2});
  cancel();
  expect_silence(5);

  jump(std::chrono::minutes{1});
  is_told("Golden Arrow");
  server.say(Record().add("E").add(9).text(), 1);  // a refusal that has no message
  fetch("Golden Arrow");
  expect_silence(5);

  jump(std::chrono::minutes{1});
  fetch("Golden Arrow");
  EXPECT_EQ(gMainScreen, HomeDialog::race_result);
}

TEST_F(HomeResults, OfMedalRacesAreAwaitedQuietly) {
  log_in([](server::World& world, server::Player& player) {
    has_three_runners(world, player);
    enter_all(world, player);
  });
  server.misbehave(server::Fault::hang_up);
  for (int minute = 0; minute < 3; ++minute) {
    jump(std::chrono::seconds{61});
    expect_silence(2);
  }
}

TEST_F(HomeResults, OfAMedalRaceDoNotWaitForTheNextOne) {
  server::RaceKey medal;
  log_in([&](server::World& world, server::Player& player) {
    server::Horse& horse = horse_for(world, player, server::Place::stable, "Gold");
    medal = medal_races_on(world).back();
    ASSERT_EQ(server::enter(world, horse, medal, horse.jockeys.front()), server::Entry::made);
  });
  watch();
  jump_past(medal, 5);
  until([] { return RaceF::gFCR.size() > 1; });
  jump_past({1, medal.slot + 1}, 60);
  is_told("Gold");
}

TEST_F(HomeResults, OfAHorseThatDidNotRunAreAnnouncedOnce) {
  log_in_with_a_winner();
  server.world([&](server::World& world) { ASSERT_TRUE(withdraw(world, gHORID[1], key)); });
  jump_past(key, 50);
  fetch("Golden Arrow");
  read(getMsg("RacingResult_HorseCancel"));
  expect_silence(2);
  expect_wallet_of_the_server();
}
