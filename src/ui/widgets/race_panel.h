// What lists and bars tell about a race of the race table. Places are design units; a text colour of (0, 0, 0, 0) is
// the panel's own. The international races' rows must be asked for first, see state/race_table.h.
#pragma once
#include <cstdint>
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace PubF {

void DrawRaceName(int lLeft, int lTop, int lWidth, int lHeight, int lINT, int lClass, std::string_view lDesc,
                  int lLocal, Color lTextColor = {0, 0, 0, 0});

// Weather, racecourse, distance and signs of the course. lWeather: 1 to 4, -1 for none; it is shown, and the answer is
// yes, once the player may know it.
bool DrawRaceInfo(int lLeft, int lTop, int lRegion, std::int64_t lRacCount, int lRacNo, int lWeather,
                  Color lTextColor = {0, 0, 0, 0});
void DrawGoldRace(int lLeft, int lTop, int lRegion, int lRacNo, int lWeather);  // the wider panel of medal races
void DrawRaceInfoTrack(int lLeft, int lTop, int lRegion, int lRacNo);           // the signs alone
void DrawGoldRaceTrack(int lLeft, int lTop, int lRegion, int lRacNo);

Texture weather_icon(int weather);  // 1 to 4, else none

void DrawRaceCondition(int lLeft, int lTop, int lRegion, int lRacNo, Color lTextColor = {0, 0, 0, 0});
void DrawRacePrize(int lLeft, int lTop, int lRegion, int lRacNo, int lINT);
void DrawRaceRegisterFee(int lLeft, int lTop, int lRegion, int lRacNo);

}  // namespace PubF
