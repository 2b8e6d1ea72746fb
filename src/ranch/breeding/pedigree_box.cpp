// The breeding box: a pedigree over the whole screen, with stars, skills or lineage. That of a pair offers the
// trainer's analysis and the breeding itself.
#include <algorithm>

#include "ranch/breeding/analysis.h"
#include "ranch/breeding/mating.h"
#include "ranch/breeding/pedigree.h"
#include "ranch/breeding/rows.h"
#include "ui/popup.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"

using namespace BreedInfoF;
using namespace PubF;

namespace {

enum class View { stars, skills, lineage };
View gBreedInfo_Screen = View::stars;  // stays for the next opening

constexpr float width = 300, tall = 80, low = 40;

// A column of boxes
struct Generation {
  int first_position, horses;
  float left, top, step, height;
};
constexpr Generation generations[] = {
    {1, 2, 40, 190, 320, tall}, {3, 4, 340, 110, 160, tall}, {7, 8, 640, 70, 80, tall}, {15, 16, 940, 70, 40, low}};

Color fill_of(const BornDetail& horse, int born) {
  const bool is_blank = horse.region == 0 && horse.name.empty();
  const bool is_dark = is_blank || (gBreedInfo_Screen == View::lineage && horse.catalogue_number == 0);
  if (!is_dark && born == BreedF::born_mare) return {0.42f, 0.04f, 0.24f, 1};
  if (!is_dark && born == BreedF::born_stallion) return {0.03f, 0.17f, 0.4f, 1};
  return {0.1f, 0.1f, 0.1f, 1};
}

void draw_name(const std::string& name, const Rect& place, bool blinks) {
  const float size = 0.95f * std::min(1.f, (place.width - 6) / std::max(DrawF::text_width(name, 0.95f), 1.f));
  DrawF::DrawText(name, place.x, place.y, place.width, place.height, {size, 0.95f}, Colors::white, gDefaultColor,
                  Align::left, int(blinks));
}

void draw_lineage(const BornDetail& horse, const Rect& box) {
  if (horse.catalogue_number == 0) return;
  constexpr TextLook name{.size = 1.05f, .color = {1, 0.8f, 0.8f, 1}, .fit = true};
  if (box.height == low) return void(draw_text(horse.catalogue_name, box.x + 15, box.y, 280, low, name));
  draw_text(TxtF::Breed_FM, box.x + 15, box.y + 3, 285, 40, {.size = 0.95f});
  draw_text(horse.catalogue_name, box.x + 15, box.y + 33, 280, 50, name);
}

// Where there are many, each covers an edge of the one before, and they shrink. Gives back where they end.
float draw_skills(const BornDetail& horse, int left, int top, int room) {
  constexpr int full = 35, gap = 6, edge = 7;
  const int others = std::max(int(horse.strong_skills.size()) - 1, 1),
            step = std::min(full + gap, (room - full) / others), size = std::min(full, step + edge);
  for (const int skill : horse.strong_skills) {
    DrawF::Draw_Skill(skill, left, top + (full - size) / 2, size, size, false);
    left += step;
  }
  return float(left - step + size + gap);
}

void DrawBreedHorse(const BornDetail& horse, int born, const Rect& box, bool blinks) {
  const int left = int(box.x), top = int(box.y);
  BoxF::Draw_NewBox(fill_of(horse, born), box.x, box.y, box.width, box.height, false);
  if (gBreedInfo_Screen == View::lineage) return draw_lineage(horse, box);
  if (horse.region == 0) return draw_name(horse.name, {box.x + 15, box.y, 285, box.height}, blinks);

  const bool shows_skills = gBreedInfo_Screen == View::skills && !horse.strong_skills.empty();
  if (shows_skills && box.height == low) {  // they take the flag's place, and the name has what is left
    const float end = draw_skills(horse, left + 8, top + 2, 180);
    return draw_name(horse.name, {end, box.y, box.x + width - end, low}, blinks);
  }
  DrawFlag(horse.region, left + 9, top + 6, 40, 28);
  draw_name(horse.name, {box.x + 55, box.y, 245, low}, blinks);
  if (shows_skills) draw_skills(horse, left + 8, top + 38, 288);
  if (gBreedInfo_Screen == View::stars && box.height == tall && horse.grade >= 1 && horse.grade <= 7)
    DrawStar(horse.grade, 0, born, left + 10, top + 42, 30, 30);
}

void draw_ancestors() {
  for (const Generation& generation : generations)
    for (int i = 0; i < generation.horses; ++i) {
      const int position = generation.first_position + i;
      const Rect box{generation.left, generation.top + generation.step * float(i), width, generation.height};
      DrawBreedHorse(shown_pedigree[position], is_sire(position) ? BreedF::born_stallion : BreedF::born_mare, box,
                     gNoofSameHorse[position] > 1);
    }
}

void draw_view_button(Button& button, Texture picture, float left, View view) {
  draw_bar_tab(button, picture, left, {.lit = gBreedInfo_Screen == view});
}

void toggle(View view) { gBreedInfo_Screen = gBreedInfo_Screen == view ? View::stars : view; }

class BreedingBox final : public Popup {
  void Init() override { gShowBreedTrainerHelp = false; }

  void Draw_Main() override {
    DrawF::Draw_BG();
    draw_tab(ButBreedClose, Texbtn_back, {1225, 1, 55, 40}, {.reach = {1180, 1, 120, 55}});
    draw_view_button(ButSkill, Texbtn_stable, 1000, View::skills);
    draw_view_button(ButBreed, Texbtn_lineage, 1100, View::lineage);
    if (gBreedInfo_Type == of_pair) draw_offers();
    if (gBreedInfo_Type == of_parent || gBreedInfo_Type == of_foal)
      DrawBreedHorse(shown_pedigree[0], gBreedInfo_Born1, {10, 10, width, tall}, false);
    draw_ancestors();
    if (gShowBreedTrainerHelp) Draw_BreedTrainerHelp(ButBreedHelpClose);
  }

  void draw_offers() {
    constexpr Color green{0.078f, 0.514f, 0.216f, 1}, orange{0.925f, 0.267f, 0.125f, 1};
    draw_text(rate_line(), 50, 310, 260, 56, {.align = Align::top, .fit = true});
    draw_text_button(ButBreedHelp, TxtF::Breed_TrainerHelp, {50, 342, 260}, {.color = green, .lit = true});
    draw_text_button(ButBornProcess, TxtF::Breed_ConfirmBorn1, {50, 420, 260}, {.color = orange, .lit = true});
  }

  void MouseUp() override {
    if (ButBreedHelpClose.clicked(SoundF::AudClose)) gShowBreedTrainerHelp = false;
    if (ButBreedClose.clicked(SoundF::AudClose)) close();
    if (ButSkill.clicked(SoundF::AudClose)) toggle(View::skills);
    if (ButBreed.clicked(SoundF::AudClose)) toggle(View::lineage);
    if (ButBreedHelp.clicked(SoundF::AudClose)) ask_trainer();
    if (ButBornProcess.clicked(SoundF::AudClose)) offer_breeding();
  }

  Button ButBreedClose, ButSkill, ButBreed, ButBreedHelp, ButBornProcess, ButBreedHelpClose;
};

}  // namespace

std::unique_ptr<Popup> BreedInfoF::make_popup() { return std::make_unique<BreedingBox>(); }
