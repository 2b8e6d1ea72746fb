#include "core/text.h"

#include <gtest/gtest.h>

#include "core/number.h"
#include "core/record.h"

using namespace PubF;

TEST(Text, CountsPositionsFromOneAndForgivesBadOnes) {
  EXPECT_EQ(Mid("abcdef", 5, 10), "ef");
  EXPECT_EQ(Mid("abc", 4, 1) + Mid("abc", 0, 2) + Mid("abc", 2, 0) + Mid("", 1, 1), "");
  EXPECT_EQ(Mid("abc", 2, 2147483647), "bc");
  EXPECT_EQ(Left("abc", 5) + Left("abc", 0) + Left("abc", -1), "abc");
  EXPECT_EQ(Right("abc", 2) + Right("abc", 9) + Right("abc", 0), "bcabc");
  EXPECT_EQ(inStr("abc", "d"), -1);
  EXPECT_EQ(inStr("", "a"), -1);
  EXPECT_EQ(inStr("abc", ""), -1);
  EXPECT_EQ(inStr("abca", "a"), 1);
}

TEST(Text, CountsUnitsOfSixteenBits) {
  const std::string text = "é中😀b";
  EXPECT_EQ(Len(text), 5);
  EXPECT_EQ(Mid(text, 2, 1), "中");
  EXPECT_EQ(inStr(text, "b"), 5);
  EXPECT_EQ(Right(text, 1), "b");
  EXPECT_EQ(Asc("中"), 0x4E2D);
  EXPECT_EQ(Asc("😀"), 0xD83D);
  EXPECT_EQ(Chr(0x4E2D), "中");
  EXPECT_EQ(gJapUnicode("中"), "4E2D");
  EXPECT_EQ(gJapUnicode("中文") + gJapUnicode("😀"), "");
  EXPECT_EQ(Left(text, 3), "é中");
  EXPECT_EQ(Right(text, 2), "b");
  // Wherever a text is cut, its pieces give it back.
  for (int i = 1; i <= Len(text); ++i) {
    EXPECT_EQ(Left(text, i) + Mid(text, i + 1, 99), text);
    EXPECT_LE(Len(Mid(text, i, 2)), 2);
    if (i == 3) continue;  // within a character
    EXPECT_EQ(Left(text, i) + Right(text, Len(text) - i), text);
  }
}

TEST(Text, SortsByUnits) {
  EXPECT_LT(StrCompare("2020/03/21", "2020/04/01"), 0);
  EXPECT_GT(StrCompare("ab", "a"), 0);
  EXPECT_EQ(StrCompare("a", "a"), 0);
  EXPECT_LT(StrCompare("Z", "a"), 0);
  EXPECT_LT(StrCompare("中", "😀"), 0);
  EXPECT_LT(StrCompare("😀", "\uFF01"), 0);  // its first unit is 0xD83D
}

TEST(Text, ReadsWholeTextsAsNumbers) {
  const std::pair<std::string_view, double> cases[] = {{" 12 ", 12},    {"\t-0.25\r\n", -0.25},
                                                       {"1.5e2", 150},  {"+7", 7},
                                                       {"5.", 5},       {".5", 0.5},
                                                       {"1E-3", 0.001}, {"1,234.5", 1234.5},
                                                       {"-12", -12},    {"12abc", 0},
                                                       {"", 0},         {"-", 0},
                                                       {".", 0},        {"1 2", 0},
                                                       {"1.2.3", 0},    {"0x10", 0},
                                                       {"inf", 0},      {"nan", 0},
                                                       {"+-5", 0},      {",5", 0},
                                                       {"1.2,3", 0},    {"1e", 0},
                                                       {"1e999", 0},    {"123456789012345678", 123456789012345678.0}};
  for (const auto& [text, value] : cases) EXPECT_EQ(Val(text), value) << text;
}

TEST(Text, ReadsIdentifiersExactly) {
  EXPECT_EQ(to_whole("9223372036854775807"), 9223372036854775807);
  EXPECT_EQ(to_whole(" -9007199254740993 "), -9007199254740993);
  EXPECT_EQ(to_whole("12.9"), 12);
  EXPECT_EQ(to_whole("99999999999999999999"), 9223372036854775807);
  EXPECT_EQ(to_whole("12abc"), 0);
}

