// The mailbox: fetching, reading, answering, deleting, and what the phone keeps of it.
#include <algorithm>

#include "net/pump.h"
#include "server/computer.h"
#include "server/mail.h"
#include "social/mailbox.h"
#include "state/identity.h"
#include "state/mail.h"
#include "state/notices.h"
#include "storage/mail.h"
#include "storage/save_data.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/social.h"
#include "ui/base/language.h"

using namespace MailF;
using namespace std::chrono_literals;
using server::Mail;

namespace {

const server::Id pen_friend = server::computer_id(3, 1);

Prepare mails(std::vector<std::string> texts) {
  return [=](server::World& world, server::Player& player) {
    for (const std::string& text : texts)
      send_mail(world, {.receiver = player.id, .sender = pen_friend, .type = Mail::personal, .title = text});
    send_mail(world, {.receiver = player.id, .sender = pen_friend, .type = Mail::group, .title = "To the group"});
  };
}

struct Mailbox : GameTest {
  void fetch() {
    NetProcessF::start_request("M01");
    settle();
    arrive("Mail");
  }
  void open(int place) {
    tap(500, 100 * float(place));
    settle();
  }
  static std::string welcome() { return replaced(TxtF::getMsg("Welcome_Email_Title"), "\r", ""); }
};

}  // namespace

TEST_F(Mailbox, AMailIsReadAndAnswered) {
  server.set_clock_ahead(8 * 3600);
  log_in_at("Gift",
            mails({"Shall we meet at the sales tomorrow? I have my eye on a grey colt by a champion.", "こんにちは"}));
  fetch();
  EXPECT_FALSE(sees("To the group"));
  EXPECT_FALSE(sees(TxtF::Mail_DeleteAll));
  open(1);
  see("personal");
  tap_picture("btn_mail_reply");
  enter({"Gladly"});
  read(TxtF::getMsg("Mail_SendSuccess"));
  jump(3min);
  fetch();
  EXPECT_TRUE(sees("2" + TxtF::Mail_Min)) << "in any time zone";
  EXPECT_LT(phone->text("See you at the races")->place.y, 120) << "the newest first";

  tap(TxtF::Mail_SystemMail);
  EXPECT_FALSE(sees_picture("btn_delete"));
  open(1);
  see("system");
  EXPECT_FALSE(sees_picture("btn_mail_reply"));
  tap_picture("icon_FB");
  EXPECT_EQ(Recording::opened().back(), LangF::gFacebookLink);
}

// To a computer trainer, who keeps no letters but answers each, and to a person
TEST_F(Mailbox, ALetterStaysInItsBoxUntilItHasArrivedAndArrivesOnce) {
  server::Id person = 0;
  log_in_at("Gift", [&](server::World& world, server::Player& player) {
    person = server::sign_up(world, "Eve", 1).id;
    for (const server::Id sender : {pen_friend, person})
      send_mail(world, {.receiver = player.id, .sender = sender, .type = Mail::personal, .title = "Shall we meet?"});
  });
  fetch();
  for (const int place : {1, 2}) {
    open(place);
    tap_picture("btn_mail_reply");
    server.misbehave(server::Fault::hang_up, 1, "M03");
    enter({"Gladly"});
    is_told(TxtF::getMsg("Sys_DataTransferError"));
    cancel();
    see("kept");
    EXPECT_TRUE(sees("Gladly"));
    tap(TxtF::Mail_Send);
    read(TxtF::getMsg("Mail_SendSuccess"));
    EXPECT_FALSE(sees("Gladly"));
  }
  server.world([&](server::World& world) {
    EXPECT_EQ(std::ranges::count(world.dues, pen_friend, &server::Due::computer), 1);
    EXPECT_EQ(std::ranges::count(world.mails, person, &Mail::receiver), 2) << "the welcome, and his";
    send_mail(world, {.receiver = PubF::gUserID, .sender = person, .type = Mail::personal, .title = "And tomorrow?"});
  });
  tap_picture("btn_mail_reply");
  enter({"Gladly"});
  read(TxtF::getMsg("Mail_SendSuccess"));
  server.world([&](server::World& world) {
    EXPECT_EQ(std::ranges::count(world.mails, person, &Mail::receiver), 3) << "the same words are an answer again";
  });
}

