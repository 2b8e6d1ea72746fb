#include "ui/widgets/badges.h"

#include <algorithm>
#include <span>

#include "core/number.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "text/labels.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/motion.h"
#include "ui/base/palette.h"
#include "ui/base/textures.h"

namespace DrawF {
namespace {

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

// The frame that a lit icon shows now. Most linger on their first one. No number is drawn for it: while a race runs,
// all random numbers belong to the race.
int lit_frame(int skill, int last) {
  if (skill >= 4 && skill <= 8) return picture_now(last, 200);
  constexpr float first = 3000, each = 150, last_one = 250;  // ms
  const float whole = first + each * float(last - 2) + last_one, time = cycle(whole) * whole;
  return time < first ? 1 : std::min(2 + to_int((time - first) / each), last);
}

}  // namespace

void DrawNumber(std::string_view lNumber, int lLeft, int lTop, int lWidth, int lHeight, int lAlignment, Color lColor) {
  DrawText(lNumber, lLeft, lTop, lWidth, lHeight, 0.9f, lColor, Gui::color, lAlignment);
}

void DrawQty(int lQty, int lLeft, int lTop) {
  if (lQty < 1) return;
  const int count = std::min(lQty, 999);
  const Texture badge = count < 10 ? PubF::TexPT_qty1 : count < 100 ? PubF::TexPT_qty2 : PubF::TexPT_qty3;
  const int left = lLeft - 5, top = lTop - 5;
  DrawSimpleTexture(badge, left, top);
  DrawText(PubF::CStr(count), left, top - 2, badge.width(), badge.height(), {0.8f, 0.9f}, Colors::white,
           PubF::gDefaultColor, Align::centre);
}

void Draw_Skill(int lSkill, int lLevel, bool lDisplayLevel, int lLeft, int lTop, int lWidth, int lHeight,
                bool lLightOn) {
  const auto draw = [&](Texture texture) { DrawSimpleTexture(texture, lLeft, lTop, lWidth, lHeight); };
  if (const Skill* const skill = skill_icon(lSkill)) {
    if (lLevel == -1 || lLevel > 0) {
      draw(skill->frames[static_cast<std::size_t>(lLightOn ? lit_frame(lSkill, skill->last()) : skill->resting)]);
    } else {
      draw(skill->dark);
    }
  }
  if (lDisplayLevel) {
    draw(PubF::Texitem_frame_no);
    const float across = lWidth / 100.f, down = lHeight / 100.f;
    const Color color = lLevel > 0 ? Color{1, 1, 0, 0.8f} : Color{0.6f, 0.6f, 0.6f, 0.8f};
    DrawText(PubF::CStr(lLevel), to_int(lLeft + 51 * across), to_int(lTop + 70 * down), to_int(45 * across),
             to_int(23 * down), {1.4f * across, 1.4f * down}, color, Gui::color, Align::centre);
  }
  const Tint tint(lLevel == 0   ? Color{0.2f, 0.2f, 0.2f, 1}
                  : lLevel < 30 ? Color{0.5f, 0.5f, 0.5f, 1}
                                : Color{0.96f, 0.84f, 0, 1});
  draw(PubF::Texitem_frame);
}

void Draw_Skill(int lSkill, int lLeft, int lTop, int lWidth, int lHeight, bool lLightOn) {
  Draw_Skill(lSkill, -1, false, lLeft, lTop, lWidth, lHeight, lLightOn);
}

void Draw_ChampTitleCode(int lEventNo, int lLeft, int lTop) {
  if (lEventNo < 1 || lEventNo >= TxtF::ChampTitleCode.size()) return;
  const std::string_view code = TxtF::ChampTitleCode[lEventNo];
  const bool orange = code.starts_with('W') || code.starts_with('T');
  Gui::color = Palette::enamel(orange ? Color{0.8f, 0.5f, 0, 1} : Color{0, 0.6f, 0, 1});
  DrawSimpleTexture(PubF::TexClass_Bar, lLeft, lTop, 50, 40);
  DrawText(code, lLeft, lTop, 50, 40, 1, Colors::white, PubF::gDefaultColor, Align::centre);
  Gui::color = PubF::gDefaultColor;
}

}  // namespace DrawF
