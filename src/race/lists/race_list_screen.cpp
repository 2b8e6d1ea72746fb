#include "race/lists/race_list_screen.h"

#include <algorithm>
#include <array>
#include <string>

#include "core/number.h"
#include "core/text.h"
#include "net/renewal.h"
#include "panels/open_card.h"
#include "panels/race_information.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_rules.h"
#include "race/calendar/race_table.h"
#include "state/career.h"
#include "state/connection.h"
#include "state/horses.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_class.h"
#include "state/race_list.h"
#include "state/race_table.h"
#include "state/views.h"
#include "ui/base/hooks/races.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/countdown.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/race_panel.h"
#include "ui/widgets/table.h"

using namespace PubF;
using namespace RaceF;
using namespace RaceListF;
using RaceInformation::course;
using namespace Timetable;

namespace {

enum Money { prizes = 1, fees };
enum Cell { number_cell, name_cell, information_cell, money_cell, start_cell, action_cell };
constexpr int result_cell = 3, replay_cell = 4;  // of the last races

constexpr int row_height = 60, bar_height = 56;

int gField_RacingInfo_Condition = course, gField_Prize_RegFee = prizes;

bool shows_fixture() { return gSelectTimeTable != last_races; }
RaceNo race_in(int row) { return race_from_next(shows_fixture() ? row - 1 : -row); }
bool is_international(RaceNo race) { return race.slot > 60; }

void mark(RaceNo race) {
  gSelectRaceCount = race.count;
  gSelectRaceNo = race.slot;
}

// ---- The bars between the rows

bool has_bar_above(int row) { return row == 1 || (shows_fixture() ? row == 2 : race_in(row).slot == gNoofRaceList); }

void draw_bar(std::string_view title, Color color, int top, int alignment) {
  BoxF::Draw_NewBar(color, 0, top, 1230, 50, title, Colors::white, alignment);
}

struct Season {
  std::array<int, 3> wins{};    // GI, GII, GIII
  std::array<int, 5> places{};  // the last stands for all behind the fourth
  int points = 0;
};

// The server tells the whole of the current one: this phone may not have seen all its races.
Season told_season() {
  Season season{.points = gURG_CurPoint};
  for (int slot = 1; slot <= std::min(int(gURG_CurRecord.size()), gNoofRaceList); ++slot) {
    const char place = gURG_CurRecord[std::size_t(slot - 1)];
    if (place == 'Z') continue;
    ++season.places[place >= '1' && place <= '4' ? std::size_t(place - '1') : 4];
    const int below_g1 = RaceClass::g1 - gRaceClass[gUserRegion][slot];
    if (place == '1' && below_g1 >= 0 && below_g1 < 3) ++season.wins[std::size_t(below_g1)];
  }
  return season;
}

Season season_of(std::int64_t count) {
  if (gURG_RaceCount == count) return told_season();
  const auto ago = int(gRAICount - count);
  return {{gCurUserG1[ago], gCurUserG2[ago], gCurUserG3[ago]},
          {gCurUserFirst[ago], gCurUserSecond[ago], gCurUserThird[ago], gCurUserFourth[ago], gCurUserLost[ago]},
          gCurUserPoint[ago]};
}

// What the player has achieved in a race count
void draw_season(std::int64_t count, int top) {
  const std::string_view titles[] = {TxtF::RaceList_CurRecord, TxtF::RaceList_LastRecord,
                                     TxtF::RaceList_LastLastRecord};
  draw_bar(titles[std::clamp<std::int64_t>(this_season() - count, 0, 2)], {0, 0.2f, 0, 0.8f}, top, Align::left);
  const Season season = season_of(count);
  for (int i = 0; i < 3; ++i)
    Draw_Class(0, RaceClass::g1 - i, 260 + 100 * i, top + 8, 50, 38, true, season.wins[i], 60);
  for (int i = 0; i < 5; ++i) Draw_RunNo(i + 1, 560 + 100 * i, top + 9, season.places[i], 50);
  Draw_ChampPoint(season.points, 1070, top + 8, 150, 34);
}

void draw_bar_above(int row, int top) {
  if (!shows_fixture()) return draw_season(race_in(row).count, top);
  if (row == 1) return draw_bar(TxtF::Race_NowRace, {0.8f, 0.1f, 0, 0.8f}, top, Align::centre);
  draw_bar(TxtF::RaceList_CurRegister, {0, 0, 0.3f, 0.8f}, top, Align::centre);
}

// ---- Cells

void draw_entry(int horse, int slot, int top) {
  constexpr Color grey{0.7f, 0.7f, 0.7f, 1};
  const int left = gHeaderLeft[action_cell] + 8, width = gHeaderWidth[action_cell] - 16;
  draw_text(gHORName[horse], left, top + 4, width, 26, {.color = grey, .align = Align::centre, .fit = true});
  draw_text(JockeyF::gJOCName[jockey_in(horse, slot)], left, top + 32, width, 22,
            {.size = 0.9f, .color = grey, .align = Align::centre, .fit = true});
}

void draw_bet_badge(int left, int top) {
  {
    const DrawF::Tint tint({0.8f, 0.6f, 0, 1});
    DrawF::DrawSimpleTexture(TexClass_Bar, left, top, 40, 34);
  }
  draw_text("BET", left, top, 40, 34, {.size = 0.85f, .align = Align::centre, .fit = true});
}

}  // namespace

