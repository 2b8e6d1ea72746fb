#include "account/language_dialog.h"

#include "account/new_player.h"
#include "state/identity.h"
#include "ui/base/boxes.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"

namespace {

struct Language {
  int number;
  const char* name;  // in its own script, whatever the language is now
};
constexpr Language languages[] = {{2, "English"}, {1, "繁體中文"}, {3, "简体中文"}, {4, "日本語"}};

}  // namespace

void LanguageDialog::draw() {
  DrawF::Draw_Dark_BG();
  const BoxPlace box = BoxF::Draw_NewBox(7, 460, 440, true, "Language");
  ButLanguageClose = box.close_button();
  for (std::size_t i = 0; i < languages_.size(); ++i) {
    Button& button = languages_[i];
    const float top = box.y + 80 + 90 * float(i);
    button = DrawF::DrawTextButtonDown(languages[i].name, {}, box.x + 95, top, 270, button.down, 3);
  }
}

void LanguageDialog::press_buttons() {
  for (Button& button : languages_) press({&button});
  press({&ButLanguageClose});
}

void LanguageDialog::tap() {
  if (ButLanguageClose.clicked(SoundF::AudClick)) LoginScrF::gLoginScreen = 0;
  for (std::size_t i = 0; i < languages_.size(); ++i) {
    if (!languages_[i].clicked(SoundF::AudClick)) continue;
    PubF::gLang = languages[i].number;
    LoginScrF::SelectLang();
  }
}
