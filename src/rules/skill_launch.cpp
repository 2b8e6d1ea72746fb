#include "rules/skill_launch.h"

#include "race/calendar/race_rules.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "state/entry_choice.h"
#include "state/identity.h"
#include "state/race_table.h"

using namespace PubF;
using namespace RaceF;
using namespace HorseSkill;

namespace SkillLaunchF {

int style_skill(int row) {
  return gHORRunningMethod[row].starts_with('1') || gHORRunningMethod[row].starts_with('2') ? gates : burst;
}

bool masters(int row, int skill) { return skill_levels(skill)[row] >= 30; }

bool has_full_bars(int row) { return gHORSpeedPer[row] == 100 && gHORPower[row] == 100 && gHORFit[row] == 100; }

bool suits_distance(int row, int slot) { return CheckRaceDistance(row, gRaceDistance[gUserRegion][slot]); }

bool suits_ground(int row, int slot) {
  const int ground = gRaceGround[gUserRegion][slot];
  return (ground == 1 && masters(row, turf)) || (ground == 2 && masters(row, dirt));
}

bool suits_course(int row, int slot) {
  const int turn = gRaceLeftRightTurn[gUserRegion][slot];
  return masters(row, adaptability) || (turn == 1 && masters(row, clockwise)) ||
         (turn == 2 && masters(row, anticlockwise)) ||
         (gRaceObliqueLevel[gUserRegion][slot] != 0 && masters(row, slope));
}

bool CheckSkillLaunch(int lType, int lRacNo, int lTick, int lMatchPer) {
  const int row = MainScrF::selected_horse();
  if (row == 0 || !has_full_bars(row) || !masters(row, style_skill(row))) return false;
  if (gHORTrainList[row].find(special_feed) == std::string::npos) return false;
  if (lType <= horse_alone) return true;
  if (!suits_distance(row, lRacNo) || !suits_ground(row, lRacNo) || !suits_course(row, lRacNo)) return false;
  if (lType == with_chosen_jockey)
    return has_double_tick(HorseListF::gSelectJockeyTick) && has_rapport(HorseListF::gSelectJockeyMatchPer);
  return lType != with_jockey || (has_double_tick(lTick) && has_rapport(lMatchPer));
}

}  // namespace SkillLaunchF
