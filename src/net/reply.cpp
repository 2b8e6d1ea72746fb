#include "net/reply.h"

#include <algorithm>
#include <utility>

#include "core/date.h"
#include "core/log.h"
#include "core/scrambler.h"
#include "net/fields.h"
#include "state/connection.h"

namespace {

struct Unwrapped {
  std::array<std::string, 3> wrapping;  // check key, valid until, the server's time
  std::string data;
};

Unwrapped unwrap(std::string_view scrambled, std::string_view code) {
  Unwrapped reply{{}, PubF::DecodeStr(scrambled)};
  log_line(std::string(code) + "=(" + PubF::CStr(reply.data.size()) + ")");
  for (std::string& field : reply.wrapping) {
    auto [first, rest] = PubF::getData(reply.data, PubF::gSep);
    field = std::move(first);
    reply.data = std::move(rest);
  }
  return reply;
}

}  // namespace

int Reply::count(int most) {
  const int rows = std::max(num(), 0);
  if (rows > std::min(most, rows_left(1))) throw DamagedReply(PubF::CStr(rows) + " rows");
  return rows;
}

int Reply::rows_left(int fields_of_a_row) const {
  return (std::max(size() - place(), 0) + fields_of_a_row - 1) / fields_of_a_row;
}

std::string reply_data(std::string_view received, std::string_view code) {
  const auto end = received.find(PubF::gInd);
  if (end == std::string_view::npos) {
    log_line("Check Key Error 2");
    return lost_reply;
  }
  const auto [head, body] = PubF::getData(received.substr(0, end), PubF::gSep);
  const bool is_ours = std::string_view(head).substr(0, 3) == code.substr(0, 3);
  std::string data;
  if (body.starts_with("N ")) {
    log_line("NoEcode=(" + std::string(code) + ")");
    data = body.substr(2);
  } else {
    auto [wrapping, content] = unwrap(body, code);
    const auto& [key, valid_until, server_time] = wrapping;
    const Time now = device_now();
    const bool is_valid =
        key == NetProcessF::gConnectCheckKey && PubF::StrCompare(valid_until, PubF::DateToStr(now)) >= 0;
    const auto second = std::chrono::floor<std::chrono::seconds>(now);  // the server's time has no fraction either
    if (is_valid && PubF::is_date(server_time))  // one that lay here while the phone slept tells an old time
      NetProcessF::gServerDiffSec = PubF::DateBetweenToSecond(second, PubF::StrToDate(server_time));
    if (is_ours && !is_valid) log_line("Check Key Error 1 ");
    if (is_valid) data = std::move(content);
  }
  // Data without a status is damaged: it must not pass for success.
  return is_ours && data.find(PubF::gSep) != std::string::npos ? data : lost_reply;
}
