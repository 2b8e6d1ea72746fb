#include "records/record_screen.h"

#include <utility>

#include "core/lifetime.h"
#include "net/pump.h"
#include "net/renewal.h"
#include "ranking/table.h"
#include "records/events.h"
#include "rules/championships.h"
#include "state/championships.h"
#include "state/notices.h"
#include "state/rankings.h"
#include "ui/base/hooks/records.h"
#include "ui/frame/frame.h"
#include "ui/frame/navigation.h"
#include "ui/toolkit.h"

using namespace RecordF;

namespace {

ranking::Panel& open_ranking = of_season;  // it is still open when the player comes back, as from a replay
std::int64_t& ranked_group = of_login;     // whose ranks he was told last: he may have joined another one since

int event_shown() {
  const auto list = open_ranking.shown();
  return list ? ranking::row_of(list->kind).event : 0;
}

void Load_RaceEvents() {
  if (std::exchange(ranked_group, PubF::gGRPID) != PubF::gGRPID) gRaceEvents_Fresh = false;
  if (!gRaceEvents_Fresh) NetProcessF::start_request("R06");
}

}  // namespace

void RecordScreen::Init() {
  gShowOtherRecordGroup = false;
  Load_RaceEvents();
  if (EventList::suit_level() && event_shown() != 0) open_ranking.close();
  open_ranking.come_back();
}

void RecordScreen::Update() {
  open_ranking.update();
  if (!PubF::gSystemProcessing && !renew(gRaceEvents_Fresh, "R06") && has_king_horse())
    renew(PubF::gHorseInfoConnected, "H01");  // an entry ends with its season
  if (back_pressed()) LoadingBoxF::BackScene(1);
}

void RecordScreen::Draw_Main() {
  DrawF::Draw_BG();
  PubF::Draw_TopBar();
  const auto list = open_ranking.shown();
  if (event_shown() != 0) return draw_championship(*list);
  draw_events();
  if (list && list->kind == ranking::Kind::RaceSeries) return series_.draw(open_ranking, list->which);
  open_ranking.draw();
}

void RecordScreen::draw_events() {
  constexpr Color column{0, 0.1f, 0.2f, 0.3f};
  BoxF::Draw_NewBox(Color{0.2f, 0.2f, 0.2f, 0.5f}, 10, 50, 1260, 624, false);
  BoxF::Draw_NewBox(column, 10, 50, 180, 624, false);
  BoxF::Draw_NewBox(column, 960, 50, 310, 624, false);
  events_.draw();
  event_panel_.draw(gSelectEventNo);
  menu_.draw();
}

void RecordScreen::draw_championship(ranking::ListName list) {
  const ranking::KindRow& kind = ranking::row_of(list.kind);
  const auto box = open_ranking.draw();
  if (!box || kind.is_past_winners()) return;
  const ranking::Standings& standings = ranking::standings(list);
  const ranking::Row* const selected = standings.row(standings.selected);
  prizes_.draw(*box, kind.event, selected ? selected->rank : 0);
  if (event_of(kind.event).points_table != PointsTable::no_points)
    draw_text_button(ButPointList, TxtF::Chat_PointList, {995, 640, 270}, {.ground = Ground::green});
}

void RecordScreen::MouseUp() {
  if (ButPointList.clicked(SoundF::AudCoin)) return PointListF::Start_PointList(event_of(event_shown()).points_table);
  if (series_.take_tap(open_ranking) || open_ranking.take_tap() || open_ranking.is_open()) return;
  if (PubF::TopBarMouseUp()) return;
  if (events_.take_category_tap()) {
    gShowOtherRecordGroup = false;
    return;
  }
  if (menu_.take_tap(open_ranking) || gShowOtherRecordGroup) return;
  if (!events_.take_row_tap()) event_panel_.take_tap(gSelectEventNo, open_ranking);
}
