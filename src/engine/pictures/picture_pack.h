// The pictures that the build has packed: finds them by name and unpacks them.
#pragma once
#include <span>
#include <string>
#include <string_view>

#include "engine/pictures/pack.h"
#include "engine/pictures/resources.h"

namespace PicturePack {
void open(const std::string& path);
void close();
std::span<const PackEntry> entries();
const PackEntry* find(std::string_view name);         // null when there is none
Pixels unpack(const PackEntry& entry, int fineness);  // with so many pixels along a unit, or as few as it has
}  // namespace PicturePack
