// What holds for every request: its reader survives a damaged reply, the player is told when it is refused, it is
// carried out once however many replies are lost, and no secret of it reaches the log.
#include <sys/mman.h>

#include <cstdlib>
#include <random>
#include <set>

#include "net/pump.h"
#include "ranking/table.h"
#include "stable/part.h"
#include "stable/rest.h"
#include "state/home.h"
#include "state/lessons.h"
#include "tests/support/holdings.h"
#include "tests/support/tour.h"
#include "tests/support/watched_requests.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

using namespace NetProcessF;

namespace {

// ---- Damaged replies

using Texts = std::vector<std::string>;

struct Damage {
  const char* name;
  Texts values;       // none: the reply breaks off
  int percent = 100;  // of the fields
};
const Damage damages[] = {{"huge numbers", {"2147483647"}},
                          {"negative numbers", {"-7"}},
                          {"no numbers", {"", "", "x", "nan", "1e999", "3x", "-", "0.5"}, 40},
                          {"its end missing", {}},
                          {"99", {"99"}},
                          {"the least number", {"-2147483648"}, 50},
                          {"20 figures", {"99999999999999999999", "-99999999999999999999"}, 50},
                          {"noughts", {"0"}, 50},
                          {"a few odd numbers", {"2147483647", "-7", "99"}, 20}};

// The first few of them; DAMAGES=100 tries the others, and all again at other places.
int damages_to_try() { return std::getenv("DAMAGES") ? std::atoi(std::getenv("DAMAGES")) : 4; }

Reply reply_of(const std::string& status, const Texts& fields) {
  std::string data = status + PubF::gSep;
  for (const std::string& field : fields) data += field + PubF::gSep;
  return Reply(data);
}

// Tells how many fields the reader took.
int read_as_reply(const Request& request, const Texts& fields) {
  Reply reply = reply_of("", fields);
  request.read(reply);
  return reply.place();
}

// Every number that it may know, one after the other, with this in all further fields
void read_as_refusals(const Request& request, const std::string& value) {
  constexpr int highest = 40;
  for (int number = highest; number >= -1; --number) {
    Texts fields(10, value);
    fields[0] = PubF::CStr(number);
    Reply reply = reply_of("E", fields);
    try {
      request.refused(reply);
    } catch (const std::exception&) {}  // the transfer-error box
  }
}

// As each true reply arrives, the game is forked, and each copy reads it with another damage, as often as it asks.
class Damaged : public Copied {
  static constexpr std::size_t most_fields = 400;  // beyond them rows only repeat

  void take(const Request& request, Reply& reply) override {
    Texts fields;
    for (int i = 0; i < reply.size(); ++i) fields.push_back(reply.text(i));
    for (int trial = 0; trial < damages_to_try(); ++trial) {
      const Damage& damage = damages[std::size_t(trial) % std::size(damages)];
      const std::string what = std::string(request.code) + " with " + damage.name;
      const bool spoils_refusals = request.refused && damage.values.size() == 1 && damage.percent == 100;
      if (spoils_refusals && is_copy("A refusal of " + what)) return read_as_refusals(request, damage.values[0]);
      if (fields.empty()) continue;
      damaged_ = spoil(request, fields, damage, std::mt19937(unsigned(trial)), what);
      if (!is_copy(what)) continue;
      damaged_code_ = request.code;
      return take_again(request, reply);
    }
    request.read(reply);
  }

  void take_again(const Request& request, Reply& reply) override {
    request.code == damaged_code_ ? void(read_as_reply(request, damaged_)) : request.read(reply);
  }

