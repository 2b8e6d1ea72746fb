/*
 * Builds the looks of the record rankings as constant View objects, which hold no rows themselves.
 * A view lists its columns, and a column's function draws one cell from a Cell, which carries the
 * row, its number and the place to draw in. Small builders give the columns and views that several
 * rankings share. The wide views add a function for the panel at their right, which gets the
 * selected row or null. Labels are held by pointer or read inside a function, so that a view
 * follows a change of language.
 */
#include <utility>

#include "core/text.h"
#include "ranking/columns.h"
#include "ranking/views.h"
#include "state/jockeys.h"
#include "state/race_table.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/funds.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/player_panel.h"

using namespace PubF;

namespace ranking::views {
namespace {

using namespace column;
using Colors::yellow;
using Columns = std::vector<ViewColumn>;

// View::title is a plain function pointer and cannot carry a label with it. So the label is a
// template argument, which gives each label a function of its own; it must be an object with
// static storage.
template <const TxtF::Label& label>
std::string titled() {
  return label;
}

ViewColumn numbered() { return position({&TxtF::Race_ResultNo}, 80); }

// The list is taken by value, so the four win columns go behind the caller's own in a copy. They
// add 4 * 110 = 440 to the width.
Columns with_wins(Columns columns) {
  columns.insert(columns.end(),
                 {figure(international, 110, &Row::international, yellow), figure(g1, 110, &Row::g1, yellow),
                  figure(g2, 110, &Row::g2), figure(g3, 110, &Row::g3)});
  return columns;
}

// ---- Trainers and groups of all time

void draw_regions(const Cell& cell) {
  constexpr int pitch = 52;  // six fit into the column
  // At most gNoofRegion digits are drawn. A row without regions draws no flag: substr from 0 is
  // valid for an empty string, too.
  const std::string_view regions = std::string_view(cell.row.regions).substr(0, RaceF::gNoofRegion);
  // Centres the flags: three of them take 3 * 52 = 156, so in a column of 320 the first one starts
  // (320 - 156) / 2 = 82 from its left.
  int left = cell.left + (cell.width - pitch * int(regions.size())) / 2;
  for (const char digit : regions) {
    DrawFlag(digit - '0', left, cell.top + 8, 50, 40);
    left += pitch;
  }
}

void draw_members(const Cell& cell) {
  write(cell, CStr(cell.row.members) + "/" + CStr(cell.row.most_members), {.color = yellow, .align = Align::centre});
}

// The panel takes the right end of the box, which world_groups makes 1260 wide: 970 + 290 = 1260.
// While no group is selected, only its background is drawn.
void draw_group(const BoxPlace& box, const Row* group) {
  const int left = int(box.x) + 970, top = int(box.y) + 47;
  BoxF::Draw_NewBox(side_color, left, top, 290, 650, false);
  if (!group) return;
  const CareerColumn column{left + 40, top + 30, 40};
  column.draw_wins({group->international, group->g1, group->g2, group->g3}, 226);
  column.draw_placings({group->first, group->second, group->third, group->fourth, group->lost}, 186);
  BoxF::Draw_TitleBar(left + 20, top + 415, 200, 35, TxtF::Group_Asset, 0.8f, Colors::caption, Colors::white);
  UserGroupF::Draw_GroupCoinInOut(Funds::gold, group->gold, left + 20, top + 460, 245, 46);
  UserGroupF::Draw_GroupCoinInOut(Funds::coin, group->coin, left + 20, top + 510, 245, 46);
  UserGroupF::Draw_GroupCoinInOut(Funds::credits, group->credits, left + 20, top + 560, 245, 46);
}

// ---- Full wins and series

void draw_seasons(const Cell& cell) {
  write(cell, CStr(cell.row.seasons) + " " + TxtF::Record_FullWinRacCount,
        {.size = 1.2f, .color = yellow, .align = Align::centre});
}

void draw_series_trainer(const Cell& cell) { write_name(cell, cell.row.user_name, yellow); }

// Two lines of 28 fill the bar height of 56. The trainer's line starts 20 further in, but both end
// 4 before the right edge of the cell: 10 + width - 14 and 30 + width - 34.
void draw_series_horse(const Cell& cell) {
  draw_text(cell.row.horse_name, cell.left + 10, cell.top, cell.width - 14, 28, {.color = yellow, .fit = true});
  draw_text(cell.row.user_name, cell.left + 30, cell.top + 28, cell.width - 34, 28,
            {.size = 0.95f, .color = gDefaultWhite, .fit = true});
}

// Above the heading there is room for the buttons that choose the series.
View series(const TxtF::Label& winners, void (*draw_winner)(const Cell&)) {
  // A heading_top of 132 in place of the default 52 lowers the heading by 80.
  return {.columns = {date(200), {{&winners}, 400, draw_winner}},
          .title = titled<TxtF::User_UserSeries>,
          .heading_top = 132,
          .keeps_position = true};
}

// ---- International races

void draw_race_flag(const Cell& cell) {
  // race_record is used as an index here and in draw_race_name, so a row must hold the number of
  // an existing race record.
  DrawFlag(RaceF::gRIN_Region[cell.row.race_record], cell.left + 3, cell.top + 10, cell.width - 6, 36);
}

void draw_race_name(const Cell& cell) {
  draw_text(RaceF::gRIN_Desc[cell.row.race_record], cell.left + 10, cell.top, cell.width - 70, bar_height,
            {.color = {1, 0.7f, 0, 1}, .wrap = true, .fit = true});
}

void draw_jockey(const Cell& cell) {
  const int jockey = cell.row.jockey;
  // A row without a jockey holds 0. That, like a number beyond the table, leaves the cell empty,
  // and the check must stand before the arrays are indexed.
  if (jockey < 1 || jockey > JockeyF::gNoofJockey) return;
  DrawJockeyInfo(cell.left + 6, cell.top, cell.width - 12, bar_height, Colors::clear, jockey, JockeyF::gJOCName[jockey],
                 JockeyF::gJOCGrade[jockey]);
}

void draw_flag(const Cell& cell) { DrawFlag(cell.row.region, cell.left + 5, cell.top + 3, 80, 50); }

// ---- Chat rooms

template <const TxtF::Label& of_whom>
std::string room_title() {
  return TxtF::Chat_RoomRecord + " (" + of_whom + ")";
}

// The panel covers the right 300 of the 1280 that room gives the box. The first place stands
// alone, then two to a line, and the lost races are drawn as number 5.
void draw_places(const BoxPlace& box, const Row* row) {
  const int left = int(box.x) + 1000, top = int(box.y);
  BoxF::Draw_NewBox(side_color, box.x + 980, box.y + 45, 300, 655, false);
  if (!row) return;
  Draw_RunNo(1, left, top + 170, row->first, 80);
  Draw_RunNo(2, left, top + 210, row->second, 80);
  Draw_RunNo(3, left + 140, top + 210, row->third, 80);
  Draw_RunNo(4, left, top + 250, row->fourth, 80);
  Draw_RunNo(5, left + 140, top + 250, row->lost, 80);
}

// The columns ask for 80 + 320 + 120 + 440 = 960, which ends short of the side panel at 980. Rows
// must be selectable, since draw_places shows the figures of the selected one.
View room(const ViewColumn& names, std::string (*title)()) {
  return {.columns = with_wins({numbered(), names, main_figure({&TxtF::Record_Score}, 120, &Row::points, 1.5f)}),
          .title = title,
          .width = 1280,
          .selects = true,
          .keeps_position = true,
          .draw_side = draw_places,
          .close_sound = &SoundF::AudCoin};
}

}  // namespace

// Without a width of its own the box follows the table, whose columns ask for 80 + 320 + 320 + 440
// = 1160.
const View world_trainers{
    .columns = with_wins({numbered(), trainer(320), {{&TxtF::Record_AllRegion}, 320, draw_regions}}),
    .title = titled<TxtF::User_WorldRank>};

const View region_trainers{.columns = with_wins({numbered(), trainer(320)}), .title = titled<TxtF::User_RegionRank>};

// The second name column shows the leader, whom a group's row keeps in user_name.
const View world_groups{.columns = {numbered(),
                                    name({&TxtF::User_GroupName}, 330, &Row::group_name, flagged),
                                    name({&TxtF::Group_Grade[9]}, 220, &Row::user_name),
                                    level(),
                                    {{&TxtF::Group_Member}, 100, draw_members},
                                    figure(g1, 150, &Row::g1, Colors::white, 1.2f)},
                        .title = titled<TxtF::Record_Group_NoofG1>,
                        .width = 1260,
                        .selects = true,
                        .keeps_selection = true,
                        .marks_group = true,
                        .draw_side = draw_group};

const View full_wins{
    .columns = {position({}, 100), {{&TxtF::Record_FullWinNoofRacCount}, 400, draw_seasons}, trainer(320), date(200)},
    .title = titled<TxtF::Record_User_FullWinRecord>,
    .keeps_position = true};

const View trainer_series = series(TxtF::Race_UserName, draw_series_trainer);
const View horse_series = series(TxtF::Horse_Name, draw_series_horse);

// The last column has an empty draw function, and calling an empty std::function throws. Its touch
// value marks it as the place of the replay button.
const View international_winners{.columns = {{{}, 60, draw_race_flag},
                                             {{&TxtF::Race_RaceName}, 350, draw_race_name},
                                             horse_or_owner(300),
                                             {{&TxtF::Race_JockeyName}, 300, draw_jockey},
                                             {{}, 200, {}, ViewColumn::replay_button}},
                                 .title = titled<TxtF::Record_IntRaceRecord>,
                                 .selects = true,
                                 .keeps_position = true};

const View selected_horses{.columns = {selection(),
                                       horse_or_owner(300, plain),
                                       {{&TxtF::RaceINT_Region}, 90, draw_flag},
                                       points({&TxtF::Record_TotalPoint}, 100),
                                       figure(g1, 80, &Row::g1, yellow),
                                       figure(g2, 80, &Row::g2),
                                       figure(g3, 80, &Row::g3),
                                       places(250)},
                           .title = titled<TxtF::RaceINT_Ranking>,
                           .keeps_position = true,
                           .close_sound = &SoundF::AudClose};

const View room_trainers = room(trainer(320), room_title<TxtF::Race_UserName>);
const View room_horses = room(horse_or_owner(320), room_title<TxtF::Horse_Name>);

}  // namespace ranking::views
