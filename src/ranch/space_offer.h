// The offer of more room for medals, in the stable or on the ranch: a picture, two lines and the price.
#pragma once
#include <string_view>

#include "engine/pictures/resources.h"
#include "ui/base/tap.h"

struct SpaceOffer {
  void draw(Texture picture, std::string_view first_line, std::string_view second_line, int medals);

  Button ButAddSpace, ButClose;
};
