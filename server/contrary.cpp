#include "server/contrary.h"

#include <algorithm>
#include <vector>

#include "server/goods.h"
#include "server/runs.h"
#include "server/stakes.h"

namespace server {
namespace {

using Texts = std::vector<std::string>;  // the fields of a reply, behind its status

// ---- Lists in pages

// About so many characters a page, whatever the request allows
template <int place, int budget>
void ask_for_less(Request& request) {
  Texts own;
  for (int field = 0; field < request.own.size(); ++field)
    own.push_back(field == place ? std::to_string(budget) : request.own.text(field));
  request.own = Fields(own);
}
constexpr auto ask_for_one_row = ask_for_less<1, 1>;
constexpr auto ask_for_few_rows = ask_for_less<1, 1000>;  // a ranch may hold hundreds, and a lost page begins it anew
constexpr auto ask_for_few_runners = ask_for_less<6, 1500>;

// The first page has no horse yet. Their ids begin above 1.
void begin_with_an_empty_page(const Request& request, Texts& reply) {
  if (request.own.whole(0) == 0 && reply.at(1) != "0") reply = {reply[0], "0", "1"};
}

// The last horse comes with a cursor, behind which there is none.
template <int count>
void end_with_an_empty_page(const Request&, Texts& reply) {
  if (reply.at(count) != "0" && reply.at(count + 1) == "0") reply[count + 1] = reply.at(count + 2);
}

// The last page has none, and only with it all have been delivered.
void promise_more_mails(const Request& request, Texts& reply) {
  if (reply.at(4) == "0") return;
  reply[0] = "1";
  for (Mail& mail : request.world.mails)
    if (std::ranges::count(reply, std::to_string(mail.number)) > 0) mail.taken = false;
}

// ---- Rooms

// Each room runs a race of its own, with its own number. All bets of a player on it go to one of them.
Bet* named_bet(const Request& request) {
  const auto key = race_key(request.player->region, request.own.whole(0), request.own.whole(1));
  return key ? find_bet(request.world, *request.player, *key) : nullptr;
}

bool is_of_another_room(const Request& request) {
  const Bet* const bet = named_bet(request);
  return bet && bet->room != 0 && request.own.whole(2) != server_number(*bet);
}

void name_race_of_room(const Request& request, Texts& reply) {
  const auto key = race_key(request.player->region, request.own.whole(0), request.own.whole(1));
  const std::int64_t known = request.own.whole(2);
  reply.at(6) = std::to_string(known ? known : server_number(Bet{.key = key.value(), .room = request.player->room}));
}

void note_room(const Request& request, Texts&) { named_bet(request)->room = int(request.own.whole(2) % 8); }

// There are three types, one behind the other. A room also says which it is of.
template <int first>
void list_rooms_as_one_type(const Request&, Texts& reply) {
  constexpr int type_and_room = 4;
  const int types = int(reply.size() - first) / type_and_room;
  for (int type = types - 1; type >= 0; --type) reply.erase(reply.begin() + first + type * type_and_room);
  reply.insert(reply.begin() + first, std::to_string(types));
  reply.insert(reply.end(), {"0", "0"});
}

// ---- The rest

// Dividends are told only where he has a stake.
void keep_other_dividends(const Request&, Texts& reply) {
  for (std::size_t line = 5; line < 16; ++line)
    if (reply.at(line + 11) == "0") reply[line] = "0";
}

// Not what others have written since his last reply
void tell_only_his_line(const Request& request, Texts& reply) {
  const std::string sender = std::to_string(request.player->id);
  for (auto end = reply.end(); end != reply.begin(); end -= 4)
    if (end[-3] == sender) return void(reply = Texts(end - 4, end));
}

// His horse hears of it when it asks for its result, and gets back what the entry has cost as a gift.
void cancel_medal_race(Request& request) {
  World& world = request.world;
  const auto key = medal_race(request.own.whole(1));
  const auto run = std::ranges::find_if(world.runs, [&](const Run& one) {
    return one.horse == request.own.whole(0) && one.key == key && is_cancelled(world, one.key);
  });
  if (run == world.runs.end()) return;
  send_gift(world, {.receiver = run->player, .goods = entry_price(world, run->key, run->jockey)});
  world.runs.erase(run);
}

struct Habit {
  std::string_view code;
  void (*ask)(Request&);
  void (*bend)(const Request&, Texts&);
};
constexpr Habit habits[] = {
    {"H01", ask_for_one_row, begin_with_an_empty_page},
    {"C01", ask_for_few_rows, end_with_an_empty_page<2>},
    {"C03", ask_for_one_row, end_with_an_empty_page<1>},
    {"C05", ask_for_one_row, end_with_an_empty_page<1>},
    {"M01", nullptr, promise_more_mails},
    {"R02", ask_for_few_runners, name_race_of_room},
    {"R16", cancel_medal_race, nullptr},
    {"E01", nullptr, note_room},
    {"E02", nullptr, keep_other_dividends},
    {"U19", nullptr, list_rooms_as_one_type<0>},
    {"U20", nullptr, list_rooms_as_one_type<1>},
    {"MSG1", nullptr, tell_only_his_line},
    {"MSG7", nullptr, tell_only_his_line},
};

// Their rows may come in any order. They end the reply, behind their count: where it stands
struct List {
  std::string_view code;
  std::ptrdiff_t count;
};
constexpr List lists[] = {
    {"B12", 0}, {"C02", 1}, {"G01", 0},  {"M01", 4}, {"N04", 0},
    {"N08", 0}, {"R14", 3}, {"R02", 24}, {"R03", 3}, {"R17", 4},
};

void turn_round(const List& list, Texts& reply) {
  if (list.count >= std::ssize(reply)) return;  // "nothing new"
  const auto first = reply.begin() + list.count + 1;
  const auto width = (reply.end() - first) / std::max<std::int64_t>(PubF::to_whole(first[-1]), 1);
  std::reverse(first, reply.end());
  for (auto row = first; row != reply.end(); row += width) std::reverse(row, row + width);
}

}  // namespace

std::string answer_contrarily(const ReplyRow& row, Request& request) {
  constexpr int no_bet = 5, another_room = 7;
  if (row.code == "E01" && is_of_another_room(request)) return refused(another_room).text();
  if (row.code == "E02" && is_of_another_room(request)) return refused(no_bet).text();
  const auto habit = std::ranges::find(habits, row.code, &Habit::code);
  const auto list = std::ranges::find(lists, row.code, &List::code);
  if (habit != std::end(habits) && habit->ask) habit->ask(request);

  const std::string answer = row.answer(request).text();
  const auto [status, rest] = PubF::getData(answer, PubF::gSep);
  if (!status.empty()) return answer;
  Texts reply = PubF::getData2(rest, PubF::gSep);
  if (list != std::end(lists)) turn_round(*list, reply);
  if (habit != std::end(habits) && habit->bend) habit->bend(request, reply);
  Record bent = accepted();
  for (const std::string& field : reply) bent.add(field);
  return bent.text();
}

bool is_cancelled(const World& world, const RaceKey& key) {
  return world.contrary && key.region == medal_races && has_closed(world, key) && medal_number(key) % 3 == 0;
}

}  // namespace server
