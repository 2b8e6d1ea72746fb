/*
 * Looks up a race's forecast among those of the player's region; slot and count must both match,
 * otherwise it is empty.
 */
#include "race/calendar/forecast.h"

#include "core/text.h"
#include "state/identity.h"
#include "state/race_table.h"

RaceF::Forecast RaceF::forecast_of(std::int64_t count, int slot) {
  const int region = PubF::gUserRegion;
  auto& counts = gRaceInfoNext_Count[region];
  auto& slots = gRaceInfoNext_RacNo[region];
  for (int entry = 1; entry < slots.size(); ++entry) {
    if (slots[entry] != slot || counts[entry] != count) continue;
    const std::string& text = gRaceInfoNext_Str[region][entry];
    // "3Rain" gives weather 3 and "Rain"; a first character outside 1 to 4 gives 0 but is cut off
    // too.
    const int weather = text.empty() ? 0 : text.front() - '0';
    return {weather >= 1 && weather <= 4 ? weather : 0, PubF::Right(text, PubF::Len(text) - 1)};
  }
  return {};
}
