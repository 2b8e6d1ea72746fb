#include "horses/calendar_races.h"

#include <algorithm>

#include "core/text.h"
#include "horses/entry.h"
#include "horses/race_plate.h"
#include "panels/race_information.h"
#include "race/calendar/race_table.h"
#include "rules/skill_launch.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/lessons.h"
#include "state/limits.h"
#include "state/race_table.h"
#include "ui/base/hooks/races.h"
#include "ui/toolkit.h"
#include "ui/widgets/countdown.h"
#include "ui/widgets/marks.h"
#include "ui/widgets/race_panel.h"

using namespace PubF;
using namespace RaceF;

namespace HorseListF {
namespace {

constexpr Color pale{0.8f, 0.8f, 0.8f, 1}, dim{0.7f, 0.7f, 0.7f, 1};

namespace TermsView {
enum : int { deadline = 1, fee, start = fee, prize };  // the price of an international race stands on its button
}

// These outlast the popup.
int gField_RacingInfo_Condition = RaceInformation::course, gField_Prize_RegFee = TermsView::deadline;
ScrollList local_races{plates_window, plate_height + 11}, international_races{plates_window, tall_plate_height + 11};

bool is_local_tab() { return gHorseListScreen == Tab::local_races; }
int information_views() { return is_local_tab() ? RaceInformation::points : RaceInformation::conditions; }
// Only the regional races have all views, and not every way to the international ones begins with the first.
int information_view() {
  return gField_RacingInfo_Condition <= information_views() ? gField_RacingInfo_Condition : RaceInformation::course;
}
bool takes_international_entries() { return gRAIRacNo <= Limit::last_international_entry; }
Time start_of(int slot) { return gRaceStartTime[gUserRegion][slot]; }

std::string_view terms_title() {
  if (gField_Prize_RegFee == TermsView::deadline) return TxtF::Race_RegisterLastTime;
  if (gField_Prize_RegFee == TermsView::prize) return TxtF::RaceList_Prize;
  return is_local_tab() ? TxtF::RaceList_RegisterFee : TxtF::Race_StartTimeLong;
}

// Entries close 30 seconds before the race in front starts.
void draw_local_terms(int slot, int top) {
  if (gField_Prize_RegFee == TermsView::fee) return DrawRaceRegisterFee(425, top, gUserRegion, slot);
  if (gField_Prize_RegFee == TermsView::prize) return DrawRacePrize(425, top, gUserRegion, slot, 0);
  DrawLongRemindTime(getCurDateTime() + std::chrono::seconds{30}, start_of(slot > 1 ? slot - 1 : gNoofRaceList), 400,
                     top, 200, 56);
}

void draw_international_terms(int slot, int top) {
  if (gField_Prize_RegFee == TermsView::prize)
    DrawRacePrize(425, top, gUserRegion, slot, 1);
  else if (gField_Prize_RegFee == TermsView::start)
    DrawLongRemindTime(getCurDateTime(), start_of(slot), 400, top, 200, 56);
  else if (takes_international_entries())
    DrawLongRemindTime(getCurDateTime(), start_of(Limit::last_international_entry), 400, top, 200, 56);
  else
    draw_text(TxtF::Race_RegEnd, 410, top, 180, 56, {.align = Align::centre, .fit = true});
}

void draw_runner(const Verdict& verdict, Color color, int left, int top, int width) {
  draw_text(verdict.label(), left, top, width, 26, {.color = color, .align = Align::centre, .fit = true});
  draw_text(JockeyF::gJOCName[verdict.jockey], left, top + 27, width, 22,
            {.size = 0.9f, .color = color, .align = Align::centre, .fit = true});
}

Color ground_for(const Verdict& verdict) {
  if (verdict.result == Verdict::recommended) return red_ground;
  return verdict.result == Verdict::warned ? Color{0.3f, 0.3f, 0.3f, 1} : Colors::grey;
}
Color ink_for(const Verdict& verdict) { return verdict.result == Verdict::recommended ? Colors::white : pale; }

// A new player is shown the first race that is recommended, or else the last one that his horse may run in at all.
struct TaughtLine {
  int line = 0;
  bool is_recommended = false;
};
TaughtLine taught_line(const List<RaceNo>& races) {
  TaughtLine found;
  for (int line = 1; line < races.size(); ++line) {
    const Verdict::Result result = getRegisterMsg(races[line].count, races[line].slot).result;
    if (result == Verdict::recommended) return {line, true};
    if (result == Verdict::warned) found.line = line;
  }
  return found;
}

}  // namespace

void reset_race_columns() {
  gField_RacingInfo_Condition = RaceInformation::course;
  gField_Prize_RegFee = is_local_tab() || takes_international_entries() ? TermsView::deadline : TermsView::start;
}

void CalendarRaces::draw() {
  ButField_RacingInfo_Condition.draw_at(race_information_title(information_view()), list_left + 719, switch_top, 350);
  ButField_Prize_RegFee.draw_at(terms_title(), list_left + 1067, switch_top, 193);
  races_.resize(1);
  is_local_tab() ? draw_local_races() : draw_international_races();
}

void CalendarRaces::draw_information(int line, int top, bool sells_forecast) {
  if (draw_race_information(information_view(), races_[line], 58, top) && sells_forecast)
    draw_button(ButRaceWeather[line], Texbtn_weather_0, {63, top + 7, 42, 42}, {.lit = true});
  DrawF::Draw_Line(Divider::upright, 406, top, 58, divider);
}

// ---- The region's races

void CalendarRaces::draw_local_races() {
  for (int later = 1; later <= races_to_enter; ++later)
    if (const RaceNo race = race_from_next(later); race.slot <= last_regional_slot) races_.push_back(race);
  const TaughtLine taught = gNewUser == Lesson::choose_race ? taught_line(races_) : TaughtLine{};
  taught_line_ = taught.line;
  if (taught.line != 0) local_races.hold_at(local_races.top_of(taught.line));
  local_races.draw(races_.size() - 1, [&](int line, float top) {
    local_races.holds(top, races_[line].count, races_[line].slot);
    draw_local_race(line, int(top), taught.is_recommended);
  });
}

void CalendarRaces::draw_local_race(int line, int top, bool has_better_choice) {
  const auto [count, slot] = races_[line];
  const Verdict verdict = getRegisterMsg(count, slot);
  const Color color = gRaceLocal[gUserRegion][slot] == 1 ? Color{1, 0.6f, 0.6f, 1} : Colors::white;
  DrawF::DrawSimpleTexture(Texsign_up_box_bg, 0, top);
  draw_plate_frame(gUserRegion, slot, top, plate_height, verdict.result == Verdict::entered);
  Draw_Class(0, gRaceClass[gUserRegion][slot], 0, top + 29, 58, 42);
  draw_text(CStr(slot), 56, top + 1, 58, 58, {.color = color, .align = Align::centre});
  draw_text(gRaceDesc[gUserRegion][slot], 113, top + 5, verdict.is_taken() ? 180 : 246, 52,
            {.size = 0.95f, .color = color, .wrap = true, .fit = true});

  draw_information(line, top + 58, true);
  const int series = gRaceSeries[gUserRegion][slot];
  if (information_view() == RaceInformation::course && series >= 1 && series <= gNoofSeries)
    draw_series_tag(ButRaceSeries[line], gUserRegion, series, 264, top + 68);
  draw_local_terms(slot, top + 58);
  draw_local_verdict(line, verdict, top, has_better_choice);
}

void CalendarRaces::draw_local_verdict(int line, const Verdict& verdict, int top, bool has_better_choice) {
  if (verdict.result == Verdict::nothing) return;
  if (verdict.is_taken()) {
    draw_runner(verdict, verdict.result == Verdict::entered ? Colors::yellow : dim, 368, top + 7, 224);
    return draw_stamp(292, top + 4);
  }
  const bool is_good = verdict.result == Verdict::recommended, is_taught = gNewUser == Lesson::choose_race;
  const bool spurts = is_good && SkillLaunchF::CheckSkillLaunch(SkillLaunchF::with_race, races_[line].slot);
  const bool is_lit = is_taught && is_good && !spurts;
  const bool is_open = !is_taught || is_good || (verdict.result == Verdict::warned && !has_better_choice);
  draw_text_button(ButRaceRegister[line], verdict.label(), {372, top + 6, 210},
                   {.color = spurts ? orange_ground : ground_for(verdict),
                    .ink = ink_for(verdict),
                    .pulses = is_lit,
                    .dead = !is_open});
}

// ---- The international races

void CalendarRaces::draw_international_races() {
  draw_help_button(ButRaceINTHelp, gRaceINTHelpShrink);
  for (int slot = std::max(last_regional_slot + 1, gRAIRacNo); slot <= gNoofRaceList; ++slot)
    if (enter_international_race(gRAICount, slot) != 0) races_.push_back({gRAICount, slot});
  international_races.draw(races_.size() - 1, [&](int line, float top) {
    international_races.holds(top, races_[line].count, races_[line].slot);
    draw_international_race(line, int(top));
  });
}

void CalendarRaces::draw_international_race(int line, int top) {
  const auto [count, slot] = races_[line];
  const Verdict verdict = getINTRegisterMsg(count, slot);
  DrawF::DrawSimpleTexture(Texsign_up_box_bg_3bar, 0, top);
  draw_plate_frame(gUserRegion, slot, top, tall_plate_height, verdict.result == Verdict::entered);
  Draw_Class(1, gRaceClass[gUserRegion][slot], 0, top + 59, 58, 42);
  DrawFlag(gRIN_Region[enter_international_race(count, slot)], 66, top + 9, 70, 44);
  draw_text(gRaceDesc[gUserRegion][slot], 152, top + 5, 285, 52, {.color = {1, 0.7f, 0, 1}, .wrap = true, .fit = true});
  draw_information(line, top + 58, !takes_international_entries());
  draw_international_terms(slot, top + 58);
  draw_text_button(ButRaceINTRanking[line], TxtF::RaceINT_Ranking, {70, top + 121, 250}, {.color = green_ground});
  draw_international_verdict(line, verdict, top);
}

void CalendarRaces::draw_international_verdict(int line, const Verdict& verdict, int top) {
  const auto offer = [&](std::string_view caption, Texture icon, float width, Color ground, Color ink) {
    Button& button = ButRaceINTRegister[line];
    draw_text_button(button, caption, {582 - width, top + 121, width}, {.color = ground, .ink = ink, .icon = icon});
  };
  if (verdict.is_taken()) draw_stamp(439, top + 3);
  switch (verdict.result) {
    case Verdict::nothing: return;
    case Verdict::recommended:
    case Verdict::warned:
      return offer(CStr(CalRegisterINTCoin()), Texicon_diamond, 150, ground_for(verdict), ink_for(verdict));
    case Verdict::refused:
    case Verdict::closed: return offer(verdict.label(), {}, 210, ground_for(verdict), ink_for(verdict));
    case Verdict::other_entered: return draw_runner(verdict, dim, 330, top + 123, 260);
    case Verdict::entered:
      if (gRAIRacNo <= last_regional_slot) offer(TxtF::RegisterINT_Quit, {}, 210, green_ground, Colors::white);
  }
}

// ---- Taps

void CalendarRaces::tap(ranking::Panel& ranking) {
  ButField_RacingInfo_Condition.turn(gField_RacingInfo_Condition, information_views(), SoundF::AudClick,
                                     ViewSwitch::to_the_left);
  ButField_Prize_RegFee.turn(gField_Prize_RegFee, TermsView::prize, SoundF::AudClick);
  if (const auto line = ButRaceSeries.clicked(SoundF::AudSelect))
    RaceSeriesF::Start_Series(gUserRegion, races_[*line].count, races_[*line].slot);
  if (const auto line = ButRaceRegister.clicked()) choose_local_race(races_[*line]);
  if (const auto line = ButRaceINTRegister.clicked(SoundF::AudSelect)) choose_international_race(races_[*line]);
  if (const auto line = ButRaceWeather.clicked(SoundF::AudSelect)) offer_forecast(races_[*line]);
  if (const auto line = ButRaceINTRanking.clicked(SoundF::AudSelect))
    ranking.open_selected_horses(races_[*line].count, races_[*line].slot);
  if (ButRaceINTHelp.clicked(SoundF::AudSelect)) {
    gRaceINTHelpShrink = false;
    open_dialog = Dialog::international_help;
  }
}

bool CalendarRaces::offers_entry() const {
  return taught_line_ != 0 && std::ranges::any_of(offered_jockeys(), can_hire);
}

bool CalendarRaces::is_entering() {
  for (int line = 1; line < races_.size(); ++line)
    if (ButRaceRegister[line].touched()) return true;
  return false;
}

}  // namespace HorseListF
