// What the game and the gallery do alike as programs: read their options, and run until the player closes them.
//   --size WxH     of the screen                      --data FOLDER   where the game keeps its files
//   --shot FILE    writes the last frame to a PNG     --seconds N     ends after so long
//   --host NAME    of the login server                --ports A-B     where it listens
#pragma once
#include <map>
#include <optional>
#include <string>

#include "engine/engine.h"

struct LaunchOptions {
  EngineOptions engine{};
  std::string shot{};
  std::optional<double> seconds{};
  std::map<std::string, std::string> own{};  // those that only this program takes, by name, with their defaults
};

bool read_options(int count, char** words, LaunchOptions& options);  // false, and the usage printed, for a wrong one
bool start_engine(const LaunchOptions& options);  // false when it cannot run; the reason is in the log
void run_until_closed(LaunchOptions options);     // between that and Engine::stop
