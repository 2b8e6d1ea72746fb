// The fixture of every test of a screen. What it can do stands in tests/support/player.h.
//
//   struct Regions : GameTest {};
//   TEST_F(Regions, AreShown) {
//     log_in_at("Map", [](server::Player& player) { player.open_regions = "13"; }, japanese);
//     see("map");
//     tap_picture("map_tag_gps");
//   }
//
// To look at a test: TEST_PICTURES=some/folder build/quick/tests --gtest_filter=Regions.AreShown
#pragma once
#include <gtest/gtest.h>

#include <functional>

#include "tests/support/player.h"

class GameTest : public testing::Test, public Player {
 protected:
  GameTest();

  // A run of the game in a process of its own, before the phone is switched on here: the next run knows only what the
  // phone and the server have kept. It talks to this server, but can neither change nor watch it: call sign_up first.
  void earlier_run(const std::function<void()>& play);
};
