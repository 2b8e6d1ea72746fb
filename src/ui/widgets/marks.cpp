#include "ui/widgets/marks.h"

#include <cmath>
#include <span>
#include <string>

#include "core/number.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/motion.h"
#include "ui/base/palette.h"
#include "ui/base/textures.h"

namespace PubF {
namespace {

constexpr Color count_ground{0.1f, 0.1f, 0.1f, 0.9f};

struct ClassLook {
  std::string_view name, short_name;
  Color tint;
};

ClassLook class_look(int international, int race_class) {
  if (international == 1) return {"GI", "G1", {0.8f, 0.5f, 0, 1}};
  switch (race_class) {
    case 8: return {"GI", "G1", {0.6f, 0, 0, 1}};
    case 7: return {"GII", "G2", {0, 0, 0.6f, 1}};
    case 6: return {"GIII", "G3", {0, 0.6f, 0, 1}};
    default: return {"", "", Gui::color};
  }
}

// The badge is laid out on 58 x 40. Its size follows the scale too, so it grows with the square.
struct ClassBadge {
  float across, down;  // the scale
  Rect place;

  ClassBadge(int left, int top, int width, int height)
      : across(float(width) / 58),
        down(float(height) / 40),
        place{float(left), float(top), std::trunc(across * float(width)), std::trunc(down * float(height))} {}

  void draw(std::string_view text, Color color) const {
    const DrawF::Tint tint(Palette::enamel(color));
    DrawF::DrawSimpleTexture(TexClass_Bar, place.x, place.y, place.width, place.height);
    DrawF::DrawText(text, place.x, place.y, place.width, place.height, {1.3f * across, 1.1f * down}, gDefaultWhite,
                    gDefaultColor, Align::centre);
  }

