// What the stand-in server answers to each request. A row says at which port a request arrives and what its body must
// hold; a short function does what is asked and gives the reply. Each feature of the game has a file with its rows.
#pragma once
#include <array>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "core/record.h"
#include "server/world.h"

namespace server {

enum Port { login, game, payment, record, group, other, race, horse_market, training, ranch, chat, port_count };
constexpr int login_ports = 10,
              payment_ports = 3;  // one behind the other, as are the record ports, one for each region

struct Request {
  World& world;                              // settled: its `now` is the time of this request
  const std::array<int, port_count>& ports;  // the first of each
  Player* player = nullptr;                  // who asks; null when the body names nobody. A login sets it
  Fields own{""};                            // the request's own fields, in order
  int language = 2;                          // of the phone: 1 traditional Chinese, 2 English, 3 simplified, 4 Japanese
  int region = 0;                            // of the record port at which it came, else the player's
  bool far_along = false;                    // new accounts begin so
};

Horse* named_horse(Request& request);  // of his stable, by the request's first field; null when it is not there

// A body is told by a letter for each field behind its code:
//   f filler, v version, l language, d device, u user, p password, c login code, t transaction number,
//   . one of its own, k check key and time, which come last unless they are told
// What does not fit is refused, and the test is told. A wrong password or login code gets its standard status.
// An answer that throws is not sent, and the world is as it was before.
struct ReplyRow {
  std::string_view code;
  Port port;
  std::string_view body;
  Record (*answer)(Request&);
};

struct DueRow {
  Errand errand;
  void (*carry_out)(World&, const Due&);
};

struct Feature {
  std::vector<ReplyRow> rows{};
  std::vector<DueRow> dues{};
  void (*welcome)(World&, Player&) = nullptr;    // what a new player finds
  void (*far_along)(World&, Player&) = nullptr;  // what a player who is far along has, besides his races
  void (*intend)(World&) = nullptr;              // before time goes on: what the computer's trainers mean to do by then
};
Feature account_feature(), race_list_feature(), card_feature(), bets_feature(), results_feature(), stable_feature(),
    entry_feature(), ranch_feature(), market_feature(), breeding_feature(), rankings_feature(), chat_feature(),
    friends_feature(), mail_feature(), groups_feature(), shop_feature(), gifts_feature();

std::span<const Feature> features();
std::span<const ReplyRow> replies();  // the rows of them all
bool has_answer(std::string_view code);

inline Record accepted() { return Record().add(""); }
inline Record refused(int number) { return Record().add("E").add(number); }
inline Record status(std::string_view letters) { return Record().add(letters); }  // one with a standard box
inline Record short_of_credits(const Player& player) { return status("NC").add(player.wallet.credits); }
inline Record short_of_coin(const Player& player) { return status("ND").add(player.wallet.coin); }
inline Record short_of_gold(const Player& player) { return status("NG").add(player.wallet.gold); }
inline Record not_in_stable() { return status("H2"); }
inline Record not_at_ranch() { return status("R2"); }  // or at the farm

// add(reply, player.id, Encoded{player.name}, player.silks, horse.trained): an array is its elements, a Slot its count
// and its number.
struct Encoded {
  std::string_view text;
};
inline thread_local bool codes_plain_texts = false;  // which need no code: a contrary server does so
template <class T>
void add_field(Record& reply, const T& field) {
  reply.add(field);
}
template <class T, std::size_t size>
void add_field(Record& reply, const std::array<T, size>& fields) {
  for (const T& field : fields) reply.add(field);
}
inline void add_field(Record& reply, const Encoded& field) {
  codes_plain_texts ? reply.add(PubF::in_hex(field.text)) : reply.encoded(field.text);
}
inline void add_field(Record& reply, const Slot& slot) { reply.add(slot.count).add(slot.number); }
void add(Record& reply, const auto&... fields) { (add_field(reply, fields), ...); }
Record accepted(const auto&... fields) {
  Record reply = Record().add("");
  add(reply, fields...);
  return reply;
}

constexpr int unused = 0;          // a field that no rule feeds
constexpr int no_date = -9999;     // in place of seconds from now
constexpr int missions_moved = 1;  // tells the client to ask for their progress again

}  // namespace server
