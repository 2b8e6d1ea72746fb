// One row of any ranking: a trainer, a horse, a group, a bet or a race. What a ranking does not send stays 0 or "".
#pragma once
#include <cstdint>
#include <string>

namespace ranking {

struct Row {
  int rank = 0;

  std::int64_t user = 0;  // the trainer, the owner of the horse, or the leader of the group
  std::string user_name{}, social_id{};
  std::string horse_name{};
  int region = 0;
  std::string regions{};  // a digit for each where he has a ranch

  std::int64_t group = 0;
  std::string group_name{};
  int level = 0, members = 0, most_members = 0;
  std::int64_t gold = 0, credits = 0, coin = 0;  // its funds: medals, coins and diamonds

  std::int64_t points = 0, current_points = 0;
  std::int64_t international = 0, g1 = 0, g2 = 0, g3 = 0;  // wins
  std::int64_t first = 0, second = 0, third = 0, fourth = 0, lost = 0;
  std::int64_t titles = 0;
  std::int64_t seasons = 0;  // that a full win took
  std::string date{};

  int pool = 0;
  std::int64_t stake = 0, winnings = 0, net_winnings = 0, winning_bets = 0, jackpot = 0;

  std::int64_t race_count = 0;
  int race_slot = 0, race_record = 0, jockey = 0;
  int selection = 0;  // for an international race: 1 is shown in yellow
};

}  // namespace ranking
