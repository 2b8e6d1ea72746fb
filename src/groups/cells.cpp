#include "groups/cells.h"

#include "state/frame.h"
#include "ui/base/boxes.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/table.h"

using namespace PubF;

namespace UserGroupF {

void draw_flag_cell(int region, int column, int top) {
  draw_name_flag(region, gHeaderLeft[column] + gHeaderWidth[column], top);
}

void draw_name_cell(std::string_view name, int column, int top, Color color, int kept_free) {
  draw_text(name, gHeaderLeft[column] + 8, top, gHeaderWidth[column] - 12 - kept_free, bar_height,
            {.color = color, .fit = true});
}

void draw_count_cell(std::string_view count, int column, int top, float size, Color color) {
  draw_text(count, gHeaderLeft[column] + 6, top, gHeaderWidth[column] - 12, bar_height,
            {.size = size, .color = color, .align = Align::centre, .fit = true});
}

void draw_strip(std::string_view title, int left, int top, int width, int height) {
  BoxF::Draw_TitleBar(left, top, width, height, "", 0.8f, Colors::caption, gDefaultWhite);
  draw_text(title, left + 8, top + 2, width - 14, height, {.size = 0.8f, .color = gDefaultWhite, .fit = true});
}

void draw_wins_of(WinBadge badge, std::int64_t count, int left, int top, int width, int height) {
  Draw_Class(badge.international, badge.race_class, left, top, 50, height, true, count, width);
}

void draw_wins(const Wins& wins, int left, int top, int width, bool international) {
  if (international) draw_wins_of(international_badge, wins.international, left, top, width);
  draw_wins_of(g1_badge, wins.g1, left, top + 40, width);
  draw_wins_of(g2_badge, wins.g2, left, top + 80, width);
  draw_wins_of(g3_badge, wins.g3, left, top + 120, width);
}

void draw_results(const Results& results, int left, int top, int width, int places_width, bool international) {
  draw_wins(results.wins, left, top, width, international);
  CareerColumn{left, top, 40}.draw_placings(
      {results.first, results.second, results.third, results.fourth, results.lost}, places_width);
}

}  // namespace UserGroupF
