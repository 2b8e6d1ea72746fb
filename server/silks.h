// Racing colours as the server sees them: those of the computer's trainers, and what can be told apart.
#pragma once
#include <array>

#include "server/luck.h"

namespace server {

using Silks = std::array<int, 12>;  // style and three colours of body, sleeves and cap

Silks drawn_silks(Luck& luck);
constexpr int distinct_grounds = 12;
int ground_of(const Silks& silks);  // alike for colours that look alike; 0 for none
bool look_alike(const Silks& one, const Silks& other);

}  // namespace server
