// The frame: scenes that take over, the pointer between two frames, and what is kept on the device.
#include <SDL.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/gui/gui.h"
#include "engine/platform/preferences.h"
#include "tests/support/faults.h"
#include "tests/support/phone.h"
#include "tests/support/scratch_folder.h"

namespace {

std::string steps;

struct Steps : Component {
  void start() override {
    steps += "start ";
    EXPECT_LT(load_progress(), 1);
  }
  void update() override { steps += "update "; }
  void gui() override {
    steps += "gui ";
    throw std::runtime_error("only this pass");
  }
  void quit() override { steps += "quit "; }
  void end() override { steps += "end "; }
};
constexpr SceneRow steps_scene{"Steps", make_component<Steps>, [] { steps += "content "; }};

}  // namespace

TEST(Scenes, TakeOverBetweenFrames) {
  const ExpectedFault fault("Steps gui: only this pass");
  {
    Phone phone;
    EXPECT_FALSE(load_scene("Nowhere"));
    phone.show([] {
      load_scene(steps_scene);
      EXPECT_LT(load_progress(), 1);
      EXPECT_EQ(shown_scene(), "Test");
    });
    EXPECT_EQ(steps, "");
    phone.frame();
    EXPECT_EQ(steps, "content start update gui gui ");
    EXPECT_EQ(load_progress(), 1);
    EXPECT_EQ(shown_scene(), "Steps");
    steps.clear();
  }
  EXPECT_EQ(steps, "quit end ");
}

TEST(Pointer, ShowsEachPressAndReleaseForAFrame) {
  Phone phone;
  Pointer::press({10, 20});
  Pointer::move({30, 40});
  Pointer::release();
  Pointer::press({50, 60});
  const std::pair<bool, Point> frames[] = {{true, {10, 20}}, {false, {30, 40}}, {true, {50, 60}}, {true, {50, 60}}};
  for (const auto& [down, place] : frames) {
    phone.frame();
    EXPECT_EQ(Pointer::down(), down);
    EXPECT_EQ(Pointer::place(), place);
  }
  Pointer::reset();
  phone.frame();
  EXPECT_FALSE(Pointer::down());
  Pointer::press_back();
  phone.frame();
  EXPECT_TRUE(Pointer::back_pressed());
  phone.frame();
  EXPECT_FALSE(Pointer::back_pressed());
}

TEST(Preferences, OutliveTheGameAndSurviveDamage) {
  const ScratchFolder scratch;
  const std::string folder = scratch.path.string();
  const auto run = [&](auto check) {
    Phone phone({.output = EngineOptions::recorded, .data_folder = folder, .first_scene = ""});
    check();
  };
  std::string id;
  run([&] {
    Preferences::set("a\nb", std::string("1\0\n2", 4));
    Preferences::set("gone", "x");
    Preferences::remove("gone");
    id = Device::id();
  });
  run([&] {
    EXPECT_EQ(Preferences::get("a\nb"), std::string("1\0\n2", 4));
    EXPECT_EQ(Preferences::get("gone", "none"), "none");
    EXPECT_EQ(Device::id(), id);
    Preferences::set("last", "text");
  });
  std::filesystem::resize_file(folder + "/kept_texts", std::filesystem::file_size(folder + "/kept_texts") - 3);
  run([&] {
    EXPECT_TRUE(Preferences::has("a\nb"));
    EXPECT_FALSE(Preferences::has("last"));
    EXPECT_TRUE(std::filesystem::exists(folder + "/kept_texts.damaged"));
  });
}

TEST(Device, KeepsItsIdWhereNothingCanBeWritten) {
  Phone phone({.output = EngineOptions::recorded, .data_folder = "/dev/null/nowhere", .first_scene = ""});
  const std::string id = Device::id();
  EXPECT_EQ(id.size(), 32u);
  EXPECT_EQ(Device::id(), id);
}

// A display that is named and does not answer is as good as none. Then the player leaves the game and closes it.
TEST(Engine, DrawsOffScreenForADeadDisplayAndEndsInTheBackground) {
  for (const char* const name : {"WAYLAND_DISPLAY", "SDL_VIDEODRIVER"}) unsetenv(name);
  setenv("DISPLAY", ":9999", 1);
  Phone phone({.sound = false, .first_scene = ""});
  EXPECT_EQ(Engine::output(), EngineOptions::offscreen);
  const auto send = [](SDL_EventType type) {
    SDL_Event event{.type = type};
    SDL_PushEvent(&event);
  };
  send(SDL_APP_WILLENTERBACKGROUND);
  EXPECT_TRUE(Engine::frame());
  send(SDL_QUIT);
  EXPECT_FALSE(Engine::frame());
}

TEST(Device, OpensWebLinksOnly) {
  Phone phone;
  Device::open_link("HTTPS://example.com/a?b=c&d");
  EXPECT_EQ(Device::take_unopened(), std::nullopt);
  for (const char* const link : {"file:///etc/passwd", "http:/x", "https://a b", "-x", "", "javascript:1"}) {
    Device::open_link(link);
    EXPECT_EQ(Device::take_unopened(), link);
  }
  EXPECT_EQ(Recording::opened(), std::vector<std::string>{"HTTPS://example.com/a?b=c&d"});
}

// Without a desktop, and with one that has no browser. Another app need not be there.
TEST(Device, TellsWhatNothingHasOpened) {
  Phone phone;
  Device::pretend_to_open(false);
  const std::string folder = Device::data_folder(), opener = folder + "/xdg-open", link = "https://example.com";
  setenv("PATH", folder.c_str(), 1);
  Device::open_link(link);
  EXPECT_EQ(Device::take_unopened(), link);

  std::ofstream(opener) << "#!/bin/sh\nexit 3\n";
  std::filesystem::permissions(opener, std::filesystem::perms::owner_all);
  Device::open_app("social://page");
  Device::open_link(link);
  std::optional<std::string> told;
  while (!told) told = Device::take_unopened();
  EXPECT_EQ(told, link);
}
