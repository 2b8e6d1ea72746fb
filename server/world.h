// The players of the stand-in server, and how they are kept between its runs.
#pragma once
#include <array>
#include <cstdint>
#include <filesystem>
#include <map>
#include <string>

namespace server {

struct Player {
  std::int64_t id = 0;  // nine digits
  std::string password, login_code;
  std::string name;
  bool blocked = false;
  int region = 0;  // 1 to 6
  int room = 1;
  std::string open_regions;                                                      // a digit for each region with a ranch
  std::array<int, 7> horses{}, stable_spaces{}, ranch_horses{}, ranch_spaces{};  // by region, from 1
  int server_local = 1;                                                          // which record server he has chosen
  std::int64_t gold = 100, credits = 10000, coin = 100;
  std::array<int, 9> food{};  // foods 1 to 8
  int jockey_coupons = 0;
  std::array<int, 12> silks{};  // style and three colours of body, sleeves and cap
  std::string open_bets;        // a record of all bets that have not been paid out, 11 fields each

  // A request that repeats the last one's number is a resend: it gets the same answer, and nothing is done again.
  std::string last_code;
  int last_transaction = 0;
  std::string last_answer;
};

// All that is kept of a player: a new field joins with a line here.
template <class Each>
void each_kept_field(Player& player, Each each) {
  each("id", player.id);
  each("password", player.password);
  each("login_code", player.login_code);
  each("name", player.name);
  each("blocked", player.blocked);
  each("region", player.region);
  each("room", player.room);
  each("open_regions", player.open_regions);
  each("horses", player.horses);
  each("stable_spaces", player.stable_spaces);
  each("ranch_horses", player.ranch_horses);
  each("ranch_spaces", player.ranch_spaces);
  each("server_local", player.server_local);
  each("gold", player.gold);
  each("credits", player.credits);
  each("coin", player.coin);
  each("food", player.food);
  each("jockey_coupons", player.jockey_coupons);
  each("silks", player.silks);
  each("open_bets", player.open_bets);
}

class World {
 public:
  explicit World(std::filesystem::path folder);  // empty: nothing is kept
  Player& add_player();
  Player* find(std::int64_t id);
  const std::map<std::int64_t, Player>& players() const { return players_; }
  void keep();  // writes the players who have changed

 private:
  std::filesystem::path folder_;
  std::map<std::int64_t, Player> players_;
  std::map<std::int64_t, std::string> kept_;
};

int draw(int below);                  // the server's own luck: the client's random streams are not touched
std::string draw_letters(int count);  // as passwords and codes are made of

}  // namespace server
