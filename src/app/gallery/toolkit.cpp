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

void prepare_toolkit() {
  const Point screen = Device::screen_size();
  PubF::gScreenRect = {0, 0, screen.x, screen.y};
  PubF::gTimeElapsed = Engine::delta() * 1000;
  if (PubF::MainSkin[2] == Gui::Skin::none) {
    PubF::PlatformSetup();
    TxtF::Init_Language();
    PubF::LoadPublicTexture();
    BoxF::Init_Texture();
  }
  Control2F::MousePos();
  DrawF::Draw_BG();
}
