#include "net/transport.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <memory>
#include <string_view>
#include <system_error>
#include <thread>
#include <utility>

#include "core/log.h"
#include "core/text.h"

namespace {

enum Status { ended, connecting, connected, sending, receiving };
enum Error { none, no_connection, connected_too_late, transfer_failed };

constexpr int connect_seconds = 10, transfer_seconds = 15;
constexpr std::size_t longest_reply = 16 << 20;

// One request. Its worker touches nothing else, so a worker that comes back late disturbs nobody.
struct Transfer {
  std::string host, request;
  int port = 0, slot = 0;
  std::atomic<int> status = connecting;
  int socket = -1;  // these three are the worker's until it has moved the status on
  Error error = none;
  std::string reply;

  ~Transfer() {
    if (socket >= 0) close(socket);
  }
  // False when the game has given the request up.
  bool advance(int from, int to) { return status.compare_exchange_strong(from, to); }
  void end(Error how) {
    error = how;
    status = ended;
  }
};

std::array<std::weak_ptr<Transfer>, 20> slots;
std::shared_ptr<Transfer> current;
float seconds_in_phase = 0;

// Only 7-bit characters are exchanged.
void make_plain(std::string& text, std::size_t from = 0) {
  std::replace_if(
      text.begin() + static_cast<std::ptrdiff_t>(from), text.end(),
      [](char c) { return static_cast<unsigned char>(c) > 127; }, '?');
}

// -1 when the address does not answer in time.
int connect_to(const addrinfo& address, std::chrono::microseconds time) {
  if (time.count() <= 0) return -1;
  const int socket = ::socket(address.ai_family, SOCK_STREAM | SOCK_CLOEXEC, 0);
  if (socket < 0) return -1;
  const auto limit = [&](timeval patience) {  // of sending, and so of connecting; 0 is none
    return setsockopt(socket, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience) == 0;
  };
  if (limit({time.count() / 1000000, time.count() % 1000000}) &&
      connect(socket, address.ai_addr, address.ai_addrlen) == 0 && limit({}))
    return socket;
  close(socket);
  return -1;
}

int open_connection(const std::string& host, int port) {
  using namespace std::chrono;
  const auto limit = steady_clock::now() + seconds(connect_seconds);
  addrinfo wanted{}, *found = nullptr;
  wanted.ai_socktype = SOCK_STREAM;
  if (getaddrinfo(host.c_str(), PubF::CStr(port).c_str(), &wanted, &found) != 0) return -1;
  const std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> addresses(found, freeaddrinfo);
  return NetF::connect_to_any(found, duration_cast<microseconds>(limit - steady_clock::now()));
}

// The time for these two is the game's to keep: it shuts the connection down, and they fail.
bool send_all(int socket, std::string_view text) {
  while (!text.empty()) {
    const auto sent = send(socket, text.data(), text.size(), MSG_NOSIGNAL);
    if (sent < 0) return false;
    text.remove_prefix(static_cast<std::size_t>(sent));
  }
  return true;
}

// Closing the connection, and the end of the game, then end the request too. Else the kernel goes on for minutes to
// deliver one that was given up: the server charges once more, or ends the present login.
bool forget_when_closed(int socket, bool on) {
  const linger how{.l_onoff = on, .l_linger = 0};
  return setsockopt(socket, SOL_SOCKET, SO_LINGER, &how, sizeof how) == 0;
}

bool receive_reply(int socket, std::string& reply) {
  char chunk[4096];
  while (reply.size() < longest_reply) {
    const auto size = recv(socket, chunk, sizeof chunk, 0);
    if (size <= 0) return false;
    const auto before = reply.size();
    reply.append(chunk, static_cast<std::size_t>(size));
    make_plain(reply, before);
    if (reply.find(PubF::gInd, before) != std::string::npos) return true;
  }
  return false;
}

void carry(Transfer& transfer) {
  transfer.socket = open_connection(transfer.host, transfer.port);
  if (transfer.socket < 0) return transfer.end(no_connection);
  if (!transfer.advance(connecting, connected)) return;
  transfer.status.wait(connected);  // the game gives the word, so nothing goes out once it has given up
  const bool done = transfer.status == sending && forget_when_closed(transfer.socket, true) &&
                    send_all(transfer.socket, transfer.request) && transfer.advance(sending, receiving) &&
                    receive_reply(transfer.socket, transfer.reply);
  if (done) forget_when_closed(transfer.socket, false);
  transfer.end(done ? none : transfer_failed);
}

void give_up(Error how, std::string_view why) {
  log_line(why);
  NetF::NetClose();
  NetF::gNetError = how;
}

// The worker has ended the request.
void take_result() {
  const auto transfer = std::exchange(current, nullptr);
  NetF::gNetError = transfer->error;
  NetF::gNetReceiveStr = std::move(transfer->reply);
  if (transfer->error == no_connection) log_line("Connection Error=" + PubF::CStr(transfer->slot));
  if (transfer->error == transfer_failed) log_line("Receive Data Error!");
}

}  // namespace

namespace NetF {

int connect_to_any(const addrinfo* addresses, std::chrono::microseconds time) {
  using namespace std::chrono;
  const auto limit = steady_clock::now() + time;
  int untried = 0;
  for (const addrinfo* address = addresses; address; address = address->ai_next) ++untried;
  for (const addrinfo* address = addresses; address; address = address->ai_next) {
    const int socket = connect_to(*address, duration_cast<microseconds>(limit - steady_clock::now()) / untried--);
    if (socket >= 0) return socket;
  }
  return -1;
}

void NetConnect(std::string lIPAddress, int lPort, std::string lSendMsg) {
  NetClose();
  gNetError = none;
  gNetReceiveStr.clear();
  seconds_in_phase = 0;
  const auto slot = std::find_if(slots.begin(), slots.end(), [](const auto& one) { return one.expired(); });
  if (slot == slots.end()) return give_up(no_connection, "Error - No valid thread");

  log_line("NetConnect 4=" + lIPAddress + "/" + PubF::CStr(lPort));
  make_plain(lSendMsg);
  current = std::make_shared<Transfer>();
  current->host = std::move(lIPAddress);
  current->port = lPort;
  current->request = std::move(lSendMsg);
  current->slot = static_cast<int>(slot - slots.begin());
  *slot = current;
  gNetStatus = connecting;
  try {
    std::thread([transfer = current] { carry(*transfer); }).detach();
  } catch (const std::system_error&) { give_up(no_connection, "Error - No valid thread"); }
}

void Update(float seconds) {
  if (!current) return;
  gNetStatus = current->status;
  if (gNetStatus == ended) return take_result();
  seconds_in_phase += seconds;
  if (seconds_in_phase > static_cast<float>(gNetStatus < sending ? connect_seconds : transfer_seconds)) {
    if (gNetStatus == connecting) return give_up(no_connection, "Connecting Time out");
    if (gNetStatus == connected) return give_up(connected_too_late, "Send Data Time out");
    return give_up(transfer_failed, "Send Receive data time out");
  }
  if (gNetStatus == connected) {
    gNetStatus = current->status = sending;
    current->status.notify_one();
    seconds_in_phase = 0;
  }
}

bool may_have_sent() { return gNetError == none || gNetError == transfer_failed; }

void NetClose() {
  gNetStatus = ended;
  if (!current) return;
  if (current->status.exchange(ended) >= connected) shutdown(current->socket, SHUT_RDWR);
  current->status.notify_one();
  current = nullptr;
}

}  // namespace NetF
