// The horses of the breeding farm (gBHO) as its three lists show them: which are open, and what is selected in each.
// All of it outlasts the scene.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "core/lifetime.h"
#include "engine/pictures/resources.h"
#include "state/horses.h"
#include "state/ranch.h"

namespace BreedF {

enum class Role { stallion, mare, foal };
inline constexpr std::array roles{Role::stallion, Role::mare, Role::foal};
inline constexpr int born_mare = 1, born_stallion = 2;  // of gBHO_Born

inline int &gSelectFHorseArrNo = of_login, &gSelectMHorseArrNo = of_login;  // father and mother; rows of gBHO
inline bool &gShowBornFHorseList = of_login, &gShowBornMHorseList = of_login, &gShowBornNewHorseList = of_login;

// One of the lists
struct Herd {
  int& selection;  // to set it; ask selected()
  bool& is_shown;
  std::vector<int> rows{};
  float scrolled = 0;
};
Herd& herd(Role role);

int selected(Role role);  // 0: none
int row_in_front();       // the selection of the open list; of the pair it is the mare
bool shows_pair();
void toggle_list(Role role);  // the foals are shown alone

// Sorts the rows into the lists. A selection that has lost its horse moves to the nearest earlier one, or to the first.
void UpdateSelectHorseArrNo();
void follow_rows();  // does so if rows have come or gone since
void DeleteBornHorseList(int lArrNo);

std::int64_t id_of(int row);  // 0 for none
int skill_level(int row, int skill);
int skill_cap(int row, int skill);
Texture coat_of(int row);  // made once, and kept with the row

// A foal is two years old, and may race, from its start date on. Each hour before it is a month.
bool is_grown(std::string_view start_date);
std::string getNewHorseAge(std::string_view lStartDate);

enum class Detail { none, record, skills };
inline Detail& gShowHorseDetail = of_login(Detail::none);

inline bool& gShowSelectRegion = of_login;      // a foal is about to leave for a stable,
inline int& gSelectRegion = of_login;           // there
inline int& gSelectAddMaxBornArrNo = of_login;  // the row whose birth limit is to be raised
inline bool& gBreedAnimationStart = of_login;

}  // namespace BreedF
