#include "rules/advice.h"

#include <algorithm>

#include "core/text.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/training.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/lessons.h"
#include "text/labels.h"

using namespace PubF;
using namespace MainScrF;
using namespace Training;
using namespace Food;
using namespace HorseSkill;

namespace {

// Of TxtF::Horse_Tips
enum Word { none, underweight, overweight, thirsty, tired, ready, too_old, unfinished = 8, at_grass, racing, seen_to };

struct Advice {
  int training1 = 0, training2 = 0, food1 = 0, food2 = 0;
  Word word = none;
};

// Past its prime it gains no speed, stamina or status from training.
bool is_declining(int row) {
  constexpr int declining = 3;
  return CheckHorseStatus(gHORPeriod[row], gHORAge[row], gHORAgeCount[row], gHORSkill11[row]) == declining;
}

// What the rules ask about a horse at home
struct Facts {
  int row;
  bool hungry = !CheckHorseEat(row), untrained = !CheckHorseTrain(row);
  bool light = gHORWeight[row] <= gHORBWeight1[row];
  bool rested = gHORAllowTrain[row] > 5;
  bool can_work = untrained && gHORAllowTrain[row] > 0 && !is_declining(row);
  bool can_learn = untrained && rested && gHORCurSkillPoint[row] < gHORMaxSkillPoint[row];
  bool leads = Val(Left(gHORRunningMethod[row], 1)) <= 2;
  int speed = gHORSpeedPer[row], stamina = gHORPower[row], status = gHORFit[row];

  bool lacks_only(int bar) const {
    return can_work && bar < 100 && (speed == 100) + (stamina == 100) + (status == 100) == 2;
  }
  bool needs(int skill) const { return can_learn && skill_levels(skill)[row] < 30; }
  // Of two skills that exclude each other in a race, the better one is built up.
  bool needs_better(int one, int other) const {
    const int first = skill_levels(one)[row], second = skill_levels(other)[row];
    return first != second && needs(first > second ? one : other);
  }
};

Advice advise_at_home(const Facts& it) {
  const bool wants_drink = it.hungry && gHORDrink[it.row] <= 0, worn_out = it.hungry && gHORAllowTrain[it.row] <= 0;
  const struct {
    bool applies;
    Advice advice;
  } rules[] = {
      // clang-format off
      {!it.hungry && !it.untrained,                                 {.word = seen_to}},
      {wants_drink && it.light,                                     {0, 0, beer, stout, thirsty}},
      {wants_drink,                                                 {0, 0, water, stout, thirsty}},
      {worn_out && it.light,                                        {0, 0, carrot, big_carrot, tired}},
      {worn_out,                                                    {0, 0, muesli, oats, tired}},
      {it.lacks_only(it.status),                                    {gallop, 0, 0, mint, unfinished}},
      {it.lacks_only(it.stamina),                                   {gallop, 0, 0, corn_flakes, unfinished}},
      {it.lacks_only(it.speed),                                     {gallop, 0, 0, vitamins, unfinished}},
      {it.can_work && std::max({it.speed, it.stamina, it.status}) < 100, {gallop, trials, 0, 0, unfinished}},
      {it.needs_better(turf, dirt),                                 {trials}},
      {it.leads && it.needs(gates),                                 {lead, 0, 0, mint}},
      {!it.leads && it.needs(burst),                                {stayer, 0, 0, mint}},
      {it.needs_better(clockwise, anticlockwise),                   {walker}},
      {it.needs(wet),                                               {swim}},
      {it.needs(slope),                                             {hill}},
      {it.hungry && it.rested && gHORWeight[it.row] < gHORBWeight1[it.row], {0, 0, carrot, big_carrot}},
      {it.hungry && !it.rested && it.light,                         {0, 0, carrot, big_carrot}},
      {it.hungry && !it.rested,                                     {0, 0, muesli, oats}},
      {true,                                                        {}},
      // clang-format on
  };
  Advice advice = std::ranges::find_if(rules, [](const auto& rule) { return rule.applies; })->advice;
  if (!it.hungry) advice.food2 = 0;
  return advice;
}

Advice advise(int row) {
  const Whereabouts where = CheckHorseInStable(row);
  return where == at_home ? advise_at_home({row}) : Advice{.word = where == away_racing ? racing : at_grass};
}

Word state_of(int row) {
  if (gHORWeight[row] < gHORBWeight1[row]) return underweight;
  if (gHORWeight[row] > gHORBWeight2[row]) return overweight;
  if (is_declining(row)) return too_old;
  return std::min({gHORSpeedPer[row], gHORPower[row], gHORFit[row]}) >= 100 ? ready : unfinished;
}

}  // namespace

void MainScrF::getTips(int lHorseNo) {
  if (lHorseNo < 1 || lHorseNo > horse_count()) return;
  Advice advice = advise(lHorseNo);
  gTips_Desc.assign(TxtF::Horse_Tips[advice.word != none ? advice.word : state_of(lHorseNo)]);

  // A new player is advised what his lesson asks for.
  if (gNewUser == Lesson::choose_gallop || gNewUser == Lesson::start_gallop) advice = {.training1 = gallop};
  if (gNewUser == Lesson::feed_carrot) advice = {.food1 = carrot};

  gTips_TrainNo1[lHorseNo] = advice.training1;
  gTips_TrainNo2[lHorseNo] = advice.training2;
  gTips_EatNo1[lHorseNo] = advice.food1;
  gTips_EatNo2[lHorseNo] = advice.food2;
}
