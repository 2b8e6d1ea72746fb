#include "ranch/region_buttons.h"

#include "net/refusals.h"
#include "rules/player.h"
#include "ui/toolkit.h"

std::string region_name(int region) {
  return region >= 0 && region < TxtF::Map_Region.size() ? std::string(TxtF::Map_Region[region]) : "";
}

void RegionButtons::draw(int region, float left, float top, float width, bool chosen) {
  Button& button = ButRegion[region];
  const std::string name = region_name(region);
  constexpr Color closed{0.2f, 0.2f, 0.2f, 1};
  if (PubF::CheckRegionOpenRanch(region)) return draw_choice(button, name, {left, top, width}, chosen);
  draw_text_button(button, name, {left, top, width}, {.color = closed, .ink = Colors::grey});
}

void RegionButtons::tap(int& chosen, Sound sound) const {
  const auto region = ButRegion.clicked(sound);
  if (!region) return;
  if (!PubF::CheckRegionOpenRanch(*region)) return show_message("RanchTransfer_UserHavenotRanch", region_name(*region));
  chosen = *region;
}
