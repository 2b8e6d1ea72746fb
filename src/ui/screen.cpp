#include "ui/screen.h"

#include <utility>

#include "core/random.h"
#include "engine/platform/device.h"
#include "engine/platform/pointer.h"
#include "state/frame.h"
#include "state/purchase.h"
#include "ui/base/hooks/services.h"
#include "ui/base/safely.h"
#include "ui/frame/frame.h"
#include "ui/pass.h"

void Screen::start() {
  SoundF::Prepare_AudioChannel(1);
  Touch::end();
  Device::set_multi_touch(false);
  Init();
}

void Screen::update() {
  PubF::pass_time();
  PubF::follow_next_race();
  if (!plays_film()) PubF::update_front(save_delay_);
  PubF::note_what_covers();
  poll_services();
  Update();
}

void Screen::gui() {
  Touch::begin_pass();
  PubF::note_what_covers();
  safely("The screen", [this] { Draw_Main(); });
  const bool film = plays_film();
  if (!film) PubF::Draw_PublicBox();
  if (!PubF::gSystemProcessing || film) take_touch();
}

void Screen::resize() {
  const Point screen = Device::screen_size();
  PubF::gScreenRect = {0, 0, screen.x, screen.y};
}

// Saving draws random letters, which must not be taken from a race that goes on afterwards.
void Screen::pause() {
  std::string race_stream = std::exchange(PubF::gRndSeed, "");
  PubF::save_changes();
  PubF::gRndSeed = std::move(race_stream);
}

void Screen::resume() { NewShopF::gFindUnfinished = true; }

void Screen::quit() { PubF::save_changes(); }

bool Screen::back_pressed() {
  if (PubF::gSystemProcessing || !Pointer::back_pressed()) return false;
  SoundF::play(SoundF::AudClose);
  return true;
}
