// The group requests field by field, with replies that the stand-in has no part in.
#include "groups/championships.h"
#include "groups/members.h"
#include "groups/requests.h"
#include "net/kit.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"

using namespace UserGroupF;
using TxtF::getMsg;
using Numbers = std::vector<std::int64_t>;

namespace {

// Each field is its offset plus `base`, but for the position.
void add_numbered(Record& reply, int fields, int base, int position_at, int position) {
  for (int offset = 0; offset < fields; ++offset) reply.add(offset == position_at ? position : base + offset);
}

Record refusal_with_group(int number) {
  Record reply = Record().add("E").add(number);
  add_numbered(reply, 41, 100, 1, 8);
  return reply;
}

// Their ids are 100, 200, ...
Record members(const std::vector<int>& positions) {
  Record reply = Record().add("").add(positions.size());
  for (int base = 0; const int position : positions) add_numbered(reply, 68, base += 100, 3, position);
  return reply;
}

Numbers all_of(const Results& r) {
  return {r.wins.international, r.wins.g1, r.wins.g2, r.wins.g3, r.first, r.second, r.third, r.fourth, r.lost};
}

Numbers nine_from(std::int64_t first) {
  Numbers numbers;
  while (numbers.size() < 9) numbers.push_back(first++);
  return numbers;
}

Numbers order() {
  Numbers rows;
  for (int place = 1; place <= member_count(); ++place) rows.push_back(gGroupMember_SortNo[place]);
  return rows;
}

struct GroupRequests : GameTest {
  void SetUp() override { log_in_at("Gift"); }
  void answer(RequestCode code, const Record& reply) {
    server.say(reply.text(), 1);
    NetProcessF::start_request(code);
    settle();
  }
};

// For those that the stand-in does not know
void read_as(void (*reader)(Reply&), const Record& fields) {
  Reply reply(Record().add("").text() + fields.text());
  reader(reply);
}

}  // namespace

TEST_F(GroupRequests, ReadTheRecordOfAGroup) {
  gGroupInfo_GroupMemberRefresh = true;
  answer("N11", refusal_with_group(2));
  read(getMsg("Group_ChangeGroup"));
  const GroupInfo& group = gGroupInfo;
  EXPECT_EQ((Numbers{PubF::gGRPID, PubF::gGRPPosition, group.leader.id, group.region, group.level, group.members,
                     group.most_members, group.applicants, gGroupInfo_WorldRank, group.season_points, group.recruits,
                     gGroupInfo_Gold, gGroupInfo_Credits, gGroupInfo_Coin}),
            (Numbers{100, 8, 102, 105, 106, 108, 109, 110, 111, 121, 132, 134, 135, 136}));
  EXPECT_EQ(group.leader.name + group.name + group.founded + group.notice, "103104107133");
  EXPECT_EQ(all_of(group.record), nine_from(112));
  EXPECT_EQ(all_of(group.season), nine_from(122));
  EXPECT_EQ(gUserGroupInfo, GroupView::information);
  EXPECT_FALSE(gGroupInfo_GroupMemberRefresh) << "the members are those of the group before";
}

TEST_F(GroupRequests, ReadMembersAndKeepOrderAndSelectionValid) {
  answer("N08", members({0, 9, 1}));
  const MemberDetails his = gGroupMember_Details[2];
  EXPECT_EQ(gGroupMember_UserName[2], "202");
  EXPECT_EQ((Numbers{his.region, his.silks.body.style, his.silks.sleeves.color0, his.silks.cap.color2,
                     his.career.international, his.career.g3, his.region_trainer, his.region_horse, his.world_trainer,
                     his.world_horse, his.season_points}),
            (Numbers{204, 205, 210, 216, 217, 220, 221, 222, 223, 224, 234}));
  EXPECT_EQ(all_of(his.for_group), nine_from(225));
  EXPECT_EQ(all_of(his.season), nine_from(235));
  EXPECT_EQ((Numbers{his.given.gold, his.received.gold, his.given.credits, his.received.credits, his.given.coin,
                     his.received.coin}),
            (Numbers{262, 263, 264, 265, 266, 267}));

  const std::pair<int, Numbers> orders[] = {
      {1, {2, 3, 1}}, {2, {3, 2, 1}}, {3, {2, 3, 1}}, {4, {3, 2, 1}}, {5, {3, 2, 1}}};
  for (const auto& [figures, rows] : orders) {
    gField_Group_Record = figures;
    answer("N08", members({0, 9, 1}));
    EXPECT_EQ(order(), rows) << figures;
  }
  gSelectGroupMember = 3;
  DeleteGroupMemberList(100);
  EXPECT_EQ(order(), (Numbers{2, 1}));
  answer("N08", members({}));
  EXPECT_EQ(gSelectGroupMember, 0);
  answer("N08", members({9}));
  EXPECT_EQ(gSelectGroupMember, 1);
}

