#include "stable/training_hints.h"

#include <algorithm>

#include "core/number.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "state/frame.h"
#include "state/horses.h"
#include "ui/base/draw.h"
#include "ui/base/textures.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace Training;
using namespace HorseSkill;

namespace {

struct Horse {
  int grows;  // 1 until its prime is over, then 0
  int style;
  bool has_drunk;
};

int skill_of_style(int style) { return style <= 2 ? gates : burst; }

// A thirsty horse loses weight and gains nothing.
TrainingHints hints_of_training(int training, const Horse& horse) {
  if (training == spell) return {.weight = 2, .condition = 2, .skills = {temper}, .style = horse.style};
  const int style = training == lead     ? std::max(horse.style - 1, 1)
                    : training == stayer ? std::min(horse.style + 1, 4)
                                         : horse.style;
  const struct {
    int speed_and_power, effort;
    std::vector<int> skills;
  } trainings[] = {
      {1, 1, {}},                          // gallop
      {2, 2, {skill_of_style(style)}},     // trials
      {0, 1, {skill_of_style(style)}},     // lead
      {0, 1, {skill_of_style(style)}},     // stayer
      {},                                  // spell
      {1, 1, {wet}},                       // swim
      {0, 1, {slope}},                     // hill
      {0, 0, {clockwise, anticlockwise}},  // walker
  };
  const auto& [speed_and_power, effort, skills] = trainings[training - 1];
  TrainingHints hints{.weight = -effort * horse.grows, .condition = -1, .style = style};
  if (!horse.has_drunk) return hints;
  hints.speed_and_power = speed_and_power * horse.grows;
  hints.fit = effort * horse.grows;
  hints.skills = skills;
  return hints;
}

// Fodder helps a horse that has drunk, a drink one that has not.
TrainingHints hints_of_food(int food, const Horse& horse) {
  const int fed = horse.has_drunk, watered = !horse.has_drunk;
  const TrainingHints foods[] = {
      {.weight = horse.grows, .condition = fed},               // carrot
      {.condition = fed},                                      // muesli
      {.condition = watered},                                  // water
      {.weight = 1, .condition = watered},                     // beer
      {.speed_and_power = 2, .fit = 2, .condition = 2 * fed},  // honey
      {.retirement_age = 2, .skills = {longevity}},            // ginseng
      {.weight = 2 * horse.grows, .condition = fed},           // great carrot
      {.condition = 2 * fed},                                  // oats
      {.weight = 1, .condition = 2 * watered},                 // stout
      {.skills = {fertility}},                                 // vitamins
      {.skills = {adaptability}},                              // corn flakes
      {.skills = {skill_of_style(horse.style)}},               // mint
  };
  TrainingHints hints = food >= 1 && food <= std::ssize(foods) ? foods[food - 1] : TrainingHints{};
  hints.style = horse.style;
  return hints;
}

void Draw_TrainingHints(int lLeft, int lTop, int lValue) {
  if (lValue == 0) return;
  const auto draw_arrow = [&](int left) { Draw_ArrowUpDown(lValue > 0 ? 1 : 2, left, lValue > 0 ? lTop : lTop - 2); };
  if (lValue == 1 || lValue == -1) return draw_arrow(lLeft);
  draw_arrow(lLeft - 7);
  draw_arrow(lLeft + 7);
}

}  // namespace

int style_of(int row) { return to_int(Val(Left(gHORRunningMethod[row], 1))); }
int growth_of(int row) { return CheckHorseStatus(gHORPeriod[row], gHORAge[row], gHORAgeCount[row], gHORSkill11[row]); }

TrainingHints hints_for(int row, int training, int food) {
  const Horse horse{growth_of(row) != 3, style_of(row), gHORDrink[row] > 0};
  if (!is_training(training)) return hints_of_food(food, horse);
  const bool is_tired = gHORAllowTrain[row] < 1;
  if (is_tired && training != spell) return {.speed_and_power = -2, .fit = -2, .weight = -2, .style = horse.style};
  return hints_of_training(training, horse);
}

void draw_training_hints(const TrainingHints& hints, int row, int skills_left) {
  constexpr int grows_older = 1;
  Draw_TrainingHints(488, 258, hints.speed_and_power);
  Draw_TrainingHints(488, 296, hints.speed_and_power);
  Draw_TrainingHints(488, 338, hints.fit);
  Draw_TrainingHints(136, 258, hints.weight);
  Draw_TrainingHints(136, 338, hints.condition);
  Draw_TrainingHints(546, 158, hints.retirement_age);
  Draw_TrainingHints(136, 158, grows_older);
  Draw_TrainingHints(136, 200, grows_older);
  if (hints.style != style_of(row)) draw_style_marker(TexMA_style_arrow1, hints.style, true);
  for (int left = skills_left; const int skill : hints.skills) {
    DrawF::Draw_Skill(skill, 1, false, left, 474, 50, 50, false);
    left -= 60;
  }
}

void draw_style_marker(Texture marker, int style, bool pulses) {
  if (style < 1 || style > 4) return;
  const float left = float(458 + 30 * (style - 1));
  pulses ? DrawF::DrawTextureShrink(marker, left, 108, 30, 30, 1) : DrawF::DrawSimpleTexture(marker, left, 108, 30, 30);
}
