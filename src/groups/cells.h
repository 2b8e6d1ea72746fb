// What the group's views have in common: the cells of their tables, title strips, and the badges of a record.
#pragma once
#include <cstdint>
#include <string_view>

#include "groups/results.h"
#include "state/race_class.h"
#include "ui/base/glyphs.h"

namespace UserGroupF {

inline constexpr int row_height = 60, bar_height = 56;

// A kind of win, as its badge tells it
struct WinBadge {
  int international, race_class;
};
inline constexpr WinBadge international_badge{1, RaceClass::g1}, g1_badge{0, RaceClass::g1}, g2_badge{0, RaceClass::g2},
    g3_badge{0, RaceClass::g3};

// ---- In the table that was declared last (ui/widgets/table.h)

void draw_heading_badge(WinBadge badge, int column, int table_left, int table_top);
void draw_flag_cell(int region, int column, int top);  // faint, at its right end
void draw_name_cell(std::string_view name, int column, int top, Color color = Colors::white, int kept_free = 0);
void draw_count_cell(std::string_view count, int column, int top, float size, Color color);

// ---- Anywhere

void draw_strip(std::string_view title, int left, int top, int width = 180, int height = 36);
void draw_wins_of(WinBadge badge, std::int64_t count, int left, int top, int width, int height = 38);

// One below the other, 40 apart. Without `international` the first line stays free.
void draw_wins(const Wins& wins, int left, int top, int width, bool international = true);
void draw_results(const Results& results, int left, int top, int width, int places_width, bool international = true);

}  // namespace UserGroupF
