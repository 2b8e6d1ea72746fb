#include "panels/horse_on_display.h"

#include "core/random.h"
#include "panels/horse_looks.h"
#include "state/horses.h"
#include "ui/widgets/coats.h"

namespace {
constexpr char parameter[] = "StableHorse";
constexpr int standing = 1, variations = 7;
}  // namespace

HorseOnDisplay::HorseOnDisplay(Object horse) : horse_(horse), body_(horse.find("hpHorse")), action_(standing) {
  horse_.show(false);
}

void HorseOnDisplay::show(const Look& look) {
  if (look == look_) return;
  const bool has_new_coat = look.coat != look_.coat;
  look_ = look;
  horse_.show(look.coat > 0);
  if (look.coat <= 0) return;
  if (look.made_coat)
    body_.set_texture(look.made_coat, 0);
  else if (has_new_coat)
    body_.set_texture(coat_ = PubF::Prepare_HorseTexture(look.coat), 0);
  body_.set_texture(mane_picture(look.mane), 1);
  if (look.turn) horse_.set_angles({horse_.angles().x, *look.turn, horse_.angles().z});
  act(standing);
  horse_.set_parameter("HPHorseHeadUPDN", look.head);
}

// A variation plays once. They begin when the player has his first race horse.
void HorseOnDisplay::idle() {
  if (look_.coat <= 0 || PubF::gHOR.size() < 2) return;
  if (!horse_.plays(parameter, action_)) return;
  if (action_ != standing) return act(standing);
  const int drawn = PubF::Rnd_below(100);
  if (drawn >= 1 && drawn <= variations) act(standing + drawn);
}

void HorseOnDisplay::act(int action) { horse_.set_parameter(parameter, action_ = action); }
