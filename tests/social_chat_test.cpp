// The chat window with its three tabs, friends, and the change of room.
#include <algorithm>

#include "net/pump.h"
#include "server/computer.h"
#include "server/groups.h"
#include "social/bubbles.h"
#include "social/chat.h"
#include "social/friends.h"
#include "state/friends.h"
#include "state/groups.h"
#include "state/open.h"
#include "tests/support/bare_client.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/social.h"
#include "ui/dialogs/modal_box.h"
#include "ui/frame/frame.h"

using namespace ChatF;
using namespace std::chrono_literals;
using server::accepted;
using server::Encoded;

namespace {

struct Chat : GameTest {
  void begin(const Prepare& prepare = {}, Language language = english) {
    log_in_at("Gift", prepare, language);
    open();
  }
  void open() {
    tap(PubF::ButChat);
    rest();
  }
  void rest() {  // until the polls that are due have run
    for (int i = 0; i < 3; ++i) settle();
  }
  void tap_tab(std::string_view picture) {
    tap_picture(picture);
    rest();
  }
  void post(std::string_view text) {
    fill(1, text);
    tap_picture("btn_msg_send");
    settle();
  }
  void answer(RequestCode code, const Record& reply) {
    server.say(reply.text(), 1);
    NetProcessF::start_request(code);
    settle();
  }

  // Another person, who speaks to the same server
  void add_rival() {
    rival = server.world([](server::World& world) { return server::sign_up(world, "Rival", 1); });
  }
  Fields rival_asks(std::string_view code, const auto&... own) {
    const BareClient client{server, &rival, *server::time_of(PubF::DateToStr(device_now())), ++transactions};
    return client.ask(code, own...);
  }

  // The reply holds his own alone.
  void post_behind_a_line_he_has_not_seen() {
    server.be_contrary();
    begin();
    add_rival();
    rival_asks("MSG1", 1, "", "Rival", "Will you sell me Ace?");
    wait(1.5f);
    post("Good luck all");
  }

  static int times_said(std::string_view text) {
    return int(std::ranges::count_if(shown_channel().bubbles, [&](const Bubble& one) { return one.lines[0] == text; }));
  }
  static std::vector<std::string> friends_shown() {
    std::vector<std::string> names;
    for (const int index : FriendF::gFriend_SortNo) names.push_back(FriendF::gFriend[index].name);
    return names;
  }
  int requests_in(float seconds) {
    int started = 0;
    for (; seconds > 0; seconds -= 0.25f) {
      wait(0.25f);
      started += NetProcessF::quiet_request_runs();
      until([] { return !NetProcessF::quiet_request_runs(); });
    }
    return started;
  }

  server::Player rival;
  int transactions = 0;
};

}  // namespace

TEST_F(Chat, APostAppearsOnceOnTheRightEvenIfItsReplyIsLost) {
  begin(server::far_along);
  server.misbehave(server::Fault::hang_up, 1);
  post("Hello 大家好 こんにちは");
  is_told(TxtF::getMsg("Sys_DataTransferError"));
  confirm();
  settle();
  see("posted");
  EXPECT_GT(phone->text("Hello")->place.x, 800);
  EXPECT_TRUE(sees(TxtF::Chat_AllowSpeak1 + "16"));
  requests_in(13);
  EXPECT_TRUE(sees(TxtF::Chat_AllowSpeak1 + "3"));
  requests_in(3);
  EXPECT_FALSE(sees(TxtF::Chat_AllowSpeak2));
  EXPECT_EQ(times_said("Hello 大家好 こんにちは"), 1);
  for (const std::string& line : logged())
    EXPECT_TRUE(line.find("48656C6C6F") == line.npos && line.find(PubF::gPWD) == line.npos) << line;

  post("Good night");
  tap_picture("btn_delete");
  confirm();
  requests_in(11);
  EXPECT_FALSE(sees("Hello") || sees("Good night"));
}

