#include "ui/widgets/countdown.h"

#include <algorithm>

#include "core/text.h"
#include "state/frame.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"

namespace PubF {
namespace {

// A row of numbers and colons, each at its place from the left.
struct Figures {
  int left, top, height;

  void small(std::string_view digits, int x) const { draw(digits, x, 3, 0.9f); }
  void colon(int x) const { draw(":", x, 1, 1.2f); }
  void large(std::string_view digits, int x) const { draw(digits, x, 0, 1.3f); }

 private:
  void draw(std::string_view text, int x, int lower, float size) const {
    DrawF::DrawText(text, left + x, top + lower, 40, height, size, gDefaultWhite, gDefaultColor, Align::left);
  }
};

std::int64_t draw_time_left(Time from, Time to, int left, int top, int width, int height, bool with_hours) {
  const int seconds = std::max(DateBetweenToSecond(from, to), 0);
  const int hours = with_hours ? seconds / 3600 : 0;
  const int minutes = with_hours ? seconds / 60 % 60 : std::min(seconds / 60, 99);
  const std::string rest = two_digits(seconds % 60);
  if (hours > 0) {
    const Figures figures{left + (width - 106) / 2, top, height};
    figures.small(Right(CStr(hours), 1), 0);
    figures.colon(15);
    figures.small(two_digits(minutes), 25);
    figures.colon(55);
    figures.large(rest, 65);
  } else if (minutes > 0) {
    const Figures figures{left + (width - 80) / 2, top, height};
    figures.small(two_digits(minutes), 0);
    figures.colon(30);
    figures.large(rest, 40);
  } else {
    DrawF::DrawText(rest, left + (width - 48) / 2, top, 80, height, 1.6f, {1, 1, 0, 0.9f}, gDefaultColor, Align::left);
  }
  return seconds;
}

}  // namespace

std::int64_t DrawRemindTime(Time lFromTime, Time lToTime, int lLeft, int lTop, int lWidth, int lHeight) {
  return draw_time_left(lFromTime, lToTime, lLeft, lTop, lWidth, lHeight, false);
}
std::int64_t DrawLongRemindTime(Time lFromTime, Time lToTime, int lLeft, int lTop, int lWidth, int lHeight) {
  return draw_time_left(lFromTime, lToTime, lLeft, lTop, lWidth, lHeight, true);
}

Texture getMMNoTex(int lNo, const NumberGround& ground) {
  if (lNo < 0 || lNo >= TexMM_No.size()) return {};
  return ground.takes_black ? TexMM_No_black[lNo] : TexMM_No[lNo];
}

}  // namespace PubF
