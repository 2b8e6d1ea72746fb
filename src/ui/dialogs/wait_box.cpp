#include "ui/dialogs/wait_box.h"

#include "ui/base/draw.h"
#include "ui/base/textures.h"

void ConnectBoxF::DrawConnectBox(float lTimeElapsed) {
  constexpr float frame_time = 200;  // ms
  lConnectInterval += lTimeElapsed;
  if (lConnectInterval > frame_time) {
    lConnectInterval -= frame_time;
    lCountNo = lCountNo % 4 + 1;
  }
  drawn = true;
  DrawF::Draw_Dark_BG();
  DrawF::DrawSimpleTexture(PubF::Texconnecting[lCountNo], 533, 250);
}
