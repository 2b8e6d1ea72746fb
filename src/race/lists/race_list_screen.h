// The timetable of the player's region: the 64 races to come, or the 128 last ones with his results. Scene "RaceList".
#pragma once
#include "core/date.h"
#include "panels/race_cells.h"
#include "ui/base/scroll_list.h"
#include "ui/guide.h"
#include "ui/screen.h"
#include "ui/widgets/view_switch.h"

class RaceListScreen final : public Screen {
 public:
  RaceListScreen() : Screen(50) {}

 private:
  void Init() override;
  void Draw_Main() override;
  void Update() override;
  bool CheckNewUserButton() override;
  void MouseUp() override;

  void draw_heading(float left, float top);
  void draw_rows();
  void draw_row(int row, int top);
  void draw_information(int row, RaceNo race, int top);
  void draw_coming(int row, RaceNo race, int top);
  void draw_past(int row, RaceNo race, int top);
  void show_tab(int tab);

  ScrollView list_;
  Button ButTimeTable, ButLastRace;
  ViewSwitch information_, money_;
  Buttons ButRaceCard, ButRaceSeries, ButSelectRace;  // by row
  Guide guide_;
};
