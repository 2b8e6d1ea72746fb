// What all screens of the game are made of. A screen is the one live component of its scene, and every screen runs the
// same pass, twice a frame: it draws itself, the shared layer follows, answers are read, and then the touch.
//
//   class RanchScreen final : public Screen { ... };
#pragma once
#include "engine/scene.h"
#include "ui/dialogs/ask.h"

class Screen : public Component {
 public:
  void start() final { Init(); }
  void update() final { Update(); }
  void gui() final;
  void pause() final;
  void quit() final;
  void end() final;

 protected:
  // save_delay: what has changed is written to the device after so many quiet ms; with 0 only when the game is left.
  explicit Screen(float save_delay = 1000) : save_delay_(save_delay) {}

  virtual void Init() {}               // once, when the scene has loaded
  virtual void Update() {}             // every frame: models, music, the back key
  virtual void Draw_Main() = 0;        // every pass: all of the screen, and where it can be touched
  virtual void CheckMsgBoxResult() {}  // every pass: what the player has answered, unless ask() says what to do

  // These three only while nothing lies in front. The touch has been read: they don't call Control2F::MousePos.
  virtual void MouseDown() {}
  virtual void MouseMove() {}
  virtual void MouseUp() {}
  virtual bool CheckNewUserButton() { return true; }  // a guided new player may only tap what the lesson asks for

  // While a film fills the screen, popups, boxes and requests wait, and only the film is touched.
  virtual bool plays_film() { return false; }

  // Like ::ask and ::ask_for_text, but the question ends with the screen.
  void ask(std::string_view text, int mode, Answers answers, const ItemButtons& buttons = {});
  void ask_for_text(int mode, const Presets& presets, std::function<void()> confirmed);

  // For Update: the back key was pressed while nothing lay in front. It sounds.
  static bool back_pressed();

 private:
  float save_delay_;
};
