#include "net/pump.h"

#include <utility>

#include "core/date.h"
#include "core/log.h"
#include "core/random.h"
#include "net/hooks.h"
#include "net/request.h"
#include "net/transport.h"
#include "state/connection.h"
#include "text/messages.h"

namespace NetProcessF {
namespace {

constexpr int usual_start_wait = 50, usual_box_wait = 300;  // ms

const Request* running = nullptr;  // until it has ended, with all its resends
bool is_sent = false;
std::string asked_meanwhile;  // by a screen, while another request was running
float pending_time = 0;       // ms, through a whole chain of requests

void read_reply(const Request& request, Reply& reply) {
  if (reply.status.empty()) return request.read(reply);
  if (reply.status == "E") return request.refused ? request.refused(reply) : void();
  if (reply.status == "C" && resend(request.resends)) return;
  if (request.failed) return request.failed(reply);
  CheckStandardError(reply.status, reply.payload);
}

void ReceiveProcess(const Request& request) {
  Reply reply(NetF::gNetError == 0 ? reply_data(NetF::gNetReceiveStr, request.code) : lost_reply);
  gConnectCheckKey = gConnectTime = "";
  read_reply(request, reply);
  getNewTranNo();
}

// Damaged replies end here, as does all else that goes wrong while a request is written or read.
template <class Step>
void guard(Step step) {
  try {
    step();
  } catch (...) {
    getNewTranNo();
    MsgBoxF::Start_MsgBox(TxtF::getMsg("Sys_DataTransferError"), 2);
    log_line("Error NetProcessF");
  }
}

void end_request() {
  is_sent = false;
  gConnectInterval = 0;
  const bool sends_again = std::exchange(gNetProcessStartAgain, false);
  if (sends_again && !gTranReset) return;  // the same request
  running = nullptr;
  if (sends_again) return;
  gNetDispalyBoxTime = usual_box_wait;
  gNetProcessStart = false;
}

void ConnectProcess() {
  if (is_sent) {
    if (NetF::gNetStatus != 0) return;
    if (gConnectType != running->code) asked_meanwhile = std::exchange(gConnectType, running->code);
    guard([] { ReceiveProcess(*running); });
    return end_request();
  }
  if (gConnectInterval < static_cast<float>(gNetStartWaitTime)) return;
  gNetStartWaitTime = usual_start_wait;
  if (!running) running = find_request(gConnectType);
  if (!running) {
    log_line("No request " + gConnectType);
    return end_request();
  }
  gConnectCheckKey = PubF::RndStrNo();
  gConnectTime = PubF::DateToStr(device_now());
  gTranReset = true;
  guard([] {
    send(*running);
    is_sent = true;
  });
  if (!is_sent) end_request();
}

}  // namespace

void NetProcess(float lTimeElapsed) {
  if (!gNetProcessStart && !gConnectRetry && !asked_meanwhile.empty())
    start_request(std::exchange(asked_meanwhile, ""));
  if (!gNetProcessStart) {
    pending_time = 0;
    return;
  }
  if (pending_time > static_cast<float>(gNetDispalyBoxTime))
    ConnectBoxF::DrawConnectBox(lTimeElapsed);
  else
    pending_time += lTimeElapsed;
  gConnectInterval += lTimeElapsed;
  ConnectProcess();
}

bool resend(int times) {
  if (gTranRetry >= times) return false;
  ++gTranRetry;
  gTranReset = false;
  gNetProcessStartAgain = true;
  return true;
}

void getNewTranNo() {
  if (!gTranReset) return;
  const int last = gTranNo;
  // A race seed may repeat one number for ever.
  for (int draws = 0; gTranNo == last && draws < 100; ++draws) gTranNo = PubF::Rnd_below(998) + 1;
  if (gTranNo == last) gTranNo = last % 998 + 1;
  gTranRetry = 0;
}

}  // namespace NetProcessF
