#include "race/scene/running_order.h"

#include <algorithm>

#include "core/number.h"
#include "core/text.h"
#include "panels/runner_looks.h"
#include "state/identity.h"
#include "state/race_run.h"
#include "ui/toolkit.h"

using namespace RunV;
using namespace PubF;

namespace {

constexpr int places_shown = 10, letters_in_a_line = 9;

struct OwnerColors {
  Color plate, name;
};

OwnerColors colors_of(int runner) {
  if (gRacUserID[runner] == 0) return {Colors::white, Colors::white};
  if (gRacUserID[runner] == gUserID) return {{0.2f, 1, 0.2f, 1}, {0.8f, 1, 0.8f, 1}};
  return {{0.1f, 0.5f, 1, 1}, {0.8f, 0.8f, 1, 1}};
}

// A long name breaks at the blank nearest to its middle. A single word of Latin letters is rather set narrow.
std::array<std::string, 2> in_two_lines(const std::string& name) {
  constexpr int letters_set_narrow = 13;
  if (Len(name) <= letters_in_a_line) return {name, ""};
  const auto longer_line = [&](std::size_t blank) { return std::max(blank, name.size() - blank - 1); };
  std::size_t best = name.npos;
  for (std::size_t blank = name.find(' '); blank != name.npos; blank = name.find(' ', blank + 1))
    if (longer_line(blank) < longer_line(best)) best = blank;
  if (best != name.npos) return {name.substr(0, best), name.substr(best + 1)};
  if (name.size() <= letters_set_narrow) return {name, ""};  // other letters take two bytes or more
  return {Left(name, letters_in_a_line), Mid(name, letters_in_a_line + 1, letters_in_a_line)};
}

}  // namespace

RunningOrder::RunningOrder() : entries_(1) {
  for (int runner = 1; runner <= gNoofRacingHorse; ++runner)
    entries_.push_back(
        {runner_shirt(runner), load_picture("RB_no" + CStr(runner)), in_two_lines(RaceF::gRAC_HOR_Name[runner])});
}

void RunningOrder::update(float ms) {
  const bool just_started = gRacRunHor[gRacRunSortHor[1]] <= 2000;
  const float slide = ms * 600 / 1000;
  for (int place = 1; place <= gNoofRacingHorse; ++place) {
    const float target = 72 + 113 * float(place - 1);
    float& left = entries_.at(gRacRunSortHor[place]).left;
    left = just_started ? target : std::clamp(target, left - slide, left + slide);
  }
}

void RunningOrder::draw(int lift) const {
  for (int place = 1; place <= std::min(gNoofRacingHorse, places_shown); ++place)
    draw_entry(gRacRunSortHor[place], 565 - lift);
}

void RunningOrder::draw_entry(int runner, int top) const {
  const auto& [shirt, plate, name, exact_left] = entries_.at(runner);
  const int left = to_int(exact_left);
  const OwnerColors colors = colors_of(runner);
  DrawF::DrawSimpleTexture(shirt, left, top, 100, 100);
  {
    const DrawF::Tint tint(colors.plate);
    DrawF::DrawSimpleTexture(plate, left + 61, top + 7, 50, 50);
  }
  const auto write = [&](int right, int down, Color color) {
    for (const int line : {0, 1})
      if (!name[line].empty())
        draw_text(name[line], left - 1 + right, top + 82 + 19 * line + down, 108, 41,
                  {.size = 0.8f, .color = color, .align = Align::centre, .fit = true});
  };
  for (const int right : {-2, 2})  // black all round: flowers and white rails run by behind it
    for (const int down : {-2, 2}) write(right, down, Colors::black);
  write(0, 0, colors.name);
}
