#include "ranch/region_dialog.h"

#include "net/refusals.h"
#include "rules/player.h"
#include "ui/toolkit.h"

std::string region_name(int region) {
  return region >= 0 && region < TxtF::Map_Region.size() ? std::string(TxtF::Map_Region[region]) : "";
}

std::string RegionDialog::title(std::string_view horse) {
  return TxtF::HorseTransferOversea + " - " + std::string(horse);
}

void RegionDialog::draw_ground(const BoxPlace& box, Point size, float plane_top) const {
  DrawF::DrawSimpleTexture(Textransportation_plane, box.x + 30, box.y + plane_top);
  BoxF::Draw_NewBox(Colors::field, box.x + 350, box.y + 45, size.x - 350, size.y - 45, false);
}

void RegionDialog::draw_region(int region, float left, float top, float width, bool chosen) {
  Button& button = ButRegion[region];
  const std::string name = region_name(region);
  constexpr Color closed{0.2f, 0.2f, 0.2f, 1};
  if (PubF::CheckRegionOpenRanch(region)) return draw_choice(button, name, {left, top, width}, chosen);
  draw_text_button(button, name, {left, top, width}, {.color = closed, .ink = Colors::grey});
}

void RegionDialog::tap_region(int& chosen, Sound sound) const {
  const auto region = ButRegion.clicked(sound);
  if (!region) return;
  if (!PubF::CheckRegionOpenRanch(*region)) return show_message("RanchTransfer_UserHavenotRanch", region_name(*region));
  chosen = *region;
}
