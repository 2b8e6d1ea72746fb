#include "ui/widgets/coats.h"

#include <map>
#include <string>
#include <utility>

#include "core/log.h"
#include "core/text.h"
#include "state/build.h"
#include "ui/base/textures.h"
#include "ui/widgets/layers.h"

namespace PubF {
namespace {

constexpr int white = 0, dark_grey = 20, dark_red = 24, dark_blue = 25, yellow = 26;

// What all horses share: the coats themselves, saddle cloths and their numbers.
std::map<std::pair<std::string, int>, Pixels> shared_layers;

const Pixels& shared_layer(const std::string& name, int color = white) {
  const auto [layer, is_new] = shared_layers.try_emplace({name, color});
  if (is_new) layer->second = Init_Texture(name, color);
  return layer->second;
}

void put_on_cloth(Pixels& coat, int cloth, int number) {
  const int color = cloth == 1 ? dark_blue : cloth == 2 ? dark_red : white;
  CombineTexNew(coat, shared_layer("RacingObj_A_256", color), 100, 17);
  CombineTexNew(coat, shared_layer("RacingObj_B" + two_digits(number) + "_256", color == white ? dark_blue : yellow),
                130, 54);
}

// Later pieces lie over earlier ones.
void put_on_tack(Pixels& coat, const RaceDress& dress) {
  const auto put_on = [&](const std::string& piece, int color, int left, int top) {
    CombineTexNew(coat, Init_Texture(piece + "_256", color), left, top);
  };
  const bool has_hood = dress.hood1 >= 1 && dress.hood2 >= 1;
  const bool has_pacifiers = dress.pacifiers1 >= 1 && dress.pacifiers2 >= 1;
  if (has_hood || has_pacifiers) {
    const int first = has_hood ? dress.hood1 : dress.pacifiers1, second = has_hood ? dress.hood2 : dress.pacifiers2;
    put_on("RacingObj_Ca01", first, 119, 165);
    put_on("RacingObj_Cb01", second, 119, 165);
    put_on("RacingObj_Cc01", first, 0, 0);
    put_on("RacingObj_Cd01", second, 0, 0);
  }
  if (has_pacifiers) put_on("texture_eye_full_1", dark_grey, 0, 153);

  put_on("RacingObj_Ea01", dress.reins, 0, 0);
  put_on("RacingObj_Eb01", white, 0, 0);
  put_on("RacingObj_Fa01", dress.reins, 109, 165);
  put_on("RacingObj_Fb01", white, 109, 165);
  put_on("RacingObj_Ga01", dark_grey, 116, 23);
  put_on("RacingObj_Gb01", white, 98, 20);

  const bool is_shod = dress.horseshoes >= 1 && dress.horseshoes <= 10;
  put_on("texture_foot_" + CStr(is_shod ? dress.horseshoes : 1), white, 0, 54);
  put_on(dress.saddle >= 6 && dress.saddle <= 10 ? "texture_body_2" : "texture_body_1", white, 98, 21);
  if (dress.bandages != 0) put_on("texture_leg_front_3", dress.bandages, 0, 137);
}

Pixels plain_coat(int number, Texture source) {
  Pixels coat = clear_picture(gHorseTexWidth, gHorseTexHeight);
  if (source) {
    CopyTex(coat, read_pixels(source));
    return coat;
  }
  CopyTex(coat, shared_layer("xQ_HPHorseBody" + CStr(number < 1 || number > gMaxSpecialHR ? 1 : number)));
  CombineTexNew(coat, shared_layer("HorseBodyA_256"), 0, 54);
  CombineTexNew(coat, shared_layer("HorseBodyB_256"), 147, 202);
  return coat;
}

}  // namespace

OwnPicture Prepare_HorseTexture(int lHR, Texture TexSource) {
  return OwnPicture(make_picture("coat", plain_coat(lHR, TexSource)));
}

OwnPicture Prepare_HorseTexture(int lHR, const RaceDress& dress, Texture TexSource) {
  Pixels coat = plain_coat(lHR, TexSource);
  put_on_cloth(coat, dress.cloth, dress.number);
  put_on_tack(coat, dress);
  return OwnPicture(make_picture("dressed coat", coat));
}

OwnPicture PrepareSpecialHorseTex(std::string_view lSex, int lHR) {
  log_line("PrepareSpecialHorseTex=" + CStr(lHR));
  Pixels icon = clear_picture(32, 32);
  CopyTex(icon, read_pixels(lSex == "F" ? TexPT_icon_female : TexPT_icon_male));
  if (lHR >= gMinSpecialHR && lHR <= gMaxSpecialHR)
    CombineTexNew(icon, Init_Texture("PT_icon_horse" + CStr(lHR)), 0, 0);
  return OwnPicture(make_picture("sex icon", icon));
}

void Reset_Texture() { shared_layers.clear(); }

}  // namespace PubF
