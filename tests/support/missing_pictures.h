// The names of pictures and sounds that the game has asked for in vain.
#pragma once
#include <string>

#include "engine/pictures/resources.h"

// Control characters have no letter picture, and a style of the silks has two layers, one or none.
inline bool may_be_missing(const std::string& name) {
  return (name.starts_with("ENG_") && std::stoi(name.substr(4)) <= ' ') || name.ends_with("-1") || name.ends_with("-2");
}

inline std::string missing_pictures() {
  std::string missing;
  for (const std::string& name : missing_resources())
    if (!may_be_missing(name)) missing += name + ' ';
  return missing;
}
