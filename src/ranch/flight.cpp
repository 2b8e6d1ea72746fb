#include "ranch/flight.h"

#include "net/hooks.h"
#include "net/pump.h"
#include "net/refusals.h"
#include "ranch/rows.h"
#include "state/identity.h"
#include "state/prices.h"
#include "state/race_table.h"
#include "state/wallet.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace RanchF;

namespace {

// In some languages the label brings its own colon.
std::string origin() {
  const std::string label = TxtF::BuyHorse_From;
  return label + (label.find(':') == label.npos ? " : " : "") + TxtF::gCYellow + region_name(gUserRegion);
}

void PrepareTransferOverseaHorse() {
  if (gSelectTransferToRegion == 0) return show_message("RanchTransfer_SelectRegion");
  if (gGold < gTransferOverseaHorseGold) return MsgBoxF::NoGold();
  NetProcessF::start_request("B17");
}

}  // namespace

void Flight::open() {
  gSelectTransferToRegion = 0;
  gRanchScreen = RanchView::flight;
}

void Flight::draw() {
  const BoxPlace box = draw_dialog(ButClose, {140, 100, 1000, 530}, title(gRanchName[gRanchSelect]));
  const float left = box.x + 370;
  draw_ground(box, {1000, 530}, 160);
  BoxF::Draw_TitleBar(left, box.y + 70, 200, 36, TxtF::HorseTransferOversea, 0.8f, Colors::caption, Colors::white);
  draw_text(TxtF::HorseTransferOversea_1, left, box.y + 120, 610, 36, {.align = Align::top_left, .fit = true});
  BoxF::Draw_TitleBar(left, box.y + 160, 200, 36, TxtF::HorseTransferOversea_2, 0.8f, Colors::caption, Colors::white);
  draw_text(origin(), left, box.y + 210, 610, 36, {.align = Align::top_left});
  draw_regions(left, box.y + 255);
  draw_item_button(ButConfirm, ItemType::medals, {left, box.y + 450, 160}, {.quantity = gTransferOverseaHorseGold});
}

void Flight::draw_regions(float left, float top) {
  for (int region = 1, drawn = 0; region <= RaceF::gNoofRegion; ++region) {
    if (region == gUserRegion) continue;
    draw_region(region, left + float(180 * (drawn % 3)), top + float(80 * (drawn / 3)), 172,
                region == gSelectTransferToRegion);
    ++drawn;
  }
}

void Flight::tap() {
  if (ButClose.clicked(SoundF::AudSelect)) gRanchScreen = RanchView::list;
  if (ButConfirm.clicked(SoundF::AudSelect)) PrepareTransferOverseaHorse();
  tap_region(gSelectTransferToRegion, SoundF::AudClick);
}
