// Accounts: U01, U02, U03, U05, U14, U15, U17, U18, U25.
#pragma once
#include <string_view>

#include "server/world.h"

namespace server {

// A new account as a sign-up makes it: a ranch in the region, the tutorial ahead, and what each feature has for him.
Player& sign_up(World& world, const std::string& name, int region);

// The password that the player chooses himself
void set_password(const World& world, Player& player, std::string_view password);
bool is_own_password(const World& world, const Player& player, std::string_view password);

}  // namespace server
