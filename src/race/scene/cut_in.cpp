#include "race/scene/cut_in.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "content/models/horse.h"
#include "content/models/rider.h"
#include "content/models/surfaces.h"
#include "engine/gui/gui.h"
#include "engine/platform/device.h"
#include "engine/world/effects.h"
#include "panels/runner_looks.h"
#include "panels/runner_numbers.h"
#include "state/identity.h"
#include "state/race_card.h"
#include "text/wording.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"

namespace {

constexpr float length = 1.9f, opening = 0.18f;  // seconds
constexpr Rect whole_band{0, 428, 1280, 124};    // the field runs above it, and the running order stands below
constexpr Rect close_up_place{40, 272, 660, 280};

constexpr Wording early_spurt{"先行加速", "先行加速", "先行加速", "EARLY DASH"};
constexpr Wording late_spurt{"全力加速", "全力加速", "全力加速", "LATE SURGE"};

bool is_early(int runner) { return RaceF::gRAC_HOR_Fire[runner] <= 2; }

// How far something that arrives at speed still has to go, from 1
float still_to_go(float seconds) { return std::exp(-9 * std::max(seconds, 0.0f)); }

void fill(Texture picture, const Rect& place, Color color) {
  const DrawF::Tint tint(color);
  Gui::picture(PubF::ARect(place), picture);
}

}  // namespace

CutIn::CutIn(Object race_camera)
    : race_camera_(race_camera),
      studio_(scene_root().add("RaceSkill_Prefab")),
      horse_(studio_.add("Skill_Horse02", &race_horse())),
      jockey_(studio_.add("Skill_Ridder_Model1", &jockey_model())),
      plain_(make_picture("plain", {1, 1, {255, 255, 255, 255}})) {
  studio_.set_position({0, -4000, 0});  // further from the course than a camera sees
  Object camera = studio_.add("P_Camera");
  camera.make_camera(17);
  camera.set_local_position({5.2f, 1.6f, 3.3f});
  camera.look_at(studio_.to_world({0, 1.66f, 0.15f}));
  leave_background_clear(camera);
  const float pixels = PubF::gDisplayLevel == 1 ? 1 : 1.5f;  // along a unit of the design
  close_up_ = camera.draw_to_picture(int(close_up_place.width * pixels), int(close_up_place.height * pixels));
  // Unseen, it runs through the first frames: what the graphics card prepares for it would stall the race.
  switch_on(true);
  seconds_ = length;
}

void CutIn::Ready_SkillHorse(int runner, Vec3 leader) {
  const Vec3 eye = race_camera_.position();
  on_the_right_ = glm::dot(leader - eye, race_camera_.to_world({1, 0, 0}) - eye) < 0;
  runner_ = runner;
  seconds_ = 0;
  dress_horse(horse_, runner);
  jockey_.set_texture(runner_silks(runner));
  horse_.play("RaceHsSP03RFG_ABC");
  jockey_.play("RidAddSp03RFGB");
  switch_on(true);
}

void CutIn::switch_on(bool on) {
  studio_.show(on);
  const bool frosted = on && PubF::gDisplayLevel > 1;
  frosted_ = blur_view(race_camera_, frosted ? std::optional(GaussianBlur{1.4f, 2, 2}) : std::nullopt);
}

void CutIn::end() { seconds_ = length; }

void CutIn::update(float seconds) {
  if (seconds_ > length && studio_.shown()) {
    runner_ = 0;
    switch_on(false);
  }
  seconds_ += seconds;
}

void CutIn::draw() const {
  const float open = std::clamp(std::min(seconds_, length - seconds_) / opening, 0.0f, 1.0f);
  if (runner_ == 0 && studio_.shown()) fill(close_up_, close_up_place, {0, 0, 0, 0});  // in the first frames
  if (runner_ == 0 || open == 0) return;
  Rect band = whole_band;
  band.height *= open;
  band.y += whole_band.height - band.height;
  draw_band(band);
  Rect place = close_up_place;
  place.x += (on_the_right_ ? 500 : 0) + 30 * seconds_ - 600 * still_to_go(seconds_);
  fill(close_up_, place, {1, 1, 1, open});
  fill(plain_, {0, band.y + band.height - 1, band.width, 4}, {1, 0.8f, 0.35f, open});
  if (open == 1) draw_words(std::min(1.0f, (seconds_ - opening) * 8));
}

void CutIn::draw_band(const Rect& band) const {
  const Rect pixels = PubF::ARect(band);
  const Point screen = Device::screen_size();
  const DrawF::Tint untinted({});
  Gui::picture_part(pixels, frosted_,
                    {pixels.x / screen.x, pixels.y / screen.y, pixels.width / screen.x, pixels.height / screen.y});
  fill(plain_, band, is_early(runner_) ? Color{0.03f, 0.12f, 0.38f, 0.66f} : Color{0.42f, 0.05f, 0.03f, 0.66f});
  // Star dust rushes by; the golden ratio scatters it evenly.
  for (int i = 0; i < 26; ++i) {
    const float scatter = std::fmod(float(i) * 0.618f, 1.0f), size = std::fmod(float(i) * 0.414f, 1.0f);
    const float gone = std::fmod(scatter + seconds_ * (1 + size), 1.0f);
    fill(glow(), {1280 - 1700 * gone, band.y + (band.height - 6) * float(i) / 26, 140 + 280 * size, 2 + 3 * size},
         {1, 0.88f, 0.55f, 0.25f + 0.4f * size});
  }
  fill(plain_, {0, band.y - 2, band.width, 3}, {1, 0.8f, 0.35f, 1});
}

void CutIn::draw_words(float alpha) const {
  const float top = whole_band.y;
  const float left = (on_the_right_ ? 130 : 720) + 300 * still_to_go(seconds_ - opening) - 10 * seconds_;
  const Rect ball{std::trunc(left), top + 26, 72, 72};
  RaceCardF::DrawBetNo(runner_, RunV::gNoofRacingHorse, ball, ball);
  const auto write = [&](std::string_view text, float down, float size, Color color) {
    draw_text(text, left + 95, top + down + 2, 440, 60, {.size = size, .color = {0, 0, 0, 0.7f * alpha}, .fit = true});
    color.a = alpha;
    draw_text(text, left + 92, top + down, 440, 60, {.size = size, .color = color, .fit = true});
  };
  write((is_early(runner_) ? early_spurt : late_spurt).in(PubF::gLang), 12, 2.3f, {1, 0.86f, 0.4f, 1});
  write(RaceF::gRAC_HOR_Name[runner_], 64, 1.2f, {});
}
