// The office: its shelf, the details, the record and the secretaries.
#include "account/trophy_shelf.h"
#include "content/scenes/office.h"
#include "engine/world/object.h"
#include "ranking/lists.h"
#include "server/championships.h"
#include "state/career.h"
#include "state/identity.h"
#include "state/race_table.h"
#include "state/views.h"
#include "state/wallet.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/dialogs/input_box.h"
#include "ui/frame/frame.h"

namespace {

using namespace PubF;
using Names = std::vector<std::string>;

void has_password(server::Player& player) { player.own_password = true; }

struct Office : GameTest {
  void turn_page(int way) { tap(1000 + 130 * float(way), 160); }

  // Takes them off the shelf, slot by slot. The hidden patterns go first, as they have the same names.
  static Names take_trophies() {
    Names by_slot(UserInfoF::shelf_slots);
    for (const char* name : {"Cup11", "Cup10", "Cup09", "Cup08", "Cup03", "Cup02", "Cup04", "Cup05"})
      while (Object cup = scene_root().find_optional(name)) {
        for (int slot = 1; slot <= UserInfoF::shelf_slots; ++slot)
          if (cup.shown() && glm::length(cup.position() - UserInfoF::getWinCupPos(slot)) < 0.001f)
            by_slot[std::size_t(slot - 1)] += name + 3;
        cup.destroy();
      }
    return by_slot;
  }
};

TEST_F(Office, ShowsTheTitlesOfTheLogin) {
  log_in_at("UserInfo", [](server::World& world, server::Player& player) {
    server::far_along(world, player);
    has_password(player);
    world.titles = {{.event = 9, .winner = player.id},
                    {.event = 4, .winner = player.id},
                    {.event = 9, .count = 1, .winner = player.id}};
  });
  see("far_along");
  EXPECT_FALSE(sees("Ann Other"));  // the shelf is seen first
  EXPECT_FALSE(find_object("Book002").shown());
  tap(ButUserDetail);
  see("details");
  EXPECT_TRUE(sees("Ann Other"));
  EXPECT_EQ(take_trophies(), (Names{"08", "08", "02", "", "", "", "", "", "", ""}));
  EXPECT_LT(glm::length(UserInfoF::getWinCupPos(1) - Vec3(-5.55f, 1.9f, 2.2f)), 0.001f);
  EXPECT_LT(glm::length(UserInfoF::getWinCupPos(10) - Vec3(-5.55f, 0.865f, 0.28f)), 0.001f);
}

TEST_F(Office, ShowsTheTitlesOfTheSeasonThatHasJustEnded) {
  log_in(has_password);
  change_account([](server::World& world, server::Player& player) {
    for (const int event : {server::top_trainer, server::top_horse})
      world.titles.push_back({.event = event, .region = player.region, .winner = player.id});
  });
  jump(std::chrono::hours(4));
  until([] { return bool(gURG_Fresh); });
  go_to("UserInfo");
  EXPECT_EQ(take_trophies(), (Names{"04", "05", "", "", "", "", "", "", "", ""}));
}

TEST_F(Office, SharesAFullShelfAmongTheKinds) {
  log_in_at("Gift", has_password);
  const struct {
    std::array<std::int64_t, 8> won;
    Names shelf;
  } cases[] = {{{2, 1, 1, 2, 1, 1, 1, 1}, {"11", "11", "10", "09", "08", "08", "03", "02", "04", "05"}},
               {{5, 4, 3}, {"11", "11", "11", "11", "10", "10", "10", "10", "09", "09"}},
               {{-3, 0, 1, 0, 0, 0, 0, INT64_MAX}, {"09", "05", "05", "05", "05", "05", "05", "05", "05", "05"}}};
  UserInfoF::gShowUserRecord = 0;
  for (const auto& [won, shelf] : cases) {
    std::tie(gUserGroupG1Champ, gUserGroupChamp, gUserWorldTopTrainer, gUserTopGoldChamp, gUserWorldTopHorse,
             gUserNoofG1Champ, gUserRegionTopTrainer, gUserRegionTopHorse) = std::tuple_cat(won);
    go_to("UserInfo");
    see("shelf");
    EXPECT_EQ(take_trophies(), shelf);
    go_to("Gift");
  }
}

TEST_F(Office, OfANewcomerHasBooksAndRemindsHimOfAPasswordOnce) {
  log_in_at("UserInfo", {}, japanese);
  read(TxtF::getMsg("User_SetPassword"));
  see("empty");
  EXPECT_TRUE(find_object("Book003_1").shown());
  EXPECT_TRUE(sees("100 000 00"));
  EXPECT_FALSE(MsgBoxF::gShowMsgBox);
}

TEST_F(Office, TellsTheRecordOnThreePages) {
  log_in_at("UserInfo", has_password);
  gUserINT = 701, gURG_Lost = 702, gUserFCLost = 703;
  gURG_SpecialList = "0912";
  RaceF::gRSE_Type[1][1] = 1, RaceF::gRSE_Type[1][2] = 2;
  gURG_CurRecord = "Z1Z4B9K23";
  gURG_RaceCount = RaceF::gRAICount;
  RaceF::gRaceClass[1][2] = 7;
  wait(1);
  see("career");
  EXPECT_TRUE(sees("701") && sees("702") && sees("s2"));
  EXPECT_FALSE(sees("s1") || sees("s9") || sees("s0"));

  turn_page(1);
  see("season");
  const auto lists = [&](int slot) {
    return std::ranges::any_of(Recording::drawn(), [&](const Drawn& drawn) {
      return drawn.name == RaceF::gRaceDesc[1][slot] && drawn.place.x > 800 && drawn.place.y > 300;
    });
  };
  EXPECT_TRUE(lists(2) && lists(4) && lists(5));
  EXPECT_FALSE(lists(1) || lists(3));
  EXPECT_TRUE(sees_picture("PT_icon_Fourth") && sees("11") && sees("20"));
  --gURG_RaceCount;
  wait(0.1f);
  EXPECT_FALSE(lists(2));

  turn_page(-1);
  turn_page(-1);
  see("medal_races");
  EXPECT_TRUE(sees("703"));
}

TEST_F(Office, PagesBothRankingsToTheirEnd) {
  log_in_at("UserInfo", [](server::World& world, server::Player& player) {
    server::far_along(world, player);
    has_password(player);
    world.titles.clear();
  });
  for (const auto& [kind, top] :
       {std::pair{ranking::Kind::UserWorldRank, 330.0f}, {ranking::Kind::UserRegionRank, 420.0f}}) {
    tap(323, top);
    settle();
    see("ranking");
    const ranking::Standings& list = ranking::standings({kind});
    ASSERT_FALSE(list.rows.empty());
    EXPECT_TRUE(sees(list.rows[0].user_name));
    const auto scroll = [&] {
      phone->drag({640, 680}, {640, 130}, 2);
      settle();
    };
    for (int drags = 0; list.cursor != 0 && drags < 100; ++drags) scroll();
    EXPECT_EQ(list.cursor, 0);
    const int replies = list.replies;
    for (int drags = 0; drags < 8; ++drags) scroll();
    EXPECT_EQ(list.replies, replies);
    tap(kind == ranking::Kind::UserWorldRank ? 1205 : 1045, 33);
  }
}

TEST_F(Office, LetsOneButtonThroughInTheLesson) {
  log_in_at("Gift");
  gNewUser = 8201;
  gIOSFuncDisable = gUserGroupChamp = 1;  // neither may hide that button
  go_to("UserInfo");
  see("lesson");
  in_vain().tap(ButGirl);
  EXPECT_FALSE(sees(TxtF::Login_SelectGirl));
  tap_picture("UG_btn_edit");
  EXPECT_EQ(gNewUser, 0);
  EXPECT_EQ(MsgBoxF::gInputBoxMode, Input::first_password);
}

TEST_F(Office, UnlocksASecretaryOnceAndKeepsTheChoice) {
  sign_up([](server::Player& player) {
    has_password(player);
    player.secretary_points = 100;
  });
  earlier_run([&] {
    log_in_at("UserInfo");
    tap(ButGirl);
    see("secretaries");
    tap(TxtF::gUpgradeGirl);
    choose(2);
    settle();
    tap(TxtF::gUpgradeGirl);
    read(TxtF::getMsg("UserUpdateGirl_NotenoughPoint"));
    tap(third_secretary);
    in_vain().tap(1000, 200);  // the fourth is still locked
    tap(TxtF::But_Confirm);
    EXPECT_EQ(gGold, 95);
  });
  log_in_at("UserInfo");
  EXPECT_EQ(std::tuple(gGirlNo, gMaxGirlNo, gGirlPoint, gGold), std::tuple(3, 3, 0, 95));
  gMaxGirlNo = 8;
  tap(ButGirl);
  EXPECT_FALSE(sees(TxtF::gUpgradeGirl));
}

TEST_F(Office, AsksForNoSecretaryWithoutMedals) {
  log_in_at("UserInfo", has_password);
  gGirlPoint = 100;
  tap(ButGirl);
  gGold = 4;
  tap(TxtF::gUpgradeGirl);
  choose(2);
  is_told(TxtF::getMsg("User_NoGold", 4));
}

}  // namespace
