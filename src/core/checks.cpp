#include "core/checks.h"

#include <algorithm>
#include <utility>

#include "core/text.h"

namespace {

constexpr std::string_view digits = "0123456789";
constexpr std::string_view letters_digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

constexpr std::string_view blanks[] = {" ", "\t", "\r", "\n", "\u00a0", "\u200b", "\u3000"};

bool only(std::string_view text, std::string_view allowed, std::string_view also = "") {
  return std::ranges::all_of(text,
                             [&](char c) { return allowed.find(c) != allowed.npos || also.find(c) != also.npos; });
}

bool none(std::string_view text, std::string_view refused) { return text.find_first_of(refused) == text.npos; }

}  // namespace

std::string without_blanks(std::string_view typed) {
  std::string text(typed);
  for (const std::string_view blank : blanks) text = replaced(text, blank, "");
  return text;
}

std::string half_width(std::string_view typed) {
  constexpr int wide = 0xff01 - '!';  // from a sign to its wide form
  std::string text(typed);
  for (char sign = '!'; sign <= '~'; ++sign) text = replaced(text, PubF::Chr(sign + wide), {&sign, 1});
  return text;
}

std::string_view without_outer_blanks(std::string_view typed) {
  for (std::size_t before = typed.size() + 1; std::exchange(before, typed.size()) != typed.size();)
    for (const std::string_view blank : blanks) {
      if (typed.starts_with(blank)) typed.remove_prefix(blank.size());
      if (typed.ends_with(blank)) typed.remove_suffix(blank.size());
    }
  return typed;
}

namespace PubF {

bool CheckisEnglish(std::string_view lStr) {
  return none(lStr, "\"\\") && std::ranges::all_of(lStr, [](char c) { return c >= ' ' && c <= '~'; });
}

bool CheckisNumber(std::string_view lStr) { return only(lStr, digits, "."); }
bool CheckInvalidChar(std::string_view lStr) { return none(lStr, "\"/\\"); }
bool CheckEmail(std::string_view lEmail) { return only(lEmail, letters_digits, "_-@."); }
bool CheckMemberID(std::string_view lMemberID) { return only(lMemberID, digits); }
bool CheckKeyCode(std::string_view lKeyCode) { return only(lKeyCode, letters_digits); }

bool CheckPassword(std::string_view lPWD) {
  return lPWD.size() >= 8 && lPWD.size() <= 10 && only(lPWD, letters_digits);
}

}  // namespace PubF
