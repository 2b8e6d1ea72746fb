#include "groups/results.h"

#include "net/fields.h"

namespace UserGroupF {

Wins read_wins(Fields& r) {
  Wins wins;
  read_into(r, wins.international, wins.g1, wins.g2, wins.g3);
  return wins;
}

Results read_results(Fields& r) {
  Results results{.wins = read_wins(r)};
  read_into(r, results.first, results.second, results.third, results.fourth, results.lost);
  return results;
}

}  // namespace UserGroupF
