// Whether a horse can use its race skill, LEAD or CHASE. The server decides in the race; these only light buttons and
// tick the checklist.
#pragma once

namespace SkillLaunchF {

// How much is tested
enum : int { horse_alone = 1, with_race, with_jockey, with_chosen_jockey };

// Of the selected horse; false without one. lRacNo: a slot of the player's region. Only with_jockey reads the last two.
bool CheckSkillLaunch(int lType, int lRacNo, int lTick = 0, int lMatchPer = 0);

// The conditions one by one, of a row of gHOR
inline constexpr char special_feed = '5';  // in gHORTrainList
int style_skill(int row);                  // gates for a horse that runs in front, else burst
bool masters(int row, int skill);
bool has_full_bars(int row);
bool suits_distance(int row, int slot);
bool suits_ground(int row, int slot);
bool suits_course(int row, int slot);
inline bool has_double_tick(int tick) { return tick == 2; }
inline bool has_rapport(int percent) { return percent >= 50; }

}  // namespace SkillLaunchF
