// The player's bets on the device: one record for each race, until its result has been paid out.
#pragma once
#include <cstdint>
#include <string>

#include "core/rows.h"
#include "state/stakes.h"

namespace SaveDataF::inline of_run {
// Bets of the region whose results have not been paid yet. Each login finds them anew: getBettingNoPayRecord
inline Rows gSaveBet{0};
inline Column<int> gSaveBetRegion{gSaveBet}, gSaveBetRacNo{gSaveBet}, gSaveBetServerNo{gSaveBet};
inline Column<std::int64_t> gSaveBetRaceCount{gSaveBet};
}  // namespace SaveDataF::inline of_run

namespace SaveDataF {

bool is_unpaid(int region, std::int64_t count, int slot, int server_number);
bool has_stakes(int region, std::int64_t count, int slot);  // else it is only noted: see note_bet

// Before the server is asked, so that the payout of a bet whose reply is lost will be fetched. False when the device
// has no room: then the player must not bet.
bool note_bet(int region, std::int64_t count, int slot, int server_number);
void forget_bet(int region, std::int64_t count, int slot, int server_number);  // there is none

void PushBettingHeader(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo);  // unless it stands there

void SaveBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo, const BetStrings& pools);
BetStrings getBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo);
void getCurBet(int lRegion, std::int64_t lRacCount);  // marks the races with bets in PubF::gCurHaveBet
void UpdateBettingPaid(int lTempRegion, std::int64_t lRacCount, int lRacNo, int lServerNo);
void getBettingNoPayRecord(int lRegion);

}  // namespace SaveDataF
