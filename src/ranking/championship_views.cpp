#include <utility>

#include "ranking/columns.h"
#include "ranking/views.h"
#include "rules/bets.h"
#include "text/labels.h"

namespace ranking::views {
namespace {

using namespace column;
using Colors::yellow;

View standings(std::vector<ViewColumn> columns) {
  columns.insert(columns.begin(), rank());
  return {.columns = std::move(columns), .width = 1280, .selects = true, .close_sound = &SoundF::AudClose};
}

View past(View view) {
  view.columns.front() = newest();
  view.width = 0;
  view.selects = false;
  return view;
}

View by_wins(const ViewColumn& names, const ViewColumn& results) {
  return standings(
      {names, main_figure(g1, 100, &Row::g1, 1.5f), figure(g2, 100, &Row::g2), figure(g3, 100, &Row::g3), results});
}

View by_points(const ViewColumn& names) {
  return standings({names, points({&TxtF::Record_TotalPoint}, 100), figure(g1, 80, &Row::g1, yellow),
                    figure(g2, 80, &Row::g2), figure(g3, 80, &Row::g3), places(250)});
}

View groups_by_wins(Flag flag) {
  return standings({group_or_leader(flag), level(), figure(g1, 70, &Row::g1, yellow), figure(g2, 70, &Row::g2),
                    figure(g3, 70, &Row::g3), places(310)});
}

View groups_by_points(Flag flag, const ViewColumn& score) {
  return standings({group_or_leader(flag), level(), score, figure(international, 100, &Row::international),
                    figure(g1, 100, &Row::g1), figure(g2, 100, &Row::g2), figure(g3, 100, &Row::g3)});
}

void draw_pool(const Cell& cell) {
  constexpr Pool by_number[] = {Pool::win,      Pool::place, Pool::quinella, Pool::quinella_place,
                                Pool::forecast, Pool::trio,  Pool::tierce};
  static_assert(std::size(by_number) == std::size(all_pools), "what number has the new kind of bet in the rankings?");
  if (cell.row.pool >= 1 && cell.row.pool <= std::ssize(by_number))
    write(cell, RaceCardF::title_of(by_number[cell.row.pool - 1]),
          {.color = PubF::gDefaultWhite, .align = Align::centre});
}

}  // namespace

const View trainer_wins = by_wins(trainer(300), places(280));
const View horse_wins = by_wins(horse_or_owner(300), places(280));
const View medal_wins = by_wins(trainer(300), medal_places(280));
const View group_wins = groups_by_wins(flagged);

const View trainer_points = by_points(trainer(300));
const View horse_points = by_points(horse_or_owner(300));
const View group_points = groups_by_points(flagged, points({&TxtF::Group_CurPoint}, 120));
const View international_points = standings({trainer(380), points({&TxtF::Record_TotalPoint}, 180), places(330)});
const View horse_king = standings({horse_or_owner(300), points({&TxtF::Record_TotalPoint}, 100),
                                   figure(international, 80, &Row::international, yellow), figure(g1, 80, &Row::g1),
                                   figure(g2, 80, &Row::g2), places(250)});

const View betting = standings({trainer(320), main_figure({&TxtF::Record_AccWin}, 360, &Row::winnings, 1.5f),
                                figure({&TxtF::Record_NoofBet}, 200, &Row::winning_bets)});
const View best_bets = standings({trainer(320),
                                  {{&TxtF::Bet_Type}, 200, draw_pool},
                                  main_figure({&TxtF::Record_BetTop}, 180, &Row::net_winnings, 1.5f),
                                  figure({&TxtF::Bet_Bet}, 180, &Row::stake)});

const View past_trainer_wins = past(trainer_wins), past_horse_wins = past(horse_wins),
           past_medal_wins = past(medal_wins), past_trainer_points = past(trainer_points),
           past_horse_points = past(horse_points), past_horse_king = past(horse_king),
           past_international_points = past(international_points), past_betting = past(betting),
           past_best_bets = past(best_bets);
const View past_group_wins = past(groups_by_wins(plain));
const View past_group_points =
    past(groups_by_points(plain, figure({&TxtF::Group_CurPoint}, 120, &Row::points, yellow)));

}  // namespace ranking::views
