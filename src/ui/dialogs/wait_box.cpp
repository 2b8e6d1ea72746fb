#include "ui/dialogs/wait_box.h"

#include "ui/base/draw.h"
#include "ui/base/motion.h"
#include "ui/base/textures.h"

void ConnectBoxF::DrawConnectBox() {
  DrawF::Draw_Dark_BG();
  DrawF::DrawSimpleTexture(PubF::Texconnecting[picture_now(4, 100)], 533, 250);
}
