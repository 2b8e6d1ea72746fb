// The map of the world. A new player chooses where to begin, all others move from one region to another. Scene "Map".
#pragma once
#include "ui/screen.h"

class MapScreen final : public Screen {
  void Init() override;
  void Draw_Main() override;
  void MouseUp() override;

  void Draw_Pointer(int pin);
  void DrawRacecourse();
  void confirm_region();
  void ChangeServerProc();
  void Back_Process();

  bool shows_racecourses_ = false;  // the box of the pin that was tapped
  const Texture Texmap_bg = load_picture("map_bg");
  const Texture Texmap_tag_gps = load_picture("map_tag_gps");
  const Texture Texmap_tag_gps_green = load_picture("map_tag_gps_green");
  Buttons ButRegion;  // the pins, from 1
  Button ButClose, ButRegionClose, ButRegionConfirm;
};
