// A group's own championship and the challenges between groups. The game server knows their requests (N15 to N19, N21,
// N22); no screen sends them or shows what they bring.
#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/lifetime.h"
#include "groups/results.h"

namespace UserGroupF {

// What the requests send
inline std::int64_t &gGroupTempChampIn_Count = of_login, &gGroupTempChampFight_Count = of_login,
                    &gGroupTempChampFight_GRP_ID = of_login;
inline std::string& gGroupTempChampFight_MemberList = of_login;
inline std::int64_t &gInputChampFight_Credits = of_login(1000), &gInputChampFight_Coin = of_login;  // the stakes

struct Entrant {
  std::int64_t id = 0;
  std::string social_id{}, name{};
  std::int64_t points = 0;
  Results results{};
};

struct Challenge {
  struct Side {
    std::int64_t group = 0;
    std::string name{};
    std::vector<Entrant> team{};  // only in gChampFightDetail: six at the most
  };
  std::int64_t race_count = 0;
  std::string start{};  // of that count, to the minute
  std::int64_t credits = 0, coin = 0;
  std::array<Side, 2> sides{};
};

inline std::vector<Entrant>& gGroupChampIn = of_login;
inline std::vector<Challenge>& gGroupChampFight = of_login;
inline Challenge& gChampFightDetail = of_login;

}  // namespace UserGroupF
