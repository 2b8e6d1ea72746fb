// The panel that slides up over the race: the picture of a camera that rides with one runner, and a button for each.
#pragma once
#include "race/scene/presentation.h"
#include "ui/base/tap.h"

class InsetPanel {
 public:
  explicit InsetPanel(Presentation& shown) : shown_(shown) {}

  void toggle();
  bool fully_up() const;
  void update(float ms);  // it slides
  void draw();
  void MouseUp();

 private:
  void draw_runner_button(int runner, int left, int top);

  Presentation& shown_;
  float lRaceCameraTop = 0;
  Button ButRaceCameraPos;
  Buttons ButRaceCameraNo;

  const Texture Texcamera_change = load_picture("camera_change");
  const Texture Texfocus_circle_light = load_picture("focus_circle_light");
  const Texture Texfocus_circle_Mine = load_picture("focus_circle_Mine");
  const Texture Texfocus_circle_OtherP = load_picture("focus_circle_OtherP");
};
