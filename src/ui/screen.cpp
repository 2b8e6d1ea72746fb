#include "ui/screen.h"

#include <utility>

#include "engine/platform/pointer.h"
#include "state/frame.h"
#include "ui/base/tap.h"
#include "ui/pass.h"

void Screen::gui() {
  PubF::CheckSystemProcess();
  PubF::draw_safely("The screen", [this] { Draw_Main(); });
  const bool film = plays_film();
  if (!film) PubF::Draw_PublicBox(PubF::gDefaultColor, save_delay_);
  CheckMsgBoxResult();
  if (PubF::gSystemProcessing && !film) return;
  Control2F::MousePos();
  MouseDown();
  MouseMove();
  if (CheckNewUserButton()) MouseUp();
}

void Screen::pause() { PubF::save_changes(); }
void Screen::quit() { PubF::save_changes(); }
void Screen::end() { forget_questions(this); }

void Screen::ask(std::string_view text, int mode, Answers answers, const ItemButtons& buttons) {
  ::ask(text, mode, std::move(answers), buttons, this);
}
void Screen::ask_for_text(int mode, const Presets& presets, std::function<void()> confirmed) {
  ::ask_for_text(mode, presets, std::move(confirmed), this);
}

bool Screen::back_pressed() {
  if (PubF::gSystemProcessing || !Pointer::back_pressed()) return false;
  SoundF::SoundPlay(0, SoundF::AudClose, SoundF::gSoundVolume, false);
  return true;
}
