// What holds for every request: its reader survives a damaged reply, it is carried out once however many replies are
// lost, and no secret of it reaches the log.
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <deque>
#include <random>
#include <set>

#include "net/pump.h"
#include "net/request.h"
#include "ranking/table.h"
#include "tests/support/faults.h"
#include "tests/support/game_test.h"
#include "tests/support/occasions.h"
#include "tests/support/tour.h"
#include "ui/dialogs/message_box.h"

using namespace NetProcessF;

namespace {

// Stands between the pump and the writers and readers of all requests.
class Watched : public GameTest {
 protected:
  Watched() : true_rows_(requests) {
    self = this;
    for (Request row : true_rows_) {
      row.write = [](Body& body) { self->write(self->running(), body); };
      row.read = [](Reply& reply) { self->read_accepted(reply); };
      rows_.push_back(row);
    }
    requests = rows_;
  }
  ~Watched() override { requests = true_rows_; }

  virtual void write(const Request& request, Body& body) { request.write(body); }
  virtual void take(const Request& request, Reply& reply) { request.read(reply); }

  void go_on(const Outing& outing) {
    const std::vector<std::string> codes = outing.codes();
    awaited.insert(codes.begin(), codes.end());
    log_in_for_outing(*this);
    for (const Occasion& occasion : outing.occasions) {
      SCOPED_TRACE(occasion.codes);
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
      pinned.push_back({row.code, address, port, row.resends, row.write, row.read, row.refused, row.failed});
    }
    requests = pinned;
  }

  std::set<std::string> awaited;

 private:
  const Request& running() const { return *std::ranges::find(true_rows_, gConnectType, &Request::code); }
  void read_accepted(Reply& reply) {
    const Request& request = running();
    awaited.erase(std::string(request.code)) ? take(request, reply) : request.read(reply);
  }

  static inline Watched* self = nullptr;
  std::span<const Request> true_rows_;
  std::vector<Request> rows_;
};

std::string outing_name(const testing::TestParamInfo<std::size_t>& number) {
  return std::string(outings()[number.param].name);
}

// ---- Damaged replies

struct Damage {
  const char* value;  // null: the reply breaks off
  int percent;        // of the fields
};
constexpr Damage damages[] = {{"2147483647", 100},
                              {"-7", 100},
                              {"", 30},
                              {nullptr, 0},
                              {"99", 100},
                              {"x", 30},
                              {"-2147483648", 50},
                              {"99999999999999999999", 50},
                              {"0", 50},
                              {"2147483647", 20},
                              {"-7", 20},
                              {"99", 20}};

// The first few of them; DAMAGES=100 tries the others, and all again at other places.
int damages_to_try() { return std::getenv("DAMAGES") ? std::atoi(std::getenv("DAMAGES")) : 4; }

using Texts = std::vector<std::string>;

void read_as_reply(const Request& request, const Texts& fields) {
  std::string data = PubF::gSep;
  for (const std::string& field : fields) data += field + PubF::gSep;
  Reply reply(data);
  request.read(reply);
}

// As each true reply arrives, the game is forked, and each copy reads it with another damage.
class Damaged : public Watched {
  static constexpr std::size_t most_fields = 160;  // beyond them rows only repeat

  void take(const Request& request, Reply& reply) override {
    Texts fields;
    for (int i = 0; i < reply.size(); ++i) fields.push_back(reply.text(i));
    for (int trial = 0; trial < damages_to_try() && !fields.empty(); ++trial) {
      const Damage damage = damages[std::size_t(trial) % std::size(damages)];
      const std::string what = std::string(request.code) + " with " + (damage.value ? damage.value : "half");
      const Texts damaged = spoil(request, fields, damage, std::mt19937(unsigned(trial)), what);
      if (!is_copy(what)) continue;
      phone->after_frame = [this] { play_on(); };
      return read_as_reply(request, damaged);
    }
    request.read(reply);
  }

