#include "rules/horses.h"

#include <algorithm>
#include <cstdint>
#include <span>

#include "core/number.h"
#include "core/text.h"
#include "race/calendar/race_clock.h"
#include "state/home.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/prices.h"
#include "state/race_table.h"
#include "text/labels.h"

namespace PubF {
namespace {

constexpr int month = 100, year = 12 * month, month_per_longevity_point = 24;

struct Prime {
  int start, length;  // from the age of two
};
Prime prime_of(std::string_view period, int longevity) {
  constexpr int most = 1000;  // far beyond any level; a damaged one must not overflow
  return {to_int(Val(Mid(period, 2, 2))) * month,
          to_int(Val(Mid(period, 4, 2))) * month + std::clamp(longevity, -most, most) * month_per_longevity_point};
}

// The grade of a level, from the lowest that is better than "C" on.
std::string grade(int level, std::span<const char* const> better) {
  const int last = static_cast<int>(better.size());
  return level < 1 ? "C" : better[static_cast<std::size_t>(std::min(level, last) - 1)];
}

int ability_band(int ability) { return std::clamp((ability + 4) / 5, 1, 20); }
int fit_band(int fit) { return std::clamp(10 - fit / 10, 1, 5); }

constexpr std::array levels{&gHORSkill1, &gHORSkill2, &gHORSkill3, &gHORSkill4,  &gHORSkill5,  &gHORSkill6,
                            &gHORSkill7, &gHORSkill8, &gHORSkill9, &gHORSkill10, &gHORSkill11, &gHORSkill12};
constexpr std::array limits{&gHORMaxSkill1, &gHORMaxSkill2,  &gHORMaxSkill3,  &gHORMaxSkill4,
                            &gHORMaxSkill5, &gHORMaxSkill6,  &gHORMaxSkill7,  &gHORMaxSkill8,
                            &gHORMaxSkill9, &gHORMaxSkill10, &gHORMaxSkill11, &gHORMaxSkill12};

int sum_skills(std::span<Column<int>* const> skills, int row) {
  double sum = 0;
  for (auto* skill : skills) sum += (*skill)[row];
  return to_int(sum);
}

bool until(int race_count, int slot) {
  return race_count != 0 && slot != 0 && RaceNo{race_count, slot} >= RaceF::next_race();
}

}  // namespace

std::string getAgeCount(int lAge, int lAgeCount) {
  const int months = lAgeCount / month;
  const auto years = CStr(lAge) + TxtF::Horse_AgeYear;
  return months == 0 ? years : years + CStr(months) + TxtF::Horse_AgeMonth;
}

std::string getPeriod(std::string_view lPeriod) {
  if (lPeriod.starts_with('1')) return TxtF::Horse_PeriodType1;
  if (lPeriod.starts_with('2')) return TxtF::Horse_PeriodType2;
  return lPeriod.starts_with('3') ? std::string(TxtF::Horse_PeriodType3) : "";
}

int CheckHorseStatus(std::string_view lPeriod, int lAge, int lAgeCount, int lSkill_11) {
  const auto [start, length] = prime_of(lPeriod, lSkill_11);
  const std::int64_t age = (std::int64_t{lAge} - 2) * year + lAgeCount;
  return age > start + length ? 3 : age > start ? 2 : 1;
}

std::string getPeriodStatusStr(int lStatus) {
  switch (lStatus) {
    case 1: return TxtF::Horse_Period1;
    case 2: return TxtF::Horse_Period2;
    case 3: return TxtF::Horse_Period3;
    default: return "";
  }
}

std::string getMaxAge(std::string_view lPeriod, int lSkill_11) {
  const auto [start, length] = prime_of(lPeriod, lSkill_11);
  return getAgeCount(2 + (start + length) / year, (start + length) % year);
}

std::string getGreenGrade(int lLevel) { return grade(lLevel + 2, std::array{"B", "A", "A+", "S"}); }
std::string getDirtGrade(int lLevel) { return grade(lLevel, std::array{"B", "A", "A+", "A+", "S"}); }
std::string getRainGrade(int lLevel) { return grade(lLevel, std::array{"B", "A", "A+", "S"}); }

int getMaxTopSpeed(int lRunningMethod) {
  return lRunningMethod < 1 || lRunningMethod > 4 ? 0 : 3400 + 100 * lRunningMethod;
}

int getCondition(int lSpeedPer, int lPower, int lFit) {
  const int sum = lSpeedPer + lPower + lFit;
  return sum > 284 ? 1 : sum > 269 ? 2 : sum > 254 ? 3 : sum >= 210 ? 4 : 5;
}

bool isAbilityChange(int lAbility, int lNewAbility) { return ability_band(lAbility) != ability_band(lNewAbility); }
bool isFitChange(int lFit, int lNewFit) { return fit_band(lFit) != fit_band(lNewFit); }

Column<int>& skill_levels(int skill) { return *levels.at(static_cast<std::size_t>(skill - 1)); }
Column<int>& skill_limits(int skill) { return *limits.at(static_cast<std::size_t>(skill - 1)); }

void gSumSkillPoint(int lHorseNo) { gHORCurSkillPoint[lHorseNo] = sum_skills(levels, lHorseNo); }

void gSumBornSkillPoint(int lHorseNo) {
  using namespace BreedF;
  const std::array skills{&gBHO_Skill1, &gBHO_Skill2, &gBHO_Skill3, &gBHO_Skill4,  &gBHO_Skill5,  &gBHO_Skill6,
                          &gBHO_Skill7, &gBHO_Skill8, &gBHO_Skill9, &gBHO_Skill10, &gBHO_Skill11, &gBHO_Skill12};
  gBHO_CurSkillPoint[lHorseNo] = sum_skills(skills, lHorseNo);
}

// Only English has words of its own for young horses and for stallions that breed.
std::string getHorseSex(std::string_view lSex, int lAge, int lBorn) {
  const bool male = lSex == "M", english = !Language::is_chinese(gLang) && gLang != Language::japanese;
  if (!english) return male ? TxtF::Horse_SexM : TxtF::Horse_SexF;
  if (!male) return lAge <= 3 ? TxtF::Horse_SexF_1 : TxtF::Horse_SexF_2;
  if (lAge >= 3 && lBorn == 2) return TxtF::Horse_SexM_3;
  return lAge <= 3 ? TxtF::Horse_SexM_1 : TxtF::Horse_SexM_2;
}

std::array<std::string, 2> AdjuctEngName(std::string_view lOldEngName, int lEachLineLen) {
  const int length = Len(lOldEngName);
  if (length <= lEachLineLen) return {std::string(lOldEngName), ""};
  int end = lEachLineLen;
  while (end > 0 && Mid(lOldEngName, end, 1) != " ") --end;
  if (end == 0) end = lEachLineLen;
  return {Left(lOldEngName, end), Mid(lOldEngName, end + 1, length - end)};
}

bool CheckHorseTrain(int lHorseNo) { return until(gHORTrainRaceCount[lHorseNo], gHORTrainRaceNo[lHorseNo]); }
bool CheckHorseEat(int lHorseNo) { return until(gHOREatRaceCount[lHorseNo], gHOREatRaceNo[lHorseNo]); }

void ClearHorseKingStr() {
  for (int horse = 1; horse < gHOR.size(); ++horse) gHORKingHorseList[horse] = "";
}

int getTrainEatCredits(int lType, int lNo) {
  if (lNo < 1 || lNo > 8) return 0;
  return lType == CarePage::trainings ? training_credits[lNo - 1]
         : lType == CarePage::foods   ? food_credits[lNo - 1]
                                      : 0;
}

int getItemCreditsDiamond(int lItemLevel) {
  return lItemLevel < 1 || lItemLevel > 10 ? 0 : gear_prices[lItemLevel - 1];
}

}  // namespace PubF
