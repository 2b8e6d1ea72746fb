// The list of the championships, and a ranking with few rows and with many.
#include "bench/screen.h"
#include "ranking/lists.h"
#include "text/labels.h"

namespace {

void show_events(Player& player) {
  player.log_in_at("Record", server::far_along);
  player.tap(TxtF::Champ_IntRecord);
}

template <int count>
void show_ranking(Player& player) {
  player.log_in_at("Record", server::far_along);
  player.tap(TxtF::Champ_CurRecord);
  // Lets the ranking that the tap has asked for arrive first; coming later, it could mix with the
  // rows made up below.
  player.settle();
  // A reference, so the rows go straight into the shared standings and not into a copy.
  ranking::Standings& list = ranking::standings({ranking::Kind::UserChamp});
  list.cursor = 0;
  list.rows.clear();
  for (int rank = 1; rank <= count; ++rank)
    list.rows.push_back({.rank = rank, .user_name = "Wattle Park", .points = 1234, .g1 = 12, .first = 30, .lost = 99});
}

const ScreenBenchmarks events("Records", show_events), few("Ranking20", show_ranking<20>),
    many("Ranking10000", show_ranking<10000>);

}  // namespace
