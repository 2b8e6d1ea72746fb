// One-based text helpers. A text is UTF-8; lengths and positions count 16-bit units, and bad input gives "" or 0.
#pragma once
#include <array>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

namespace PubF {

inline constexpr char gSep[] = "\x1f";   // behind every field of a record
inline constexpr char gInd[] = "\x04";   // ends a request and a reply
inline constexpr char gUTF8[] = "\x1d";  // ends a text in hex form
inline constexpr char gRGB[] = "\x1e";   // leads in a colour code

int Len(std::string_view lStr);
std::string Left(std::string_view lStr, int lPos);
std::string Right(std::string_view lStr, int lPos);
std::string Mid(std::string_view lStr, int lStart, int lNoofChar);
int inStr(std::string_view lStr, std::string_view lDelimitor);  // -1 when absent

std::string CStr(std::int64_t value);
std::string CStr(double value);
std::string CStr(float value);
inline std::string CStr(std::string_view value) { return std::string(value); }
template <std::integral T>
std::string CStr(T value) {
  return CStr(static_cast<std::int64_t>(value));
}

double Val(std::string_view lStr);             // the whole text as a number, or 0
std::int64_t to_whole(std::string_view lStr);  // an identifier, exact over all 64 bits
std::int64_t Int(float lValue);                // the floor
float Round(float lValue, int lDigit);         // halves to the even neighbour
double ObjVal(const auto& lValue) { return Val(CStr(lValue)); }

int Asc(std::string_view lStr);
std::string Chr(int lAscii);
std::int64_t StrToAsc(std::string_view lStr);  // the sum of all codes
int StrCompare(std::string_view lStr1, std::string_view lStr2);

std::string gStrToUTF8(std::string_view lStr);  // the hex form that crosses the wire; plain ASCII stays as it is
std::string in_hex(std::string_view text);      // that form, whatever the text
std::string gUTF8ToStr(std::string_view lUTF8Str);
int gHexToInt(std::string_view lStr);
std::string gIntToHex(int lValue);
std::string gJapUnicode(std::string_view lStr);

}  // namespace PubF

std::string two_digits(std::int64_t number);  // its last two, with a 0 in front of a single one
std::string replaced(std::string_view text, std::string_view from, std::string_view to);

// One character after the other: the code at a byte position, which moves behind it. A damaged one reads as U+FFFD.
char32_t next_character(std::string_view text, std::size_t& at);
void append_character(std::string& text, char32_t code);
bool only_changes_another(char32_t code);  // an emoji's skin, say, or what joins two: by itself it is nothing
