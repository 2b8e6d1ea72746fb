// The sources of a scene, with a sound card that plays into nothing and without any.
#include <SDL.h>
#include <gtest/gtest.h>

#include <fstream>

#include "engine/platform/sound.h"
#include "tests/support/faults.h"
#include "tests/support/phone.h"
#include "tests/support/scratch_folder.h"

namespace {

// Half a second of silence.
void write_wav(const std::string& file) {
  constexpr std::uint32_t rate = 44100, size = rate;
  const auto number = [](std::uint32_t value, int bytes) {
    std::string text;
    for (int i = 0; i < bytes; ++i) text += char(value >> (8 * i));
    return text;
  };
  std::ofstream(file, std::ios::binary) << "RIFF" << number(36 + size, 4) << "WAVEfmt " << number(16, 4) << number(1, 2)
                                        << number(1, 2) << number(rate, 4) << number(rate * 2, 4) << number(2, 2)
                                        << number(16, 2) << "data" << number(size, 4) << std::string(size, '\0');
}

void check_sources(Phone& phone) {
  const Sound click = load_sound("click"), music = load_sound("music");
  ASSERT_TRUE(click);
  EXPECT_EQ(load_sound("click"), click);
  EXPECT_FALSE(load_optional_sound("perhaps"));
  EXPECT_FALSE(load_sound("nothing"));
  AudioSource source = add_audio_source(), second = add_audio_source();
  EXPECT_FALSE(source.playing());
  source.play(music, 0.2f);
  second.play(click, 1);  // only one is decoded while it plays, and the other must not take that from it
  phone.run(2);
  EXPECT_EQ(second.sound(), click);
  second.stop();
  EXPECT_EQ(source.sound(), music);
  EXPECT_FLOAT_EQ(source.volume(), 0.2f);
  source.play_once(click, 0.1f);
  EXPECT_EQ(source.sound(), click);
  source.stop();
  EXPECT_FALSE(source.playing());
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(add_audio_source());
  EXPECT_FALSE(add_audio_source());
  source.play(music, 1);
  phone.show([] {});
  EXPECT_FALSE(source);
  EXPECT_FALSE(source.playing());
}

}  // namespace

TEST(Sound, EndsWithItsScene) {
  const ExpectedFault fault("no sound nothing");
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  const ScratchFolder scratch;
  const std::string folder = scratch.path.string();
  std::filesystem::create_directories(folder + "/sounds");
  for (const char* const name : {"click", "music"}) write_wav(folder + "/sounds/" + name + ".wav");
  for (const auto output : {EngineOptions::recorded, EngineOptions::offscreen}) {
    Phone phone({.output = output, .content_folder = folder, .sound = true, .first_scene = ""});
    check_sources(phone);
  }
}

TEST(Sound, ComesWithACardThatWasNotThereAtFirst) {
  setenv("SDL_AUDIODRIVER", "none", 1);
  Phone phone({.output = EngineOptions::offscreen, .sound = true, .first_scene = ""});
  for (int scene = 0; scene < 3; ++scene) {
    phone.show([] {});
    EXPECT_TRUE(add_audio_source());
  }
  EXPECT_FALSE(SDL_WasInit(SDL_INIT_AUDIO));
  EXPECT_TRUE(SDL_WasInit(SDL_INIT_EVENTS)) << "his taps still come";
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  phone.show([] {});
  EXPECT_TRUE(add_audio_source());
  EXPECT_TRUE(SDL_WasInit(SDL_INIT_AUDIO));
}
