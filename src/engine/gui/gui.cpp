/*
 * Takes the GUI calls of a screen and, in the shown pass, passes pictures, labels and scroll bars
 * on to the canvas and the letters, with a note of them when recording is on. The pass that is not
 * shown draws nothing and is the one that takes input. begin_pass resets the shared state, and
 * groups and scroll views change origin and clip through gui_pass until they end. Recording works
 * without the canvas, so both are asked for separately.
 */
#include "engine/gui/gui.h"

#include <algorithm>
#include <utility>

#include "core/fault.h"
#include "engine/gui/canvas.h"
#include "engine/gui/gui_pass.h"
#include "engine/gui/letters.h"
#include "engine/gui/recording.h"
#include "engine/pictures/pictures.h"
#include "engine/platform/device.h"

namespace {

struct Scroll {
  bool open = false, bars = false;
  Rect view;
  Point position;
  Rect content;
};
// There is room for one scroll view only; opening a second one is reported and replaces the first.
Scroll scroll;

void draw_scroll_bars() {
  constexpr float width = 6;
  const auto& [open, bars, view, position, content] = scroll;
  const Color color = std::exchange(Gui::color, {1, 1, 1, 0.4f});
  // The share of the content that is visible. A view 200 high on content of 800 gives 0.25: the
  // bar is 50 high, and at position 400 it begins 100 below the top. At 1 or more everything fits
  // and no bar is drawn.
  const float across = view.width / content.width, down = view.height / content.height;
  if (down < 1)
    Canvas::add_plain(
        gui_pass.on_screen(Rect{view.x + view.width - width, view.y + position.y * down, width, view.height * down}));
  if (across < 1)
    Canvas::add_plain(gui_pass.on_screen(
        Rect{view.x + position.x * across, view.y + view.height - width, view.width * across, width}));
  Gui::color = color;
}

}  // namespace

void Gui::begin_pass(bool shown) {
  color = {};
  transform = {};
  skin = Skin::none;
  scroll = {};
  gui_pass.begin(shown, Device::screen_size());
  TextFields::begin_pass(shown);
}

void Gui::end_pass() { TextFields::end_pass(); }

bool Gui::takes_input() { return !gui_pass.shown; }

Gui::Skin Gui::load_skin(std::string_view name) {
  return name == "ChiSkin" ? Skin::chinese : name == "EngSkin" ? Skin::english : Skin::none;
}

void Gui::use_forms(Forms forms) { Letters::use_forms(forms); }

void Gui::picture(Rect place, Texture texture, bool blend) { picture_part(place, texture, {0, 0, 1, 1}, blend); }

void Gui::picture_part(Rect place, Texture texture, Rect part, bool blend) {
  if (!gui_pass.shown) return;
  Picture* const picture = Pictures::get(texture);
  if (!picture) return;
  const Box box = gui_pass.on_screen(place);
  if (!box.meets(gui_pass.clip)) return;
  if (TextFields::any && color.a > 0) TextFields::cover(box);
  if (Recording::on) Recording::note(Drawn::picture, picture->name, box.rect(), color);
  if (Canvas::on) Canvas::add(box, *picture, part, blend);
}

void Gui::label(Rect place, std::string_view text, const Style& style) {
  if (!gui_pass.shown || text.empty()) return;
  const Box box = gui_pass.on_screen(place);
  // The clip decides only about the note; the letters are set and drawn in any case.
  if (Recording::on && box.meets(gui_pass.clip)) Recording::note(Drawn::label, text, box.rect(), color);
  if (!Canvas::on) return;
  Letters::set(text, place, style);
  Letters::draw(place);
}

void Gui::begin_group(Rect place) { gui_pass.open_group(place); }
void Gui::end_group() { gui_pass.close_group(); }

Point Gui::begin_scroll(Rect view, Point position, Rect content, bool bars) {
  if (scroll.open) report_fault("The GUI", "a scroll view was opened within another one");
  // The inner max keeps the range valid when the content is smaller than the view, which then
  // stays at 0.
  position.x = std::clamp(position.x, 0.f, std::max(0.f, content.width - view.width));
  position.y = std::clamp(position.y, 0.f, std::max(0.f, content.height - view.height));
  scroll = {true, bars, view, position, content};
  gui_pass.open_group(view, {content.x + position.x, content.y + position.y});
  return position;
}

void Gui::end_scroll() {
  // Closed before the bars are drawn, because view is given in the coordinates around the group,
  // and the bars must not move with the content.
  gui_pass.close_group();
  if (scroll.bars && gui_pass.shown && Canvas::on) draw_scroll_bars();
  scroll.open = false;
}

// Replaces the whole transform, so an earlier turn is lost.
void Gui::scale(float x, float y) { transform = {x, y}; }