TEST_F(Chat, APostThatArrivedUnheardLeavesTheField) {
  begin();
  server.misbehave(server::Fault::hang_up, 1);
  post("Anybody here?");
  is_told(TxtF::getMsg("Sys_DataTransferError"));
  cancel();
  EXPECT_EQ(gInputText, "Anybody here?");
  requests_in(11);
  EXPECT_EQ(std::pair(times_said("Anybody here?"), gInputText), std::pair(1, std::string()));
}

TEST_F(Chat, NothingIsMissedWhenTheReplyToAPostHoldsThePostAlone) {
  post_behind_a_line_he_has_not_seen();
  EXPECT_EQ(times_said("Will you sell me Ace?"), 0);
  gInputText = "Good luck all";  // once more
  requests_in(11);
  EXPECT_EQ(gInputText, "Good luck all");
  see("both");
  ASSERT_EQ(std::pair(times_said("Good luck all"), times_said("Will you sell me Ace?")), std::pair(1, 1));
  EXPECT_LT(phone->text("Ace")->place.y, phone->text("Good luck all")->place.y) << "in the order of the talk";
}

TEST_F(Chat, DeletingTakesNothingThatHeHasNotSeen) {
  post_behind_a_line_he_has_not_seen();
  tap_picture("btn_delete");
  confirm();
  requests_in(11);
  EXPECT_EQ(std::pair(times_said("Good luck all"), times_said("Will you sell me Ace?")), std::pair(0, 1));
}

TEST_F(Chat, AnotherPersonsLineComesByItselfOrRaisesTheBadge) {
  begin({}, japanese);
  add_rival();
  rival_asks("MSG1", 1, "", "Impostor", "Anybody here?");
  requests_in(11);
  EXPECT_TRUE(sees("Anybody here?"));
  EXPECT_FALSE(sees("Impostor"));

  gInputRefreshInterval = 100;
  phone->press(700, 300);
  phone->move(700, 340);
  phone->frame();
  EXPECT_GT(gInputRefreshInterval, 4000) << "who scrolls is reading";
  const float held = phone->text("Anybody here?")->place.y;
  rival_asks("MSG1", 1, "", "Rival", "Are you there?");
  requests_in(6);
  EXPECT_EQ(times_said("Are you there?"), 1);
  EXPECT_FLOAT_EQ(phone->text("Anybody here?")->place.y, held);
  phone->release();

  phone->drag({700, 120}, {700, 560});
  requests_in(2);
  rival_asks("MSG1", 1, "", "Rival", "Still there?");
  requests_in(11);
  see("scrolled_up");
  EXPECT_FALSE(sees("Still there?"));
  EXPECT_GE(room_channel().new_messages, 1);
  tap_picture("CH_btm_lastest_msg");
  EXPECT_TRUE(sees("Still there?"));
  EXPECT_EQ(room_channel().new_messages, 0);
}

TEST_F(Chat, WhatOthersWriteStaysInItsBubble) {
  begin();
  room_channel() = {};
  const std::string forged = "STM~Chat_NoRoom~", codes =
                                                     "a\x1f"
                                                     "b\x04"
                                                     "c\x1e"
                                                     "8d\r\r\re\xff";
  Record reply = accepted();
  server::add(reply, "202405201205101", 5, Encoded{std::string(500, 'N')}, std::string(50000, 'W'));
  server::add(reply, "202405201205102", 6, Encoded{codes}, Encoded{codes});
  server::add(reply, "202405201205591", 6, "Six", forged);
  server::add(reply, "202405201206001", 6, "Six", "Next minute");
  server::add(reply, "", 6, "Six", "Without a date");
  server::add(reply, "202405201206002", 0, "", forged);
  server::add(reply, "202405201206003", 7, "Cut short");
  answer("MSG2", reply);
  see("hostile");
  const std::vector<Bubble>& bubbles = room_channel().bubbles;
  ASSERT_EQ(bubbles.size(), 5u);
  EXPECT_LT(bubbles[0].lines.size(), 50u);
  EXPECT_LE(bubbles[0].width, 600);
  EXPECT_EQ(bubbles[1].lines, std::vector<std::string>{"abcd   e\uFFFD"});
  EXPECT_EQ(bubbles[2].lines[0], forged);
  EXPECT_EQ(bubbles[4].lines[0], "Chatroom closed.");
  EXPECT_EQ(bubbles[2].top - bubbles[1].top, 75 - 6);
  EXPECT_TRUE(bubbles[2].continues && !bubbles[1].continues && !bubbles[3].continues);
  EXPECT_EQ(room_channel().last_stamp, "202405201206002");
}

