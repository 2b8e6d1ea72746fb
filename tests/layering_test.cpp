// Includes point down: a file includes its own module or a layer below, and no two units include each other.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "tests/support/folders.h"

namespace {

namespace fs = std::filesystem;
using Names = std::vector<std::string>;

// From the bottom up. Modules of one layer do not include each other.
const std::vector<Names> layers = {
    {"core"},
    {"engine/platform"},
    {"engine/pictures"},
    {"engine/gui"},
    {"engine/world"},
    {"engine"},
    {"state"},
    {"text"},
    {"net", "storage"},
    {"race/calendar"},
    {"rules", "race/sim"},
    {"ui/base"},
    {"ui/widgets"},
    {"ui/dialogs"},
    {"ui/frame"},
    {"ui"},
    {"content"},
    {"ranking", "panels", "services"},
    {"account", "race/scene", "race/lists", "race/card", "stable", "horses", "ranch", "records", "social", "groups",
     "shop"},
    {"app"},
    {"gallery", "server"},
};

// All that the stand-in server shares with the client: constant tables and pure functions. Nothing here may know an
// order of fields, which would hide a swapped one, or use a variable, which the server's thread would race for.
const std::set<std::string> for_the_server = {
    "core/number.h",         "core/record.h",        "core/scrambler.h",   "core/text.h",    "race/calendar/courses.h",
    "race/calendar/races.h", "rules/jockey_table.h", "rules/odds.h",       "state/limits.h", "state/prices.h",
    "state/products.h",      "state/group_levels.h", "state/race_class.h",
};

struct Module {
  std::string name;  // "" for a file that lies in none
  std::size_t layer = 0;
};

Module module_of(const std::string& file) {
  Module found;
  for (std::size_t layer = 0; layer < layers.size(); ++layer)
    for (const std::string& name : layers[layer])
      if (file.starts_with(name + "/") && name.size() > found.name.size()) found = {name, layer};
  return found;
}

bool may_include(const Module& from, const std::string& file) {
  const Module to = module_of(file);
  if (from.name == "server") return to.name == "server" || for_the_server.contains(file);
  return to.name == from.name || (!to.name.empty() && to.layer < from.layer);
}

Names includes_of(const fs::path& file) {
  constexpr std::string_view start = "#include \"";
  Names found;
  std::ifstream in(file);
  for (std::string line; std::getline(in, line);)
    if (line.starts_with(start))
      found.push_back(line.substr(start.size(), line.find('"', start.size()) - start.size()));
  return found;
}

// By the names under which the files are included
std::map<std::string, Names> all_includes() {
  std::map<std::string, Names> includes;
  for (const std::string folder : {"src", "content", "server", "gallery"}) {
    const fs::path top = source_folder() / folder, root = folder == "src" ? top : top.parent_path();
    for (const fs::path& file : fs::recursive_directory_iterator(top))
      if (file.extension() == ".h" || file.extension() == ".cpp" || file.extension() == ".inc")
        includes[file.lexically_relative(root).generic_string()] = includes_of(file);
  }
  return includes;
}

// A header and its source are one unit. A table of data that a source pulls in is a unit of its own.
std::string unit_of(const std::string& file) { return file.ends_with(".inc") ? file : file.substr(0, file.rfind('.')); }

class Circles {
 public:
  explicit Circles(const std::map<std::string, Names>& includes) {
    for (const auto& [file, included] : includes)
      for (const std::string& other : included)
        if (unit_of(other) != unit_of(file)) uses_[unit_of(file)].insert(unit_of(other));
    for (const auto& [file, included] : includes) visit(unit_of(file));
  }
  Names found;

 private:
  void visit(const std::string& unit) {
    if (const auto start = std::ranges::find(way_, unit); start != way_.end()) {
      std::string circle;
      for (auto step = start; step != way_.end(); ++step) circle += *step + " > ";
      return found.push_back(circle + unit);
    }
    if (!visited_.insert(unit).second) return;
    way_.push_back(unit);
    for (const std::string& next : uses_[unit]) visit(next);
    way_.pop_back();
  }

  std::map<std::string, std::set<std::string>> uses_;
  std::set<std::string> visited_;
  Names way_;
};

}  // namespace

TEST(Layering, IncludesPointDown) {
  for (const auto& [file, included] : all_includes()) {
    const Module from = module_of(file);
    EXPECT_NE(from.name, "") << file << " lies in no module";
    for (const std::string& other : included)
      if (!may_include(from, other)) ADD_FAILURE() << file << " includes " << other;
  }
}

TEST(Layering, NoTwoUnitsIncludeEachOther) {
  for (const std::string& circle : Circles(all_includes()).found) ADD_FAILURE() << "A circle: " << circle;
}

// in_scene and came_from take no name that does not exist; a comparison of texts would.
TEST(Layering, OnlyTheWayThroughTheScenesReadsTheirNames) {
  for (const fs::path& file : fs::recursive_directory_iterator(source_folder() / "src")) {
    if (!file.has_extension() || file.stem() == "loading" || file.string().ends_with("state/frame.h")) continue;
    std::ifstream in(file);
    for (std::string line; std::getline(in, line);)
      for (const char* const name : {"gCurrentScene", "getLastScene"})
        EXPECT_EQ(line.find(name), std::string::npos) << file << ": " << line;
  }
}
