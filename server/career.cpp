#include "server/career.h"
#include "state/race_class.h"

namespace server {

void Career::count(const Terms& terms, int place, bool for_region) {
  ++races;
  ++(place == 1 ? first : place == 2 ? second : place == 3 ? third : place == 4 ? fourth : lost);
  if (place == 1)
    ++(terms.international                 ? international
       : terms.race_class == RaceClass::g1 ? g1
       : terms.race_class == RaceClass::g2 ? g2
                                           : g3);
  points += points_of(terms, place, for_region);
  prize_money += prize_of(terms, place).credits;
}

Career& Career::operator+=(const Career& more) {
  for (int Career::*const figure :
       {&Career::races, &Career::international, &Career::g1, &Career::g2, &Career::g3, &Career::first, &Career::second,
        &Career::third, &Career::fourth, &Career::lost, &Career::points})
    this->*figure += more.*figure;
  prize_money += more.prize_money;
  return *this;
}

}  // namespace server
