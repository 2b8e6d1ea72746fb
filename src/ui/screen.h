// A screen is the one live component of its scene, and every screen runs the same frame: time passes, for what lies in
// front and for itself; then it draws itself and the shared layer, and takes the touch. What it overrides is in
// ui/page.h.
//
//   class RanchScreen final : public Screen { ... };
#pragma once
#include "engine/scene.h"
#include "ui/page.h"

class Screen : public Component, public Page {
 public:
  void start() final;  // one sound channel is ready when Init runs
  void update() final;
  void gui() final;
  void pause() final;
  void resume() final;
  void resize() final;  // the design space fills the window, whatever its size
  void quit() final;
  void end() final { drop_questions(); }

 protected:
  // save_delay: what has changed is written to the device after so many quiet ms; with 0 only when the game is left.
  explicit Screen(float save_delay = 500) : save_delay_(save_delay) {}

  // While a film fills the screen, popups, boxes and requests wait, and only the film is touched.
  virtual bool plays_film() { return false; }

  // For Update: the back key was pressed while nothing lay in front. It sounds.
  static bool back_pressed();

 private:
  float save_delay_;
};
