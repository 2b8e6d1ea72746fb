// What holds for every request of the game, and so for the next one that is written.
#include <algorithm>

#include "net/kit.h"
#include "server/replies.h"
#include "state/views.h"
#include "state/wallet.h"
#include "tests/support/server_in_test.h"

using namespace NetProcessF;

namespace {

// The game server knows them, but no screen sends them: the stand-in does not answer.
constexpr RequestCode never_sent[] = {"R05", "R08", "F04", "P04", "P06",  "N14", "N15", "N16",
                                      "N17", "N18", "N19", "N21", "N22",  "D17", "D18", "D18P",
                                      "D20", "D21", "D25", "D59", "D59H", "D60", "D60H"};

bool has_answer(std::string_view code) { return server::has_answer(code == "MSG3" ? "MSG3A" : code); }

void frame(float seconds) {
  NetF::Update(seconds);
  NetProcess(seconds * 1000);
}

}  // namespace

TEST(Requests, HaveAnAnswerIfAScreenSendsThem) {
  for (const Request& request : requests) {
    SCOPED_TRACE(request.code);
    EXPECT_EQ(std::ranges::count(requests, request.code, &Request::code), 1);
    const bool is_sent = std::ranges::count(never_sent, request.code, &RequestCode::text) == 0;
    EXPECT_EQ(has_answer(request.code), is_sent);
  }
}

TEST(Requests, EndInTheRetryBoxWhateverTheServerDoes) {
  using enum server::Fault;
  ServerInTest server;
  server.log_in();
  const Request list[] = {{"U17", gSubServerIP, gServerCurPort, 0, UserChangeRegion, [](Reply&) {}, nullptr, nullptr}};
  requests = list;
  MapF::gSelectRegion = 1;
  server.set_clock_ahead(3600);
  for (const auto fault : {hang_up, wrong_key, late, garbage, single_bytes, none}) {
    server.misbehave(fault);
    start_request("U17");
    server.finish(frame);
    EXPECT_EQ(gConnectRetry, fault != single_bytes && fault != none) << static_cast<int>(fault);
    drop_requests();
  }
  EXPECT_NEAR(static_cast<double>(gServerDiffSec), 3600, 5);
}

TEST(Requests, ChargeOnceHoweverOftenTheyAreLost) {
  ServerInTest server;
  const std::int64_t before = server.log_in().wallet.coin;
  const auto paid = [&] {
    return before - server.world([](server::World& all) { return all.find(PubF::gUserID)->wallet.coin; });
  };
  server.misbehave(server::Fault::hang_up, 4);
  start_request("U05");
  server.finish(frame);
  const std::int64_t price = paid();
  EXPECT_GT(price, 0);

  MsgBoxF::gMsgBoxResult = 1;  // Confirm
  frame(0);
  server.finish(frame);
  EXPECT_EQ(paid(), price);
  EXPECT_EQ(PubF::gCoin, before - price);
}
