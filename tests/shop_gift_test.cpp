// The gift box: what its list and its panel show, and what a claim does.
#include "core/record.h"
#include "net/pump.h"
#include "server/goods.h"
#include "shop/gifts.h"
#include "state/notices.h"
#include "state/wallet.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/textures.h"

namespace {

struct Gift {
  int credits = 0, coin = 0, gold = 0;
  std::array<int, 8> foods{};
  int coupons = 0, event = 0;
  std::string message{}, sender{};
};

const std::vector<Gift> some_gifts{
    {1200, 30, 4, {1, 2, 3, 4, 5, 6, 7, 8}, 9, 0, "Hidden behind the sender", "Anna"},
    {.foods = {11, 12, 13}, .event = 1005},
    {.credits = 500, .coupons = 2, .message = "Thank you for your patience during last night's long maintenance"},
    {.coin = 5, .event = 1},
    {.gold = 1, .event = 2'000'000}};

struct GiftBox : GameTest {
  // Each was given an hour ago, and lasts for three days.
  void open(const std::vector<Gift>& gifts) {
    Record reply = Record().add("").add(gifts.size());
    for (int id = 700; const Gift& gift : gifts) {
      reply.add(++id).add(-3600).add(3 * 86400).add(gift.credits).add(gift.coin).add(gift.gold);
      for (const int food : gift.foods) reply.add(food);
      reply.add(gift.coupons).add(gift.event).encoded(gift.message).encoded(gift.sender);
    }
    server.say(reply.text(), 1);
    NetProcessF::start_request("G01");
    arrive("Gift");
  }
  void select(int place) { tap(200, 80 + 60 * float(place)); }
  Point place_of(std::string_view text) {
    const Drawn* const drawn = phone->text(text);
    return drawn ? Point{drawn->place.x, drawn->place.y} : Point{};
  }
};

}  // namespace

TEST_F(GiftBox, ShowsWhatEachGiftHoldsInAnyTimeZone) {
  server.set_clock_ahead(8 * 3600);
  log_in();
  PubF::gNewGift = 5;
  open(some_gifts);
  EXPECT_EQ(PubF::gNewGift, 0);
  EXPECT_TRUE(sees(TxtF::Gift_From + " Anna"));
  EXPECT_FALSE(sees("Hidden"));
  EXPECT_TRUE(sees("1" + TxtF::Mail_Hrs));
  EXPECT_TRUE(sees("2024/05/23"));
  EXPECT_FALSE(sees_picture("food_4"));  // three icons at the most
  select(1);
  see("full");
  for (const char* const amount : {"x1200", "x30", "x9", "x8"}) EXPECT_TRUE(sees(amount)) << amount;
  select(2);
  EXPECT_EQ(place_of("x12"), (Point{1135, place_of("x11").y}));
  EXPECT_EQ(place_of("x13"), (Point{965, place_of("x11").y + 55}));

  PubF::gNewGift = 1;  // it has been claimed on another phone
  open({});            // the selection lies beyond the list now
  EXPECT_EQ(PubF::gNewGift, 0);
  see("empty");
  EXPECT_FALSE(sees(TxtF::News_EventsGiftGet));
}

TEST_F(GiftBox, AClaimBringsTheNewTotalsAndMarksItsRowUnlessItHasExpired) {
  log_in({}, japanese);
  open(some_gifts);
  Record totals = Record().add("");
  for (int field = 0; field < 14; ++field) totals.add(field == 3 || field == 4 ? 0 : 100 + field);
  const struct {
    std::string reply, message;
    int status;
  } claims[] = {{totals.text(), TxtF::getMsg("Gift_Get_Success"), 1},
                {Record().add("E").add(1).text(), TxtF::getMsg("Gift_Expired"), 0},
                {Record().add("E").add(2).text(), TxtF::getMsg("Gift_Get"), 1}};
  for (int row = 0; const auto& claim : claims) {
    select(++row);
    server.say(claim.reply, 1);
    tap(TxtF::News_EventsGiftGet);
    read(claim.message);
    EXPECT_EQ(GiftF::gUGT_Status[row], claim.status);
  }
  see("claimed");
  using namespace PubF;
  EXPECT_EQ((std::vector<std::int64_t>{gCredits, gCoin, gGold, gUserFood[1], gUserFood[8], gUserJockeyCoupon}),
            (std::vector<std::int64_t>{100, 101, 102, 105, 112, 113}));
  phone->tap(phone->text(TxtF::News_EventsGiftGot));
  EXPECT_FALSE(NetProcessF::gNetProcessStart);
}

