#include "gallery/toolkit.h"

#include "engine/engine.h"
#include "engine/gui/gui.h"
#include "engine/platform/device.h"
#include "state/frame.h"
#include "state/language.h"
#include "text/language.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/language.h"
#include "ui/base/tap.h"
#include "ui/base/textures.h"

void load_toolkit() {
  const Point screen = Device::screen_size();
  PubF::gScreenRect = {0, 0, screen.x, screen.y};
  if (PubF::MainSkin[Language::english] != Gui::Skin::none) return;
  PubF::PlatformSetup();
  TxtF::Init_Language();
  PubF::LoadPublicTexture();
}

void prepare_toolkit() {
  load_toolkit();
  PubF::gTimeElapsed = Engine::delta() * 1000;
  if (!Gui::takes_input()) Touch::read();  // on what the pass before has drawn
  Touch::begin_pass();
  DrawF::Draw_BG();
}
