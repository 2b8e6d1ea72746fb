// What the record scene knows of each championship by itself. What the server tells stands in state/championships.h,
// and which rankings it has in ranking/kinds.inc.
#pragma once
#include <string>
#include <vector>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "text/messages.h"

namespace RecordF {

namespace Category {
enum : int { newcomers = 1, season, g1, betting, international, groups };
}

namespace PointsTable {
enum : int { no_points, of_trainers, of_horses, of_groups, of_international_races, of_horse_king };
}

// Of the horse list
namespace EntryTab {
enum : int { no_entry, regional_races = 4, horse_records, international_races, horse_king, medal_races };
}

struct Event {
  struct Cup {
    const Texture* picture;
    Point place;  // in its row
  };
  int category;  // whose badge counts it while it runs; 0 for none
  Cup cup;
  int points_table = PointsTable::no_points;
  int entry_tab = EntryTab::no_entry;
  std::vector<TxtF::Key> help{};  // its paragraphs
};

const Event& event_of(int event);  // 1 to 24
std::string help_of(int event);    // "" for none
bool counts_double(int event);     // now

}  // namespace RecordF
