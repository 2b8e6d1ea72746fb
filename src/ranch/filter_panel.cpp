#include "ranch/filter_panel.h"

#include "ui/base/palette.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace RanchF;

namespace {

struct Group {
  const TxtF::Label& title;
  int switches;
};
const Group groups[] = {{TxtF::Horse_Star, 4},
                        {TxtF::Horse_Distance, 3},
                        {TxtF::Horse_Sex, 2},
                        {TxtF::Horse_RunningMethod, 4},
                        {TxtF::Horse_AllowTransfer, 2}};

// As the rows show it: from 0, which leads
void draw_position(int position, float left, float top) {
  DrawF::DrawSimpleTexture(TexMA_style_sign_bg, left + 2, top + 14, 56, 30);
  DrawF::DrawSimpleTexture(TexRA_style_arrow_orange, left + 2 + 13 * float(position), top + 20, 18, 18);
}

void draw_symbol(const Button& button, Sort sort, float left, float top, bool on) {
  const auto picture = [&](Texture texture, float inset, float size) {
    draw_on_button(button, texture, {left + inset, top + inset, size, size});
  };
  const auto word = [&](std::string_view text) {
    const Color color = on ? Colors::white : Color{0.6f, 0.6f, 0.6f, 0.9f};
    draw_text(text, left + 3, top, 54, 60, {.size = 1.1f, .color = color, .align = Align::centre, .fit = true});
  };
  switch (sort) {
    using enum Sort;
    case three_stars:
    case four_stars:
    case five_stars:
    case six_stars: return picture(TexPT_star, 5, 50), picture(TexMM_No_black[3 + int(sort)], 10, 40);
    case sprinter: return word(TxtF::Horse_RunningMethod1);
    case miler: return word(TxtF::Horse_RunningMethod2);
    case stayer: return word(TxtF::Horse_RunningMethod3);
    case male: return picture(TexPT_icon_male, 10, 40);
    case female: return picture(TexPT_icon_female, 10, 40);
    case transferable: return picture(Texicon_tick, 10, 40);
    case not_transferable: return picture(Texicon_cross, 10, 40);
    default: return draw_position(int(sort) - int(style_1), left, top);
  }
}

}  // namespace

void FilterPanel::draw() {
  const BoxPlace box = BoxF::Draw_NewBox(BoxLook::green, 890, 50, 310, 624, false);
  float top = box.y + 20;
  for (int sort = 0; const Group& group : groups) {
    BoxF::Draw_TitleBar(box.x + 20, top, 110, 36, group.title, 0.8f, {0.2f, 0.2f, 0.2f, 0.9f}, Colors::white);
    for (int i = 0; i < group.switches; ++i) draw_switch(Sort(sort++), box.x + 20 + 70 * float(i), top + 40);
    top += 120;
  }
}

void FilterPanel::draw_switch(Sort sort, float left, float top) {
  Button& button = ButSwitch[int(sort)];
  const bool on = !gRanchSortIsOff[int(sort)];
  {
    const DrawF::Tint tint(Palette::enamel(on ? Color{0.2f, 0.2f, 0.7f, 1} : Color{0.4f, 0.4f, 0.4f, 0.9f}));
    draw_button(button, TexClass_Bar, {left, top, 60, 60});
  }
  draw_symbol(button, sort, left, top, on);
}

bool FilterPanel::tap() const {
  const auto sort = ButSwitch.clicked(SoundF::AudClick);
  if (!sort) return false;
  gRanchSortIsOff[*sort] = !gRanchSortIsOff[*sort];
  FillerFunc();
  return true;
}
