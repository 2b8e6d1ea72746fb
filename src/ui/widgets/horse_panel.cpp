#include "ui/widgets/horse_panel.h"

#include <algorithm>
#include <cmath>

#include "core/checked.h"
#include "core/number.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "engine/pictures/own_picture.h"
#include "rules/championships.h"
#include "state/build.h"
#include "state/championships.h"
#include "state/frame.h"
#include "state/identity.h"
#include "text/labels.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/palette.h"
#include "ui/base/textures.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/marks.h"

namespace PubF {
namespace {

constexpr Color light_blue{0.7f, 0.7f, 1, 1}, line{0.4f, 0.4f, 0.4f, 0.5f};

// At the right edge of a horse's block: an arrow for each running method, and below it sex and age.
void draw_methods(int right, int top, int chosen, std::string_view methods) {
  if (chosen == 0 && methods.empty()) return;
  DrawF::DrawSimpleTexture(TexMA_style_sign_bg, right - 62, top + 1, 56, 23);
  const auto draw_arrow = [&](int method) {
    constexpr int places[] = {61, 50, 36, 23};
    if (method >= 1 && method <= 4)
      DrawF::DrawSimpleTexture(TexRA_style_arrow_orange, right - places[method - 1], top + 3, 18, 18);
  };
  if (chosen >= 1 && chosen <= 4) return draw_arrow(chosen);
  for (const char method : methods) draw_arrow(method - '0');
}

void draw_sex_and_age(int right, int top, int height, std::string_view sex, int coat, int age, Color color) {
  if (!sex.empty()) DrawF::DrawSimpleTexture(getSpecialHorseTex(sex, coat), right - 60, top + 22, 30, 30);
  if (age == 0) return;
  DrawF::DrawText(CStr(age), right - 30, top + 20, 30, height - 20, {age > 9 ? 0.8f : 1, 1},
                  given_or(color, gDefaultWhite), gDefaultColor, Align::centre);
}

}  // namespace

std::string distance_text(std::int64_t metres) { return CStr(metres) + TxtF::Horse_Meter; }
std::string distance_range(std::int64_t least, std::int64_t most) { return CStr(least) + "-" + distance_text(most); }

void DrawHorseInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, std::string_view lHorseName,
                   int lChangeRM, std::string_view lRM, std::string_view lSex, int lHR, int lAge, std::int64_t lUserID,
                   std::int64_t lUserMeID, int lRoomNo, int lSpare) {
  const Color color = lUserID == 0 ? gDefaultWhite : lUserID == lUserMeID ? Color{0.7f, 1, 0.7f, 1} : light_blue;
  const int lowered = lUserID != 0 && lRoomNo > 0 ? 21 : 0;
  if (lowered) draw_room_tag(lRoomNo, lLeft, lTop);
  draw_text(lHorseName, lLeft + 8, lTop + lowered, lWidth - 70 - lSpare, lowered ? lHeight - 20 : lHeight,
            {.color = color, .fit = true});
  draw_methods(lLeft + lWidth, lTop, lChangeRM, lRM);
  draw_sex_and_age(lLeft + lWidth, lTop, lHeight, lSex, lHR, lAge, lTextColor);
}

void DrawHorseInfoDist(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, std::string_view lHorseName,
                       int lChangeRM, std::string_view lRM, std::string_view lSex, int lHR, int lAge, int lMinDistance,
                       int lMaxDistance) {
  const int half = lHeight / 2;
  DrawF::DrawText(lHorseName, lLeft + 8, lTop + 3, lWidth - 70, half, 1, given_or(lTextColor, gDefaultWhite),
                  gDefaultColor, Align::left);
  DrawF::DrawText(distance_range(lMinDistance, lMaxDistance), lLeft + 8, lTop + 25, lWidth - 8, half, {0.95f, 0.9f},
                  Colors::yellow, gDefaultColor, Align::bottom_left);
  draw_methods(lLeft + lWidth, lTop, lChangeRM, lRM);
  draw_sex_and_age(lLeft + lWidth, lTop, lHeight, lSex, lHR, lAge, lTextColor);
}

Texture getSpecialHorseTex(std::string_view lSex, int lHR) {
  const bool female = lSex == "F";
  if (lHR < gMinSpecialHR || lHR > gMaxSpecialHR) return female ? TexPT_icon_female : TexPT_icon_male;
  static Array<OwnPicture, gMaxSpecialHR + 1> female_icons, male_icons;
  OwnPicture& icon = (female ? female_icons : male_icons)[lHR];
  if (!icon) icon = PrepareSpecialHorseTex(lSex, lHR);
  return icon;
}

