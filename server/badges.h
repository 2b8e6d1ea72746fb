// What waits for a player behind the buttons of his client.
#pragma once
#include "server/world.h"

namespace server {

struct Badges {
  int group_actions, group_messages, friend_requests, foals, gifts;
  int system_mails, personal_mails, group_mails, missions, packages;
};
Badges badges_of(const World& world, const Player& player);
void mark_group_chat_read(const World& world, Player& player);

Seconds wait_for_package(const World& world, const Player& player, int package);  // until it can be had again
std::string packages_bought_once(const Player& player);                           // their ids, each between two "~"

}  // namespace server
