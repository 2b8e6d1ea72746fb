// Pictures by name. A missing one is "none", which draws nothing; to ask for it is a fault, unless it is optional.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/platform/pixels.h"

// A handle: copying it is free. None by default.
class Texture {
 public:
  explicit operator bool() const { return id_ != 0; }
  int width() const;  // in units of the design; 0 for none
  int height() const;
  const std::string& name() const;
  bool operator==(const Texture&) const = default;

 private:
  friend struct Pictures;
  std::uint32_t id_ = 0;
};

Texture load_picture(std::string_view name);
Texture load_optional_picture(std::string_view name);
Texture make_picture(std::string_view name, const Pixels& pixels);  // name: what a recording calls it
void release_picture(Texture& texture);                             // leaves none behind
Pixels read_pixels(Texture texture);                                // one for each unit, as width() and height() say
Pixels resize(const Pixels& pixels, int width, int height);
