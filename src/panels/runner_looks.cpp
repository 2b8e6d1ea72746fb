/*
 * Makes the pictures of each runner from the race card and keeps them by post number. Each is made
 * at the first request and handed out again until it is dropped, so later changes to the card do
 * not show by themselves. The small shirt is made from the silks, and both have to be dropped
 * together to stay alike.
 */
#include "panels/runner_looks.h"

#include "engine/pictures/own_picture.h"
#include "panels/horse_looks.h"
#include "rules/races.h"
#include "state/identity.h"
#include "state/race_card.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/silks.h"

using namespace RaceF;

namespace {

// An empty picture means that it has not been made yet.
struct Looks {
  OwnPicture coat, silks, shirt;
};

// Never destroyed: when the program ends, the engine has taken all pictures back already.
PerRunner<Looks>& kept() {
  static auto* const looks = new PerRunner<Looks>;
  return *looks;
}

RaceDress dress_of(int runner) {
  using namespace RaceCardF;
  // The cloth colour comes from the race and is the same for all its runners; the number on it is
  // the post number.
  return {.cloth = PubF::getClothColor(gCur_RaceInt, gCur_RaceClass, gCur_RaceSeries),
          .number = runner,
          .saddle = gRAC_HOR_HA[runner],
          .horseshoes = gRAC_HOR_HD[runner],
          .reins = gRAC_HOR_HBColor[runner],
          .hood1 = gRAC_HOR_HEColor1[runner],
          .hood2 = gRAC_HOR_HEColor2[runner],
          .pacifiers1 = gRAC_HOR_HFColor1[runner],
          .pacifiers2 = gRAC_HOR_HFColor2[runner],
          .bandages = gRAC_HOR_HGColor1[runner]};
}

Silks silks_of(int i) {
  return {.cap = {gRAC_USR_CapStyle[i], gRAC_USR_CapColour0[i], gRAC_USR_CapColour1[i], gRAC_USR_CapColour2[i]},
          .body = {gRAC_USR_BodyStyle[i], gRAC_USR_BodyColour0[i], gRAC_USR_BodyColour1[i], gRAC_USR_BodyColour2[i]},
          .sleeves = {gRAC_USR_SleeveStyle[i], gRAC_USR_SleeveColour0[i], gRAC_USR_SleeveColour1[i],
                      gRAC_USR_SleeveColour2[i]}};
}

}  // namespace

Texture runner_coat(int runner) {
  OwnPicture& coat = kept()[runner].coat;
  if (!coat) coat = PubF::Prepare_HorseTexture(gRAC_HOR_HR[runner], dress_of(runner));
  return coat;
}

Texture runner_silks(int runner) {
  OwnPicture& silks = kept()[runner].silks;
  if (!silks) silks = PubF::Prepare_UserShirtTexture(silks_of(runner));
  return silks;
}

Texture runner_shirt(int runner) {
  OwnPicture& shirt = kept()[runner].shirt;
  // Asking for the shirt also makes the silks if they are not there yet.
  if (!shirt) shirt = PubF::small_shirt(runner_silks(runner));
  return shirt;
}

// The picture is kept as long as the card. One who has run keeps what he wore.
void renew_own_silks() {
  // Posts count from 1. The whole entry is replaced, not just the silks: the old shirt goes too
  // and is made from the new silks when next asked for. The coat is emptied as well and is made
  // again on request.
  for (int runner = 1; runner <= RunV::gNoofRacingHorse; ++runner)
    if (gRAC_USR_ID[runner] == PubF::gUserID && gRAC_Result[runner] == 0)
      kept()[runner] = {.silks = PubF::Prepare_UserShirtTexture(PubF::own_silks())};
}

void forget_runner_looks() {
  for (Looks& looks : kept()) looks = {};
}

void forget_runner_coats() {
  // Silks and shirts stay; a coat asked for after this is made anew.
  for (Looks& looks : kept()) looks.coat = {};
}

void dress_horse(Object model, int runner) {
  // The coat goes into texture slot 0 and the mane into slot 1.
  model.set_texture(runner_coat(runner), 0);
  model.set_texture(mane_picture(gRAC_HOR_Hair[runner]), 1);
}
