// Whatever costs something, with every trouble on its way: the game is killed as something has just been written or
// sent, all replies are lost and he gives up, or the device is full. Afterwards the purse on the phone is the server's,
// what was charged was charged once, and he has what he paid for.
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <random>
#include <set>

#include "groups/group.h"
#include "horses/entry.h"
#include "net/pump.h"
#include "net/transport.h"
#include "panels/horse_questions.h"
#include "rules/bets.h"
#include "rules/horse_store.h"
#include "server/computer.h"
#include "server/goods.h"
#include "services/simulated_store.h"
#include "shop/gifts.h"
#include "state/groups.h"
#include "state/home.h"
#include "state/notices.h"
#include "storage/bets.h"
#include "storage/purchase.h"
#include "tests/support/results_test.h"
#include "tests/support/tour.h"
#include "text/labels.h"
#include "ui/base/hooks/groups.h"
#include "ui/base/hooks/shop.h"
#include "ui/base/hooks/stable.h"
#include "ui/dialogs/ask.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/message_box.h"

using namespace PubF;
using namespace MainScrF;

namespace {

struct Troubles : ResultsTest {
  // ---- What costs something. Each begins where he has logged in, and is over when nothing happens any more.
  void buy_diamonds() {
    NewShopF::Start_NewShop(ShopView::diamonds);
    settle();
    tap("USD 19.99");
    until([] { return !simulated_store.on_sale.empty() || MsgBoxF::CheckShowBox(); });
    if (!simulated_store.on_sale.empty()) tap(simulated_store.ButPay);
  }
  void bet() {
    jump(std::chrono::seconds{server::start_of(server::Slot{server::count_at(server_time()) + 1, 2} - 1) + 1 -
                              server_time()});
    RaceF::getCurRaceInfo();
    open_next_card();
    EXPECT_FALSE(RaceCardF::BetFullCredits(Pool::win));
    RaceCardF::send_bets();
  }
  void enter_race() {
    select_horse(1);
    HorseListF::gSelectRacCount = race.slot.count;
    HorseListF::gSelectRacNo = race.slot.number;
    HorseListF::gSelectJockeyID = jockey;
    NetProcessF::start_request("R01");
  }
  void take_gift() {
    NetProcessF::start_request("G01");
    settle();
    GiftF::gCurUGTArrNo = 1;
    NetProcessF::start_request("G02");
  }
  void pay_members() {
    UserGroupF::PrepareUserGroupList();
    arrive("UserGroup");
    UserGroupF::gGroupLeaderPaidMember_Credits = 5;
    NetProcessF::start_request("N12");
  }
  void train() {
    select_horse(1);
    gSelectTrainNo = 2;
    PrepareTraining();
  }

  void prepare(server::World& world, server::Player& player) {
    server::far_along(world, player);
    give(world, player, {.credits = 5000, .coin = 500});
    send_gift(world, {.receiver = player.id, .sender = server::computer_id(3, 1), .goods = {.coin = 7}});
    server::Horse& horse = server::stabled(world, player, 1);
    jockey = horse.jockeys.front();
    for (int later = 10; later < 200; ++later) {
      race = server::race_key(player.region, server::next_race(world.now) + later);
      server::World tried = world;
      if (server::sort_of(race) == server::Sort::regional &&
          ::server::enter(tried, tried.horses.at(horse.id), race, jockey) == server::Entry::made)
        return;
    }
  }

  server::RaceKey race;
  int jockey = 0;
};

struct Deed {
  const char *name, *code;
  void (Troubles::*begin)();
};
const Deed deeds[] = {{"Purchase", "P02", &Troubles::buy_diamonds}, {"Bet", "E01", &Troubles::bet},
                      {"Entry", "R01", &Troubles::enter_race},      {"Gift", "G02", &Troubles::take_gift},
                      {"Payment", "N12", &Troubles::pay_members},   {"Training", "H02", &Troubles::train}};

struct Trouble {
  enum Kind { none, replies_lost, device_full, killed } kind;
  int step = 1;  // the write or the send behind which it begins
};

struct Troubled : Troubles, testing::WithParamInterface<int> {
  const Deed& deed = deeds[GetParam()];
  std::string file(const char* name) const { return phone_options.data_folder + "/" + name; }

