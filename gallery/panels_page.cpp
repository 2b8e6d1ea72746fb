// The panels of horses, races and people, the small marks, and a long table.
#include <string>

#include "core/text.h"
#include "engine/gui/gui.h"
#include "gallery/pages.h"
#include "gallery/toolkit.h"
#include "race/calendar/race_table.h"
#include "rules/jockeys.h"
#include "state/frame.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/notices.h"
#include "state/race_table.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/base/scroll_list.h"
#include "ui/base/textures.h"
#include "ui/base/touch.h"
#include "ui/widgets/horse_panel.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/player_panel.h"
#include "ui/widgets/race_panel.h"
#include "ui/widgets/table.h"

namespace {

constexpr Color dark{0.1f, 0.12f, 0.15f, 0.9f}, light{0.85f, 0.87f, 0.85f, 1};

void ground(int left, int top, int width, int height, Color color = dark) {
  DrawF::Draw_SizeBox(left, top, width, height, color);
}

void write(std::string_view text, int left, int top, int width = 150) {
  DrawF::DrawText(text, left, top, width, 30, 0.7f, Colors::white, Colors::white, 3);
}

// One horse, with all that its record holds.
void draw_horse(int left, int unit) {
  PubF::gWeightDisplay = unit;
  write(unit == 1 ? "Pounds" : "Kilograms", left, 5);
  int top = 35;
  const auto row = [&](std::string_view name) {
    write(name, left, top + 13);
    ground(left + 130, top, 390, 60);
    top += 66;
    return top - 64;
  };
  const int x = left + 130;
  PubF::DrawHorseInfo(x, row("Horse"), 390, 56, {}, "Golden Arrow 金箭", 0, "134", "F", 16, 4);
  PubF::DrawHorseInfo(x, row("Own, in room 3"), 390, 56, {}, "Golden Arrow 金箭", 2, "134", "M", 1, 12, 7, 7, 3);
  PubF::DrawHorseInfoDist(x, row("Distances"), 390, 56, {}, "Golden Arrow 金箭", 0, "2", "G", 1, 5, 1200, 1600);
  int y = row("Stars");
  PubF::DrawHorseStarDistance(x, y, 200, 56, {}, 5, 40, 1, 1200, 1600);
  PubF::DrawStar(7, 50, 2, x + 225, y + 10, 20, 20);
  y = row("Weight");
  int place = x - 125;
  for (const int weight : {1050, 1080, 1110}) PubF::DrawHorseWeight(place += 125, y, 118, 56, weight, 1060, 1100, true);
  y = row("In a race");
  PubF::DrawRaceWTWeight(x, y, 180, 56, 126, 1080);
  PubF::DrawFatherMother(x + 180, y, 210, 56, "Sunday Rest", "Silver Bell");
  PubF::DrawRaceHorseSkill(x + 4, row("Skills") + 4, 48, 48, "130245308A05C50D12");
  y = row("Prepared");
  PubF::DrawHorseTrain(x, y + 4, 48, 48, "1Z6DK");
  PubF::DrawAllowTrain(6, 1, x + 280, y + 4, 48, 48);
  PubF::DrawAllowTrain(6, 0, x + 335, y + 4, 48, 48);
  PubF::DrawHorseLastTenRecord(x + 4, row("Own races"), "810710038207A0126233100590125004010820030107600300");
  PubF::DrawHorseKing20Record(x + 4, row("Horse king"), "R8A1206330570009911500K001");
}

void draw_race(int top, int slot, std::int64_t count, int weather) {
  const int region = PubF::gUserRegion;
  const bool bright = slot == 1;
  const Color text = bright ? Color{0, 0, 0, 0} : Color{0.9f, 0.9f, 0.9f, 1};
  ground(210, top, 1060, 60, bright ? light : dark);
  if (bright) ground(210, top, 340, 60);
  PubF::DrawRaceName(212, top, 335, 56, RaceF::gRaceInt[region][slot], RaceF::gRaceClass[region][slot],
                     RaceF::gRaceDesc[region][slot], RaceF::gRaceLocal[region][slot]);
  PubF::DrawRaceInfo(555, top + 1, region, count, slot, weather, text);
  PubF::DrawRaceCondition(915, top + 1, region, slot, text);
  ground(210, top + 62, 1060, 60);
  PubF::DrawRacePrize(210, top + 63, region, slot, RaceF::gRaceInt[region][slot]);
  PubF::DrawRaceRegisterFee(400, top + 63, region, slot);
  PubF::DrawGoldRace(700, top + 63, region, slot, weather);
}

}  // namespace

void draw_horse_panels_page() {
  prepare_toolkit();
  const int unit = PubF::gWeightDisplay;
  draw_horse(215, 1);
  draw_horse(745, 2);
  PubF::gWeightDisplay = unit;
}

void draw_race_panels_page() {
  prepare_toolkit();
  static const bool filled = (RaceF::getRaceList(PubF::gUserRegion), true);
  if (!filled) return;
  const std::int64_t past = RaceF::gRAICount - 1, coming = RaceF::gRAICount + 1;
  int top = 5;
  for (const int slot : {1, 12, 23, 34, 58}) {
    draw_race(top, slot, slot % 2 ? past : coming, 1 + slot % 4);
    top += 142;
  }
}

