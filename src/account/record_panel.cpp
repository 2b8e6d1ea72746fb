#include "account/record_panel.h"

#include <algorithm>
#include <string>
#include <vector>

#include "core/number.h"
#include "core/text.h"
#include "panels/race_cells.h"
#include "race/calendar/race_clock.h"
#include "race/calendar/race_table.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "state/views.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using UserInfoF::gShowUserRecord;

namespace {

enum RecordPage { career = 1, season, medal_races };

constexpr Color divider{0.5f, 0.5f, 0.5f, 0.8f}, ink = gDefaultBlack;

void draw_career(int left, int top) {
  const TextLook heading{.color = ink, .align = Align::centre, .fit = true};
  draw_text(TxtF::User_WorldRecord, left, top + 120, 200, 40, heading);
  const CareerColumn in_all{left + 30, top + 160, 38}, in_region{left + 220, top + 160, 38};
  in_all.draw_wins({gUserINT, gUserG1, gUserG2, gUserG3}, 126);
  in_all.draw_placings({gUserFirst, gUserSecond, gUserThird, gUserFourth, gUserLost}, 100);
  draw_text(TxtF::User_RegionRecord, left + 190, top + 120, 200, 40, heading);
  in_region.draw_wins({gURG_INT, gURG_G1, gURG_G2, gURG_G3}, 126);
  in_region.draw_placings({gURG_First, gURG_Second, gURG_Third, gURG_Fourth, gURG_Lost}, 100);
  DrawF::Draw_Line(Divider::upright, left + 195, top + 165, 350, divider);
  DrawF::Draw_Line(Divider::level, left + 20, top + 515, 360, divider);
  draw_won_series(gURG_SpecialList, SeriesWinner::player, 7, left + 24, top + 519);
}

void draw_medal_races(int left, int top) {
  const CareerColumn column{left + 100, top + 150, 38};
  column.draw_wins({gUserFCINT, gUserFCG1, gUserFCG2, gUserFCG3}, 200);
  column.draw_placings({gUserFCFirst, gUserFCSecond, gUserFCThird, gUserFCLost}, 165);
}

struct Result {
  int slot, number;  // an international race has a number of its own
  char place;        // "1" to "9", then "A" for 10 and so on
};
std::vector<Result> results_of_season() {
  std::vector<Result> results;
  if (gURG_RaceCount < RaceF::this_season()) return results;
  for (int slot = 1; slot <= std::min(int(gURG_CurRecord.size()), RaceF::gNoofRaceList); ++slot) {
    const char place = gURG_CurRecord[std::size_t(slot - 1)];
    if (place == 'Z') continue;
    const int international = RaceF::enter_international_race(gURG_RaceCount, slot);
    results.push_back({slot, international ? international : slot, place});
  }
  return results;
}

int class_of(const Result& result) { return RaceF::gRaceClass[gUserRegion][result.slot]; }

void draw_result(const Result& result, float top) {
  DrawF::Draw_Line(Divider::level, 0, int(top) + 46, 368, divider);
  Draw_Class(0, class_of(result), 2, int(top) + 6, 50, 38);
  draw_text(CStr(result.number), 44, top, 40, 45, {.size = 0.9f, .color = ink, .align = Align::centre});
  draw_text(RaceF::gRaceDesc[gUserRegion][result.slot], 82, top + 2, 232, 45,
            {.size = 0.9f, .color = ink, .fit = true});
  draw_place(place_of(result.place), {318, top + 6, 46, 34});
}

}  // namespace

void RecordPanel::draw_season(int left, int top) {
  const std::vector<Result> results = results_of_season();
  const auto won = [&](const WinBadge& badge) -> std::int64_t {
    return std::ranges::count_if(results, [&](const Result& one) {
      return !badge.international && one.place == '1' && class_of(one) == badge.race_class;
    });
  };
  Draw_ChampPoint(gURG_RaceCount < RaceF::this_season() ? 0 : gURG_CurPoint, left + 122, top + 132, 142, 40);
  for (int kind = 0; const WinBadge& badge : win_badges) {
    Draw_Class(badge.international, badge.race_class, left + 30 + 190 * (kind % 2), top + 182 + 40 * (kind / 2), 50, 38,
               true, won(badge), 126);
    ++kind;
  }
  DrawF::Draw_Line(Divider::level, left + 15, top + 272, 370, divider);
  season_.area = {float(left + 15), float(top + 287), 368, 268};
  if (results.empty()) return draw_empty(season_.area, {}, ink);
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
