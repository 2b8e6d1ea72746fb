#include "ui/widgets/view_switch.h"

#include "ui/base/buttons.h"
#include "ui/widgets/table.h"

void ViewSwitch::draw(std::string_view title, int column, float table_left, float top) {
  const auto halves = DrawF::DrawHeaderButtonDown(title, table_left + PubF::gHeaderLeft[column], top,
                                                  PubF::gHeaderWidth[column], back_.down() || on_.down());
  back_ = halves[0];
  on_ = halves[1];
}

bool ViewSwitch::turn(int& view, int views, Sound sound) const {
  const int step = back_.clicked(sound) ? views - 1 : on_.clicked(sound) ? 1 : 0;
  view = (view - 1 + step) % views + 1;
  return step != 0;
}
