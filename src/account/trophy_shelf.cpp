#include "account/trophy_shelf.h"

#include <algorithm>
#include <cstdint>
#include <string>

#include "content/scenes/office.h"
#include "engine/world/object.h"
#include "state/career.h"

namespace UserInfoF {
namespace {

struct Kind {
  const char* pattern;
  const std::int64_t& won;
};
const Kind kinds[] = {{"Cup11", PubF::gUserGroupG1Champ},     {"Cup10", PubF::gUserGroupChamp},
                      {"Cup09", PubF::gUserWorldTopTrainer},  {"Cup08", PubF::gUserTopGoldChamp},
                      {"Cup03", PubF::gUserWorldTopHorse},    {"Cup02", PubF::gUserNoofG1Champ},
                      {"Cup04", PubF::gUserRegionTopTrainer}, {"Cup05", PubF::gUserRegionTopHorse}};

// They are handed out in rounds, one of each kind that has some left, until the shelf is full.
std::int64_t most_of_a_kind() {
  std::int64_t rounds = 0;
  for (std::ptrdiff_t handed_out = 0; handed_out < shelf_slots && rounds < shelf_slots; ++rounds)
    handed_out += std::ranges::count_if(kinds, [&](const Kind& kind) { return kind.won > rounds; });
  return rounds;
}

}  // namespace

bool fill_trophy_shelf() {
  const Object group = find_object("Office/Cup_Group");
  const std::int64_t most = most_of_a_kind();
  int filled = 0;
  for (const Kind& kind : kinds) {
    Object pattern = group.find(kind.pattern);
    for (std::int64_t left = std::min(kind.won, most); left > 0 && filled < shelf_slots; --left)
      pattern.clone().set_position(getWinCupPos(++filled));
    pattern.show(false);
  }
  for (const char* books : {"Book002", "Book003", "Book002_1", "Book003_1"}) group.find(books).show(filled == 0);
  return filled > 0;
}

}  // namespace UserInfoF
