// One of the views of the group scene. It lives as long as the scene does.
#pragma once
#include "engine/pictures/resources.h"
#include "ui/base/tap.h"

namespace UserGroupF {

class View {
 public:
  virtual ~View() = default;
  virtual void draw() = 0;
  virtual void take_tap() = 0;

 protected:
  // A button in the top bar; `lit` pulses if a time is given. It takes a touch a little around its picture.
  static void draw_top_button(Button& button, Texture picture, float left, bool lit = false, float time_elapsed = 0);
};

}  // namespace UserGroupF
