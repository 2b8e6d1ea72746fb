// The services of the phone.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace Device {
Point screen_size();  // in pixels
const std::string& data_folder();
std::string id();               // made once, then kept
std::string system_language();  // "English", "Chinese", "Japanese" ...
void set_quality(int level);    // 1 low, 2 standard, 3 high
int quality();
void set_sleep_timeout(int seconds);  // 0: the screen never sleeps
void set_multi_touch(bool on);
void set_run_in_background(bool on);

bool open_link(std::string_view link);  // http and https only; false when refused or when nothing can open it
bool share_file(std::string_view path, std::string_view text);
void capture_screen(std::string_view path);  // written at the end of the frame
Texture load_file(std::string_view path);    // a picture file of the data folder; none when it cannot be read
}  // namespace Device
