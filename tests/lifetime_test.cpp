// Every shared field says how long it lives, and begins anew when that is over.
#include "core/lifetime.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>
#include <string>

#include "core/rows.h"
#include "tests/support/folders.h"

namespace {

Lifetime season, region{&season};
int &horses = region, &spaces = region(5);
std::string& record = season("none");
Rows rows{region};
Column<int> column{rows};

// Buttons and pictures hold nothing that anybody was told. Columns live with their rows.
bool needs_no_answer(const std::string& line) {
  static const std::regex field(R"( *inline (?!const|namespace|Column<|Buttons? |Texture )[^(]*)");
  return !std::regex_match(line.substr(0, line.find("//")), field);
}

}  // namespace

TEST(Lifetime, EndsWithTheLongerOne) {
  const auto change = [] {
    horses = 1;
    spaces = 2;
    record = "GI";
    column[rows.add()] = 3;
  };
  change();
  season.end();
  EXPECT_EQ(std::tuple(horses, spaces, record, rows.size()), std::tuple(1, 2, "none", 2));
  change();
  region.end();
  EXPECT_EQ(std::tuple(horses, spaces, record, rows.size()), std::tuple(0, 5, "none", 0));
}

TEST(Lifetime, IsToldByEverySharedField) {
  const std::filesystem::path sources = source_folder() / "src";
  for (const auto& module : std::filesystem::directory_iterator(sources)) {
    // These know no player: what they hold is the machine's, the connection's, the language's or the screen's.
    if (std::set<std::string>{"core", "engine", "net", "text", "ui"}.contains(module.path().filename())) continue;
    for (const auto& file : std::filesystem::recursive_directory_iterator(module)) {
      if (file.path().extension() != ".h") continue;
      std::ifstream in(file.path());
      bool in_run = false;
      for (std::string line; std::getline(in, line);) {
        if (line.find("namespace") != line.npos) in_run = line.find("::inline of_run {") != line.npos;
        EXPECT_TRUE(in_run || needs_no_answer(line) || line.find("of_") != line.npos) << file.path() << ": " << line;
      }
    }
  }
}
