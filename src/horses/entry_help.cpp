#include "horses/entry_help.h"

#include "core/text.h"
#include "race/calendar/race_table.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "ui/toolkit.h"

using namespace PubF;
using namespace RaceF;
using namespace TxtF;

namespace {

void draw_lines(std::initializer_list<std::string_view> lines, float left, float top, float width) {
  for (const std::string_view line : lines) {
    draw_text(line, left, top + 3, width, 50, {.wrap = true, .fit = true});
    top += 50;
  }
}

void draw_title(std::string_view title, float left, float top, float width) {
  BoxF::Draw_TitleBar(left, top, width, 36, title, 0.8f, Colors::caption, Colors::white);
}

void draw_prize(std::string_view place, int credits, int coin, float left, float top) {
  draw_text(place, left, top, 105, 50, {.fit = true});
  for (top += 10; const auto& [icon, amount] : {std::pair{Texicon_coin, credits}, {Texicon_diamond, coin}}) {
    DrawF::DrawSimpleTexture(icon, left + 110, top, 30, 30);
    draw_text(CStr(amount), left + 150, top, 140, 30, {.color = Colors::yellow});
    top += 35;
  }
}

}  // namespace

void HorseListF::Draw_INTHelp(Button& close) {
  const BoxPlace box = draw_dialog(close, 1200, 700, HorseList_INT);
  draw_title(RaceINT_Help11, box.x + 30, box.y + 60, 200);
  draw_lines({RaceINT_Help12, RaceINT_Help13, RaceINT_Help14, RaceINT_Help15, RaceINT_Help16}, box.x + 40, box.y + 100,
             1130);
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.3f}, box.x, box.y + 370, 1200, 330, false);

  constexpr int slot = 61;                    // all four pay the same
  enter_international_race(gRAICount, slot);  // puts this count's race into the table
  const auto prize = [](PerSlot<int>& table) { return table[gUserRegion][slot]; };
  draw_title(RaceINT_Help21, box.x + 30, box.y + 390, 150);
  draw_prize(RaceINT_Help22, prize(gRaceFirstCredits), prize(gRaceFirstCoin), box.x + 40, box.y + 430);
  draw_prize(RaceINT_Help23, prize(gRaceSecondCredits), prize(gRaceSecondCoin), box.x + 40, box.y + 505);
  draw_prize(RaceINT_Help24, prize(gRaceThirdCredits), prize(gRaceThirdCoin), box.x + 40, box.y + 580);

  draw_title(RaceINT_Help31, box.x + 340, box.y + 390, 150);
  draw_lines({RaceINT_Help32, RaceINT_Help33, RaceINT_Help34, RaceINT_Help35}, box.x + 350, box.y + 430, 830);
}

void HorseListF::Draw_GoldChampHelp(Button& close) {
  const BoxPlace box = draw_dialog(close, 900, 600, HorseList_GoldChamp);
  draw_lines({GoldChampHelp1, GoldChampHelp21 + CStr(gFCR_MaxRegisterUser) + GoldChampHelp22, GoldChampHelp3,
              GoldChampHelp4, GoldChampHelp5, GoldChampHelp7},
             box.x + 40, box.y + 70, 820);
  draw_lines({GoldChampHelp9, GoldChampHelp10, GoldChampHelp11}, box.x + 40, box.y + 400, 820);
}
