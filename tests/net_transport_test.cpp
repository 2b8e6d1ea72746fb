// The transport on its own: what can fail has a number and a log line each, and disturbs no later request.
#include <netdb.h>
#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "core/log.h"
#include "core/text.h"
#include "tests/support/server_in_test.h"

using namespace NetF;
using namespace std::chrono_literals;

namespace {

// A port whose queue is full: whoever connects has to wait until somebody is let in.
class CrowdedPort {
 public:
  CrowdedPort() {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    bind(listener_, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener_, 0);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
    connect(guest_, reinterpret_cast<sockaddr*>(&address), size);
    port = ntohs(address.sin_port);
  }
  ~CrowdedPort() {
    close(guest_);
    close(listener_);
  }
  int let_in() { return accept(listener_, nullptr, nullptr); }
  int port = 0;

 private:
  int listener_ = socket(AF_INET, SOCK_STREAM, 0), guest_ = socket(AF_INET, SOCK_STREAM, 0);
};

void wait_until_ended(float seconds_of_a_frame = 0.001f) {
  for (int frames = 0; gNetStatus != 0 && frames < 60000; ++frames) {
    std::this_thread::sleep_for(1ms);
    Update(seconds_of_a_frame);
  }
}

void ask(const ServerInTest& server) { NetConnect("localhost", server.port(server::game), "any\x1f\x04"); }

}  // namespace

TEST(Transport, FailsWithANumberAndALine) {
  ServerInTest server;
  server.say("");

  NetConnect("127.0.0.1", 1, "");
  wait_until_ended();
  EXPECT_EQ(gNetError, 1);
  EXPECT_EQ(logged().back(), "Connection Error=0");

  ask(server);
  std::this_thread::sleep_for(100ms);  // connected, but the game stands still
  Update(10.1f);
  EXPECT_EQ(gNetStatus, 0);
  EXPECT_EQ(gNetError, 2);
  EXPECT_EQ(logged().back(), "Send Data Time out");

  server.misbehave(server::Fault::silence);
  ask(server);
  while (gNetStatus != 0 && gNetStatus < 4) Update(0);
  Update(14.9f);
  EXPECT_EQ(gNetStatus, 4);
  Update(0.2f);
  EXPECT_EQ(gNetError, 3);
  EXPECT_EQ(logged().back(), "Send Receive data time out");

  server.misbehave(server::Fault::hang_up);
  ask(server);
  wait_until_ended();
  EXPECT_EQ(gNetError, 3);
  EXPECT_EQ(logged().back(), "Receive Data Error!");

  server.misbehave(server::Fault::none);
  server.say(std::string(17 << 20, 'x'));
  ask(server);
  wait_until_ended(0);
  EXPECT_EQ(gNetError, 3);

  server.say("\xC3\x04more");
  ask(server);
  wait_until_ended();
  EXPECT_EQ(gNetError, 0);
  EXPECT_EQ(gNetReceiveStr.substr(0, 9), "any\x1fN ?\x04m");
}

TEST(Transport, LateConnectionsDisturbNobody) {
  ServerInTest server;
  server.say("");
  CrowdedPort crowded;
  for (int i = 0; i < 20; ++i) {
    NetConnect("127.0.0.1", crowded.port, "late\x04");
    Update(10.1f);
    EXPECT_EQ(gNetError, 1);
    EXPECT_EQ(logged().back(), "Connecting Time out");
  }
  ask(server);
  EXPECT_EQ(gNetStatus, 0);
  EXPECT_EQ(gNetError, 1);
  EXPECT_EQ(logged().back(), "Error - No valid thread");

  close(crowded.let_in());  // the guest; now there is room for a late one
  const int late = crowded.let_in();
  char nothing;
  EXPECT_EQ(recv(late, &nothing, 1, 0), 0);
  close(late);
  std::this_thread::sleep_for(10ms);
  ask(server);
  wait_until_ended();
  EXPECT_EQ(gNetError, 0);
  EXPECT_EQ(gNetReceiveStr, "any\x1fN \x04");
}

// The kernel must not deliver it after all when the network is back.
TEST(Transport, LeavesNothingOnItsWayThatWasGivenUp) {
  CrowdedPort port;
  close(port.let_in());  // the guest
  for (const bool ends_game : {false, true}) {
    const pid_t game = fork();
    if (game == 0) {
      NetConnect("127.0.0.1", port.port, "given up\x04");
      while (gNetStatus != 4) Update(0);
      if (ends_game) _exit(0);
      NetClose();
      pause();
    }
    const int server = port.let_in();
    char heard[9];
    EXPECT_EQ(recv(server, heard, sizeof heard, MSG_WAITALL), 9);
    pollfd reset{server, 0, 0};
    EXPECT_EQ(poll(&reset, 1, 5000), 1) << "the connection has not been reset";
    close(server);
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
  }
}

TEST(Transport, SharesItsTimeAmongTheAddressesOfAHost) {
  const CrowdedPort silent;
  const ServerInTest server;
  const auto address_of = [](int port) {
    return sockaddr_in{AF_INET, htons(static_cast<std::uint16_t>(port)), {htonl(INADDR_LOOPBACK)}, {}};
  };
  sockaddr_in first = address_of(silent.port), second = address_of(server.port(server::game));
  addrinfo good{0, AF_INET, SOCK_STREAM, 0, sizeof second, reinterpret_cast<sockaddr*>(&second), nullptr, nullptr};
  const addrinfo all{0, AF_INET, SOCK_STREAM, 0, sizeof first, reinterpret_cast<sockaddr*>(&first), nullptr, &good};
  const int socket = connect_to_any(&all, 1s);
  EXPECT_GE(socket, 0);
  close(socket);
}
