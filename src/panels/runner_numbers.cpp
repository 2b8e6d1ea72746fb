/*
 * Gives post numbers their colours and draws them on tags, balls and bars. Each tint lives in a
 * block of its own that ends before the digit is drawn, so it colours the ground and not the
 * digit.
 */
#include "panels/runner_numbers.h"

#include <algorithm>

#include "state/identity.h"
#include "state/race_card.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/textures.h"
#include "ui/widgets/countdown.h"

namespace RaceCardF {

using namespace PubF;
using DrawF::DrawSimpleTexture;
using DrawF::Tint;

NumberGround getBetNoColor(int lNo, int lMaxHorse) {
  constexpr NumberGround colors[] = {gBetColor1, gBetColor2, gBetColor3, gBetColor4,
                                     gBetColor5, gBetColor6, gBetColor7, gBetColor8};
  constexpr int count = std::size(colors);
  if (lNo < 1 || lNo > lMaxHorse) return gBetColor0;
  // A field of fewer than eight counts as eight, which gives each runner its own colour and keeps
  // the group size from being 0.
  const int field = std::max(lMaxHorse, count);
  // With 14 runners, each is 1 and small_groups is 2: runners 1 and 2 have a colour to themselves,
  // 3 and 4 share the third, and 13 and 14 the eighth.
  const int each = field / count, small_groups = count - field % count;  // the others have one more
  const int behind_small_groups = lNo - 1 - small_groups * each;
  return colors[behind_small_groups < 0 ? (lNo - 1) / each : small_groups + behind_small_groups / (each + 1)];
}

void Draw_HorseNo(int lLeft, int lTop, int lHorseNo) {
  const bool mirrored = gCur_RaceLeftRightTurn == 2;
  const Texture tag = mirrored ? TexMM_tag_R : TexMM_tag;
  const NumberGround color = getBetNoColor(lHorseNo, RunV::gNoofRacingHorse);
  // The outline is the same tag, larger and drawn first, so that its rim shows: green for the
  // player's own horse, pale blue for another owner's.
  if (const auto owner = RaceF::gRAC_USR_ID[lHorseNo]; owner != 0) {
    const Tint outline(owner == gUserID ? Color{0, 1, 0, 1} : Color{0.6f, 0.6f, 1, 1});
    DrawSimpleTexture(tag, lLeft - 4, lTop - 4, 54, 40);
  }
  {
    const Tint tint(color);
    DrawSimpleTexture(tag, lLeft, lTop);
  }
  DrawSimpleTexture(getMMNoTex(lHorseNo, color), lLeft + (mirrored ? 0 : 7), lTop - 3, 38, 38);
}

void DrawBetNo(int runner, int field, const Rect& ball, const Rect& digit, const Button& on) {
  const NumberGround color = getBetNoColor(runner, field);
  {
    const Tint tint(color);
    draw_on_button(on, Texbtn_bet_150x56_tag1, ball);
  }
  draw_on_button(on, getMMNoTex(runner, color), runner < 10 ? digit : ball);
}

void draw_line_number(int lNo, int lLeft, int lTop, bool banker) {
  {
    const Tint tint(banker ? gBetColor8 : gBetColor6);
    DrawSimpleTexture(TexClass_Bar, lLeft, lTop, 34, 34);
  }
  // The number is used as an index without a check, so it must be one that has a picture.
  DrawSimpleTexture(TexMM_No[lNo], lLeft, lTop - 2, 34, 34);
}

}  // namespace RaceCardF
