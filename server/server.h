// The stand-in game server. It serves this machine only, all ports from one thread, in a program of its own or inside a
// test. It is written apart from the client: they share no order of fields, so that a swapped field shows.
#pragma once
#include <chrono>
#include <filesystem>
#include <functional>
#include <list>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "server/body_check.h"
#include "server/replies.h"

namespace server {

// What can go wrong on the way back. The request has been carried out by then.
enum class Fault { none, silence, hang_up, single_bytes, wrong_key, late, garbage };

struct Options {
  std::filesystem::path folder{};  // keeps the world; empty: it is gone with the server
  int login_port = 0;              // the first of them; 0 finds free ones
  std::span<const ReplyRow> replies = server::replies();
  std::uint64_t seed = 1;            // of a new world
  bool far_along = false;            // new accounts begin so
  std::function<Seconds()> clock{};  // the world's time; without one each request brings it, as in most tests
};

class Server {
 public:
  explicit Server(const Options& options = {});  // throws when a port is taken or the world cannot be read
  ~Server();
  int port(Port which) const { return ports_[which]; }

  // The world can be looked at and changed between two requests.
  template <class Use>
  auto world(Use use) {
    const std::lock_guard lock(guard_);
    return use(world_);
  }

  // Like fork, but the server's thread rests meanwhile: a lock that it held would stay shut in the copy for ever.
  // The copy is served by this process.
  int fork_process();

  static constexpr int always = 1 << 30;
  void misbehave(Fault fault, int times = always, std::string only = "");  // or only towards requests of this code
  void say(std::string data, int times = always);  // a status and its fields, without doing what is asked
  void be_contrary();                              // from the beginning: see contrary.h
  void set_clock_ahead(int seconds);               // of the client's
  void catch_up(const std::string& date);          // settles the world as a request of this date would

  std::vector<std::string> bodies();      // the last ones that came, unscrambled
  std::vector<std::string> complaints();  // about requests that do not fit the table of replies, or could not be done

 private:
  struct Inlet {
    Port port;
    int offset;  // from the first port of its kind
  };
  struct Connection {
    int socket;
    Inlet inlet;
    std::string received{};
    std::chrono::steady_clock::time_point heard = std::chrono::steady_clock::now();  // when it last spoke
  };
  struct Switch {
    int left = 0;
    bool use_one() { return left > 0 && left-- > 0; }  // false when none is left
  };
  void open(Port which, int first, int count);
  void serve();
  bool hear(Connection& connection);                                           // false when the connection is over
  std::string reply_to(const std::string& message, Inlet inlet, Fault fault);  // empty: there is none
  std::optional<std::string> carry_out(const ReplyRow& row, const Body& body, Request& request, Seconds now);
  void complain(std::string_view code, const std::string& about);
  Seconds time_at(Seconds sent) const;

  const Options options_;
  std::array<int, port_count> ports_{};
  std::vector<std::pair<int, Inlet>> listeners_;
  std::list<Connection> connections_;
  int stop_[2];  // a pipe; the thread ends when it closes or is written to

  std::recursive_mutex guard_;  // of all that follows; a test that holds it up may still give orders
  World world_;
  Fault fault_ = Fault::none;
  std::string fixed_data_, fault_code_;
  Switch misbehaves_, says_;
  int clock_ahead_ = 0;
  std::vector<std::string> bodies_, complaints_;

  std::thread thread_;
};

}  // namespace server
