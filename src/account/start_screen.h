// The first scene, "LoginScr". Whoever comes back to it has ended his login: nothing of it is left, and nothing is
// asked of the server until the next tap, unless a request that ended in doubt has led here.
#pragma once
#include "account/language_dialog.h"
#include "account/secretaries.h"
#include "content/scenes/start.h"
#include "engine/pictures/resources.h"
#include "ui/screen.h"

class StartScreen final : public Screen {
 public:
  StartScreen() : Screen(0) {}  // it writes nothing to the device
  ~StartScreen() override { forget_gallop(); }

 private:
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  void log_in_anew();
  void show_race();
  void draw_poster() const;
  void draw_title() const;

  bool is_seen_ = false, has_race_ = false;
  float cut_ = -1;  // -1 the poster, 0 black, 1 the race
  LanguageDialog languages_;
  SecretaryDialog secretaries_;
  Button ButStart, ButMailToGM, ButRecover;
  const Texture TexLC_btn_data_input = load_picture("LC_btn_data_input");
  const Texture title_ = load_picture("LC_title");
  Sound AudBGMusic;
};
