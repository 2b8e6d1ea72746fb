// H02: the selected horse trains or eats.
#include "stable/training_request.h"

#include "core/log.h"
#include "net/kit.h"
#include "net/notices.h"
#include "race/calendar/race_clock.h"
#include "rules/horse_store.h"
#include "rules/horses.h"
#include "rules/told_lesson.h"
#include "rules/training.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/open.h"
#include "state/wallet.h"
#include "ui/base/hooks/stable.h"
#include "ui/dialogs/message_box.h"

using namespace PubF;
using namespace MainScrF;

namespace {

// If not, the player is told what he lacks.
bool can_afford_choice() {
  const bool trains = is_training(gSelectTrainNo);
  if (!trains && is_stocked(gSelectEatNo)) {
    if (gUserFood[stock_of(gSelectEatNo)] > 0) return true;
    MsgBoxF::NoItem(stock_of(gSelectEatNo));
  } else if (!trains && gSelectEatNo == Food::honey) {
    if (gSpecialPoint >= honey_points) return true;
    show_message("User_NoSpecialPoint");
  } else {
    if (gCredits >= (trains ? getTrainEatCredits(CarePage::trainings, gSelectTrainNo)
                            : getTrainEatCredits(CarePage::foods, gSelectEatNo)))
      return true;
    MsgBoxF::NoCredits();
  }
  return false;
}

void read_player(Reply& r) {
  read_into(r, gCredits, gSpecialPoint);
  for (int food = Food::ginseng; food <= Food::mint; ++food) gUserFood[stock_of(food)] = r.num();
  read_badge_counts(r);
}

void read_horse(Reply& r, int row) {
  read_into(r, gHORSpeedPer[row], gHORPower[row], gHORFit[row], gHORDrink[row], gHORWeight[row], gHORAllowTrain[row]);
  for (int skill = 1; skill <= HorseSkill::fertility; ++skill) skill_levels(skill)[row] = r.num();
  gSumSkillPoint(row);
  read_into(r, gHORMaxSkillPoint[row], gHORTopSpeed[row], gHORRunningMethod[row], gHORBRunningMethod[row]);
  read_into(r, gHORAge[row], gHORAgeCount[row]);
  gHORTrainList[row].insert(0, r.text());
  read_into(r, gHORTrainRaceCount[row], gHORTrainRaceNo[row], gHOREatRaceCount[row], gHOREatRaceNo[row]);
  read_into(r, gHORNoofTrainEat[row], gHORTrainTime1[row], gHORTrainTime2[row]);
  read_into(r, gTrainSuccess, gHORJockeyTime[row], gHORJockeyTimeAdd[row]);
}

// What the server offers to raise is older than the training that has just brought a skill to its limit.
void withdraw_offers(int row) {
  for (int skill = 1; skill <= HorseSkill::fertility; ++skill) {
    const int level = skill_levels(skill)[row];
    if (level > gOldTrain.skills[skill] && level >= skill_limits(skill)[row])
      std::erase(gHORAddSkill[row], skill_code(skill));
  }
}

void read_entry(Reply& r) {
  const int row = selected_horse();
  read_into(r, gHORRegisterRaceCount[row], gHORRegisterRaceNo[row], gHORRegisterJOC_ID[row]);
  RaceF::find_nearest_entry();
}

void read_international_entry(Reply& r) {
  const int row = selected_horse();
  read_into(r, gHORRegisterIntRaceCount[row], gHORRegisterIntRaceNo[row], gHORRegisterIntJOC_ID[row]);
}

void out_of_stock(Reply& r) {
  if (!is_stocked(gSelectEatNo)) return;
  gUserFood[stock_of(gSelectEatNo)] = r.num();
  MsgBoxF::NoItem(stock_of(gSelectEatNo));
}

}  // namespace

void MainScrF::PrepareTraining() {
  const int row = selected_horse();
  if (row == 0 || !can_afford_choice()) return;
  gOldTrain = note_down(row);
  NetProcessF::start_request("H02");
}

void NetProcessF::HorseTraining(Body& b) {
  b.head().account().transaction().add(gHORID[selected_horse()], gSelectTrainNo, gSelectEatNo);
}

void NetProcessF::Result_HorseTraining(Reply& r) {
  log_line("Result_HorseTraining");
  read_player(r);
  read_horse(r, selected_horse());
  withdraw_offers(selected_horse());
  gNewUser = Lesson::known_or_none(r.num());
  read_deeds(r);
  if (HorseListF::gShowHorseList)
    gSelectTrainNo = gSelectEatNo = 0;
  else
    gTrainingStatus = 1;
}

void NetProcessF::Refused_HorseTraining(Reply& r) {
  const int row = selected_horse();
  const auto with_name = [&r, row](TxtF::Key key, auto read) {
    return [&r, row, key, read] {
      read(r);
      show_message(key, gHORName[row]);
    };
  };
  const auto read_trained = [&](Reply&) { read_into(r, gHORTrainRaceCount[row], gHORTrainRaceNo[row]); };
  const auto read_fed = [&](Reply&) { read_into(r, gHOREatRaceCount[row], gHOREatRaceNo[row]); };
  explain(r, {{1, short_of_credits},
              {2, with_name("Horse_RacingNow", read_entry)},
              {3, with_name("Horse_AlreadyTraining", read_trained)},
              {4, with_name("Horse_AlreadyEat", read_fed)},
              {5, out_of_stock},
              {6, with_name("Horse_RacingNow", read_entry)},
              {7, with_name("Horse_RacingCantGreen", read_entry)},
              {8, "User_NoSpecialPoint", [&] { gSpecialPoint = r.num(); }},
              {from_to(9, 10), with_name("Horse_RacingNow", read_international_entry)},
              {11, with_name("Horse_RacingCantGreen", read_international_entry)}});
}
