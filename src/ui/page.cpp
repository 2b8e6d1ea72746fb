#include "ui/page.h"

#include <utility>

#include "engine/gui/gui.h"

void Page::ask(std::string_view text, int mode, Answers answers, const ItemButtons& buttons) {
  ::ask(text, mode, std::move(answers), buttons, this);
}

void Page::ask_for_text(int mode, const Presets& presets, std::function<void()> confirmed) {
  ::ask_for_text(mode, presets, std::move(confirmed), this);
}

void Page::drop_questions() { forget_questions(this); }

void Page::take_touch() {
  if (!Gui::takes_input()) return;
  Touch::read();
  if (CheckNewUserButton()) MouseUp();
}
