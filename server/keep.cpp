#include "server/keep.h"

#include <charconv>
#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <type_traits>

namespace server {
namespace {

using Json = nlohmann::json;

// Names the fields of a struct, in any order. The binding does not compile when one is missing.
#define KEPT_FIELD(name) each(#name, value.name);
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
KEPT(Holding, stalls, ranch_places, weather_count, weather_shown, horses_bought, offers_count, offers_bought,
     free_horse_from)
KEPT(Player, id, password, login_code, social_id, device, name, blocked, own_password, password_digest, joined, tutorial,
     region, room, server_local, open_regions, free_regions, holdings, farm_places, may_transfer, silks,
     wallet, rested, special_points, secretary_points, secretaries,
     buying_points, buying_coin, last_horse_bought, packages_from,
     friends, friend_requests, group_chat_read,
     deeds, season_deeds, season, missions_claimed, days_claimed,
     last_request, last_answer)
KEPT(Horse, id, owner, place, region, stall, unseen, name, comment, renamed, kind, stars, female,
     born, father, mother, generation, birth, births, birth_limit,
     age, rating, weight, speed, power, fit, allowance, thirst, style, skills, gear, colours,
     trainings, sessions, trained, fed,
     jockeys, scouted, king_count)
KEPT(Run, key, player, horse, region, room, jockey, fee, closed, copy, group, spurt, newcomer, place)
KEPT(Bet, key, player, region, stakes, newcomer, paid, won)
KEPT(Member, id, position, joined, given, received)
KEPT(Group, id, name, notice, private_notice, region, level, founded, open, members, applicants, funds)
KEPT(Message, number, channel, sender, time, text)
KEPT(Mail, number, receiver, sender, type, time, title, text, taken)
KEPT(Gift, number, receiver, sender, time, event, text, goods, taken)
KEPT(Purchase, player, item, cents, order, time)
KEPT(Title, event, region, count, winner, owner)
KEPT(Due, time, errand, player, computer, group)
KEPT(World, seed, now, next_id, players, horses, groups, runs, bets, messages, mails, gifts, purchases, titles, dues)
// clang-format on

template <class T>
constexpr bool is_plain = std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, std::string>;

// A map is a list of pairs. A field that the file lacks keeps its default.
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
    each_field(value, [&](const char* name, auto& field) {
      if (const auto found = fields.find(name); found != fields.end()) read(found->second, field);
    });
  }
}

// Straight into the text: a tree of the whole world would take longer than an answer may.
template <class T>
void write(std::string& text, const T& value) {
  const auto close = [&](char bracket) {
    if (text.back() == ',') text.pop_back();
    text += bracket;
  };
  if constexpr (std::is_same_v<T, std::string>) {
    text += value.empty() ? "\"\"" : Json(value).dump();
  } else if constexpr (std::is_same_v<T, bool>) {
    text += value ? "true" : "false";
  } else if constexpr (std::is_enum_v<T>) {
    write(text, static_cast<int>(value));
  } else if constexpr (is_plain<T>) {
    char digits[32];
    text.append(digits, std::to_chars(digits, std::end(digits), value).ptr - digits);
  } else if constexpr (requires { value.second; }) {
    write(text += "\n[", value.first);
    write(text += ',', value.second);
    close(']');
  } else if constexpr (requires { value.size(); }) {
    text += '[';
    for (const auto& one : value) {
      write(text, one);
      text += ',';
    }
    close(']');
  } else {
    text += '{';
    each_field(value, [&](std::string_view name, const auto& field) {
      write(((text += '"') += name) += "\":", field);
      text += ',';
    });
    close('}');
  }
}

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
  std::string text;
  write(text, world);
  std::filesystem::create_directories(folder);
  const auto fresh = folder / "world.new";
  std::ofstream file(fresh);
  file << text << '\n';
  file.close();
  if (!file) throw std::runtime_error(fresh.string() + " cannot be written");
  std::filesystem::rename(fresh, folder / "world.json");
}

}  // namespace server
