// What the server has told of the last result that was fetched: of a horse (R04, R16) or of the bets on a race (E02).
// The results screen and the home screen both ask for it and show it.
#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "panels/horse_report.h"

struct Money {
  std::int64_t gold = 0, coin = 0, credits = 0;
};

struct Finisher {
  int number = 0, jockey = 0;
  std::string horse{}, owner{};
};

// What a horse has won, and what is taken off it
struct Prizes {
  Money win{}, series{}, group_bonus{}, jockey_fee{}, group_fee{};
  Money net() const;
};

// One of the eleven ways in which a bet can have won
struct Payout {
  float dividend = 0;
  int stake = 0;
  int amount() const;
};
// Win, three places, quinella, three quinella places, forecast, trio, tierce
using Payouts = std::array<Payout, 11>;

namespace MainScrF {

// The race: whoever asks sets it first. A medal race is told by its reply.
inline std::int64_t gResult_Count = 0, gResult_ServerNo = 0;
inline int gResult_RacNo = 0, gResult_Region = 0;

inline std::array<Finisher, 3> gResult_FirstThree;

// Of the selected horse. Its reply has set the wallet to the new totals.
inline int gResult_RunNo = 0;  // its place; 0: there is no result
inline Prizes gResult_Prizes;
inline int gResult_AddSpecialPoint = 0;
inline HorseBefore gOld_HOR;

// Of the bets. Their reply leaves the wallet alone.
inline Payouts gBetPayouts;
inline std::int64_t gBetCoin = 0, gBetCredits = 0;  // the new totals
inline std::string gBetItemList;
void take_bet_totals();  // into the wallet, in the currency of the race

// ms until the home screen looks for a finished race again, and for one with unpaid bets
inline float gCheckResultInterval = 150, gCheckBetInterval = 150;
inline bool gResult_Answered = true;  // the last request has brought a result, or a reason why there is none

}  // namespace MainScrF

namespace RaceResultF {
inline bool gGetHorseResultData = false, gGetBetResultData = false;  // the reply has come
}
