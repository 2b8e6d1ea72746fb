#include "net/request.h"

#include <algorithm>
#include <utility>

#include "core/log.h"
#include "core/random.h"
#include "core/scrambler.h"
#include "net/transport.h"
#include "state/connection.h"

namespace NetProcessF {

// A request need not read refusals or failures. These two are weak: one that is defined nowhere is null.
#define REQUEST(code, effect, address, port, resends, name, shape) \
  [[gnu::weak]] void Refused_##name(Reply&);                       \
  [[gnu::weak]] void Failed_##name(Reply&);
#include "net/requests.inc"
#undef REQUEST

namespace {

int login_port = 0;

const Request all[] = {
#define REQUEST(code, effect, address, port, resends, name, shape) \
  {#code, address, port, resends, name, Result_##name, Refused_##name, Failed_##name, Effect::effect, shape},
#include "net/requests.inc"
#undef REQUEST
};

int draw_port(int first, int last) { return first + PubF::Rnd_below(std::max(last - first, 0) + 1); }

// Login and payments spread over many ports: each request draws its own.
void choose_port(const int& port) {
  if (&port == &login_port) login_port = draw_port(LangF::gDefaultStartPort, LangF::gDefaultEndPort);
  if (&port == &gPaymentCurPort) gPaymentCurPort = draw_port(gPaymentStartPort, gPaymentEndPort);
}

// The server has two forms of this one.
std::string code_as_sent(const Request& request) {
  return std::string(request.code == "MSG3" ? "MSG3A" : request.code);
}

}  // namespace

std::span<const Request> requests = all;

const Request* find_request(std::string_view code) {
  const auto found = std::ranges::find(requests, code, &Request::code);
  return found == requests.end() ? nullptr : &*found;
}

Body body_of(const Request& request) {
  Body body(code_as_sent(request));
  request.write(body);
  return body;
}

std::string message_of(const Request& request, const Body& body) {
  if (&request.port != &login_port) log_line("lSendData=" + body.logged());  // nothing of a login goes into the log
  return code_as_sent(request) + PubF::gSep + PubF::EncodeStr(body.text()) + PubF::gInd;
}

void send(const Request& request, const Body& body) {
  std::string message = message_of(request, body);
  choose_port(request.port);
  NetF::NetConnect(request.address, request.port, std::move(message));
}

}  // namespace NetProcessF
