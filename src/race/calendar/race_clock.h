// The race clock: which race is next, and what a horse of the player is doing. A race is a race count and a slot.
#pragma once
#include <array>
#include <compare>
#include <cstdint>

#include "core/date.h"

inline constexpr int last_regional_slot = 60;  // behind it come the international races

// A race of the player's region; {0, 0} is none
struct RaceNo {
  std::int64_t count = 0;
  int slot = 0;
  auto operator<=>(const RaceNo&) const = default;
};

namespace RaceF {

RaceNo next_race();                                    // the first that has not started
std::int64_t this_season();                            // for results, records and missions: it ends by the clock,
                                                       // some minutes after its last race has started
void getCurRaceInfo();                                 // reads the clock, at most once a second
Time getDateTimeFromRacCount(std::int64_t lRacCount);  // its start, or that of the next race if it has begun

bool CheckRegisterStop(std::int64_t lRacCount, int lRacNo);  // entries are closed
bool CheckRegisterINTStop(std::int64_t lRacCount);
int CheckisRacing(int lHorseNo);  // 0 no, 1 it is racing or its result has not been fetched, 2 it is about to

std::array<RaceNo, 2> entries_of(int horse);  // of the region, and international
int jockey_in(int horse, int slot);           // of its entry for this slot
void find_nearest_entry();                    // finds the player's nearest entry
RaceNo started_entry();                       // the race that started last, if the player awaits its result

// The player's first horse that is entered in this race, 0 for none. Lists ask the first one, which like the nearest
// entry knows of an international race only when it is about to start.
int CheckUserRegister(std::int64_t lRacCount, int lRacNo);
int CheckUserRegisterINT(std::int64_t lRacCount, int lRacNo);

// Counts up the player's results and marks his bets, of this race count and the two before it.
void load_recent_results();

}  // namespace RaceF
