#include "ui/base/language.h"

#include "core/text.h"
#include "engine/platform/device.h"
#include "state/identity.h"

namespace LangF {

void ChangeLang() {
  constexpr const char* endings[] = {"_Chi", "_Eng", "_Sim", "_Jpn"};
  using enum Gui::Forms;
  constexpr Gui::Forms forms[] = {traditional, traditional, simplified, japanese};
  const int language = PubF::gLang;
  if (language < Language::chinese || language > Language::japanese) return;
  PubF::gLangStr = endings[language - 1];
  if (language != Language::english) Gui::use_forms(forms[language - 1]);  // English leaves them as they are
  const Deployment::Pages& pages = Language::is_chinese(language) ? Deployment::chinese : Deployment::english;
  gFacebookLink = pages.community;
  gFacebookAppLink = pages.community_id;
  gFacebookExchange = pages.group;
  gFacebookAppExchange = pages.group_id;
  gServerAgreementLink = Deployment::terms;
  gYoutubeHelpLink = pages.help_videos;
  gSocialMediaLink = pages.social_media;
  gDiscordLink = Deployment::chat_community;
  gGuessWinLink = pages.second_chat;
  gKeyWinLink = pages.billboard;
}

}  // namespace LangF

void PubF::PlatformSetup() {
  Device::set_sleep_timeout(0);
  Device::set_multi_touch(false);
  gDeviceType = 2;
  gDevice = "Android";
  Device::set_run_in_background(false);
  Device::set_quality(gDisplayLevel);
  const Gui::Skin chinese = Gui::load_skin("ChiSkin");
  MainSkin[Language::chinese] = MainSkin[Language::simplified] = MainSkin[Language::japanese] = chinese;
  MainSkin[Language::english] = Gui::load_skin("EngSkin");
  gDeviceLang = Device::system_language();
}
