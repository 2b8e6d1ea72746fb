#include "engine/gui/gui.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>
#include <vector>

#include "core/log.h"
#include "engine/frame.h"
#include "engine/gui/gui_pass.h"
#include "engine/gui/letters.h"
#include "engine/pictures/pictures.h"
#include "engine/platform/device.h"

namespace {

struct Group {
  Point origin;
  Box clip;
};
std::vector<Group> groups;  // what holds again when a group or scroll view ends

struct Scroll {
  bool open = false, bars = false;
  Rect view;
  Point position;
  Rect content;
};
Scroll scroll;

void draw_scroll_bars() {
  constexpr float width = 6;
  const auto& [open, bars, view, position, content] = scroll;
  const Color color = std::exchange(Gui::color, {1, 1, 1, 0.4f});
  const float across = view.width / content.width, down = view.height / content.height;
  if (down < 1)
    Canvas::add_plain(
        gui_pass.on_screen(Rect{view.x + view.width - width, view.y + position.y * down, width, view.height * down}));
  if (across < 1)
    Canvas::add_plain(gui_pass.on_screen(
        Rect{view.x + position.x * across, view.y + view.height - width, view.width * across, width}));
  Gui::color = color;
}

void open_group(Rect place, Point content) {
  groups.push_back({gui_pass.origin, gui_pass.clip});
  const Box box = gui_pass.on_screen(place);
  Box& clip = gui_pass.clip;
  clip = {std::max(clip.left, box.left), std::max(clip.top, box.top), std::min(clip.right, box.right),
          std::min(clip.bottom, box.bottom)};
  const Gui::Transform& t = Gui::transform;
  const Point corner{place.x - content.x, place.y - content.y};
  gui_pass.origin.x += t.xx * corner.x + t.xy * corner.y;
  gui_pass.origin.y += t.yx * corner.x + t.yy * corner.y;
}

void close_group() {
  if (groups.empty()) return;
  gui_pass.origin = groups.back().origin;
  gui_pass.clip = groups.back().clip;
  groups.pop_back();
}

}  // namespace

Box GuiPass::on_screen(Rect place) const {
  const Gui::Transform& t = Gui::transform;
  const Point corner = on_screen(Point{place.x, place.y});
  if (upright()) return {corner.x, corner.y, corner.x + t.xx * place.width, corner.y + t.yy * place.height};
  const Point across{t.xx * place.width, t.yx * place.width}, down{t.xy * place.height, t.yy * place.height};
  return {corner.x + std::min(across.x, 0.f) + std::min(down.x, 0.f),
          corner.y + std::min(across.y, 0.f) + std::min(down.y, 0.f),
          corner.x + std::max(across.x, 0.f) + std::max(down.x, 0.f),
          corner.y + std::max(across.y, 0.f) + std::max(down.y, 0.f)};
}

std::array<Point, 4> GuiPass::corners(Rect place) const {
  const float right = place.x + place.width, bottom = place.y + place.height;
  return {on_screen(Point{place.x, place.y}), on_screen(Point{right, place.y}), on_screen(Point{right, bottom}),
          on_screen(Point{place.x, bottom})};
}

void Gui::begin_pass(bool shown) {
  color = {};
  transform = {};
  skin = Skin::none;
  groups.clear();
  scroll = {};
  const Point screen = Device::screen_size();
  gui_pass = {.shown = shown, .origin = {}, .clip = {0, 0, screen.x, screen.y}};
  TextFields::begin_pass(shown);
}

void Gui::end_pass() { TextFields::end_pass(); }

Gui::Skin Gui::load_skin(std::string_view name) {
  return name == "ChiSkin" ? Skin::chinese : name == "EngSkin" ? Skin::english : Skin::none;
}

void Gui::picture(Rect place, Texture texture, bool blend) { picture_part(place, texture, {0, 0, 1, 1}, blend); }

void Gui::picture_part(Rect place, Texture texture, Rect part, bool blend) {
  if (!gui_pass.shown) return;
  Picture* const picture = Pictures::get(texture);
  if (!picture) return;
  const Box box = gui_pass.on_screen(place);
  if (!box.meets(gui_pass.clip)) return;
  if (TextFields::any && color.a > 0) TextFields::cover(box);
  if (Recording::on) Recording::note(Drawn::picture, picture->name, box.rect(), color);
  if (!Canvas::on) return;
  if (gui_pass.upright()) return Canvas::add(box, nullptr, *picture, part, blend);
  const Canvas::Corners corners = gui_pass.corners(place);
  Canvas::add(box, &corners, *picture, part, blend);
}

void Gui::label(Rect place, std::string_view text, const Style& style) {
  if (!gui_pass.shown || text.empty()) return;
  const Box box = gui_pass.on_screen(place);
  if (Recording::on && box.meets(gui_pass.clip)) Recording::note(Drawn::label, text, box.rect(), color);
  if (!Canvas::on) return;
  Letters::set(text, place, style);
  Letters::draw(place);
}

void Recording::note_text(std::string_view text, Rect place, Color color) {
  if (!on || !gui_pass.shown || text.empty()) return;
  const Box box = gui_pass.on_screen(place);
  if (box.meets(gui_pass.clip)) note(Drawn::text, text, box.rect(), color);
}

void Gui::begin_group(Rect place) { open_group(place, {}); }
void Gui::end_group() { close_group(); }

Point Gui::begin_scroll(Rect view, Point position, Rect content, bool bars) {
  if (scroll.open) log_line("A scroll view was opened within another one");
  position.x = std::clamp(position.x, 0.f, std::max(0.f, content.width - view.width));
  position.y = std::clamp(position.y, 0.f, std::max(0.f, content.height - view.height));
  scroll = {true, bars, view, position, content};
  open_group(view, {content.x + position.x, content.y + position.y});
  return position;
}

void Gui::end_scroll() {
  close_group();
  if (scroll.bars && gui_pass.shown && Canvas::on) draw_scroll_bars();
  scroll.open = false;
}

void Gui::scale(float x, float y) { transform = {.xx = x, .yy = y}; }

// The group's corner stays where it is on the screen, so the pivot is taken from there. A turn back leaves no trace:
// what stands upright is drawn sharper.
void Gui::turn_about(float degrees, Point pivot) {
  const float angle = degrees * std::numbers::pi_v<float> / 180;
  const float c = std::cos(angle), s = std::sin(angle);
  const Point p{pivot.x - gui_pass.origin.x, pivot.y - gui_pass.origin.y};
  const auto rounded = [](float value) { return std::abs(value) < 0.001f ? 0 : value; };
  const Transform t = transform;
  transform = {.xx = c * t.xx - s * t.yx,
               .xy = rounded(c * t.xy - s * t.yy),
               .yx = rounded(s * t.xx + c * t.yx),
               .yy = s * t.xy + c * t.yy,
               .dx = rounded(c * (t.dx - p.x) - s * (t.dy - p.y) + p.x),
               .dy = rounded(s * (t.dx - p.x) + c * (t.dy - p.y) + p.y)};
}