  // On a bar whose left end lies under the badge.
  void draw_count(std::int64_t count, float badge_width, float width) const {
    const DrawF::Tint tint(count_ground);
    DrawF::DrawSimpleTexture(TexClass_Bar2, std::trunc(place.x + across * (badge_width - 10)), place.y,
                             std::trunc(across * width), place.height);
    DrawF::DrawText(CStr(count), std::trunc(place.x + across * badge_width), place.y, std::trunc(across * (width - 10)),
                    place.height, {1.1f * across, 1.1f * down}, {0.9f, 0.9f, 0, 0.9f}, gDefaultColor, Align::centre);
  }
};

void draw_flag(std::span<const Texture, 7> flags, int region, int left, int top, int width, int height) {
  if (region < 1 || region > 7) return;
  DrawF::DrawSimpleTexture(flags[std::size_t(region - 1)], left, top, width, height);
}

}  // namespace

void DrawStar(int lGrade, int lGradePer, int lBorn, int lLeft, int lTop, int lWidth, int lHeight) {
  const Texture star = lBorn == 2   ? TexBN_horse_star_mating_2_blue
                       : lBorn == 1 ? TexBN_horse_star_mating_2
                                    : TexPT_star;
  if (lGrade <= 7)
    for (int i = 0; i < lGrade; ++i) DrawF::DrawSimpleTexture(star, lLeft + i * lWidth, lTop, lWidth, lHeight);
  if (lGrade < 0 || lGrade > 6 || lGradePer <= 0) return;
  const int next = lLeft + lGrade * lWidth;
  DrawF::DrawSimpleTexturePartial(star, next, lTop, lWidth, lHeight, float(lGradePer) / 100, 1);
  DrawF::DrawText(CStr(lGradePer) + "%", next + lWidth + 3, lTop, 50, lHeight, {0.85f, 0.9f}, gDefaultColor,
                  gDefaultColor, Align::left);
}

void Draw_Class(int lINT, int lClass, int lLeft, int lTop, int lWidth, int lHeight) {
  Draw_Class(lINT, lClass, lLeft, lTop, lWidth, lHeight, false, 0, 0);
}

void Draw_Class(int lINT, int lClass, int lLeft, int lTop, int lWidth, int lHeight, bool lDrawValue,
                std::int64_t lValue, int lValueWidth) {
  const ClassBadge badge(lLeft, lTop, lWidth, lHeight);
  if (lDrawValue) badge.draw_count(lValue, lWidth, lValueWidth == 0 ? lWidth : lValueWidth);
  const ClassLook look = class_look(lINT, lClass);
  badge.draw(look.name, look.tint);
}

void Draw_ShortClass(int lINT, int lClass, int lLeft, int lTop, int lWidth, int lHeight) {
  const ClassLook look = class_look(lINT, lClass);
  ClassBadge(lLeft, lTop, lWidth, lHeight).draw(look.short_name, look.tint);
}

void DrawFlag(int lRegion, int lLeft, int lTop, int lWidth, int lHeight) {
  const Texture flags[] = {Texflag_HK, Texflag_AUS, Texflag_JPN, Texflag_UK, Texflag_USA, Texflag_FRA, Texflag_DUBAI};
  draw_flag(flags, lRegion, lLeft, lTop, lWidth, lHeight);
}

void DrawFlag(int lRegion, int lLeft, int lTop, int lWidth, int lHeight, Color lColor) {
  const DrawF::Tint tint(lColor);
  DrawFlag(lRegion, lLeft, lTop, lWidth, lHeight);
}

void draw_name_flag(int region, int cell_right, int top) { DrawFlag(region, cell_right - 54, top + 11, 48, 34); }

void DrawFlag1(int lRegion, int lLeft, int lTop, int lWidth, int lHeight) {
  const Texture flags[] = {Texflag1_HK,  Texflag1_AUS, Texflag1_JPN,  Texflag1_UK,
                           Texflag1_USA, Texflag1_FRA, Texflag1_DUBAI};
  draw_flag(flags, lRegion, lLeft, lTop, lWidth, lHeight);
}

void DrawGroupLevel(int lLevel, int lLeft, int lTop, int lWidth, int lHeight) {
  if (lLevel >= 0 && lLevel <= 19) DrawF::DrawSimpleTexture(Texbadge_lv[lLevel + 1], lLeft, lTop, lWidth, lHeight);
}

int DrawUserCup(int lCupNo, int lNoofCup, int lLeft, int lTop) {
  if (lCupNo <= 0 || lCupNo >= Tex3D_cup.size() || lNoofCup <= 0) return 0;
  const Texture cup = Tex3D_cup[lCupNo];
  DrawF::DrawSimpleTexture(cup, lLeft, lTop, cup.width() * 50 / 80, 50);
  if (lNoofCup > 1) {
    const DrawF::Tint tint({0.5f, 0.5f, 0.5f, 0.5f});
    DrawF::DrawSimpleTexture(TexClass_Bar, lLeft + 20, lTop + 36, 35, 15);
    DrawF::DrawText(CStr(lNoofCup), lLeft + 20, lTop + 34, 35, 15, {0.9f, 0.85f}, gDefaultWhite, gDefaultColor,
                    Align::centre);
  }
  return lLeft + 60;
}

// It moves 10 units away and back, in a second.
void Draw_ArrowUpDown(int lUpDown, int lLeft, int lTop) {
  const float away = 10 * (1 - std::abs(1 - 2 * cycle(1000)));
  const bool up = lUpDown == 1;
  DrawF::DrawSimpleTexture(up ? TexMA_arrow_up : TexMA_arrow_down, lLeft, to_int(float(lTop) + (up ? -away : away)));
}

void Draw_RecordRankNo(int lNo, int lLeft, int lTop) {
  if (lNo > 20)
    return (void)DrawF::DrawText(CStr(lNo), lLeft, lTop, 80, 56, 1.1f, gDefaultWhite, gDefaultColor, Align::centre);
  if (lNo == 0) return DrawF::DrawSimpleTexture(TexPT_icon_Lost, lLeft + 13, lTop + 12, 50, 34);
  const Rect place = lNo == 1 ? Rect{13, 11, 50, 35} : lNo <= 3 ? Rect{15, 12, 45, 31} : Rect{17, 14, 40, 28};
  DrawF::DrawSimpleTexture(Texletter[lNo], float(lLeft) + place.x, float(lTop) + place.y, place.width, place.height);
}

void Draw_RunNo(int lRunNo, int lLeft, int lTop, std::int64_t lValue, int lValueWidth) {
  {
    const DrawF::Tint tint(count_ground);
    DrawF::DrawSimpleTexture(TexClass_Bar2, lLeft + 40, lTop, lValueWidth, 34);
    DrawF::DrawText(CStr(lValue), lLeft + 46, lTop, lValueWidth, 34, 0.9f, gDefaultWhite, gDefaultColor, Align::centre);
  }
  const Texture places[] = {TexPT_icon_First, TexPT_icon_Second, TexPT_icon_Third, TexPT_icon_Fourth};
  const bool placed = lRunNo >= 1 && lRunNo <= 4;
  DrawF::DrawSimpleTexture(placed ? places[lRunNo - 1] : TexPT_icon_Lost, lLeft, lTop, 46, placed ? 34 : 35);
}

void Draw_ChampPoint(std::int64_t lTotalPoint, int lLeft, int lTop, int lWidth, int lHeight) {
  const DrawF::Tint tint(count_ground);
  DrawF::DrawSimpleTexture(TexClass_Bar2, lLeft, lTop, lWidth, lHeight);
  draw_text(TxtF::Record_TotalPoint + "   " + CStr(lTotalPoint), lLeft + 10, lTop, lWidth - 14, lHeight,
            {.size = 0.9f, .color = gDefaultWhite, .fit = true});
}

void draw_room_tag(int room, float left, float top) {
  DrawF::DrawSimpleTexture(Texbtn_machine_number, left, top, 78, 24);
  draw_text(CStr(room), left + 35, top, 38, 24, {.size = 0.8f, .align = Align::centre, .fit = true});
}

void DrawSingleColorBar(int lLeft, int lTop, int lWidth, int lHeight, Color lColor) {
  const DrawF::Tint tint(lColor);
  DrawF::DrawSimpleTexture(PubF::Texbox_bar_body_2[6], lLeft, lTop, lWidth, lHeight);
}

}  // namespace PubF
