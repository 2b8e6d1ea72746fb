/*
 * Draws the cells that describe one race: its name, weather, course, signs, conditions, prizes and
 * entry costs. The name and its class come from the caller; the other facts are looked up in the
 * RaceF tables by region and slot each time, so nothing is kept between calls. The panels share
 * the small helpers for lines, course text, signs and amounts, and differ in offsets and colours.
 * Callers must pass a region and slot that the tables hold.
 */
#include "ui/widgets/race_panel.h"

#include <string>

#include "core/text.h"
#include "race/calendar/race_clock.h"
#include "rules/races.h"
#include "state/career.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "text/labels.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"

namespace PubF {
namespace {

constexpr Color line{0.4f, 0.4f, 0.4f, 0.5f};

// Draw_Line takes 2 for a line across and 1 for a line down.
void across(int left, int top, int length) { DrawF::Draw_Line(2, left, top, length, line); }
void down(int left, int top, int length) { DrawF::Draw_Line(1, left, top, length, line); }

bool is_turf(int region, int slot) { return RaceF::gRaceGround[region][slot] == 1; }

bool weather_revealed(std::int64_t count, int slot) {
  // One of three grounds is enough: the count up to which weather is shown has reached this race,
  // the race is no later than the next one, or CheckShowWeather allows it for the player's region.
  return gURG_ShowWeatherCount >= count || RaceNo{count, slot} <= RaceF::next_race() ||
         CheckShowWeather(gUserRegion, count, slot);
}

void draw_weather(int left, int top, int weather) {
  DrawF::DrawSimpleTexture(weather_icon(weather), left + 5, top + 7, 42, 42);
}

void draw_course(int left, int top, int region, int slot, Color color) {
  DrawF::DrawText(RaceF::gRaceRacecourse[region][slot], left + 50, top + 6, 152, 20, 0.8f, color, gDefaultColor,
                  Align::centre);
  const Color green{0.5f, 0.85f, 0.5f, 0.9f}, sand{0.87f, 0.72f, 0.52f, 0.9f};
  // The given colour is for the racecourse name only; the distance is green on turf and
  // sand-coloured on any other ground.
  DrawF::DrawText(distance_text(RaceF::gRaceDistance[region][slot]), left + 50, top + 31, 152, 25, 1.1f,
                  is_turf(region, slot) ? green : sand, gDefaultColor, Align::centre);
}

// Which way the course turns, and whether it slopes.
void draw_signs(int turn_left, int slope_left, int top, int region, int slot) {
  // turn_left and slope_left are the places across of the two signs, not directions. Each sign
  // exists for grass and for mud, and the ground of the race picks between them.
  struct Sign {
    Texture grass, mud;
  };
  const int turn = RaceF::gRaceLeftRightTurn[region][slot];
  const auto draw = [&](const Sign& right, const Sign& left, int at) {
    // Only a turn of 1 takes the right-hand picture; any other value takes the left-hand one.
    const Sign& sign = turn == 1 ? right : left;
    DrawF::DrawSimpleTexture(is_turf(region, slot) ? sign.grass : sign.mud, at, top + 8, 40, 40);
  };
  if (turn == 1 || turn == 2) {
    // Level 0 takes the straight sign, any other level the change sign. With a turn other than 1
    // or 2 this place stays empty.
    if (RaceF::gRaceTurnRoundLevel[region][slot] == 0)
      draw({Texsign_straight_R_grass, Texsign_straight_R_mud}, {Texsign_straight_L_grass, Texsign_straight_L_mud},
           turn_left);
    else
      draw({Texsign_change_R_grass, Texsign_change_R_mud}, {Texsign_change_L_grass, Texsign_change_L_mud}, turn_left);
  }
  // The slope sign does not depend on there being a turn sign, and keeps its own place when that
  // one is left out.
  if (RaceF::gRaceObliqueLevel[region][slot] != 0)
    draw({Texsign_slope_R_grass, Texsign_slope_R_mud}, {Texsign_slope_L_grass, Texsign_slope_L_mud}, slope_left);
}

// Icon and number have separate tops because the icon is 26 high and the text 28: callers set the
// icon one or two units lower to line them up.
void draw_amount(Texture currency, int amount, int left, int icon_top, int top) {
  DrawF::DrawSimpleTexture(currency, left, icon_top, 26, 26);
  DrawF::DrawText(CStr(amount), left + 35, top, 50, 28, 0.9f, gDefaultWhite, gDefaultColor, Align::left);
}

}  // namespace

Texture weather_icon(int weather) {
  const Texture icons[] = {TexPT_info_tag_weather_1, TexPT_info_tag_weather_2, TexPT_info_tag_weather_3,
                           TexPT_info_tag_weather_4};
  // Weather counts from 1 and the array from 0, so 4 reads icons[3], while 0, 5 or -1 give an
  // empty texture instead of reading outside.
  return weather >= 1 && weather <= 4 ? icons[weather - 1] : Texture{};
}

void DrawRaceName(int lLeft, int lTop, int lWidth, int lHeight, int lINT, int lClass, std::string_view lDesc,
                  int lLocal, Color lTextColor) {
  Draw_Class(lINT, lClass, lLeft + 2, lTop + 8, 58, 42);
  // A colour from the caller wins over the reddish one for local races, and that one over white.
  const Color color = given_or(lTextColor, lLocal == 1 ? Color{1, 0.6f, 0.6f, 1} : gDefaultWhite);
  draw_text(lDesc, lLeft + 70, lTop + 2, lWidth - 70, lHeight, {.color = color, .wrap = true, .fit = true});
}

bool DrawRaceInfo(int lLeft, int lTop, int lRegion, std::int64_t lRacCount, int lRacNo, int lWeather,
                  Color lTextColor) {
  // The line fills the gap between the uprights at 50 and 202, dividing the racecourse name from
  // the distance below it.
  across(lLeft + 51, lTop + 29, 151);
  for (const int edge : {50, 202, 259}) down(lLeft + edge, lTop, 58);
  // -1 is tested first, so a race without weather is never reported as revealed, even when its
  // weather could be known.
  const bool revealed = lWeather != -1 && weather_revealed(lRacCount, lRacNo);
  if (revealed) draw_weather(lLeft, lTop, lWeather);
  draw_course(lLeft, lTop, lRegion, lRacNo, given_or(lTextColor, gDefaultBlack));
  DrawRaceInfoTrack(lLeft, lTop, lRegion, lRacNo);
  return revealed;
}

void DrawRaceInfoTrack(int lLeft, int lTop, int lRegion, int lRacNo) {
  draw_signs(lLeft + 262, lLeft + 305, lTop, lRegion, lRacNo);
}

void DrawGoldRace(int lLeft, int lTop, int lRegion, int lRacNo, int lWeather) {
  across(lLeft, lTop, 530);
  across(lLeft + 51, lTop + 29, 151);
  for (const int edge : {50, 202, 301}) down(lLeft + edge, lTop, 58);
  // Unlike DrawRaceInfo, this draws the weather as given without asking whether it is revealed;
  // that decision stays with the caller.
  draw_weather(lLeft, lTop, lWeather);
  draw_course(lLeft, lTop, lRegion, lRacNo, gDefaultWhite);
  DrawGoldRaceTrack(lLeft, lTop, lRegion, lRacNo);
}

void DrawGoldRaceTrack(int lLeft, int lTop, int lRegion, int lRacNo) {
  draw_signs(lLeft + 208, lLeft + 253, lTop, lRegion, lRacNo);
}

void DrawRaceCondition(int lLeft, int lTop, int lRegion, int lRacNo, Color lTextColor) {
  // The upper row is one wide cell for the first part of the condition. The uprights start below
  // the line and split the lower row into three: weight, second part, third part.
  across(lLeft, lTop + 29, 350);
  for (const int edge : {130, 240}) down(lLeft + edge, lTop + 30, 28);
  const auto write = [&](std::string_view text, int left, int top, int width) {
    DrawF::DrawText(text, lLeft + left, lTop + top, width, 20, 0.8f, given_or(lTextColor, gDefaultBlack), gDefaultColor,
                    Align::centre);
  };
  const std::string& codes = RaceF::gRaceCondition[lRegion][lRacNo];
  const int weight = RaceF::gRaceWT[lRegion][lRacNo];
  write(getRaceCondition(codes, 1), 7, 5, 336);
  // A weight of 0 in the table means that the race has no weight of its own, so the standard
  // wording is written.
  write(weight != 0 ? weight_text(weight) : std::string(TxtF::RaceList_NormalWT), 1, 34, 128);
  write(getRaceCondition(codes, 2), 131, 34, 108);
  write(getRaceCondition(codes, 3), 241, 34, 108);
}

void DrawRacePrize(int lLeft, int lTop, int lRegion, int lRacNo, int lINT) {
  DrawF::DrawSimpleTexture(TexPT_icon_First, lLeft + 7, lTop, 40, 28);
  draw_amount(Texicon_coin, RaceF::gRaceFirstCredits[lRegion][lRacNo], lLeft + 54, lTop + 2, lTop);
  // For these races the lower row holds the diamonds of the first prize, and returning here leaves
  // out both the second prize and the x2 mark.
  if (lINT != 0)
    return draw_amount(Texicon_diamond, RaceF::gRaceFirstCoin[lRegion][lRacNo], lLeft + 54, lTop + 30, lTop + 29);
  DrawF::DrawSimpleTexture(TexPT_icon_Second, lLeft + 7, lTop + 29, 40, 28);
  draw_amount(Texicon_coin, RaceF::gRaceSecondCredits[lRegion][lRacNo], lLeft + 54, lTop + 30, lTop + 29);
  if (CheckRacePrizeX2(lRacNo, RaceF::gRaceStartTime[gUserRegion][lRacNo]))
    DrawF::DrawSimpleTexture(TexSH_x2, lLeft + 128, lTop + 10, 50, 45);
}

void DrawRaceRegisterFee(int lLeft, int lTop, int lRegion, int lRacNo) {
  draw_amount(Texicon_coin, RaceF::gRaceRegisterCredits[lRegion][lRacNo], lLeft + 50, lTop + 2, lTop);
  draw_amount(Texicon_energy, RaceF::gRaceActionPoint[lRegion][lRacNo], lLeft + 50, lTop + 30, lTop + 29);
}

}  // namespace PubF
