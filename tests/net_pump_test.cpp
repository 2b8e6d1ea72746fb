// Requests from a screen's call to their reader, against a real server in the same process.
#include <algorithm>
#include <set>
#include <tuple>

#include "core/date.h"
#include "core/log.h"
#include "net/hooks.h"
#include "net/pump.h"
#include "net/request.h"
#include "state/wallet.h"
#include "tests/support/server_in_test.h"

using namespace NetProcessF;
using namespace std::chrono_literals;

namespace {

constexpr std::int64_t price = 3;

// A purchase and a list, from both ends.
Record sell(server::Request& request) {
  if (request.player->coin < price) return server::status("ND").add(request.player->coin);
  if (request.own.num() == 13) return server::refused(4).add("not this one");
  request.player->coin -= price;
  return server::accepted().add(request.player->coin);
}
Record list(server::Request& request) {
  const int page = request.own.num();
  return server::accepted().add(page < 3 ? page + 1 : 0).encoded("馬" + std::to_string(page));
}
Record nothing(server::Request&) { return server::accepted(); }
constexpr server::ReplyRow replies[] = {
    {"T01", server::game, "fvldupct.", sell},
    {"T05", server::payment, "vldupct.", sell},
    {"T02", server::record, "vldk.", list},
    {"T04", server::game, "vldk.", nothing},
};

int item = 7, page = 1, refusal = 0;
std::string names;
void buy(Body& b) { b.filler().version().language().device().user().password().login().transaction().add(item); }
void pay(Body& b) { b.version().language().device().user().password().login().transaction().add(item); }
void bought(Reply& r) { PubF::gCoin = r.whole(); }
void refused(Reply& r) { refusal = r.num(); }
void ask_page(Body& b) { b.version().language().device().key_and_time().add(page); }
void read_page(Reply& r) {
  page = r.num();
  names += r.decoded();
  if (page == 0) return;
  gConnectType = "T02";
  gNetProcessStartAgain = true;
}
void fail_to_read(Reply& r) {
  for (int row = r.count(); row > 0; --row) names += r.text();
}
const Request rows[] = {
    {"T01", gSubServerIP, gServerCurPort, 2, buy, bought, refused, nullptr},
    {"T05", gSubServerIP, gPaymentCurPort, 5, pay, bought, nullptr, nullptr},
    {"T02", gRecordIP, gRecordCurPort, 0, ask_page, read_page, nullptr, nullptr},
    {"T03", gSubServerIP, gServerCurPort, 0, [](Body&) { throw std::out_of_range("no horse"); }, bought, refused,
     nullptr},
    {"T04", gSubServerIP, gServerCurPort, 0, ask_page, fail_to_read, refused, nullptr},
};

void frame(float seconds) {
  NetF::Update(seconds);
  NetProcess(seconds * 1000);
  NetProcess(seconds * 1000);
}

int times_logged(std::string_view line) {
  return static_cast<int>(
      std::ranges::count(logged(), line, [](const std::string& one) { return std::string_view(one); }));
}

struct Pump : testing::Test {
  Pump() {
    set_device_clock([] { return Time{std::chrono::local_days{std::chrono::year{2024} / 5 / 20} + 23h + 59min}; });
    requests = rows;
    PubF::gCoin = server.log_in().coin;
    getNewTranNo();
  }
  void request(const char* code) {
    gConnectType = code;
    gNetProcessStart = true;
    server.finish(frame);
  }
  std::int64_t coin_at_server() {
    return server.world([](server::World& world) { return world.find(PubF::gUserID)->coin; });
  }
  std::vector<int> transactions(int place) {
    std::vector<int> numbers;
    for (const auto& body : server.bodies()) numbers.push_back(Fields(body).num(place));
    return numbers;
  }
  // What the player says to the box that is open.
  void answer(int result) {
    EXPECT_EQ(MsgBoxF::gMsgBoxResult, -1);
    ConnectionRetry();
    EXPECT_FALSE(gNetProcessStart);
    MsgBoxF::gMsgBoxResult = result;
    ConnectionRetry();
    server.finish(frame);
  }
  ServerInTest server{{.replies = replies}};
  std::span<const Request> of_the_game = requests;
};

}  // namespace

TEST_F(Pump, BuysAndReadsTheReply) {
  request("T01");
  EXPECT_EQ(PubF::gCoin, 97);
  EXPECT_EQ(coin_at_server(), 97);
  EXPECT_EQ(gServerDiffSec, 0);
  item = 13;
  request("T01");
  EXPECT_EQ(refusal, 4);
  server.set_clock_ahead(3600);
  page = 0;
  request("T02");
  EXPECT_EQ(gServerDiffSec, 3600);
  for (const auto& line : logged()) {
    EXPECT_EQ(line.find(PubF::gPWD), std::string::npos) << line;
    EXPECT_EQ(line.find(PubF::gLoginCode), std::string::npos) << line;
  }
}

