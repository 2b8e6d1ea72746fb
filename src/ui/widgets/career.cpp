#include "ui/widgets/career.h"

#include "core/text.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"
#include "ui/widgets/marks.h"

namespace PubF {

void CareerColumn::draw_wins(std::initializer_list<std::int64_t> wins, int width) const {
  int y = top;
  for (const WinBadge* badge = win_badges; const std::int64_t count : wins) {
    Draw_Class(badge->international, badge->race_class, left, y, 50, 38, true, count, width);
    ++badge;
    y += step;
  }
}

void CareerColumn::draw_placings(std::initializer_list<std::int64_t> placings, int width) const {
  int y = top + 3 * step + 45, place = 0;
  for (const std::int64_t count : placings) {
    const bool is_last = ++place == int(placings.size());
    Draw_RunNo(is_last ? 0 : place, left, y, count, width);
    y += step;
  }
}

std::string place_of(char code) { return code >= 'A' && code <= 'K' ? CStr(code - 'A' + 10) : std::string(1, code); }

void draw_place(std::string_view place, const Rect& where) {
  const Texture icons[] = {TexPT_icon_First, TexPT_icon_Second, TexPT_icon_Third, TexPT_icon_Fourth};
  const bool has_icon = place.size() == 1 && place[0] >= '1' && place[0] <= '4';
  DrawF::DrawSimpleTexture(has_icon ? icons[place[0] - '1'] : TexPT_icon_Lost_blank, where.x, where.y, where.width,
                           where.height);
  if (!has_icon)
    draw_text(place, where.x, where.y, where.width, where.height,
              {.size = 0.95f, .color = {1, 1, 1, 0.9f}, .align = Align::centre});
}

}  // namespace PubF
