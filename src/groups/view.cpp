#include "groups/view.h"

#include "ui/base/buttons.h"
#include "ui/base/scroll.h"

void UserGroupF::View::draw_top_button(Button& button, Texture picture, float left, bool lit, float time_elapsed) {
  DrawF::DrawButtonDown(picture, left, 1, 55, 40, button.down(), lit, time_elapsed, false);
  button = DrawF::touchable({left - 10, 1, 80, 50});
}
