// A game server inside the test's process, on free ports, where the client's requests go. A request that does not fit
// the server's table of replies fails the test.
//
//   ServerInTest server;
//   const auto player = server.log_in(server::far_along);
//   NetProcessF::start_request("U18");
//   server.finish([&](float seconds) { phone.frame(seconds); });
#pragma once
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "core/date.h"
#include "net/transport.h"
#include "server/account.h"
#include "server/far_along.h"
#include "server/server.h"
#include "state/career.h"
#include "state/connection.h"
#include "state/identity.h"
#include "state/wallet.h"

class ServerInTest : public server::Server {
 public:
  explicit ServerInTest(const server::Options& options = {}) : Server(options) {
    LangF::gSysIPAddress = "127.0.0.1";
    LangF::gDefaultStartPort = port(server::login);
    LangF::gDefaultEndPort = port(server::login) + server::login_ports - 1;
    PubF::gLang = Language::english;
    PubF::gDeviceType = 2;
  }
  ~ServerInTest() { EXPECT_EQ(complaints(), std::vector<std::string>{}); }

  // Enough for whatever a test tries
  static constexpr server::Goods purse{.credits = 10000, .coin = 100, .gold = 100};

  // For tests that begin behind the login: the client is told who he is and where requests go. He has no ranch yet.
  server::Player log_in() {
    return introduce(world([](server::World& all) {
      server::Player& made = all.add_player();
      made.wallet = purse;
      return made;
    }));
  }

  // The same for one who has signed up at the phone's time and is through the tutorial; `prepare(world, player)` gives
  // him the rest. The client is told his name, region and money too. All else it learns by sending U01.
  template <class Prepare>
  server::Player log_in(Prepare prepare, int region = 1) {
    catch_up(PubF::DateToStr(device_now()));
    const server::Player known = world([&](server::World& all) {
      const std::string name = all.players.empty() ? "Ann Other" : "Trainer " + std::to_string(all.players.size());
      server::Player& made = server::sign_up(all, name, region);
      made.tutorial = 0;
      made.wallet = purse;
      prepare(all, made);
      return made;
    });
    PubF::gUserName = known.name;
    PubF::gUserRegion = PubF::gSendRegion = known.region;
    PubF::gUserRegionList = known.open_regions;
    PubF::gCredits = known.wallet.credits;
    PubF::gCoin = known.wallet.coin;
    PubF::gGold = known.wallet.gold;
    return introduce(known);
  }

  // He who is logged in, as the server has him now
  server::Player player() {
    return world([](server::World& all) { return all.players.at(PubF::gUserID); });
  }

  // Runs frames until no request is pending. While the server works, the game's time is no faster than the real one.
  template <class Frame>
  void finish(Frame frame) {
    for (int frames = 0; NetProcessF::gNetProcessStart && frames < 20000; ++frames) {
      const bool waits = NetF::gNetStatus != 0;
      if (waits) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      frame(waits ? 0.001f : 0.02f);
    }
    EXPECT_FALSE(NetProcessF::gNetProcessStart) << NetProcessF::gConnectType << " never ended";
  }

 private:
  server::Player introduce(const server::Player& one) {
    using namespace NetProcessF;
    gServerIP = gSubServerIP = gRecordIP = gMSGIP = "127.0.0.1";
    gServerCurPort = port(server::game);
    gPaymentStartPort = port(server::payment);
    gPaymentEndPort = port(server::payment) + server::payment_ports - 1;
    gRecordCurPort = port(server::record) + one.region - 1;
    gGroupCurPort = port(server::group);
    gOtherCurPort = port(server::other);
    gRaceCurPort = port(server::race);
    gBuyHorseCurPort = port(server::horse_market);
    gTrainingCurPort = port(server::training);
    gRanchCurPort = port(server::ranch);
    gMSGCurPort = port(server::chat);
    PubF::gUserID = one.id;
    PubF::gPWD = one.password;
    PubF::gLoginCode = one.login_code;
    return one;
  }
};
