// The stand-in server itself: what it notices about the client's requests.
#include <random>

#include "core/text.h"
#include "server/account.h"
#include "server/far_along.h"
#include "server/settle.h"
#include "tests/support/bare_client.h"
#include "tests/support/server_in_test.h"

using namespace server;

TEST(StandIn, NoticesWhatDoesNotFit) {
  World world;
  Player& player = world.add_player();
  player.password = "secret";
  player.login_code = "code";
  const std::array<int, port_count> no_ports{};
  const ReplyRow row{"T01", game, "fvlduptc.", nullptr};
  const struct {
    const char *body, *wrong, *status;
  } cases[] = {
      {"T01,abc,3.03,2,2,100000000,secret,5,code,own,Key,2024/05/20 12:00:00,", "", ""},
      {"T01,abc,3.03,2,2,100000000,code,5,secret,own,Key,2024/05/20 12:00:00,", "", "P"},
      {"T01,abc,3.03,2,2,100000000,secret,5,old,own,Key,2024/05/20 12:00:00,", "", "D"},
      {"T01,abc,3.03,2,2,5,secret,5,code,own,Key,2024/05/20 12:00:00,", "", "U"},
      {"T01,3.03,abc,2,2,100000000,secret,5,code,own,Key,2024/05/20 12:00:00,", "field 1 should be a filler", ""},
      {"T01,abc,3.03,2,2,100000000,secret,0,code,own,Key,2024/05/20 12:00:00,",
       "field 7 should be the transaction number", ""},
      {"T01,abc,3.03,2,2,100000000,secret,5,code,own,2024/05/20 12:00:00,Key,", "field 10 should be the check key", ""},
      {"T01,abc,3.03,2,2,100000000,secret,5,code,own,more,Key,2024/05/20 12:00:00,", "13 fields instead of 12", ""},
  };
  for (const auto& [body, wrong, status] : cases) {
    Request request{world, no_ports};
    const Body read = read_body(row, Fields(PubF::getData2(body, ",")), request);
    EXPECT_EQ(read.wrong, wrong) << body;
    EXPECT_EQ(read.status, status) << body;
    EXPECT_TRUE(*wrong || request.own.text() == "own") << body;
  }
}

TEST(StandIn, SurvivesNoise) {
  Server server;
  std::mt19937 draw{1};
  const auto ask = [&](const std::string& message) {
    NetF::NetConnect("127.0.0.1", server.port(static_cast<Port>(draw() % port_count)), message);
    while (NetF::gNetStatus != 0) NetF::Update(0);
  };
  for (int i = 0; i < 100; ++i) {
    std::string noise = draw() % 2 ? "U01\x1fM " : "";
    for (auto size = draw() % 300; size > 0; --size) noise += static_cast<char>(draw() % 256);
    ask(noise + PubF::gInd);
  }
  server.say("");
  ask("any\x1f\x04");
  EXPECT_EQ(NetF::gNetReceiveStr, "any\x1fN \x04");
}

// Well-formed requests of a player who has something everywhere, with own fields that no client would write
TEST(StandIn, AnswersAnyFields) {
  constexpr Seconds now = start_of(9125) + 1000;
  Server server;
  std::vector<std::string> ids;
  const Player player = server.world([&](World& world) {
    settle(world, now);
    Player& made = sign_up(world, "Ann Other", 1);
    far_along(world, made);
    for (const auto& [id, horse] : world.horses)
      if (horse.place != Place::ranch || ids.size() < 6) ids.push_back(std::to_string(id));
    ids.push_back(std::to_string(world.group_of(made.id)->id));
    return made;
  });
  const std::vector<std::string> odd = {"",
                                        "0",
                                        "1",
                                        "1",
                                        "2",
                                        "-1",
                                        "64",
                                        "9125",
                                        "200000000",
                                        "2147483647",
                                        "-2147483648",
                                        "9223372036854775807",
                                        "-9223372036854775808",
                                        "1e300",
                                        "~~",
                                        "B9999",
                                        "99999999\x1d"};
  std::mt19937 draw{1};
  BareClient client{server, &player, now};
  for (const ReplyRow& row : replies()) {
    const int fields = static_cast<int>(std::ranges::count(row.body, '.'));
    for (int round = 0; round <= 3 * std::min(fields, 3); ++round) {
      Record own;
      for (int field = 0; field < fields; ++field) {
        const auto& values = field == 0 && round % 2 ? ids : odd;
        own.add(values[draw() % values.size()]);
      }
      EXPECT_GT(client.send(row, own).size(), 0) << row.code;
      client.transaction = client.transaction % 998 + 1;
    }
  }
  EXPECT_EQ(server.complaints(), std::vector<std::string>{});
}
