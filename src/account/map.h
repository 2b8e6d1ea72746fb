// The map of the world. A new player chooses where to begin, all others move from one region to another. Scene "Map".
#pragma once
#include "core/checked.h"
#include "engine/pictures/resources.h"
#include "ui/base/tap.h"
#include "ui/screen.h"

class MapScreen final : public Screen {
  void Init() override;
  void Draw_Main() override;
  void MouseDown() override;
  void MouseUp() override;

  void Draw_Pointer(int pin);
  void DrawRacecourse();
  void confirm_region();
  void ChangeServerProc();
  void Back_Process();

  bool shows_racecourses_ = false;  // the box of the pin that was tapped
  Texture Texmap_bg, Texmap_tag_gps, Texmap_tag_gps_green;
  Array<Button, 8> ButRegion;  // the pins, from 1
  Button ButClose, ButRegionClose, ButRegionConfirm;
};
