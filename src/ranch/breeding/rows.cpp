#include "ranch/breeding/rows.h"

#include <algorithm>
#include <optional>

#include "core/date.h"
#include "core/text.h"
#include "text/labels.h"
#include "ui/widgets/coats.h"

namespace BreedF {
namespace {

std::array<Herd, roles.size()> herds{{{gSelectFHorseArrNo, gShowBornFHorseList},
                                      {gSelectMHorseArrNo, gShowBornMHorseList},
                                      {gSelectNewHorseArrNo, gShowBornNewHorseList}}};
int rows_sorted = 0;

constexpr std::array levels{&gBHO_Skill1, &gBHO_Skill2, &gBHO_Skill3, &gBHO_Skill4,  &gBHO_Skill5,  &gBHO_Skill6,
                            &gBHO_Skill7, &gBHO_Skill8, &gBHO_Skill9, &gBHO_Skill10, &gBHO_Skill11, &gBHO_Skill12};
constexpr std::array caps{&gBHO_MaxSkill1, &gBHO_MaxSkill2,  &gBHO_MaxSkill3,  &gBHO_MaxSkill4,
                          &gBHO_MaxSkill5, &gBHO_MaxSkill6,  &gBHO_MaxSkill7,  &gBHO_MaxSkill8,
                          &gBHO_MaxSkill9, &gBHO_MaxSkill10, &gBHO_MaxSkill11, &gBHO_MaxSkill12};

bool is_row(int row) { return row >= 1 && row < gBHO.size(); }

std::optional<Role> role_of(int row) {
  if (gBHO_HOR_ID[row] == 0) return Role::foal;
  if (gBHO_Born[row] == born_mare) return Role::mare;
  if (gBHO_Born[row] == born_stallion) return Role::stallion;
  return {};
}

int nearest(const std::vector<int>& rows, int row) {
  if (rows.empty()) return 0;
  const auto later = std::ranges::upper_bound(rows, row);
  return later == rows.begin() ? *later : *(later - 1);
}

}  // namespace

Herd& herd(Role role) { return herds[std::size_t(role)]; }

int selected(Role role) { return is_row(herd(role).selection) ? herd(role).selection : 0; }

int row_in_front() {
  for (const Role role : {Role::foal, Role::mare, Role::stallion})
    if (herd(role).is_shown) return selected(role);
  return 0;
}

bool shows_pair() { return gShowBornFHorseList && gShowBornMHorseList; }

void toggle_list(Role role) {
  bool& is_shown = herd(role).is_shown;
  is_shown = !is_shown;
  if (!is_shown) return;
  gShowBornNewHorseList = role == Role::foal;
  if (role != Role::foal) return;
  gShowBornFHorseList = gShowBornMHorseList = false;
  if (gShowHorseDetail == Detail::record) gShowHorseDetail = Detail::none;
}

void UpdateSelectHorseArrNo() {
  for (Herd& one : herds) one.rows.clear();
  for (int row = 1; row < gBHO.size(); ++row)
    if (const auto role = role_of(row)) herd(*role).rows.push_back(row);
  for (Herd& one : herds) one.selection = nearest(one.rows, one.selection);
  rows_sorted = gBHO.size();
}

void follow_rows() {
  if (rows_sorted != gBHO.size()) UpdateSelectHorseArrNo();
}

void DeleteBornHorseList(int lArrNo) {
  gBHO.erase(lArrNo);
  for (Herd& one : herds) one.selection -= one.selection >= lArrNo;  // the rows behind it have moved up
  UpdateSelectHorseArrNo();
}

std::int64_t id_of(int row) { return is_row(row) ? gBHO_ID[row] : 0; }
int skill_level(int row, int skill) { return (*levels.at(skill - 1))[row]; }
int skill_cap(int row, int skill) { return (*caps.at(skill - 1))[row]; }

Texture coat_of(int row) {
  if (!gBHO_Texture[row]) gBHO_Texture[row] = PubF::Prepare_HorseTexture(gBHO_HR[row]);
  return gBHO_Texture[row];
}

bool is_grown(std::string_view start_date) { return start_date <= PubF::DateToStr(device_now()); }

std::string getNewHorseAge(std::string_view lStartDate) {
  using namespace PubF;
  constexpr int hour = 3600, day = 24 * hour;
  if (is_grown(lStartDate)) return "2" + TxtF::Horse_AgeYear;
  const int seconds = std::min(DateBetweenToSecond(device_now(), StrToDate(lStartDate)), day);
  const int months = (day - seconds) / hour;
  return CStr(months / 12) + TxtF::Horse_AgeYear + " " + CStr(months % 12) + TxtF::Horse_AgeMonth;
}

}  // namespace BreedF
