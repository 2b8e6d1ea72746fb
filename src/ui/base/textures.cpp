#include "ui/base/textures.h"

#include <string>

#include "core/log.h"
#include "core/random.h"
#include "core/text.h"
#include "state/identity.h"
#include "text/kana.h"
#include "text/labels.h"

void load_numbered(std::span<Texture> cells, int first, std::string_view before, std::string_view after, int shift) {
  for (int i = first; i < static_cast<int>(cells.size()); ++i)
    cells[static_cast<std::size_t>(i)] = load_picture(std::string(before) + PubF::CStr(i + shift) + std::string(after));
}

namespace PubF {
namespace {

void load_shared_pictures() {
#define PICTURE(name) Tex##name = load_picture(#name);
#define NUMBERED(name, size, ...) load_numbered(Tex##name, __VA_ARGS__);
#include "ui/base/textures.inc"
#undef PICTURE
#undef NUMBERED
  for (int code = 0; code < TexENG.size(); ++code) TexENGWidth[code] = TexENG[code].width();
}

}  // namespace

void LoadPublicTexture() {
  load_shared_pictures();
  TxtF::Init_JPNCode();
  Textag_stamp_enrolled = load_picture("tag_stamp_enrolled" + gLangStr);
  log_line("Reload Textag_stamp_enrolled");
  LoadGirl();
}

void LoadGirl() {
  TexMD_Girl = load_picture("Girl" + CStr(gGirlNo));
  gGirlName = TxtF::Login_GirlInfo[gGirlNo];
}

void LoadTrainer() {
  if (gUserTrainerRegion == 0) gUserTrainerRegion = gUserRegion;
  if (gUserTrainerNo == 0) gUserTrainerNo = 1 + Rnd_below(3);
  const std::string region = gUserTrainerRegion == 1   ? "HK"
                             : gUserTrainerRegion == 3 ? "JP"
                             : gUserTrainerRegion == 4 ? "UK"
                                                       : "AU";
  if (!Textrainer) Textrainer = load_picture("trainer_" + region + "_" + CStr(gUserTrainerNo));
}

}  // namespace PubF
