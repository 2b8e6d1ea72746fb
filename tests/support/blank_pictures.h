// Pictures of a given size with nothing on them, and where the last frame drew them.
#pragma once
#include <string_view>
#include <vector>

#include "engine/gui/recording.h"
#include "engine/pictures/resources.h"

inline Texture blank(std::string_view name, int width, int height) {
  return make_picture(name, {width, height, std::vector<std::uint8_t>(std::size_t(width * height * 4))});
}

inline std::vector<Drawn> drawn_as(std::string_view name) {
  std::vector<Drawn> found;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.kind != Drawn::text && drawn.name == name) found.push_back(drawn);
  return found;
}