  void begin_trouble(const Trouble& trouble) {
    phone->after_frame = [this, trouble, sends = 0, last = when_saved(), was_sending = false]() mutable {
      const bool is_sending = NetF::gNetStatus != 0;
      writes += when_saved() != last;
      sends += is_sending && !was_sending;
      last = when_saved();
      was_sending = is_sending;
      if (trouble.kind < Trouble::device_full || writes + sends < trouble.step) return;
      if (trouble.kind == Trouble::killed) _exit(0);
      std::filesystem::create_directory(file("saved_data.new"));
    };
  }
  std::filesystem::file_time_type when_saved() const {
    std::error_code missing;
    return std::filesystem::last_write_time(file("saved_data"), missing);
  }

  void play(const Trouble& trouble) {
    log_in();
    begin_trouble(trouble);
    (this->*deed.begin)();
    for (int boxes = 0; boxes < 5; ++boxes) {
      settle();
      if (MsgBoxF::CheckShowBox()) cancel();
    }
    phone->after_frame = nullptr;
    std::filesystem::remove(file("saved_data.new"));
    std::ofstream(file("survived")) << writes;
  }
  int writes = 0;  // to the device, by this deed

  // He takes what is offered to him, until nothing more comes.
  void come_back() {
    log_in();
    gCheckResultInterval = gCheckBetInterval = 0;
    for (int quiet = 0; quiet < 3; ++quiet) {
      settle();
      wait(1);
      if (gMainScreen != HomeDialog::none || MsgBoxF::CheckShowBox()) quiet = 0;
      if (gMainScreen != HomeDialog::none) tap(TxtF::But_Close);
      if (MsgBoxF::CheckShowBox()) MsgBoxF::gMsgBoxMode == BoxMode::items ? choose(2) : cancel();
    }
    EXPECT_TRUE(SaveDataF::getInApp().empty());
    std::ofstream(file("purse")) << gCredits << ' ' << gCoin << ' ' << gGold << ' ' << simulated_store.charges();
  }

  void expect_purse_of_the_server() {
    server::Goods purse;
    std::int64_t charges = 0;
    std::ifstream(file("purse")) >> purse.credits >> purse.coin >> purse.gold >> charges;
    const server::Goods wallet = account().wallet;
    EXPECT_EQ(std::tuple(purse.credits, purse.coin, purse.gold), std::tuple(wallet.credits, wallet.coin, wallet.gold));
    server.world([&](server::World& world) {
      EXPECT_EQ(charges, std::ssize(world.purchases));
      for (const server::Bet& bet : world.bets) EXPECT_TRUE(bet.paid);
    });
  }
};

}  // namespace

TEST_P(Troubled, CostsOnceAndBringsOnce) {
  sign_up([&](server::World& world, server::Player& player) { prepare(world, player); });
  const server::World start = server.world([](server::World& world) { return world; });
  const Time begin = Phone::now;
  std::set<std::array<std::int64_t, 4>> purses;  // and his group's
  const auto note_purse = [&] {
    change_account([&](server::World& world, server::Player& player) {
      const server::Goods& wallet = player.wallet;
      purses.insert({wallet.credits, wallet.coin, wallet.gold, world.group_of(player.id)->funds.credits});
    });
  };
  note_purse();
  const auto survives = [&](const Trouble& trouble) {
    SCOPED_TRACE(testing::Message() << "trouble " << trouble.kind << " at step " << trouble.step);
    std::filesystem::remove_all(phone_options.data_folder);
    std::filesystem::create_directory(phone_options.data_folder);
    server.world([&](server::World& world) { world = start; });
    Phone::now = begin;
    if (trouble.kind == Trouble::replies_lost) server.misbehave(server::Fault::hang_up, 100, deed.code);
    earlier_run([&] { play(trouble); });
    server.misbehave(server::Fault::none, 0);
    const bool survived = std::filesystem::exists(file("survived"));
    note_purse();

    Phone::now = begin + std::chrono::hours{9};
    earlier_run([&] { come_back(); });
    expect_purse_of_the_server();
    return survived;
  };
  survives({Trouble::none});
  std::ifstream(file("survived")) >> writes;
  survives({Trouble::replies_lost});
  for (int step = 1; !HasFailure() && !survives({Trouble::killed, step}); ++step)
    if (writes > 0) survives({Trouble::device_full, step});
  EXPECT_EQ(purses.size(), 2u) << "before, and after it was done once";
}
INSTANTIATE_TEST_SUITE_P(Of, Troubled, testing::Range(0, int(std::size(deeds))),
                         [](const auto& run) { return deeds[run.param].name; });

