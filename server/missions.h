// The missions and the daily gift: what they ask, what they give, and how far a player has come.
#pragma once
#include <optional>
#include <span>

#include "server/world.h"

namespace server {

struct Mission {
  enum Type { beginner = 1, standing = 2, seasonal = 5 };
  int number, text;
  Type type;
  int target;
  std::optional<Deed> deed;  // none: it is counted in another way
};
extern const std::span<const Mission> missions;

Goods reward_of(const Mission& mission);
int progress(const World& world, const Player& player,
             const Mission& mission);     // stops at the target; claimed: one more
int mission_level(const Player& player);  // 1 once the first is claimed

Goods daily_gift(int day_of_week);  // 1 to 7; 8 is for all seven
int days_since_joining(const World& world, const Player& player);
int gift_day(const World& world, const Player& player);                   // today, 1 to 7
std::string gift_days_claimed(const World& world, const Player& player);  // of this week: a 1 or a 0 for each

}  // namespace server