void RaceListScreen::Init() {
  guide_ = {Guide::lead_to(Lesson::way_to_bet, ButRaceCard[1], Hint::above, TxtF::Race_RaceCard)};
  if (gNewUser != 0) {
    gField_RacingInfo_Condition = course;
    gField_Prize_RegFee = prizes;
  }
  show_tab(gNewUser == Lesson::way_to_bet ? fixture : gSelectTimeTable);
}

void RaceListScreen::show_tab(int tab) {
  gSelectTimeTable = tab;
  list_.position = shows_fixture() ? 0 : float(gLastScrollPosY);
}

void RaceListScreen::Draw_Main() {
  DrawF::Draw_BG();
  Draw_TopBar();
  draw_text_button(ButTimeTable, TxtF::RaceList_CurRegister, {20, 625, 200},
                   {.ground = Ground::blue, .lit = shows_fixture()});
  draw_text_button(ButLastRace, TxtF::Race_RaceReplay, {240, 625, 200},
                   {.ground = Ground::gold, .lit = !shows_fixture()});
  const BoxPlace box = BoxF::Draw_NewBox(Color{0.5f, 0.5f, 0.5f, 0.5f}, 10, 50, 1260, 570, false);
  draw_heading(box.x + 10, box.y + 5);
  list_.area = {box.x + 10, box.y + 60, 1253, 500};
  if (gNewUser == Lesson::way_to_bet) list_.hold_at(0);  // the one button that works stays in view
  draw_rows();
  if (!shows_fixture()) gLastScrollPosY = to_int(list_.position);
  guide_.draw();
}

void RaceListScreen::draw_heading(float left, float top) {
  ClearHeaderArr();
  SetHeaderArr("", 50);
  SetHeaderArr(TxtF::Race_RaceName, 350);
  SetHeaderArr("", 350);
  if (shows_fixture()) {
    SetHeaderArr("", 180);
    SetHeaderArr(TxtF::Race_StartTime, 110);
  } else {
    SetHeaderArr(TxtF::Race_Record, 290);
  }
  SetHeaderArr("", 190);
  Draw_New_Bar_Heading(int(left), int(top));

  information_.draw(race_information_title(gField_RacingInfo_Condition), information_cell, left, top + 5);
  if (shows_fixture())
    money_.draw(gField_Prize_RegFee == prizes ? TxtF::RaceList_Prize : TxtF::RaceList_RegisterFee, money_cell, left,
                top + 5);
}

void RaceListScreen::draw_rows() {
  const int rows = shows_fixture() ? gNoofRaceList : 2 * gNoofRaceList;
  int height = rows * row_height;
  for (int row = 1; row <= rows; ++row) height += has_bar_above(row) ? bar_height : 0;
  list_.draw(float(height), [&] {
    for (int row = 1, top = 0; row <= rows; ++row, top += row_height) {
      if (has_bar_above(row)) {
        if (list_.shows(top, bar_height)) draw_bar_above(row, top);
        top += bar_height;
      }
      if (list_.shows(top, row_height)) draw_row(row, top);
    }
  });
}

