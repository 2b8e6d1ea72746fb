#include "server/account.h"

#include <algorithm>
#include <cctype>

#include "server/badges.h"
#include "server/blocks.h"
#include "server/championships.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/horse.h"
#include "server/luck.h"
#include "server/missions.h"
#include "server/payments.h"
#include "server/replies.h"
#include "server/stakes.h"
#include "server/tutorial.h"
#include "state/prices.h"

namespace server {
namespace {

constexpr std::string_view here = "127.0.0.1";
constexpr int record_servers = 4;  // parts of the world that have one of their own

void add_servers(Record& reply, const Request& request) {
  const auto& port = request.ports;
  add(reply, here, port[game], port[payment], port[payment] + payment_ports - 1);
  add(reply, here, port[record] + request.player->region - 1, port[group], port[other], port[race], port[horse_market]);
  add(reply, port[training], port[ranch], here, port[chat]);
  add(reply, unused, unused, unused, unused);  // the last two would announce a backup
}

void add_owner(Record& reply, const World& world, const Player& player) {
  const auto horses = [&](Place place) { return count_in(world, player, place, player.region); };
  add(reply, player.id, player.social_id, player.password, player.login_code, Encoded{player.name});
  add(reply, player.secretaries, player.secretary_points, player.region, date_of(player.joined));
  add(reply, player.wallet.gold, player.wallet.credits, player.wallet.coin, player.special_points);
  add(reply, player.rested, most_action_points);
  add(reply, player.friends.size(), player.friend_requests.size(), player.friend_requests.size(), player.silks);
  add(reply, dollars_paid(world, player), six_star_bonus(world, player), unused, unused, unused);  // two offers, VIP
  add(reply, horses(Place::legend), horses(Place::farm) + horses(Place::foal), player.farm_places);
}

void add_honours(Record& reply, const World& world, const Player& player) {
  const Group* const his_group = world.group_of(player.id);
  add_career(reply, trainer_career(world, player.id));
  add_titles(reply, world, player.id);
  for (const int event : {medal_champion, g1_champion}) add(reply, titles_of(world, player.id, event));
  for (const int event : {group_g1_champion, top_group})
    add(reply, his_group ? titles_of(world, his_group->id, event) : 0);
  add(reply, slots_won(world, player.id, player.region), full_boards(world, player.id));
  add_medal_career(reply, medal_career_of(world, [&](const Run& run) { return run.player == player.id; }));
}

void add_notices(Record& reply, const World& world, const Player& player) {
  const Group* const his_group = world.group_of(player.id);
  const Badges badges = badges_of(world, player);
  add(reply, his_group ? his_group->id : 0, world.position_of(player.id), badges.group_actions, badges.group_messages);
  add(reply, badges.foals, badges.gifts, badges.system_mails, badges.personal_mails, badges.group_mails);
  add(reply, badges.missions, badges.packages, gift_day(world, player), gift_days_claimed(world, player), unused);
  add(reply, unused, most_bet_units, next_race(world.now).count);  // the first counts videos
  add(reply, player.may_transfer, "");                             // no product is on sale
}

void add_goods(Record& reply, const World& world, const Player& player) {
  const bool hides_screens = false;
  add_foods(reply, player.wallet);
  add(reply, player.wallet.coupons, player.open_regions, day, hides_screens, player.own_password);
  add(reply, mission_level(player), champion_level(world, player.id), career_rank(world, player.id, all_regions));
  add(reply, "", !has_paid(world, player), player.free_regions);  // the client keeps its own source of videos
}

Record login_reply(const Request& request) {
  const World& world = request.world;
  const Player& player = *request.player;
  Record reply = accepted(player.tutorial);
  add_servers(reply, request);
  add(reply, player.server_local, record_servers);
  for (int place = 1; place <= record_servers; ++place) add(reply, place, here);
  add_owner(reply, world, player);
  add_honours(reply, world, player);
  add_notices(reply, world, player);
  add_standing(reply, world, player);
  add_goods(reply, world, player);
  return reply;
}

// The client tells cap, body and sleeves, and is told body, sleeves and cap.
void take_silks(Player& player, const Fields& fields, int first) {
  for (int i = 0; i < 12; ++i) player.silks[(i + 8) % 12] = fields.num(first + i);
}

Record log_in_anew(Request& request) {
  constexpr int name_is_taken = 3;
  World& world = request.world;
  const std::string name = request.own.decoded(3), device = request.own.text(18);
  const int region = request.own.num(4);
  if (name.empty()) return status("NU1");
  for (auto& [id, player] : world.players) {
    if (player.name != name) continue;
    if (device.empty() || player.device != device) return refused(name_is_taken);
    request.player = &player;  // the reply to his sign-up was lost
    return login_reply(request);
  }
  for (const Id computer : computers_of(all_regions))
    if (name_of(world, computer) == name) return refused(name_is_taken);
  if (!is_region(region)) return status("S");
  Player& player = *(request.player = &sign_up(world, name, region));
  player.device = device;
  take_silks(player, request.own, 5);
  if (request.far_along) far_along(world, player);
  return login_reply(request);
}

// Device language, id, password, name, region, twelve silks values, device name, device id
Record log_in(Request& request) {
  const Id id = request.own.whole(1);
  if (id == 0) return log_in_anew(request);
  Player* const player = request.world.find(id);
  if (!player) return status("U");
  if (player->blocked) return status("B");
  if (player->password != request.own.text(2)) return status("P");
  player->login_code = draw_letters(8);  // whoever was logged in is no more
  player->device.clear();
  player->last_request.clear();  // the client begins its numbers anew
  if (is_region(request.own.num(4))) player->region = request.own.num(4);
  request.player = player;
  return login_reply(request);
}

// A player may use his own password elsewhere too, so it is not kept in the clear. A real server needs a strong hash.
std::string digest_of(const World& world, const Player& player, std::string_view password) {
  return Luck(world.seed, password, player.id).digits(20);
}

const Player* linked_to(const World& world, const std::string& social_id) {
  for (const auto& [id, player] : world.players)
    if (player.social_id == social_id) return &player;
  return nullptr;
}

// Id, the password that the player has set, id at the social network
Record recover(Request& request) {
  enum { wrong_password = 2, blocked, unknown, other_language, not_linked };
  const World& world = request.world;
  const std::string password = request.own.text(1), social_id = request.own.text(2);
  const bool by_link = !social_id.empty();
  const Player* const player = by_link ? linked_to(world, social_id) : world.find(request.own.whole(0));
  if (!player) return refused(by_link ? not_linked : unknown);
  if (!by_link && !is_own_password(world, *player, password)) return refused(wrong_password);
  if (player->blocked) return refused(blocked);
  const auto is_open_bet = [&](const Bet& bet) { return bet.player == player->id && !bet.paid; };
  Record reply = accepted(player->password, player->id, std::ranges::count_if(request.world.bets, is_open_bet));
  for (const Bet& bet : request.world.bets)
    if (is_open_bet(bet)) add(reply, bet.region, bet.key.slot, server_number(bet), bet.stakes);
  return reply;
}

// The old password, the new one
Record change_password(Request& request) {
  enum { wrong_old_one = 1, breaks_the_rule };
  Player& player = *request.player;
  const std::string password = request.own.text(1);
  const auto is_allowed = [](unsigned char c) { return c < 128 && std::isalnum(c); };
  if (player.own_password && !is_own_password(request.world, player, request.own.text(0)))
    return refused(wrong_old_one);
  if (password.size() < 8 || password.size() > 10 || !std::ranges::all_of(password, is_allowed))
    return refused(breaks_the_rule);
  set_password(request.world, player, password);
  return accepted(unused, missions_moved);
}

Record add_link(Request& request) {
  enum { is_linked = 1, is_taken, no_id };
  Player& player = *request.player;
  const std::string social_id = request.own.text(0);
  if (!player.social_id.empty()) return refused(is_linked).add(player.social_id);
  if (social_id.empty()) return refused(no_id);
  if (linked_to(request.world, social_id)) return refused(is_taken);
  player.social_id = social_id;
  return accepted(unused, 1);  // how many links he has
}

Record remove_link(Request& request) {
  request.player->social_id.clear();
  return accepted();
}

Record unlock_secretary(Request& request) {
  enum { too_few_points = 1, has_all, too_few_medals };
  constexpr int points = 100, secretaries = 8;
  Player& player = *request.player;
  if (player.secretary_points < points) return refused(too_few_points);
  if (player.secretaries >= secretaries) return refused(has_all);
  if (!pay(player, {.gold = PubF::secretary_gold})) return refused(too_few_medals);
  player.secretary_points -= points;
  ++player.secretaries;
  return accepted(player.wallet.gold, player.secretaries, player.secretary_points);
}

Record change_silks(Request& request) {
  Player& player = *request.player;
  if (!pay(player, {.coin = PubF::gChangeShirtCoin})) return refused(1).add(player.wallet.coin);
  take_silks(player, request.own, 0);
  return accepted(player.wallet.coin);
}

Record change_region(Request& request) {
  Player& player = *request.player;
  const int region = request.own.num(0);
  if (!is_region(region)) return refused(1);
  player.region = region;
  Record reply = accepted();
  add_servers(reply, request);
  add(reply, player.open_regions);
  add_standing(reply, request.world, player);
  return reply;
}

Record open_region(Request& request) {
  Player& player = *request.player;
  const int region = request.own.num(0);
  if (region != player.region || is_open(player, region)) return refused(1);
  if (player.free_regions > 0)
    --player.free_regions;
  else if (!pay(player, {.coin = PubF::gOpenRegionCoin}))
    return short_of_coin(player);
  player.open_regions += std::to_string(region);
  Record reply = accepted(player.wallet.coin, player.open_regions, player.free_regions);
  add_standing(reply, request.world, player);
  return reply;
}

Record change_record_server(Request& request) {
  const int place = request.own.num(0);
  if (place < 1 || place > record_servers) return refused(1);
  request.player->server_local = place;
  return accepted(here);
}

}  // namespace

bool is_own_password(const World& world, const Player& player, std::string_view password) {
  return player.own_password && player.password_digest == digest_of(world, player, password);
}

void set_password(const World& world, Player& player, std::string_view password) {
  player.own_password = true;
  player.password_digest = digest_of(world, player, password);
  did(world, player, Deed::set_password);
}

Player& sign_up(World& world, const std::string& name, int region) {
  Player& player = world.add_player();
  player.name = name;
  player.region = region;
  player.open_regions = std::to_string(region);
  player.tutorial = Tutorial::signed_up;
  for (const Feature& feature : features())
    if (feature.welcome) feature.welcome(world, player);
  return player;
}

Feature account_feature() {
  return {
      .rows =
          {
              {"U01", login, "fvl.................d..", log_in},
              {"U02", login, "ffvldf...", recover},
              {"U03", game, "fvldufpc..t", change_password},
              {"U05", game, "fvldupc............t", change_silks},
              {"U14", game, "fvldufpc.t", add_link},
              {"U15", game, "fvldupcft", remove_link},
              {"U17", game, "fvlupc.d", change_region},
              {"U18", game, "fvldupc.t", open_region},
              {"U25", game, "vldupc.t", change_record_server},
              {"U26", game, "vldupct", unlock_secretary},
          },
  };
}

}  // namespace server
