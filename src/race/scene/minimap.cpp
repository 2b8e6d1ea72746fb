#include "race/scene/minimap.h"

#include <algorithm>
#include <cmath>

#include "core/number.h"
#include "core/text.h"
#include "panels/runner_numbers.h"
#include "race/calendar/courses.h"
#include "state/race_course.h"
#include "state/race_run.h"
#include "ui/base/draw.h"
#include "ui/base/motion.h"
#include "ui/base/textures.h"

using namespace RunV;
using DrawF::DrawSimpleTexture;

namespace {

constexpr float cm_per_unit = 10;
constexpr float lead_in = 9800;  // the course scrolls once the leader has run so far
constexpr float gap_spread = 2.2f;

float leader_at() { return gRacRunHor[gRacRunSortHor[1]]; }
int floor_of(float value) { return to_int(std::floor(value)); }
int units_from(float origin, float distance) { return floor_of((distance - origin) / cm_per_unit); }

// The field keeps to the rail in the middle of a race, where the scale is larger. Straight courses use all their width.
int ball_height(float from_rail, float anchor) {
  if (gRacLand == land::sha_tin && gRacDistance == 1000) return floor_of(from_rail / 39) - 7;
  if (gRacLand == land::flemington && gRacDistance <= 1200) return floor_of(from_rail / 20) - 7;
  const bool midway = anchor > gRacFirstDistance[2] && anchor < gRacRunDistance[4] - 10000;
  return std::min(floor_of(from_rail / (midway ? 5 : 16)) + 7, 62);
}

}  // namespace

Minimap::Minimap() : mirrored_(RaceCardF::gCur_RaceLeftRightTurn == 2) {
  const std::string way = mirrored_ ? "_R" : "";
  ground_ = load_picture(RaceCardF::gCur_RaceGround == 1 ? "MM_BG" : "MM_BG_mud");
  bar_ = load_picture("MM_racing_map_point_bar" + way);
  point_ = load_picture("MM_racing_map_point" + way);
  load_numbered(TexMM_OnFireA, 1, "MM_OnFireA0", way);
}

void Minimap::update(float ms) {
  const float glide = ms * 20 / 1000, anchor = std::max(leader_at(), lead_in);
  for (int runner = 1; runner <= gNoofRacingHorse; ++runner) {
    float& height = lSmallBallVer[runner];
    const float target = ball_height(gRacRunVer[runner], anchor);
    height = anchor <= 10000 ? target : std::clamp(target, height - glide, height + glide);
  }
}

void Minimap::draw() const {
  const float finish = gRacDistance * 100, leader = leader_at();
  if (gRacStatus != RaceStatus::running || gRacRunHor[gRacRunSortHor[gNoofRacingHorse]] >= finish) return;

  const float anchor = std::max(leader, lead_in);
  Window window{anchor, anchor - lead_in};
  if (leader >= finish - 2000) window = {finish + 1000, finish + 1000 - 1280 * cm_per_unit};

  DrawSimpleTexture(ground_, 0, -6);
  draw_progress(leader / finish);
  draw_lines(window);
  draw_runners(window);
  DrawSimpleTexture(mirrored_ ? finish_ : start_, 1258, 3);
  DrawSimpleTexture(mirrored_ ? start_ : finish_, 0, 3);
}

void Minimap::draw_progress(float share) const {
  const float run = 1230 * share;
  DrawSimpleTexture(bar_, mirrored_ ? 20 : std::trunc(1275 - run), 88, std::trunc(mirrored_ ? run : 1255 * share), 20);
  DrawSimpleTexture(point_, std::trunc(mirrored_ ? run - 230 : 1255 - run), 86, 280, 24);
}

// One every 20 m, counted from the finish
void Minimap::draw_lines(Window window) const {
  for (float distance = gRacDistance * 100; distance >= 0; distance -= 2000) {
    const int x = 1278 - units_from(window.origin, distance);
    if (x >= 1278) break;
    if (x >= 20) DrawSimpleTexture(line_, mirrored_ ? 1280 - x : x, 7);
  }
}

void Minimap::draw_runners(Window window) const {
  const int right = 1280 - PubF::TexMM_tag.width() - 4;
  const auto x_of = [&](float distance) { return std::min(right - units_from(window.origin, distance), right); };
  const int leader_x = x_of(leader_at());

  for (const bool on_top : {false, true}) {
    for (int runner = 1; runner <= gNoofRacingHorse; ++runner) {
      if (on_top != (runner == gRacUserControlHorse || RaceF::gRAC_HOR_Fire[runner] != 0)) continue;
      const float height = lSmallBallVer[runner];
      const int x = to_int(leader_x + (x_of(gRacRunHor[runner]) - leader_x) * gap_spread);
      if (!on_top || (x > 0 && height > 0)) Draw_HorseNoFire(runner, x, to_int(height - 4));
    }
  }
}

void Minimap::Draw_HorseNoFire(int runner, int x, int y) const {
  const int spurt = RaceF::gRAC_HOR_Fire[runner];
  if (!RaceF::gRAC_HOR_FireOn[runner] || spurt < 1 || spurt > 4)
    return RaceCardF::Draw_HorseNo(mirrored_ ? 1280 - x - 20 : x + 20, y, runner);

  constexpr int frame_of_spurt[] = {5, 4, 2, 6};
  const bool flares = cycle(100) < 0.5f;
  const Texture flame = TexMM_OnFireA[flares ? frame_of_spurt[spurt - 1] : 1];
  DrawSimpleTexture(flame, mirrored_ ? 1280 - x - 128 : x - 82, y - 15);
  DrawSimpleTexture(PubF::TexMM_No[runner], mirrored_ ? 1280 - x - 22 : x + 29, y - 3, 40, 40);
}