TEST_F(Chat, FetchesTheTalkAtOnceAfterWhatItGaveWayTo) {
  log_in_at("Gift", server::far_along);
  server.misbehave(server::Fault::silence, 1, "MSG2");
  tap(PubF::ButChat);
  until([&] { return server.bodies().back().starts_with("MSG2"); });
  wait(1);  // it slides in
  tap_tab("btn_friend");
  EXPECT_FALSE(room_channel().bubbles.empty());
}

TEST_F(Chat, ARefusingServerIsNeitherHammeredNorGivenUp) {
  log_in_at("Gift");
  server.say(server::refused(1).text());
  open();
  see("empty");
  const int asked = requests_in(25);
  EXPECT_GE(asked, 2);
  EXPECT_LE(asked, 4);
  server.say("", 0);
  requests_in(12);
  EXPECT_FALSE(room_channel().bubbles.empty());
  EXPECT_FALSE(gRoomUsers.empty());

  tap(640, 690);
  EXPECT_FALSE(gShowChat);
  gUserRoomNo = 0;
  tap(PubF::ButChat);
  EXPECT_EQ(requests_in(12), 0) << "without a room there is nothing to ask for";
}

TEST_F(Chat, LeavesThePlayerAloneWhileTheMessageServerIsGone) {
  begin();
  for (const server::Fault fault : {server::Fault::hang_up, server::Fault::silence}) {
    server.misbehave(fault, 1000);
    int polls = 0;
    for (float seconds = 0; seconds < 90; seconds += 0.25f) {
      const bool polled = NetProcessF::quiet_request_runs();
      phone->frame(0.25f);
      polls += !polled && NetProcessF::quiet_request_runs();
      ASSERT_FALSE(NetProcessF::gNetProcessStart || MsgBoxF::CheckShowBox()) << "after " << seconds << " s";
    }
    EXPECT_EQ(polls, 1) << "after a lost one it rests";
    server.misbehave(server::Fault::none);
    in_vain().tap(640, 120);
    EXPECT_GT(requests_in(11), 0) << "until he does something";
  }
}

