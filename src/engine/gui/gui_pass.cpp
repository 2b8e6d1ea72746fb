#include "engine/gui/gui_pass.h"

#include <algorithm>
#include <vector>

namespace {

struct Group {
  Point origin;
  Box clip;
};
std::vector<Group> groups;  // what holds again when a group or scroll view ends

}  // namespace

void GuiPass::begin(bool is_shown, Point screen) {
  groups.clear();
  *this = {.shown = is_shown, .origin = {}, .clip = {0, 0, screen.x, screen.y}};
}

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

void GuiPass::open_group(Rect place, Point content) {
  groups.push_back({origin, clip});
  const Box box = on_screen(place);
  clip = {std::max(clip.left, box.left), std::max(clip.top, box.top), std::min(clip.right, box.right),
          std::min(clip.bottom, box.bottom)};
  const Gui::Transform& t = Gui::transform;
  const Point corner{place.x - content.x, place.y - content.y};
  origin.x += t.xx * corner.x + t.xy * corner.y;
  origin.y += t.yx * corner.x + t.yy * corner.y;
}

void GuiPass::close_group() {
  if (groups.empty()) return;
  origin = groups.back().origin;
  clip = groups.back().clip;
  groups.pop_back();
}
