// What the player's settings change: which sounds play, the language's links and names.
#include <gtest/gtest.h>

#include "core/text.h"
#include "state/identity.h"
#include "tests/support/phone.h"
#include "ui/base/language.h"
#include "ui/base/sound.h"

TEST(Sounds, FollowTheSwitches) {
  Phone phone;
  SoundF::Prepare_AudioChannel(4);
  const Sound first{1}, second{2};
  struct Case {
    int channel, music, effects, graphics;
    bool loop;
    Sound playing;  // after both have been asked for
  };
  for (const Case& c :
       {Case{0, 0, 1, 1, false, second},  // an effect cuts the last one off
        Case{0, 1, 0, 2, false, {}}, Case{0, 1, 1, 2, true, first}, Case{1, 1, 0, 2, false, first},  // music goes on
        Case{1, 0, 1, 2, true, {}}, Case{2, 1, 1, 1, true, {}}, Case{3, 1, 1, 2, true, first}}) {
    SoundF::gBGMusic = c.music;
    SoundF::gSoundOpen = c.effects;
    PubF::gDisplayLevel = c.graphics;
    SoundF::SoundPlay(c.channel, first, 0.1f, c.loop);
    SoundF::SoundPlay(c.channel, second, 0.2f, c.loop);
    AudioSource& source = SoundF::AudSource[c.channel];
    EXPECT_EQ(source.sound(), c.playing) << c.channel;
    EXPECT_TRUE(!c.playing || source.volume() == 0.2f);
    SoundF::StopAllSound();
    EXPECT_FALSE(source.playing());
  }
  phone.show([] {});
  SoundF::SoundPlay(0, first, 0.1f, false);  // its scene has gone
  EXPECT_FALSE(SoundF::AudSource[0].playing());
}

TEST(Language, DecidesLinksAndEndings) {
  using namespace Language;
  PubF::gLang = 0;
  LangF::ChangeLang();
  EXPECT_EQ(PubF::gLangStr, "_Eng");
  EXPECT_EQ(LangF::gFacebookLink, "");
  std::string links;
  for (const auto& [language, ending] :
       {std::pair{int(chinese), "_Chi"}, {simplified, "_Sim"}, {japanese, "_Jpn"}, {english, "_Eng"}}) {
    PubF::gLang = language;
    LangF::ChangeLang();
    EXPECT_EQ(PubF::gLangStr, ending);
    EXPECT_EQ(LangF::gFacebookLink == links, language == simplified || language == english);
    links = LangF::gFacebookLink;
  }
}