TEST_F(GroupRequests, KeepTheMembersWhenAReplyIsDamaged) {
  answer("N08", members({9, 0}));
  const struct {
    Record damaged;
    TxtF::Key message;
  } replies[] = {{members({9, 10}), "Sys_DataTransferError_Later"},
                 {Record().add("").add(1'000'000), "Sys_DataTransferError"}};  // counts as lost: he may try again
  for (const auto& [damaged, message] : replies) {
    const ExpectedFault fault("request N08");
    answer("N08", damaged);
    read(getMsg(message));
    EXPECT_EQ(order(), (Numbers{1, 2}));
  }
}

TEST_F(GroupRequests, TellEachRefusal) {
  struct Told {
    int number;
    TxtF::Key message;
  };
  const struct {
    RequestCode code;
    std::vector<Told> messages;
  } requests[] = {{"N02", {{3, "Group_Exists"}, {4, "Group_Create3G1"}, {5, "Group_NameExists"}}},
                  {"N03",
                   {{1, "Group_NotInviteMember"},
                    {2, "Group_MemberFull"},
                    {3, "Group_Exists"},
                    {4, "Group_InviteAlready"},
                    {5, "Group_InviteMemberFull"}}},
                  {"N05",
                   {{1, "Group_LeaderAcceptNew"},
                    {2, "Group_UserAddOtherGroup"},
                    {3, "Group_MemberFull"},
                    {4, "Group_QuitAlready"},
                    {5, "Group_ChangeGroup"},
                    {6, "Group_UserinGroup"},
                    {7, "User_UserIDNotFound"}}},
                  {"N07", {{1, "Group_LeaderDeleteNew"}, {2, "Group_QuitAlready"}, {3, "Group_ChangeGroup"}}},
                  {"N12",
                   {{3, "Group_PaidRight"},
                    {6, "Group_CreditsNotEnough"},
                    {7, "Group_CoinNotEnough"},
                    {8, "Group_GoldNotEnough"}}}};
  for (const auto& [code, messages] : requests)
    for (const auto& [number, message] : messages) {
      answer(code, Record().add("E").add(number).add(number).add(1));
      read(getMsg(message, number));
    }
  EXPECT_EQ((Numbers{gGroupInfo_Credits, gGroupInfo_Coin, gGroupInfo_Gold}), (Numbers{6, 7, 8}));
}

TEST_F(GroupRequests, LearnFromRefusalsWhoHasGoneAndWhatThePlayerIs) {
  answer("N08", members({9, 8, 0}));
  gGroupMember_UserID[1] = PubF::gUserID;
  server.say(Record().add("E").add(4).text(), 1);
  PrepareChangePosition({300, "Cleo"}, Position::senior);
  read(getMsg("Group_MemberQuitAlready", "Cleo"));
  EXPECT_EQ(gGroupInfo.members, 2);
  answer("N13", Record().add("E").add(3).add(1));
  read(getMsg("Group_ChangeLeaderRight"));
  EXPECT_EQ((Numbers{PubF::gGRPPosition, gGroupMember_Position[1]}), (Numbers{1, 1}));
  EXPECT_EQ(order(), (Numbers{2, 1}));
}

TEST(GroupChallenges, TakeSixOfEachSideAndNobodyElse) {
  Record reply = Record().add(77).add(1000).add(5).add(11).add("Ours").add(22).add("Theirs").add(9);
  for (int base = 0; const int group : {11, 33, 22, 11, 11, 11, 11, 11, 11})
    add_numbered(reply, 14, base += 100, 0, group);
  read_as(NetProcessF::Result_GroupChampFightDetail, reply);
  const auto& [ours, theirs] = gChampFightDetail.sides;
  EXPECT_EQ((Numbers{gChampFightDetail.credits, gChampFightDetail.coin}), (Numbers{1000, 5}));
  EXPECT_EQ(ours.team.size(), 6u);
  ASSERT_EQ(theirs.team.size(), 1u);
  EXPECT_EQ((Numbers{theirs.team[0].id, theirs.team[0].points}), (Numbers{301, 304}));
  EXPECT_EQ(all_of(theirs.team[0].results), nine_from(305));
}