  // One field that the reader refuses would hide all others, and a count below 1 its rows. So a copy finds out which
  // ones it lets through.
  Texts spoil(const Request& request, Texts fields, const Damage& damage, std::mt19937 luck, const std::string& what) {
    if (damage.values.empty()) return {fields.begin(), fields.begin() + std::ptrdiff_t(luck() % fields.size())};
    static auto* const passes =
        static_cast<bool*>(mmap(nullptr, most_fields, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    Texts values(std::min(fields.size(), most_fields));
    for (std::string& value : values) value = damage.values[luck() % damage.values.size()];
    std::fill_n(passes, values.size(), false);
    if (is_copy(what + ", field by field")) {
      const int all = read_as_reply(request, fields);
      for (std::size_t i = 0; i < values.size(); ++i) {
        if (int(luck() % 100) >= damage.percent) continue;
        const std::string sound = std::exchange(fields[i], values[i]);
        try {
          drop_requests();
          passes[i] = read_as_reply(request, fields) >= all;
        } catch (const std::exception&) {}
        if (!passes[i]) fields[i] = sound;
      }
      end_copy();
    }
    for (std::size_t i = 0; i < values.size(); ++i)
      if (passes[i]) fields[i] = values[i];
    return fields;
  }

  void play_on() override {
    const std::string scene(shown_scene());
    phone->after_frame = [] { logs_in_anew = false; };  // a login would end that of the original
    settle();
    if (MsgBoxF::gShowMsgBox) cancel();
    if (!close_all(*this)) fail("Something does not close");
    check_memory(shown_scene() != scene);
    if (!lives_on()) fail("The screen is stuck");
    EXPECT_EQ(secrets_in_log(*this), std::vector<std::string>{});
  }

  // A sound reply takes a megabyte at most, a race course thirty.
  void check_memory(bool has_new_scene) {
    EXPECT_LT(kilobytes_in_use() - kilobytes_before_, has_new_scene ? 80'000 : 4'000);
    if (has_new_scene || gNetProcessStart || LoadingBoxF::gShowLoadingBox) return;
    for (int tries = 0; tries < 50; ++tries) {  // some lists make the picture of one row in each frame
      const std::int64_t kilobytes = kilobytes_in_use();
      for (int frames = 0; frames < 3; ++frames) phone->frame(0);
      if (kilobytes_in_use() - kilobytes < 30) return;
    }
    ADD_FAILURE() << "The memory grows while nothing happens";
  }

  // Not from the start screen: a login would end that of the original.
  bool lives_on() {
    using namespace MainScrF;
    if (shown_scene() == "Test" || shown_scene() == "LoginScr" || PubF::gNewUser != Lesson::none) return true;
    if (shown_scene() == "MainScr") until([] { return !home_rest.announcing || MsgBoxF::gShowMsgBox; });
    return can_leave(*this);
  }

  std::string_view damaged_code_;  // of the copy
  Texts damaged_;
};

struct DamagedReplies : Damaged, testing::WithParamInterface<std::size_t> {};
struct DamagedRankings : Damaged, testing::WithParamInterface<std::size_t> {};
constexpr std::size_t ranking_shares = 3;

// ---- Refusals

// As each request goes out, a copy of the game sees it refused for a reason that nobody knows.
class RefusedRequests : public Copied, public testing::WithParamInterface<std::size_t> {
  void write(const Request& request, Body& body) override {
    request.write(body);
    if (!server::has_answer(request.code) || !tried_.insert(request.code).second) return;
    is_quiet_ = quiet_request_runs();
    server.say(server::refused(99).text(), 1 + (request.code == "R07"));  // whose first reply does not count
    if (!is_copy("A refusal of " + std::string(request.code))) server.say("", 0);
  }

  void play_on() override {
    // Home announces a result again, the table of championships says itself that it is missing, and the members are
    // fetched with the group's page.
    constexpr std::string_view need_no_words[] = {"R04", "R16", "E02", "R06", "N08"};
    const std::string code = gConnectType;
    const bool is_told = !is_quiet_ && std::ranges::count(need_no_words, code) == 0;
    settle();
    EXPECT_EQ(MsgBoxF::gShowMsgBox && !MsgBoxF::gMessage.empty(), is_told) << code;
  }

  std::set<std::string_view> tried_;
  bool is_quiet_ = false;
};

// ---- Lost replies

// Each login gets a new code. Only the player resends it.
bool counts_twice(std::string_view code) { return code == "U01"; }

// The replies to all the sends that the game makes by itself are lost. Then the player has it sent once more.
class LostReplies : public Watched, public testing::WithParamInterface<std::size_t> {
  void write(const Request& request, Body& body) override {
    request.write(body);
    if (!awaited.contains(std::string(request.code)) || !server::has_answer(request.code)) return;
    if (losing_ == request.code) return;
    if (quiet_request_runs()) return;  // one that is lost is not offered again
    server.misbehave(server::Fault::hang_up, request.resends + 1);
    was_sent_ = was_offered_ = false;
    after_first_.reset();
    losing_ = request.code;
    phone->after_frame = [this] { watch(); };
  }

  void watch() {
    if (NetF::gNetStatus != 0) was_sent_ = true;
    if (was_sent_ && NetF::gNetStatus == 0 && !after_first_) after_first_ = world();
    if (!gConnectRetry || std::exchange(was_offered_, true)) return;
    EXPECT_TRUE(after_first_ == world()) << losing_ << " was carried out again by a resend";
    confirm();
  }

  void take(const Request& request, Reply& reply) override {
    if (std::exchange(losing_, "") == request.code) {
      EXPECT_TRUE(was_offered_) << request.code;
      EXPECT_EQ(after_first_ != world(), counts_twice(request.code)) << request.code << ": carried out again?";
    }
    request.read(reply);
  }

  // Without what goes on by itself: the clock, and who makes up his mind to join a group as time goes by
  server::World world() {
    server::World copy = server.world([](const server::World& all) { return all; });
    copy.now = 0;
    std::erase_if(copy.dues, [](const server::Due& due) { return due.errand == server::Errand::apply_to_group; });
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

TEST_P(RefusedRequests, AreToldUnlessTheyWereAskedQuietly) {
  if (outings()[GetParam()].name != "unanswered") go_on(outings()[GetParam()]);
}

TEST_P(LostReplies, ChangeTheWorldOnce) {
  go_on(outings()[GetParam()]);
  if (outings()[GetParam()].name == "unanswered") return;
  EXPECT_EQ(told_by_phone(), kept_by(server));
}

INSTANTIATE_TEST_SUITE_P(Every, DamagedReplies, testing::Range<std::size_t>(0, outings().size()), outing_name);
INSTANTIATE_TEST_SUITE_P(Every, DamagedRankings, testing::Range<std::size_t>(0, ranking_shares));
INSTANTIATE_TEST_SUITE_P(Every, RefusedRequests, testing::Range<std::size_t>(0, outings().size()), outing_name);
INSTANTIATE_TEST_SUITE_P(Every, LostReplies, testing::Range<std::size_t>(0, outings().size()), outing_name);
