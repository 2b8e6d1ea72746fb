// The ranch: the horses of this region that are not in the stable, the selected one in its paddock, and a column of
// what can be done with it. Scene "Ranch".
#pragma once
#include "panels/horse_on_display.h"
#include "panels/region_offer.h"
#include "ranch/combination.h"
#include "ranch/filter_panel.h"
#include "ranch/flight.h"
#include "ranch/horse_table.h"
#include "ranch/space_offer.h"
#include "ui/guide.h"
#include "ui/screen.h"

class RanchScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;
  bool CheckNewUserButton() override;

  void draw_buttons();
  void draw_actions();
  void draw_arrivals(float top);
  void tap_list();
  bool tap_action();
  void tap_stall_offer();
  void send_to_stable();
  void combine();
  void retire();

  HorseOnDisplay horse_{find_object("HorseHPmodel")};
  RanchTable table_;
  FilterPanel filter_;
  bool lShowFiller = false;
  Combination combination_;
  Flight flight_;
  SpaceOffer stall_offer_;
  RegionOffer region_offer_;

  Button ButRanchFiller, ButToStable, ButToPlayer, ButToRegion, ButCombine, ButRetire, ButNewHorse;
  const Texture Texbtn_send_to_delete = load_picture("btn_send_to_delete");
  const Texture Texbtn_send_to_mix = load_picture("btn_send_to_mix");
  const Texture Texbtn_send_to_earth = load_picture("btn_send_to_earth");
  const Texture Texbuy_stable = load_picture("buy_stable");
  const Sound AudBGMusic = load_sound("Ranch");
  Guide guide_;
};
