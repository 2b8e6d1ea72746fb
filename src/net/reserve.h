// Money that has left the wallet on the phone alone: stakes that are not confirmed yet. The server knows nothing of it,
// so it is back in the wallet while a reply is read, and is taken anew from whatever the reply has left there.
#pragma once
#include <cstdint>

namespace Reserve {

// In place of the last one, which goes back. A balance that cannot cover it stays whole, as the server has told it.
void set(std::int64_t& balance, std::int64_t amount);
void spend();              // the server has taken it
std::int64_t uncovered();  // all of it, or 0

// As long as one lives, the wallet is the server's.
struct Lifted {
  Lifted();
  ~Lifted();
  Lifted(const Lifted&) = delete;
  Lifted& operator=(const Lifted&) = delete;
};

}  // namespace Reserve
