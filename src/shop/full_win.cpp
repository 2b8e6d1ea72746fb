// The sixty races of the player's region in three columns, with those lit that he has won.
#include <algorithm>

#include "core/text.h"
#include "shop/missions.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "ui/popup.h"
#include "ui/toolkit.h"

using namespace PubF;

namespace {

constexpr int rows = 20, columns = 3;

float gScrollPos = 0;  // the board opens where it was left

struct Grade {
  int race_class;
  const char* mark;
  Color color;
};
constexpr Grade grades[] = {{RaceClass::g1, "GI", {0.4f, 0, 0, 1}},
                            {RaceClass::g2, "GII", {0, 0, 0.4f, 1}},
                            {RaceClass::g3, "GIII", {0, 0.4f, 0, 1}}};

using WonSlots = Lookup<bool, rows * columns + 1>;

WonSlots won_slots() {
  WonSlots won;
  for (int at = 1, end = Len(gURG_FullWin); at <= end; at += 2) won[to_whole(Mid(gURG_FullWin, at, 2))] = true;
  return won;
}

void draw_slot(int slot, bool is_won, float left, float top) {
  const auto grade = std::ranges::find(grades, RaceF::gRaceClass[gUserRegion][slot], &Grade::race_class);
  const bool has_grade = grade != std::end(grades);
  if (!is_won || has_grade)
    BoxF::Draw_NewBar(is_won ? grade->color : Color{0.12f, 0.12f, 0.12f, 1}, left, top + 1, 415, 64, "", Colors::white,
                      Align::centre);
  {
    const DrawF::Tint tint(is_won ? Colors::white : Colors::grey);
    DrawF::DrawSimpleTexture(TexClass_Bar, left + 5, top + 5, 50, 56);
  }
  draw_text(CStr(slot), left + 5, top + 3, 50, 33, {.color = {0, 0, 0, 0.9f}, .align = Align::centre});
  if (has_grade) draw_text(grade->mark, left + 5, top + 28, 50, 33, {.color = grade->color, .align = Align::centre});
  draw_text(RaceF::gRaceDesc[gUserRegion][slot], left + 70, top + 3, 340, 60,
            {.color = is_won ? Colors::white : Colors::grey, .wrap = true, .fit = true});
}

class FullWinBoard final : public Popup {
  void Init() override { list_.position = gScrollPos; }

  void Draw_Main() override {
    draw_dialog(ButClose, 1280, 720, TxtF::Event_Desc[MissionF::full_win_mission]);
    WonSlots won = won_slots();
    list_.draw(rows, [&](int row, float top) {
      for (int column = 0; column < columns; ++column) {
        const int slot = rows * column + row;
        draw_slot(slot, won[slot], 6 + 420 * float(column), top);
      }
    });
    gScrollPos = list_.position;
  }

  void MouseUp() override {
    if (ButClose.clicked(SoundF::AudClose)) close();
  }

  ScrollList list_{{6, 50, 1268, 660}, 66};
  Button ButClose;
};

}  // namespace

std::unique_ptr<Popup> FullWinF::make_popup() { return std::make_unique<FullWinBoard>(); }
