// What a screen, a popup and a part of the home screen have in common: in every frame its time passes, it draws itself,
// and it takes the touch while nothing lies in front of it.
//
// Its own pictures are members, one line each. They cost nothing once they are no longer drawn:
//
//   const Texture Texicon_gift = load_picture("icon_gift");
#pragma once
#include "engine/pictures/resources.h"
#include "ui/base/tap.h"
#include "ui/dialogs/ask.h"

class Page {
 public:
  virtual ~Page() = default;

 protected:
  virtual void Init() {}         // once, before it is first drawn
  virtual void Update() {}       // every frame: counters of PubF::gTimeElapsed, polls, models, music, the back key
  virtual void Draw_Main() = 0;  // all of it, and where it can be touched. It may run at any time, and changes nothing:
                                 // what moves follows from the run time (ui/base/motion.h)

  // These only while nothing lies in front. Buttons look pressed and lists follow the finger by themselves.
  virtual void MouseUp() {}                           // what a tap does
  virtual bool CheckNewUserButton() { return true; }  // a guided new player may only tap what the lesson asks for

  // Like ::ask and ::ask_for_text, but the question ends with the page: its answers may use `this`.
  void ask(std::string_view text, int mode, Answers answers, const ItemButtons& buttons = {});
  void ask_for_text(int mode, const Presets& presets, std::function<void()> confirmed);

  void take_touch();
  void drop_questions();
};