// However many replies are lost, and whenever the game is killed: the next card shows what he has paid for, and he has
// paid once.
TEST_F(Troubles, LeaveHisBetsOnTheCard) {
  sign_up();
  std::mt19937 luck(1);
  for (int run = 0; run < 12; ++run) {
    const bool for_coins = run < 6;  // then for diamonds, on another race
    const unsigned lost = luck() % 5, last_frame = 1u << luck() % 10;
    SCOPED_TRACE(testing::Message() << "run " << run << ": " << lost << " lost, killed after " << last_frame);
    server.misbehave(server::Fault::hang_up, int(lost), "E01");
    earlier_run([&] {
      open_next_race({}, english, for_coins ? 2 : 62);
      const std::int64_t paid = for_coins ? ServerInTest::purse.credits - gCredits : ServerInTest::purse.coin - gCoin;
      EXPECT_EQ(RaceCardF::gBetTotalCredits, paid);
      EXPECT_LE(paid, run % 6);
      EXPECT_FALSE(RaceCardF::BetCredits(Pool::win, {3}));
      phone->after_frame = [last_frame, frame = 0u]() mutable {
        if (frame++ == last_frame) _exit(HasFailure());
      };
      RaceCardF::send_bets();
      for (int boxes = 0; boxes < 3; ++boxes) {
        settle();
        if (MsgBoxF::CheckShowBox()) cancel();
      }
    });
  }
}

// What it says of itself says nothing about the first send, which it may have carried out.
TEST_F(Troubles, AreToldWhateverTheServerSaysToTheResend) {
  log_in();
  for (const RequestCode code : {RequestCode("U05"), RequestCode("U17")}) {
    for (const char* const status : {"B", "D", "P", "S", "T", "U", "V"}) {
      SCOPED_TRACE(std::string(code.text()) + status);
      go_to("JockeyCloth");
      server.misbehave(server::Fault::hang_up, 3, std::string(code.text()));
      NetProcessF::start_request(code);
      until([] { return NetProcessF::gConnectRetry; });
      server.misbehave(server::Fault::none, 0);
      server.say(server::status(status).text(), 1);
      confirm();
      until([] { return MsgBoxF::gShowMsgBox && !NetProcessF::gConnectRetry; });
      EXPECT_NE(MsgBoxF::gMessage, TxtF::getMsg("Sys_InDoubt")) << "first, why";
      cancel();
      read(TxtF::getMsg("Sys_InDoubt"));
      arrive("MainScr");
      expect_wallet_of_the_server();
    }
  }
}

TEST_F(Troubles, LeaveHimWhatHeHasTyped) {
  log_in([&](server::World& world, server::Player& player) { prepare(world, player); });
  const struct {
    const char* code;
    void (*open)();
  } boxes[] = {{"H06", [] { ask_for_horse_comment(1); }},
               {"N06", [] { ask_for_text(Input::group_notice, {UserGroupF::gGroupInfo.notice}, {}); }}};
  for (const auto& [code, open] : boxes) {
    SCOPED_TRACE(code);
    server.misbehave(server::Fault::hang_up, 3, code);
    open();
    enter({"Likes mud"});
    is_told(TxtF::getMsg("Sys_DataTransferError"));
    cancel();
    server.misbehave(server::Fault::none, 0);
    settle();
    if (!MsgBoxF::gShowInputBox) open();
    phone->frame();
    EXPECT_TRUE(sees("Likes mud"));
    confirm();
    settle();
    EXPECT_EQ(shown_scene(), "MainScr");
    EXPECT_FALSE(MsgBoxF::gShowInputBox);
    if (MsgBoxF::gShowMsgBox) cancel();
  }
  EXPECT_EQ(gHORComment[1], "Likes mud");
  EXPECT_EQ(UserGroupF::gGroupInfo.notice, "Likes mud");
}
