// The offer to open stable and ranch in a region where the player has none. Its request is the map's (U18).
#include "panels/region_offer.h"
#include "rules/player.h"
#include "stable/greetings.h"
#include "stable/part.h"
#include "state/home.h"
#include "state/identity.h"

using namespace PubF;
using namespace MainScrF;

namespace {

class OpenRegion final : public HomePart {
  void Poll() override {
    if (gKeepRegion == gUserRegion || !greetings_are_over() || CheckRegionOpenRanch(gUserRegion)) return;
    gKeepRegion = gUserRegion;
    gMainScreen = HomeDialog::open_region;
  }

  void Draw_Main() override { offer_.draw(); }

  void MouseUp() override {
    if (offer_.tap()) gMainScreen = HomeDialog::none;
  }

  RegionOffer offer_;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_open_region() { return std::make_unique<OpenRegion>(); }
