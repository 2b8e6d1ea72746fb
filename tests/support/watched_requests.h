// What the tests of all requests share: the requests as they pass, and copies of the game that go other ways.
#pragma once
#include <malloc.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <deque>
#include <set>

#include "net/pump.h"
#include "net/request.h"
#include "net/shape.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "tests/support/occasions.h"

#ifdef SANITIZED
#include <sanitizer/allocator_interface.h>
#endif

// How many fields its shape gives a reply. One whose end is open says nothing about it.
inline int fields_of_shape(const Reply& reply, std::string shape) {
  std::vector<std::string> fields;
  for (int i = 0; i < reply.size(); ++i) fields.push_back(reply.text(i));
  if (shape.ends_with('~')) return reply.size();
  std::erase(shape, '~');  // what may be missing comes all the same
  while (!fields.empty() && has_fields(Fields(std::vector(fields.begin(), fields.end() - 1)), shape)) fields.pop_back();
  return int(fields.size());
}

// Stands between the pump and the writers and readers of all requests.
class Watched : public GameTest {
 protected:
  Watched() : true_rows_(NetProcessF::requests) {
    self = this;
    for (Request row : true_rows_) {
      row.write = [](Body& body) { self->write(self->running(), body); };
      row.read = [](Reply& reply) { self->read_accepted(reply); };
      rows_.push_back(row);
    }
    NetProcessF::requests = rows_;
  }
  ~Watched() override { NetProcessF::requests = true_rows_; }

  virtual void write(const Request& request, Body& body) { request.write(body); }
  virtual void take(const Request& request, Reply& reply) { request.read(reply); }  // one that is awaited
  virtual void take_again(const Request& request, Reply& reply) { request.read(reply); }

  void go_on(const Outing& outing) {
    const std::vector<std::string> codes = outing.codes();
    awaited.insert(codes.begin(), codes.end());
    log_in_for_outing(*this);
    for (const Occasion& occasion : outing.occasions) {
      SCOPED_TRACE(occasion.codes);
      under_way = &occasion;
      occasion.bring_about(*this);
      EXPECT_EQ(secrets_in_log(*this), std::vector<std::string>{});
    }
    EXPECT_EQ(awaited, std::set<std::string>{}) << "were never accepted";
  }

  // Wherever a spoiled reply says that the servers are, requests go where they went.
  void pin_addresses() {
    static std::deque<std::pair<std::string, int>> places;
    static std::vector<Request> pinned;
    for (const Request& row : true_rows_) {
      const auto& [address, port] = places.emplace_back("127.0.0.1", row.port);
      pinned.push_back(
          {row.code, address, port, row.resends, row.write, row.read, row.refused, row.failed, row.effect, row.shape});
    }
    NetProcessF::requests = pinned;
  }
  void free_addresses() { NetProcessF::requests = rows_; }

  std::set<std::string> awaited;
  const Occasion* under_way = nullptr;

 private:
  const Request& running() const { return *std::ranges::find(true_rows_, NetProcessF::gConnectType, &Request::code); }
  void read_accepted(Reply& reply) {
    const Request& request = running();
    if (server::has_answer(request.code)) {
      EXPECT_EQ(fields_of_shape(reply, std::string(request.shape)), reply.size())
          << request.code << " has another shape";
    }
    awaited.erase(std::string(request.code)) ? take(request, reply) : take_again(request, reply);
  }

  static inline Watched* self = nullptr;
  std::span<const Request> true_rows_;
  std::vector<Request> rows_;
};

inline std::string outing_name(const testing::TestParamInfo<std::size_t>& number) {
  return std::string(outings()[number.param].name);
}

inline std::int64_t kilobytes_in_use() {
#ifdef SANITIZED
  return std::int64_t(__sanitizer_get_current_allocated_bytes() / 1024);
#else
  const auto heap = mallinfo2();
  return std::int64_t((heap.uordblks + heap.hblkhd) / 1024);
#endif
}

// Forks the game, to see what would become of it.
class Copied : public Watched {
 protected:
  Copied() {
    unsetenv("TEST_PICTURES");  // what draws them has threads, which a copy would wait for in vain
    phone_options.output = EngineOptions::recorded;
  }
  virtual void play_on() = 0;  // in the copy

  // True in the copy, which plays on after this frame. The original waits for its end.
  bool is_copy(const std::string& what) {
    std::fflush(nullptr);
    const pid_t copy = server.fork_process();
    if (copy == 0) {
      alarm(100);
      failures_before_ = failures();
      kilobytes_before_ = kilobytes_in_use();
      awaited.clear();
      pin_addresses();
      box_.emplace("request ");
      phone->after_frame = [this] {
        Copied& copy_of_game = *this;  // what is captured goes with the function
        copy_of_game.phone->after_frame = nullptr;
        try {
          copy_of_game.play_on();
        } catch (const std::exception& problem) { ADD_FAILURE() << problem.what(); }
        copy_of_game.end_copy();
      };
      return true;
    }
    int result = -1;
    waitpid(copy, &result, 0);
    if (result != 0) ADD_FAILURE() << what << " has ended with " << result;
    return false;
  }

  [[noreturn]] void end_copy() {
    std::fflush(nullptr);
    _exit(failures() > failures_before_);
  }

  static int failures() { return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count(); }

  std::int64_t kilobytes_before_ = 0;

 private:
  int failures_before_ = 0;
  std::optional<ExpectedFault> box_;  // a reader that throws ends in the transfer-error box, as it should
};
