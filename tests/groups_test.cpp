// The group scene as a player uses it: founding, joining, and running a group.
#include <algorithm>

#include "groups/group.h"
#include "groups/members.h"
#include "net/pump.h"
#include "ranking/lists.h"
#include "server/computer.h"
#include "server/groups.h"
#include "state/career.h"
#include "state/connection.h"
#include "state/wallet.h"
#include "tests/support/game_test.h"
#include "tests/support/tour.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/groups.h"
#include "ui/base/loading.h"
#include "ui/dialogs/input_box.h"
#include "ui/frame/frame.h"

using namespace UserGroupF;
using TxtF::getMsg;

namespace {

// Three GI wins, and no group
void deserves_a_group(server::World& world, server::Player& player) {
  const server::Id horse = server::horse_for(world, player, server::Place::stable, "Ace").id;
  for (const int count : {1, 2, 3})
    world.runs.push_back(
        {.key = {1, {count, 10}}, .player = player.id, .horse = horse, .region = 1, .closed = true, .place = 1});
  player.wallet.coin = 20;
}

// Computer trainers of these positions, taken from their own groups
Prepare leads(std::vector<int> positions) {
  return [=](server::World& world, server::Player& player) {
    world.groups.clear();
    server::Group& his = server::found_group(world, player, "Early Birds");
    for (int i = 0; const int position : positions) {
      server::join(world, his, server::computer_id(i % 6 + 1, i));
      his.members.back().position = position;
      ++i;
    }
    his.applicants = {server::computer_id(2, 19), server::computer_id(3, 19)};
    his.funds = {.credits = 5000, .coin = 300, .gold = 100};
  };
}

struct Groups : GameTest {
  static constexpr Point accept{970, 305};
  void open() {
    PrepareUserGroupList();
    arrive("UserGroup");
    settle();
  }
  void visit(const Prepare& prepare, Language language = english) {
    log_in_at("Gift", prepare, language);
    open();
  }
  void go_back() {
    phone->press_back();
    arrive("Gift");
  }
  void show_members() {
    tap_picture("btn_race_card");
    settle();
  }
  void select(int row) { tap(gGroupMember_UserName[row]); }
  int sent(std::string_view code) {
    return int(std::ranges::count_if(server.bodies(), [&](const std::string& body) { return body.starts_with(code); }));
  }
  server::Group own_group() {
    return server.world([](server::World& world) { return *world.group_of(PubF::gUserID); });
  }
  std::string offered() {
    std::string letters;
    const std::pair<char, std::string> buttons[] = {{'x', TxtF::Group_Delete},      {'m', TxtF::Group_DownNormal},
                                                    {'d', TxtF::Group_DownSenior},  {'s', TxtF::Group_UpSenior},
                                                    {'v', TxtF::Group_UpSubLeader}, {'l', TxtF::Group_ChangeLeader}};
    phone->frame();
    for (const auto& [letter, caption] : buttons)
      if (sees(caption)) letters += letter;
    return letters;
  }
};

struct GroupViews : Groups, testing::WithParamInterface<Player::Language> {};

}  // namespace

TEST_F(Groups, AreFoundedOnceThoughTwoRepliesAreLost) {
  visit(deserves_a_group);
  see("directory");
  PubF::gUserG1 = 2;
  tap_picture("btn_organization_establish");
  read(getMsg("Group_Create3G1"));

  ranking::load({ranking::Kind::GroupNoofG1});  // he has looked at the others
  settle();
  PubF::gUserG1 = 3;
  server.misbehave(server::Fault::hang_up, 2);
  tap_picture("btn_organization_establish");
  enter({"Early Birds"});
  read(getMsg("Group_CreateSuccess"));
  see("founded");
  EXPECT_TRUE(sees("Early Birds") && sees("1/10") && sees("2024/05/20") && sees(TxtF::Group_LeaderPaid));
  EXPECT_EQ(PubF::gCoin, 0);
  EXPECT_EQ(account().wallet.coin, 0);
  EXPECT_EQ(own_group().id, PubF::gGRPID);
  settle();
  EXPECT_NE(gGroupInfo_WorldRank, 0) << "only the server knows it";

  tap_picture("btn_history_cup");
  settle();
  EXPECT_EQ(
      std::ranges::count(ranking::standings({ranking::Kind::GroupNoofG1}).rows, PubF::gGRPID, &ranking::Row::group), 1);
  phone->press_back();
  phone->frame();
  tap_picture("btn_organization_join_request");
  settle();
  see("no applicants");
  phone->press_back();
  server.world([](server::World& world) { world.group_of(PubF::gUserID)->applicants = {server::computer_id(2, 19)}; });
  jump(std::chrono::minutes(1));
  tap_picture("btn_organization_join_request");
  settle();
  EXPECT_FALSE(sees(TxtF::List_Empty)) << "somebody has asked to join since";
  phone->press_back();
  phone->frame();
  tap_picture("btn_organization_disband");
  is_told(getMsg("Group_LeaderQuit"));
  confirm();
  arrive("Gift");
  open();
  EXPECT_EQ(sent("N01"), 3);
  EXPECT_FALSE(sees("Early Birds"));
}

