// The legends: one of them among its trophies, the sheet of its wins, and a list to choose another. Scene "LegHorse".
#pragma once
#include "panels/horse_on_display.h"
#include "ranch/record_sheet.h"
#include "ui/screen.h"

class LegendScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  void draw_buttons();
  void draw_list();

  static constexpr int trophies_of_a_kind = 3;
  HorseOnDisplay horse_{find_object("HorseHPmodel")};
  Object lCupObject3[trophies_of_a_kind], lCupObject5[trophies_of_a_kind];  // of the world, of a region
  RecordSheet sheet_;
  ScrollList list_{{690, 120, 570, 532}, 60};
  Button ButLegHorseList, ButTakePhoto;
  const Sound AudBGMusic = load_sound("LegHorse");
};
