#include "ui/dialogs/wait_box.h"

#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/motion.h"
#include "ui/base/textures.h"

void ConnectBoxF::DrawConnectBox(std::string_view awaited) {
  DrawF::Draw_Dark_BG();
  DrawF::DrawSimpleTexture(PubF::Texconnecting[picture_now(4, 100)], 533, 250);
  draw_text(awaited, 140, 474, 1000, 36, {.size = 1.1f, .align = Align::centre, .fit = true});
}