TEST_F(Chat, ListsTheUsersByTheirHonours) {
  begin();
  Record reply = accepted(3);
  server::add(reply, 11, "Winner", "fb", 0, 90, 0, 91, 92, 33, 44);
  server::add(reply, 12, "Regional", "fb", 0, 90, 21, 91, 92, 1, 55);
  server::add(reply, 13, "Worldly", "fb", 1, 0, 0, 0, 0, 0, 0);
  server::add(reply, 0, 90, 22, 91, 92);
  answer("MSG3", reply);
  see("honours");
  std::vector<std::int64_t> ids;
  for (const social::Trainer& user : gRoomUsers) ids.push_back(user.id);
  EXPECT_EQ(ids, (std::vector<std::int64_t>{13, PubF::gUserID, 12, 11}));
  EXPECT_EQ(gRoomUsers[3].international, 33);
  EXPECT_EQ(gRoomUsers[3].g1, 44);

  const ExpectedFault fault("request MSG3");
  answer("MSG3", accepted(2'000'000'000));
  is_told(TxtF::getMsg("Sys_DataTransferError"));
  EXPECT_EQ(gRoomUsers.size(), 4u);
}

TEST_F(Chat, FriendsAreAskedAcceptedAndRemoved) {
  begin(server::far_along);
  tap_tab("btn_friend");
  add_rival();
  rival_asks("F03", PubF::gUserID);
  PubF::gFriendRequest = 1;  // the news of it makes the list stale
  tap(640, 690);
  open();
  see("friends");
  const auto is_online = [](int index) { return FriendF::gFriend[index].online; };
  EXPECT_TRUE(FriendF::gFriend[0].online);
  EXPECT_TRUE(std::ranges::is_partitioned(FriendF::gFriend_SortNo, is_online));

  tap_tab("btn_friend_add_request");
  see("requests");
  tap(490, 182);  // refuses the first
  confirm();
  settle();
  tap(TxtF::Friend_ConfirmInvite);
  settle();
  EXPECT_TRUE(account().friend_requests.empty());
  EXPECT_EQ(account().friends.back(), rival.id);
  EXPECT_EQ(PubF::gUserFriend, 6);
  EXPECT_EQ(PubF::gUserAddFriend, 0);
  tap(1095, 82);
  rest();

  Record two = accepted(2);
  server::add(two, 1, 123, "fb", "Away", 3, "1", 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9, 9);
  server::add(two, 1, rival.id, "fb", "Rival", 2, "1", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0);
  answer("F01", two);
  requests_in(11);
  EXPECT_EQ(friends_shown(), (std::vector<std::string>{PubF::gUserName, "Rival", "Away"}));
  tap_picture_beside("icon_friend_reduce", "Rival");
  confirm();
  rest();
  EXPECT_FALSE(sees("Rival"));
  EXPECT_EQ(rival_asks("F01").num(1), 1) << "only the request that every new player finds";
}

TEST_F(Chat, AComputerTrainerAcceptsAfterAWhile) {
  begin();
  for (const char* const tab : {"btn_friend", "btn_chat_room"}) tap_tab(tab);  // so his list is known
  const social::Trainer asked = gRoomUsers[0];
  for (const auto& told : {TxtF::getMsg("Friend_RequestSuccess", asked.name), TxtF::getMsg("Friend_AlreadyAdd2")}) {
    tap(260, 166);
    confirm();
    read(told);
    rest();
  }
  for (const char* const tab : {"btn_friend", "btn_chat_room"}) tap_tab(tab);  // too early
  jump(2min);
  rest();
  tap_tab("btn_friend");
  EXPECT_EQ(std::ranges::count(friends_shown(), asked.name), 1);

  tap_tab("btn_mail");
  tap_picture("PT_icon_email");
  see("letter");
  fill(2, "Thanks");  // the first field is the chat's, below it
  confirm();
  read(TxtF::getMsg("Mail_SendSuccess"));

  change_account([](server::Player& player) { player.friends.clear(); });  // the other one has ended it
  jump(5min);
  rest();
  FriendF::gAddFriend_UserID = PubF::CStr(asked.id);
  FriendF::Prepare_FriendRequest();
  read(TxtF::getMsg("Friend_RequestSuccess", asked.name));
}

TEST_F(Chat, ReadsEachFieldOfFriendsAndExplainsRefusals) {
  log_in_at("Gift");
  Record reply = accepted(2);
  server::add(reply, 0, 21, 22, "fb", Encoded{"請求"}, 23, 24, 25, 26);
  server::add(reply, 1, 1, "fb", Encoded{"朋友"}, 2, "13", 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15);
  answer("F01", reply);
  const auto figures = [](const social::Trainer& t) {
    return std::vector<std::int64_t>{t.id,
                                     t.room,
                                     t.international,
                                     t.g1,
                                     t.g2,
                                     t.g3,
                                     t.first,
                                     t.second,
                                     t.third,
                                     t.fourth,
                                     t.lost,
                                     t.region_top_trainer,
                                     t.world_top_trainer};
  };
  EXPECT_EQ(figures(FriendF::gFriend[1]), (std::vector<std::int64_t>{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14}));
  EXPECT_EQ(figures(FriendF::gRequesters[0]), (std::vector<std::int64_t>{21, 22, 23, 24, 25, 26, 0, 0, 0, 0, 0, 0, 0}));
  FriendF::gFriend[1].online = true;
  answer("F01", reply);
  EXPECT_TRUE(FriendF::gFriend[1].online) << "until the chat has asked anew";

  const auto ask_for = [&](std::int64_t id, const std::string& told) {
    FriendF::gAddFriend_UserID = PubF::CStr(id);
    FriendF::Prepare_FriendRequest();
    read(told);
  };
  ask_for(PubF::gUserID, TxtF::getMsg("Friend_IDError"));
  ask_for(1, TxtF::getMsg("Friend_AlreadyFriend", "朋友"));
  ask_for(77, TxtF::getMsg("Friend_IDNotFound"));
  server.say(server::refused(2).add(2).text(), 1);
  ask_for(78, TxtF::getMsg("Friend_Full", 2));
  ask_for(79, TxtF::getMsg("Friend_IDNotFound"));  // asked all the same: the limit may have grown
}

TEST_F(Chat, TheGroupHasItsOwnTalk) {
  log_in_at("Gift", server::far_along);
  using namespace UserGroupF;
  open();
  tap_tab("btn_organization");
  post("For members only");
  see("group");
  EXPECT_TRUE(sees("For members only"));
  EXPECT_TRUE(sees(TxtF::Group_Grade[9]));
  EXPECT_TRUE(gGroupOnline_Fresh);

  const int last = gGroupMember_SortNo[3];
  tap_picture_beside("PT_icon_email", TxtF::Group_Grade[0]);
  enter({"Well ridden"});
  read(TxtF::getMsg("Mail_SendSuccess"));
  EXPECT_EQ(server.world([](server::World& world) { return world.dues.back().computer; }), gGroupMember_UserID[last]);
  rest();
  tap_tab("btn_chat_room");
  EXPECT_FALSE(sees("For members only"));

  tap_tab("btn_history_cup");
  EXPECT_TRUE(sees(TxtF::Chat_RoomRecordPrev));
  EXPECT_EQ(requests_in(12), 0) << "nothing is polled under a panel";
}

TEST_F(Chat, FindsTheGroupThatHasTakenHimIn) {
  begin();
  change_account(
      [](server::World& world, server::Player& player) { join(world, world.groups.begin()->second, player.id); });
  tap_tab("btn_organization");
  see("taken in");
  EXPECT_TRUE(sees(TxtF::Group_Chat) && sees(TxtF::Group_Grade[0]));
  EXPECT_EQ(shown_scene(), "Gift");
}

TEST_F(Chat, ChangingRoomAndBackShowsTheOldLinesOnce) {
  log_in();
  open();
  tap_picture("btn_organization");
  read(TxtF::getMsg("Group_NoAttend"));
  post("See you");
  const auto enter_room = [&](std::string_view tab) {
    rest();
    tap(640, 30);
    tap(PubF::ButRoom);
    arrive("RoomList");
    tap(tab);
    see("rooms");
    tap_picture("btn_machine_enter");
    arrive("MainScr");
    open();
  };
  const std::int64_t first_user = gRoomUsers[0].id;
  enter_room(TxtF::Room_Privale);
  EXPECT_EQ(gUserRoomNo, 3);
  EXPECT_NE(gRoomUsers.at(0).id, first_user);
  EXPECT_EQ(times_said("See you"), 0);
  enter_room(TxtF::Room_NewUser);
  EXPECT_EQ(times_said("See you"), 1);
}

TEST_F(Chat, LampsTellHowFullARoomIs) {
  log_in_at("Gift");
  answer("U19", accepted(0, 5, 101, 1, 5, 102, 1, 6, 103, 1, 25, 104, 1, 26, 201, 2, 30, 0));
  arrive("RoomList");
  see("lamps");
  const auto lamps = [](std::string color) {
    return std::ranges::count(Recording::drawn(), "machine_indicate_" + color, &Drawn::name);
  };
  EXPECT_EQ((std::array{lamps("green"), lamps("yellow"), lamps("red")}), (std::array<std::ptrdiff_t, 3>{9, 4, 1}));
  EXPECT_FALSE(sees(TxtF::Room_Privale));
  change_account([](server::Player& player) { player.room = 3; });
  tap(TxtF::Room_Random);
  arrive("Gift");
  EXPECT_EQ(account().room, 1);
}
