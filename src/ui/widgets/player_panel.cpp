#include "ui/widgets/player_panel.h"

#include <algorithm>
#include <optional>
#include <string>

#include "core/number.h"
#include "core/text.h"
#include "engine/gui/gui.h"
#include "state/frame.h"
#include "state/notices.h"
#include "state/race_class.h"
#include "text/labels.h"
#include "ui/base/boxes.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/textures.h"
#include "ui/widgets/badges.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/rule_pictures.h"

namespace PubF {
namespace {

constexpr Color photo_ground{0.5f, 0.5f, 0.8f, 0.5f};
constexpr int mark_room = 60;  // behind a name: for a trophy, or the button that makes a friend

// How the title of a detail cell looks, by its type.
struct DetailLook {
  int type;
  bool number;
  Color color;
  bool inset = false;
  bool hides_zero = false;
};
constexpr DetailLook detail_looks[] = {
    {.type = 1, .number = false, .color = gDefaultWhite},
    {.type = 4, .number = false, .color = gDefaultWhite, .inset = true},
    {.type = 7, .number = false, .color = Colors::yellow},
    {.type = 9, .number = false, .color = {0.7f, 0.7f, 1, 1}},
    {.type = 11, .number = false, .color = Colors::yellow},
    {.type = 21, .number = true, .color = gDefaultWhite},
    {.type = 2, .number = true, .color = gDefaultWhite, .hides_zero = true},
    {.type = 22, .number = true, .color = gDefaultWhite, .inset = true},
    {.type = 31, .number = true, .color = Colors::yellow},
    {.type = 3, .number = true, .color = Colors::yellow, .hides_zero = true},
    {.type = 32, .number = true, .color = Colors::yellow, .inset = true},
    {.type = 5, .number = true, .color = Colors::grey},
    {.type = 51, .number = true, .color = Colors::grey, .hides_zero = true},
    {.type = 6, .number = true, .color = {1, 0.4f, 0.4f, 1}, .hides_zero = true},
};

void draw_title(std::string_view title, int type, int alignment, int left, int top, int width, int height) {
  const auto* const look = std::ranges::find(detail_looks, type, &DetailLook::type);
  if (look == std::end(detail_looks) || (look->hides_zero && title == "0")) return;
  if (look->inset || (!look->number && alignment != 4)) left += 8, width -= 10;
  if (look->number)
    DrawF::DrawNumber(title, left, top, width, height, look->inset ? 3 : 4, look->color);
  else
    DrawF::DrawText(title, left, top, width, height, 1, look->color, gDefaultColor, alignment);
}

void draw_centred(Texture icon, int left, int top, int width, int height) {
  DrawF::DrawSimpleTexture(icon, left + (width - icon.width()) / 2, top + (height - icon.height()) / 2);
}

// How often each place was won, in columns of equal width. Without fourths their column is left out.
void draw_counts(int left, int top, int width, std::int64_t first, std::int64_t second, std::int64_t third,
                 std::optional<std::int64_t> fourth, std::int64_t lost) {
  struct Place {
    Texture left, middle, right, icon;
    std::optional<std::int64_t> count;
  };
  const Place places[] = {{Textag_record_W_1, Textag_record_W_2, Textag_record_W_3, Textag_record_W, first},
                          {Textag_record_2nd_1, Textag_record_2nd_2, Textag_record_2nd_3, Textag_record_2nd, second},
                          {Textag_record_3rd_1, Textag_record_3rd_2, Textag_record_3rd_3, Textag_record_3rd, third},
                          {Textag_record_4th_1, Textag_record_4th_2, Textag_record_4th_3, Textag_record_4th, fourth},
                          {Textag_record_Unqualified_1, Textag_record_Unqualified_2, Textag_record_Unqualified_3,
                           Textag_record_Unqualified, lost}};
  const int columns = fourth ? 5 : 4, step = (width - 4) / columns, middle = std::max(step - 40, 0);
  int column = 0;
  for (const Place& place : places) {
    if (!place.count) continue;
    const int stretched = column < columns - 1 ? middle : std::max(width - (columns - 1) * step - 44, 0);
    const int ground = left + 2 + column * (middle + 40), at = left + 2 + column * step;
    DrawF::DrawSimpleTexture(place.left, ground, top, 20, 50);
    DrawF::DrawSimpleTexture(place.middle, ground + 20, top, stretched, 50);
    DrawF::DrawSimpleTexture(place.right, ground + 20 + stretched, top, 20, 50);
    DrawF::DrawSimpleTexture(place.icon, at + (step - 36) / 2, top + 2);
    DrawF::DrawText(CStr(*place.count), at, top + 20, step, 30, 0.9f, gDefaultWhite, gDefaultColor, Align::centre);
    ++column;
  }
}

}  // namespace

void DrawUserInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, Texture lShirtTex,
                  std::string_view lUserName, std::int64_t lINT, std::int64_t lG1, bool lDrawClass) {
  DrawSingleColorBar(lLeft + 2, lTop + 2, to_int(1.2f * float(lHeight) - 8), lHeight - 4, photo_ground);
  // No higher than its row: a list cuts off what stands above the first.
  DrawF::DrawSimpleTexture(lShirtTex, lLeft - 5, lTop - 1, to_int(1.2f * float(lHeight) + 6), lHeight + 3);
  if (lUserName.empty()) return;
  draw_text(lUserName, lLeft + 70, lTop - 2, lWidth - 70 - mark_room, lHeight,
            {.size = 0.9f, .color = given_or(lTextColor, gDefaultWhite), .align = Align::bottom_left, .fit = true});
  if (!lDrawClass) return;
  if (lINT != 0) Draw_Class(1, RaceClass::g1, lLeft + 64, lTop + 3, 40, 32, true, lINT, 120);
  Draw_Class(0, RaceClass::g1, lLeft + (lINT != 0 ? 175 : 64), lTop + 3, 40, 32, true, lG1, 135);
}

void DrawGroupInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, std::int64_t lGRPID,
                   std::string_view lGroupName, std::int64_t lINT, std::int64_t lG1, int lLevel, bool lDrawClass) {
  if (lGroupName.empty()) return;
  DrawGroupLevel(lLevel, lLeft, lTop - 6, 60, 60);
  draw_text(lGroupName, lLeft + 64, lTop - 2, lWidth - 64 - mark_room, lHeight,
            {.size = 0.9f,
             .color = lGRPID == gGRPID ? Color{0.9f, 0.9f, 0, 0.9f} : given_or(lTextColor, gDefaultWhite),
             .align = Align::bottom_left,
             .fit = true});
  if (!lDrawClass) return;
  Draw_Class(1, RaceClass::g1, lLeft + 64, lTop + 3, 40, 32, true, lINT, 120);
  Draw_Class(0, RaceClass::g1, lLeft + 190, lTop + 3, 40, 32, true, lG1, 120);
}

void DrawUserGroupInfo(int lLeft, int lTop, int lWidth, int lHeight, int lGroupPos, std::string_view lGroupName,
                       bool lMyGroup) {
  BoxF::Draw_TitleBar(lLeft, lTop - 6, 100, 30, TxtF::Group_Grade[lGroupPos], 0.7f,
                      lGroupPos == 9 ? Color{0.5f, 0, 0, 1} : Color{0, 0.5f, 0, 1}, {1, 1, 1, 0.9f});
  DrawF::DrawText(lGroupName, lLeft + 8, lTop - 6, lWidth - 10, lHeight, 1,
                  lMyGroup ? Color{0, 0, 0.7f, 0.9f} : gDefaultBlack, gDefaultColor, Align::bottom_left);
}

void DrawJockeyInfo(int lLeft, int lTop, int lWidth, int lHeight, Color lTextColor, int lJOCID,
                    std::string_view lJockeyName, int lJockeyGrade) {
  if (lJockeyGrade == 6 || lJockeyGrade == 7) {
    Gui::color = {0.4f, 0.23f, 0.1f, 1};
    DrawF::DrawSimpleTexture(PubF::Texbar_H60, lLeft, lTop, lWidth, lHeight);
    Gui::color = gDefaultColor;
  }
  DrawStar(lJockeyGrade, 0, 0, lLeft + 5, lTop + 3, 20, 20);
  draw_text(lJockeyName, lLeft + 5, lTop - 4, lWidth - (JockeyF::photo(lJOCID) ? 66 : 5), lHeight,
            {.size = 0.9f, .color = given_or(lTextColor, gDefaultWhite), .align = Align::bottom_left, .fit = true});
  HorseListF::DrawJockeyPhoto(lJOCID, lLeft + lWidth - 59, lTop + 2, 52, 52);
}

int DrawSimpleHeader(Texture lHeadingTex, int lLeft, int lTop, std::string_view lTitle, Texture lTex) {
  const int width = lHeadingTex.width(), height = lHeadingTex.height();
  DrawF::DrawSimpleTexture(lHeadingTex, lLeft, lTop);
  if (lTitle.empty())
    draw_centred(lTex, lLeft, lTop, width, height);
  else
    DrawF::DrawText(lTitle, lLeft, lTop, width, height, 0.9f, gDefaultWhite, gDefaultColor, Align::centre);
  return lLeft + width;
}

int DrawSimpleDetail(Texture lDetailTex, int lLeft, int lTop, std::string_view lTitle, int lType, Texture lTex,
                     bool lCondition, int lAlignment, int lTexHeight) {
  const int width = lDetailTex.width(), height = lTexHeight == 0 ? lDetailTex.height() : lTexHeight;
  DrawF::DrawSimpleTexture(lDetailTex, lLeft, lTop, width, height);
  if (lCondition && lTitle.empty()) draw_centred(lTex, lLeft, lTop, width, height);
  if (lCondition && !lTitle.empty()) draw_title(lTitle, lType, lAlignment, lLeft, lTop, width, height);
  return lLeft + width;
}

void Draw_RecordRanking(int lLeft, int lTop, int lWidth, std::int64_t lFirst, std::int64_t lSecond, std::int64_t lThird,
                        std::int64_t lFourth, std::int64_t lLost) {
  draw_counts(lLeft, lTop, lWidth, lFirst, lSecond, lThird, lFourth, lLost);
}

void Draw_RecordRanking2(int lLeft, int lTop, int lWidth, std::int64_t lFirst, std::int64_t lSecond,
                         std::int64_t lThird, std::int64_t lLost) {
  draw_counts(lLeft, lTop, lWidth, lFirst, lSecond, lThird, {}, lLost);
}

}  // namespace PubF

void HorseListF::DrawJockeyPhoto(int lJOCID, int lLeft, int lTop, int lWidth, int lHeight) {
  const Texture photo = JockeyF::photo(lJOCID);
  if (!photo) return;
  PubF::DrawSingleColorBar(lLeft, lTop, lWidth + 2, lHeight, PubF::photo_ground);
  DrawF::DrawSimpleTexture(photo, lLeft, lTop, lWidth, lHeight);
}
