#include <gtest/gtest.h>

#include "core/checked.h"
#include "core/checks.h"
#include "core/rows.h"
#include "core/sorting.h"

using namespace PubF;
using Places = std::vector<int>;

TEST(Checks, LookAtEveryCharacter) {
  const struct {
    bool (*check)(std::string_view);
    std::string_view passes[3], fails[4];
  } cases[] = {
      {CheckisEnglish, {"", "O'Neill Jr.", "~ !"}, {"a\"b", "a\\b", "a\tb", "中"}},
      {CheckisNumber, {"", "12.5", "0"}, {"-1", "1,2", " 1", "a"}},
      {CheckInvalidChar, {"", "中 ok", "a|b"}, {"a/b", "\"", "\\", "a\\"}},
      {CheckEmail, {"", "a_b-c.D@e0", "x"}, {"a b", "a+b", "é", "a/b"}},
      {CheckMemberID, {"", "123", "0"}, {"12a", "1.2", "-1", "１"}},
      {CheckPassword, {"abcdEF12", "123456789", "abcdefghij"}, {"", "abcdefg", "abcdefghijk", "abcd efg"}},
      {CheckKeyCode, {"", "aZ09", "x"}, {"a-b", " ", "中", "a_b"}},
  };
  for (const auto& c : cases) {
    for (const auto text : c.passes) EXPECT_TRUE(c.check(text)) << text;
    for (const auto text : c.fails) EXPECT_FALSE(c.check(text)) << text;
  }
}

TEST(Sorting, GivesPlacesAndKeepsTheOrderOfEqualKeys) {
  EXPECT_EQ(SortArray_Int(List<int>{99, 5, 3, 5, 9}, 1), (Places{0, 2, 1, 3, 4}));
  EXPECT_EQ(SortArray_Int(std::vector{-99, 5, 3, 5, 9}, 2), (Places{0, 4, 1, 3, 2}));
  EXPECT_EQ(SortArray_String(List<std::string>{"", "b", "a", "b"}, 1), (Places{0, 2, 1, 3}));
  EXPECT_EQ(SortArray_String(List<std::string>{"", "b", "a", "b"}, 2), (Places{0, 1, 3, 2}));
  EXPECT_EQ(SortArray_Float(List<float>{}, 1), Places{});
  EXPECT_EQ(SortArray_Float(List<float>{7}, 1), Places{0});
  EXPECT_EQ(InArray(List<int>{4, 5, 5}, 5), 1);
  EXPECT_EQ(InArray(List<int>{4, 5, 5}, 6), -1);
}

TEST(Sorting, OrdersRows) {
  static Rows family;
  static Column<std::string> name{family};
  static Column<int> place{family};
  for (const char* text : {"c", "a", "b"}) {
    const int row = family.add();
    name[row] = text;
  }
  place.assign(SortArray_String(name, 1));
  EXPECT_EQ(place[1] * 100 + place[2] * 10 + place[3], 231);
}

TEST(Rows, StayInStep) {
  static Rows family;
  static Column<int> first{family}, late{family};
  static Column<bool> flag{family};
  EXPECT_EQ(family.add(), 1);
  EXPECT_EQ(family.add(), 2);
  EXPECT_EQ(family.add(), 3);
  for (int row = 1; row <= 3; ++row) first[row] = row;
  late[3] = 30;
  flag[2] = true;
  family.erase(2);
  EXPECT_EQ(family.size(), 3);
  EXPECT_EQ(first[2] + late[2], 33);
  EXPECT_FALSE(flag[2]);
  EXPECT_THROW(first[3], std::out_of_range);
  EXPECT_THROW(first[-1], std::out_of_range);
  EXPECT_THROW(family.erase(0), std::out_of_range);  // the placeholder
  family.clear();
  EXPECT_EQ(family.add(), 1);
  EXPECT_EQ(first[1] + late[1], 0);

  static Rows plain{0};
  static Column<int> cell{plain};
  EXPECT_EQ(plain.add(), 0);
  cell[0] = 5;
  plain.erase(0);
  EXPECT_THROW(cell[0], std::out_of_range);
}

TEST(Lists, ThrowOnABadIndex) {
  Array<int, 3> array;
  Grid<int, 3, 4> grid;
  List<int> list{1, 2};
  EXPECT_THROW(array[3], std::out_of_range);
  EXPECT_THROW(array[-1], std::out_of_range);
  EXPECT_THROW(grid[2][4], std::out_of_range);
  EXPECT_THROW(list[2], std::out_of_range);
  EXPECT_THROW(list[-1], std::out_of_range);
  EXPECT_THROW(list.erase(2), std::out_of_range);
  list.erase(0);
  EXPECT_EQ(list, List<int>{2});
}
