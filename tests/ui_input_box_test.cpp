// The box that the player types into, tapped and typed into like on a phone.
#include <gtest/gtest.h>

#include <algorithm>

#include "net/pump.h"
#include "panels/horse_questions.h"
#include "rules/jockeys.h"
#include "state/groups.h"
#include "state/horses.h"
#include "state/prices.h"
#include "state/ranch.h"
#include "state/views.h"
#include "state/wallet.h"
#include "tests/support/blank_pictures.h"
#include "tests/support/tapped_screen.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/boxes.h"
#include "ui/base/loading.h"
#include "ui/base/textures.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/key_pads.h"

using namespace MsgBoxF;
using TxtF::getMsg;

namespace {

struct InputBoxes : testing::Test {
  InputBoxes() {
    PubF::TexPT_Dark_BG = blank("dark", 8, 8);
    NetProcessF::gNetStartWaitTime = 1'000'000;  // a request waits for its turn, far from any server
  }
  Phone phone;
  TappedScreen* screen = &phone.show<TappedScreen>();

  void open(int mode, const char* first = "", const char* second = "", const char* third = "") {
    Start_InputBox(mode, first, second, third);
    phone.run(0.4f);
  }
  void type(int field, const char* text) {  // counted from 1, as they stand on the screen
    std::vector<Rect> fields;
    for (const Drawn& drawn : Recording::drawn())
      if (drawn.kind == Drawn::field) fields.push_back(drawn.place);
    const Rect place = fields.at(std::size_t(field - 1));
    phone.tap(place.x + place.width - 5, place.y + 20);
    phone.type(text);
  }
  void type_all(const std::vector<const char*>& texts) {
    for (std::size_t i = 0; i < texts.size(); ++i) type(int(i) + 1, texts[i]);
  }
  void confirm() { phone.tap(phone.text("Confirm")); }

  // What the message over the box says, "" for none. It is answered.
  std::string told(const char* answer = "Confirm") {
    if (!gShowMsgBox) return "";
    phone.run(0.3f);
    phone.tap(phone.text(answer));
    phone.run(0.1f);
    return gMessage;
  }
  std::string request() {
    const std::string code = NetProcessF::gConnectType;
    NetProcessF::drop_requests();
    return code;
  }
};

}  // namespace

TEST_F(InputBoxes, GiveTheirTextsOnlyWhenTheyAreValidAndKeepWrongOnes) {
  struct Case {
    int mode;
    std::vector<const char*> typed;  // the last one lacks a character
    const char* missing;
    std::string fault;
  };
  const Case cases[] = {
      {Input::account, {"012345678", "Abcd123"}, "4", getMsg("User_InputPasswordError")},
      {Input::trainer_name, {"Ann"}, "a", getMsg("UserName_Invalid_3")},
      {Input::horse_name, {"Bay"}, "s", getMsg("HorseName_Invalid_3")},
      {Input::first_password, {"Abcd1234", "Abcd123"}, "4", getMsg("User_InputPasswordError")},
      {Input::new_password, {"Old12345", "Abcd1234", "Abcd123"}, "4", getMsg("User_InputPasswordError")},
  };
  for (const Case& c : cases) {
    std::string given;
    screen->ask_for_text(c.mode, {}, [&] { given = gInputBoxText[int(c.typed.size())]; });
    phone.run(0.4f);
    type_all(c.typed);
    confirm();
    EXPECT_EQ(told(), c.fault) << c.mode;
    EXPECT_EQ(gInputBoxResult, -1) << c.mode;
    type(int(c.typed.size()), c.missing);
    confirm();
    EXPECT_EQ(given, std::string(c.typed.back()) + c.missing) << c.mode;
    EXPECT_FALSE(CheckShowBox());
  }
}

// Phones add a blank behind each word.
TEST_F(InputBoxes, TakeABlankForNoPartOfAName) {
  std::string name;
  screen->ask_for_text(Input::horse_name, {}, [&] { name = gInputBoxText[1]; });
  phone.run(0.4f);
  type(1, "     \u3000");
  confirm();
  EXPECT_EQ(told(), getMsg("HorseName_Invalid_1"));
  type(1, " Leo ");
  confirm();
  EXPECT_EQ(told(), getMsg("HorseName_Invalid_3"));
  type(1, " II ");
  confirm();
  EXPECT_EQ(name, "Leo II");
}

TEST_F(InputBoxes, TakeThePhonesApostropheForAPlainOne) {
  for (const int mode : {Input::horse_name, Input::horse_comment}) {
    open(mode);
    type(1, "King’s Guard");
    confirm();
    EXPECT_EQ(told(), "") << mode;
    EXPECT_EQ(gInputBoxText[1], "King's Guard") << mode;
  }
}

