// Reads and writes picture files, for screen shots and pictures from the web.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "engine/pictures/resources.h"

Pixels decode_image(std::span<const std::uint8_t> file);  // PNG or JPEG; empty when it is neither, or damaged
Pixels read_image(const std::string& path);
bool write_png(const std::string& path, const Pixels& pixels);

namespace Device {
Texture load_file(std::string_view path);  // a picture file of the data folder; none when it cannot be read
}
