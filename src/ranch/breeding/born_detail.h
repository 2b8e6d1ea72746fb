// What a box of a pedigree tells of a horse, and the text in which that travels. Each field ends with "~":
//
//   812~Aster~0~~3~4~60~4~1~2~5~9~    id, name, catalogue number and name, region, stars, percent, and 4 strong skills
#pragma once
#include <cstdint>
#include <set>
#include <string>
#include <string_view>

namespace BreedInfoF {

struct BornDetail {
  static constexpr int skills_told = 10, strong_level = 50;

  std::int64_t id = 0;  // as a race horse; 0 if it never was one
  std::string name{};
  int catalogue_number = 0;
  std::string catalogue_name{};
  int region = 0, grade = 0;
  float grade_percent = 0;
  std::set<int> strong_skills{};
  bool operator==(const BornDetail&) const = default;
};

std::string setBornDetail(const BornDetail& horse);
BornDetail getBornDetail(std::string_view text);  // "" is a place without a horse

}  // namespace BreedInfoF
