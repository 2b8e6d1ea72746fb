/*
 * Makes up a race from a seed and writes it into the state that the race card and the race itself
 * use. One row of dice serves the result, the abilities, the server's seed and the looks, in that
 * order, so one throw more or less changes all that follows it. fill_card() writes the card,
 * start_race() also sets up the run, and show_race() then loads the scene of its course.
 */
#include "gallery/made_up_race.h"

#include <random>
#include <string>

#include "core/random.h"
#include "core/text.h"
#include "engine/scene.h"
#include "panels/runner_looks.h"
#include "race/calendar/courses.h"
#include "race/sim/layouts.h"
#include "race/sim/race_setup.h"
#include "rules/jockeys.h"
#include "rules/silks.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_card.h"
#include "state/race_table.h"

using namespace RaceF;

namespace {

// Gives the same everywhere; the standard distributions would not.
class Dice {
 public:
  explicit Dice(unsigned seed) : numbers_(seed) {}
  // From 0 to count - 1. The count must be above 0, as a remainder by 0 is undefined; so one_of
  // needs a list that is not empty.
  int below(int count) { return int(numbers_() % unsigned(count)); }
  // A value that stands twice in the list comes up twice as often.
  int one_of(std::initializer_list<int> choice) { return choice.begin()[below(int(choice.size()))]; }
  int colour() { return ComHorseF::gShirtColour[1 + below(20)]; }

