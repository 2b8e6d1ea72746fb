// Coats with and without race dress, and silks of every style.
#include <algorithm>
#include <iterator>
#include <string>
#include <vector>

#include "gallery/pages.h"
#include "gallery/toolkit.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/widgets/coats.h"
#include "ui/widgets/silks.h"

namespace {

struct Sample {
  std::string name;
  OwnPicture picture;
};

// Fills the rows from left to right. A cell is 8 wider than the picture and 22 higher, which
// leaves room for the name, 20 high, beneath it. With 4 across and a side of 256, sample 5 is in
// column 1 of row 1, at left 474 and top 282.
void draw_sheet(const std::vector<Sample>& samples, int across, float side) {
  for (std::size_t i = 0; i < samples.size(); ++i) {
    const float left = 210 + (side + 8) * float(int(i) % across), top = 4 + (side + 22) * float(int(i) / across);
    DrawF::DrawSimpleTexture(samples[i].picture, left, top, side, side);
    DrawF::DrawText(samples[i].name, left, top + side, side, 20, 0.7f, Colors::white, Colors::white, 4);
  }
}

std::vector<Sample> make_coats() {
  const RaceDress owner{.saddle = 6, .horseshoes = 8, .reins = 15, .hood1 = 24, .hood2 = 1, .bandages = 25};
  // Changes a copy, so owner stays as it is for the next coat. It holds owner by reference and
  // must not outlive this function.
  const auto dressed = [&](int cloth, int number) {
    RaceDress dress = owner;
    dress.cloth = cloth;
    dress.number = number;
    return dress;
  };
  std::vector<Sample> coats;
  coats.push_back({"Plain", PubF::Prepare_HorseTexture(1)});
  coats.push_back({"No. 7, white", PubF::Prepare_HorseTexture(1, dressed(0, 7))});
  coats.push_back({"No. 12, international", PubF::Prepare_HorseTexture(1, dressed(1, 12))});
  coats.push_back({"No. 20, series", PubF::Prepare_HorseTexture(1, dressed(2, 20))});
  coats.push_back({"No colours", PubF::Prepare_HorseTexture(9, RaceDress{})});
  coats.push_back({"Pacifiers", PubF::Prepare_HorseTexture(9, {.reins = 18, .pacifiers1 = 15, .pacifiers2 = 20})});
  coats.push_back({"Coat 16", PubF::Prepare_HorseTexture(16)});
  coats.push_back({"Coat 25", PubF::Prepare_HorseTexture(25, {.number = 3, .reins = 23, .hood1 = 23, .hood2 = 15})});
  return coats;
}

std::vector<Sample> make_silks() {
  constexpr int caps[] = {0, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12, 15, 17, 18, 19};
  constexpr int sleeves[] = {0, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 19, 22, 23, 24, 25};
  constexpr int bodies[] = {0,  1,  2,  3,  9,  10, 11, 13, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24, 26, 27, 28,
                            29, 31, 34, 36, 37, 38, 40, 41, 42, 45, 46, 47, 48, 50, 51, 54, 55, 58, 63, 64, 65};
  std::vector<Sample> silks;
  // The list of bodies sets the number of samples, and the shorter lists of caps and sleeves start
  // again when they run out. Sample 20 has body 28 with cap 6, at index 5 of caps, and sleeve 2,
  // at index 1 of sleeves. A new body adds a sample, while a new cap or sleeve shifts the pairs
  // after it.
  for (int i = 0; i < int(std::size(bodies)); ++i) {
    const int cap = caps[i % std::size(caps)], body = bodies[i], sleeve = sleeves[i % std::size(sleeves)];
    // Colours run from 1 to 25. The offsets 0, 9 and 17 differ within a round of 25, so the three
    // are never the same: sample 20 gets 21, 5 and 13.
    const int first = 1 + i % 25, second = 1 + (i + 9) % 25, third = 1 + (i + 17) % 25;
    silks.push_back({std::to_string(cap) + " " + std::to_string(body) + " " + std::to_string(sleeve),
                     PubF::Prepare_UserShirtTexture({.cap = {cap, first, second, third},
                                                     .body = {body, first, second, third},
                                                     .sleeves = {sleeve, first, second, third}})});
  }
  return silks;
}

}  // namespace

void draw_coats_page() {
  prepare_toolkit();
  // Made on the first pass, after the toolkit is prepared, and kept, since this runs on every
  // pass.
  static const std::vector<Sample> coats = make_coats();
  draw_sheet(coats, 4, 256);
}

void draw_silks_page() {
  prepare_toolkit();
  static const std::vector<Sample> silks = make_silks();
  draw_sheet(silks, 9, 108);
}
