#include "ui/widgets/badges.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "core/number.h"
#include "core/random.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "text/labels.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/base/textures.h"

namespace DrawF {
namespace {

constexpr Color white{1, 1, 1, 1};

// The moving icon of a skill. Frames count from 1; an icon that is not lit rests on one of them.
struct Skill {
  std::span<const Texture> frames;
  const Texture& dark;
  int resting;
  int last() const { return static_cast<int>(frames.size()) - 1; }
};

const Skill* skill_icon(int skill) {
  using namespace PubF;
  static const Skill skills[] = {
      {Texitem_gate, Texitem_gate_dark, 1},
      {Texitem_explosive_force, Texitem_explosive_force_dark, 5},
      {Texitem_temper, Texitem_temper_dark, 3},
      {Texitem_grass, Texitem_grass_dark, 1},
      {Texitem_mud, Texitem_mud_dark, 1},
      {Texitem_rain, Texitem_rain_dark, 2},
      {Texitem_turn_right, Texitem_turn_right_dark, 8},
      {Texitem_turn_left, Texitem_turn_left_dark, 8},
      {Texitem_slope, Texitem_slope_dark, 3},
      {Texitem_adaptability, Texitem_adaptability_dark, 6},
      {Texitem_health, Texitem_health_dark, 1},
      {Texitem_mating, Texitem_mating_dark, 1},
  };
  return skill >= 1 && skill <= 12 ? &skills[skill - 1] : nullptr;
}

// How long a lit icon stays on its frame, in ms. The first frame of most draws a random number each time it is asked,
// which counts while a race runs.
float hold(int skill, int frame, int last) {
  if (skill >= 4 && skill <= 8) return 400;
  if (frame == 1) return std::floor(PubF::Rnd() + 1000) + 5000;
  return frame == last ? 500 : 300;
}

}  // namespace

void DrawRemark(const Rect& lButton, int lDirection, std::string_view lText) {
  const auto across = PubF::AWidth_Rev, down = PubF::AHeight_Rev;
  const Rect button{across(lButton.x) - across(PubF::gScreenRect.x), down(lButton.y), across(lButton.width),
                    down(lButton.height)};
  const Point middle{button.x + button.width / 2, button.y + button.height / 2};
  struct Arrow {
    Texture picture;
    Point place, bubble;  // the bubble's corner, seen from the arrow
  } arrow;
  switch (lDirection) {
    case 1:
      arrow = {PubF::Texbox_introduction_arrow_R, {button.x - across(46), middle.y - down(11)}, {-210, -29}};
      break;
    case 2:
      arrow = {
          PubF::Texbox_introduction_arrow_L, {button.x + button.width + across(6), middle.y - down(11)}, {30, -29}};
      break;
    case 3:
      arrow = {PubF::Texbox_introduction_arrow_Down, {middle.x - across(10), button.y - down(30)}, {-90, -90}};
      break;
    case 4:
      arrow = {
          PubF::Texbox_introduction_arrow_Up, {middle.x - across(10), button.y + button.height + down(6)}, {-90, 32}};
      break;
  }
  {
    const Tint orange({0.96f, 0.43f, 0.14f, 1});
    DrawSimpleTexture(arrow.picture, arrow.place.x, arrow.place.y);
  }
  if (lText.empty()) return;
  Draw_BlueBox(std::clamp(arrow.place.x + arrow.bubble.x, 0.f, 1080.f),
               std::clamp(arrow.place.y + arrow.bubble.y, 0.f, 640.f), 200, 80, lText);
}

void Draw_BlueBox(float lLeft, float lTop, float lWidth, float lHeight, std::string_view lText) {
  Draw_SizeBox(lLeft, lTop, lWidth, lHeight, {1, 1, 1, 0.9f});
  Draw_SizeBox(lLeft + 2, lTop + 2, lWidth - 4, lHeight - 4, {0, 0, 0.3f, 0.9f});
  DrawText(lText, lLeft, lTop, lWidth, lHeight, 1, PubF::gDefaultWhite, Gui::color, 4, true);
}

void DrawNumber(std::string_view lNumber, int lLeft, int lTop, int lWidth, int lHeight, int lAlignment, Color lColor) {
  DrawText(lNumber, lLeft, lTop, lWidth, lHeight, 0.9f, lColor, Gui::color, lAlignment);
}

void DrawQty(int lQty, int lLeft, int lTop, Color lDefaultColor, float lTimeElapsed, bool lShrink) {
  if (lQty < 1) return;
  const int count = std::min(lQty, 999);
  const Texture badge = count < 10 ? PubF::TexPT_qty1 : count < 100 ? PubF::TexPT_qty2 : PubF::TexPT_qty3;
  const int left = to_int(lLeft - PubF::AWidth(5)), top = to_int(lTop - PubF::AHeight(5));
  DrawSimpleTexture(badge, left, top, badge.width(), badge.height(), lTimeElapsed, lShrink ? 1 : 0);
  DrawText(PubF::CStr(count), left, top - 2, badge.width(), badge.height(), {0.8f, 0.9f}, white, lDefaultColor, 4);
}

void Draw_Skill(int lSkill, int lLevel, bool lDisplayLevel, int lLeft, int lTop, int lWidth, int lHeight,
                bool lLightOn) {
  const auto draw = [&](Texture texture) { DrawSimpleTexture(texture, lLeft, lTop, lWidth, lHeight); };
  if (const Skill* const skill = skill_icon(lSkill)) {
    if (lLevel == -1 || lLevel > 0) {
      getNewSkillNo(lSkill, skill->last(), lLightOn);
      draw(skill->frames[static_cast<std::size_t>(gHorseSkillNo[lSkill])]);
    } else {
      draw(skill->dark);
    }
  }
  if (lDisplayLevel) {
    draw(PubF::Texitem_frame_no);
    const float across = lWidth / 100.f, down = lHeight / 100.f;
    const Color color = lLevel > 0 ? Color{1, 1, 0, 0.8f} : Color{0.6f, 0.6f, 0.6f, 0.8f};
    DrawText(PubF::CStr(lLevel), to_int(lLeft + 51 * across), to_int(lTop + 70 * down), to_int(45 * across),
             to_int(23 * down), {0.9f * across, 0.9f * down}, color, Gui::color, 4);
  }
  const Tint tint(lLevel == 0   ? Color{0.2f, 0.2f, 0.2f, 1}
                  : lLevel < 30 ? Color{0.5f, 0.5f, 0.5f, 1}
                                : Color{0.96f, 0.84f, 0, 1});
  draw(PubF::Texitem_frame);
}

void Draw_Skill(int lSkill, int lLeft, int lTop, bool lLightOn, bool) {
  Draw_Skill(lSkill, -1, false, lLeft, lTop, 100, 100, lLightOn);
}
void Draw_Skill(int lSkill, int lLeft, int lTop, int lWidth, int lHeight, bool lLightOn, bool) {
  Draw_Skill(lSkill, -1, false, lLeft, lTop, lWidth, lHeight, lLightOn);
}
void Draw_Skill(int lSkill, int lLevel, bool lDisplayLevel, int lLeft, int lTop, bool lLightOn, bool) {
  Draw_Skill(lSkill, lLevel, lDisplayLevel, lLeft, lTop, 100, 100, lLightOn);
}

void getNewSkillNo(int lSkill, int lMaxArr, bool lLightOn) {
  int& frame = gHorseSkillNo[lSkill];
  float& time = gHorseSkillInterval[lSkill];
  if (frame == 0 || !lLightOn) {
    const Skill* const skill = skill_icon(lSkill);
    frame = skill ? skill->resting : 0;
    return;
  }
  time += PubF::gTimeElapsed;
  const float held = hold(lSkill, frame, lMaxArr);
  if (time < held) return;
  time -= held;
  frame = frame < lMaxArr ? frame + 1 : 1;
}

void Draw_ChampTitleCode(int lEventNo, int lLeft, int lTop) {
  if (lEventNo < 1 || lEventNo >= TxtF::ChampTitleCode.size()) return;
  const std::string_view code = TxtF::ChampTitleCode[lEventNo];
  const bool orange = code.starts_with('W') || code.starts_with('T');
  Gui::color = orange ? Color{0.8f, 0.5f, 0, 1} : Color{0, 0.6f, 0, 1};
  DrawSimpleTexture(PubF::TexClass_Bar, lLeft, lTop, 50, 40);
  DrawText(code, lLeft, lTop, 50, 40, 1, white, PubF::gDefaultColor, 4);
  Gui::color = PubF::gDefaultColor;
}

}  // namespace DrawF
