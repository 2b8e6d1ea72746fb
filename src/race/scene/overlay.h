// All that is drawn flat over the race, and its buttons. It reads the race, and changes it only by the skip.
#pragma once
#include <optional>

#include "race/scene/inset_panel.h"
#include "race/scene/minimap.h"
#include "race/scene/presentation.h"
#include "race/scene/running_order.h"
#include "race/scene/sound.h"
#include "race/scene/stakes_panel.h"

class RaceOverlay {
 public:
  RaceOverlay(Presentation& shown, RaceSound& sound) : shown_(shown), sound_(sound) {}

  void LoadPrivateTexture() { strips_.emplace(); }  // once the runners stand in the gate
  void update(float ms);                            // once the race has gone on
  void draw();
  void MouseUp();

 private:
  struct Strips {
    Minimap minimap;
    RunningOrder order;
    StakesPanel stakes;
  };

  void draw_race_buttons();
  void draw_replay_buttons();

  Presentation& shown_;
  RaceSound& sound_;
  std::optional<Strips> strips_;
  InsetPanel inset_{shown_};

  Button ButLast400, ButRaceCameraOn, ButSkip, ButClose, ButTakePhoto;
  const Texture Texfocus_btn = load_picture("focus_btn");
  const Texture Texfocus_btn_light = load_picture("focus_btn_light");
};
