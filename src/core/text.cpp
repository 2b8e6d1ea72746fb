#include "core/text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

#include "core/number.h"

namespace {

constexpr char32_t damaged = 0xFFFD;

bool is_plain(std::string_view text) {
  unsigned char all = 0;
  for (const char c : text) all |= static_cast<unsigned char>(c);
  return all < 128;
}

int units(char32_t code) { return code > 0xFFFF ? 2 : 1; }
int first_unit(char32_t code) { return static_cast<int>(code > 0xFFFF ? 0xD7C0 + (code >> 10) : code); }

// Where a text begins after so many units. A character of two units is never cut: it belongs to its first one.
std::size_t after(std::string_view text, int count) {
  if (count <= 0) return 0;
  const auto plain_end = std::min(text.size(), static_cast<std::size_t>(count));
  if (is_plain(text.substr(0, plain_end))) return plain_end;
  std::size_t at = 0;
  while (count > 0 && at < text.size()) count -= units(next_character(text, at));
  return at;
}

// Where the longest beginning ends that has no more than so many units.
std::size_t within(std::string_view text, int count) {
  const std::size_t end = after(text, count);
  return end > 0 && PubF::Len(text.substr(0, end)) > count ? after(text, count - 1) : end;
}

std::string part(std::string_view text, std::size_t begin, std::size_t end) {
  return std::string(text.substr(begin, end - begin));
}

bool is_digit(char c) { return c >= '0' && c <= '9'; }

std::string_view trimmed(std::string_view text) {
  constexpr std::string_view blanks = " \t\n\v\f\r";
  const auto begin = text.find_first_not_of(blanks);
  if (begin == std::string_view::npos) return {};
  return text.substr(begin, text.find_last_not_of(blanks) + 1 - begin);
}

// Nearly all numbers are a few digits. Gives false for all other texts.
bool read_short(std::string_view text, std::int64_t& value) {
  const bool negative = !text.empty() && text[0] == '-';
  if (negative) text.remove_prefix(1);
  if (text.empty() || text.size() > 15) return false;
  value = 0;
  for (const char c : text) {
    if (!is_digit(c)) return false;
    value = value * 10 + (c - '0');
  }
  if (negative) value = -value;
  return true;
}

// Between digits of the integer part, a comma groups thousands.
std::string without_groups(std::string_view text) {
  const auto whole_end = std::min(text.size(), text.find_first_of(".eE"));
  std::string ungrouped;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const bool group = text[i] == ',' && i > 0 && i + 1 < whole_end && is_digit(text[i - 1]) && is_digit(text[i + 1]);
    if (!group) ungrouped += text[i];
  }
  return ungrouped;
}

// All of the text, or 0.
double read_decimal(std::string_view text) {
#if defined(__cpp_lib_to_chars)
  const auto end = text.data() + text.size();
  double value = 0;
  const auto read = std::from_chars(text.data(), end, value);
  return read.ec == std::errc() && read.ptr == end ? value : 0;
#else  // the phones' library reads only whole numbers that way
  if (text.find_first_not_of("0123456789+-.eE") != std::string_view::npos) return 0;
  const std::string terminated(text);
  char* end = nullptr;
  const double value = std::strtod(terminated.c_str(), &end);
  return *end == 0 && std::isfinite(value) ? value : 0;
#endif
}

double read_number(std::string_view text) {
  std::string ungrouped;
  if (text.find(',') != std::string_view::npos) text = ungrouped = without_groups(text);
  const bool sign = !text.empty() && (text[0] == '-' || text[0] == '+');
  if (text.size() <= sign || (!is_digit(text[sign]) && text[sign] != '.')) return 0;  // no "inf" or "nan"
  return read_decimal(text.substr(text[0] == '+'));
}

template <class Float>
std::string in_decimal(Float value, int digits) {
  if (!std::isfinite(value) || value == 0) return "0";
  char text[40];
  const auto end = std::to_chars(text, std::end(text), value, std::chars_format::general, digits).ptr;
  std::replace(text, end, 'e', 'E');
  return {text, end};
}

constexpr char hex_digits[] = "0123456789ABCDEF";

int hex_value(char c) {
  if (is_digit(c)) return c - '0';
  return c >= 'A' && c <= 'F' ? c - 'A' + 10 : 0;
}

