#include "ranch/reveal.h"

#include "core/random.h"
#include "core/text.h"
#include "engine/engine.h"
#include "panels/horse_looks.h"
#include "ranch/sale_band.h"
#include "ranch/skill_icons.h"
#include "services/screenshot.h"
#include "state/identity.h"
#include "ui/toolkit.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/silks.h"

using namespace BuyHorseF;
using namespace PubF;

namespace {

constexpr int star_size = 32;

bool has_bought_ten() { return gOrder.horses == most_revealed; }

// A grade above six has none.
int stars_of(const BoughtHorse& horse) { return horse.grade >= 1 && horse.grade <= 6 ? horse.grade : 0; }

void draw_stars(const BoughtHorse& horse, int left, int top) {
  DrawStar(stars_of(horse), 0, horse.born, left, top, star_size, star_size);
}

TxtF::Label role_of(const BoughtHorse& horse) {
  if (horse.sex == "M" && horse.born == 2) return TxtF::Horse_Born_2;
  return horse.sex == "F" && horse.born == 1 ? TxtF::Horse_Born_1 : TxtF::Horse_Run;
}

void draw_grid() {
  constexpr Color line{0.5f, 0.5f, 0.2f, 0.5f};
  for (const int top : {620, 660, 700}) DrawF::Draw_Line(Divider::level, 380, top, 520, line);
  for (const int left : {380, 640, 900}) DrawF::Draw_Line(Divider::upright, left, 620, 80, line);
}

}  // namespace

Reveal::Reveal() : silks_(Prepare_UserShirtTexture(own_silks(), close_up_silks, close_up_silks)) {
  show_.jockey().set_texture(silks_);
}

// The show stands still for a photograph.
void Reveal::update() {
  if (gFullDisplay && !has_begun_) PrepareAnimation();
  show_.update(CaptureScrF::gCapScreenStatus == 0 ? Engine::delta() : 0);
}

void Reveal::PrepareAnimation() {
  show_.set_toy(1, gBuyHorse[gSelectNo].grade);
  for (int horse = 1, toy = 2; horse <= most_revealed; ++horse)
    if (horse != gSelectNo) show_.set_toy(toy++, has_bought_ten() ? gBuyHorse[horse].grade : -1);
  feature(gSelectNo);
  show_.start();
  SoundF::play(lBuyHorseSound);
  has_begun_ = true;
}

void Reveal::feature(int horse) {
  gSelectNo = horse;
  coat_ = Prepare_HorseTexture(gBuyHorse[horse].coat, {.cloth = 2, .number = horse, .reins = Rnd_below(23) + 1});
  show_.horse().set_texture(coat_, 0);
  show_.horse().set_texture(mane_picture(gBuyHorse[horse].mane), 1);
}

void Reveal::draw() {
  if (CaptureScrF::gCapScreenStatus == 0) draw_button(ButTakePhoto, Texcamera_btn, {1200, 640, 60, 60});
  if (!shows_details()) return;
  if (CaptureScrF::gCapScreenStatus == 0)  // a tap anywhere goes on; the button says so
    draw_text_button(ButNext, TxtF::But_Next, {980, 645, 190}, {.ground = Ground::gold, .pulses = PubF::gNewUser != 0});
  ButFullDisplay = DrawF::touchable({0, 0, 1280, 720});
  if (gBuyHorse[gSelectNo].grade < 1) return;
  draw_details(gBuyHorse[gSelectNo]);
  if (has_bought_ten())
    for (int number = 1; number <= most_revealed; ++number) draw_choice(number);
}

void Reveal::draw_details(const BoughtHorse& horse) const {
  BoxF::Draw_NewBox(Color{0.08f, 0.08f, 0.2f, 0.9f}, 350, 510, 590, 210, false);  // against the bright stage
  draw_text(horse.name, 360, 510, 560, 60,
            {.size = 1.5f, .color = Colors::yellow, .align = Align::centre, .fit = true});
  DrawF::Draw_Line2(Divider::level, 360, 570, 570);
  draw_stars(horse, (1280 - star_size * stars_of(horse)) / 2, 580);
  draw_grid();
  draw_text(distance_range(horse.min_distance, horse.max_distance), 380, 622, 260, 40, {.align = Align::centre});
  DrawF::DrawSimpleTexture(TexMA_style_sign_bg, 716, 624, 112, 34);
  for (int style = 0; style < 4; ++style)
    if (horse.styles.find(char('1' + style)) != std::string::npos)
      DrawF::DrawSimpleTexture(TexBH_style_sign, float(720 + 26 * style), 628);
  DrawF::DrawSimpleTexture(getSpecialHorseTex(horse.sex, horse.coat), 392, 665, 32, 32);
  draw_text(sex_and_role(horse.sex, horse.born, role_of(horse)), 426, 662, 168, 40,
            {.size = 0.9f, .align = Align::centre, .fit = true});
  draw_skill_icons(horse.skills, 653 + (243 - skill_icon_step * int(horse.skills.size() / 4)) / 2, 662, 38);
}

// Five on the left, and five as their mirror image on the right
void Reveal::draw_choice(int number) {
  const BoughtHorse& horse = gBuyHorse[number];
  const bool on_left = number <= 5;
  const float left = on_left ? 30 : 970, top = float(30 + 80 * ((number - 1) % 5));
  ButSelectHorse[number] = DrawF::touchable({left, top, 280, 80});
  BoxF::Draw_NewBox(number == gSelectNo ? Color{0.45f, 0.3f, 0, 0.9f} : Color{0.08f, 0.08f, 0.2f, 0.8f}, left, top, 280,
                    79, false);
  draw_text(horse.name, left + 10, top, 260, 50, {.align = on_left ? Align::left : Align::right, .fit = true});
  DrawF::DrawSimpleTexture(getSpecialHorseTex(horse.sex, horse.coat), on_left ? 40 : 1208, top + 41, 32, 32);
  draw_stars(horse, on_left ? 90 : 1190 - star_size * stars_of(horse), int(top) + 41);
}

bool Reveal::tap() {
  if (ButTakePhoto.clicked(SoundF::AudClick)) CaptureScrF::Start_CaptureScr(Screenshot::new_horse);
  if (const auto horse = ButSelectHorse.clicked(SoundF::AudClick)) feature(*horse);
  if (!ButFullDisplay.clicked()) return false;
  show_.hide();
  gFullDisplay = has_begun_ = false;
  return true;
}