TEST_F(Groups, TakeInWhoAsksAndAreFetchedAnewOnlyForNewsOrAfterHalfAnHour) {
  visit({});
  const auto come_again_after = [&](int minutes) {
    go_back();
    jump(std::chrono::minutes(minutes));
    open();
    return sent("N01");
  };
  EXPECT_EQ(come_again_after(29), 1);
  EXPECT_EQ(come_again_after(2), 2);

  const std::string name = gGroupList.at(1).name;
  tap(1165, 200);
  read(getMsg("Group_InviteSend"));
  EXPECT_FALSE(sees(name));
  EXPECT_EQ(come_again_after(0), 3) << "too early";
  EXPECT_EQ(come_again_after(2), 4) << "he may have been taken in since";
  see("joined");
  EXPECT_TRUE(sees(name));
  for (const char* const picture : {"btn_organization_join_request", "UG_btn_edit", "btn_setting_on"})
    EXPECT_FALSE(sees_picture(picture)) << picture;
  EXPECT_FALSE(sees(TxtF::Group_LeaderPaid));

  go_back();
  PubF::gGroupMsg = 1;
  open();
  EXPECT_EQ(sent("N01"), 5);
  EXPECT_EQ(PubF::gGroupMsg, 0);
}

TEST_F(Groups, ShowWhatARaceHasBroughtAtTheNextLook) {
  log_in([](server::World& world, server::Player& player) {
    far_along(world, player);
    world.group_of(player.id)->applicants.clear();  // for whom the page is asked for each time
  });
  const Stop &page = stop_named("UserGroup"), &result = stop_named("HorseResult");
  for (const Stop* const stop : {&page, &result, &page, &page}) {
    approach(*this, *stop);
    stop->enter(*this);
    leave(*this, *stop);
  }
  EXPECT_EQ(sent("N01"), 2);
  EXPECT_EQ(gGroupInfo_Credits, own_group().funds.credits);
}

TEST_F(Groups, KeepTheirSettingsOverARestart) {
  sign_up(leads({0}));
  earlier_run([&] {
    visit({});
    tap_picture("UG_btn_edit");
    enter({"Race on Sunday"});
    read(getMsg("Group_ChangeInfoSuccess"));
    tap_picture("btn_setting_on");
    read(getMsg("Group_ChangeInviteOpen_2"));
  });
  visit({});
  EXPECT_TRUE(sees("Race on Sunday"));
  EXPECT_TRUE(sees_picture("btn_setting_off"));
}

TEST_F(Groups, AcceptAndRefuseApplicantsAndPayEveryMember) {
  visit(leads({8, 1}));
  tap_picture("btn_organization_join_request");
  settle();
  const std::string name = gGroupRequest.at(1).name;
  const int limit = std::exchange(gGroupInfo.most_members, 3);
  tap(accept);
  read(getMsg("Group_MemberFull", 3));
  EXPECT_EQ(sent("N05"), 0);
  gGroupInfo.most_members = limit;
  tap(accept);
  read(getMsg("Group_RequestAcceptSuccess", name));
  tap(1070, 245);
  settle();
  EXPECT_TRUE(gGroupRequest.empty() && own_group().applicants.empty());
  phone->press_back();
  phone->frame();
  EXPECT_TRUE(sees("4/"));

  const server::Goods before = own_group().funds;
  tap(TxtF::Group_LeaderPaid);
  settle();
  for (int field = 1; field <= 3; ++field) MsgBoxF::gInputBoxText[field] = std::to_string(field);
  see("payment");
  EXPECT_EQ(gGroupLeaderPaidMember_TotalGold, 10 + 5 + 2 + 1);
  confirm();
  read(getMsg("Group_PaidSuccess"));
  EXPECT_EQ((std::array{gGroupInfo_Gold, gGroupInfo_Coin, gGroupInfo_Credits}),
            (std::array{before.gold - 18, before.coin - 36, before.credits - 54}));
  for (const bool fetched_anew : {false, true}) {
    gGroupInfo_GroupMemberRefresh = !fetched_anew;
    PrepareMemberList(true);
    settle();
    const Money got = gGroupMember_Details[2].received;
    EXPECT_EQ((std::array{got.gold, got.coin, got.credits}), (std::array<std::int64_t, 3>{5, 10, 15}));
  }
  phone->press_back();
  go_back();
  settle();
  EXPECT_TRUE(sees("Early Birds")) << "his own part waits among his gifts";
}

