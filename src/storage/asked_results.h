// The results that the server has been asked for and has not told yet. A reply may be lost after the prize was paid:
// then the server lists the horse without that race, and only the phone knows that the player has yet to hear of it.
#pragma once
#include <cstdint>
#include <vector>

struct AskedResult {
  std::int64_t horse = 0;
  std::int64_t count = 0, race = 0;  // without a count it is the number of a medal race
  bool operator==(const AskedResult&) const = default;
};

namespace SaveDataF {

std::vector<AskedResult> asked_results();  // of this player, in all regions

// These two write at once: the game may be killed while he waits, and he hears of no result twice.
bool note_asked(const AskedResult& result);  // true when it has been asked for before
void forget_asked(const AskedResult& result);

}  // namespace SaveDataF
