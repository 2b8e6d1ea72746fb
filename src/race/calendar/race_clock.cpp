/*
 * Turns the time into a race count, which is a block of four hours, and a slot, found by adding up
 * the lengths in the race table. getCurRaceInfo moves the shared gRAI... fields and the start
 * times on, and the entry checks compare the horses' entries with those fields, so their answers
 * are as old as its last reading. The table of the player's region has to be filled first, for
 * without lengths the clock does not move. Races compare by count first, then by slot.
 */
#include "race/calendar/race_clock.h"

#include <algorithm>

#include "core/log.h"
#include "race/calendar/race_table.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "storage/bets.h"
#include "storage/race_records.h"

using namespace std::chrono;

namespace RaceF {
namespace {

using Blocks = duration<std::int64_t, std::ratio<4 * 60 * 60>>;
// Race count 0 starts at local midnight of this day, so blocks start at 0, 4, 8, 12, 16 and 20
// o'clock.
constexpr Time first_block = local_days{2020y / March / 21};

Time start_of(std::int64_t race_count) { return first_block + Blocks{race_count}; }

int slot_after(int slot) { return slot == gNoofRaceList ? 1 : slot + 1; }
seconds length(int slot) { return seconds{gRaceNoofSec[PubF::gUserRegion][slot]}; }

// Rounds down, not towards zero, so a time before the first block gets a negative count.
std::int64_t count_at(Time now) { return floor<Blocks>(now - first_block).count(); }

// Finds the first slot that starts after this moment. A race that starts just now has started.
void find_next_race(Time now) {
  gRAICount = count_at(now);
  gRaceStartTimeCur = start_of(gRAICount);
  gRAIRacNo = 1;
  // Slot 1 starts with the block, so it can't be ahead and the sum begins with its length. At 500
  // s into a block with slots of 220 s, the starts 220 and 440 are passed and the loop stops at
  // 660 with slot 4. Coming back to slot 1 means that the last race has started: the next one is
  // slot 1 of the count after, at the end of the sum.
  do {
    gRaceStartTimeCur += length(gRAIRacNo);
    gRAIRacNo = slot_after(gRAIRacNo);
    if (gRAIRacNo == 1) ++gRAICount;
  } while (gRaceStartTimeCur <= now && gRAIRacNo != 1);
}

// Slots before the next race get their times of the block after.
void fill_start_times() {
  auto start = gRaceStartTimeCur;
  int slot = gRAIRacNo;
  do {
    gRaceStartTime[PubF::gUserRegion][slot] = start;
    start += length(slot);
    slot = slot_after(slot);
  } while (slot != gRAIRacNo);
}

// Entries for a race close 30 seconds before the race in front of it starts.
bool about_to_start(RaceNo race) {
  // The race meant is the one behind the next race, while gRaceStartTimeCur is the start of the
  // next race itself. An empty entry has count 0 and is turned away first.
  return race.count != 0 && race == RaceNo{gRAINextCount, static_cast<int>(gRAINextRacNo)} &&
         gRaceStartTimeCur <= PubF::getCurDateTime() + 30s;
}

// Blanks an international entry that is neither next nor about to start. This works on a copy; the
// horse keeps its entry.
std::array<RaceNo, 2> shown_entries_of(int horse) {
  auto entries = entries_of(horse);
  RaceNo& international = entries.back();
  if (international != next_race() && !about_to_start(international)) international = {};
  return entries;
}

// Ask for a real race: {0, 0} would equal the empty entry of a horse that is not entered.
int first_horse_in(RaceNo race, std::array<RaceNo, 2> (*entries)(int horse)) {
  for (int horse = 1; horse < PubF::gHOR.size(); ++horse)
    if (std::ranges::count(entries(horse), race) > 0) return horse;
  return 0;
}

}  // namespace

RaceNo next_race() { return {gRAICount, gRAIRacNo}; }
// Differs from gRAICount once the last slot has started: the next race then belongs to the count
// after, while this one stays until the four hours are over.
std::int64_t this_season() { return count_at(PubF::getCurDateTime()); }

void getCurRaceInfo() {
  start_clock();
  const auto now = device_now();
  // An empty table returns before the time of reading is noted, so the next call tries again at
  // once.
  if (now - gLastGetRaceNoDate < 1s || length(1) == 0s) return;
  gLastGetRaceNoDate = now;
  const auto count_before = gRAICount;
  find_next_race(PubF::getCurDateTime());
  gRAIRIN_No = enter_international_race(gRAICount, gRAIRacNo);
  // The neighbours of the next race may lie in another block: with 64 slots, if {5, 1} is next,
  // {4, 64} started last and {5, 2} comes behind it.
  gRAILastCount = gRAIRacNo > 1 ? gRAICount : gRAICount - 1;
  gRAILastRacNo = gRAIRacNo > 1 ? gRAIRacNo - 1 : gNoofRaceList;
  gRAINextCount = gRAIRacNo < gNoofRaceList ? gRAICount : gRAICount + 1;
  gRAINextRacNo = slot_after(gRAIRacNo);
  fill_start_times();
  if (gRAICount != count_before) load_recent_results();
}

Time getDateTimeFromRacCount(std::int64_t lRacCount) {
  constexpr std::int64_t last = 10'000'000;  // far beyond any that the server can mean
  // The cap comes before the count is turned into a time, which a huge count would overflow.
  const auto start = lRacCount > gRAICount ? start_of(std::min(lRacCount, last)) : gRaceStartTimeCur;
  log_line("getDateTimeFromRacCount=" + PubF::DateToStr(start));
  return start;
}

// The next race is closed already. If {5, 10} is next, {5, 11} closes 30 seconds before slot 10
// starts and {5, 12} is still open.
bool CheckRegisterStop(std::int64_t lRacCount, int lRacNo) {
  const RaceNo race{lRacCount, lRacNo};
  return race <= next_race() || about_to_start(race);
}

bool CheckRegisterINTStop(std::int64_t lRacCount) { return lRacCount == gRAICount && gRAIRacNo < 31; }

// The international entry has to stay last, since shown_entries_of takes it from the back.
std::array<RaceNo, 2> entries_of(int horse) {
  return {RaceNo{PubF::gHORRegisterRaceCount[horse], PubF::gHORRegisterRaceNo[horse]},
          RaceNo{PubF::gHORRegisterIntRaceCount[horse], PubF::gHORRegisterIntRaceNo[horse]}};
}

// Takes the regional entry first, and the first entry that is near decides. One that lies further
// ahead counts as not racing, as does a horse number below 1.
int CheckisRacing(int lHorseNo) {
  if (lHorseNo < 1) return 0;
  for (const RaceNo race : entries_of(lHorseNo)) {
    if (about_to_start(race)) return 2;
    if (race.count != 0 && race <= next_race()) return 1;
  }
  return 0;
}

int jockey_in(int horse, int slot) {
  const bool international = slot > last_regional_slot;
  return international ? PubF::gHORRegisterIntJOC_ID[horse] : PubF::gHORRegisterJOC_ID[horse];
}

void find_nearest_entry() {
  int nearest = 0;
  RaceNo nearest_race{};
  for (int horse = 1; horse < PubF::gHOR.size(); ++horse)
    for (const RaceNo race : shown_entries_of(horse)) {
      // Skips empty and past entries. An equal race does not replace the one found, so of two
      // horses in the same race the lower number is kept.
      if (race.count == 0 || race.slot == 0 || race < next_race() || (nearest && race >= nearest_race)) continue;
      nearest = horse;
      nearest_race = race;
    }
  gRaceNearRegister_Region = nearest ? PubF::gUserRegion : 0;
  gRaceNearRegister_Count = nearest_race.count;
  gRaceNearRegister_RacNo = nearest_race.slot;
  gRaceNearRegister_HorseName = nearest ? PubF::gHORName[nearest] : "";
  gRaceNearRegister_JOCID = nearest ? jockey_in(nearest, nearest_race.slot) : 0;
}

// Has to look at the full entries: shown_entries_of would hide an international race that has
// started, as it is no longer next.
RaceNo started_entry() {
  const RaceNo last{gRAILastCount, static_cast<int>(gRAILastRacNo)};
  return CheckUserRegisterINT(last.count, last.slot) != 0 ? last : RaceNo{};
}

int CheckUserRegister(std::int64_t lRacCount, int lRacNo) {
  return first_horse_in({lRacCount, lRacNo}, shown_entries_of);
}

int CheckUserRegisterINT(std::int64_t lRacCount, int lRacNo) { return first_horse_in({lRacCount, lRacNo}, entries_of); }

void load_recent_results() {
  for (auto count = gRAICount; count > gRAICount - 3; --count) {
    SaveDataF::getCurRaceResult(PubF::gUserRegion, count);
    SaveDataF::getCurBet(PubF::gUserRegion, count);
  }
}

}  // namespace RaceF
