#include "ui/widgets/view_switch.h"

#include "ui/base/buttons.h"
#include "ui/widgets/table.h"

void ViewSwitch::draw(std::string_view title, int column, float table_left, float top) {
  draw_at(title, table_left + PubF::gHeaderLeft[column], top, PubF::gHeaderWidth[column]);
}

void ViewSwitch::draw_at(std::string_view title, float left, float top, float width) {
  draw_heading_buttons(left_, right_, title, {left, top, width});
}

bool ViewSwitch::turn(int& view, int views, Sound sound, Forward forward) const {
  const bool is_left = left_.clicked(sound);
  if (!is_left && !right_.clicked(sound)) return false;
  if (view > views) view = 1;  // chosen where there are more
  if (is_left == (forward == to_the_left))
    view = view == views ? 1 : view + 1;
  else
    view = view <= 1 ? views : view - 1;
  return true;
}
