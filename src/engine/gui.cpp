/*
 * Turns the GUI calls of a screen into boxes on the real screen and, when recording is on, into
 * notes of what was shown. A pass starts by resetting the state that the calls share: colour,
 * transform, skin, clip, origin and the stack of groups. Pictures and labels are mapped through
 * transform and origin, and dropped when the pass is not shown or the box misses the clip. Groups
 * and scroll views move the origin and narrow the clip until they are closed, so each opening
 * needs its end.
 */
#include "engine/gui.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "core/log.h"
#include "engine/device.h"
#include "engine/frame.h"
#include "engine/gui_pass.h"
#include "engine/pictures.h"

namespace {

struct Group {
  Point origin;
  Box clip;
};
std::vector<Group> groups;  // what holds again when a group or scroll view ends
bool scrolls = false;

// The clip is cut with the group's box instead of replaced by it, so an inner group never shows
// more than the one around it.
void open_group(Rect place, Point content) {
  groups.push_back({gui_pass.origin, gui_pass.clip});
  const Box box = gui_pass.on_screen(place);
  Box& clip = gui_pass.clip;
  clip = {std::max(clip.left, box.left), std::max(clip.top, box.top), std::min(clip.right, box.right),
          std::min(clip.bottom, box.bottom)};
  // The origin moves so that the point content lands on the group's corner: without a transform,
  // place.x 100 and content.x 30 move it by 70, and x 30 inside appears at 100. dx and dy are left
  // out because on_screen adds them.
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

Point GuiPass::on_screen(Point p) const {
  const Gui::Transform& t = Gui::transform;
  return {origin.x + t.xx * p.x + t.xy * p.y + t.dx, origin.y + t.yx * p.x + t.yy * p.y + t.dy};
}

Box GuiPass::on_screen(Rect place) const {
  const Gui::Transform& t = Gui::transform;
  const Point corner = on_screen(Point{place.x, place.y});
  // The two sides as vectors. A turned side can point left or up, so the negative parts extend the
  // box one way and the positive parts the other; the result is the upright box around the turned
  // rectangle.
  const Point across{t.xx * place.width, t.yx * place.width}, down{t.xy * place.height, t.yy * place.height};
  return {corner.x + std::min(across.x, 0.f) + std::min(down.x, 0.f),
          corner.y + std::min(across.y, 0.f) + std::min(down.y, 0.f),
          corner.x + std::max(across.x, 0.f) + std::max(down.x, 0.f),
          corner.y + std::max(across.y, 0.f) + std::max(down.y, 0.f)};
}

void Gui::begin_pass(bool shown) {
  color = {};
  transform = {};
  skin = Skin::none;
  groups.clear();
  scrolls = false;
  const Point screen = Device::screen_size();
  gui_pass = {.shown = shown, .origin = {}, .clip = {0, 0, screen.x, screen.y}};
  TextFields::begin_pass(shown);
}

void Gui::end_pass() { TextFields::end_pass(); }

Gui::Skin Gui::load_skin(std::string_view name) {
  return name == "ChiSkin" ? Skin::chinese : name == "EngSkin" ? Skin::english : Skin::none;
}

void Gui::picture(Rect place, Texture texture, bool blend) { picture_part(place, texture, {0, 0, 1, 1}, blend); }

void Gui::picture_part(Rect place, Texture texture, Rect, bool) {
  if (!gui_pass.shown) return;
  const Picture* const picture = Pictures::get(texture);
  if (!picture) return;
  const Box box = gui_pass.on_screen(place);
  if (!box.meets(gui_pass.clip)) return;
  if (TextFields::any && color.a > 0) TextFields::cover(box);
  if (Recording::on()) Recording::note(Drawn::picture, picture->name, box.rect(), color);
}

void Gui::label(Rect place, std::string_view text, const Style&) {
  if (!gui_pass.shown || text.empty()) return;
  const Box box = gui_pass.on_screen(place);
  if (!box.meets(gui_pass.clip)) return;
  if (Recording::on()) Recording::note(Drawn::label, text, box.rect(), color);
}

void Recording::note_text(std::string_view text, Rect place, Color color) {
  if (!on() || !gui_pass.shown || text.empty()) return;
  const Box box = gui_pass.on_screen(place);
  if (box.meets(gui_pass.clip)) note(Drawn::text, text, box.rect(), color);
}

void Gui::begin_group(Rect place) { open_group(place, {}); }
void Gui::end_group() { close_group(); }

Point Gui::begin_scroll(Rect view, Point position, Rect content, bool) {
  if (scrolls) log("A scroll view was opened within another one");
  scrolls = true;
  // The inner max keeps the upper bound from falling below 0 when the content is smaller than the
  // view. Content 300 wide in a view of 200 allows 0 to 100.
  position.x = std::clamp(position.x, 0.f, std::max(0.f, content.width - view.width));
  position.y = std::clamp(position.y, 0.f, std::max(0.f, content.height - view.height));
  open_group(view, {content.x + position.x, content.y + position.y});
  return position;
}

void Gui::end_scroll() {
  scrolls = false;
  close_group();
}

void Gui::scale(float x, float y) { transform = {.xx = x, .yy = y}; }

// The group's corner stays where it is on the screen, so the pivot is taken from there.
void Gui::turn_about(float degrees, Point pivot) {
  // The turn is applied after the transform that already holds. With none before, 90 degrees about
  // p = (10, 0) give dx 10 and dy -10, and the point (10, 0) maps to itself.
  const float angle = degrees * std::numbers::pi_v<float> / 180;
  const float c = std::cos(angle), s = std::sin(angle);
  const Point p{pivot.x - gui_pass.origin.x, pivot.y - gui_pass.origin.y};
  const Transform t = transform;
  transform = {.xx = c * t.xx - s * t.yx,
               .xy = c * t.xy - s * t.yy,
               .yx = s * t.xx + c * t.yx,
               .yy = s * t.xy + c * t.yy,
               .dx = c * (t.dx - p.x) - s * (t.dy - p.y) + p.x,
               .dy = s * (t.dx - p.x) + c * (t.dy - p.y) + p.y};
}
