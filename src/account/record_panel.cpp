#include "account/record_panel.h"

#include <algorithm>
#include <array>
#include <initializer_list>
#include <string>
#include <vector>

#include "core/number.h"
#include "core/text.h"
#include "race/calendar/race_table.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "state/views.h"
#include "ui/base/palette.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using UserInfoF::gShowUserRecord;

namespace {

enum RecordPage { career = 1, season, medal_races };

constexpr Color divider{0.5f, 0.5f, 0.5f, 0.8f}, ink = gDefaultBlack;

// International GI, GI, GII and GIII
using Wins = std::array<std::int64_t, 4>;
void draw_wins(const Wins& wins, std::size_t kind, int left, int top, int width) {
  constexpr int classes[] = {RaceClass::g1, RaceClass::g1, RaceClass::g2, RaceClass::g3};
  Draw_Class(kind == 0, classes[kind], left, top, 50, 38, true, wins[kind], width);
}

// The placings end with the count of all other places.
void draw_column(const Wins& wins, std::initializer_list<std::int64_t> placings, int left, int top, int wins_width,
                 int placings_width) {
  for (std::size_t kind = 0; kind < wins.size(); ++kind) draw_wins(wins, kind, left, top + 38 * int(kind), wins_width);
  int place = 0;
  for (const std::int64_t count : placings) {
    const bool is_last = ++place == int(placings.size());
    Draw_RunNo(is_last ? 0 : place, left, top + 159 + 38 * (place - 1), count, placings_width);
  }
}

// Those that one player must win, with whichever horses
void draw_series(int left, int top) {
  constexpr int by_one_player = 2, most = 7;
  int drawn = 0;
  for (const char digit : gURG_SpecialList) {
    const int series = digit - '0';
    if (series < 1 || series > RaceF::gNoofSeries || RaceF::gRSE_Type[gUserRegion][series] != by_one_player) continue;
    {
      const DrawF::Tint purple(Palette::enamel({0.5f, 0, 0.5f, 1}));
      DrawF::DrawSimpleTexture(TexClass_Bar, left + 50 * drawn, top, 50, 40);
    }
    draw_text("s" + CStr(series), left + 50 * drawn, top, 50, 40, {.size = 1.2f, .align = Align::centre});
    if (++drawn == most) return;
  }
}

void draw_career(int left, int top) {
  const TextLook heading{.color = ink, .align = Align::centre, .fit = true};
  draw_text(TxtF::User_WorldRecord, left, top + 120, 200, 40, heading);
  draw_column({gUserINT, gUserG1, gUserG2, gUserG3}, {gUserFirst, gUserSecond, gUserThird, gUserFourth, gUserLost},
              left + 30, top + 160, 126, 100);
  draw_text(TxtF::User_RegionRecord, left + 190, top + 120, 200, 40, heading);
  draw_column({gURG_INT, gURG_G1, gURG_G2, gURG_G3}, {gURG_First, gURG_Second, gURG_Third, gURG_Fourth, gURG_Lost},
              left + 220, top + 160, 126, 100);
  DrawF::Draw_Line(Divider::upright, left + 195, top + 165, 350, divider);
  DrawF::Draw_Line(Divider::level, left + 20, top + 515, 360, divider);
  draw_series(left + 24, top + 519);
}

void draw_medal_races(int left, int top) {
  draw_column({gUserFCINT, gUserFCG1, gUserFCG2, gUserFCG3}, {gUserFCFirst, gUserFCSecond, gUserFCThird, gUserFCLost},
              left + 100, top + 150, 200, 165);
}

struct Result {
  int slot;
  char place;  // "1" to "9", then "A" for 10 and so on
};
std::vector<Result> results_of_season() {
  std::vector<Result> results;
  if (gURG_RaceCount != RaceF::gRAICount) return results;
  for (int slot = 1; slot <= std::min(int(gURG_CurRecord.size()), RaceF::gNoofRaceList); ++slot) {
    const char place = gURG_CurRecord[std::size_t(slot - 1)];
    if (place == 'Z') continue;
    RaceF::getRINNoFromRacCount(gURG_RaceCount, slot);
    results.push_back({slot, place});
  }
  return results;
}

int class_of(const Result& result) { return RaceF::gRaceClass[gUserRegion][result.slot]; }

void draw_place(char place, float left, float top) {
  const Texture icons[] = {TexPT_icon_First, TexPT_icon_Second, TexPT_icon_Third, TexPT_icon_Fourth};
  const bool has_icon = place >= '1' && place <= '4';
  DrawF::DrawSimpleTexture(has_icon ? icons[place - '1'] : TexPT_icon_Lost_blank, left, top, 46, 34);
  if (has_icon) return;
  const std::string number = place >= 'A' && place <= 'K' ? CStr(place - 'A' + 10) : std::string(1, place);
  draw_text(number, left, top, 46, 34, {.size = 0.9f, .align = Align::centre});
}

void draw_result(const Result& result, float top) {
  DrawF::Draw_Line(Divider::level, 0, int(top) + 46, 368, divider);
  Draw_Class(0, class_of(result), 2, int(top) + 6, 50, 38);
  draw_text(CStr(result.slot), 44, top, 40, 45, {.size = 0.9f, .color = ink, .align = Align::centre});
  draw_text(RaceF::gRaceDesc[gUserRegion][result.slot], 82, top + 2, 232, 45,
            {.size = 0.9f, .color = ink, .fit = true});
  draw_place(result.place, 318, top + 6);
}

}  // namespace

void RecordPanel::draw_season(int left, int top) {
  const std::vector<Result> results = results_of_season();
  const auto won = [&](int race_class) -> std::int64_t {
    return std::ranges::count_if(results,
                                 [&](const Result& one) { return one.place == '1' && class_of(one) == race_class; });
  };
  const Wins wins{0, won(RaceClass::g1), won(RaceClass::g2), won(RaceClass::g3)};
  Draw_ChampPoint(gURG_CurPoint, left + 122, top + 132, 142, 40);
  for (int kind = 0; kind < 4; ++kind)
    draw_wins(wins, std::size_t(kind), left + 30 + 190 * (kind % 2), top + 182 + 40 * (kind / 2), 126);
  DrawF::Draw_Line(Divider::level, left + 15, top + 272, 370, divider);
  season_.area = {float(left + 15), float(top + 287), 368, 268};
  season_.draw(int(results.size()),
               [&](int row, float row_top) { draw_result(results[std::size_t(row - 1)], row_top); });
}

void RecordPanel::draw() {
  const DrawF::Tint as_it_was(gDefaultColor);  // what stands on the panel fades in with it
  const Point corner = UserInfoF::gUserRecordVector3.draw(Texadjust_table_bg, 800, 70);
  const int left = int(corner.x), top = int(corner.y), page = gShowUserRecord;
  const TxtF::Label& title = page == career   ? TxtF::User_Record
                             : page == season ? TxtF::User_ChampRecord
                                              : TxtF::HorseList_GoldChamp;
  draw_heading_buttons(ButPrevious, ButNext, title, {left + 50, top + 70, 300});
  if (page == career) draw_career(left, top);
  if (page == season) draw_season(left, top);
  if (page == medal_races) draw_medal_races(left, top);
}

void RecordPanel::tap() {
  int& page = gShowUserRecord;
  if (ButPrevious.clicked(SoundF::AudSelect)) page = page == career ? medal_races : page - 1;
  if (ButNext.clicked(SoundF::AudSelect)) page = page == medal_races ? career : page + 1;
}
