// The two benchmarks of a screen: its two GUI passes, and a whole frame drawn in software.
//
//   const ScreenBenchmarks map("Map", [](Player& player) {
//     player.log_in_at("Map");  // and whatever else leads there; see tests/support/player.h
//   });
#pragma once
#include <string>

#include "tests/support/player.h"

struct ScreenBenchmarks {
  ScreenBenchmarks(const std::string& name, void (*reach)(Player& player));
};
