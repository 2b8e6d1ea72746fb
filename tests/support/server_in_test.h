// A game server inside the test's process, on free ports, where the client's requests go. A request that does not fit
// the server's table of replies fails the test.
//
//   ServerInTest server;
//   NetProcessF::start_request("U18");
//   server.finish([&](float seconds) { phone.frame(seconds); });
#pragma once
#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "net/transport.h"
#include "server/server.h"
#include "state/connection.h"
#include "state/identity.h"

class ServerInTest : public server::Server {
 public:
  explicit ServerInTest(const server::Options& options = {}) : Server(options) {
    LangF::gSysIPAddress = "127.0.0.1";
    LangF::gDefaultStartPort = port(server::login);
    LangF::gDefaultEndPort = port(server::login) + server::login_ports - 1;
    PubF::gLang = 2;
    PubF::gDeviceType = 2;
  }
  ~ServerInTest() { EXPECT_EQ(complaints(), std::vector<std::string>{}); }

  // What the login reply tells the client, for tests that begin behind it.
  server::Player log_in() {
    using namespace NetProcessF;
    gServerIP = gSubServerIP = gRecordIP = gMSGIP = "127.0.0.1";
    gServerCurPort = port(server::game);
    gPaymentStartPort = port(server::payment);
    gPaymentEndPort = port(server::payment) + server::payment_ports - 1;
    gRecordCurPort = port(server::record);
    gGroupCurPort = port(server::group);
    gOtherCurPort = port(server::other);
    gRaceCurPort = port(server::race);
    gBuyHorseCurPort = port(server::horse_market);
    gTrainingCurPort = port(server::training);
    gRanchCurPort = port(server::ranch);
    gMSGCurPort = port(server::chat);
    const server::Player player = world([&](server::World& all) { return all.add_player(); });
    PubF::gUserID = player.id;
    PubF::gPWD = player.password;
    PubF::gLoginCode = player.login_code;
    return player;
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
};