void RaceListScreen::draw_row(int row, int top) {
  const RaceNo race = race_in(row);
  list_.holds(top, race.count, race.slot);
  const int record = enter_international_race(race.count, race.slot);
  const bool marked = !shows_fixture() && race == RaceNo{gSelectRaceCount, gSelectRaceNo};
  record == 0 ? set_slot_cell(number_cell, gUserRegion, race.slot) : SetDetailArr(number_cell);
  Draw_New_Bar_Detail(RowColor::dark, false, marked, result_cell, 0, top);
  if (record != 0) DrawFlag(gRIN_Region[record], 3, top + 10, gHeaderWidth[number_cell] - 6, 36);
  const int for_stamp = shows_fixture() && CheckUserRegister(race.count, race.slot) != 0 ? 75 : 0;
  draw_name_cell(name_cell, top, gUserRegion, race.slot, record != 0 ? Color{1, 0.7f, 0, 1} : Colors::clear, for_stamp);
  draw_information(row, race, top);
  shows_fixture() ? draw_coming(row, race, top) : draw_past(row, race, top);
}

void RaceListScreen::draw_information(int row, RaceNo race, int top) {
  const int left = gHeaderLeft[information_cell];
  draw_race_information(gField_RacingInfo_Condition, race, left, top);
  if (gField_RacingInfo_Condition != course) return;
  if (const int series = gRaceSeries[gUserRegion][race.slot]; series >= 1 && series <= gNoofSeries)
    draw_series_tag(ButRaceSeries[row], gUserRegion, series, left + 207, top + 10);
}

void RaceListScreen::draw_coming(int row, RaceNo race, int top) {
  constexpr int rows_with_time = 11;
  if (gField_Prize_RegFee == prizes)
    DrawRacePrize(gHeaderLeft[money_cell], top, gUserRegion, race.slot, gRaceInt[gUserRegion][race.slot]);
  else if (!is_international(race))
    DrawRaceRegisterFee(gHeaderLeft[money_cell], top, gUserRegion, race.slot);
  if (row <= rows_with_time)
    DrawRemindTime(getCurDateTime(), gRaceStartTime[gUserRegion][race.slot], gHeaderLeft[start_cell], top,
                   gHeaderWidth[start_cell], 56);
  const int horse = CheckUserRegister(race.count, race.slot);
  if (horse != 0) DrawF::DrawSimpleTexture(Textag_stamp_enrolled, gHeaderLeft[name_cell] + 273, top + 1, 75, 54);
  if (row == 1) {
    const bool lit = gNewUser == Lesson::way_to_bet;
    draw_text_button(ButRaceCard[row], TxtF::Race_RaceCard,
                     {gHeaderLeft[action_cell] + 10, top + 1, gHeaderWidth[action_cell] - 20},
                     {.color = Color{0, 0.5f, 0, 0.9f}, .icon = Texicon_racecourse_img, .pulses = lit});
  } else if (horse != 0) {
    draw_entry(horse, race.slot, top);
  }
}

void RaceListScreen::draw_past(int row, RaceNo race, int top) {
  draw_own_result(result_cell, top, race);
  if (gCurHaveBet[gRAICount - race.count][race.slot]) draw_bet_badge(gHeaderLeft[result_cell] + 238, top + 12);
  ButSelectRace[row] = DrawF::touchable({0, float(top), float(gHeaderLeft[replay_cell]), row_height});
  draw_text_button(ButRaceCard[row], TxtF::Race_RaceReplay,
                   {gHeaderLeft[replay_cell] + 10, top + 1, gHeaderWidth[replay_cell] - 20},
                   {.color = Color{0, 0.4f, 0, 0.8f}, .icon = Texicon_energy});
}

void RaceListScreen::Update() {
  if (!gSystemProcessing && gNewUser == 0) renew(MainScrF::gRaceInfoNext_Fresh, "R10");
}

bool RaceListScreen::CheckNewUserButton() { return guide_.allows_tap(); }

void RaceListScreen::MouseUp() {
  if (TopBarMouseUp()) return;
  if (ButTimeTable.clicked(SoundF::AudClick)) return show_tab(fixture);
  if (ButLastRace.clicked(SoundF::AudClick)) return show_tab(last_races);
  if (money_.turn(gField_Prize_RegFee, fees, SoundF::AudClick)) return;
  if (information_.turn(gField_RacingInfo_Condition, RaceInformation::points, SoundF::AudClick)) return;
  if (const auto row = ButRaceCard.clicked(SoundF::AudSelect)) {
    const RaceNo race = race_in(*row);
    mark(race);
    return RaceCardF::open_listed_card(race.count, race.slot);
  }
  if (const auto row = ButRaceSeries.clicked(SoundF::AudSelect)) {
    const RaceNo race = race_in(*row);
    return RaceSeriesF::Start_Series(gUserRegion, race.count, race.slot);
  }
  if (const auto row = ButSelectRace.clicked(SoundF::AudClick)) mark(race_in(*row));
}
