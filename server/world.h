// All that the stand-in server keeps: plain data, which can be copied and compared. What follows from it (races,
// careers, rankings, computer trainers) is worked out when it is asked for.
//
// A new field needs a default here and its name in keep.cpp, which does not compile without it.
#pragma once
#include <algorithm>
#include <array>
#include <cstdint>
#include <map>
#include <numeric>
#include <string>
#include <vector>

#include "server/clock.h"

namespace server {

using Id = std::int64_t;

constexpr int regions = 6, rooms = 3;
constexpr Id first_person = 100000000, first_computer = 200000000, game_itself = 888888888;

constexpr int all_regions = 0, medal_races = 7;  // in place of a region: an international race, a medal race
struct RaceKey {
  int region = 0;
  Slot slot{};
  bool operator==(const RaceKey&) const = default;
};

// Every wallet, price and prize. Credits are shown as coins, coin as diamonds, gold as medals.
struct Goods {
  std::int64_t credits = 0, coin = 0, gold = 0;
  std::array<int, 9> food{};  // 1 to 8
  int coupons = 0;
  int five_star_horses = 0, six_star_horses = 0;  // never in a wallet: they arrive at the ranch
  bool operator==(const Goods&) const = default;
};

// What missions count. Kept by number: new ones come last.
enum class Deed {
  set_password,
  renamed_horse,
  stabled_five_stars,
  bought_horse,
  filled_bars,
  entered_race,
  won_g3,
  won_g2,
  won_bet,
  fed_item,
  fed_honey,
  upgraded_gear,
  raised_skill
};

// What a player has in one region.
struct Holding {
  int stalls = 5, ranch_places = 50;
  std::int64_t weather_count = 0;  // the weather is shown to him up to this count
  std::int64_t horses_bought = 0;
  std::int64_t offers_count = 0;                    // the count whose offers
  std::array<int, 6> offers_bought{};               // 1 to 5 he has bought so often
  Seconds free_horse_from = 0;                      // for a video
  std::int64_t buying_points = 0, buying_coin = 0;  // of the ranking of horse purchases
  Seconds last_horse_bought = 0;
  bool operator==(const Holding&) const = default;
};

struct Player {
  Id id = 0;
  std::string password{}, login_code{}, social_id{};
  std::string device{};  // that signed him up, until it has shown that the password reached it
  std::string name{};
  bool blocked = false, own_password = false;
  std::string password_digest{};  // of the password that he has chosen himself; the other one is his phone's
  Seconds joined = 0;
  int tutorial = 0;  // the step; 0: over
  int region = 1, room = 1;
  int server_local = 1;        // which record server he has chosen
  std::string open_regions{};  // a digit for each region with a ranch
  int free_regions = 0;        // that he may open without paying
  std::array<Holding, regions + 1> holdings{};
  int farm_places = 5;
  bool may_transfer = false;
  std::array<int, 12> silks{};  // style and three colours of body, sleeves and cap

  Goods wallet{.credits = 1000, .coin = 60, .gold = 10, .coupons = 2};
  Slot rested{};  // when this is the next race, all his action points are back
  int special_points = 0, secretary_points = 0, secretaries = 2;
  std::map<int, Seconds> packages_from{};  // by package: when it can be had again

  std::vector<Id> friends{}, friend_requests{};  // the requests are those to him
  Id group_chat_read = 0;                        // the number of the last message

  std::map<Deed, int> deeds{}, season_deeds{};
  std::int64_t season = 0;  // the count of season_deeds
  std::vector<int> missions_claimed{};
  std::vector<int> days_claimed{};  // daily gifts; the day on which he joined is 0

