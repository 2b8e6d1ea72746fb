// Whether the home screen may ask the server by itself, and if not, why.
#pragma once
#include "core/lifetime.h"

namespace MainScrF {

class HomeRest {
 public:
  enum Reason { none, covered, shows_dialog, trains, has_just_opened, announces_result };
  Reason reason() const;

  float opening = 500;      // ms for which the screen has yet to stand open
  bool announcing = false;  // a race or a bet is over: the player is being told, or the result fetched
};
inline HomeRest& home_rest = of_login;

}  // namespace MainScrF
