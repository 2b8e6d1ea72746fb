#include "records/other_records.h"

#include "core/text.h"
#include "panels/race_cells.h"
#include "race/calendar/race_clock.h"
#include "ranking/views.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "ui/base/hooks/races.h"
#include "ui/base/palette.h"
#include "ui/toolkit.h"

using ranking::Kind;

namespace RecordF {
namespace {

struct Entry {
  const TxtF::Label& label;
  int top, look;
  ranking::ListName list;
};
constexpr Entry entries[] = {
    {TxtF::User_WorldRank, 0, Ground::red, {Kind::UserWorldRank}},
    {TxtF::Record_IntRaceRecord, 70, Ground::red, {Kind::IntHistory}},
    {TxtF::Record_Group_NoofG1, 160, Ground::red, {Kind::GroupNoofG1}},
    {TxtF::Race_FullWin, 250, Ground::orange, {Kind::FullWin}},
    {TxtF::Record_UserSeries, 320, Ground::orange, {Kind::RaceSeries, 1}},
    {TxtF::User_RegionRank, 410, Ground::green, {Kind::UserRegionRank}},
};

bool is_won_by_a_horse(int series) { return RaceF::gRSE_Type[PubF::gUserRegion][series] == SeriesWinner::horse; }

}  // namespace

void RecordMenu::draw() {
  draw_text_button(ButOtherRecord, TxtF::OtherRecord_Title, {10, 600, 180}, {.ground = Ground::red});
  if (!gShowOtherRecordGroup) return;
  DrawF::Draw_Dark_BG();
  const BoxPlace box = BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 0.9f}, 190, 180, 400, 510, false);
  for (int i = 0; const Entry& entry : entries) {
    Button& button = ButEntry[i++];
    draw_text_button(button, entry.label, {box.x + 20, box.y + 20 + entry.top, 360}, {.ground = entry.look});
  }
}

bool RecordMenu::take_tap(ranking::Panel& ranking) {
  if (ButOtherRecord.clicked(SoundF::AudSelect)) {
    gShowOtherRecordGroup = !gShowOtherRecordGroup;
    return true;
  }
  const auto chosen = ButEntry.clicked(SoundF::AudSelect);
  if (!chosen) return false;
  gShowOtherRecordGroup = false;
  ranking.open(entries[*chosen].list.kind, entries[*chosen].list.which);
  return true;
}

void SeriesWinners::draw(ranking::Panel& ranking, int series) {
  constexpr Color of_horses{0.8f, 0.5f, 0, 1}, of_trainers{0.5f, 0, 0.5f, 1};
  const auto box =
      ranking.draw_as(is_won_by_a_horse(series) ? ranking::views::horse_series : ranking::views::trainer_series);
  if (!box) return;
  BoxF::Draw_NewBox(Color{0, 0.1f, 0.2f, 0.3f}, box->x, box->y + 45, 620, 87, false);
  for (int slot = 1; slot <= RaceF::gNoofSeries; ++slot) {
    const int number = RaceF::gRSE_Series[PubF::gUserRegion][slot];
    if (number == 0) continue;
    const float left = box->x + 20 + 70 * (slot - 1), top = box->y + 70;
    {
      const DrawF::Tint tint(Palette::enamel(is_won_by_a_horse(slot) ? of_horses : of_trainers));
      draw_button(ButSeriesNo[slot], PubF::TexClass_Bar, {left, top, 50, 40}, {.lit = slot == series});
    }
    draw_text("s" + PubF::CStr(number), left, top, 50, 40, {.size = 1.2f, .align = Align::centre, .fit = true});
  }
  draw_text_button(ButSeriesDetail, TxtF::User_UserSeries, {box->x + 400, box->y + 70, 200},
                   {.color = {0, 0.5f, 0, 0.9f}});
}

bool SeriesWinners::take_tap(ranking::Panel& ranking) {
  if (ButSeriesDetail.clicked(SoundF::AudSelect)) {
    RaceSeriesF::Start_Series(PubF::gUserRegion, RaceF::this_season(), 0, ranking.shown().value().which);
    return true;
  }
  const auto slot = ButSeriesNo.clicked(SoundF::AudSelect);
  if (slot) ranking.open(Kind::RaceSeries, *slot);
  return slot.has_value();
}

}  // namespace RecordF