  // His last numbered request. The same again is a resend: it gets the same answer, and nothing is done twice.
  std::string last_request{}, last_answer{};
  bool operator==(const Player&) const = default;
};

enum class Place { ranch, stable, farm, foal, legend, gone };

struct Horse {
  Id id = 0, owner = 0;  // one id for life, below 2^31
  Place place = Place::ranch;
  int region = 0;
  int stall = 0;        // 1 to 20 in the stable, else 0
  bool unseen = false;  // has arrived at the ranch or the farm, and no list has shown it yet
  std::string name{}, comment{};
  bool renamed = false;
  int kind = 1, stars = 3;
  bool female = false;
  int born = 0;               // 0 may not breed, 1 a mare that may, 2 a stallion
  Id father = 0, mother = 0;  // 0: not bred by a player
  int generation = 0;
  Seconds birth = 0;
  int births = 0, birth_limit = 5;
  int age = 2400;  // 100 a month
  int rating = 80, weight = 1050;
  int speed = 70, power = 70, fit = 70;  // the three bars
  int allowance = 10, thirst = 3;        // 0: tired, thirsty
  int style = 1;                         // 1 leads to 4 comes from behind
  std::array<int, 13> skills{};          // 1 to 12
  int skill_points = 800;                // the most that they may add up to; points that are bought raise it
  std::array<int, 4> gear{};             // levels of saddle, reins, bit and horseshoes
  std::array<int, 6> colours{};          // reins, hood twice, pacifiers twice, bandages; 0: not worn
  std::string trainings{};               // since its last race, newest first: foods 1 to C, trainings D to K
  int sessions = 0;                      // trainings and feedings in all
  Slot trained{}, fed{};                 // the race that was next then
  std::vector<int> jockeys{};            // who offer to ride it
  int scouted = 3;
  std::int64_t king_count = 0;  // in which it is entered for the horse king
  Seconds stabled = 0;          // when it came to the stable
  bool operator==(const Horse&) const = default;
};

// A person's entry in a race. It stays for ever: careers are counted from these.
struct Run {
  RaceKey key{};
  Id player = 0, horse = 0;
  int region = 0, room = 0, jockey = 0;
  bool for_region = true;  // not only for his room: he can choose in GI races
  bool closed = false;     // entries have closed, and these four tell how things stood then:
  Horse copy{};
  Id group = 0;
  bool spurt = false, newcomer = false;
  int place = 0;  // 0 until it is collected
  Goods bonus{};  // from his group
  bool collected() const { return place != 0; }
  bool operator==(const Run&) const = default;
};

namespace BetPool {
enum : std::size_t { win, place, quinella, quinella_place, forecast, tierce, trio, all };
}
using BetTexts = std::array<std::string, BetPool::all>;

struct Bet {
  RaceKey key{};
  Id player = 0;
  int region = 0;  // where he placed it
  BetTexts stakes{};
  bool newcomer = false, paid = false;
  std::array<std::int64_t, std::tuple_size_v<BetTexts>> won_in{};  // each pool
  int room = 0;                                                    // where each has a race of its own: see contrary.h
  std::int64_t won() const { return std::accumulate(won_in.begin(), won_in.end(), std::int64_t{0}); }
  int winning_bets() const {  // as the rankings count them: each pool that has paid
    return static_cast<int>(std::ranges::count_if(won_in, [](std::int64_t won) { return won > 0; }));
  }
  bool operator==(const Bet&) const = default;
};

struct Member {
  enum Position { member = 0, senior = 1, deputy = 8, leader = 9 };
  Id id = 0;
  int position = member;
  Seconds joined = 0;
  Goods given{}, received{};  // to the funds, and from them
  bool operator==(const Member&) const = default;
};

// Who belongs to a group stands only here.
struct Group {
  Id id = 0;
  std::string name{}, private_notice{};
  int region = 0, level = 0;
  Seconds founded = 0;
  bool open = true;
  std::vector<Member> members{};
  std::vector<Id> applicants{};
  Goods funds{};
  bool operator==(const Group&) const = default;
};

struct Message {
  Id number = 0;
  Id channel = 0;  // a room, 1 to 3, or a group
  Id sender = 0;
  Seconds time = 0;
  std::string text{};
  bool operator==(const Message&) const = default;
};

struct Mail {
  enum Type { system = 1, personal, group };
  Id number = 0, receiver = 0, sender = game_itself;
  int type = system;
  Seconds time = 0;
  std::string title{}, text{};  // only the system's have a text
  bool taken = false;
  bool operator==(const Mail&) const = default;
};

struct Gift {
  Id number = 0, receiver = 0, sender = game_itself;
  Seconds time = 0;
  int event = 0;  // what it is for: the number of an event's text, or 1000 and a championship
  std::string text{};
  Goods goods{};
  bool taken = false;
  bool operator==(const Gift&) const = default;
};

struct Purchase {
  Id player = 0;
  int item = 0, cents = 0;
  std::string order{};
  Seconds time = 0;
  bool operator==(const Purchase&) const = default;
};

// A championship that a person, his horse or his group has won.
struct Title {
  int event = 0, region = 0;
  std::int64_t count = 0;
  Id winner = 0, owner = 0;  // a trainer, horse or group; the trainer to whom it does credit, or 0
  bool operator==(const Title&) const = default;
};

// What a computer trainer will do. Kept by number: new ones come last.
enum class Errand { accept_friend, accept_applicant, answer_mail, apply_to_group };
struct Due {
  Seconds time = 0;
  Errand errand{};
  Id player = 0, computer = 0, group = 0;
  bool operator==(const Due&) const = default;
};

struct World {
  std::uint64_t seed = 1;
  bool contrary = false;           // see contrary.h
  Seconds now = 7 * day;           // moved by settle(), and never back
  std::int64_t begun = 0;          // the first count of the records: see seasons.h
  std::int64_t turns_begun = 0;    // the first in which computer trainers race for people's groups by turns
  Id next_id = 1000;               // one series for horses, groups, messages, mails and gifts
  std::map<Id, Player> players{};  // people only
  std::map<Id, Horse> horses{};
  std::map<Id, Group> groups{};
  std::vector<Run> runs{};
  std::vector<Bet> bets{};
  std::vector<Message> messages{};
  std::vector<Mail> mails{};
  std::vector<Gift> gifts{};
  std::vector<Purchase> purchases{};
  std::vector<Title> titles{};
  std::vector<Due> dues{};
  bool operator==(const World&) const = default;

  Id new_id() { return next_id++; }
  Player& add_player();  // with an id, a password and a login code, and no ranch yet
  Player* find(Id id);
  const Player* find(Id id) const;
  Group* group_of(Id trainer);
  const Group* group_of(Id trainer) const;
  int position_of(Id trainer) const;  // in his group; 0 without one
};

constexpr bool is_region(std::int64_t region) { return region >= 1 && region <= regions; }
bool is_open(const Player& player, int region);  // he has a ranch there
Holding& holding(Player& player);                // in the region where he is
const Holding& holding(const Player& player);
int buying_region(const Player& player);  // whose ranking of buyers counts what he buys: he has a ranch there

void did(const World& world, Player& player, Deed deed, int times = 1);  // for the missions

}  // namespace server
