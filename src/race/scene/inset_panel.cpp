#include "race/scene/inset_panel.h"

#include <algorithm>

#include "panels/runner_numbers.h"
#include "state/identity.h"
#include "state/race_run.h"
#include "ui/toolkit.h"
#include "ui/widgets/countdown.h"

using namespace RunV;
using namespace PubF;
using namespace DrawF;

namespace {

constexpr float top_when_open = 546, top_when_closed = 720;

bool in_field(int runner) { return runner >= 1 && runner <= gNoofRacingHorse; }

void draw_ground(Color color, float left, float top, float width, float height) {
  const Tint tint(color);
  DrawSimpleTexture(PubF::Texbox_body_2[BoxLook::pale], left, top, width, height);
}

}  // namespace

void InsetPanel::toggle() {
  if (shown_.lRaceCameraOn) {
    shown_.lRaceCameraClosing = true;
    return;
  }
  shown_.lRaceCameraOn = true;
  lRaceCameraTop = top_when_closed;
  if (!in_field(shown_.lRaceCameraNo)) shown_.lRaceCameraNo = in_field(gRacRunSortHor[1]) ? gRacRunSortHor[1] : 1;
}

bool InsetPanel::fully_up() const { return shown_.lRaceCameraOn && lRaceCameraTop == top_when_open; }

void InsetPanel::update(float ms) {
  if (!shown_.lRaceCameraOn) return;
  const float step = ms * 340 / 1000;
  lRaceCameraTop = std::max(lRaceCameraTop + (shown_.lRaceCameraClosing ? step : -step), top_when_open);
  if (shown_.lRaceCameraClosing && lRaceCameraTop >= top_when_closed)
    shown_.lRaceCameraOn = shown_.lRaceCameraClosing = false;
}

void InsetPanel::draw() {
  if (!shown_.lRaceCameraOn) return;
  const int top = static_cast<int>(lRaceCameraTop);
  for (const int line : {0, 1, 2}) DrawF::Draw_Line(Divider::level, 0, top + line, 1280, Colors::black);

  draw_ground({0.3f, 0.3f, 0.3f, 1}, 0, top + 4, 512, 170);
  DrawSimpleTexture(shown_.RTRaceHorse, 0, top + 4, 512, 170);
  DrawSimpleTexture(Texcamera_change, 5, top + 8, 43, 38);
  ButRaceCameraPos = ARect(0, top + 4, 512, 512);

  draw_ground({0, 0, 0, 0.8f}, 511, top + 3, 769, 171);
  const int in_a_row = std::max((gNoofRacingHorse + 1) / 2, 5);
  const int step = 100 - 10 * std::max(in_a_row - 7, 0);
  for (int i = 0; i < gNoofRacingHorse; ++i)
    draw_runner_button(i + 1, 555 + step * (i % in_a_row), top + 25 + 80 * (i / in_a_row));
}

void InsetPanel::draw_runner_button(int runner, int left, int top) {
  const bool followed = runner == shown_.lRaceCameraNo;
  const NumberGround color = RaceCardF::getBetNoColor(runner, gNoofRacingHorse);
  Button& button = ButRaceCameraNo[runner];

  if (followed) DrawSimpleTexture(TexPT_btn_light_selecting, left - 5, top - 10, 70, 70);
  {
    const Tint tint(color);
    draw_button(button, Texfocus_circle, {left, top - 5, 60, 60});
  }
  draw_on_button(button, getMMNoTex(runner, color), {left + 5, top, 50, 50});
  if (const auto owner = gRacUserID[runner]; owner != 0)
    draw_on_button(button, owner == gUserID ? Texfocus_circle_Mine : Texfocus_circle_OtherP, {left, top - 5, 60, 60});
  if (followed) DrawSimpleTexture(Texfocus_circle_light, left - 2, top - 7);
}

void InsetPanel::MouseUp() {
  if (ButRaceCameraPos.clicked(SoundF::AudClick))
    shown_.lRaceCameraPos = shown_.lRaceCameraPos == 1 ? 2 : 1;
  else if (const auto runner = ButRaceCameraNo.clicked(SoundF::AudSelect))
    shown_.lRaceCameraNo = *runner;
}
