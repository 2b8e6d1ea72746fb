#include "account/language_dialog.h"

#include "account/new_player.h"
#include "state/identity.h"
#include "ui/base/buttons.h"
#include "ui/base/dialog.h"

namespace {

struct Choice {
  int language;
  const char* name;  // in its own script, whatever the language is now
};
constexpr Choice languages[] = {{Language::english, "English"},
                                {Language::chinese, "繁體中文"},
                                {Language::simplified, "简体中文"},
                                {Language::japanese, "日本語"}};

}  // namespace

void LanguageDialog::draw() {
  float top = draw_dialog(ButLanguageClose, 460, 440, "Language").y + 80;
  for (const auto& [number, name] : languages) {
    draw_text_button(languages_[number], name, {505, top, 270}, {.ground = Ground::green});
    top += 90;
  }
}

void LanguageDialog::tap() {
  if (ButLanguageClose.clicked(SoundF::AudClick)) LoginScrF::gLoginScreen = 0;
  if (const auto language = languages_.clicked(SoundF::AudClick)) {
    PubF::gLang = *language;
    LoginScrF::SelectLang();
  }
}