TEST(Text, WritesNumbers) {
  EXPECT_EQ(CStr(-9007199254740993), "-9007199254740993");
  EXPECT_EQ(CStr(0.1 + 0.2), "0.3");
  EXPECT_EQ(CStr(0.1f), "0.1");
  EXPECT_EQ(CStr(16777216.0f), "1.677722E+07");
  EXPECT_EQ(CStr(123456789012345.0), "123456789012345");
  EXPECT_EQ(CStr(1e15), "1E+15");
  EXPECT_EQ(CStr(0.00001), "1E-05");
  EXPECT_EQ(CStr(0.0001), "0.0001");
  EXPECT_EQ(CStr(-2.0), "-2");
  EXPECT_EQ(CStr(-0.0), "0");
}

TEST(Text, RoundsHalvesToTheEvenNeighbour) {
  const struct {
    float value;
    int digits;
    float rounded;
  } cases[] = {{2.5f, 0, 2},       {3.5f, 0, 4},        {-2.5f, 0, -2}, {-3.5f, 0, -4},          {1.25f, 1, 1.2f},
               {-1.26f, 1, -1.3f}, {0.49999997f, 0, 0}, {2.6f, 0, 3},   {1.234567f, 5, 1.23457f}};
  for (const auto& c : cases) EXPECT_EQ(Round(c.value, c.digits), c.rounded) << c.value;
  EXPECT_EQ(Int(-0.5f), -1);
  EXPECT_EQ(to_int(-1.9), -1);
  EXPECT_EQ(to_int(1e20), 2147483647);
  EXPECT_EQ(to_int(std::nan("")), 0);
}

TEST(Text, CarriesAnyTextInHex) {
  EXPECT_EQ(gStrToUTF8("é"), "1 C3A9\x1d");
  EXPECT_EQ(gStrToUTF8("中"), "2 E4B8AD\x1d");
  EXPECT_EQ(gUTF8ToStr("2 E4B8\x1d"), std::string("\uFFFD\0", 4));
  for (const std::string text : {"", "abc", "a b\r", "李小龍 😀 ñ"}) EXPECT_EQ(gUTF8ToStr(gStrToUTF8(text)), text);
  EXPECT_EQ(gUTF8ToStr("0 FF\x1d"), "\uFFFD");
  EXPECT_EQ(gUTF8ToStr("-1 41\x1d") + gUTF8ToStr("-7 41\x1d"), "");
  EXPECT_EQ(gUTF8ToStr("2000000000 41\x1d") + gUTF8ToStr("9e99 41\x1d"), "");  // would ask for gigabytes
  EXPECT_EQ(gHexToInt("7F"), 127);
  EXPECT_EQ(gHexToInt("7f"), 112);
  EXPECT_EQ(gHexToInt("5"), 85);
  EXPECT_EQ(gHexToInt(""), 0);
  EXPECT_EQ(gIntToHex(10) + gIntToHex(256) + gIntToHex(-1), "0A0000");
}

TEST(Record, SplitsAtEachSeparator) {
  const std::string sep = gSep;
  EXPECT_EQ(getData2("a" + sep + sep + "b" + sep + "tail", sep), (std::vector<std::string>{"a", "", "b"}));
  EXPECT_TRUE(getData2("abc", sep).empty());
  EXPECT_EQ(getData2("1--2--3-", "--"), (std::vector<std::string>{"1", "2"}));
  EXPECT_EQ(getData("E" + sep + "3" + sep, sep), (std::array<std::string, 2>{"E", "3" + sep}));
  EXPECT_EQ(getData("abc", sep), (std::array<std::string, 2>{}));
}

TEST(Record, KeepsATextInItsField) {
  const Fields fields(Record().add(std::string("a") + gSep + "b").encoded(gUTF8ToStr("1 1F63\x1d")).add(5).text());
  EXPECT_EQ(fields.size(), 3);
  EXPECT_EQ(fields.text(0), "ab");
  EXPECT_EQ(gUTF8ToStr(fields.text(1)), gSep + std::string("c"));  // encoded, it comes back as it was
  EXPECT_EQ(fields.text(2), "5");
}

TEST(Record, ReadsWhatWasWrittenAndNothingBeyond) {
  const auto record = Record().add(17).add("").encoded("李").add(9007199254740993).add(0.5f).add(true).text();
  Fields fields(record);
  EXPECT_EQ(fields.num(), 17);
  EXPECT_EQ(fields.text(), "");
  EXPECT_EQ(fields.decoded(), "李");
  EXPECT_EQ(fields.whole(), 9007199254740993);
  EXPECT_EQ(fields.number(), 0.5);
  EXPECT_EQ(fields.num(), 1);
  EXPECT_TRUE(fields.ended());
  EXPECT_EQ(fields.text() + fields.decoded() + fields.text(-1), "");
  EXPECT_EQ(fields.num() + fields.whole() + fields.number(99), 0);
}
