// The long test of the stand-in server: two players make drawn moves over several counts, with lost replies and
// restarts, and after each the world must be sound. A feature adds its moves in tests/server_moves_FEATURE.cpp:
//
//   void change_silks(LongPlay& play) {
//     if (play.ask("U05", silks).text(0).empty()) play.expect_paid({.coin = PubF::gChangeShirtCoin});
//   }
//   const Moves moves{{"change silks", change_silks}};
//
// A wallet must change by what the move expects, and by nothing else.
#pragma once
#include <gtest/gtest.h>

#include <functional>
#include <optional>

#include "server/luck.h"
#include "tests/support/bare_client.h"
#include "tests/support/scratch_folder.h"

class LongPlay {
 public:
  LongPlay();
  server::Luck luck{1, "long play"};

  // As they are now. Copies: they and what points into them are renewed by ask() and change().
  const server::World& world() const { return world_; }
  const server::Player& player() const { return world_.players.at(player_); }
  const server::Player& other_player() const;
  server::Id any_horse(server::Place place);  // one of his; now and then another's or none, which must be refused

  // Takes the request's own fields; field 0 of the reply is its status. Some replies are lost and asked for again.
  Fields ask(std::string_view code, const auto&... own) {
    Record fields;
    server::add(fields, own...);
    return send(code, fields);
  }
  void change(const std::function<void(server::World&, server::Player&)>& how);  // without a request

  void expect_paid(const server::Goods& price);
  void expect_given(const server::Goods& goods, server::Id to = 0);  // by default to him who moves

  // For the test itself
  void begin_move(server::Seconds later);
  void expect_wallets() const;
  void expect_kept() const;

 private:
  Fields send(std::string_view code, const Record& own);
  void restart();
  void look();

  ScratchFolder folder_;
  std::optional<server::Server> server_;
  server::World world_;
  server::Id player_ = 0;
  int transaction_ = 0;
  std::map<server::Id, server::Goods> wallets_;
};

inline bool is_accepted(const Fields& reply) { return reply.text(0).empty(); }

struct Move {
  std::string_view name;
  void (*make)(LongPlay&);
};
struct Moves {
  Moves(std::initializer_list<Move> moves) {
    for (const Move& move : moves) all().emplace(move.name, move.make);
  }
  static std::multimap<std::string_view, void (*)(LongPlay&)>& all();
};
