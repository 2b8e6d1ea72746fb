#include "panels/region_offer.h"

#include "net/pump.h"
#include "state/identity.h"
#include "state/prices.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace {

void draw_with_shadow(std::string_view text, float top) {
  draw_text(text, 442, top + 2, 420, 70, {.color = Colors::black, .align = Align::centre, .wrap = true, .fit = true});
  draw_text(text, 440, top, 420, 70, {.color = Colors::yellow, .align = Align::centre, .wrap = true, .fit = true});
}

}  // namespace

void RegionOffer::draw() {
  draw_picture_dialog(ButOpenRegionClose, Texbuy_pasture_stable, 330, 155);
  DrawFlag(gUserRegion, 580, 157, 120, 82);
  const char* const blank = gLang == Language::english ? " " : "";
  draw_with_shadow(TxtF::User_OpenRegion1 + blank + TxtF::User_OpenRegion2, 404);  // one sentence
  draw_item_button(ButOpenRegion, ItemType::diamonds, {740, 490, 180}, {.quantity = gOpenRegionCoin});
}

bool RegionOffer::tap() {
  if (ButOpenRegion.clicked(SoundF::AudSelect)) NetProcessF::start_request("U18");
  return ButOpenRegionClose.clicked(SoundF::AudSelect);
}