TEST_F(Pump, ReadsAListPageByPage) {
  request("T02");
  EXPECT_EQ(names, "馬1馬2馬3");
}

TEST_F(Pump, SendsALostPurchaseAgainUnderOneNumber) {
  for (const auto& [code, sends, place] : {std::tuple{"T01", 3, 8}, std::tuple{"T05", 6, 7}}) {
    const auto coin = coin_at_server();
    const auto before = transactions(place).size();
    server.misbehave(server::Fault::hang_up, sends);
    request(code);
    const auto sent = transactions(place);
    ASSERT_EQ(sent.size() - before, sends) << code;
    EXPECT_EQ(std::set(sent.begin() + static_cast<std::ptrdiff_t>(before), sent.end()).size(), 1);
    EXPECT_EQ(coin_at_server(), coin - price);
    EXPECT_EQ(MsgBoxF::gMsgBoxMode, 2);
    EXPECT_NE(gTranNo, sent.back());

    answer(0);  // Cancel
    EXPECT_EQ(transactions(place).size(), sent.size());
    MsgBoxF::gMsgBoxResult = 1;  // another box, later
    ConnectionRetry();
    EXPECT_FALSE(gNetProcessStart);
  }
  EXPECT_EQ(times_logged("lError=C"), 2);

  server.misbehave(server::Fault::hang_up, 3);
  request("T01");
  const int failed = transactions(8).back();
  answer(1);  // Confirm
  EXPECT_NE(transactions(8).back(), failed);
  EXPECT_EQ(PubF::gCoin, coin_at_server());
}

TEST_F(Pump, SeesAPurchaseThroughWhenAScreenIsTooEarly) {
  server.misbehave(server::Fault::hang_up, 3);
  start_request("T01");
  while (NetF::gNetStatus == 0) frame(0.01f);
  start_request("T02");
  server.finish(frame);
  answer(1);  // first the purchase is tried again
  frame(0);
  server.finish(frame);
  std::string sent;
  for (const auto& body : server.bodies()) sent += Fields(body).text(0) + " ";
  EXPECT_EQ(sent, "T01 T01 T01 T01 T02 T02 T02 ");
  EXPECT_EQ(names, "馬1馬2馬3");
}

TEST_F(Pump, EndsInItsBoxWhateverTheServerDoes) {
  using enum server::Fault;
  for (const auto fault : {hang_up, wrong_key, late, garbage}) {
    server.misbehave(fault);
    MsgBoxF::gMsgBoxResult = 0;
    page = 3;
    request("T02");
    EXPECT_EQ(MsgBoxF::gMsgBoxResult, -1) << static_cast<int>(fault);
    EXPECT_TRUE(gConnectRetry);
    server.misbehave(none);
    answer(1);
    EXPECT_EQ(page, 0);
  }
  server.misbehave(single_bytes);
  names.clear();
  page = 3;
  request("T02");
  EXPECT_EQ(names, "馬3");
}

TEST_F(Pump, EndsEveryRequestThatFails) {
  std::vector<Request> all(std::begin(rows), std::end(rows));
  std::ranges::copy_if(of_the_game, std::back_inserter(all), [](const Request& one) { return one.write && one.read; });
  requests = all;
  server.say(lost_reply);
  for (const Request& one : all) {
    request(std::string(one.code).c_str());
    EXPECT_FALSE(gNetProcessStart || gNetProcessStartAgain) << one.code;
    gConnectRetry = false;
  }
}

TEST_F(Pump, EndsWhatCannotBeWrittenOrRead) {
  for (const char* code : {"T03", "T04"}) {
    server.say(PubF::gSep + std::string("99999999") + PubF::gSep);
    MsgBoxF::gMsgBoxResult = 0;
    request(code);
    EXPECT_EQ(logged().back(), "Error NetProcessF");
    EXPECT_EQ(MsgBoxF::gMsgBoxResult, -1);
    EXPECT_FALSE(gConnectRetry);
  }
  const auto sent = server.bodies().size();
  request("W01");  // a code that nobody builds
  EXPECT_EQ(server.bodies().size(), sent);
}

TEST_F(Pump, WaitsAsLongAsItIsTold) {
  const auto time_until_sent = [&] {
    gNetProcessStart = true;
    gConnectType = "T01";
    int ms = 0;
    for (; gConnectCheckKey.empty(); ms += 10) NetProcess(10);
    server.finish(frame);
    return ms;
  };
  EXPECT_EQ(time_until_sent(), 50);
  gNetStartWaitTime = 4000;
  gNetDispalyBoxTime = 3000;
  EXPECT_EQ(time_until_sent(), 4000);
  EXPECT_EQ(gNetDispalyBoxTime, 300);
  EXPECT_EQ(time_until_sent(), 50);
}
