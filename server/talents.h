// What a young horse is good at: one skill for each star above two, by its kind. They come out in the stable.
#pragma once
#include <string>
#include <vector>

#include "core/text.h"
#include "server/horse.h"

namespace server {

constexpr int talent_points = 10;

inline std::vector<int> talents_of(int kind, int stars) {
  std::vector<int> talents;
  for (int star = 3; star <= stars; ++star) talents.push_back(1 + (3 * kind + 7 * star) % adaptability);
  return talents;
}

// Two digits for the skill, two for its points
inline std::string talent_text(const Horse& horse) {
  std::string text;
  for (const int skill : talents_of(horse.kind, horse.stars)) text += two_digits(skill) + two_digits(talent_points);
  return text;
}

}  // namespace server
