// The services of the phone.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "core/geometry.h"

namespace Device {
Point screen_size();  // in pixels
const std::string& data_folder();
std::string place_of(std::string_view path);  // a name alone stands for a file of the data folder
std::string locale();                         // as in "zh_HK"
std::string id();                             // made once, then kept
std::string system_language();                // "English", "Chinese", "Japanese" ...
void set_quality(int level);                  // 1 low, 2 standard, 3 high
int quality();
int usual_quality();                  // until the player chooses: high where a graphics card draws, else standard
void set_sleep_timeout(int seconds);  // 0: the screen never sleeps
void set_multi_touch(bool on);
void set_run_in_background(bool on);

void open_link(std::string_view link);  // http and https only
void open_app(std::string_view link);   // by its own kind of link, if it is there
void share_file(std::string_view path, std::string_view text);
std::optional<std::string> take_unopened();  // a link or a file that nothing has opened, once that is known
void capture_screen(std::string_view path);  // written at the end of the frame

// For the frame
void start(Point screen, std::string_view data_folder, bool graphics_card = false);
void set_screen_size(Point size);
bool runs_in_background();
std::string take_capture();     // where the picture of this frame shall go; "" when none was asked for
void pretend_to_open(bool on);  // links and files are only written down, for tests
const std::vector<std::string>& opened();
}  // namespace Device