 private:
  std::mt19937 numbers_;
};

constexpr const char* names[] = {"Copper Beech", "North Star", "Tin Lantern",  "Marigold",    "High Tide",
                                 "Quicksilver",  "Red Kite",   "Morning Post", "Fair Wind",   "Juniper",
                                 "Iron Bridge",  "Skylark",    "Amber Road",   "Night Ferry", "Bold Venture",
                                 "Paper Moon",   "Wild Thyme", "Harbour Bell", "Snow Goose",  "Last Word"};

// Shuffles while it fills: runner i takes a random place among the first i, and whoever had it
// moves to place i. With runners 1 and 2 in order, a throw of place 1 for runner 3 gives 3, 2, 1.
void draw_result(int runners, Dice& dice) {
  PerRunner<int> runner_at{};
  for (int i = 1; i <= runners; ++i) {
    const int place = 1 + dice.below(i);
    runner_at[i] = runner_at[place];
    runner_at[place] = i;
  }
  // The winner has 4000, and each next place 0 to 160 less, so two may be level but none has more
  // than the one before.
  float margin = 4000;
  for (int place = 1; place <= runners; ++place) {
    // Turned round here: the shuffle goes by place, the card by runner.
    gRAC_Result[runner_at[place]] = place;
    gRAC_WinDistance[runner_at[place]] = margin;
    margin -= float(dice.below(161));
  }
}

void draw_abilities(int i, bool spurts, Dice& dice) {
  gRAC_No[i] = gRAC_DrawNo[i] = i;
  // Two of the three throws give 0, the third an owner's id.
  gRAC_USR_ID[i] = dice.below(3) ? 0 : 1000 + i;
  gRAC_JOC_ID[i] = 1 + dice.below(198);
  gRAC_HOR_MaxSpeed[i] = 985 + dice.below(41);
  gRAC_HOR_TopSpeed[i] = PubF::CStr(2500 + dice.below(1201));
  gRAC_HOR_Starting[i] = 30 + dice.below(71);
  gRAC_HOR_Control[i] = 30 + dice.below(71);
  gRAC_HOR_TurnRound[i] = 30 + dice.below(71);
  gRAC_HOR_RunningMethod[i] = PubF::CStr(1 + dice.below(4));
  gRAC_HOR_Adj4[i] = dice.below(4);
  // Without spurts no dice are thrown here, so the same seed gives other values from this point on
  // than with them. With spurts about one runner in four gets a value from 1 to 4.
  gRAC_HOR_Fire[i] = spurts && dice.below(4) == 0 ? 1 + dice.below(4) : 0;
}

void draw_looks(int i, Dice& dice) {
  // There are twenty names, so a race can have twenty runners at most.
  gRAC_HOR_Name[i] = names[i - 1];
  gRAC_HOR_HR[i] = 1 + dice.below(8);
  gRAC_HOR_Hair[i] = 1 + dice.below(3);
  gRAC_HOR_HBColor[i] = dice.colour();
  gRAC_HOR_HEColor1[i] = dice.below(4) ? 0 : dice.colour();
  // A second colour is drawn only where there is a first.
  gRAC_HOR_HEColor2[i] = gRAC_HOR_HEColor1[i] ? dice.colour() : 0;
  gRAC_HOR_HGColor1[i] = dice.below(3) ? 0 : dice.colour();
  gRAC_USR_BodyStyle[i] = dice.one_of({0, 1, 2, 3, 9, 11, 13, 15, 17, 19, 21, 23, 26, 28, 31});
  gRAC_USR_SleeveStyle[i] = dice.one_of({0, 0, 2, 5, 7, 9, 11, 13});
  gRAC_USR_CapStyle[i] = dice.one_of({0, 0, 2, 4, 6, 9, 11});
  // Two colours serve the whole dress. The sleeves have them the other way round from body and
  // cap.
  gRAC_USR_BodyColour0[i] = gRAC_USR_SleeveColour1[i] = gRAC_USR_CapColour0[i] = dice.colour();
  gRAC_USR_BodyColour1[i] = gRAC_USR_SleeveColour0[i] = gRAC_USR_CapColour1[i] = dice.colour();
}

void describe(const MadeUpRace& race) {
  using namespace RaceCardF;
  const calendar::Land& land = calendar::lands[race.land - 1];
  // A negative number asks for the bends of the route with this distance. The first match ends the
  // search, as bends is then no longer negative; without a match it stays -1.
  int bends = race.bends;
  for (const calendar::Route& route : land.routes)
    if (bends < 0 && route.distance == race.distance) bends = route.bends;
  // All three are 1, and the bends go into [1][1] to match.
  PubF::gUserRegion = gRaceCardRaceType = gRaceCardRacNo = 1;
  gRaceTurnRoundLevel[1][1] = bends;
  gCur_RaceInt = race.international;
  gCur_RaceClass = race.race_class;
  gCur_RaceSeries = 0;
  gCur_RaceDistance = race.distance;
  gCur_RaceLand = race.land;
  gCur_RaceGround = land.ground;
  gCur_RaceLeftRightTurn = land.turn;
  gRaceWeather = race.weather;
  RunV::gNoofRacingHorse = race.runners;
}

}  // namespace

void fill_card(const MadeUpRace& race, unsigned seed) {
  Dice dice(seed);
  describe(race);
  draw_result(race.runners, dice);
  for (int i = 1; i <= race.runners; ++i) draw_abilities(i, race.spurts, dice);
  PubF::gRndServerSeed.clear();
  for (int i = 0; i < 400; ++i) PubF::gRndServerSeed += char('0' + dice.below(10));
  // The looks are drawn last, so a change to their throws leaves result, abilities and server seed
  // as they were.
  for (int i = 1; i <= race.runners; ++i) draw_looks(i, dice);
  forget_runner_looks();
}

bool start_race(const MadeUpRace& race, unsigned seed) {
  // Grade 0 for jockey 1 means that the list has not been filled yet.
  if (JockeyF::gJOCGrade[1] == 0) JockeyF::getJockeyList();
  fill_card(race, seed);
  return MainF::StartSinglePlayRun(race.international, race.race_class, race.distance, race.land, 0);
}

bool show_race(const MadeUpRace& race, unsigned seed) {
  // The scene loads only when the race was accepted.
  return start_race(race, seed) && load_scene(racecourse_scene(race.land));
}
