// What a player may type as a name, an id, a password or a letter.
#include <gtest/gtest.h>

#include "net/hooks.h"
#include "state/identity.h"
#include "state/views.h"
#include "text/messages.h"
#include "ui/dialogs/name_checks.h"

using namespace MsgBoxF;

TEST(TypedTexts, EachFaultHasItsOwnMessage) {
  struct Case {
    bool (*check)(std::string_view);
    int region;
    const char* text;
    const char* fault;  // "" for none
  };
  const Case cases[] = {
      {CheckUserIDValid, 1, "012345678", ""},
      {CheckUserIDValid, 1, "12345678", "User_IDError"},
      {CheckUserIDValid, 1, "1234567890", "User_IDError"},
      {CheckUserIDValid, 1, "12345678a", "User_IDError"},
      {CheckPWDValid, 1, "Abcdef12", ""},
      {CheckPWDValid, 1, "Abcdef1234", ""},
      {CheckPWDValid, 1, "Abcdef1", "User_InputPasswordError"},
      {CheckPWDValid, 1, "Abcdef12345", "User_InputPasswordError"},
      {CheckPWDValid, 1, "Abc_ef12", "User_InputPasswordError"},
      {CheckMailValid, 1, "", ""},
      {CheckMailValid, 1, "either/or", "InputCode_Invalid"},
      {CheckUserNameValid, 1, "", "UserName_Invalid_1"},
      {CheckUserNameValid, 1, "a/b", "UserName_Invalid_2"},
      {CheckUserNameValid, 1, "Ann", "UserName_Invalid_3"},
      {CheckUserNameValid, 3, "Ann", "UserName_Invalid_3"},
      {CheckUserNameValid, 2, "Ann", "UserName_Invalid_6"},
      {CheckUserNameValid, 2, "Anna", ""},
      {CheckUserNameValid, 1, "A name of twenty one.", "UserName_Invalid_3"},
      {CheckUserNameValid, 1, "金箭", ""},
      {CheckUserNameValid, 3, "金箭", ""},
      {CheckUserNameValid, 2, "金箭", "UserName_Invalid_6"},
      {CheckUserNameValid, 1, "金", "UserName_Invalid_4"},
      {CheckUserNameValid, 1, "一二三四五六七八", ""},
      {CheckUserNameValid, 1, "一二三四五六七八九", "UserName_Invalid_4"},
      {CheckUserNameValid, 3, "一二三四五六七八九十", ""},
      {CheckUserNameValid, 3, "一二三四五六七八九十一", "UserName_Invalid_5"},
      {CheckHorseNameValid, 1, "一二三四五", "HorseName_Invalid_4"},
      {CheckHorseNameValid, 3, "一二三四五", ""},
      {CheckGroupNameValid, 1, "一二三四五", ""},
      {CheckGroupNameValid, 6, "Ann", "GroupName_Invalid_6"},
  };
  PubF::gLang = Language::english;
  for (const Case& c : cases) {
    PubF::gUserRegion = c.region;
    gMessage.clear();
    EXPECT_EQ(c.check(c.text), *c.fault == 0) << c.text << " in region " << c.region;
    EXPECT_EQ(gMessage, TxtF::getMsg(std::string(c.fault)).value_or("")) << c.text << " in region " << c.region;
  }
}

// In every language, and whatever the rules are.
TEST(TypedTexts, ARefusalNamesTheLengthsThatPass) {
  constexpr int none = 0;
  const auto repeat = [](std::string_view letter, int length) {
    std::string name;
    while (length-- > 0) name += letter;
    return name;
  };
  for (const auto check : {CheckUserNameValid, CheckHorseNameValid, CheckGroupNameValid})
    for (const int region : {1, 2, 3}) {
      PubF::gUserRegion = region;
      std::string latin;
      for (const std::string_view letter : {"a", "馬"}) {
        int first = none, last = none;
        for (int length = 1; length <= 30; ++length) {
          if (!check(repeat(letter, length))) continue;
          last = length;
          if (first == none) first = length;
        }
        const std::string lengths = first == none ? latin : PubF::CStr(first) + "-" + PubF::CStr(last);
        if (letter == "a") latin = lengths;
        for (PubF::gLang = Language::chinese; PubF::gLang <= Language::japanese; ++PubF::gLang)
          for (const int length : {1, 30}) {
            check(repeat(letter, length));
            EXPECT_NE(gMessage.find(lengths), gMessage.npos) << gMessage << " in region " << region;
          }
      }
    }
}

TEST(TypedTexts, BeforeTheFirstLoginTheMapTellsWhereATrainerLives) {
  PubF::gUserRegion = 0;
  MapF::gSelectRegion = 3;
  EXPECT_TRUE(CheckUserNameValid("金箭"));
  EXPECT_FALSE(CheckHorseNameValid("金箭"));
}
