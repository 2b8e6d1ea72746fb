// The screen of a cup that is not held: only the frame. No scene shows it.
#pragma once
#include "ui/screen.h"

class RaceCupScreen final : public Screen {
  void Draw_Main() override;
  void MouseUp() override;
};
