// Staking on the race of the open card. A stake leaves the wallet at once and is temporary until the server confirms
// it. Every change keeps gBetTotalCredits right.
//
//   if (const auto refusal = BetCredits(Pool::win, {runner})) ... show *refusal in a message box
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "rules/bet_strings.h"

namespace PubF {

// Races are bet in credits, but local and international ones in coin.
bool isCreditsBet(int lRacNo, int lLocal);
bool isCreditsBet(int lRacNo);  // a race of the player's region
int BetMaxBet();                // the most units on one selection of the open card

}  // namespace PubF

namespace RaceCardF {

// For a card that opens: drops all stakes, raises the cap, and takes up the confirmed stakes kept on the device.
void open_bets();

void raise_cap_once();     // raises the cap once, if the server allows it for this race count
std::int64_t gTotalAmt();  // the wallet in the card's currency

std::string_view title_of(Pool pool);
int panel_of(Pool pool);  // the BetPanel that offers it; 0 for win and place, which have a column of their own

int stake_on(Pool pool, Selection on);  // temporary and confirmed
int CheckNoofT(Pool pool);              // its lines, temporary and confirmed

// The message for the player when nothing could be staked.
using BetRefusal = std::optional<std::string>;

// Each stakes gBetUnit on its selections, or what the cap leaves of it, as one action.
[[nodiscard]] BetRefusal BetCredits(Pool pool, Selection on);
// Every runner of win or place, or every pair with this runner. In a forecast it finishes in the given place, 1 or 2.
[[nodiscard]] BetRefusal BetFullCredits(Pool pool, int runner = 0, int place = 1);
[[nodiscard]] BetRefusal BetMultiCredits(Pool pool, const PerRunner<bool>& ticked);  // every pair of ticked runners
// Clears the ticks once they are staked. A line that is not valid is neither staked nor refused.
[[nodiscard]] BetRefusal add_bet_line(Pool pool, BetLine& ticked);

void ReduceBetHistory();  // undoes the last action
void cancel_bets();       // undoes all of them

void send_bets();                    // E01
BetStrings temporary_bet_strings();  // what the bet request sends

// The server's word on all confirmed stakes of the race, which is also kept on the device. After a success it includes
// the temporary stakes; after a refusal they stay.
enum class TemporaryStakes { accepted, refused };
void BetConfirmProcess(const BetStrings& confirmed, TemporaryStakes temporary);

}  // namespace RaceCardF
