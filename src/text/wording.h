// One text in the four languages of the game. Tables of texts hold a row of this kind for each.
#pragma once
#include <string_view>

struct Wording {
  std::string_view chinese, simplified, japanese, english;  // {}: this language has no text here, not even an empty one

  constexpr std::string_view in(int language) const {
    switch (language) {
      case 1: return chinese;
      case 3: return simplified;
      case 4: return japanese;
      default: return english;
    }
  }
};
