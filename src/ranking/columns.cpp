#include "ranking/columns.h"

#include <algorithm>

#include "core/text.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/player_panel.h"

using namespace PubF;

namespace ranking::column {
namespace {

constexpr Color light_green{0.5f, 1, 0.5f, 1}, light_cyan{0.5f, 1, 1, 1};

void write_band(const Cell& cell, std::string_view text, int below_top, int height, float size, Color color) {
  draw_text(text, cell.left, cell.top + below_top, cell.width, height,
            {.size = size, .color = color, .align = Align::centre, .fit = true});
}

void write_with_shadow(const Cell& cell, std::int64_t figure, float size) {
  const std::string text = CStr(figure);
  Cell shadow = cell;
  shadow.left += 2;
  shadow.top += 2;
  write(shadow, text, {.size = size, .color = Colors::grey, .align = Align::centre});
  write(cell, text, {.size = size, .color = Colors::yellow, .align = Align::centre});
}

void draw_name(const Cell& cell, Name name, Flag flag) {
  if (flag != flagged) return write_name(cell, cell.row.*name);
  draw_name_flag(cell.row.region, cell.left + cell.width, cell.top);
  Cell beside = cell;
  beside.width -= name_flag_room;
  write_name(beside, cell.row.*name);
}

ViewColumn switched(const TxtF::Label& label, int width, Name name, Flag flag) {
  return {{&label},
          width,
          [=](const Cell& cell) { draw_name(cell, cell.shows_owner ? &Row::user_name : name, flag); },
          ViewColumn::name_switch};
}

}  // namespace

void write(const Cell& cell, std::string_view text, const TextLook& look) {
  TextLook fitted = look;
  fitted.fit = true;
  draw_text(text, cell.left, cell.top, cell.width, bar_height, fitted);
}

void write_name(const Cell& cell, std::string_view text, Color color) {
  draw_text(text, cell.left + 10, cell.top, cell.width - 14, bar_height, {.color = color, .fit = true});
}

ViewColumn rank() {
  return {{&TxtF::Race_ResultNo}, 80, [](const Cell& cell) {
            Draw_RecordRankNo(std::max(cell.row.rank, 0), cell.left, cell.top);
          }};
}

ViewColumn position(const Heading& heading, int width) {
  return {heading, width,
          [](const Cell& cell) { Draw_RecordRankNo(cell.number, cell.left + (cell.width - 80) / 2, cell.top); }};
}

ViewColumn newest() {
  return {{}, 80, [](const Cell& cell) {
            if (cell.number != 1) return;
            DrawF::DrawSimpleTexture(TexML_new, cell.left + (cell.width - TexML_new.width()) / 2,
                                     cell.top + (bar_height - TexML_new.height()) / 2);
          }};
}

ViewColumn selection() {
  return {{}, 100, [](const Cell& cell) {
            if (cell.number > cell.places) return;
            const Color color = cell.row.selection == 1 ? Colors::yellow : light_cyan;
            write_band(cell, CStr(cell.number), 0, 28, 1, gDefaultWhite);
            write_band(cell, TxtF::RaceINT_RankNo, 28, 28, 0.9f, color);
          }};
}

ViewColumn name(const Heading& heading, int width, Name name, Flag flag) {
  return {heading, width, [=](const Cell& cell) { draw_name(cell, name, flag); }};
}

ViewColumn trainer(int width) { return name({&TxtF::Race_UserName}, width, &Row::user_name, flagged); }
ViewColumn horse_or_owner(int width, Flag flag) { return switched(TxtF::Horse_Name, width, &Row::horse_name, flag); }
ViewColumn group_or_leader(Flag flag) { return switched(TxtF::Race_GroupName, 300, &Row::group_name, flag); }

ViewColumn figure(const Heading& heading, int width, Figure figure, Color color, float size) {
  return {heading, width, [=](const Cell& cell) {
            write(cell, CStr(cell.row.*figure), {.size = size, .color = color, .align = Align::centre});
          }};
}

ViewColumn main_figure(const Heading& heading, int width, Figure figure, float size) {
  return {heading, width, [=](const Cell& cell) { write_with_shadow(cell, cell.row.*figure, size); }};
}

ViewColumn points(const Heading& heading, int width) {
  return {heading, width, [](const Cell& cell) {
            if (cell.row.current_points == 0) return write_with_shadow(cell, cell.row.points, 1.2f);
            write_band(cell, CStr(cell.row.points), 0, 34, 1.1f, Colors::yellow);
            write_band(cell, "(" + CStr(cell.row.current_points) + ")", 26, 30, 0.95f, light_green);
          }};
}

ViewColumn places(int width) {
  return {{&TxtF::Record_RankList}, width, [](const Cell& cell) {
            const Row& row = cell.row;
            Draw_RecordRanking(cell.left, cell.top + 2, cell.width, row.first, row.second, row.third, row.fourth,
                               row.lost);
          }};
}

ViewColumn medal_places(int width) {
  return {{&TxtF::Record_RankList}, width, [](const Cell& cell) {
            const Row& row = cell.row;
            Draw_RecordRanking2(cell.left, cell.top + 2, cell.width, row.first, row.second, row.third, row.lost);
          }};
}

ViewColumn level() {
  static constexpr TxtF::Label label = "Lv.";
  return {{&label}, 70, [](const Cell& cell) { DrawGroupLevel(cell.row.level, cell.left + 4, cell.top - 4, 60, 60); }};
}

ViewColumn date(int width) {
  return {{&TxtF::Record_FullWinFinishDate}, width, [](const Cell& cell) {
            write(cell, Left(cell.row.date, 10), {.size = {0.85f, 0.9f}, .align = Align::centre});
          }};
}

}  // namespace ranking::column
