/*
 * Turns bet texts into Staked and back, prices them and finds a player's bet. read_stakes gives
 * the text of each pool to read_units or, for bets on three runners, to read_lines; both consume
 * it through a Reader, whose sound flag gathers errors so that the loops stop and one check at the
 * end is enough. write_stakes uses forms that these two can read, and cost_of counts the sets of a
 * line without listing them.
 */
#include "server/stakes.h"

#include <algorithm>
#include <charconv>

#include "core/text.h"

namespace server {
namespace {

using Pick = Staked::Pick;

// Of three runners, a pair in any order gives (1,2), (1,3) and (2,3), an ordered one six picks.
// The sequence matters, since a text without a leading letter gives its amounts by position.
std::vector<Pick> picks_of(const BetKind& kind, int runners) {
  std::vector<Pick> picks;
  for (int first = 1; first <= runners; ++first) {
    if (kind.runners == 1) picks.emplace_back(first, 0);
    for (int second = 1; second <= runners && kind.runners == 2; ++second)
      if (kind.in_order ? second != first : second > first) picks.emplace_back(first, second);
  }
  return picks;
}

// Takes a text apart from the front, and notes whatever is not as it should be.
struct Reader {
  std::string_view rest;
  bool sound = true;

  bool skips(char letter) {
    if (!rest.starts_with(letter)) return false;
    rest.remove_prefix(1);
    return true;
  }
  // Exactly this many digits must be there: from "7/" it reads 7, but the end is one character
  // short, so sound goes false. The prefix is removed even on failure, which keeps the loops
  // moving.
  int number(std::size_t digits = 2) {
    const std::string_view text = rest.substr(0, digits);
    unsigned char value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    sound = sound && error == std::errc{} && end == text.data() + digits;
    rest.remove_prefix(text.size());
    return value;
  }
  bool goes_on() const { return sound && !rest.empty(); }
};

bool read_units(std::map<Pick, int>& units, const BetKind& kind, std::string_view text, int runners) {
  const std::vector<Pick> picks = picks_of(kind, runners);
  Reader reader{text};
  if (reader.skips('F')) {
    const int amount = reader.number();
    for (const Pick& pick : picks) units[pick] = amount;
  } else if (reader.skips('B')) {
    while (reader.goes_on()) {
      // Braces evaluate from left to right, so the number read first is the first runner.
      const Pick pick{reader.number(), kind.runners == 2 ? reader.number() : 0};
      if (std::ranges::count(picks, pick) == 0) return false;
      units[pick] = reader.number();
    }
  } else if (!text.empty()) {
    for (const Pick& pick : picks) units[pick] = reader.skips('N') ? 0 : reader.number();
  }
  std::erase_if(units, [](const auto& stake) { return stake.second == 0; });
  return reader.sound && reader.rest.empty();
}

// How many sets of three it covers
std::int64_t sets_of(const Line& line) {
  // The binomial coefficient of the legs over the places that the bankers leave: five legs and one
  // banker give 5, then 5 * 4 / 2 = 10. Each division comes out even, and too few legs bring in a
  // factor of 0.
  std::int64_t sets = 1;
  for (int taken = 0; taken < 3 - std::ssize(line.bankers); ++taken)
    sets = sets * (std::ssize(line.legs) - taken) / (taken + 1);
  return sets;
}

bool read_lines(std::vector<Line>& lines, std::string_view text, int runners) {
  Reader reader{text};
  while (reader.goes_on()) {
    Line& line = lines.emplace_back();
    while (reader.sound && !reader.skips('/')) {
      // What was read before the dash becomes the bankers, and the legs start empty:
      // "01-020304/2/~" is banker 1 with three legs at unit 2.
      if (line.bankers.empty() && reader.skips('-')) line.bankers.swap(line.legs);
      const int runner = reader.number();
      if (runner < 1 || runner > runners || line.bankers.contains(runner)) return false;
      line.legs.insert(runner);
    }
    line.unit = reader.number(std::min<std::size_t>(reader.rest.find('/'), 2));
    if (!reader.skips('/') || !reader.skips('~')) return false;
    // Three bankers need a test of their own, because sets_of would leave its loop at once and
    // return 1.
    if (line.unit == 0 || line.bankers.size() > 2 || sets_of(line) == 0) return false;
  }
  return reader.sound;
}

std::string text_of(const std::set<int>& runners) {
  std::string text;
  for (const int runner : runners) text += two_digits(runner);
  return text;
}

}  // namespace

Staked& Staked::operator+=(const Staked& more) {
  for (std::size_t pool = 0; pool < BetPool::all; ++pool) {
    for (const auto& [pick, amount] : more.units[pool]) units[pool][pick] += amount;
    lines[pool].insert(lines[pool].end(), more.lines[pool].begin(), more.lines[pool].end());
  }
  return *this;
}

std::int64_t Staked::cost() const {
  std::int64_t sum = 0;
  for (std::size_t pool = 0; pool < BetPool::all; ++pool) sum += cost_of(pool);
  return sum;
}

std::int64_t Staked::cost_of(std::size_t pool) const {
  std::int64_t sum = 0;
  for (const auto& [pick, amount] : units[pool]) sum += amount;
  // Tierce pays for the six orders of three runners: three legs at unit 2 cost 12 there and 2 in
  // trio.
  const int orders = bet_kinds[pool].in_order ? 6 : 1;
  for (const Line& line : lines[pool]) sum += orders * sets_of(line) * line.unit;
  return sum;
}

std::optional<Staked> read_stakes(const BetTexts& texts, int runners) {
  Staked staked;
  for (const BetKind& kind : bet_kinds) {
    const std::string& text = texts[kind.pool];
    const bool sound = kind.runners == 3 ? read_lines(staked.lines[kind.pool], text, runners)
                                         : read_units(staked.units[kind.pool], kind, text, runners);
    if (!sound) return {};
  }
  return staked;
}

// Always as lists
BetTexts write_stakes(const Staked& staked) {
  BetTexts texts;
  for (std::size_t pool = 0; pool < BetPool::all; ++pool) {
    if (!staked.units[pool].empty()) texts[pool] = "B";
    // Runners 1 and 2 at 5 units become "010205" after the B; the 0 of a single runner is left
    // out, as read_units expects.
    for (const auto& [pick, amount] : staked.units[pool])
      texts[pool] += two_digits(pick.first) + (pick.second ? two_digits(pick.second) : "") + two_digits(amount);
    for (const Line& line : staked.lines[pool])
      texts[pool] += text_of(line.bankers) + (line.bankers.empty() ? "" : "-") + text_of(line.legs) + "/" +
                     std::to_string(line.unit) + "/~";
  }
  return texts;
}

std::int64_t server_number(const Bet& bet) {
  const std::int64_t race = server_number(bet.key);
  return bet.room == 0 ? race : race * 8 + bet.room;
}

Bet* find_bet(World& world, const Player& player, const RaceKey& key) {
  // The region is compared too, because the key of an international race has all_regions and does
  // not tell where the bet was placed.
  const auto found = std::ranges::find_if(world.bets, [&](const Bet& bet) {
    return bet.player == player.id && bet.region == player.region && bet.key == key;
  });
  return found == world.bets.end() ? nullptr : &*found;
}

Goods bet_money(const Terms& terms, std::int64_t amount) {
  return terms.local || terms.international ? Goods{.coin = amount} : Goods{.credits = amount};
}

}  // namespace server
