#include "net/pump.h"

#include <algorithm>
#include <chrono>
#include <deque>
#include <map>
#include <optional>
#include <set>
#include <utility>
#include <vector>

#include "core/date.h"
#include "core/fault.h"
#include "core/fresh.h"
#include "core/lifetime.h"
#include "core/log.h"
#include "core/random.h"
#include "net/fields.h"
#include "net/hooks.h"
#include "net/refusals.h"
#include "net/request.h"
#include "net/reserve.h"
#include "net/shape.h"
#include "net/transport.h"
#include "text/messages.h"

using namespace std::chrono_literals;

namespace NetProcessF {
namespace {

constexpr int usual_start_wait = 20, usual_box_wait = 150;  // ms
constexpr std::size_t most_pages = 2000;

// A request that may have to wait for its turn, and the season in which it was started
struct Started {
  std::string_view code;
  Time season = Fresh::season_start();
};

// A request from its first send to its end. All its sends have one body, and so one transaction number.
struct Transaction {
  enum Phase { to_be_sent, on_its_way, being_read, offered_again };

  const Request& request;
  Body body;
  Time season;  // in which it was started, not first sent
  Phase phase = to_be_sent;
  int resends = 0;
  bool may_be_done = false;  // the server may have carried out one of its sends
  int retry_box = 0;         // the opening of the message box that offers it again
};

// The queue, in the order of its turns
std::optional<Transaction> running;
std::deque<std::string_view> chain;     // started by readers
std::optional<Started> waiting;         // started by a screen
std::optional<std::string_view> quiet;  // the same, as a quiet one

bool is_quiet = false;          // the running request, and with it the chain
bool has_brought_some = false;  // the quiet chain
bool quiet_was_lost = false;

// A quiet request that has brought nothing rests, each time longer.
struct Rest {
  std::chrono::seconds length{};
  Time end{};
  bool is_refused = false;  // else no answer came, or the server is closed: that passes
};
constexpr std::chrono::seconds shortest_rest = 15s;
std::map<std::string_view, Rest>& quiet_rests = of_login;  // by code

// What the reader at work has asked for
struct Sequel {
  std::vector<std::string_view> links{};
  bool next_page = false;
  std::optional<int> retry_box{};
  bool is_over = false;  // the request, without an answer
};
Sequel sequel;

std::set<std::int64_t> cursors;  // of the list that is coming in pages
float pending_time = 0;          // ms, through a whole chain of requests

bool is_pending = false, offers_retry = false, takes_long = false;
std::string current_code;

bool is_in(Transaction::Phase phase) { return running && running->phase == phase; }

// What the rest of the program sees of the queue
void publish() {
  offers_retry = is_in(Transaction::offered_again);
  is_pending = !offers_retry && (waiting || (!is_quiet && (running || !chain.empty())));
  takes_long = is_pending && pending_time > static_cast<float>(gNetDispalyBoxTime);
  current_code = running          ? running->request.code
                 : !chain.empty() ? chain.front()
                 : waiting        ? waiting->code
                                  : quiet.value_or("");
}

void end_transaction() {
  running.reset();
  is_quiet = is_quiet && !chain.empty();
  getNewTranNo();
}

// What never went out has changed nothing, and a quiet request is its asker's.
bool is_in_doubt() { return running && running->may_be_done && !is_quiet && running->request.effect != Effect::asks; }

void tell_of_doubt() {
  if (is_in_doubt()) MsgBoxF::Start_MsgBox(TxtF::getMsg("Sys_InDoubt"), BoxMode::new_login);
}

// If nobody knows whether the server has done it, all that the phone holds counts as unknown, and the player is logged
// in anew. Only a login tells his purse too.
void give_up() {
  const bool in_doubt = is_in_doubt();
  end_transaction();
  if (!in_doubt) return;
  RanchF::remember_horses();
  drop_requests();
  logs_in_anew = true;
}

// Damaged replies end here, as does all else that goes wrong while a request is written or read.
template <class Step>
bool succeeds(std::string_view code, Step step) {
  try {
    step();
    return true;
  } catch (...) {
    report_fault("request " + std::string(code));
    log_line("Error NetProcessF");
    if (!is_quiet) MsgBoxF::tell_of_trouble(TxtF::getMsg("Sys_DataTransferError_Later"), BoxMode::notice);
    return false;
  }
}

Started take_next() {
  if (chain.empty()) {
    is_quiet = !waiting;
    has_brought_some = false;
    return is_quiet ? Started{*std::exchange(quiet, std::nullopt)} : *std::exchange(waiting, std::nullopt);
  }
  const std::string_view code = chain.front();
  chain.pop_front();
  return {code};
}

void begin_transaction(const Started& started) {
  const std::string_view code = started.code;
  const Request* const request = find_request(code);
  if (!request) return report_fault("No request", code);
  if (gTranNo == 0) getNewTranNo();
  asks_next_page = !cursors.empty();
  succeeds(code, [&] {
    try {
      running.emplace(Transaction{*request, body_of(*request), started.season});
    } catch (const RowHasGone&) {}
  });
}

// The phone may have slept while it waited for its turn, since its first send, or while the retry was offered.
bool comes_too_late() {
  return running && running->request.effect == Effect::expires && running->season != Fresh::season_start();
}

void leave_it_to_him() {
  if (!is_in_doubt()) MsgBoxF::tell_of_trouble(TxtF::getMsg("Sys_DataTransferError_Later"), BoxMode::notice);
  tell_of_doubt();
  give_up();
}

void send_next() {
  gNetStartWaitTime = usual_start_wait;
  gConnectInterval = 0;
  gConnectCheckKey = PubF::RndStrNo();
  gConnectTime = PubF::DateToStr(device_now());
  if (!running) begin_transaction(take_next());
  if (comes_too_late()) return leave_it_to_him();
  if (running && succeeds(running->request.code, [] { send(running->request, running->body); }))
    running->phase = Transaction::on_its_way;
  else
    end_transaction();
}

// One that is short of its fields is damaged, and so lost, before any reader takes what is missing for noughts.
Reply arrived_reply(const Request& request) {
  Reply reply(NetF::gNetError == 0 ? reply_data(NetF::gNetReceiveStr, request.code) : lost_reply);
  if (!reply.status.empty() || has_fields(reply, request.shape)) return reply;
  report_fault("request " + std::string(request.code), "its reply is short of fields");
  return Reply(lost_reply);
}

// These tell why the server has not even looked at the request.
bool is_turned_away(std::string_view status) { return status.size() == 1 && status != "C" && status != "E"; }

bool must_resend(const Reply& reply) {
  // The server wants to hear an entry for the horse king twice: its first reply does not count.
  const bool is_lost = reply.status == "C" || (running->request.code == "R07" && running->resends == 0);
  return !is_quiet && is_lost && running->resends < running->request.resends;
}

void read_reply(const Request& request, Reply& reply) {
  const Reserve::Lifted lifted;
  if (reply.status.empty()) {
    request.read(reply);
    const bool may_be_short = request.shape.find('~') != std::string_view::npos;
    if (!may_be_short && reply.place() > reply.size())
      report_fault("request " + std::string(request.code), "its reader takes more fields than come");
    return;
  }
  if (is_quiet) return;
  if (reply.status == "E") return request.refused ? request.refused(reply) : void(explain(reply, {}));
  if (is_turned_away(reply.status)) leave_in_doubt();  // an earlier send may have been heard
  if (request.failed) return request.failed(reply);
  tell_standard_error(reply.status, reply.payload);
}

void begin_rest(std::string_view code, std::string_view status) {
  Rest& rest = quiet_rests[code];
  rest.is_refused = !status.empty() && status != "C" && status != "T";
  rest.length = rest.is_refused ? std::clamp<std::chrono::seconds>(2 * rest.length, 2min, 64min)
                                : std::clamp<std::chrono::seconds>(2 * rest.length, shortest_rest, 4min);
  rest.end = device_now() + rest.length;
}

// Where one answer comes through, others will too.
void end_rests(std::string_view answered) {
  quiet_rests.erase(answered);
  for (auto& [code, rest] : quiet_rests)
    if (!rest.is_refused) rest.end = std::min(rest.end, device_now() + shortest_rest);
}

void ReceiveProcess() {
  const Request& request = running->request;
  Reply reply = arrived_reply(request);
  running->may_be_done = running->may_be_done || (NetF::may_have_sent() && !is_turned_away(reply.status));
  gConnectCheckKey = gConnectTime = "";
  gConnectInterval = 0;
  if (must_resend(reply)) {
    ++running->resends;
    running->phase = Transaction::to_be_sent;
    return;
  }
  running->phase = Transaction::being_read;
  sequel = {};
  const bool is_read = succeeds(request.code, [&] { read_reply(request, reply); });
  if (!is_read) {
    sequel = {.is_over = true};
    tell_of_doubt();
  }
  has_brought_some = true;
  const bool is_accepted = is_read && reply.status.empty();
  if (is_accepted) end_rests(request.code);
  if (is_quiet) {
    quiet_was_lost = !is_accepted && reply.status != "E";
    if (!is_accepted) begin_rest(request.code, reply.status);
  }
  chain.insert(chain.begin(), sequel.links.begin(), sequel.links.end());
  if (!sequel.next_page) cursors.clear();
  if (chain.empty()) gNetDispalyBoxTime = usual_box_wait;
  if (sequel.is_over) return give_up();
  if (!sequel.retry_box) return end_transaction();
  running->phase = Transaction::offered_again;
  running->retry_box = *sequel.retry_box;
}

// Only Confirm in the request's own box sends it again: another box in its place asks about something else.
void ConnectionRetry() {
  const bool is_own_box = MsgBoxF::message_box_opening() == running->retry_box;
  if (is_own_box && MsgBoxF::gMsgBoxResult == -1) return;
  if (!is_own_box || MsgBoxF::gMsgBoxResult != 1) {
    tell_of_doubt();
    return give_up();
  }
  running->resends = 0;
  running->phase = Transaction::to_be_sent;
}

void ConnectProcess(float lTimeElapsed) {
  if (is_in(Transaction::on_its_way)) return NetF::gNetStatus == 0 ? ReceiveProcess() : void();
  gConnectInterval += lTimeElapsed;
  if (gConnectInterval >= static_cast<float>(gNetStartWaitTime)) send_next();
}

// What has given way need not rest: it is asked for again as soon as nothing else is under way.
void give_way() {
  if (quiet) quiet_rests.try_emplace(*quiet);
  quiet.reset();
  if (!is_quiet || !running || has_brought_some) return;
  quiet_rests.try_emplace(running->request.code);
  if (is_in(Transaction::on_its_way)) NetF::NetClose();
  end_transaction();
}

}  // namespace

const bool& gNetProcessStart = is_pending;
const bool& gConnectRetry = offers_retry;
const bool& gNetTakesLong = takes_long;
const std::string& gConnectType = current_code;

void start_request(RequestCode code) {
  if (is_in(Transaction::being_read)) return sequel.links.push_back(code.text());
  waiting = Started{code.text()};
  give_way();
  publish();
}

bool start_quiet_request(RequestCode code) {
  if (running || !chain.empty() || waiting || quiet) return false;
  quiet = code.text();
  quiet_was_lost = false;
  publish();
  return true;
}

bool quiet_request_runs() { return quiet || is_quiet; }
bool quiet_request_was_lost() { return quiet_was_lost; }

std::optional<Time> end_of_rest(RequestCode code) {
  const auto rest = quiet_rests.find(code.text());
  return rest == quiet_rests.end() ? std::nullopt : std::optional(rest->second.end);
}

bool ask_next_page(std::int64_t cursor) {
  if (cursor <= 0) return false;
  if (!is_in(Transaction::being_read)) throw std::logic_error("the next page of no request");
  if (!cursors.insert(cursor).second || cursors.size() > most_pages) throw DamagedReply("pages without end");
  sequel.links.push_back(running->request.code);
  sequel.next_page = true;
  return true;
}

void leave_in_doubt() {
  sequel.is_over = is_in_doubt();
  tell_of_doubt();
}

void offer_retry() {
  MsgBoxF::tell_of_trouble(TxtF::getMsg("Sys_DataTransferError"), BoxMode::confirm);
  sequel.retry_box = MsgBoxF::message_box_opening();
}

void drop_requests() {
  chain.clear();
  waiting.reset();
  quiet.reset();
  is_quiet = is_quiet && running;
  cursors.clear();
  sequel = {.is_over = sequel.is_over};
  if (is_in(Transaction::on_its_way)) NetF::NetClose();
  if (running && !is_in(Transaction::being_read)) end_transaction();
  publish();
}

void NetProcess(float lTimeElapsed) {
  if (offers_retry) {
    ConnectionRetry();
    publish();
  }
  if (!is_pending) pending_time = 0;
  if (offers_retry || !(running || !chain.empty() || waiting || quiet)) return;
  if (is_pending && !takes_long) pending_time += lTimeElapsed;
  ConnectProcess(lTimeElapsed);
  publish();
}

void getNewTranNo() {
  const int last = gTranNo;
  // A race seed may repeat one number for ever.
  for (int draws = 0; gTranNo == last && draws < 100; ++draws) gTranNo = PubF::Rnd_below(998) + 1;
  if (gTranNo == last) gTranNo = last % 998 + 1;
}

}  // namespace NetProcessF
