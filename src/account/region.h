// What the replies to a login, a change of region and the opening of a region have in common.
#pragma once
#include <concepts>

#include "core/record.h"

// Reads one field after the other, each as what it is kept in.
template <class... Kept>
void read_into(Fields& reply, Kept&... fields) {
  const auto read = [&]<class T>(T& field) {
    if constexpr (std::same_as<T, std::string>)
      field = reply.text();
    else if constexpr (std::floating_point<T>)
      field = static_cast<T>(reply.number());
    else if constexpr (sizeof(T) == 8)
      field = reply.whole();
    else
      field = reply.num();
  };
  (read(fields), ...);
}

namespace NetProcessF {

// The 18 fields of the game's servers: addresses, ports and the next backup
void FillServers(Fields& reply);

// The player's standing in his region: 40 fields, or 2 when he has none there, and then all of it is 0
void FillUserRegionInfo(Fields& reply);

}  // namespace NetProcessF
