#include "core/scrambler.h"

#include <algorithm>
#include <array>

#include "core/log.h"
#include "core/number.h"
#include "core/random.h"
#include "core/text.h"

namespace {

constexpr int row_length = 66, starts = 60;
constexpr char unchanged = 13;                    // CR
constexpr int first = 28, last = 126, ring = 99;  // the codes that all other characters stay within
constexpr auto keys = std::to_array<std::string_view>({
#include "core/scrambler_keys.inc"
});
static_assert(keys.size() == 50 && std::ranges::all_of(keys, [](auto key) { return key.size() == row_length; }));

// The trailer is read from its end.
int take_number(std::string_view& text, std::size_t digits) {
  const auto number = to_int(PubF::Val(text.substr(text.size() - digits)));
  text.remove_suffix(digits);
  return number;
}

// Shifts each character by the key character at its place. Gives the sum of the codes that travel.
template <class Shift>
std::int64_t shift_all(std::string& text, std::string_view key, int start, bool sum_before, Shift shift) {
  std::int64_t sum = 0;
  auto place = static_cast<std::size_t>(start - 1);
  for (char& c : text) {
    const int before = static_cast<unsigned char>(c);
    const int after = c == unchanged ? before : shift(before, key[place]);
    c = static_cast<char>(after);
    sum += sum_before ? before : after;
    if (++place == row_length) place = 0;
  }
  return sum;
}

}  // namespace

namespace PubF {

std::string_view getEncodeRndNo(int lRndNo) {
  return lRndNo < 1 || lRndNo > std::ssize(keys) ? "" : keys[static_cast<std::size_t>(lRndNo - 1)];
}

std::string EncodeStr(std::string_view lStr) {
  const int row = Rnd_below(50) + 1;
  const int start = Rnd_below(starts) + 1;
  if (lStr.empty()) return "";
  std::string body(lStr);
  const auto sum = CStr(shift_all(body, getEncodeRndNo(row), start, false, [](int code, int key) {
    code += key;
    while (code > last) code -= ring;
    return code;
  }));
  return "M " + body + two_digits(row) + sum + CStr(sum.size()) + two_digits(start);
}

std::string DecodeStr(std::string_view lStr) {
  if (lStr.size() < 7 || !lStr.starts_with("M ")) return "";
  lStr.remove_prefix(2);
  const int start = take_number(lStr, 2);
  if (start < 1 || start > starts) return "";
  const int sum_digits = take_number(lStr, 1);
  if (sum_digits < 1 || sum_digits >= std::ssize(lStr)) return "";
  const int sum = take_number(lStr, static_cast<std::size_t>(sum_digits));
  if (lStr.size() < 3) return "";
  const auto key = getEncodeRndNo(take_number(lStr, 2));
  if (key.empty()) return "";
  std::string text(lStr);
  const auto difference = sum - shift_all(text, key, start, true, [](int code, int key_code) {
                            code -= key_code;
                            while (code < first) code += ring;
                            return code;
                          });
  if (difference == 0) return text;
  log_line("Checksum error" + CStr(difference));
  return "";
}

}  // namespace PubF
