#include "text/kana.h"

#include <cstdio>

void TxtF::Init_JPNCode() {
  int next = 1;
  const auto add = [&](int code) {
    char digits[5];
    std::snprintf(digits, sizeof digits, "%04X", static_cast<unsigned>(code) & 0xFFFF);
    PubF::gJPNCode[next++] = digits;
  };
  // Hiragana: first the codes that end in a letter, then those that end in a digit.
  for (int code = 0x304A; code <= 0x309F; ++code)
    if (code % 16 > 9) add(code);
  for (int code = 0x3041; code <= 0x3096; ++code)
    if (code % 16 <= 9) add(code);
  add(0x3099);
  for (int code = 0x30A0; code <= 0x30FF; ++code) add(code);
}
