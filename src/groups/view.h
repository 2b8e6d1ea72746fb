// One of the views of the group scene. It lives as long as the scene does.
#pragma once
#include "engine/pictures/resources.h"
#include "ui/base/buttons.h"

namespace UserGroupF {

class View {
 public:
  virtual ~View() = default;
  virtual void draw() = 0;
  virtual void take_tap() = 0;

 protected:
  // In the top bar. It takes a touch a little around its picture.
  static void draw_top_button(Button& button, Texture picture, float left, ButtonLook look = {});
};

}  // namespace UserGroupF
