#include "rules/bet_strings.h"

#include <algorithm>

#include "core/number.h"
#include "core/record.h"

namespace RaceCardF {
namespace {

// Takes two digits off the front. Whatever else stands there counts as 0.
int take_number(std::string_view& text) {
  const auto digits = text.substr(0, 2);
  text.remove_prefix(digits.size());
  return std::clamp(to_int(PubF::Val(digits)), 0, 99);
}

void read_list(Stakes& stakes, Pool pool, std::string_view text, int runners) {
  const auto in_field = [=](int runner) { return runner >= 1 && runner <= std::min(runners, RunV::gMaxRacingHorse); };
  const bool pairs = is_pair_pool(pool);
  while (text.size() >= (pairs ? 6u : 4u)) {
    const Selection on{take_number(text), pairs ? take_number(text) : 0};
    const int amount = take_number(text);
    if (in_field(on.first) && (!pairs || in_field(on.second))) stakes.at(pool, on) = amount;
  }
}

void read_dense(Stakes& stakes, Pool pool, std::string_view text, int runners) {
  for (const Selection on : Selections(pool, runners)) {
    if (text.empty()) return;
    const bool none = text.front() == 'N';
    stakes.at(pool, on) = none ? 0 : take_number(text);
    if (none) text.remove_prefix(1);
  }
}

std::string runners_text(const PerRunner<bool>& ticked) {
  std::string text;
  for (int runner = 1; runner <= RunV::gMaxRacingHorse; ++runner)
    if (ticked[runner]) text += two_digits(runner);
  return text;
}

PerRunner<bool> read_runners(std::string_view text) {
  PerRunner<bool> ticked;
  while (text.size() >= 2)
    if (const int runner = take_number(text); runner >= 1 && runner <= RunV::gMaxRacingHorse) ticked[runner] = true;
  return ticked;
}

int count(const PerRunner<bool>& ticked) {
  return static_cast<int>(std::count(ticked.begin() + 1, ticked.end(), true));
}

bool holds(const BetLine& line, FirstThree finish, int runners) {
  int placed = 0;
  for (const auto [runner, none] : Selections(Pool::win, runners)) {
    if (line.bankers[runner] && !finish.has(runner)) return false;
    if ((line.bankers[runner] || line.legs[runner]) && finish.has(runner)) ++placed;
  }
  return placed == 3;
}

}  // namespace

std::string BetArrayToStr(const Stakes& stakes, Pool pool, int lNoofRacingHorse) {
  if (is_line_pool(pool)) return "";
  const Selections selections(pool, lNoofRacingHorse);
  const int first_amount = stakes.at(pool, *selections.begin());
  std::string list = "B", dense;
  bool flat = true;
  for (const Selection on : selections) {
    const int amount = stakes.at(pool, on);
    flat = flat && amount == first_amount;
    dense += amount == 0 ? "N" : two_digits(amount);
    if (amount != 0) list += two_digits(on.first) + (on.second ? two_digits(on.second) : "") + two_digits(amount);
  }
  if (flat) return "F" + two_digits(first_amount);
  return list.size() < dense.size() ? list : dense;
}

void BetStrToArray(Stakes& stakes, Pool pool, std::string_view lStr, int lNoofRacingHorse) {
  if (is_line_pool(pool)) return;
  if (lStr.starts_with('F')) {
    lStr.remove_prefix(1);
    const int amount = take_number(lStr);
    for (const Selection on : Selections(pool, lNoofRacingHorse)) stakes.at(pool, on) = amount;
  } else if (lStr.starts_with('B')) {
    read_list(stakes, pool, lStr.substr(1), lNoofRacingHorse);
  } else {
    read_dense(stakes, pool, lStr, lNoofRacingHorse);
  }
}

std::string BetTStr(const BetLine& line) {
  const auto bankers = runners_text(line.bankers);
  return bankers + (bankers.empty() ? "" : "-") + runners_text(line.legs) + "/" + PubF::CStr(line.unit) + "/";
}

std::vector<BetLine> read_bet_lines(std::string_view list) {
  std::vector<BetLine> lines;
  for (const auto& text : PubF::getData2(list, "~")) {
    const Fields fields(PubF::getData2(text, "/"));
    const auto numbers = fields.text(0);
    const auto [bankers, legs] = PubF::getData(numbers, "-");
    const bool has_bankers = numbers.find('-') != std::string::npos;
    lines.push_back({read_runners(bankers), read_runners(has_bankers ? legs : numbers), std::max(fields.num(1), 0)});
  }
  return lines;
}

bool CheckTValid(const BetLine& line) {
  const int bankers = count(line.bankers);
  return bankers <= 2 && bankers + count(line.legs) >= 3;
}

std::int64_t CalTotalBetT(Pool pool, const BetLine& line) {
  if (!CheckTValid(line)) return -1;
  const std::int64_t legs = count(line.legs);
  const std::int64_t sets_by_bankers[] = {legs * (legs - 1) * (legs - 2) / 6, legs * (legs - 1) / 2, legs};
  const int orders_of_a_set = order_counts(pool) ? 6 : 1;
  return sets_by_bankers[count(line.bankers)] * orders_of_a_set * line.unit;
}

int CalTotalPayBetT(int lNoofRacingHorse, std::string_view lTStr, FirstThree finish) {
  double units = 0;
  for (const auto& line : read_bet_lines(lTStr))
    if (holds(line, finish, lNoofRacingHorse)) units += line.unit;
  return to_int(units);
}

}  // namespace RaceCardF
