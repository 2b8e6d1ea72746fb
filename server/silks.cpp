#include "server/silks.h"

#include <iterator>

namespace server {
namespace {

// Of the colours that a player can choose, those that differ at a glance
constexpr int clear_colours[] = {1, 5, 10, 15, 7, 14, 18, 11, 20, 23, 9, 24};
static_assert(std::size(clear_colours) == distinct_grounds);
constexpr int styles[] = {0, 2, 3, 9, 10, 11, 15, 19};  // that body, sleeves and cap all have

// The clear colour that each looks like; 0 for none
constexpr int families[] = {0,  1,  1,  1,  23, 5,  5,  7,  7,  9,  10, 11, 10, 1,
                            14, 15, 15, 15, 18, 18, 20, 11, 15, 23, 24, 20, 15};

int family_of(int colour) { return colour >= 0 && colour < std::ssize(families) ? families[colour] : 0; }

Silks silks_of(Luck& luck, int ground, int pattern) {
  const int trim = luck.one_of(clear_colours);
  return {luck.one_of(styles), ground, pattern, trim, luck.one_of(styles), pattern, ground, trim,
          luck.one_of(styles), ground, pattern, trim};
}

}  // namespace

Silks drawn_silks(Luck& luck) {
  const int first = luck.below(distinct_grounds);
  return silks_of(luck, clear_colours[first],
                  clear_colours[(first + luck.between(1, distinct_grounds - 1)) % distinct_grounds]);
}

int ground_of(const Silks& silks) { return family_of(silks[1]); }

bool look_alike(const Silks& one, const Silks& other) {
  return ground_of(one) == ground_of(other) && family_of(one[2]) == family_of(other[2]);
}

}  // namespace server