// An order may not go out, or be refused. Once it is carried out, the box is given another name.
TEST_F(InputBoxes, OpenAgainWithWhatHasComeToNothingButNoPassword) {
  const auto ask_for = [&](int mode, const char* given) {
    screen->ask_for_text(mode, {given}, [] {});
    phone.run(0.4f);
    return std::string(gInputBoxText[1]);
  };
  ask_for(Input::horse_name, "Silver Moon");
  type(1, " II");
  confirm();
  EXPECT_EQ(ask_for(Input::horse_name, "Silver Moon"), "Silver Moon II");
  CloseInputBox();
  EXPECT_EQ(ask_for(Input::horse_name, "Silver Moon"), "Silver Moon");
  CloseInputBox();
  ask_for(Input::first_password, "");
  type_all({"Abcd1234", "Abcd1234"});
  confirm();
  EXPECT_EQ(ask_for(Input::first_password, ""), "");
}

TEST_F(InputBoxes, OfferWhatWasTypedForAHorseToNoOtherOfItsName) {
  for (const int row : {1, 2}) {
    PubF::gHOR.add();
    PubF::gHORID[row] = row;
    PubF::gHORName[row] = PubF::gHORComment[row] = "Comet";
  }
  for (void (*const ask_for)(int row) : {ask_for_horse_name, ask_for_horse_comment}) {
    ask_for(1);
    phone.run(0.4f);
    type(1, " II");
    confirm();
    request();
    ask_for(2);
    EXPECT_EQ(gInputBoxText[1], "Comet");
  }
}

// The game writes it in groups of three.
TEST_F(InputBoxes, TakeAPlayersIdWithItsBlanks) {
  RanchF::gRanch.add();
  BreedF::gBHO.add();
  BreedF::gSelectNewHorseArrNo = 1;
  PubF::gUSR_TransferHorse = 1;
  PubF::gGold = PubF::gCoin = PubF::gCredits = 1000;
  const struct {
    int mode, field;
    std::vector<const char*> typed;
    const char* button;
  } cases[] = {{Input::account, 1, {"100 000 000", "Abcd1234"}, "Confirm"},
               {Input::medals_to_player, 2, {"30", "100 000 000", "Abcd1234"}, "Confirm"},
               {Input::horse_to_player, 1, {"100 000 000"}, "10"},
               {Input::foal_to_player, 1, {"100 000 000"}, "3"}};
  for (const auto& [mode, field, typed, button] : cases) {
    open(mode);
    type_all(typed);
    phone.tap(phone.text(button));
    EXPECT_EQ(gInputBoxText[field], "100000000") << mode;
    EXPECT_NE(gMessage, getMsg("User_IDError")) << mode;
    drop_boxes();
    NetProcessF::drop_requests();
  }
}

TEST_F(InputBoxes, AnAccountIsRecoveredByItsPasswordOrTheSocialLogin) {
  open(Input::account, "12345");
  EXPECT_EQ(gInputBoxText[1], "");  // no whole id
  int kind = 0;
  screen->ask_for_text(Input::account, {"123456789"}, [&] { kind = gInputBoxResult; });
  phone.run(0.4f);
  EXPECT_EQ(gInputBoxText[1], "123456789");
  phone.tap(phone.text("Facebook"));
  EXPECT_EQ(kind, 2);
}

TEST_F(InputBoxes, AMessageOverTheBoxKeepsTheTouchFromItsFieldsAndButtons) {
  open(Input::trainer_name, "Anna");
  Start_MsgBox("Wait", 2);
  phone.run(0.3f);
  phone.tap(640, 285);
  phone.type("!");
  EXPECT_EQ(gInputBoxText[1], "Anna");
  Start_MsgBox("Log in again", 4);
  phone.run(0.6f);
  phone.tap(640, 375);  // where the Confirm of the box lies, under the text
  EXPECT_TRUE(gShowMsgBox);
  EXPECT_TRUE(gShowInputBox);
}

TEST_F(InputBoxes, SuggestANameWhereTrainersHaveChineseOnes) {
  PubF::TexLG_btn_random_dice = blank("dice", 43, 43);
  JockeyF::getJockeyList();
  MapF::gSelectRegion = 1;
  open(Input::trainer_name);
  EXPECT_FALSE(phone.picture("dice"));
  PubF::gLang = Language::chinese;
  phone.frame();
  phone.tap(phone.picture("dice"));
  EXPECT_EQ(PubF::Len(gInputBoxText[1]), 7);
}