TEST_F(Groups, DoNotCountWhoHasLeftWhenSomebodyJoins) {
  visit(leads({8, 1}));
  server.world([](server::World& world) { world.group_of(PubF::gUserID)->members.pop_back(); });
  tap_picture("btn_organization_join_request");
  settle();
  tap(accept);
  cancel();
  phone->press_back();
  show_members();
  phone->press_back();
  phone->frame();
  EXPECT_TRUE(sees("3/"));
}

TEST_F(Groups, PayNobodyByAListThatHasNotCome) {
  visit(leads({8, 1}));
  gGroupInfo_GroupMemberRefresh = false;  // somebody has been accepted
  for (const bool comes : {false, true}) {
    if (!comes) server.misbehave(server::Fault::hang_up, 1, "N08");
    tap(TxtF::Group_LeaderPaid);
    if (!comes) {
      is_told(getMsg("Sys_DataTransferError"));
      cancel();
    }
    settle();
    EXPECT_EQ(MsgBoxF::gInputBoxMode, comes ? int{Input::group_payment} : 0);
  }
}

TEST_F(Groups, LeaveOpenWhatHeOpensWhileTheyAreRenewed) {
  visit(leads({8, 1}));
  for (const char* const button : {"btn_race_card", "btn_help"}) {
    jump(std::chrono::minutes(31));
    server.world([&](server::World&) {  // the answer waits
      for (int frames = 0; frames < 300 && !NetProcessF::quiet_request_runs(); ++frames) phone->frame();
      tap_picture(button);
      phone->frame();
    });
    const GroupView opened = gUserGroupInfo;
    EXPECT_NE(opened, GroupView::information) << button;
    until([] { return !NetProcessF::quiet_request_runs(); });
    EXPECT_TRUE(gGroup_Fresh) << "it has come";
    EXPECT_EQ(gUserGroupInfo, opened) << button;
    phone->press_back();
    settle();
  }
}

TEST_F(Groups, PayTheirMembersOnceWhenAllRepliesAreLost) {
  visit(leads({8, 1}));
  const server::Goods before = own_group().funds;
  tap(TxtF::Group_LeaderPaid);
  settle();
  MsgBoxF::gInputBoxText[1] = "1";
  phone->run(0.2f);
  server.misbehave(server::Fault::hang_up, 3, "N12");
  confirm();
  is_told(TxtF::getMsg("Sys_DataTransferError"));
  cancel();
  read(TxtF::getMsg("Sys_InDoubt"));
  arrive("MainScr");
  EXPECT_FALSE(MsgBoxF::gShowInputBox) << "it would pay again";
  EXPECT_LT(own_group().funds.gold, before.gold);
}

TEST_F(Groups, OfferWhatBothPositionsAllow) {
  visit(leads({8, 1, 0}));
  show_members();
  const std::pair<int, std::array<const char*, 4>> by_position[] = {
      {9, {"", "xmdl", "xmv", "xsv"}}, {8, {"", "", "xm", "xs"}}, {1, {"", "", "", ""}}};
  for (const auto& [own, buttons] : by_position)
    for (int row = 1; row <= 4; ++row) {
      PubF::gGRPPosition = own;
      gSelectGroupMember = row;
      EXPECT_EQ(offered(), buttons[row - 1]) << own << " on row " << row;
    }
}