TEST_F(Mailbox, SurvivesARestartAsItWasAndFollowsTheLanguage) {
  const std::string forgery =
      "x\x1f"
      "0\x1f\x1f"
      "888888888\x1f\x04 STM~Chat_NoRoom~";
  sign_up(mails({forgery}));
  earlier_run([&] {
    log_in_at("Gift");
    fetch();
    tap(TxtF::Mail_SystemMail);
    open(1);
    SaveDataF::DataSave();
  });
  log_in_at("Gift", {}, japanese);
  ASSERT_EQ(gMAS.size(), 4);
  EXPECT_EQ(PubF::gUTF8ToStr(gMASTitle[2]), forgery);
  EXPECT_EQ(gMASFromUserID[2], pen_friend);
  fetch();
  EXPECT_EQ(gMAS.size(), 4);
  EXPECT_EQ(gMASStatus[1], was_read) << "it has not come again";
  open(1);
  see("japanese");
  EXPECT_EQ(PubF::gLang, japanese);
  EXPECT_TRUE(sees(welcome()));

  ++PubF::gUserID;
  LoadMailFromPP();
  EXPECT_EQ(gMAS.size(), 0) << "another player sees none of them";
  EXPECT_EQ(PubF::gLastMailSysNo + PubF::gLastMailUserNo + PubF::gLastMailGroupNo, 0);
  see("empty");
}

TEST_F(Mailbox, KeepsTheAgeOfItsMailsWhenThePhonesClockIsTurned) {
  sign_up(mails({"Shall we meet?"}));
  earlier_run([&] {
    log_in_at("Gift");
    fetch();
    SaveDataF::DataSave();
  });
  Phone::now += -8h + 2min;
  server.set_clock_ahead(8 * 3600);
  log_in_at("Gift");
  fetch();
  EXPECT_TRUE(sees("2" + TxtF::Mail_Min));

  const std::string by_phone = PubF::DateToStr(device_now() - 2min);  // as it was kept once
  const int row = gMAS.add();
  gMASID[row] = 99;
  SaveDataF::SaveKey("MD99", Record().add(0).add(by_phone).add(1).add(2).add("Once").text());
  SaveDataF::getMailSystemDetail(row);
  EXPECT_EQ(gMASDateTime[row], PubF::DateToStr(PubF::getCurDateTime() - 2min));
}

TEST_F(Mailbox, DeletingTheReadOnesLeavesTheRest) {
  std::vector<std::string> texts;
  for (int number = 1; number <= 45; ++number) texts.push_back("Letter " + two_digits(number));
  log_in_at("Gift", mails(texts));
  fetch();
  ASSERT_EQ(gMAS.size(), 1 + 47) << "three pages";
  tap(TxtF::Mail_SystemMail);
  open(1);
  tap(TxtF::Mail_UserMail);
  std::erase_if(texts, [&](const std::string& text) { return !sees(text); });
  std::ranges::sort(texts, {}, [&](const std::string& text) { return phone->text(text)->place.y; });
  for (const int place : {1, 2, 4}) open(place);
  see("many");
  tap_picture("btn_delete");
  EXPECT_FALSE(sees(texts.at(3)));
  tap(TxtF::Mail_DeleteAll);
  confirm();
  is_told(TxtF::getMsg("Mail_ConfirmDelete"));
  confirm();
  settle();
  EXPECT_FALSE(sees(texts[0]) || sees(texts[1]));
  EXPECT_TRUE(sees(texts[2]));
  LoadMailFromPP();
  fetch();
  EXPECT_EQ(gMAS.size(), 1 + 44);
}

TEST_F(Mailbox, TakesInWhatComesWhileItIsOpen) {
  std::vector<std::string> texts;
  for (int number = 1; number <= 12; ++number) texts.push_back("Letter " + two_digits(number));
  log_in_at("Gift", mails(texts));
  fetch();
  const auto come = [&](const std::string& text) {
    change_account(mails({text}));
    jump(4min);
    until([&] { return gMASTitle[gMAS.size() - 2] == PubF::gStrToUTF8(text); });
    wait(0.1f);
  };
  come("At the top");
  see("top");
  EXPECT_TRUE(sees("At the top"));

  phone->press(500, 100);
  come("Under his finger");
  phone->release();
  const std::string opened = gMASTitle[gMailSystemArrNo];
  EXPECT_EQ(opened, PubF::gStrToUTF8("At the top"));

  phone->drag({500, 600}, {500, 200});
  wait(2);
  const std::string in_view = phone->text("Letter")->name;
  const float before = phone->text(in_view)->place.y;
  come("Above");
  see("scrolled");
  EXPECT_FLOAT_EQ(phone->text(in_view)->place.y, before);
  EXPECT_EQ(gMASTitle[gMailSystemArrNo], opened);
}

TEST_F(Mailbox, PagesWithoutEndComeToOne) {
  log_in_at("Gift", mails({"Behind an empty page"}));
  server.say(server::accepted(1, 1, 2, 0, 0).text(), 1);
  fetch();
  EXPECT_TRUE(sees("Behind an empty page"));
  server.say(server::accepted(1, 0, 0, 0, 0).text());
  fetch();
  const ExpectedFault fault("request M01");
  server.say(server::accepted(1, 0, 0, 0, 1, 5, -60, 99, 1, "Again", 0, 0, "").text());
  NetProcessF::start_request("M01");
  read(TxtF::getMsg("Sys_DataTransferError_Later"));
  EXPECT_TRUE(sees("Again"));
}