TEST_F(InputBoxes, CutACommentByItsScript) {
  const std::pair<const char*, const char*> cases[] = {{"A fine fast horse", "A fine fast hor"},
                                                       {"Fast 快 horse", "Fast 快 h"}};
  for (const auto& [comment, kept] : cases) {
    open(Input::horse_comment, "", "Golden Arrow");
    EXPECT_TRUE(phone.text("Golden Arrow"));
    gInputBoxText[1].clear();
    type(1, comment);
    confirm();
    EXPECT_EQ(gInputBoxText[1], kept);
  }
}

TEST_F(InputBoxes, SendLettersWithoutForbiddenSigns) {
  open(Input::mail, "123456789", "Anna");
  EXPECT_TRUE(phone.text("Anna"));
  phone.tap(phone.text("Send"));
  EXPECT_EQ(request(), "") << "he has written nothing yet";
  type(1, "Yes/no");
  phone.tap(phone.text("Send"));
  EXPECT_EQ(told(), getMsg("InputCode_Invalid"));
  type(1, "\b\b\b\r!");
  phone.tap(phone.text("Send"));
  EXPECT_EQ(request(), "M03");
  EXPECT_EQ(gInputBoxText[1], "123456789");
  EXPECT_EQ(gInputBoxText[3], "Yes\r!");
  EXPECT_TRUE(gShowInputBox);  // the reply closes it, and the next one too

  open(Input::group_notice, "Race on Sunday");
  confirm();
  EXPECT_EQ(UserGroupF::gGroupChangeInfo_PrivateNotice, "Race on Sunday");
}

TEST_F(InputBoxes, ExchangeMedalsOnlyWhenThePlayerHasThemAndSaysSo) {
  PubF::gGold = 250;
  open(Input::medals_to_coins);
  const std::pair<const char*, std::string> refused[] = {{"", getMsg("GoldExchange_InputGold")},
                                                         {"0.5", getMsg("GoldExchange_InputGold")},
                                                         {"\b\b\b251", getMsg("User_NoGold", 250)}};
  for (const auto& [typed, fault] : refused) {
    type(1, typed);
    confirm();
    EXPECT_EQ(told(), fault);
  }
  type(1, "\b0");
  EXPECT_TRUE(phone.text("2500"));  // what he gets
  confirm();
  EXPECT_EQ(told("Cancel"), getMsg("GoldExchange_ConfirmCredits", 250, 2500));
  EXPECT_EQ(request(), "");
  EXPECT_EQ(gInputBoxText[1], "250");
  confirm();
  told();
  EXPECT_EQ(request(), "U24");
  EXPECT_EQ(gGoldChangeType, 1);
  EXPECT_EQ(gGoldChangeTotal, 250);
  EXPECT_TRUE(gShowInputBox);  // the reply closes it
}

TEST_F(InputBoxes, GiveMedalsWithAPasswordThatNobodyCanRead) {
  PubF::gGold = 250;
  open(Input::medals_to_player);
  type_all({"30", "012345678", "Abcdefgh12"});
  const auto holds = [](std::string_view text) { return text.find("Abcde") != text.npos; };
  EXPECT_TRUE(std::ranges::none_of(Recording::drawn(), holds, &Drawn::name));
  confirm();
  EXPECT_EQ(told(), getMsg("TransferGold_ConfirmCoin", 30, "012 345 678"));
  EXPECT_EQ(request(), "U23");
  EXPECT_TRUE(std::ranges::none_of(logged(), holds));
  EXPECT_EQ(gGoldTransferUserID, 12345678);
  EXPECT_EQ(gGoldTransferPWD, "Abcdefgh12");
  EXPECT_EQ(gGoldTransferTotal, 30);

  PubF::gUserID = 12345678;
  confirm();
  EXPECT_EQ(told(), getMsg("User_InputTransferUser"));
}

// As a Japanese keyboard may type them
TEST_F(InputBoxes, TakeWideDigitsAndLetters) {
  PubF::gGold = 250;
  open(Input::medals_to_player);
  type_all({"３０", "０１２ ３４５ ６７８", "Ａｂｃｄｅｆｇｈ１２"});
  confirm();
  EXPECT_EQ(told(), getMsg("TransferGold_ConfirmCoin", 30, "012 345 678"));
  EXPECT_EQ(request(), "U23");
  EXPECT_EQ(gGoldTransferUserID, 12345678);
  EXPECT_EQ(gGoldTransferPWD, "Abcdefgh12");
}

