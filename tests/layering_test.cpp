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

// The stand-in server is written apart from the client's requests, so that a swapped field shows.
const std::set<std::string> for_the_server = {"server", "core", "state", "text", "race/calendar", "race/sim", "rules"};

// Their inner includes are being untied. Whoever has done that takes the name out.
const Names still_tangled = {"server/"};

bool is_excused(const std::string& file, const std::string& included) {
  return std::ranges::any_of(still_tangled,
                             [&](const auto& top) { return file.starts_with(top) && included.starts_with(top); });
}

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

bool may_include(const Module& from, const Module& to) {
  if (from.name == "server") return for_the_server.contains(to.name);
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
  for (auto& entry : includes)
    std::erase_if(entry.second, [&](const std::string& other) { return is_excused(entry.first, other); });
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
      if (!may_include(from, module_of(other))) ADD_FAILURE() << file << " includes " << other;
  }
}

TEST(Layering, NoTwoUnitsIncludeEachOther) {
  for (const std::string& circle : Circles(all_includes()).found) ADD_FAILURE() << "A circle: " << circle;
}
