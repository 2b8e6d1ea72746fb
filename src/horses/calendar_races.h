// The races of the calendar beside the horses, each with what it has to say to the selected one: the regional races of
// the next thirty slots, or the international races of this race count.
#pragma once
#include "core/checked.h"
#include "panels/race_cells.h"
#include "ranking/panel.h"
#include "rules/entry_check.h"
#include "ui/base/tap.h"
#include "ui/widgets/view_switch.h"

namespace HorseListF {

void reset_race_columns();  // to what matters most on the present tab

class CalendarRaces {
 public:
  void draw();
  void tap(ranking::Panel& ranking);
  bool is_entering();         // the finger is on the entry button of a regional race
  bool offers_entry() const;  // to a new player

 private:
  void draw_local_races();
  void draw_local_race(int line, int top, bool has_better_choice);
  void draw_local_verdict(int line, const Verdict& verdict, int top, bool has_better_choice);
  void draw_international_races();
  void draw_international_race(int line, int top);
  void draw_international_verdict(int line, const Verdict& verdict, int top);
  void draw_information(int line, int top, bool sells_forecast);

  List<RaceNo> races_;   // as they were last drawn, from line 1 on
  int taught_line_ = 0;  // that a new player is shown; 0: none takes his horse
  ViewSwitch ButField_RacingInfo_Condition, ButField_Prize_RegFee;
  Buttons ButRaceRegister, ButRaceINTRegister, ButRaceSeries, ButRaceWeather, ButRaceINTRanking;  // by line
  Button ButRaceINTHelp;
};

}  // namespace HorseListF