std::string mended(std::string_view bytes) {
  std::string text;
  text.reserve(bytes.size());
  for (std::size_t at = 0; at < bytes.size();) append_character(text, next_character(bytes, at));
  return text;
}

}  // namespace

char32_t next_character(std::string_view text, std::size_t& at) {
  const auto byte = [&](std::size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0; };
  const int first = byte(at++);
  if (first < 0x80) return static_cast<char32_t>(first);
  if (first < 0xC2 || first > 0xF4) return damaged;
  const int more = first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
  // The second byte has narrower bounds where the code would be too small, a surrogate or too large.
  int low = first == 0xE0 ? 0xA0 : first == 0xF0 ? 0x90 : 0x80;
  int high = first == 0xED ? 0x9F : first == 0xF4 ? 0x8F : 0xBF;
  auto code = static_cast<char32_t>(first & (0x3F >> more));
  for (int i = 0; i < more; ++i) {
    const int next = byte(at);
    if (next < low || next > high) return damaged;
    code = code << 6 | static_cast<char32_t>(next & 0x3F);
    low = 0x80, high = 0xBF;
    ++at;
  }
  return code;
}

void append_character(std::string& text, char32_t code) {
  if (code > 0x10FFFF || (code >= 0xD800 && code < 0xE000)) code = damaged;
  const auto put = [&](char32_t byte) { text += static_cast<char>(byte); };
  if (code < 0x80) return put(code);
  if (code < 0x800) {
    put(0xC0 | code >> 6);
  } else {
    if (code < 0x10000) {
      put(0xE0 | code >> 12);
    } else {
      put(0xF0 | code >> 18);
      put(0x80 | (code >> 12 & 0x3F));
    }
    put(0x80 | (code >> 6 & 0x3F));
  }
  put(0x80 | (code & 0x3F));
}

bool only_changes_another(char32_t code) {
  return code == 0x200D || code == 0x20E3 || (code >= 0xFE00 && code <= 0xFE0F) ||
         (code >= 0x1F3FB && code <= 0x1F3FF) || (code >= 0xE0000 && code <= 0xE01EF);
}

std::string two_digits(std::int64_t number) { return PubF::Right("0" + PubF::CStr(number), 2); }

std::string replaced(std::string_view text, std::string_view from, std::string_view to) {
  std::string result;
  for (std::size_t at; (at = text.find(from)) != std::string_view::npos; text.remove_prefix(at + from.size()))
    result.append(text.substr(0, at)).append(to);
  return result.append(text);
}

