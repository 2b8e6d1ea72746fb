// No request gets through, or no reply comes back while the server is closed: the player reads what is so, and is where
// he was unless he must log in anew. What the phone tells him then is what the server holds.
#include "tests/support/holdings.h"
#include "tests/support/tour.h"
#include "tests/support/watched_requests.h"
#include "text/messages.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

using namespace NetProcessF;
using TxtF::getMsg;

namespace {

constexpr RequestCode codes[] = {
#define REQUEST(code, ...) #code,
#include "net/requests.inc"
#undef REQUEST
};

// While it lives, nobody answers at any address of the game.
class Tunnel {
 public:
  Tunnel() {
    for (const auto& [port, known] : ports_) port = 1;
  }
  ~Tunnel() {
    for (const auto& [port, known] : ports_) port = known;
  }
  Tunnel(const Tunnel&) = delete;

 private:
  struct Port {
    int& port;
    int known = port;
  };
  const Port ports_[13] = {
      {LangF::gDefaultStartPort}, {LangF::gDefaultEndPort}, {gServerCurPort}, {gPaymentStartPort}, {gPaymentEndPort},
      {gRecordCurPort},           {gGroupCurPort},          {gOtherCurPort},  {gRaceCurPort},      {gBuyHorseCurPort},
      {gTrainingCurPort},         {gRanchCurPort},          {gMSGCurPort}};
};

// What these bring, home asks for until it has come.
const std::set<std::string_view> results{"R04", "R16", "E02"};

// Each request is tried in a copy of the game, whose deeds the server then forgets.
class Unanswered : public Copied, public testing::WithParamInterface<std::size_t> {
  void write(const Request& request, Body& body) override {
    request.write(body);
    if (!server::has_answer(request.code) || quiet_request_runs()) return;
    if (!awaited.contains(std::string(request.code)) || !tried_.emplace(request.code).second) return;
    const server::World before = server.world([](const server::World& all) { return all; });
    const Holdings held = kept_by(server);
    server.misbehave(server::Fault::hang_up, server::Server::always, std::string(request.code));
    if (is_copy(std::string(request.code))) {
      request_ = &request;
      tunnel_.emplace();
      return;
    }
    if (request.effect == Effect::asks && !results.contains(request.code)) {
      EXPECT_EQ(kept_by(server), held) << request.code << " changes something that the phone keeps";
    }
    server.misbehave(server::Fault::none);
    server.world([&](server::World& world) { world = before; });
  }

  void play_on() override {
    free_addresses();
    const auto state = [] {
      std::vector<std::string> open{std::string(shown_scene())};
      for (const std::string& box : LoadingBoxF::gShowBoxArr) open.push_back(box);
      return std::pair(open, told_by_phone());
    };
    const auto before = state();
    read(getMsg("Sys_DataTransferError"));
    tunnel_.reset();
    settle();
    EXPECT_EQ(state(), before);

    gServerBackupStartTime = PubF::NowAddMin(-5);
    gServerBackupEndTime = PubF::NowAddMin(5);
    start_request(*std::ranges::find(codes, request_->code, &RequestCode::text));
    read("Daily scheduled maintenance");
    if (request_->effect != Effect::asks) {
      read(getMsg("Sys_InDoubt"));
      return until([] { return gConnectType == "U01"; });
    }
    settle();
    EXPECT_EQ(state(), before);
    const bool is_logged_in = shown_scene() != "Test" && shown_scene() != "LoginScr";
    if (is_logged_in && !can_leave(*this)) fail("The screen is stuck");
  }

  std::set<std::string_view> tried_;
  const Request* request_ = nullptr;
  std::optional<Tunnel> tunnel_;
};

}  // namespace

TEST_P(Unanswered, LeaveHimWhereHeWas) { go_on(outings()[GetParam()]); }

INSTANTIATE_TEST_SUITE_P(Every, Unanswered, testing::Range<std::size_t>(0, outings().size()), outing_name);
