#include "ranch/breeding/destination.h"

#include "net/pump.h"
#include "net/refusals.h"
#include "ranch/breeding/rows.h"
#include "state/race_table.h"
#include "ui/toolkit.h"

using namespace BreedF;

bool Destination::is_open() { return gShowSelectRegion && gShowBornNewHorseList && selected(Role::foal); }

void Destination::draw() {
  DrawF::Draw_Dark_BG();
  const BoxPlace box = BoxF::Draw_NewBox(BoxLook::popup, 850, 430, true, title(gBHO_Name[selected(Role::foal)]));
  ButClose = box.close_button();
  draw_ground(box, {850, 430}, 110);
  BoxF::Draw_TitleBar(box.x + 380, box.y + 80, 200, 36, TxtF::HorseTransferOversea_2, 0.8f, Colors::caption,
                      Colors::white);
  for (int region = 1; region <= RaceF::gNoofRegion; ++region)
    draw_region(region, box.x + (region <= 3 ? 380 : 610), box.y + float(140 + 60 * ((region - 1) % 3)), 200,
                region == gSelectRegion);
  draw_item_button(ButConfirm, ItemType::confirm, {box.x + 650, box.y + 350, 160});
}

void Destination::tap() {
  if (ButClose.clicked(SoundF::AudClick)) gShowSelectRegion = false;
  if (ButConfirm.clicked(SoundF::AudClick))
    gSelectRegion == 0 ? show_message("Born_NoSelectRegion") : NetProcessF::start_request("C06");
  tap_region(gSelectRegion, SoundF::AudSelect);
}
