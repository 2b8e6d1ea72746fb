// How a horse is described and judged between two replies of the server. A horse is a row of its list.
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "core/rows.h"

namespace PubF {

// Age and growth. A period code says how a horse grows (state/horse_record.inc); the part of the year is in hundredths
// of a month; skill 11 makes the prime last longer.
std::string getAgeCount(int lAge, int lAgeCount);                                        // "3Y 5M "
std::string getPeriod(std::string_view lPeriod);                                         // early, standard, late
int CheckHorseStatus(std::string_view lPeriod, int lAge, int lAgeCount, int lSkill_11);  // 1 growing, 2 prime, 3 past
std::string getPeriodStatusStr(int lStatus);
std::string getMaxAge(std::string_view lPeriod, int lSkill_11);  // the age at which its prime ends

// Grades on turf, dirt and wet ground: "C" to "S"
std::string getGreenGrade(int lLevel);
std::string getDirtGrade(int lLevel);
std::string getRainGrade(int lLevel);

int getMaxTopSpeed(int lRunningMethod);
int getCondition(int lSpeedPer, int lPower, int lFit);  // 1 (best) to 5
bool isAbilityChange(int lAbility, int lNewAbility);    // far enough apart to tell the player
bool isFitChange(int lFit, int lNewFit);

Column<int>& skill_levels(int skill);   // gHORSkill1 to 12
Column<int>& skill_limits(int skill);   // gHORMaxSkill1 to 12
void gSumSkillPoint(int lHorseNo);      // of a horse in the stable
void gSumBornSkillPoint(int lHorseNo);  // of a horse on the breeding farm

std::string getHorseSex(std::string_view lSex, int lAge, int lBorn);
std::array<std::string, 2> AdjuctEngName(std::string_view lOldEngName, int lEachLineLen);  // a name in two lines

bool CheckHorseTrain(int lHorseNo);  // away in training
bool CheckHorseEat(int lHorseNo);    // has been fed for this race
void ClearHorseKingStr();

int getTrainEatCredits(int lType, int lNo);  // by the CarePage
int getItemCreditsDiamond(int lItemLevel);   // what equipment costs: credits up to level 5, then coin

}  // namespace PubF
