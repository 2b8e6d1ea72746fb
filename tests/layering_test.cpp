// The house stands: a file includes only its own folder or a floor below.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <regex>

#include "tests/support/folders.h"

namespace fs = std::filesystem;

namespace {

const std::map<std::string, int> floors = {
    {"app", 8},     {"account", 7}, {"race/scene", 7},    {"race/lists", 7}, {"race/card", 7},
    {"stable", 7},  {"horses", 7},  {"ranch", 7},         {"records", 7},    {"social", 7},
    {"groups", 7},  {"shop", 7},    {"ranking", 6},       {"panels", 6},     {"services", 6},
    {"ui", 5},      {"rules", 4},   {"race/calendar", 4}, {"race/sim", 4},   {"net", 3},
    {"storage", 3}, {"state", 2},   {"text", 2},          {"core", 1},       {"engine", 1}};
const std::map<std::string, std::string> allowed = {
    {"engine", "core"}, {"text", "state"}, {"rules", "race/calendar"}, {"race/sim", "race/calendar"}};

std::string room(const std::string& file) {
  for (const auto& [name, floor] : floors)
    if (file.starts_with(name + "/")) return name;
  return "";
}

}  // namespace

TEST(House, ArrowsRunDown) {
  const fs::path src = source_folder() / "src";
  const std::regex include("^\\s*#include \"([^\"]+)\"");
  std::map<std::string, std::vector<std::string>> includes;
  for (const auto& entry : fs::recursive_directory_iterator(src)) {
    if (!entry.is_regular_file()) continue;
    const std::string file = fs::relative(entry.path(), src).generic_string();
    const std::string from = room(file);
    ASSERT_NE(from, "") << file << " stands in no room of the house";
    std::ifstream in(entry.path());
    std::smatch match;
    for (std::string line; std::getline(in, line);) {
      if (!std::regex_search(line, match, include) || from == "app") continue;
      const std::string to = room(match[1]);
      if (to.empty()) continue;  // content/, and what is generated
      includes[file].push_back(match[1]);
      const auto door = allowed.find(from);
      const bool fits = to == from || floors.at(to) < floors.at(from) || (door != allowed.end() && door->second == to);
      EXPECT_TRUE(fits) << file << " includes " << match[1];
    }
  }
  // No two files include each other, over any number of steps.
  std::map<std::string, int> state;  // 1 being visited, 2 done
  std::function<void(const std::string&)> visit = [&](const std::string& file) {
    if (state[file] == 2) return;
    ASSERT_NE(state[file], 1) << file << " includes itself over other files";
    state[file] = 1;
    for (const auto& next : includes[file]) visit(next);
    state[file] = 2;
  };
  for (const auto& [file, list] : std::map(includes)) visit(file);
}