TEST_F(Groups, CheckWinsAndQuotasWithoutARequest) {
  visit(leads({8, 8, 8, 0}));
  show_members();
  select(5);
  Results& his = gGroupMember_Details[5].for_group = {.wins = {.g1 = 9}, .first = 2};
  tap(TxtF::Group_UpSubLeader);
  read(getMsg("Group_SubLeaderWin10G1"));
  tap(TxtF::Group_UpSenior);
  read(getMsg("Group_SeniorWin3Races"));
  his = {.wins = {.g1 = 10}, .first = 3};
  tap(TxtF::Group_UpSubLeader);
  read(getMsg("Group_NoofSubLeader"));
  tap(TxtF::Group_UpSenior);
  cancel();
  EXPECT_EQ(sent("N23"), 0);

  select(2);
  tap(TxtF::Group_DownSenior);
  is_told(getMsg("Group_ChangePositionDown", gGroupMember_UserName[2], TxtF::Group_Grade[1]));
  confirm();
  read(getMsg("Group_ChangePosFinish", gGroupMember_UserName[2], TxtF::Group_Grade[1]));
  select(5);
  tap(TxtF::Group_UpSubLeader);
  confirm();
  read(getMsg("Group_ChangePosFinish", gGroupMember_UserName[5], TxtF::Group_Grade[8]));
  EXPECT_EQ(own_group().members.at(4).position, 8);
  phone->press_back();
  phone->frame();
  settle();
  EXPECT_EQ(sent("N01"), 2) << "his points count from now on";
}

TEST_F(Groups, ExpelAndHandOver) {
  visit(leads({8, 0}));
  ranking::load({ranking::Kind::GroupNoofG1});
  settle();
  tap_picture("btn_organization_disband");
  read(getMsg("Group_LeaderQuitMemberFirst"));
  show_members();
  const std::string heir = gGroupMember_UserName[2], expelled = gGroupMember_UserName[3];
  select(3);
  tap(TxtF::Group_Delete);
  confirm();
  read(getMsg("Group_LeaderQuitMemberSuccess", expelled));
  EXPECT_FALSE(sees(expelled));
  EXPECT_EQ(gSelectGroupMember, 2);

  tap(TxtF::Group_ChangeLeader);
  confirm();
  read(getMsg("Group_NewLeader", heir));
  EXPECT_EQ(offered(), "");
  EXPECT_EQ(gGroupMember_SortNo[1], 2);
  phone->press_back();
  phone->frame();
  EXPECT_TRUE(sees(heir) && sees("2/") && sees_picture("UG_btn_edit"));
  EXPECT_FALSE(sees(TxtF::Group_LeaderPaid) || sees_picture("btn_setting_on"));
  settle();
  EXPECT_EQ(sent("N01"), 2) << "its score is another without him";
  tap_picture("btn_history_cup");
  settle();
  EXPECT_TRUE(sees(heir)) << "the ranking names who leads it now";
}

TEST_F(Groups, LeaveTheSceneWhenThePlayerHasReadThatHeIsOut) {
  visit(leads({0}));
  server.world([](server::World& world) { world.groups.clear(); });
  tap(TxtF::Group_LeaderPaid);
  settle();
  MsgBoxF::gInputBoxText[1] = "1";
  confirm();
  is_told(getMsg("Group_QuitAlready"));
  EXPECT_EQ(LoadingBoxF::gLoadingScene, "");
  read(getMsg("Group_QuitAlready"));
  arrive("Gift");
  EXPECT_EQ(MsgBoxF::gInputBoxMode, 0);
}

TEST_F(Groups, SayWhatHasBecomeOfHimWhenAButtonIsRefused) {
  visit(leads({8}));
  server.world([](server::World& world) { world.groups.clear(); });
  tap_picture("btn_organization_join_request");
  read(getMsg("Sys_Refused"));
  read(getMsg("Group_QuitAlready"));
  see("expelled");
  EXPECT_EQ(gUserGroupInfo, GroupView::directory);

  change_account([](server::World& world, server::Player& player) { server::found_group(world, player, "New"); });
  for (const bool has_one : {true, false}) {
    go_back();
    PubF::gGroupMsg = 1;
    open();
    see("at home");
    if (!has_one) read(getMsg("Group_QuitAlready"));
    server.world([](server::World& world) { world.groups.clear(); });
  }
}

