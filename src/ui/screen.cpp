#include "ui/screen.h"

#include <utility>

#include "engine/pointer.h"
#include "net/pump.h"
#include "state/frame.h"
#include "ui/pass.h"
#include "ui/tap.h"

void GameScreen::gui() {
  PubF::CheckSystemProcess();
  PubF::draw_safely("The screen", [this] { Draw_Main(); });
  const bool film = plays_film();
  if (!film) PubF::Draw_PublicBox(PubF::gDefaultColor, save_delay_);
  NetProcessF::ConnectionRetry();
  CheckMsgBoxResult();
  if (PubF::gSystemProcessing && !film) return;
  Control2F::MousePos();
  MouseDown();
  MouseMove();
  if (CheckNewUserButton()) MouseUp();
}

void GameScreen::pause() { PubF::save_changes(); }
void GameScreen::quit() { PubF::save_changes(); }
void GameScreen::end() { forget_questions(this); }

void GameScreen::ask(std::string_view text, int mode, Answers answers, const ItemButtons& buttons) {
  ::ask(text, mode, std::move(answers), buttons, this);
}
void GameScreen::ask_for_text(int mode, const Presets& presets, std::function<void()> confirmed) {
  ::ask_for_text(mode, presets, std::move(confirmed), this);
}

bool GameScreen::back_pressed() {
  if (PubF::gSystemProcessing || !Pointer::back_pressed()) return false;
  SoundF::SoundPlay(0, SoundF::AudClose, SoundF::gSoundVolume, false);
  return true;
}