void DrawHorseStarDistance(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, int lGrade, int lGradePer,
                           int lBorn, std::int64_t lMinDistance, std::int64_t lMaxDistance) {
  DrawStar(lGrade, lGradePer, lBorn, lLeft + 8, lTop + 3, 20, 20);
  DrawF::DrawText(distance_range(lMinDistance, lMaxDistance), lLeft + 8, lTop - 4, lWidth - 8, lHeight, {0.95f, 0.9f},
                  given_or(lTextColor, gDefaultWhite), gDefaultColor, Align::bottom_left);
}

namespace {

// The distances of the contest for horses that the player has not bred change.
std::string_view championship_mark(bool bred, std::int64_t least, std::int64_t most) {
  if (bred)
    return NetProcessF::RaceStarted(Contest::bred_horses) ? std::string_view(TxtF::ChampTitleCode[Contest::bred_horses])
                                                          : "";
  if (!NetProcessF::RaceStarted(Contest::race_horses)) return "";
  const std::string_view mark = TxtF::ChampTitleCode[Contest::race_horses];
  switch (RecordF::gRaceEvents_Group[Contest::race_horses]) {
    case 1: return least <= 1200 ? mark : "";
    case 2: return (least < 1600 && most > 1600) || least == 1600 || most == 1600 ? mark : "";
    case 3: return most >= 2000 ? mark : "";
    default: return "";
  }
}

}  // namespace

void DrawHorseChamp(int lLeft, int lTop, int lBorn, std::int64_t lMinDistance, std::int64_t lMaxDistance) {
  const std::string_view mark = championship_mark(lBorn != 0, lMinDistance, lMaxDistance);
  if (mark.empty()) return;
  Gui::color = Palette::enamel({0.8f, 0.5f, 0, 1});
  DrawF::DrawSimpleTexture(TexClass_Bar, lLeft, lTop, 45, 30);
  DrawF::DrawText(mark, lLeft, lTop, 45, 30, 0.9f, gDefaultWhite, gDefaultColor, Align::centre);
}

void DrawFatherMother(int lLeft, int lTop, int lWidth, int lHeight, std::string_view lFatherName,
                      std::string_view lMotherName, int lSize) {
  const bool large = lSize == 2;
  const float font = large ? 1 : 0.9f;
  DrawF::DrawText(lFatherName, lLeft + 8, lTop + 3, lWidth - 10, lHeight, font, light_blue, gDefaultColor,
                  Align::top_left);
  DrawF::DrawText(lMotherName, lLeft + 8, lTop - (large ? 3 : 5), lWidth - 10, lHeight, font, {1, 0.6f, 1, 1},
                  gDefaultColor, Align::bottom_left);
}

int getActWeight(int lWeight) {
  return gWeightDisplay == 1 ? lWeight : to_int(std::floor(float(lWeight) * 0.45359236f));
}

std::string weight_text(int pounds) {
  return CStr(getActWeight(pounds)) + (gWeightDisplay == 1 ? TxtF::Race_LBS : TxtF::Race_KG);
}

void DrawHorseWeight(int lLeft, int lTop, int lWidth, int lHeight, int lWeight, int lBWeight1, int lBWeight2,
                     bool lDisplayArrow, int lAlg) {
  const bool light = lWeight < lBWeight1, heavy = !light && lWeight > lBWeight2;
  const Color color = light ? light_blue : heavy ? Color{1, 0.7f, 0.7f, 1} : gDefaultWhite;
  const bool has_arrow = lDisplayArrow && (light || heavy), is_narrow = lWidth < 147;
  const int beside = has_arrow && lAlg == Align::centre ? std::max(lWidth - 147, 0) : 0;  // alike on both sides
  draw_text(weight_text(lWeight), lLeft + beside, lTop, (has_arrow && is_narrow ? lWidth - 8 : lWidth) - 2 * beside,
            lHeight, {.color = color, .align = lAlg, .fit = true});
  if (has_arrow)
    DrawF::DrawSimpleTexture(light ? TexMA_arrow_down : TexMA_arrow_up, lLeft + (is_narrow ? lWidth - 10 : 147),
                             lTop + (lHeight - 24) / 2);
}

void DrawRaceWTWeight(int lLeft, int lTop, int lWidth, int lHeight, int lWT, int lWeight) {
  const int half = lWidth / 2;
  DrawF::DrawText(weight_text(lWT), lLeft, lTop, half, lHeight, 0.9f, gDefaultWhite, gDefaultColor, Align::centre);
  DrawF::Draw_Line(1, lLeft + half, lTop + 2, 52, line);
  DrawF::DrawText(weight_text(lWeight), lLeft + half, lTop, half, lHeight, 0.8f, gDefaultWhite, gDefaultColor,
                  Align::centre);
}

}  // namespace PubF