void draw_table_page() {
  prepare_toolkit();
  constexpr int rows = 200, own = 7, left = 215;
  PubF::ClearHeaderArr();
  PubF::SetHeaderArr("No.", 90);
  PubF::SetHeaderArr("Trainer", 330, 3);
  PubF::SetHeaderArr(PubF::Texicon_coin, 130, 40, 40);
  for (const char* const title : {"INT", "GI", "GII", "GIII"}) PubF::SetHeaderArr(title, 110);
  PubF::SetHeaderArr(PubF::TexPT_Horse_icon, 60);
  const int width = PubF::Draw_New_Bar_Heading(left, 10);

  static ScrollList list{{left, 62, float(width), 640}, 60};
  list.draw(rows, [](int row, float top) {
    PubF::SetDetailArr(0, PubF::CStr(row), 1, 4);
    PubF::SetDetailArr(1, row == own ? "Me 我" : "Trainer " + PubF::CStr(row * 37 % 101), 1, 3);
    PubF::SetDetailArr(2, PubF::CStr(250000 - row * 1234), 1, {1, 0.9f, 0, 1}, 4);
    for (int column = 3; column < 7; ++column) PubF::SetDetailArr(column, PubF::CStr(row * column % 7), 3, 4);
    PubF::SetDetailArr(7, row % 3 ? PubF::TexPT_icon_male : PubF::TexPT_icon_female);
    const int type = row < 12 ? 1 : 1 + row % 6;
    PubF::Draw_New_Bar_Detail(type, 0, row == 3, 2, 0, int(top), row == own);
  });
}

void draw_people_page() {
  prepare_toolkit();
  static const bool named = (JockeyF::getJockeyList(), true);
  const Texture shirt = PubF::TexPT_User_icon;
  if (!named) return;
  int top = 8;
  const auto row = [&] {
    ground(215, top, 1050, 62);
    top += 68;
    return top - 65;
  };
  int y = row();
  PubF::DrawUserInfo(220, y, 340, 56, {}, shirt, "Trainer Wong 黃", 12, 345);
  PubF::DrawUserInfo(570, y, 340, 56, {}, shirt, "No GI abroad", 0, 7);
  PubF::DrawUserInfo(920, y, 340, 56, {}, shirt, "", 0, 7);
  y = row();
  PubF::DrawGroupInfo(220, y, 340, 56, {}, PubF::gGRPID, "My group", 3, 40, 0);
  PubF::DrawGroupInfo(570, y, 340, 56, {}, PubF::gGRPID + 1, "Night Riders 夜騎", 0, 0, 19);
  ground(915, y - 3, 350, 62, light);
  PubF::DrawUserGroupInfo(920, y + 6, 160, 56, 9, "Leaders", true);
  PubF::DrawUserGroupInfo(1090, y + 6, 160, 56, 0, "Members", false);
  y = row();
  int left = 220;
  for (const int jockey : {1, 2, 3, 4, 5, 6, 7, 8}) {
    if (jockey % 2) continue;
    PubF::DrawJockeyInfo(left, y, 255, 56, {}, jockey, JockeyF::gJOCName[jockey], JockeyF::gJOCGrade[jockey]);
    left += 262;
  }
  y = row();
  PubF::Draw_RecordRanking(220, y + 2, 504, 12, 34, 5, 60, 789);
  PubF::Draw_RecordRanking2(740, y + 2, 300, 1, 2, 3, 4);
  PubF::Draw_RecordRanking2(1060, y + 2, 160, 1, 2, 3, 4);
  y = row();
  for (int region = 0; region < 9; ++region) {
    PubF::DrawFlag(region, 150 + region * 75, y + 5, 69, 46);
    PubF::DrawFlag1(region, 700 + region * 60, y + 8);
  }
  y = row();
  for (int i = 0; i < 6; ++i) {
    PubF::Draw_Class(i == 5, 5 + i, 220 + i * 70, y + 8, 58, 40);
    PubF::Draw_ShortClass(i == 5, 5 + i, 660 + i * 50, y + 8, 48, 36);
  }
  PubF::Draw_Class(1, 6, 970, y + 8, 58, 40, true, 128, 120);
  PubF::Draw_Class(0, 8, 1120, y + 8, 40, 32, true, 9, 120);
  y = row();
  for (int cup = 1; cup <= 10; ++cup) PubF::DrawUserCup(cup, cup % 3 ? cup : 1, 160 + cup * 62, y + 4);
  for (int place = 1; place <= 4; ++place) PubF::Draw_RunNo(place, 740 + place * 110, y + 10, 9 * place, 60);
  y = row();
  left = 200;
  for (const int rank : {0, 1, 2, 3, 4, 12, 20, 21, 150}) PubF::Draw_RecordRankNo(rank, left += 68, y);
  PubF::Draw_ArrowUpDown(1, 920, y + 14);
  PubF::Draw_ArrowUpDown(2, 960, y + 14);
  PubF::Draw_ChampPoint(12345, 1010, y + 10, 240, 36);
  y = row();
  left = 220;
  for (const int type : {1, 2, 21, 22, 3, 31, 32, 4, 5, 6, 7, 9})
    left = PubF::DrawSimpleDetail(PubF::Texbtn_60x60, left, y - 2, PubF::CStr(type), type, {}, true, 4) + 4;
  left = PubF::DrawSimpleDetail(PubF::Texbtn_60x60, left, y - 2, "", 1, PubF::TexPT_icon_male) + 4;
  left = PubF::DrawSimpleDetail(PubF::Texbtn_60x60, left, y - 2, "0", 2, {}) + 4;
  PubF::DrawSimpleHeader(PubF::Texbtn_120x60, left, y - 2, "Head", {});
}