  // One field that the reader refuses would hide all others. So a copy finds out which ones it lets through.
  Texts spoil(const Request& request, Texts fields, Damage damage, std::mt19937 luck, const std::string& what) {
    if (!damage.value) return {fields.begin(), fields.begin() + std::ptrdiff_t(luck() % fields.size())};
    static auto* const passes =
        static_cast<bool*>(mmap(nullptr, most_fields, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    const std::size_t count = std::min(fields.size(), most_fields);
    std::fill_n(passes, count, false);
    if (is_copy(what + ", field by field")) {
      for (std::size_t i = 0; i < count; ++i) {
        if (int(luck() % 100) >= damage.percent) continue;
        const std::string sound = std::exchange(fields[i], damage.value);
        try {
          drop_requests();
          read_as_reply(request, fields);
          passes[i] = true;
        } catch (const std::exception&) { fields[i] = sound; }
      }
      end_copy();
    }
    for (std::size_t i = 0; i < count; ++i)
      if (passes[i]) fields[i] = damage.value;
    return fields;
  }

  void play_on() {
    const auto this_call = std::exchange(phone->after_frame, nullptr);
    try {
      settle();
      if (MsgBoxF::gShowMsgBox) cancel();
      if (!close_all(*this)) fail("Something does not close");
      EXPECT_EQ(secrets_in_log(*this), std::vector<std::string>{});
    } catch (const std::exception& problem) { ADD_FAILURE() << problem.what(); }
    end_copy();
  }

  // True in the copy. The original waits for its end.
  bool is_copy(const std::string& what) {
    std::fflush(nullptr);
    const pid_t copy = server.fork_process();
    if (copy == 0) {
      alarm(100);
      failures_before_ = failures();
      pin_addresses();
      box_.emplace("request ");
      return true;
    }
    int result = -1;
    rusage usage{};
    wait4(copy, &result, 0, &usage);
    if (result != 0) ADD_FAILURE() << what << " has ended with " << result;
    rusage own{};
    getrusage(RUSAGE_SELF, &own);
    EXPECT_LT(usage.ru_maxrss - own.ru_maxrss, 400'000) << "kilobytes more for " << what;
    return false;
  }

  [[noreturn]] void end_copy() {
    std::fflush(nullptr);
    _exit(failures() > failures_before_);
  }

  static int failures() { return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count(); }

  int failures_before_ = 0;
  std::optional<ExpectedFault> box_;  // a reader that throws ends in the transfer-error box, as it should
};

struct DamagedReplies : Damaged, testing::WithParamInterface<std::size_t> {};
struct DamagedRankings : Damaged, testing::WithParamInterface<std::size_t> {};
constexpr std::size_t ranking_shares = 3;

// ---- Lost replies

// The replies to all the sends that the game makes by itself are lost. Then the player has it sent once more.
class LostReplies : public Watched, public testing::WithParamInterface<std::size_t> {
  void write(const Request& request, Body& body) override {
    request.write(body);
    const auto row = std::ranges::find(server::replies(), request.code, &server::ReplyRow::code);
    if (!awaited.contains(std::string(request.code)) || row == server::replies().end()) return;
    if (row->body.find('t') == row->body.npos || request.resends == 0) return;
    server.misbehave(server::Fault::hang_up, request.resends + 1);
    was_sent_ = was_offered_ = false;
    after_first_.reset();
    losing_ = request.code;
    phone->after_frame = [this] { watch(); };
  }

  void watch() {
    if (NetF::gNetStatus != 0) was_sent_ = true;
    if (was_sent_ && NetF::gNetStatus == 0 && !after_first_) after_first_ = world();
    if (gConnectRetry && !std::exchange(was_offered_, true)) confirm();
  }

  void take(const Request& request, Reply& reply) override {
    if (std::exchange(losing_, "") == request.code) {
      EXPECT_TRUE(was_offered_) << request.code;
      EXPECT_TRUE(after_first_ == world()) << request.code << " was carried out again";
    }
    request.read(reply);
  }

  server::World world() {
    server::World copy = server.world([](const server::World& all) { return all; });
    copy.now = 0;
    return copy;
  }

  std::string_view losing_;
  bool was_sent_ = false, was_offered_ = false;
  std::optional<server::World> after_first_;
};

}  // namespace

TEST(Occasions, AreThereForEveryRequest) {
  std::set<std::string> codes;
  for (const Outing& outing : outings())
    for (const std::string& code : outing.codes()) codes.insert(code);
  for (const ranking::KindRow& kind : ranking::all_kinds())
    if (kind.code) codes.emplace(kind.code->text());
  for (const Request& request : requests) EXPECT_TRUE(codes.contains(std::string(request.code))) << request.code;
}

TEST_P(DamagedReplies, LeaveASoundScreen) { go_on(outings()[GetParam()]); }

TEST_P(DamagedRankings, LeaveASoundScreen) {
  log_in_at("Gift", server::far_along);
  for (std::size_t i = GetParam(); i < ranking::all_kinds().size(); i += ranking_shares) {
    const auto& code = ranking::all_kinds()[i].code;
    if (!code) continue;
    awaited.emplace(code->text());
    show_ranking(*this, code->text());
  }
  EXPECT_EQ(awaited, std::set<std::string>{}) << "were never accepted";
}

TEST_P(LostReplies, ChangeTheWorldOnce) {
  go_on(outings()[GetParam()]);
  if (outings()[GetParam()].name == "unanswered") return;
  const server::Goods wallet = account().wallet;
  EXPECT_EQ(std::tuple(PubF::gCredits, PubF::gCoin, PubF::gGold), std::tuple(wallet.credits, wallet.coin, wallet.gold));
}

INSTANTIATE_TEST_SUITE_P(Every, DamagedReplies, testing::Range<std::size_t>(0, outings().size()), outing_name);
INSTANTIATE_TEST_SUITE_P(Every, DamagedRankings, testing::Range<std::size_t>(0, ranking_shares));
INSTANTIATE_TEST_SUITE_P(Every, LostReplies, testing::Range<std::size_t>(0, outings().size()), outing_name);
