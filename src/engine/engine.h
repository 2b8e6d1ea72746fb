// The frame: input is read once, the scene updates, exactly two GUI passes follow, and the picture is shown.
#pragma once
#include <string>

#include "core/geometry.h"
#include "engine/platform/clock.h"

struct EngineOptions {
  int width = 1280, height = 720;
  enum Output { window, offscreen, recorded } output = window;  // recorded: nothing is drawn, only written down
  std::string data_folder{};                                    // empty: the platform's place for this program
  std::string content_folder{};                                 // empty: beside the program
  bool sound = true;
  bool record = false;                   // write down what is drawn beside drawing it
  std::string first_scene = "LoginScr";  // may be empty
};

namespace Engine {
bool start(const EngineOptions& options);  // false when it cannot run; the reason is in the log
EngineOptions::Output output();            // off screen where a window was wanted and there is no display
bool frame();                              // one frame in real time; false when the player closed the game
void frame(float seconds);                 // one frame that lasts so long, for tests
void frame_unseen(float seconds);          // the same without its picture, to get on quickly
void stop();                               // quit and end of the scene, then everything is released
}  // namespace Engine
