#include "app/gallery/toolkit.h"

#include "engine/device.h"
#include "engine/engine.h"
#include "engine/gui.h"
#include "state/frame.h"
#include "text/language.h"
#include "ui/boxes.h"
#include "ui/draw.h"
#include "ui/language.h"
#include "ui/textures.h"
#include "ui/touch.h"

void load_toolkit() {
  const Point screen = Device::screen_size();
  PubF::gScreenRect = {0, 0, screen.x, screen.y};
  if (PubF::MainSkin[2] != Gui::Skin::none) return;
  PubF::PlatformSetup();
  TxtF::Init_Language();
  PubF::LoadPublicTexture();
  BoxF::Init_Texture();
}

void prepare_toolkit() {
  load_toolkit();
  PubF::gTimeElapsed = Engine::delta() * 1000;
  Control2F::MousePos();
  DrawF::Draw_BG();
}
