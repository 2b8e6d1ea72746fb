// The settings box. Switches count at once; language and graphics when the box is closed.
#include "account/new_player.h"
#include "core/date.h"
#include "core/log.h"
#include "core/text.h"
#include "engine/platform/device.h"
#include "state/identity.h"
#include "storage/save_data.h"
#include "text/messages.h"
#include "ui/base/hooks/services.h"
#include "ui/base/language.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace PubF;

namespace {

void save() {
  SaveDataF::SaveSetting();
  SaveDataF::gNeedSaveData = true;
}

// An option with two values, each with its picture
struct Switch {
  const TxtF::Label& title;
  Point place;
  int& value;
  int first, second;
  const Texture &first_picture, &second_picture;
  void (*changed)() = nullptr;
};

void silence_music() {
  if (SoundF::gBGMusic == 0) SoundF::AudSource[1].stop();
}
void log_weight_unit() { log_line("gWeightDisplay=" + CStr(gWeightDisplay)); }

const Switch switches[] = {
    {TxtF::Setting_BackMusic, {260, 210}, SoundF::gBGMusic, 1, 0, Texbtn_setting_on, Texbtn_setting_off, silence_music},
    {TxtF::Setting_Sound, {490, 210}, SoundF::gSoundOpen, 1, 0, Texbtn_setting_on, Texbtn_setting_off},
    {TxtF::Setting_TrainingHints, {260, 340}, gStopTrainingHints, 0, 1, Texbtn_setting_on, Texbtn_setting_off},
    {TxtF::Setting_WeightDisplay,
     {490, 340},
     gWeightDisplay,
     1,
     2,
     Texbtn_setting_lbs,
     Texbtn_setting_kg,
     log_weight_unit},
};

void flip(const Switch& option) {
  option.value = option.value == option.first ? option.second : option.first;
  if (option.changed) option.changed();
  save();
}

// In the order of their numbers, from 1
struct LanguageButton {
  const Texture &on, &off;
};
const LanguageButton languages[] = {{Texbtn_setting_language_on_Chi, Texbtn_setting_language_off_Chi},
                                    {Texbtn_setting_language_on_Eng, Texbtn_setting_language_off_Eng},
                                    {Texbtn_setting_language_on_Sim, Texbtn_setting_language_off_Sim},
                                    {Texbtn_setting_language_on_Jpn, Texbtn_setting_language_off_Jpn}};

// The three places of one picture; where they can be touched, on the design
struct GraphicsLevel {
  const Texture& picture;
  float left, width;
};
const GraphicsLevel levels[] = {
    {Texbtn_setting_LD, 850, 70}, {Texbtn_setting_SD, 922, 80}, {Texbtn_setting_HD, 1004, 70}};

void draw_title(std::string_view title, float left, float top) {
  BoxF::Draw_TitleBar(left, top, 150, 36, "", 0.8f, Colors::caption, Colors::white);
  draw_text(title, left + 6, top + 2, 140, 36, {.size = 0.8f, .align = Align::centre, .fit = true});
}

void draw_clock(float left, float top) {
  draw_title(TxtF::Setting_SysTime, left, top);
  draw_text("HKT : " + Right(DateToStr(getCurDateTime()), 14), left + 4, top + 30, 400, 60);
}

void erase_account() {
  SaveDataF::DeleteAll();
  LoadingBoxF::BackScene(0);
}

// Only then, so that the notice and all around it are still in the old one
void restart_in(int language) {
  gLang = language;
  LoginScrF::UpdateLang();
  SaveDataF::SaveSetting();
  SaveDataF::DataSave();  // he has been told of a restart, and the start screen has no quiet moment to write in
  LoadingBoxF::BackScene(0);
}

class SettingsBox final : public Popup {
  void Draw_Main() override {
    const BoxPlace box = draw_dialog(ButSettingClose, 1000, 500, TxtF::FuncList_Setting);
    draw_text_button(ButService, TxtF::Setting_ServiceAgree, {box.x + 20, box.y + 80, 180}, {.ground = Ground::gold});
    draw_text_button(ButReset, TxtF::Setting_ResetAccount, {box.x + 20, box.y + 150, 180}, {.ground = Ground::gold});
    draw_languages(box.x + 35, box.y + 240);
    BoxF::Draw_NewBox(Colors::field, box.x + 220, box.y + 45, 780, 455, false);
    draw_clock(box.x + 260, box.y + 80);
    for (int i = 0; const Switch& option : switches) {
      const float left = box.x + option.place.x, top = box.y + option.place.y;
      const Texture picture = option.value == option.first ? option.first_picture : option.second_picture;
      draw_title(option.title, left, top);
      draw_button(ButSwitch[i++], picture, {left, top + 40, 130, 40});
    }
    draw_graphics(box.x + 720, box.y + 210);
  }

  void draw_languages(float left, float top) {
    draw_title(TxtF::Setting_Lang, left, top);
    for (int number = 1; const auto& [on, off] : languages) {
      const Texture picture = number == gTempLang ? on : off;
      draw_button(ButLanguage[number], picture, {left, top + 40 + 48 * float(number - 1), 150, 48});
      ++number;
    }
  }

  void draw_graphics(float left, float top) {
    draw_title(TxtF::Setting_Graphic, left, top);
    for (int number = 1; const GraphicsLevel& level : levels) {
      if (number == gTempDisplayLevel) DrawF::DrawSimpleTexture(level.picture, left, top + 40, 200, 40);
      ButGraphic[number++] = DrawF::touchable({level.left, top + 40, level.width, 40});
    }
  }

  void MouseUp() override {
    if (ButSettingClose.clicked(SoundF::AudClose)) return leave();
    if (ButService.clicked(SoundF::AudSelect)) return EtceteraF::ShowWeb(LangF::gServerAgreementLink);
    if (ButReset.clicked(SoundF::AudSelect)) return ask_to_reset();
    if (const auto i = ButSwitch.clicked()) {
      flip(switches[*i]);
      return SoundF::play(SoundF::AudClick);  // or not, as he has just chosen
    }
    if (const auto level = ButGraphic.clicked(SoundF::AudClick)) gTempDisplayLevel = *level;
    if (const auto language = ButLanguage.clicked(SoundF::AudClick)) gTempLang = *language;
  }

  void leave() {
    if (gTempDisplayLevel != gDisplayLevel) {
      gDisplayLevel = gTempDisplayLevel;
      Device::set_quality(gDisplayLevel);
      save();
    }
    if (gTempLang == gLang) return close();
    ask(TxtF::getMsg("Setting_ChangeLang"), BoxMode::notice,
        {.closed = [language = gTempLang] { restart_in(language); }});
  }

  void ask_to_reset() {
    const auto ask_again = [this] {
      ask(TxtF::getMsg("Setting_ConfirmReset"), BoxMode::confirm, {.confirmed = erase_account});
    };
    ask(TxtF::getMsg("Setting_Reset"), BoxMode::confirm, {.confirmed = ask_again});
  }

  int gTempLang = gLang, gTempDisplayLevel = gDisplayLevel;
  Button ButSettingClose, ButService, ButReset;
  Buttons ButSwitch, ButGraphic, ButLanguage;
};

}  // namespace

std::unique_ptr<Popup> SettingF::make_popup() { return std::make_unique<SettingsBox>(); }
