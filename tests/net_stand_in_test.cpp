// The stand-in server itself: what it notices about the client's requests.
#include <random>

#include "core/text.h"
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
    for (auto size = draw() % 300; size > 0; --size) noise += static_cast<char>(draw() % 128);
    ask(noise + PubF::gInd);
  }
  server.say("");
  ask("any\x1f\x04");
  EXPECT_EQ(NetF::gNetReceiveStr, "any\x1fN \x04");
}
