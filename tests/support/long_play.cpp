#include "tests/support/long_play.h"

#include "server/account.h"
#include "server/clock.h"
#include "server/far_along.h"
#include "server/goods.h"
#include "server/keep.h"
#include "server/settle.h"

using namespace server;

std::multimap<std::string_view, void (*)(LongPlay&)>& Moves::all() {
  static std::multimap<std::string_view, void (*)(LongPlay&)> moves;
  return moves;
}

LongPlay::LongPlay() {
  server_.emplace(Options{.folder = folder_.path});
  server_->world([&](World& all) {
    settle(all, start_of(9125) + 1000);
    far_along(all, sign_up(all, "Old Hand", 1));
    player_ = sign_up(all, "Newcomer", 1).id;
  });
  look();
}

const Player& LongPlay::other_player() const { return world_.players.at(first_person + (player_ == first_person)); }

Id LongPlay::any_horse(Place place) {
  const auto horses = horses_in(world_, luck.percent(10) ? other_player() : player(), place, player().region);
  return horses.empty() ? 0 : luck.one_of(horses)->id;
}

void LongPlay::look() {
  world_ = server_->world([](World& all) { return all; });
}

// As if it were killed: what it would write on its way out does not count.
void LongPlay::restart() {
  const auto file = folder_.path / "world.json", aside = folder_.path / "aside";
  EXPECT_EQ(server_->complaints(), std::vector<std::string>{});
  std::filesystem::rename(file, aside);
  server_.reset();
  std::filesystem::rename(aside, file);
  server_.emplace(Options{.folder = folder_.path});
}

Fields LongPlay::send(std::string_view code, const Record& own) {
  const ReplyRow& row = *BareClient::row_of(code);
  const Player asker = player();
  transaction_ = transaction_ % 998 + 1;
  const auto ask_once = [&] { return BareClient{*server_, &asker, world_.now, transaction_}.send(row, own); };
  const bool is_lost = row.body.find('t') != row.body.npos && luck.percent(25);
  if (is_lost) {
    server_->misbehave(Fault::hang_up, 1);
    ask_once();
    look();
    if (luck.percent(20)) restart();
  }
  const Fields reply = ask_once();
  const World before = std::move(world_);
  look();
  EXPECT_TRUE(!is_lost || world_ == before) << "a resend of " << code << " has changed the world";
  EXPECT_GT(reply.size(), 0) << code;
  EXPECT_EQ(server_->complaints(), std::vector<std::string>{});
  return reply;
}

void LongPlay::change(const std::function<void(World&, Player&)>& how) {
  server_->world([&](World& all) {
    how(all, all.players.at(player_));
    keep(all, folder_.path);
  });
  look();
}

void LongPlay::expect_paid(const Goods& price) { wallets_.at(player_) -= price; }

void LongPlay::expect_given(const Goods& goods, Id to) {
  Goods& wallet = wallets_.at(to ? to : player_) += goods;
  wallet.five_star_horses = wallet.six_star_horses = 0;
}

void LongPlay::begin_move(Seconds later) {
  player_ = first_person + luck.below(2);
  for (const auto& [id, one] : world_.players) wallets_[id] = one.wallet;
  change([&](World& all, Player&) { settle(all, all.now + later); });
}

void LongPlay::expect_wallets() const {
  for (const auto& [id, expected] : wallets_) {
    const Goods& has = world_.players.at(id).wallet;
    EXPECT_TRUE(has == expected) << id << " is off by " << has.credits - expected.credits << " credits, "
                                 << has.coin - expected.coin << " coin, " << has.gold - expected.gold
                                 << " gold, or else";
    EXPECT_TRUE(covers(has, {})) << id << " is in debt";
  }
}

void LongPlay::expect_kept() const { EXPECT_TRUE(read_world(folder_.path) == world_) << "the file differs"; }