TEST_F(Groups, TellWhoWritesInTheirChatThatHeIsOut) {
  visit(leads({0}));
  tap(PubF::ButChat);
  settle();
  server.world([](server::World& world) { world.groups.clear(); });
  fill(1, "Good morning");
  tap_picture("btn_msg_send");
  settle();
  read(getMsg("Group_QuitAlready"));
  EXPECT_FALSE(sees(TxtF::Group_Chat));
}

TEST_F(Groups, ShowEachMemberInHisOwnSilksAndWriteToTheOneWhoIsTapped) {
  visit(leads({0, 1, 8}));
  show_members();
  phone->run(0.2f);
  EXPECT_EQ(std::ranges::count(Recording::drawn(), "shirt", &Drawn::name), 4);
  const auto shirt = [](int row) {
    return read_pixels(PubF::small_shirt(PubF::Prepare_UserShirtTexture(gGroupMember_Details[row].silks))).rgba;
  };
  EXPECT_NE(shirt(2), shirt(3));
  tap_picture_beside("PT_icon_email", gGroupMember_UserName[gGroupMember_SortNo[4]]);
  enter({"Well ridden"});
  settle();
  // A computer trainer keeps no mail, but will answer it.
  EXPECT_EQ(server.world([](server::World& world) { return world.dues.back().computer; }),
            gGroupMember_UserID[gGroupMember_SortNo[4]]);
}

TEST_F(Groups, ListTheirMembersInTheChat) {
  visit(leads({0, 8}));
  tap(PubF::ButChat);
  settle();
  see("chat");
  EXPECT_TRUE(sees(gGroupMember_UserName[2]) && sees(gGroupMember_UserName[3]));
  EXPECT_EQ(gUserGroupInfo, GroupView::information);
}

TEST_F(Groups, ShowWhatOthersWroteWithoutColoursAndCutShort) {
  const std::string hostile = "Eve\0368\r\037" + std::string(5000, 'W'), shown = "Eve " + std::string(34, 'W');
  visit([&](server::World& world, server::Player& player) {
    server::Player& other = server::sign_up(world, hostile, 1);
    server::Group& group = server::found_group(world, other, hostile);
    group.private_notice = hostile;
    server::join(world, group, player.id);
  });
  see("page");
  EXPECT_EQ((std::array{gGroupInfo.name, gGroupInfo.leader.name, gGroupMember_UserName[1]}),
            (std::array{shown, shown, shown}));
  EXPECT_EQ(gGroupInfo.notice, "Eve\r" + std::string(194, 'W'));
}

TEST_P(GroupViews, AllOpenAndClose) {
  visit(
      [](server::World& world, server::Player& player) {
        server::far_along(world, player);
        server::Group& his = *world.group_of(player.id);
        for (int i = 0; i < 8; ++i) server::join(world, his, server::computer_id(i % 5 + 2, 16 + i / 5));
        his.members.back().position = server::Member::senior;
        for (const int event : {5, 8, 19, 22, 22})
          world.titles.push_back({.event = event, .winner = his.members[1].id});
      },
      GetParam());
  see("page");
  tap_picture("btn_organization_cup");
  wait(1);
  see("record");
  in_vain().tap(940, 615);  // where the button of the payment lies under it
  EXPECT_EQ(MsgBoxF::gInputBoxMode, 0);
  tap_picture("btn_organization_cup");

  const auto look_and_close = [&](const char* step, const std::string& text) {
    settle();
    see(step);
    EXPECT_TRUE(sees(text)) << step;
    phone->press_back();
    phone->frame();
    EXPECT_TRUE(sees(TxtF::Group_CreateDate)) << step;
  };
  tap_picture("btn_organization_join_request");
  look_and_close("applicants", TxtF::Group_RequestTrainer);
  tap_picture("btn_history_cup");
  look_and_close("ranking", TxtF::Group_Asset);
  tap_picture("btn_help");
  tap(345, 270);
  look_and_close("help", "Lv. " + std::to_string(gGroupInfo.level + 1));

  show_members();
  gSelectGroupMember = 2;
  phone->run(0.4f);
  for (const TxtF::Label* title :
       {&TxtF::Group_Title1, &TxtF::Group_Title2, &TxtF::Group_Title3, &TxtF::Group_Title4, &TxtF::Group_Title5}) {
    see("members");
    EXPECT_TRUE(sees(*title));
    tap(940, 85);
  }
  look_and_close("members again", TxtF::Group_Title1);
}
INSTANTIATE_TEST_SUITE_P(In, GroupViews, testing::Values(Player::english, Player::japanese));
