// The drawing toolkit: texts in their boxes, the looks of boxes and bars, and every button, pressed and not.
#include <string>

#include "core/text.h"
#include "engine/gui/gui.h"
#include "engine/platform/pointer.h"
#include "gallery/pages.h"
#include "gallery/toolkit.h"
#include "state/identity.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/hints.h"
#include "ui/base/ripples.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"
#include "ui/base/scroll_list.h"
#include "ui/base/textures.h"
#include "ui/base/touch.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/countdown.h"

namespace {

constexpr Color ground{0.1f, 0.2f, 0.3f, 0.9f};

int write(std::string_view text, const Rect& r, TextScale size, int alignment, bool wrap = false) {
  return DrawF::DrawText(text, r.x, r.y, r.width, r.height, size, Colors::white, Colors::white, alignment, wrap);
}

void framed(const Rect& r) { DrawF::Draw_SizeBox(r.x, r.y, r.width, r.height, ground); }

}  // namespace

void draw_texts_page() {
  prepare_toolkit();
  for (int i = 0; i < 9; ++i) {
    const Rect box{220 + float(i % 3) * 175, 20 + float(i / 3) * 85, 165, 75};
    framed(box);
    write(i % 2 ? "Race 7 馬" : "Gallop 12", box, 0.9f, i);
  }
  const std::string mixed = TxtF::gCYellow + "Sha Tin 沙田 " + TxtF::gCDefault + "1200m turf, 14 runners. " +
                            TxtF::gCGreen + "快活谷今晚八時半開跑，" + TxtF::gCDefault + "please be early!\r" +
                            TxtF::gCCyan + "東京 芝 2400メートル " + TxtF::gCRed + "Odds 3.5 / 12.0 " + TxtF::gCBorn1 +
                            "stallion " + TxtF::gCBorn2 + "mare";
  framed({220, 280, 515, 260});
  const int height = write(mixed, {230, 290, 495, 240}, 1, 0, true);
  DrawF::Draw_Line(2, 230, 290 + height, 495, {1, 0.5f, 0, 1});  // where the text says that it ends

  float top = 555;
  for (const float size : {0.7f, 0.9f, 1.f, 1.3f}) {
    write("Size " + PubF::CStr(size) + ": Winner 冠軍 $1,234.50", {220, top, 515, 36}, size, 3);
    top += 38;
  }

  framed({755, 20, 505, 400});
  static ScrollList list{{765, 30, 485, 380}, 60};
  list.draw(1000, [](int row, float row_top) {
    DrawF::Draw_HighLight(0, row_top, 485, 58);
    write(PubF::CStr(row) + ". Golden Arrow 金箭", {15, row_top, 380, 58}, 1, 3);
    DrawF::DrawSimpleTexture(PubF::Texicon_coin, 420, row_top + 5, 48, 48);
  });

  top = 435;
  for (const char* const text :
       {"ABCDEFGHIJKLMNOPQRSTUVWXYZ", "abcdefghijklmnopqrstuvwxyz", "0123456789 .,:;!?()[]+-*/=%&#@$'\"",
        "繁體中文：賽馬、練馬師、騎師", "简体中文：赛马、练马师、骑师", "日本語：競馬、調教師、騎手、オッズ"}) {
    write(text, {755, top, 505, 34}, 0.9f, 3);
    top += 36;
  }
  PubF::Draw_Water();
}

void draw_boxes_page() {
  prepare_toolkit();
  for (int type = 0; type < 8; ++type) {
    const Rect r{215 + float(type % 4) * 265, 30 + float(type / 4) * 215, 250, 190};
    const std::string title = "Box " + std::to_string(type);
    if (type == 0)
      BoxF::Draw_NewBox({0.2f, 0.5f, 0.3f, 1}, r.x, r.y, r.width, r.height, true, title);
    else
      BoxF::Draw_NewBox(type, r.x, r.y, r.width, r.height, true, title);
  }
  for (int type = 0; type < 7; ++type) {
    const float left = 215 + float(type) * 150;
    const Color back = type ? Colors::white : Color{0.6f, 0.2f, 0.2f, 1},
                text = type % 3 || !type ? Colors::white : Color{0, 0, 0, 1};
    BoxF::Draw_NewBar(type, back, left, 455, 140, 36, "Low", text, 4);
    BoxF::Draw_NewBar(type, back, left, 500, 140, 70, "High", text, 3);
  }
  BoxF::Draw_NewBar2(0, {0.1f, 0.2f, 0.4f, 1}, 215, 590, 140, 200, 40, "Title", "A text", Colors::white,
                     {0.2f, 0.4f, 0.7f, 1}, Colors::white);
  BoxF::Draw_TitleBar2(215, 640, 340, 48, {0.3f, 0.3f, 0.5f, 1});
  BoxF::Draw_NewBox(3, 580, 600, 180, 110, true);
  static Button button;
  draw_button(button, PubF::Texbtn_add, {1000, 620});
  for (const int direction : {1, 2})
    DrawF::DrawRemark(button.place(), direction, direction == 1 ? "Tap here 按這裡" : "");
  DrawF::Draw_Line2(1, 1130, 590, 120);
  DrawF::Draw_Line2(2, 1140, 600, 120);
  DrawF::Draw_Line2(2, 1140, 640, 120, {0, 1, 1, 1});
  DrawF::Draw_Line(2, 1140, 680, 120, {1, 0, 0, 1});
}

void draw_buttons_page() {
  static Buttons texts, lit, items, pictures, tabs, arrows;
  prepare_toolkit();
  for (int type = 1; type <= 12; ++type) {
    const float left = 215 + float((type - 1) % 4) * 265, top = 15 + float((type - 1) / 4) * 70;
    draw_text_button(texts[type], std::to_string(type) + " Go", {left, top, 125},
                     {.ground = type, .icon = PubF::Texicon_tick});
    draw_text_button(lit[type], "Lit", {left + 130, top, 125}, {.ground = type, .lit = true});
  }
  for (int type = 1; type <= 22; ++type)
    draw_item_button(items[type], type, {215 + (type - 1) % 6 * 176, 232 + (type - 1) / 6 * 61, 170},
                     {.quantity = 250});
  float left = 215;
  for (int look = 0; look < 4; ++look) {  // plain, disabled, lit, pulsing
    draw_button(pictures[look], PubF::Texbtn_race, {left, 490},
                {.lit = look == 2, .pulses = look == 3, .disabled = look == 1});
    draw_tab(tabs[look], PubF::Texicon_horse_small, {215 + look * 85, 580, 60, 50},
             {.edge = look + 1, .lit = look == 2, .pulses = look == 3, .disabled = look == 1});
    left += 120;
  }
  draw_heading_buttons(arrows[0], arrows[1], "Weight", {215, 645, 160});
  for (int item = 1; item <= 5; ++item) DrawF::DrawItem(item, item * 3, {590 + item * 78, 580, 66, 62});
  for (int skill = 1; skill <= 12; ++skill)
    DrawF::Draw_Skill(skill, skill * 4 - 4, true, 1060 + (skill - 1) % 4 * 52, 490 + (skill - 1) / 4 * 52, 50, 50,
                      skill % 2 == 0);
  for (const int count : {5, 50, 5000}) DrawF::DrawQty(count, 1070 + count % 97, 675);
}
