// What the race in 3D and the overlay in front of it tell each other. It lives as long as the race's scene.
#pragma once
#include <functional>

#include "engine/pictures/resources.h"

struct Presentation {
  // The inset camera. The overlay opens, aims and closes it; the replay asks it to close.
  bool lRaceCameraOn = false, lRaceCameraClosing = false;
  int lRaceCameraNo = 0;   // the runner it follows
  int lRaceCameraPos = 1;  // 1 from behind, 2 from ahead
  Texture RTRaceHorse;     // what it sees, 512 x 170; drawn anew in every frame while it is on

  // Ends the replay: to the results, or in an international race to the photo of the winner.
  std::function<void()> Init_Photo;
  bool lTakePhotoOn = false;  // that photo is shown
};
