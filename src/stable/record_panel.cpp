// The selected horse's record on three pages: career and season, international wins, all races.
#include <algorithm>
#include <vector>

#include "core/number.h"
#include "engine/gui/gui.h"
#include "panels/horse_report.h"
#include "panels/race_cells.h"
#include "race/calendar/race_clock.h"
#include "rules/horse_store.h"
#include "stable/part.h"
#include "state/home.h"
#include "state/identity.h"
#include "state/jockeys.h"
#include "state/race_class.h"
#include "state/race_table.h"
#include "ui/base/animated.h"
#include "ui/toolkit.h"
#include "ui/widgets/career.h"
#include "ui/widgets/marks.h"

using namespace PubF;
using namespace MainScrF;
using namespace RaceF;
using DrawF::DrawSimpleTexture;

namespace {

enum Sheet { career = 1, international_wins, all_races, sheets = all_races };
constexpr Color gold{0.8f, 0.5f, 0, 1};

// One race of gHORResultList
struct Result {
  static constexpr std::size_t length = 8;
  explicit Result(std::string_view text)
      : grade(number(text, 1, 1)),
        region(number(text, 2, 1)),
        race(number(text, 3, 2)),
        place(text.size() > 4 ? place_of(text[4]) : ""),
        jockey(number(text, 6, 3)) {}
  static int number(std::string_view text, int from, int digits) { return to_int(Val(Mid(text, from, digits))); }
  bool is_international() const { return grade == 9; }

  int grade, region, race;
  std::string place;
  int jockey;
};

void draw_career(int row, int x, int top) {
  DrawF::Draw_Line(Divider::upright, x + 195, top + 45, 350, Paper::faint);
  DrawF::Draw_Line(Divider::level, x + 20, top + 395, 360, Paper::faint);
  const TextLook title{.color = Paper::ink, .align = Align::centre, .fit = true};
  draw_text(TxtF::User_Record, x + 20, top, 170, 40, title);
  const CareerColumn in_all{x + 30, top + 40, 38}, in_season{x + 220, top + 85, 38};
  in_all.draw_wins({gHORINT[row], gHORG1[row], gHORG2[row], gHORG3[row]}, 126);
  in_all.draw_placings({gHORFirst[row], gHORSecond[row], gHORThird[row], gHORFourth[row], gHORLost[row]}, 100);
  draw_won_series(gHORSpecialList[row], SeriesWinner::horse, 7, x + 24, top + 397);

  draw_text(TxtF::User_ChampRecord, x + 205, top, 170, 40, title);
  const bool is_past = gHORCurRaceCount[row] < this_season();
  Draw_ChampPoint(is_past ? 0 : gHORCurPoint[row], x + 220, top + 40, 142, 42);
  const std::string season = is_past ? "" : gHORCurRecord[row];
  const auto wins = [&](int from) { return Result::number(season, from, 2); };
  in_season.draw_wins({wins(1), wins(3), wins(5), wins(7)}, 126);
}

void draw_international_win(const Result& win, int top) {
  {
    const DrawF::Tint tint(gold);
    DrawSimpleTexture(Texsign_up_box_frame_3bar, 2, top, 365, 70);
  }
  Draw_Class(1, RaceClass::g1, 2, top + 16, 46, 36);
  DrawFlag(gRIN_Region[win.race], 43, top + 18, 48, 34);
  draw_text(gRIN_Desc[win.race], 100, top, 250, 40, {.size = 0.9f, .color = gold, .fit = true});
  if (win.jockey < 1 || win.jockey > JockeyF::gNoofJockey) return;
  DrawSimpleTexture(Texicon_jockey, 98, top + 32, 30, 32);
  draw_text(JockeyF::gJOCName[win.jockey], 138, top + 32, 220, 40, {.size = 0.9f, .color = gDefaultBlack, .fit = true});
}

void draw_race(const Result& run, int top) {
  const bool abroad = run.is_international();
  const Color color = abroad ? gold : Color{0.1f, 0.1f, 0.1f, 0.9f};
  DrawF::Draw_Line(Divider::level, 2, top + 43, 365, Paper::faint);
  Draw_Class(abroad, abroad ? RaceClass::g1 : run.grade, 2, top + 8, 50, 38);
  draw_text(CStr(run.race), 44, top + 2, 40, 45, {.size = 0.9f, .color = color, .align = Align::centre});
  draw_text(abroad ? gRIN_Desc[run.race] : gRaceDesc[run.region][run.race], 82, top + 4, abroad ? 182 : 234, 45,
            {.size = 0.9f, .color = color, .fit = true});
  if (abroad) DrawFlag(gRIN_Region[run.race], 266, top + 8, 50, 35);
  draw_place(run.place, {318, float(top + 8), 50, 38});
}

class RecordPanel final : public HomePart {
  void Appear() override { slid_ = {}; }

  void Draw_Main() override {
    const int row = selected_horse();
    const DrawF::Tint fading(Gui::color);
    const Point corner = slid_.draw(Texadjust_table_bg, 800, 70);
    const int x = int(corner.x), y = int(corner.y);
    draw_header(x + 50, y + 70);
    if (gShowHorseRecord == career) return draw_career(row, x, y + 120);

    DrawF::Draw_Line2(Divider::level, x + 15, y + 130, 370, Paper::faint);
    list_.area = {float(x + 15), float(y + 140), 368, 405};
    read_results(gHORResultList[row]);
    gShowHorseRecord == all_races ? draw_list(races_, 48, draw_race) : draw_list(wins_, 75, draw_international_win);
  }

  void draw_header(int left, int top) {
    const TxtF::Label title = gShowHorseRecord == career      ? TxtF::Horse_Report
                              : gShowHorseRecord == all_races ? TxtF::Horse_RaceRecord
                                                              : TxtF::HorseRecord_WinInt;
    draw_heading_buttons(ButBack, ButOn, title, {left, top, 300});
  }

  void read_results(const std::string& text) {
    if (text == read_) return;
    read_ = text;
    races_.clear();
    wins_.clear();
    for (std::size_t at = 0; at < text.size(); at += Result::length) {
      const Result& run = races_.emplace_back(text.substr(at, Result::length));
      if (run.is_international() && run.place == "1") wins_.push_back(run);
    }
  }

  void draw_list(const std::vector<Result>& results, int row_height, void (*draw_row)(const Result&, int top)) {
    const int count = int(results.size());
    if (count == 0) draw_empty(list_.area, {}, Paper::ink);
    list_.draw(float(count * row_height), [&] {
      for (int nth = to_int(list_.position) / row_height;
           nth < count && list_.shows(float(nth * row_height), float(row_height + 1)); ++nth)
        draw_row(results[std::size_t(nth)], nth * row_height);
    });
  }

  void MouseUp() override {
    if (ButBack.clicked(SoundF::AudSelect)) gShowHorseRecord = (gShowHorseRecord + sheets - 2) % sheets + 1;
    if (ButOn.clicked(SoundF::AudSelect)) gShowHorseRecord = gShowHorseRecord % sheets + 1;
  }

  DrawF::MoveIn slid_;
  Button ButBack, ButOn;
  ScrollView list_;
  std::string read_;  // the text that these two were read from
  std::vector<Result> races_, wins_;
};

}  // namespace

std::unique_ptr<HomePart> MainScrF::make_record_panel() { return std::make_unique<RecordPanel>(); }
