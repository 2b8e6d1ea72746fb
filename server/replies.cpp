#include "server/replies.h"

#include <algorithm>

#include "server/horse.h"

namespace server {

Horse* named_horse(Request& request) {
  return own_horse(request.world, *request.player, request.own.whole(0), Place::stable);
}

std::span<const Feature> features() {
  static const Feature all[] = {account_feature(), race_list_feature(), card_feature(),     bets_feature(),
                                results_feature(), stable_feature(),    entry_feature(),    ranch_feature(),
                                market_feature(),  breeding_feature(),  rankings_feature(), chat_feature(),
                                friends_feature(), mail_feature(),      groups_feature(),   shop_feature(),
                                gifts_feature()};
  return all;
}

std::span<const ReplyRow> replies() {
  static const std::vector<ReplyRow> joined = [] {
    std::vector<ReplyRow> rows;
    for (const Feature& feature : features()) rows.insert(rows.end(), feature.rows.begin(), feature.rows.end());
    return rows;
  }();
  return joined;
}

bool has_answer(std::string_view code) { return std::ranges::count(replies(), code, &ReplyRow::code) > 0; }

}  // namespace server
