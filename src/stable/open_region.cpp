// The offer to open stable and ranch in a region where the player has none. Its request is the map's (U18).
#include "net/pump.h"
#include "rules/player.h"
#include "stable/greetings.h"
#include "stable/part.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/prices.h"
#include "ui/base/hooks.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace MainScrF;

namespace {

void draw_with_shadow(std::string_view text, float top) {
  draw_text(text, 332, top + 2, 620, 30, {.color = Colors::black, .align = Align::centre, .fit = true});
  draw_text(text, 330, top, 620, 30, {.color = Colors::yellow, .align = Align::centre, .fit = true});
}

class OpenRegion final : public HomePart {
  void Poll() override {
    if (gKeepRegion == gUserRegion || !greetings_are_over() || CheckRegionOpenRanch(gUserRegion)) return;
    gKeepRegion = gUserRegion;
    gMainScreen = HomeDialog::open_region;
  }

  void Draw_Main() override {
    DrawF::Draw_Dark_BG();
    cover_buttons();
    DrawF::DrawSimpleTexture(Texbuy_pasture_stable, 330, 155);
    DrawFlag(gUserRegion, 580, 157, 120, 82);
    ButOpenRegionClose = DrawF::DrawButtonDown(BoxF::Texbox_close_2[1], 925, 173, ButOpenRegionClose.down());
    draw_with_shadow(TxtF::User_OpenRegion1, 408);
    draw_with_shadow(TxtF::User_OpenRegion2, 438);
    ButOpenRegion = DrawF::DrawItemButton(ItemType::diamonds, gOpenRegionCoin, 740, 490, 180, ButOpenRegion.down());
  }

  void MouseUp() override {
    if (ButOpenRegion.clicked(SoundF::AudSelect)) return PrepareOpenRegion();
    if (ButOpenRegionClose.clicked(SoundF::AudSelect)) gMainScreen = HomeDialog::none;
  }

  Button ButOpenRegion, ButOpenRegionClose;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_open_region() { return std::make_unique<OpenRegion>(); }
void MainScrF::PrepareOpenRegion() { NetProcessF::start_request("U18"); }
