// Every shared field says how long it lives, and begins anew when that is over.
#include "core/lifetime.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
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
  for (const char* const module :
       {"state", "groups", "horses", "panels", "race/card", "ranch", "ranking", "records", "rules", "social", "stable"})
    for (const auto& file : std::filesystem::recursive_directory_iterator(source_folder() / "src" / module)) {
      if (file.path().extension() != ".h") continue;
      std::ifstream in(file.path());
      bool in_run = false;
      for (std::string line; std::getline(in, line);) {
        if (line.find("namespace") != line.npos) in_run = line.find("::inline of_run {") != line.npos;
        EXPECT_TRUE(in_run || needs_no_answer(line) || line.find("of_") != line.npos) << file.path() << ": " << line;
      }
    }
}
