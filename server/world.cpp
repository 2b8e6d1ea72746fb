#include "server/world.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <random>
#include <sstream>
#include <type_traits>

namespace server {
namespace {

constexpr std::int64_t first_id = 100000000, game_itself = 888888888;

// A line for each field: its name, a blank and its value. Numbers of a list stand one behind the other.
std::string to_text(Player& player) {
  std::ostringstream text;
  each_kept_field(player, [&](const char* name, auto& value) {
    text << name;
    if constexpr (std::is_same_v<std::decay_t<decltype(value)>, std::string>) {
      std::string line = value;
      std::replace(line.begin(), line.end(), '\n', ' ');
      text << ' ' << line;
    } else if constexpr (std::is_arithmetic_v<std::decay_t<decltype(value)>>) {
      text << ' ' << value;
    } else {
      for (const auto& one : value) text << ' ' << one;
    }
    text << '\n';
  });
  return text.str();
}

Player from_text(const std::string& text) {
  std::map<std::string, std::string> lines;
  std::istringstream in(text);
  for (std::string name, value; in >> name && in.ignore() && std::getline(in, value);) lines[name] = value;
  Player player;
  each_kept_field(player, [&](const char* name, auto& value) {
    if (!lines.contains(name)) return;
    if constexpr (std::is_same_v<std::decay_t<decltype(value)>, std::string>) {
      value = lines[name];
    } else {
      std::istringstream numbers(lines[name]);
      if constexpr (std::is_arithmetic_v<std::decay_t<decltype(value)>>)
        numbers >> value;
      else
        for (auto& one : value) numbers >> one;
    }
  });
  return player;
}

}  // namespace

World::World(std::filesystem::path folder) : folder_(std::move(folder)) {
  if (folder_.empty()) return;
  std::filesystem::create_directories(folder_);
  for (const auto& entry : std::filesystem::directory_iterator(folder_)) {
    if (entry.path().extension() != ".player") continue;
    std::ifstream file(entry.path());
    const std::string text{std::istreambuf_iterator<char>(file), {}};
    const Player player = from_text(text);
    players_[player.id] = player;
    kept_[player.id] = text;
  }
}

Player& World::add_player() {
  std::int64_t id = players_.empty() ? first_id : players_.rbegin()->first + 1;
  if (id == game_itself) ++id;
  Player& player = players_[id];
  player.id = id;
  player.password = draw_letters(10);
  player.login_code = draw_letters(8);
  return player;
}

Player* World::find(std::int64_t id) {
  const auto found = players_.find(id);
  return found == players_.end() ? nullptr : &found->second;
}

void World::keep() {
  if (folder_.empty()) return;
  for (auto& [id, player] : players_) {
    const std::string text = to_text(player);
    if (kept_[id] == text) continue;
    const auto fresh = folder_ / "new";
    if (!(std::ofstream(fresh) << text).flush()) continue;
    std::filesystem::rename(fresh, folder_ / (std::to_string(id) + ".player"));
    kept_[id] = text;
  }
}

int draw(int below) {
  static std::mt19937 luck{std::random_device{}()};
  return std::uniform_int_distribution<int>(0, below - 1)(luck);
}

std::string draw_letters(int count) {
  constexpr std::string_view letters = "ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz23456789";
  std::string text;
  while (count-- > 0) text += letters[static_cast<std::size_t>(draw(static_cast<int>(letters.size())))];
  return text;
}

}  // namespace server
