// A player at the horse list, for the tests of its tabs and of entries.
#pragma once
#include "core/record.h"
#include "horses/list_state.h"
#include "rules/horse_store.h"
#include "server/blocks.h"
#include "server/far_along.h"
#include "state/open.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/horses.h"

struct AtHorseList : GameTest {
  // Ace suits 1200 to 2000 metres and has a jockey of grade 1 to 5 first among its offers; so has Bolt.
  static void two_horses(server::World& world, server::Player& player) {
    for (const char* const name : {"Ace", "Bolt"})
      server::horse_for(world, player, server::Place::stable, name, {.kind = server::all_rounder, .born = 1});
  }

  static int row_in(int stall) { return MainScrF::gStableList[stall]; }

  void open(int tab, int stall = 1) {
    MainScrF::SortStableList();
    MainScrF::select_horse(row_in(stall));
    HorseListF::gHorseListScreen = tab;
    HorseListF::Start_HorseList();
    phone->frame();
    settle();
  }

  // From the login on, when slot 2 is the next
  void let_next_slot_be(int slot) {
    jump(std::chrono::seconds{220 * (slot - 2)});
    wait(1.5f);
    settle();
  }

  // The first of those that read just so
  void tap_first(std::string_view caption) {
    for (const Drawn& drawn : Recording::drawn()) {
      if (drawn.kind == Drawn::picture || drawn.name != caption) continue;
      tap(drawn.place.x + drawn.place.width / 2, drawn.place.y + drawn.place.height / 2);
      return settle();
    }
    throw std::runtime_error("Nothing reads " + std::string(caption));
  }

  // The next request is refused so; with the record of the horse in stall 1, as the change makes it.
  void refuse(int number, const std::function<void(server::Horse&)>& change) {
    Record reply = Record().add("E").add(number);
    change_account([&](server::World& world, server::Player& player) {
      server::Horse horse = server::stabled(world, player, 1);
      change(horse);
      server::add_horse(reply, world, horse);
    });
    server.say(reply.text(), 1);
  }
};
