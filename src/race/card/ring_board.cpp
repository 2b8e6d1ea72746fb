#include "race/card/ring_board.h"

#include <string>

#include "core/text.h"
#include "panels/runner_looks.h"
#include "state/jockeys.h"
#include "state/race_card.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace RaceF;
using DrawF::DrawSimpleTexture;

namespace {

constexpr int top_trainer_cup = 4, top_horse_cup = 5;

// Texts take no colour from the GUI, so they are faded one by one.
struct Pen {
  float alpha;

  void write(std::string_view text, const Rect& place, TextScale size = 1, Color color = Colors::white,
             int align = Align::left) const {
    color.a = alpha;
    draw_text(text, place.x, place.y, place.width, place.height,
              {.size = size, .color = color, .align = align, .fit = true});
  }
  void horse_name(int runner, float left, float top) const {
    write(gRAC_HOR_Name[runner], {left, top, 560, 36}, {1.4f, 1.2f});
  }
  void figure(std::string_view label, std::string_view value, float left, float top, float width,
              TextScale size = 1) const {
    write(label, {left, top, width, 37}, 0.9f, Colors::white, Align::centre);
    write(value, {left, top + 34, width, 38}, size, Colors::yellow, Align::centre);
  }
};

std::string jockey_of(int runner) { return JockeyF::gJOCName[gRAC_JOC_ID[runner]]; }

void draw_regional(int runner, const Pen& pen) {
  DrawSimpleTexture(TexMM_No[runner], 196, 556, 90, 70);
  pen.horse_name(runner, 350, 536);
  pen.figure(TxtF::Race_JockeyName, jockey_of(runner), 295, 574, 285);
  pen.figure(TxtF::Bet_Win, CStr(gRAC_BetWin[runner]), 586, 574, 154, {1.5f, 1.3f});
  pen.figure(TxtF::Horse_Weight, weight_text(gRAC_HOR_Weight[runner]), 743, 574, 171);
  pen.figure(TxtF::Race_DrawNo, CStr(gRAC_DrawNo[runner]), 916, 574, 92);
  DrawSimpleTexture(runner_shirt(runner), 1000, 546, 128, 118);
}

void draw_jockey_and_owner(int runner, const Pen& pen) {
  const bool owned = gRAC_USR_ID[runner] != 0;
  const float top = owned ? 580 : 596;
  DrawSimpleTexture(Texicon_jockey, 346, top + 3, 30, 32);
  pen.write(jockey_of(runner), {395, top, 240, 40});
  if (!owned) return;
  DrawSimpleTexture(Texicon_user_small, 336, 620);
  pen.write(gRAC_USR_Name[runner], {385, 617, 240, 40});
  if (gRAC_USR_NoofTopTrainer[runner] != 0) DrawSimpleTexture(Tex3D_cup[top_trainer_cup], 582, 590, 60, 60);
}

void draw_international(int runner, const Pen& pen) {
  DrawSimpleTexture(TexMM_No[runner], 231, 561, 90, 70);
  DrawFlag(gRAC_HOR_Region[runner], 363, 536, 48, 36, {1, 1, 1, pen.alpha});
  pen.horse_name(runner, 429, 537);
  if (gRAC_USR_NoofTopHorse[runner] != 0) DrawSimpleTexture(Tex3D_cup[top_horse_cup], 922, 487, 50, 80);
  draw_jockey_and_owner(runner, pen);
  pen.figure(TxtF::Horse_Weight, weight_text(gRAC_HOR_Weight[runner]), 635, 582, 171);
  pen.figure(TxtF::Race_DrawNo, CStr(gRAC_DrawNo[runner]), 840, 582, 92);
  DrawSimpleTexture(runner_shirt(runner), 960, 546, 128, 118);
}

}  // namespace

void RingBoard::draw(int runner, float alpha) const {
  const bool international = RaceCardF::gCur_RaceInt == 1;
  const DrawF::Tint fade({1, 1, 1, alpha});
  DrawSimpleTexture(international ? Texboard_paddock_inter : Texboard_paddock_normal, 190, 530);
  (international ? draw_international : draw_regional)(runner, {alpha});
}
