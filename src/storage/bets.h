// The player's bets on the device: one record for each race, until its result has been paid out.
#pragma once
#include <cstdint>
#include <string>

#include "core/lifetime.h"
#include "core/rows.h"
#include "state/stakes.h"

namespace SaveDataF::inline of_run {
// Bets of the region whose results have not been paid yet. Each login finds them anew: getBettingNoPayRecord
inline Rows gSaveBet{0};
inline Column<int> gSaveBetRegion{gSaveBet}, gSaveBetRacNo{gSaveBet}, gSaveBetServerNo{gSaveBet};
inline Column<std::int64_t> gSaveBetRaceCount{gSaveBet};
}  // namespace SaveDataF::inline of_run

namespace SaveDataF {

inline bool& payout_in_doubt = of_login;  // the server may have paid one that nobody has told: the purse is not known

bool is_unpaid(int region, std::int64_t count, int slot, int server_number);
bool has_stakes(int region, std::int64_t count, int slot);  // else it is only noted: see note_bet

// Before the server is asked. From then on the payout will be fetched, whatever becomes of the replies; and the device
// knows what he has on the race if the stakes are taken, and the purse that pays for them. False when it has no room:
// then the player must not bet.
bool note_bet(int region, std::int64_t count, int slot, int server_number, const BetStrings& if_taken, bool in_credits);
void forget_bet(int region, std::int64_t count, int slot, int server_number);  // there is none

// When no answer has come, the purse that the next login tells is the answer: if it is as it was, nothing was taken.
// Else the stakes stand on the race, until the server tells them with the next bet or with the result.
void settle_bet_in_doubt();
void forget_bet_in_doubt();  // the server has told, or has never been asked. Saves, with all else that has changed.

void PushBettingHeader(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo);  // unless it stands there

void SaveBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo, const BetStrings& pools);
BetStrings getBetting(int lRegion, std::int64_t lRacCount, int lRacNo, int lServerNo);
void getCurBet(int lRegion, std::int64_t lRacCount);  // marks the races with bets in PubF::gCurHaveBet
void UpdateBettingPaid(int lTempRegion, std::int64_t lRacCount, int lRacNo, int lServerNo);
void getBettingNoPayRecord(int lRegion);

}  // namespace SaveDataF
