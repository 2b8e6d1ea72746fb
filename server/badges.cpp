#include "server/badges.h"

#include <algorithm>

#include "server/goods.h"
#include "server/horse.h"
#include "server/missions.h"
#include "state/products.h"

namespace server {
namespace {

int how_many(const auto& list, auto fits) { return static_cast<int>(std::ranges::count_if(list, fits)); }

}  // namespace

Seconds wait_for_package(const World& world, const Player& player, int package) {
  return player.packages_from.contains(package) ? std::max<Seconds>(player.packages_from.at(package) - world.now, 0)
                                                : 0;
}

std::string packages_bought_once(const Player& player) { return player.packages_from.contains(1) ? "~1~" : ""; }

void mark_group_chat_read(const World& world, Player& player) {
  if (!world.messages.empty()) player.group_chat_read = world.messages.back().number;
}

Badges badges_of(const World& world, const Player& player) {
  const Group* const his_group = world.group_of(player.id);
  const auto mails = [&](int type) {
    return how_many(world.mails,
                    [&](const Mail& mail) { return mail.receiver == player.id && mail.type == type && !mail.taken; });
  };
  const auto is_unread = [&](const Message& message) {
    return his_group && message.channel == his_group->id && message.sender != player.id &&
           message.number > player.group_chat_read;
  };
  const auto is_finished = [&](const Mission& mission) { return progress(world, player, mission) == mission.target; };
  return {.group_actions =
              world.position_of(player.id) >= Member::deputy ? static_cast<int>(his_group->applicants.size()) : 0,
          .group_messages = how_many(world.messages, is_unread),
          .friend_requests = static_cast<int>(player.friend_requests.size()),
          .foals = unseen_in(world, player, Place::foal),
          .gifts = how_many(world.gifts, [&](const Gift& gift) { return waits_for(world, player, gift); }),
          .system_mails = mails(Mail::system),
          .personal_mails = mails(Mail::personal),
          .group_mails = mails(Mail::group),
          .missions = how_many(missions, is_finished),
          .packages = wait_for_package(world, player, Chest::for_video) == 0};
}

}  // namespace server
