// The stand-in server itself: what it notices about the client's requests.
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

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

TEST(StandIn, IsNotKeptBusyByPhonesThatNeverAsk) {
  Server server;
  server.say("");
  std::vector<int> phones;
  const auto connect_some = [&](int how_many) {
    for (; how_many > 0; --how_many) {
      sockaddr_in place{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
      place.sin_port = htons(std::uint16_t(server.port(login) + how_many % login_ports));
      phones.push_back(socket(AF_INET, SOCK_STREAM, 0));
      const linger at_once{.l_onoff = 1, .l_linger = 0};  // else each would keep its port for a minute
      setsockopt(phones.back(), SOL_SOCKET, SO_LINGER, &at_once, sizeof at_once);
      ASSERT_EQ(connect(phones.back(), reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    }
  };
  const auto say = [&](int phone, std::string_view text) { send(phone, text.data(), text.size(), MSG_NOSIGNAL); };
  const auto is_answered = [&](int phone, std::string_view rest) {
    say(phone, rest);
    char sign;
    return recv(phone, &sign, 1, 0) == 1;
  };
  connect_some(200);
  EXPECT_TRUE(is_answered(phones.back(), "any\x1f\x04")) << "by now the server knows them all";
  say(phones.front(), "any");
  connect_some(200);
  EXPECT_TRUE(is_answered(phones.back(), "any\x1f\x04"));
  EXPECT_TRUE(is_answered(phones.front(), "\x1f\x04")) << "he was in the middle of his request";
  EXPECT_FALSE(is_answered(phones[1], "any\x1f\x04"));
  for (const int phone : phones) close(phone);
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
