#include "race/scene/race_screen.h"

#include "core/random.h"
#include "engine/world/object.h"
#include "race/sim/layouts.h"
#include "race/sim/placement.h"
#include "race/sim/race.h"
#include "race/sim/race_setup.h"
#include "race/sim/replay.h"
#include "state/race_run.h"
#include "ui/base/loading.h"

using namespace RunV;
using namespace MainF;

void RaceScreen::Init() {
  load_race(course_markers(racecourse_scene(gRacLand)));
  shown_.Init_Photo = [this] { Init_Photo(); };
  overlay_.LoadPrivateTexture();
  sound_.Init_Sound();
}

void RaceScreen::Update() {
  if (gRacStatus == 0) return;
  lGetOnlineValue = true;
  CalHorsePos(*this);
  if (lGetOnlineValue) {
    for (int runner = 1; runner <= gNoofRacingHorse; ++runner) CalActualHorPosition_New(runner);
    sound_.SoundControl();
  }
  if (shown_.lRaceCameraOn && gRacMode == 2) shown_.lRaceCameraClosing = true;
}

void RaceScreen::Init_Photo() {
  if (!lRacingFinish) {
    clear_replay();
    PubF::gRndSeed.clear();
    PubF::gRndClickSeed.clear();
    lRacingFinish = true;
  }
  if (gRacINT != 1) return LoadingBoxF::GoScene("RaceResult");
  shown_.lTakePhotoOn = true;
}
