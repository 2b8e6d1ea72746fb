// What follows a purchase, over the whole screen: the toy race, and then the best horse with its details. Of ten
// horses the player can feature any.
#pragma once
#include "content/scenes/arcade.h"
#include "engine/pictures/own_picture.h"
#include "ranch/market.h"
#include "ui/base/tap.h"

class Reveal {
 public:
  Reveal();

  void update();  // every frame
  void draw();    // begins the show when it is first called
  bool tap();     // true: it has closed
  bool shows_details() const { return show_.has_ended(); }

 private:
  void PrepareAnimation();
  void feature(int horse);
  void draw_details(const BuyHorseF::BoughtHorse& horse) const;
  void draw_choice(int number);

  ToyRace show_;
  bool has_begun_ = false;
  OwnPicture coat_, silks_;
  Button ButTakePhoto, ButNext, ButFullDisplay;
  Buttons ButSelectHorse;
  const Texture TexBH_style_sign = load_picture("BH_style_sign");
  const Sound lBuyHorseSound = load_sound("BuyHorse");
};