TEST_F(GiftBox, PaysTheWelcomeOnceThoughItsReplyIsLost) {
  log_in([](server::World& world, server::Player& player) {
    world.gifts.clear();
    server::send_gift(world, {.receiver = player.id, .text = "Welcome!", .goods = {.credits = 500}});
  });
  const std::int64_t before = PubF::gCredits;
  NetProcessF::start_request("G01");
  arrive("Gift");
  tap("Welcome!");
  server.misbehave(server::Fault::hang_up, 1);
  tap(TxtF::News_EventsGiftGet);
  read(TxtF::getMsg("Gift_Get_Success"));
  EXPECT_EQ(PubF::gCredits, before + 500);
  EXPECT_EQ(account().wallet.credits, before + 500);
}

TEST_F(GiftBox, AnnouncesNothingThatHasExpiredWhileHeWasAway) {
  const auto send = [](const std::string& text) {
    return [=](server::World& world, server::Player& player) {
      server::send_gift(world, {.receiver = player.id, .text = text, .goods = {.gold = 3}});
    };
  };
  sign_up(send("Old"));
  Phone::now += std::chrono::days{31};
  server.catch_up(PubF::DateToStr(Phone::now));
  log_in(send("New"));
  EXPECT_EQ(PubF::gNewGift, 1);
  NetProcessF::start_request("G01");
  arrive("Gift");
  EXPECT_TRUE(sees("New") && !sees("Old"));
}

TEST_F(GiftBox, ADamagedListEndsInTheTransferErrorBox) {
  log_in();
  const ExpectedFault fault("request G01");
  server.say(Record().add("").add(1'000'000).text(), 1);
  NetProcessF::start_request("G01");
  is_told(TxtF::getMsg("Sys_DataTransferError"));
  EXPECT_FALSE(PubF::gUserGiftConnected);
}

TEST_F(GiftBox, WhatWaitsInItIsNotSold) {
  log_in([](server::World& world, server::Player& player) {
    player.wallet.coupons = 0;
    world.gifts.clear();
    for (const int coupons : {2, 3}) server::send_gift(world, {.receiver = player.id, .goods = {.coupons = coupons}});
  });
  BuyItemF::Start_BuyItem(0, 1);
  until([&] { return sees(TxtF::Gift_Waits); });
  see("waits");
  tap(TxtF::News_EventsGiftGet);
  read(TxtF::getMsg("Gift_Get_Success"));
  EXPECT_EQ(std::pair(PubF::gUserJockeyCoupon, PubF::gNewGift), std::pair(2, 1));

  BuyItemF::Start_BuyItem(0, 1);
  settle();
  server.say(Record().add("E").add(1).text(), 1);
  tap(TxtF::News_EventsGiftGet);
  read(TxtF::getMsg("Gift_Expired"));
  EXPECT_TRUE(sees(TxtF::Shop_BuyQty)) << "what he is refused he may buy";
  EXPECT_EQ(PubF::gNewGift, 0);

  const int refused = GiftF::unclaimed_gift_with(Good::coupons);
  ASSERT_NE(refused, 0);
  GiftF::gUGT_ExpiredDate[refused] = PubF::DateToStr(PubF::getCurDateTime());
  EXPECT_EQ(GiftF::unclaimed_gift_with(Good::coupons), 0) << "an expired one is offered to nobody";
}

TEST_F(GiftBox, TakesInWhatComesWhileItIsOpen) {
  const auto send = [](const std::string& text) {
    return [=](server::World& world, server::Player& player) {
      server::send_gift(world, {.receiver = player.id, .text = text, .goods = {.gold = 3}});
    };
  };
  log_in([&](server::World& world, server::Player& player) {
    for (int number = 1; number <= 20; ++number) send("Gift " + two_digits(number))(world, player);
  });
  NetProcessF::start_request("G01");
  arrive("Gift");
  tap("Gift 07");
  tap(TxtF::News_EventsGiftGet);
  read(TxtF::getMsg("Gift_Get_Success"));
  phone->drag({300, 600}, {300, 200});
  wait(2);
  const Point before = place_of("Gift 12");

  change_account(send("One more"));
  jump(std::chrono::minutes(4));
  until([] { return GiftF::gUGT_GiftMsg[GiftF::gUGT.size() - 1] == "One more"; });
  see("arrived");
  EXPECT_EQ(place_of("Gift 12"), before);
  EXPECT_TRUE(sees(TxtF::News_EventsGiftGot)) << "the claimed one is still selected";

  tap("Gift 12");
  go_to("MainScr");
  jump(std::chrono::minutes(4));
  NetProcessF::start_request("G01");
  arrive("Gift");
  EXPECT_EQ(GiftF::gUGT_GiftMsg[GiftF::gCurUGTArrNo], "Gift 12") << "the claimed one above it has gone";
}
