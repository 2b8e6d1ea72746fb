// What depends on the language that is set: the links of the game's pages, the endings of picture names, the fonts. And
// the set-up of the platform, once a run.
#pragma once
#include <string>

#include "core/checked.h"
#include "engine/gui/gui.h"
#include "state/connection.h"
#include "state/deployment.h"

namespace LangF {

inline std::string gAndroidInAppRSA = Deployment::store_key;  // public key of the store's billing

// Pages of the game, empty until a language is set. Those with "App" name the same page for Facebook's own app.
inline std::string gFacebookLink, gFacebookAppLink, gFacebookExchange, gFacebookAppExchange, gServerAgreementLink,
    gYoutubeHelpLink, gSocialMediaLink, gDiscordLink, gGuessWinLink, gKeyWinLink;

void ChangeLang();  // after PubF::gLang has changed

}  // namespace LangF

namespace PubF {

inline Array<Gui::Skin, 5> MainSkin;  // by language
void PlatformSetup();

}  // namespace PubF
