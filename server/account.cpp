#include "server/account.h"

#include <algorithm>

namespace server {
namespace {

constexpr std::string_view here = "127.0.0.1";
constexpr int record_servers = 4;  // parts of the world that have one of their own
constexpr int first_stage = 101;   // of the lessons: the account has just been made
constexpr int silks_price = 3, region_price = 3, day = 24 * 60 * 60;

void add(Record& reply, const auto&... fields) { (reply.add(fields), ...); }

void add_zeros(Record& reply, int count) {
  while (count-- > 0) add(reply, 0);
}

void add_servers(Record& reply, const Request& request) {
  const auto& port = request.ports;
  add(reply, here, port[game], port[payment], port[payment] + payment_ports - 1);
  add(reply, here, port[record], port[group], port[other], port[race], port[horse_market]);
  add(reply, port[training], port[ranch], here, port[chat]);
  add(reply, 0, 0);  // nobody reads these
  add(reply, 0, 0);  // minutes until a backup begins and ends: there is none
}

bool is_open(const Player& player, int region) {
  return player.open_regions.find(std::to_string(region)) != std::string::npos;
}

void build_ranch(Player& player, int region) {
  player.open_regions += std::to_string(region);
  player.stable_spaces[std::size_t(region)] = 5;
  player.ranch_spaces[std::size_t(region)] = 30;
}

// How the player stands in his region
void add_standing(Record& reply, const Player& player) {
  const auto region = std::size_t(player.region);
  const bool stands = is_open(player, player.region);
  add(reply, (stands ? "Y" : "N"), player.room);
  if (!stands) return;
  add(reply, player.horses[region], player.stable_spaces[region]);
  add(reply, player.ranch_horses[region], player.ranch_spaces[region], 0);  // newly arrived horses
  add(reply, 0, "", 0);                                                     // this season: race count, results, points
  add_zeros(reply, 10);                                                     // races, wins by class, places
  add(reply, "", "", 0);                                                    // series won, slots won, how many
  add_zeros(reply, 5);                                                      // purchases, titles, results
  add(reply, 0);                                                            // the weather is shown up to this count
  add(reply, 0, "");                                                        // horse purchases: time, special offers
  add(reply, 0, 0, "", 0, 0);                                               // seconds until each package can be had
  add(reply, 0, 0, 0, 0);                                                   // packages, rank, contest of horse kings
}

void add_silks(Record& reply, const Player& player) {
  for (const int value : player.silks) add(reply, value);
}

void add_owner(Record& reply, const Player& player) {
  add(reply, player.id, "", player.password, player.login_code);
  reply.encoded(player.name);
  add(reply, 2, 0);  // secretaries, and percent towards the next one
  add(reply, player.region, "2024/01/01 00:00:00");
  add(reply, player.gold, player.credits, player.coin, 0);  // special points
  add(reply, 0, 0, 60);                                     // action points: all of them
  add(reply, 0, 0, 0);                                      // friends and requests
  add_silks(reply, player);
  add(reply, 0, 0, 0, 0, 0);  // paid, six stars in percent, offers, VIP
  add(reply, 0, 0, 5);        // legends, breeding horses and their spaces
}

void add_career(Record& reply) {
  add_zeros(reply, 10);  // races, wins by class, places
  add_zeros(reply, 8);   // titles
  add(reply, "", 0);     // slots won
  add_zeros(reply, 9);   // medal races
}

void add_notices(Record& reply) {
  add(reply, 0, 0, 0, 0);       // the group
  add(reply, 0, 0, 0, 0, 0);    // foals, gifts, mails of three kinds
  add(reply, 0, 0);             // missions, packages
  add(reply, 1, "0000000", 0);  // daily gift: today, and which were taken
  add(reply, 0, 10, 0, 0, "");  // videos, bet limit, transfers, sales
}

void add_goods(Record& reply, const Player& player) {
  std::for_each(player.food.begin() + 1, player.food.end(), [&](int food) { add(reply, food); });
  add(reply, player.jockey_coupons, player.open_regions, day);
  add(reply, 0, 0, 0, 0, 0);  // hidden screens, own password, levels, rank in the world
  add(reply, "", 1, 0);       // videos, first purchase, free regions
}

Record login_reply(const Request& request, int stage) {
  const Player& player = *request.player;
  Record reply = accepted();
  add(reply, stage);
  add_servers(reply, request);
  add(reply, player.server_local, record_servers);
  for (int place = 1; place <= record_servers; ++place) add(reply, place, here);
  add_owner(reply, player);
  add_career(reply);
  add_notices(reply);
  add_standing(reply, player);
  add_goods(reply, player);
  return reply;
}

bool is_taken(const World& world, const std::string& name) {
  return std::ranges::any_of(world.players(), [&](const auto& one) { return one.second.name == name; });
}

bool is_region(std::int64_t region) { return region >= 1 && region <= 6; }

// The client tells cap, body and sleeves, and is told body, sleeves and cap.
void take_silks(Player& player, const Fields& fields, int first) {
  for (int i = 0; i < 12; ++i) player.silks[std::size_t((i + 8) % 12)] = fields.num(first + i);
}

}  // namespace

// Device language, id, password, name, region, twelve silks values, device name, device id
Record log_in(Request& request) {
  const Fields& asked = request.own;
  const std::int64_t id = asked.whole(1);
  const int region = asked.num(4);
  if (id == 0) {
    const std::string name = asked.decoded(3);
    if (name.empty()) return status("NU1");
    if (is_taken(request.world, name)) return refused(3);
    if (!is_region(region)) return status("S");
    request.player = &request.world.add_player();
    request.player->name = name;
    take_silks(*request.player, asked, 5);
    build_ranch(*request.player, region);
  } else {
    request.player = request.world.find(id);
    if (!request.player) return status("U");
    if (request.player->blocked) return status("B");
    if (request.player->password != asked.text(2)) return status("P");
    request.player->login_code = draw_letters(8);  // whoever was logged in is no more
  }
  if (is_region(region)) request.player->region = region;
  return login_reply(request, id == 0 ? first_stage : 0);
}

// Id, password, id at the social network
Record recover(Request& request) {
  enum { wrong_password = 2, blocked, unknown, other_language, not_linked };
  if (!request.own.text(2).empty()) return refused(not_linked);
  const Player* const player = request.world.find(request.own.whole(0));
  if (!player) return refused(unknown);
  if (player->password != request.own.text(1)) return refused(wrong_password);
  if (player->blocked) return refused(blocked);
  const Fields bets(player->open_bets);
  Record reply = accepted();
  add(reply, player->password, player->id, bets.size() / 11);
  for (int i = 0; i < bets.size(); ++i) add(reply, bets.text(i));
  return reply;
}

Record change_silks(Request& request) {
  Player& player = *request.player;
  if (player.coin < silks_price) return refused(1).add(player.coin);
  player.coin -= silks_price;
  take_silks(player, request.own, 0);
  return accepted().add(player.coin);
}

Record change_region(Request& request) {
  Player& player = *request.player;
  const int region = request.own.num(0);
  if (!is_region(region)) return refused(1);
  player.region = region;
  Record reply = accepted();
  add_servers(reply, request);
  add(reply, player.open_regions);
  add_standing(reply, player);
  return reply;
}

Record open_region(Request& request) {
  Player& player = *request.player;
  const int region = request.own.num(0);
  if (region != player.region || is_open(player, region)) return refused(1);
  if (player.coin < region_price) return status("ND").add(player.coin);
  player.coin -= region_price;
  build_ranch(player, region);
  Record reply = accepted();
  add(reply, player.coin, player.open_regions, 0);  // free ones left
  add_standing(reply, player);
  return reply;
}

Record change_record_server(Request& request) {
  const int place = request.own.num(0);
  if (place < 1 || place > record_servers) return refused(1);
  request.player->server_local = place;
  return accepted().add(here);
}

}  // namespace server
