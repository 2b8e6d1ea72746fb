#include "groups/view.h"

void UserGroupF::View::draw_top_button(Button& button, Texture picture, float left, ButtonLook look) {
  look.reach = {left - 10, 1, 80, 50};
  draw_button(button, picture, {left, 1, 55, 40}, look);
}
