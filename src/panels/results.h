// What the server has told of the last result that was fetched: of a horse (R04, R16) or of the bets on a race (E02).
// The results screen and the home screen both ask for it and show it.
#pragma once
#include <array>
#include <cstdint>
#include <iterator>
#include <string>

#include "core/lifetime.h"
#include "panels/horse_report.h"
#include "state/stakes.h"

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

// A way in which a bet can win: its pool, and the places of its runners, from 1
struct WinningLine {
  Pool pool;
  std::array<int, 3> places;
};
constexpr WinningLine winning_lines[] = {{Pool::win, {1}},
                                         {Pool::place, {1}},
                                         {Pool::place, {2}},
                                         {Pool::place, {3}},
                                         {Pool::quinella, {1, 2}},
                                         {Pool::quinella_place, {1, 2}},
                                         {Pool::quinella_place, {1, 3}},
                                         {Pool::quinella_place, {2, 3}},
                                         {Pool::forecast, {1, 2}},
                                         {Pool::trio, {1, 2, 3}},
                                         {Pool::tierce, {1, 2, 3}}};

// What a stake on one of them has won
struct Payout {
  float dividend = 0;
  int stake = 0;
  int amount() const;
};
using Payouts = std::array<Payout, std::size(winning_lines)>;

namespace MainScrF {

// The race: whoever asks sets it first. A medal race is told by its reply.
inline std::int64_t &gResult_Count = of_login, &gResult_ServerNo = of_login;
inline int &gResult_RacNo = of_login, &gResult_Region = of_login;

inline std::array<Finisher, 3>& gResult_FirstThree = of_login;

// Of the selected horse. Its reply has set the wallet to the new totals.
inline int& gResult_RunNo = of_login;  // its place; 0: there is no result
inline Prizes& gResult_Prizes = of_login;
inline int& gResult_AddSpecialPoint = of_login;
inline HorseBefore& gOld_HOR = of_login;

// Of the bets. Their reply leaves the wallet alone.
inline Payouts& gBetPayouts = of_login;
inline std::int64_t &gBetCoin = of_login, &gBetCredits = of_login;  // the new totals
inline std::string& gBetItemList = of_login;                        // nothing reads it
Money take_bet_totals();  // into the wallet, in the currency of the race. Gives back by how much it has grown.

inline bool& gResult_Answered = of_login(true);  // the last request has brought a result, or a reason why there is none

}  // namespace MainScrF

namespace MainScrF::inline of_run {
// ms until the home screen looks for a finished race again, and for one with unpaid bets
inline float gCheckResultInterval = 150, gCheckBetInterval = 150;
}  // namespace MainScrF::inline of_run

namespace RaceResultF {
inline bool &gGetHorseResultData = of_login, &gGetBetResultData = of_login;  // the reply has come
}
