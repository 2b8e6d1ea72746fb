#include "horses/jockey_cells.h"

#include "core/text.h"
#include "rules/jockeys.h"
#include "state/jockeys.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/player_panel.h"
#include "ui/widgets/table.h"

using namespace JockeyF;
using namespace PubF;

namespace HorseListF {
namespace {

void draw_running_methods(int jockey, float left, float top) {
  DrawF::DrawSimpleTexture(TexMA_style_sign_bg, left + 10, top + 25, 120, 29);
  for (int method = 1; method <= 4; ++method) {
    const int skill = skill_at(jockey, method);
    const float at = left + 30 * float(method - 1);
    if (skill == 2) DrawF::DrawSimpleTexture(TexRA_style_arrow_orange, at + 14, top + 27, 25, 25);
    if (skill != 1) continue;
    const DrawF::Tint faint({1, 1, 1, 0.5f});
    DrawF::DrawSimpleTexture(TexMA_style_arrow1, at + 17, top + 30, 19, 19);
  }
}

}  // namespace

int skill_at(int jockey, int running_method) {
  static constexpr PerJockey<int>* skills[] = {&gJOCRunningMethod1, &gJOCRunningMethod2, &gJOCRunningMethod3,
                                               &gJOCRunningMethod4};
  return running_method >= 1 && running_method <= 4 ? (*skills[running_method - 1])[jockey] : 0;
}

void declare_jockey_columns() {
  ClearHeaderArr();
  SetHeaderArr(TxtF::Race_JockeyName, 350);
  SetHeaderArr(TxtF::Horse_Grade + "/" + TxtF::Race_RunningMethod, 180);
}

void draw_jockey(int jockey, float top) {
  if (gJOCGrade[jockey] >= 6) {
    const DrawF::Tint tint({0.6f, 0.3f, 0, 1});
    DrawF::DrawSimpleTexture(PubF::Texbar_H60, 0, top, gHeaderWidth[0], 56);
  }
  draw_text(gJOCName[jockey], 10, top, 275, 56, {.fit = true});
  DrawJockeyPhoto(jockey, 290, int(top), 56, 56);
  DrawStar(gJOCGrade[jockey], 0, 0, gHeaderLeft[1] + 10, int(top) + 2, 22, 22);
  draw_running_methods(jockey, gHeaderLeft[1], top);
}

void draw_percent(int percent, int column, float top) {
  const std::string text = CStr(percent) + "%";
  for (const auto& [shift, color] : {std::pair{2.f, Colors::grey}, {0.f, Colors::yellow}})
    draw_text(text, gHeaderLeft[column] + shift, top + shift, gHeaderWidth[column], 56,
              {.size = 1.5f, .color = color, .align = Align::centre});
}

void draw_words(std::string_view words, int column, float top) {
  draw_text(words, gHeaderLeft[column] + 4, top, gHeaderWidth[column] - 8, 56, {.align = Align::centre, .fit = true});
}

void draw_friendship(int jockey, int column, float top) {
  const int row = getUserJockeyArrNo(jockey);
  row == 0 ? draw_words(TxtF::SelectJockey_UserJockey, column, top) : draw_percent(gUJO_Friend[row], column, top);
}

}  // namespace HorseListF
