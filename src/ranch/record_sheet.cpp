#include "ranch/record_sheet.h"

#include <vector>

#include "core/number.h"
#include "core/text.h"
#include "state/jockeys.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;

namespace {

constexpr Color gold{0.8f, 0.5f, 0, 1}, red{0.6f, 0, 0, 1};

std::vector<std::string_view> wins_among(std::string_view results) {
  std::vector<std::string_view> wins;
  for (std::size_t at = 0; at + 4 < results.size(); at += 8)
    if (results[at + 4] == '1') wins.push_back(results.substr(at, 8));
  return wins;
}

void draw_win(std::string_view win, float top) {
  const auto number = [&](std::size_t at, std::size_t digits) { return to_int(Val(win.substr(at, digits))); };
  const bool international = win[0] == '9';
  const int region = number(1, 1), race = number(2, 2), jockey = number(5, 3);
  {
    const DrawF::Tint tint(international ? gold : red);
    DrawF::DrawSimpleTexture(Texsign_up_box_frame_3bar, 2, top, 365, 70);
  }
  Draw_Class(international, RaceClass::g1, 8, int(top) + 18, 46, 36);
  DrawFlag(international ? RaceF::gRIN_Region[race] : region, 47, int(top) + 18, 48, 34);
  draw_text(international ? RaceF::gRIN_Desc[race] : RaceF::gRaceDesc[region][race], 100, top + 2, 255, 36,
            {.size = 0.9f, .color = {0.55f, 0.3f, 0, 1}, .fit = true});
  if (jockey < 1 || jockey >= JockeyF::gJOCName.size()) return;
  DrawF::DrawSimpleTexture(Texicon_jockey, 98, top + 32, 30, 32);
  draw_text(JockeyF::gJOCName[jockey], 138, top + 30, 220, 36, {.size = 0.9f, .color = gDefaultBlack, .fit = true});
}

}  // namespace

void RecordSheet::draw(const Horse& horse, int left, int top) {
  const float x = float(left), y = float(top);
  DrawF::DrawSimpleTexture(Texadjust_table_bg, x, y);
  DrawFlag(horse.region, left + 15, top + 80, 50, 35);
  draw_text(horse.name, x + 70, y + 80, 260, 40,
            {.size = 1.2f, .color = {0.2f, 0.2f, 0.2f, 0.8f}, .align = Align::centre, .fit = true});
  DrawF::Draw_Line2(Divider::level, left + 20, top + 120, 360, {0.5f, 0.5f, 0.5f, 0.8f});
  DrawF::DrawSimpleTexture(horse.sex == "F" ? TexPT_icon_female : TexPT_icon_male, x + 30, y + 140, 40, 40);
  DrawStar(horse.grade, horse.grade_percent, 0, left + 80, top + 140, 40, 40);
  Draw_Class(1, RaceClass::g1, left + 30, top + 195, 50, 40, true, horse.international_wins, 150);
  Draw_Class(0, RaceClass::g1, left + 205, top + 195, 50, 40, true, horse.g1_wins, 150);

  const std::vector<std::string_view> wins = wins_among(horse.results);
  wins_.area = {x + 15, y + 245, 368, 310};
  wins_.draw(int(wins.size()), [&](int row, float row_top) { draw_win(wins[row - 1], row_top); });
}

void draw_empty_board() {
  constexpr Rect board{440, 180, 400, 80};
  BoxF::Draw_NewBox(BoxLook::popup, board.x, board.y, board.width, board.height, false);
  draw_empty(board);
}
