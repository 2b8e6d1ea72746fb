// One text in the four languages of the game. Tables of texts hold a row of this kind for each.
#pragma once
#include <string_view>

#include "state/language.h"

struct Wording {
  std::string_view chinese, simplified, japanese, english;  // {}: this language has no text here, not even an empty one

  constexpr std::string_view in(int language) const {
    switch (language) {
      case Language::chinese: return chinese;
      case Language::simplified: return simplified;
      case Language::japanese: return japanese;
      default: return english;
    }
  }
};
