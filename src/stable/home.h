// The home screen: the stable, with the bars of the frame around it. Scene "MainScr".
#pragma once
#include "ui/screen.h"

class HomeScreen final : public Screen {
 public:
  HomeScreen() : Screen(100) {}

 private:
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;

  Sound AudBGMusic;
};
