#include "horses/race_plate.h"

#include "state/identity.h"
#include "state/race_table.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"

using namespace PubF;

namespace HorseListF {
namespace {

Color color_of(int region, int slot) {
  if (RaceF::gRaceInt[region][slot] == 1) return orange_ground;
  switch (RaceF::gRaceClass[region][slot]) {
    case 8: return red_ground;
    case 7: return {0, 0, 0.6f, 1};
    case 6: return {0, 0.6f, 0, 1};
    default: return gDefaultColor;
  }
}

}  // namespace

void draw_plate_frame(int region, int slot, int top, int height, bool is_lit) {
  {
    const DrawF::Tint tint(Palette::enamel(color_of(region, slot)));
    DrawF::DrawSimpleTexture(height == plate_height ? Texsign_up_box_frame : Texsign_up_box_frame_3bar, 0, top);
  }
  if (is_lit) DrawF::Draw_HighLight(0, top, 600, height);
}

void draw_stamp(int left, int top) { DrawF::DrawSimpleTexture(Textag_stamp_enrolled, left, top, 75, 54); }

void draw_help_button(Button& button, bool is_new) {
  draw_tab(button, Texbtn_help, {list_left + 662, list_top + 6, 55, 50}, {.pulses = is_new && gNewUser == 0});
}

}  // namespace HorseListF
