// What the record scene shows of each championship by itself, from its row in state/contests.inc.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "core/geometry.h"
#include "engine/pictures/resources.h"
#include "text/messages.h"

namespace RecordF {

struct Event {
  struct Cup {
    const Texture* picture;
    Point place;  // in its row
  };
  Cup cup;
  int points_table;
  std::optional<int> entry_tab;  // of the horse list
  std::vector<TxtF::Key> help;   // its paragraphs
};

const Event& event_of(int event);  // 1 to 24
std::string help_of(int event);    // "" for none
bool counts_double(int event);     // now
bool events_have_come();           // what the server tells of them is here, though it may be old

}  // namespace RecordF