namespace PubF {

int Len(std::string_view lStr) {
  if (is_plain(lStr)) return static_cast<int>(lStr.size());
  int length = 0;
  for (std::size_t at = 0; at < lStr.size();) length += units(next_character(lStr, at));
  return length;
}

// It holds texts to their limits, so a character that the cut would split is dropped.
std::string Left(std::string_view lStr, int lPos) { return part(lStr, 0, within(lStr, lPos)); }

std::string Right(std::string_view lStr, int lPos) {
  return lPos < 1 ? "" : part(lStr, after(lStr, Len(lStr) - lPos), lStr.size());
}

// It goes on where Left has stopped, and keeps to its limit like Left.
std::string Mid(std::string_view lStr, int lStart, int lNoofChar) {
  if (lStart < 1 || lNoofChar < 1) return "";
  return Left(lStr.substr(within(lStr, lStart - 1)), lNoofChar);
}

int inStr(std::string_view lStr, std::string_view lDelimitor) {
  const auto at = lDelimitor.empty() ? std::string_view::npos : lStr.find(lDelimitor);
  return at == std::string_view::npos ? -1 : Len(lStr.substr(0, at)) + 1;
}

std::string CStr(std::int64_t value) { return std::to_string(value); }
std::string CStr(double value) { return in_decimal(value, 15); }
std::string CStr(float value) { return in_decimal(value, 7); }

double Val(std::string_view lStr) {
  std::int64_t whole = 0;
  if (read_short(lStr, whole)) return static_cast<double>(whole);
  return read_number(trimmed(lStr));
}

std::int64_t to_whole(std::string_view lStr) {
  lStr = trimmed(lStr);
  std::int64_t whole = 0;
  const auto end = lStr.data() + lStr.size();
  const auto read = std::from_chars(lStr.data(), end, whole);
  return read.ec == std::errc() && read.ptr == end ? whole : to_int<std::int64_t>(read_number(lStr));
}

std::int64_t Int(float lValue) { return to_int<std::int64_t>(std::floor(lValue)); }

float Round(float lValue, int lDigit) {
  constexpr float scales[] = {1, 10, 100, 1000, 10000, 100000};
  const float scale = scales[std::clamp(lDigit, 0, 5)];
  const double scaled = float(lValue * scale);  // the product in 32 bits decides what is a half
  return static_cast<float>(std::nearbyint(scaled) / scale);
}

int Asc(std::string_view lStr) {
  std::size_t at = 0;
  return lStr.empty() ? 0 : first_unit(next_character(lStr, at));
}

std::int64_t StrToAsc(std::string_view lStr) {
  std::int64_t sum = 0;
  for (std::size_t at = 0; at < lStr.size();) {
    const auto code = next_character(lStr, at);
    sum += first_unit(code);
    if (units(code) == 2) sum += 0xDC00 + (code & 0x3FF);
  }
  return sum;
}

std::string Chr(int lAscii) {
  std::string text;
  append_character(text, static_cast<char32_t>(lAscii));
  return text;
}

int StrCompare(std::string_view lStr1, std::string_view lStr2) {
  const auto size = std::min(lStr1.size(), lStr2.size());
  const auto [a, b] = std::mismatch(lStr1.begin(), lStr1.begin() + size, lStr2.begin());
  if (a == lStr1.begin() + size) return lStr1.size() < lStr2.size() ? -1 : lStr1.size() > lStr2.size();
  // Bytes sort as units do, but for characters of two units, which stand before 0xE000 and not behind 0xFFFF.
  const auto order = [](char c) {
    const int byte = static_cast<unsigned char>(c);
    return byte == 0xEE || byte == 0xEF ? byte + 0x100 : byte;
  };
  return order(*a) < order(*b) ? -1 : 1;
}

std::string gStrToUTF8(std::string_view lStr) {
  // A control character could end a field or a message, or be lost in the scrambler, which knows only line ends.
  const auto travels_as_it_is = [](char c) { return (c >= ' ' && c <= '~') || c == '\r'; };
  return std::ranges::all_of(lStr, travels_as_it_is) ? std::string(lStr) : in_hex(lStr);
}

std::string in_hex(std::string_view text) {
  if (text.empty()) return "";
  auto form = CStr(text.size() - 1) + ' ';
  form.reserve(form.size() + 2 * text.size() + 1);
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    form += hex_digits[byte / 16];
    form += hex_digits[byte % 16];
  }
  return form + gUTF8;
}

std::string gUTF8ToStr(std::string_view lUTF8Str) {
  if (lUTF8Str.find(gUTF8) == std::string_view::npos) return std::string(lUTF8Str);
  const auto blank = lUTF8Str.find(' ');
  const bool has_count = blank != std::string_view::npos;
  const std::string_view count = has_count ? lUTF8Str.substr(0, blank) : "";
  const std::string_view hex = has_count ? lUTF8Str.substr(blank + 1) : "";
  const auto last = to_int<std::int64_t>(Val(count));  // the place of the last byte, from 0
  // Missing bytes are 0, but a short text of another player may not ask for any amount of memory.
  constexpr std::int64_t most = 1'000'000, most_missing = 1000;
  if (last < -1 || last >= most || last >= std::ssize(hex) + most_missing) return "";
  std::string bytes;
  for (std::size_t i = 0; std::ssize(bytes) <= last; i += 2)
    bytes += static_cast<char>(i < hex.size() ? gHexToInt(hex.substr(i, 2)) : 0);
  return mended(bytes);
}

int gHexToInt(std::string_view lStr) {
  return lStr.empty() ? 0 : hex_value(lStr.front()) * 16 + hex_value(lStr.back());
}

std::string gIntToHex(int lValue) {
  if (lValue < 0 || lValue > 255) return "00";
  return {hex_digits[lValue / 16], hex_digits[lValue % 16]};
}

std::string gJapUnicode(std::string_view lStr) {
  if (Len(lStr) != 1) return "";
  const int code = Asc(lStr);
  return gIntToHex(code / 256) + gIntToHex(code % 256);
}

}  // namespace PubF
