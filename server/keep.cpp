#include "server/keep.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <type_traits>
#include <utility>

namespace server {
namespace {

using Json = nlohmann::json;

// Names the fields of a struct, in any order. The binding does not compile when one is missing.
#define KEPT_FIELD(name) each(#name, &std::remove_const_t<Value>::name);
#define KEPT(Type, ...)                                                \
  template <class Value, class Each>                                   \
  requires std::is_same_v<std::remove_const_t<Value>, Type>            \
  void each_field(Value& value, Each each) {                           \
    [[maybe_unused]] auto& [__VA_ARGS__] = value;                      \
    NLOHMANN_JSON_EXPAND(NLOHMANN_JSON_PASTE(KEPT_FIELD, __VA_ARGS__)) \
  }

// clang-format off
KEPT(Slot, count, number)
KEPT(RaceKey, region, slot)
KEPT(Goods, credits, coin, gold, food, coupons, five_star_horses, six_star_horses)
KEPT(Holding, stalls, ranch_places, weather_count, horses_bought, offers_count, offers_bought,
     free_horse_from, buying_points, buying_coin, last_horse_bought)
KEPT(Player, id, password, login_code, social_id, device, name, blocked, own_password, password_digest, joined, tutorial,
     region, room, server_local, open_regions, free_regions, holdings, farm_places, may_transfer, silks,
     wallet, rested, special_points, secretary_points, secretaries,
     packages_from,
     friends, friend_requests, group_chat_read,
     deeds, season_deeds, season, missions_claimed, days_claimed,
     last_request, last_answer)
KEPT(Horse, id, owner, place, region, stall, unseen, name, comment, renamed, kind, stars, female,
     born, father, mother, generation, birth, births, birth_limit,
     age, rating, weight, speed, power, fit, allowance, thirst, style, skills, skill_points, gear, colours,
     trainings, sessions, trained, fed,
     jockeys, scouted, king_count, stabled)
KEPT(Run, key, player, horse, region, room, jockey, for_region, closed, copy, group, spurt, newcomer, place, bonus)
KEPT(Bet, key, player, region, room, stakes, newcomer, paid, won_in)
KEPT(Member, id, position, joined, given, received)
KEPT(Group, id, name, private_notice, region, level, founded, open, members, applicants, funds)
KEPT(Message, number, channel, sender, time, text)
KEPT(Mail, number, receiver, sender, type, time, title, text, taken)
KEPT(Gift, number, receiver, sender, time, event, text, goods, taken)
KEPT(Purchase, player, item, cents, order, time)
KEPT(Title, event, region, count, winner, owner)
KEPT(Due, time, errand, player, computer, group)
KEPT(World, seed, contrary, now, begun, turns_begun, next_id, players, horses, groups, runs, bets, messages, mails, gifts,
     purchases, titles, dues)
// clang-format on

template <class T>
constexpr bool is_plain = std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, std::string>;

// A map is a list of pairs. A field that the file lacks has the default that its struct gives it.
template <class T>
void read(const Json& json, T& value) {
  if constexpr (is_plain<T>) {
    json.get_to(value);
  } else if constexpr (requires { typename T::mapped_type; }) {
    for (const Json& pair : json.get_ref<const Json::array_t&>())
      read(pair.at(1), value[pair.at(0).get<typename T::key_type>()]);
  } else if constexpr (requires { value.size(); }) {
    const auto& list = json.get_ref<const Json::array_t&>();
    if constexpr (requires { value.resize(0); }) value.resize(list.size());
    for (std::size_t i = 0; i < list.size(); ++i) read(list[i], value.at(i));
  } else {
    const auto& fields = json.get_ref<const Json::object_t&>();
    value = T{};
    each_field(value, [&](const char* name, auto field) {
      if (const auto found = fields.find(name); found != fields.end()) read(found->second, value.*field);
    });
  }
}

// Writes straight to the file, through a small buffer: a tree of the whole world, or only its whole text, would take
// longer than an answer may.
class Writer {
 public:
  explicit Writer(std::ostream& file) : file_(file) {}

  template <class T>
  void write(const T& value) {
    if constexpr (std::is_same_v<T, std::string>) {
      write_text(value);
    } else if constexpr (std::is_same_v<T, bool>) {
      put(value ? "true" : "false");
    } else if constexpr (std::is_enum_v<T>) {
      write(static_cast<int>(value));
    } else if constexpr (is_plain<T>) {
      char digits[32];
      put({digits, std::to_chars(digits, std::end(digits), value).ptr});
    } else if constexpr (requires { value.second; }) {
      put("\n[");
      write(value.first);
      put(",");
      write(value.second);
      put("]");
    } else if constexpr (requires { value.size(); }) {
      write_list(value);
    } else {
      write_fields(value);
    }
  }

  void put(std::string_view text) {
    if (text.size() > buffer_.size() - used_) return put_beyond_buffer(text);
    used_ += text.copy(buffer_.data() + used_, text.size());
  }

  void flush() { file_ << std::string_view(buffer_.data(), std::exchange(used_, 0)); }

 private:
  void put_beyond_buffer(std::string_view text) {
    flush();
    file_ << text;
  }

  void write_text(const std::string& text) {
    const auto stands_for_itself = [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; };
    if (!std::ranges::all_of(text, stands_for_itself)) return put(Json(text).dump());
    put("\"");
    put(text);
    put("\"");
  }

  void write_list(const auto& list) {
    put("[");
    for (bool is_first = true; const auto& one : list) {
      if (!std::exchange(is_first, false)) put(",");
      write(one);
    }
    put("]");
  }

  // Many fields are 0 or empty, as they began. These are left out.
  template <class T>
  void write_fields(const T& value) {
    static const T fresh{};
    bool is_first = true;
    put("{");
    each_field(value, [&]<class Field>(std::string_view name, Field T::*field) {
      if (value.*field == Field{} && fresh.*field == Field{}) return;
      put(std::exchange(is_first, false) ? "\"" : ",\"");
      put(name);
      put("\":");
      write(value.*field);
    });
    put("}");
  }

  std::ostream& file_;
  std::array<char, 1 << 16> buffer_;
  std::size_t used_ = 0;
};

}  // namespace

std::optional<World> read_world(const std::filesystem::path& folder) {
  const auto path = folder / "world.json";
  if (!std::filesystem::exists(path)) return {};
  try {
    World world;
    read(Json::parse(std::ifstream(path)), world);
    return world;
  } catch (const std::exception&) {  // its words would quote the file, passwords and all
    throw std::runtime_error(path.string() + " cannot be read. Mend it, or move it away to begin anew.");
  }
}

void keep(const World& world, const std::filesystem::path& folder) {
  std::filesystem::create_directories(folder);
  const auto fresh = folder / "world.new";
  std::ofstream file(fresh);
  Writer writer(file);
  writer.write(world);
  writer.put("\n");
  writer.flush();
  file.close();
  if (!file) {
    std::error_code ignored;
    std::filesystem::remove(fresh, ignored);  // half a world would take the last room from the phone's own files
    throw std::runtime_error(fresh.string() + " cannot be written");
  }
  std::filesystem::rename(fresh, folder / "world.json");
}

void keep_changes(World& world, const World& before, const std::filesystem::path& folder) {
  const Seconds now = std::exchange(world.now, before.now);
  const bool has_changed = world != before;
  world.now = now;
  if (has_changed) keep(world, folder);
}

}  // namespace server
