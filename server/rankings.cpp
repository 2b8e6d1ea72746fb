// The championships' table and the rankings: R06, and all D but D33. Those of the championships and of the chat rooms
// stand here, the others in records.cpp.
#include <algorithm>

#include "server/blocks.h"
#include "server/championships.h"
#include "server/computer.h"
#include "server/events.h"
#include "server/group_records.h"
#include "server/records.h"
#include "server/replies.h"

namespace server {
namespace {

constexpr int longest_list = 50;  // of those that come in one piece
constexpr int past_winners = 5;
constexpr int current_points = unused;  // a championship lasts one season here, so its points are all there are

struct Line {
  const World& world;
  const Standing& standing;
  std::int64_t place;  // its rank, or the count that a past winner won
  bool is_past;

  Horse horse() const { return horse_of(world, standing.id); }
};
using AddLine = void (*)(Record&, const Line&);

// ---- Runs of fields

void add_wins_and_places(Record& reply, const Line& line) {
  add_wins(reply, line.standing.career);
  add_places(reply, line.standing.career);
}

void add_points_and_results(Record& reply, const Line& line) {
  add(reply, line.standing.score);
  if (!line.is_past) add(reply, current_points);
  add_results(reply, line.standing.career);
}

void add_ranked_trainer(Record& reply, const Line& line) {
  add(reply, line.place);
  add_trainer(reply, line.world, line.standing.owner);
}

void add_ranked_trainer_abroad(Record& reply, const Line& line) {
  const Player trainer = trainer_of(line.world, line.standing.owner);
  add(reply, line.place, trainer.id, trainer.region, Encoded{trainer.name});
}

void add_ranked_horse(Record& reply, const Line& line) {
  add(reply, line.place, Encoded{line.horse().name});
  add_trainer(reply, line.world, line.standing.owner);
}

void add_ranked_group(Record& reply, const Line& line) {
  const Group group = record_of(line.world, line.world.groups.at(line.standing.id)).group;
  add(reply, line.place, group.id, Encoded{group.name}, group.region, group.level);
  add_trainer(reply, line.world, leader_of(group));
}

// ---- The rows of the championships

void newcomer_winnings(Record& reply, const Line& line) {
  add_ranked_trainer(reply, line);
  add(reply, line.standing.score, line.standing.winning_bets);
}

void winnings(Record& reply, const Line& line) {
  if (!line.is_past) add(reply, line.place);
  add_trainer(reply, line.world, line.standing.owner);
  add(reply, line.standing.score, line.standing.winning_bets);
}

void best_bet(Record& reply, const Line& line) {
  const Standing::BestBet& bet = line.standing.best_bet;
  if (!line.is_past) add(reply, line.place);
  add(reply, date_of(bet.time));
  add_trainer(reply, line.world, line.standing.owner);
  add(reply, bet.pool, bet.stake, bet.won, bet.won - bet.stake);
}

void trainer_wins(Record& reply, const Line& line) {
  add_ranked_trainer(reply, line);
  add_wins_and_places(reply, line);
}

void trainer_points(Record& reply, const Line& line) {
  add_ranked_trainer(reply, line);
  add_points_and_results(reply, line);
}

void medal_wins(Record& reply, const Line& line) {
  const Career& career = line.standing.career;
  add_ranked_trainer_abroad(reply, line);
  add_wins(reply, career);
  add(reply, career.first, career.second, career.third, career.fourth + career.lost);
}

void international_points(Record& reply, const Line& line) {
  add_ranked_trainer_abroad(reply, line);
  add(reply, line.standing.score);
  add_places(reply, line.standing.career);
}

void horse_wins(Record& reply, const Line& line) {
  add(reply, line.place, line.standing.id, Encoded{line.horse().name});
  add_trainer(reply, line.world, line.standing.owner);
  add_wins_and_places(reply, line);
}

void horse_points(Record& reply, const Line& line) {
  add_ranked_horse(reply, line);
  add_points_and_results(reply, line);
}

void bred_horse_points(Record& reply, const Line& line) {
  add_ranked_horse(reply, line);
  add(reply, line.horse().region);
  add_points_and_results(reply, line);
}

void distance_points(Record& reply, const Line& line) {
  const std::int64_t count = line.is_past ? line.place : count_at(line.world.now);
  add_ranked_horse(reply, line);
  add(reply, line.horse().region, distance_group_of(*championship(10), count));
  add_points_and_results(reply, line);
}

void horse_king(Record& reply, const Line& line) {
  const Player owner = trainer_of(line.world, line.standing.owner);
  const Horse horse = line.horse();
  add(reply, line.place, Encoded{horse.name}, owner.id, horse.region, owner.social_id, Encoded{owner.name});
  add(reply, line.standing.score);
  add_results(reply, line.standing.career);
}

void group_wins(Record& reply, const Line& line) {
  add_ranked_group(reply, line);
  add_wins_and_places(reply, line);
}

void group_points(Record& reply, const Line& line) {
  add_ranked_group(reply, line);
  add_points_and_results(reply, line);
}

// ---- The lists

std::vector<Standing> standings_now(const Request& request, int event) {
  return standings(request.world, *championship(event), request.region, count_at(request.world.now));
}

// The best, and the rows of him who asks wherever they stand
template <int event, AddLine add_line>
Record whole(Request& request) {
  Record reply = accepted();
  for (int rank = 0; const Standing& row : standings_now(request, event))
    if (++rank <= longest_list || (request.player && row.owner == request.player->id))
      add_line(reply, {request.world, row, rank, false});
  return reply;
}

template <int event, AddLine add_line>
Record paged(Request& request) {
  const std::vector<Standing> rows = standings_now(request, event);
  return page_of(std::ssize(rows), request.own.num(), [&](Record& reply, int rank) {
    add_line(reply, {request.world, rows[rank - 1], rank, false});
  });
}

// The client never asks for a second page of these.
template <int event, AddLine add_line>
Record of_groups(Request& request) {
  constexpr int no_further_page = 0;
  Record reply = accepted(no_further_page);
  for (int rank = 0; const Standing& row : standings_now(request, event))
    add_line(reply, {request.world, row, ++rank, false});
  return reply;
}

template <int event, AddLine add_line>
Record past(Request& request) {
  const World& world = request.world;
  const Championship& one = *championship(event);
  std::vector<std::pair<std::int64_t, Standing>> winners;
  for (int ago = 1; ago <= past_winners; ++ago) {
    const std::int64_t count = count_at(world.now) - ago;
    if (const Standing winner = winner_of(world, one, request.region, count); winner.id)
      winners.emplace_back(count, winner);
  }
  Record reply = one.who == Championship::groups ? accepted(winners.size()) : accepted();
  for (const auto& [count, winner] : winners) add_line(reply, {world, winner, count, true});
  return reply;
}

template <Championship::Who who, int seasons_ago>
Record of_room(Request& request) {
  const World& world = request.world;
  const int room = request.own.num();
  std::vector<Standing> rows = season_standings(world, who, request.region, count_at(world.now) - seasons_ago);
  std::erase_if(rows, [&](const Standing& row) { return trainer_of(world, row.owner).room != room; });
  rows.resize(std::min<std::size_t>(rows.size(), longest_list));
  Record reply = accepted(rows.size());
  for (const Standing& row : rows) {
    add_trainer(reply, world, row.owner);
    if (who == Championship::horses) add(reply, Encoded{horse_of(world, row.id).name});
    add(reply, row.score);
    add_results(reply, row.career);
  }
  return reply;
}

}  // namespace

Feature rankings_feature() {
  return {
      .rows =
          {
              {"R06", record, "vfldcu..", list_championships},

              {"D36", record, "vldu", whole<1, newcomer_winnings>},
              {"D36H", record, "vld", past<1, newcomer_winnings>},
              {"D34", record, "vldu", whole<2, trainer_wins>},
              {"D34H", record, "vld", past<2, trainer_wins>},
              {"D35", record, "vldu", whole<3, horse_wins>},
              {"D35H", record, "vld", past<3, horse_wins>},
              {"D02", record, "vldu.", paged<4, trainer_wins>},
              {"D02H", record, "vld", past<4, trainer_wins>},
              {"D03", record, "vldu.", paged<5, trainer_points>},
              {"D03H", record, "vld", past<5, trainer_points>},
              {"D12", record, "vld..", of_groups<6, group_wins>},
              {"D12H", record, "vld", past<6, group_wins>},
              {"D13", record, "vld..", of_groups<7, group_points>},
              {"D13H", record, "vld", past<7, group_points>},
              {"D09", record, "vld.", paged<8, horse_points>},
              {"D09H", record, "vld", past<8, horse_points>},
              {"D56", record, "vldu", whole<9, medal_wins>},
              {"D56H", record, "vld", past<9, medal_wins>},
              {"D57", record, "vld.", paged<10, distance_points>},
              {"D57H", record, "vld", past<10, distance_points>},
              {"D58", record, "vld.", paged<13, bred_horse_points>},
              {"D58H", record, "vld", past<13, bred_horse_points>},
              {"D24", record, "vld", whole<19, horse_king>},
              {"D24H", record, "vld", past<19, horse_king>},
              {"D16", record, "vldu", whole<20, winnings>},
              {"D16H", record, "vld", past<20, winnings>},
              {"D15", record, "vld", whole<21, best_bet>},
              {"D15H", record, "vld", past<21, best_bet>},
              {"D55", record, "vldu", whole<22, international_points>},
              {"D55H", record, "vld", past<22, international_points>},

              {"D06", record, "vldk.", of_room<Championship::trainers, 0>},
              {"D06P", record, "vldk.", of_room<Championship::trainers, 1>},
              {"D11", record, "vldk.", of_room<Championship::horses, 0>},
              {"D11P", record, "vldk.", of_room<Championship::horses, 1>},

              {"D51", record, "vld.", rank_trainers_of_region},
              {"D52", record, "vld.", rank_trainers_of_world},
              {"D19", record, "vld.", rank_groups},
              {"D07", record, "vld", list_full_wins},
              {"D08", record, "vl.d", list_series_winners},
              {"D53", record, "vld.", list_selected_horses},
              {"D54", record, "vld.", list_international_races},
          },
  };
}

}  // namespace server
