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
  const Point corner = on_screen(Point{place.x, place.y});
  return {corner.x, corner.y, corner.x + Gui::transform.x * place.width, corner.y + Gui::transform.y * place.height};
}

void GuiPass::open_group(Rect place, Point content) {
  groups.push_back({origin, clip});
  const Box box = on_screen(place);
  clip = {std::max(clip.left, box.left), std::max(clip.top, box.top), std::min(clip.right, box.right),
          std::min(clip.bottom, box.bottom)};
  origin = on_screen(Point{place.x - content.x, place.y - content.y});
}

void GuiPass::close_group() {
  if (groups.empty()) return;
  origin = groups.back().origin;
  clip = groups.back().clip;
  groups.pop_back();
}
