#include "server/server.h"

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <stdexcept>

#include "core/scrambler.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/contrary.h"
#include "server/keep.h"
#include "server/luck.h"
#include "server/settle.h"

namespace server {
namespace {

constexpr std::size_t longest_request = 1 << 20;
constexpr std::size_t most_connections = 300;
constexpr int reply_seconds = 60;  // how long a reply stays valid

// A socket that listens on this machine only. -1 when the port is taken.
int listen_on(int port) {
  const int socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  const int yes = 1;
  setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<std::uint16_t>(port));
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  if (bind(socket, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0 && listen(socket, 64) == 0)
    return socket;
  close(socket);
  return -1;
}

int port_of(int socket) {
  sockaddr_in address{};
  socklen_t size = sizeof address;
  getsockname(socket, reinterpret_cast<sockaddr*>(&address), &size);
  return ntohs(address.sin_port);
}

// Written out here, with a draw of its own, so that the client's random streams stay as they are.
std::string scramble(std::string text) {
  const int row = draw(50) + 1, start = draw(60) + 1;
  const std::string_view key = PubF::getEncodeRndNo(row);
  auto place = static_cast<std::size_t>(start - 1);
  long sum = 0;
  for (char& c : text) {
    if (c != '\r') c = static_cast<char>(28 + (c + key[place] - 28) % 99);
    sum += c;
    place = (place + 1) % key.size();
  }
  const auto two = [](int number) { return (number < 10 ? "0" : "") + std::to_string(number); };
  const std::string total = std::to_string(sum);
  return "M " + text + two(row) + total + std::to_string(total.size()) + two(start);
}

std::string garbage() {
  std::string noise;
  for (int i = draw(500); i > 0; --i) noise += static_cast<char>(draw(256));
  return noise + PubF::gInd;
}

void send_all(int socket, std::string_view text, std::size_t at_once) {
  const int yes = 1;
  setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
  while (!text.empty()) {
    const auto sent = send(socket, text.data(), std::min(text.size(), at_once), MSG_NOSIGNAL);
    if (sent <= 0) return;
    text.remove_prefix(static_cast<std::size_t>(sent));
    if (at_once == 1) std::this_thread::sleep_for(std::chrono::microseconds(20));
  }
}

template <class T>
void keep_last(std::vector<T>& list, T value) {
  if (list.size() == 100) list.erase(list.begin());
  list.push_back(std::move(value));
}

World open_world(const Options& options) {
  std::optional<World> kept = options.folder.empty() ? std::nullopt : read_world(options.folder);
  return kept ? std::move(*kept) : new_world(options.seed);
}

// A resend gets the answer that was stored with what the request did.
std::string answer_once(const ReplyRow& row, const Body& body, Request& request) {
  Player* const player = request.player;
  if (player && row.body.find('p') != std::string_view::npos) player->device.clear();
  const auto answer = [&] {
    return request.world.contrary ? answer_contrarily(row, request) : row.answer(request).text();
  };
  if (!player || !body.transaction) return answer();
  Record asked = Record().add(row.code).add(body.transaction);
  for (int i = 0; i < request.own.size(); ++i) asked.add(request.own.text(i));
  // Only a digest is kept: a request may hold a new password.
  const std::string digest = std::to_string(std::hash<std::string>{}(asked.text()));
  if (player->last_request != digest) player->last_answer = answer();
  player->last_request = digest;
  return player->last_answer;
}

}  // namespace

Server::Server(const Options& options) : options_(options), world_(open_world(options)) {
  open(login, options.login_port, login_ports);
  // Behind given login ports stand the others, where a game that is running finds them again after a restart.
  for (int which = login + 1; which < port_count; ++which)
    open(static_cast<Port>(which), options.login_port ? options.login_port + static_cast<int>(listeners_.size()) : 0,
         which == payment  ? payment_ports
         : which == record ? regions
                           : 1);
  if (pipe(stop_) != 0) throw std::runtime_error("No pipe");
  thread_ = std::thread([this] { serve(); });
}

Server::~Server() {
  close(stop_[1]);
  thread_.join();
  try {
    if (!options_.folder.empty()) keep(world_, options_.folder);  // with what world() has changed
  } catch (const std::exception& problem) { std::cerr << problem.what() << '\n'; }
  close(stop_[0]);
  for (const auto& [socket, port] : listeners_) close(socket);
  for (const auto& connection : connections_) close(connection.socket);
}

int Server::fork_process() {
  char sign = 0;
  if (write(stop_[1], &sign, 1) != 1) return -1;
  thread_.join();
  // The worker that carried the client's last request may still be ending.
  const auto threads = [] { return std::distance(std::filesystem::directory_iterator("/proc/self/task"), {}); };
  for (int waits = 0; waits < 5000 && threads() > 1; ++waits) usleep(1000);
  const pid_t copy = read(stop_[0], &sign, 1) == 1 ? fork() : -1;
  if (copy != 0) thread_ = std::thread([this] { serve(); });
  return copy;
}

// Opens ports one behind the other. With 0 as the first it looks for free ones, and so it does when those wished for
// are taken, except for the login.
void Server::open(Port which, int wished, int count) {
  for (int tries = wished && which == login ? 1 : 1000, first = wished; tries > 0; --tries, first = 0) {
    std::vector<int> sockets{listen_on(first)};
    ports_[which] = first ? first : port_of(sockets[0]);
    while (sockets.back() >= 0 && std::ssize(sockets) < count)
      sockets.push_back(listen_on(ports_[which] + static_cast<int>(sockets.size())));
    if (sockets.back() >= 0) {
      for (int offset = 0; offset < count; ++offset) listeners_.emplace_back(sockets[offset], Inlet{which, offset});
      return;
    }
    sockets.pop_back();
    for (const int socket : sockets) close(socket);
  }
  throw std::runtime_error("The ports from " + std::to_string(wished) + " are taken");
}

void Server::serve() {
  for (;;) {
    std::vector<pollfd> waiting{{stop_[0], POLLIN, 0}};
    for (const auto& [socket, port] : listeners_) waiting.push_back({socket, POLLIN, 0});
    for (const auto& connection : connections_) waiting.push_back({connection.socket, POLLIN, 0});
    if (poll(waiting.data(), waiting.size(), -1) < 0) continue;
    if (waiting[0].revents) return;
    auto one = waiting.begin() + 1 + std::ssize(listeners_);
    connections_.remove_if([&](Connection& connection) {
      if (!(one++)->revents || hear(connection)) return false;
      close(connection.socket);
      return true;
    });
    for (std::size_t i = 0; i < listeners_.size(); ++i) {
      if (!waiting[i + 1].revents) continue;
      const int socket = accept4(listeners_[i].first, nullptr, nullptr, SOCK_CLOEXEC);
      if (socket >= 0) connections_.push_back({socket, listeners_[i].second});
      if (connections_.size() <= most_connections) continue;
      // Phones that never ask must not keep out the others.
      const auto idle = std::ranges::min_element(connections_, {}, &Connection::heard);
      close(idle->socket);
      connections_.erase(idle);
    }
  }
}

bool Server::hear(Connection& connection) {
  char chunk[4096];
  const auto size = recv(connection.socket, chunk, sizeof chunk, 0);
  if (size <= 0) return false;
  connection.received.append(chunk, static_cast<std::size_t>(size));
  connection.heard = std::chrono::steady_clock::now();
  const auto end = connection.received.find(PubF::gInd);
  if (end == std::string::npos) return connection.received.size() < longest_request;

  const std::lock_guard lock(guard_);
  const bool is_meant = connection.received.starts_with(fault_code_);
  const Fault fault = is_meant && misbehaves_.use_one() ? fault_ : Fault::none;
  const std::string reply = reply_to(connection.received.substr(0, end), connection.inlet, fault);
  if (fault == Fault::silence) return true;
  if (fault != Fault::hang_up) send_all(connection.socket, reply, fault == Fault::single_bytes ? 1 : reply.size());
  return false;
}

std::string Server::reply_to(const std::string& message, Inlet inlet, Fault fault) {
  const auto [code, scrambled] = PubF::getData(message, PubF::gSep);
  const auto plainly = [&, head = code + PubF::gSep](const std::string& data) {
    return head + "N " + data + PubF::gInd;
  };
  keep_last(bodies_, PubF::DecodeStr(scrambled));
  const auto row = std::ranges::find(options_.replies, code, &ReplyRow::code);
  const bool has_row = row != options_.replies.end();
  // A lost reply is one to what has been carried out: what say() has ready is for the resend.
  if ((fault == Fault::none || !has_row) && says_.use_one()) return plainly(fixed_data_);
  if (!has_row) {
    complain(code, "it has no answer");
    return plainly(refused(0).text());
  }

  Request request{.world = world_, .ports = ports_, .far_along = options_.far_along};
  Body body = read_body(*row, Fields(bodies_.back()), request);
  if (inlet.port != row->port) body.wrong = "it came to the wrong port";
  request.region = inlet.port == record ? inlet.offset + 1 : request.player ? request.player->region : 0;
  const Seconds sent = time_of(body.time).value_or(0), now = time_at(sent);
  const std::optional<std::string> data = carry_out(*row, body, request, now);
  if (!data) return {};
  if (fault == Fault::garbage) return garbage();
  if (fault == Fault::wrong_key) body.key += "x";
  const Seconds valid_until = sent + (fault == Fault::late ? -reply_seconds : reply_seconds);
  const std::string wrapping = Record().add(body.key).add(date_of(valid_until)).add(date_of(now)).text();
  return code + PubF::gSep + scramble(wrapping + *data) + PubF::gInd;
}

// The client works with the time of its request, so that is taken, unless the phone's clock is wrong: the reply tells
// it the right time.
Seconds Server::time_at(Seconds sent) const {
  constexpr Seconds not_wrong = 2 * minute;
  const Seconds now = options_.clock ? options_.clock() : sent;
  return (std::abs(sent - now) <= not_wrong ? sent : now) + clock_ahead_;
}

// What a request does is on disk before it is answered, or it is not done at all. Then no answer is better than one
// that is not so: the phone asks again, and a disk that was full may have room by then.
std::optional<std::string> Server::carry_out(const ReplyRow& row, const Body& body, Request& request, Seconds now) {
  if (!body.wrong.empty()) {
    complain(row.code, body.wrong);
    return status("S").text();
  }
  if (!body.status.empty()) return status(body.status).text();
  World before = world_;
  try {
    settle(world_, now);
    codes_plain_texts = world_.contrary;
    const std::string data = answer_once(row, body, request);
    if (!options_.folder.empty()) keep_changes(world_, before, options_.folder);
    return data;
  } catch (const std::exception& problem) {
    world_ = std::move(before);
    complain(row.code, problem.what());
    return {};
  }
}

void Server::complain(std::string_view code, const std::string& about) {
  std::cerr << "The server cannot answer " << code << ": " << about << std::endl;
  keep_last(complaints_, std::string(code) + ": " + about);
}

void Server::misbehave(Fault fault, int times, std::string only) {
  const std::lock_guard lock(guard_);
  fault_ = fault;
  fault_code_ = std::move(only);
  misbehaves_.left = times;
}

void Server::say(std::string data, int times) {
  const std::lock_guard lock(guard_);
  fixed_data_ = std::move(data);
  says_.left = times;
}

void Server::be_contrary() {
  const std::lock_guard lock(guard_);
  world_.contrary = true;
  ++world_.seed;  // what is remembered of the other world does not hold in this one
}

void Server::set_clock_ahead(int seconds) {
  const std::lock_guard lock(guard_);
  clock_ahead_ = seconds;
}

void Server::catch_up(const std::string& date) {
  const std::lock_guard lock(guard_);
  settle(world_, time_of(date).value() + clock_ahead_);
}

std::vector<std::string> Server::bodies() {
  const std::lock_guard lock(guard_);
  return bodies_;
}

std::vector<std::string> Server::complaints() {
  const std::lock_guard lock(guard_);
  return complaints_;
}

}  // namespace server
