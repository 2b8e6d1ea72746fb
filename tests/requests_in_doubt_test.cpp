// Whatever becomes of the replies to a request that changes something, the phone ends with what the server holds.
#include "panels/results.h"
#include "state/home.h"
#include "state/notices.h"
#include "tests/support/holdings.h"
#include "tests/support/watched_requests.h"
#include "text/labels.h"
#include "text/messages.h"
#include "ui/dialogs/message_box.h"

using namespace NetProcessF;

namespace {

// These change nothing, but bring what a race has won. Home shows it in a dialog.
const std::map<std::string_view, int> results{
    {"R04", HomeDialog::race_result}, {"R16", HomeDialog::medal_result}, {"E02", HomeDialog::bet_result}};

// All replies to each request that changes or brings something are lost, the player gives it up, and does it again: in
// a copy, whose deeds the server then forgets.
class InDoubt : public Copied, public testing::WithParamInterface<std::size_t> {
  struct Course {
    Holdings in_doubt, done_again;
  };

  void write(const Request& request, Body& body) override {
    request.write(body);
    if (request.effect == Effect::asks && !results.contains(request.code)) return;
    if (!server::has_answer(request.code)) return;
    if (!awaited.contains(std::string(request.code)) || !tried_.emplace(request.code).second) return;
    const server::World before = server.world([](const server::World& all) { return all; });
    server.misbehave(server::Fault::hang_up, request.resends + 1);
    effect_ = request.effect;
    code_ = request.code;
    const Holdings at_first = kept_by(server);
    if (is_copy(std::string(request.code))) return;
    expect_one_price(request.code, at_first);
    server.misbehave(server::Fault::none);
    server.world([&](server::World& world) { world = before; });
  }

  void play_on() override {
    free_addresses();  // another region has a server of its own
    until([] { return MsgBoxF::gShowMsgBox; });
    if (gConnectRetry) cancel();
    if (effect_ == Effect::asks) return hear_at_home();
    read(TxtF::getMsg("Sys_InDoubt"));
    arrive("MainScr");
    EXPECT_FALSE(PubF::gRanchListConnected || PubF::gBornHorseListConnected);
    course_->in_doubt = told_by_phone();
    try {
      under_way->bring_about(*this);
    } catch (const std::exception&) {}  // there is nothing left to do it with
    settle();
    if (shown_scene() == "LoginScr") {  // where a refusal has led him: the horse is not there any more
      tap(anywhere);
      arrive("MainScr");
    }
    course_->done_again = told_by_phone();
  }

  void hear_at_home() {
    go_to("LoginScr");
    tap(anywhere);
    arrive("MainScr");
    course_->in_doubt = told_by_phone();
    MainScrF::gCheckResultInterval = MainScrF::gCheckBetInterval = 0;
    int times_told = 0;
    for (int quiet = 0; quiet < 3; ++quiet) {
      settle();
      wait(1);
      if (MsgBoxF::CheckShowBox()) quiet = 0, cancel();
      if (MainScrF::gMainScreen == HomeDialog::none) continue;
      times_told += MainScrF::gMainScreen == results.at(code_);
      tap(TxtF::But_Close);
      quiet = 0;
    }
    EXPECT_EQ(times_told, 1) << code_;
    course_->done_again = told_by_phone();
  }

  void expect_one_price(std::string_view code, const Holdings& at_first) {
    const auto& [in_doubt, done_again] = *course_;
    EXPECT_EQ(done_again, kept_by(server)) << code;
    if (code == "I01") return;  // the next level is dearer
    for (const std::size_t purse : {0, 1, 2}) {
      const std::int64_t price = at_first[purse] - in_doubt[purse];
      EXPECT_LE(in_doubt[purse] - done_again[purse], std::max<std::int64_t>(price, 0)) << code << ", done again";
    }
  }

  Course* const course_ = static_cast<Course*>(  // as the copy has it
      mmap(nullptr, sizeof(Course), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  std::set<std::string_view> tried_;
  std::string_view code_;
  Effect effect_{};
};

}  // namespace

TEST_P(InDoubt, LeaveThePhoneWithWhatTheServerHolds) { go_on(outings()[GetParam()]); }

INSTANTIATE_TEST_SUITE_P(Every, InDoubt, testing::Range<std::size_t>(0, outings().size()), outing_name);
