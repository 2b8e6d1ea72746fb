// The breeding farm: stallions on the left, mares on the right, or the foals; the selected horse stands beside its
// list. Scene "Breed".
#pragma once
#include <array>

#include "panels/horse_on_display.h"
#include "ranch/breeding/destination.h"
#include "ranch/breeding/farm_list.h"
#include "ranch/breeding/film.h"
#include "ranch/record_sheet.h"
#include "ui/screen.h"

class FarmScreen final : public Screen {
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;
  bool plays_film() override { return film_.runs(); }

  void forget_destination();
  void show_horses();
  HorseOnDisplay& display_of(BreedF::Role role);
  void draw_bars();
  void draw_tabs();
  void draw_actions();
  void draw_detail();
  bool tap_action();

  // In the order of BreedF::roles
  std::array<FarmList, 3> lists_{FarmList(BreedF::Role::stallion), FarmList(BreedF::Role::mare),
                                 FarmList(BreedF::Role::foal)};
  std::array<HorseOnDisplay, 3> horses_{HorseOnDisplay(find_object("HorseFHPmodel")),
                                        HorseOnDisplay(find_object("HorseMHPmodel")),
                                        HorseOnDisplay(find_object("HorseNewHPmodel"))};
  RecordSheet record_;
  Destination destination_;
  std::int64_t foal_ = 0;  // for which it was chosen
  BreedingFilm film_;

  Buttons ButTab;
  Button Butbtn_pasture_add, ButHorseRecord, ButHorseSkill, ButHorseBreed, ButHorseRetire, ButHorseBorn;
  Button ButNext, ButBreedAnimationClose;
  const Texture Texbtn_pasture_add = load_picture("btn_pasture_add");
  const Sound AudBGMusic = load_sound("Ranch");
};
