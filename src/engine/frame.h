// What the frame asks of the engine's parts, in the order of a frame. Screens have no use for it.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "engine/gui/recording.h"

namespace Pointer {
void sample();
std::string take_typed();  // what was typed since the last frame; see Key for what is no letter
}  // namespace Pointer

// Keys that edit travel within the typed text.
namespace Key {
inline constexpr char left = 2, right = 6, home = 1, end = 5, back = '\b', enter = '\r', erase = 127;
}

namespace Gui {
void begin_pass(bool shown);  // resets colour, transform, clips and scroll view
void end_pass();
}  // namespace Gui

namespace Recording {
void start(bool wanted);
void clear();
inline bool on = false;
void note(Drawn::Kind kind, std::string_view name, Rect on_screen, Color color);
void note_opened(std::string_view what);
}  // namespace Recording

namespace Scenes {
void change();  // to the one that was asked for, if any
void update(float seconds);
void gui();
void pause();
void resume();
void stop();
}  // namespace Scenes

namespace Sounds {
void start(std::string_view folder, bool wanted);
void update();  // starts the clips that have been read meanwhile
void pause(bool on);
void end_scene();
void stop();
}  // namespace Sounds

void note_missing(std::string_view resource);

namespace Preferences {
void open(std::string_view folder);
}

namespace Device {
void start(Point screen, std::string_view data_folder);
bool runs_in_background();
std::string locale();        // as in "zh_HK"
std::string take_capture();  // where the picture of this frame shall go; "" when none was asked for
}  // namespace Device

namespace WebPictures {
void stop();
}
