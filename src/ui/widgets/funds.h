// An amount of a group's money on a dark bar, behind the icon of its currency.
#pragma once
#include <cstdint>

// What was paid in, what was paid out, and what is there
namespace Funds {
enum : int { gold_in = 1, coin_in, credits_in, gold_out, coin_out, credits_out, gold, coin, credits };
}

namespace UserGroupF {
void Draw_GroupCoinInOut(int lType, std::int64_t lValue, int lLeft, int lTop, int lWidth, int lHeight);
}