TEST_F(InputBoxes, GiveAHorseToAnotherPlayer) {
  RanchF::gRanch.add();
  RanchF::gRanchName[1] = "Golden Arrow";
  PubF::gUserID = 123456789;
  PubF::gCredits = PubF::gTransferHorseCredits;
  open(Input::horse_to_player);
  EXPECT_TRUE(phone.text("Golden Arrow"));
  const auto pay = [&] { phone.tap(phone.text("10")); };
  type(1, "12345678");
  pay();
  EXPECT_EQ(told("3"), getMsg("RanchTransfer_Open"));  // the first time he buys the right to
  EXPECT_EQ(request(), "B18");

  PubF::gUSR_TransferHorse = 1;
  pay();
  EXPECT_EQ(told(), getMsg("User_IDError"));
  type(1, "9");
  pay();
  EXPECT_EQ(told(), getMsg("User_InputTransferUser"));
  type(1, "\b8");
  pay();
  EXPECT_EQ(request(), "B03");
  EXPECT_EQ(RanchF::gTransferToUserID, "123456788");
  PubF::gCredits -= 1;
  pay();
  EXPECT_EQ(told(), getMsg("User_NoCredits", PubF::gCredits));
  EXPECT_EQ(request(), "");
  EXPECT_FALSE(gShowInputBox) << "it would hide the shop";

  BreedF::gBHO.add();
  BreedF::gSelectNewHorseArrNo = 1;
  PubF::gCoin = PubF::gTransferBornHorseCoin;
  open(Input::foal_to_player);
  type(1, "123456788");
  phone.tap(phone.text("3"));
  EXPECT_EQ(request(), "C09");
}

TEST_F(InputBoxes, PayAGroupByRank) {
  for (const int position : {9, 0, 0, 0, 5})
    UserGroupF::gGroupMember_Position[UserGroupF::gGroupMember.add()] = position;
  UserGroupF::gGroupInfo_Gold = 1299;
  open(Input::group_payment);
  confirm();
  EXPECT_EQ(told(), getMsg("Group_InputCreditsorCoin"));

  phone.tap(1000, 210);  // the last field: coins
  for (const char* const key : {"1", "2", "3", "4", "5", "6", "7", "8"}) phone.tap(phone.text(key));
  EXPECT_TRUE(phone.text("1234567"));
  EXPECT_FALSE(phone.text("12345678"));
  phone.tap(phone.text("OK"));
  EXPECT_EQ(gInputBoxText[3], "1234567");

  gInputBoxText[1] = "100";
  phone.frame();
  EXPECT_TRUE(phone.text("1300") && phone.text(TxtF::Group_GoldNoenough) && phone.text(TxtF::Group_CreditsNoenough));
  EXPECT_FALSE(phone.text(TxtF::Group_CoinNoenough));
  confirm();
  EXPECT_EQ(told(), getMsg("Group_GoldNotEnough", 1299));
  UserGroupF::gGroupInfo_Gold = 1300;
  UserGroupF::gGroupInfo_Credits = 1234567 * 13;
  confirm();
  EXPECT_EQ(request(), "N12");
  EXPECT_EQ(UserGroupF::gGroupLeaderPaidMember_Credits, 1234567);
}

TEST_F(InputBoxes, TheKeyboardTypesIntoACopyOfTheField) {
  PubF::Texbox_close_1[6] = blank("clear", 46, 46);
  open(Input::group_payment);
  gInputBoxText[1] = "old";
  const auto tap_keys = [&](std::initializer_list<const char*> keys) {
    for (const char* const key : keys) phone.tap(phone.text(key));
  };
  KeyPads::open(KeyPads::letters, 1, 5);
  phone.frame();
  tap_keys({"x", "CAPS", "Y"});
  EXPECT_TRUE(phone.text("oldxY"));
  phone.tap(1210, 250);  // its cross
  EXPECT_FALSE(KeyPads::shown());
  EXPECT_EQ(gInputBoxText[1], "old");

  KeyPads::open(KeyPads::letters, 1, 5);
  phone.frame();
  phone.tap(phone.picture("clear"));
  tap_keys({"Q", "W", "OK"});
  EXPECT_EQ(gInputBoxText[1], "QW");
}

TEST_F(InputBoxes, ShowNoHintUnderTheCaret) {
  const auto hints = [] { return std::ranges::count(Recording::drawn(), "Click to insert", &Drawn::name); };
  open(1);
  EXPECT_EQ(hints(), 2);
  type(2, "");
  EXPECT_EQ(hints(), 0);
}
