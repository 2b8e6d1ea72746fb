// A player at the race card, with time to bet.
#pragma once
#include <chrono>

#include "panels/open_card.h"
#include "race/calendar/race_clock.h"
#include "server/terms.h"
#include "state/card_replies.h"
#include "state/race_table.h"
#include "state/stakes.h"
#include "state/views.h"
#include "state/wallet.h"
#include "tests/support/game_test.h"
#include "text/messages.h"
#include "ui/frame/frame.h"

struct CardTest : GameTest {
  static constexpr Point next_card{1150, 195};  // of the race list

  static server::Seconds server_time() { return *server::time_of(PubF::DateToStr(PubF::getCurDateTime())); }

  // Logged in, at the gift box, just as this slot has become the next race
  void arrive_early(const Prepare& prepare = {}, Language language = english, int slot = 2) {
    log_in_at("Gift", prepare, language);
    const server::Seconds now = server_time();
    jump(std::chrono::seconds(server::start_of(server::Slot{server::count_at(now) + 1, slot} - 1) + 1 - now));
    RaceF::getCurRaceInfo();
  }
  void open_next_card() {
    RaceCardF::open_listed_card(RaceF::gRAICount, RaceF::gRAIRacNo);
    arrive("RaceCard");
  }
  void open_next_race(const Prepare& prepare = {}, Language language = english, int slot = 2) {
    arrive_early(prepare, language, slot);
    open_next_card();
  }
  void jump_to(std::chrono::seconds left) {  // that the countdown shows; below 0 the race has started
    Phone::now += RaceF::gRaceStartTimeCur - PubF::getCurDateTime() - left - std::chrono::milliseconds(900);
    for (int frame = 0; frame < 2; ++frame) phone->frame();
  }
  void leave() {
    tap(PubF::ButBack);
    arrive("Gift");
  }
};
