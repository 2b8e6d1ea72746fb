// What the server has told of the coming races of the player's region (gRaceInfoNext).
#pragma once
#include <cstdint>
#include <string>

namespace RaceF {

struct Forecast {
  int weather = 0;       // 1 to 4; 0: not known
  std::string skills{};  // that the race asks for besides those of the race table, a character each
};
Forecast forecast_of(std::int64_t count, int slot);

}  // namespace RaceF
