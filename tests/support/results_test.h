// A player whose races and bets are about to be settled.
#pragma once
#include <algorithm>
#include <stdexcept>

#include "panels/results.h"
#include "server/race.h"
#include "server/runs.h"
#include "state/career.h"
#include "state/events.h"
#include "state/notices.h"
#include "state/race_list.h"
#include "tests/support/card_test.h"

struct ResultsTest : CardTest {
  static constexpr Point result_panel{1000, 400};

  // A good horse that will win a coming race for credits
  static server::RaceKey enter_a_winner(server::World& world, server::Player& player) {
    using namespace ::server;
    Horse& horse = horse_for(world, player, Place::stable, "Golden Arrow", {.kind = all_rounder, .stars = 6});
    for (int later = 2; later < 200; ++later) {
      const RaceKey key = race_key(player.region, next_race(world.now) + later);
      if (sort_of(key) != Sort::regional || terms_of(key).local) continue;
      if (::server::enter(world, horse, key, horse.jockeys.front()) != Entry::made) break;
      World tried = world;
      close_entry(tried, tried.runs.back());
      if (::server::race_of(tried, key).runner_of(horse.id)->place == 1) return key;
      if (!withdraw(world, horse.id, key)) break;
      player.rested = {};
    }
    throw std::runtime_error("It wins no race");
  }

  // So many seconds after its start
  void jump_past(const server::RaceKey& key, int seconds) {
    Phone::now += std::chrono::seconds(server::start_of(key.slot) + seconds - server_time());
    // Or a quiet request of the home screen takes what a test has the server say next.
    PubF::gURG_Fresh = RaceF::gRaceList_Fresh = PubF::gHorseInfoConnected = PubF::gEvents_Fresh = true;
    MainScrF::gRaceInfoNext_Fresh = PubF::gBadges_Fresh = true;
    phone->frame();
    RaceF::getCurRaceInfo();
  }

  server::Race race_of(const server::RaceKey& key) {
    server.catch_up(PubF::DateToStr(PubF::getCurDateTime()));
    return server.world([&](server::World& world) { return server::race_of(world, key); });
  }

  void expect_wallet_of_the_server() {
    const server::Goods wallet = account().wallet;
    EXPECT_EQ(PubF::gCredits, wallet.credits);
    EXPECT_EQ(PubF::gCoin, wallet.coin);
    EXPECT_EQ(PubF::gGold, wallet.gold);
  }
};
