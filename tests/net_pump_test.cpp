// The queue of requests: what goes over the wire, in which order and under which transaction number.
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

#include "core/log.h"
#include "core/scrambler.h"
#include "net/kit.h"
#include "net/pages.h"
#include "net/transport.h"
#include "state/identity.h"
#include "tests/support/faults.h"
#include "ui/dialogs/message_box.h"

using namespace NetProcessF;

namespace {

// The far end of a real socket, served by the test itself, so that it can act while a request is on its way.
class FarEnd {
 public:
  FarEnd() {
    sockaddr_in address{AF_INET, 0, {htonl(INADDR_LOOPBACK)}, {}};
    socklen_t size = sizeof address;
    bind(listener_, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener_, 4);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
    gServerIP = "127.0.0.1";
    gServerCurPort = ntohs(address.sin_port);
  }
  ~FarEnd() { close(listener_); }

  Fields hear() {
    while (NetF::gNetStatus == 1) wait();
    client_ = accept(listener_, nullptr, nullptr);
    std::string message;
    for (char letter; read(client_, &letter, 1) == 1 && letter != PubF::gInd[0];) message += letter;
    const auto [code, body] = PubF::getData(message, PubF::gSep);
    code_ = code;
    return Fields(PubF::DecodeStr(body));
  }
  // Status and fields, each ended by a comma. "" hangs up.
  void reply(std::string data) {
    std::ranges::replace(data, ',', PubF::gSep[0]);
    const std::string message = code_ + PubF::gSep + "N " + data + PubF::gInd;
    if (!data.empty()) ::send(client_, message.data(), message.size(), MSG_NOSIGNAL);
    close(client_);
    wait_for_end();
  }
  void wait_for_end() {
    while (NetF::gNetStatus != 0) wait();
  }

 private:
  static void wait() {
    std::this_thread::sleep_for(std::chrono::microseconds(100));
    NetF::Update(0);
  }
  int listener_ = socket(AF_INET, SOCK_STREAM, 0), client_ = -1;
  std::string code_;
};

int value = 0;  // what every request sends
void write(Body& b) { b.transaction().add(value); }
void read_nothing(Reply&) {}
void read_page(Reply& r) { ask_next_page(value = r.num()); }
void read_horses(Reply& r) {
  begin_page(r, value, [] {});
}
void read_login(Reply& r) {
  start_request("H01");
  start_request("C01");
  read_within(r, 0, 0);
}
void write_mail(Body& b) { b.transaction().add(value, "typed").encoded("打った").not_private("open").account(); }

Request row(std::string_view code, int resends, void (*read)(Reply&) = read_nothing, void (*writer)(Body&) = write,
            Effect effect = Effect::asks) {
  return {code, gServerIP, gServerCurPort, resends, writer, read, nullptr, nullptr, effect, "~"};
}
const Request rows[] = {
    row("U01", 0, read_login),
    row("H01", 0, read_page),
    row("C01", 0),
    row("C05", 0, read_horses),
    row("R10", 0),
    row("B02", 2, read_nothing, write, Effect::changes),
    row("U21", 2, read_nothing, write, Effect::expires),
    row("P02", 5),
    row("R07", 2),
    row("MSG3", 0),
    row("M03", 0, read_nothing, write_mail),
    row("H02", 2, read_nothing, [](Body&) { throw std::out_of_range("no horse"); }),
    row("G02", 2, read_nothing, [](Body&) { throw RowHasGone{}; }),
};

// Plays a script, and tells what was sent: the code, a letter for each transaction number, and the value unless it is
// 0.
//   a code    a screen starts it          >         the next request goes out
//   quiet:... the same, as a quiet one
//   <data     its reply is read           >data     both; ">," is accepted, "lost" is hung up on
//   unsent    the next one does not reach the server
//   sleep     until the next season
//   Confirm, Cancel, question (another box opens), change (the value), leave (to the start scene)
class Play {
 public:
  Play() {
    requests = rows;
    value = 0;
    getNewTranNo();
  }
  std::string operator()(const std::string& script) {
    for (const std::string& step : PubF::getData2(script + " ", " ")) take(step);
    while (goes_out()) reply(",");
    return sent_;
  }

 private:
  void take(const std::string& step) {
    static constexpr RequestCode codes[] = {"U01", "H01",  "C01", "C05", "R10", "B02", "P02",
                                            "R07", "MSG3", "M03", "H02", "G01", "G02", "U21"};
    for (const RequestCode code : codes) {
      if (step == code.text()) return start_request(code);
      if (step == "quiet:" + std::string(code.text())) return void(start_quiet_request(code));
    }
    if (step == "question") return MsgBoxF::Start_MsgBox("Something else?", 2);
    if (step == "change") return void(++value);
    if (step == "leave") return drop_requests();
    if (step == "unsent") return fail_to_send();
    if (step == "sleep") return void(gServerDiffSec += 4 * 60 * 60);
    if (step == "Confirm" || step == "Cancel") {
      NetProcess(100);
      ASSERT_TRUE(MsgBoxF::gShowMsgBox);
      return MsgBoxF::message_box.close(step == "Confirm");
    }
    if (step[0] != '<') { ASSERT_TRUE(goes_out()) << "after " << sent_; }
    if (step != ">") reply(step.ends_with("lost") ? "" : step.substr(1));
  }
  void fail_to_send() {
    const int port = std::exchange(gServerCurPort, 1);
    while (NetF::gNetStatus == 0) NetProcess(50);
    server_.wait_for_end();
    NetProcess(0);
    gServerCurPort = port;
  }
  bool goes_out() {
    for (int pass = 0; pass < 3 && NetF::gNetStatus == 0; ++pass) NetProcess(50);
    if (NetF::gNetStatus == 0) return false;
    const Fields body = server_.hear();
    if (body.num(1) != last_number_) ++letter_;
    last_number_ = body.num(1);
    sent_ += (sent_.empty() ? "" : " ") + body.text(0) + letter_ + (body.num(2) != 0 ? body.text(2) : "");
    return true;
  }
  void reply(const std::string& data) {
    server_.reply(data);
    NetProcess(0);
  }

  FarEnd server_;
  std::string sent_;
  int last_number_ = 0;
  char letter_ = 'a' - 1;
};

}  // namespace

TEST(Pump, SendsEachRequestInItsTurn) {
  const struct {
    const char *what, *script, *sent;
  } cases[] = {
      {"what a reader starts follows, pages first", "U01 >, >,7, >,0,", "U01a H01b H01c7 C01d"},
      {"a request follows the one in flight", "B02 > R10 <,", "B02a R10b"},
      {"also with its code", "B02 > B02 <,", "B02a B02b"},
      {"a poll does not cut a chain", "U01 >, R10", "U01a H01b C01c R10d"},
      {"nor the resends", "B02 lost R10 lost", "B02a B02a B02a R10b"},
      {"a screen replaces what has not gone out", "MSG3 R10", "R10a"},
      {"also behind a running one", "B02 > C01 MSG3 <,", "B02a MSG3Ab"},
      {"the end of the login drops what waits", "R10 > B02 <S,", "R10a"},
      {"and the rest of a chain", "U01 >, B02 >D,", "U01a H01b"},
      {"and so does the start scene", "B02 lost R10 leave", "B02a"},
      {"a refusal does not", "R10 > B02 <E,1,", "R10a B02b"},
      {"a resend carries the same fields", "B02 lost change lost", "B02a B02a B02a"},
      {"Confirm keeps the number, with fresh resends", "B02 lost lost lost change Confirm lost lost >, B02",
       "B02a B02a B02a B02a B02a B02a B02b1"},
      {"Cancel renews it", "R10 lost Cancel B02", "R10a B02b"},
      {"another question is no retry", "R10 lost question Confirm B02", "R10a B02b"},
      {"what waits, waits for the answer", "R10 > B02 <C, Confirm", "R10a R10a B02b"},
      {"a lost page is asked for again", "H01 >,7, lost Confirm", "H01a H01b7 H01b7"},
      {"an empty page that leads nowhere new ends a list", "C05 >,1,7, >,0,7, C05", "C05a C05b7 C05c"},
      {"another one does not", "C05 >,0,7, >,1,0,", "C05a C05b7"},
      {"a payment is sent six times", "P02 lost lost lost lost lost lost", "P02a P02a P02a P02a P02a P02a"},
      {"the horse king's entry twice", "R07", "R07a R07a"},
      {"what has lost its row is not sent", "G02", ""},
  };
  for (const auto& [what, script, sent] : cases) {
    EXPECT_EQ(Play()(script), sent) << what;
    EXPECT_FALSE(gNetProcessStart) << what;
    drop_requests();
    MsgBoxF::drop_boxes();
  }
}

TEST(Pump, EndsInDoubtWhatTheServerMayHaveDone) {
  const struct {
    const char *script, *sent;
    bool changes;
  } cases[] = {
      {"B02 lost lost lost Cancel", "B02a B02a B02a", true},
      {"B02 lost >,", "B02a B02a", false},
      {"B02 >E,1,", "B02a", false},
      {"R10 lost Cancel", "R10a", false},
      {"B02 unsent unsent unsent Cancel", "", false},
      {"B02 unsent lost unsent Cancel", "B02a", true},
      {"B02 >T,", "B02a", false},
      {"B02 lost >T,", "B02a B02a", true},
      {"B02 lost lost lost Confirm >S,", "B02a B02a B02a B02a", true},
      {"B02 >V, B02 unsent unsent unsent Cancel", "B02a", false},
      {"B02 > sleep <lost", "B02a B02a", false},
      {"U21 > sleep <lost", "U21a", true},
      {"U21 unsent unsent unsent sleep Confirm", "", false},
      {"quiet:H01 >,7, > U21 sleep <,0,", "H01a H01b7", false},
  };
  for (const auto& [script, sent, changes] : cases) {
    logs_in_anew = false;
    EXPECT_EQ(Play()(script), sent);
    EXPECT_EQ(logs_in_anew, changes) << script;
    drop_requests();
    MsgBoxF::drop_boxes();
  }
}

TEST(Pump, OffersNoRetryDuringTheBackup) {
  gServerBackupStartTime = PubF::NowAddMin(-5);
  gServerBackupEndTime = PubF::NowAddMin(5);
  EXPECT_EQ(Play()("R10 lost Confirm B02"), "R10a B02b");
}

TEST(Pump, EndsWhatCannotBeWrittenOrRead) {
  const struct {
    const char *script, *sent, *fault;
  } cases[] = {
      {"H02 Confirm", "", "request H02: no horse"},
      {"U01 >,9, Confirm", "U01a", "request U01: a damaged reply"},  // and its chain is not begun
      {"H01 >,7, >,8, >,7, Confirm", "H01a H01b7 H01c8", "pages without end"},
      {"G01", "", "No request: G01"},
  };
  for (const auto& [script, sent, fault] : cases) {
    const ExpectedFault expected(fault);
    EXPECT_EQ(Play()(script), sent);
    EXPECT_FALSE(gNetProcessStart || gConnectRetry) << script;
  }
}

TEST(Pump, LogsNoTextThatItIsNotToldTo) {
  PubF::gUserID = 5;
  PubF::gPWD = "password";
  PubF::gLoginCode = "code";
  Play()("change M03");
  const auto line =
      std::ranges::find_if(logged(), [](const std::string& one) { return one.starts_with("lSendData="); });
  ASSERT_NE(line, logged().end());
  std::string fields = *line;
  std::ranges::replace(fields, PubF::gSep[0], ',');
  EXPECT_NE(fields.find(",1,,,open,5,,,"), std::string::npos) << fields;
}

TEST(Pump, WaitsAsLongAsItIsTold) {
  FarEnd server;
  requests = rows;
  const auto time_until_sent = [&] {
    start_request("R10");
    int ms = 0;
    for (; NetF::gNetStatus == 0; ms += 5) NetProcess(5);
    server.hear();
    server.reply(",");
    NetProcess(5);
    return ms;
  };
  EXPECT_EQ(time_until_sent(), 20);
  gNetStartWaitTime = 4000;
  gNetDispalyBoxTime = 3000;
  EXPECT_EQ(time_until_sent(), 4000);
  EXPECT_EQ(gNetDispalyBoxTime, 150);
  EXPECT_EQ(time_until_sent(), 20);
}

TEST(Pump, KeepsQuietRequestsOutOfThePlayersWay) {
  const struct {
    const char *what, *script, *sent;
  } cases[] = {
      {"one is sent and read", "quiet:U01 >, >,0, >,", "U01a H01b C01c"},
      {"a lost one is not sent again", "quiet:B02 lost", "B02a"},
      {"it gives way before its reply", "quiet:R10 > B02", "R10a B02b"},
      {"and before it has gone out", "quiet:C05 B02", "B02a"},
      {"but not in the middle of a list", "quiet:H01 >,7, > B02 <,0, >,", "H01a H01b7 B02c"},
      {"it does not push in", "B02 > quiet:R10 <,", "B02a"},
  };
  for (const auto& [what, script, sent] : cases) {
    EXPECT_EQ(Play()(script), sent) << what;
    EXPECT_FALSE(MsgBoxF::gShowMsgBox) << what;
    drop_requests();
  }
  for (const RequestCode code : {RequestCode("R10"), RequestCode("C05")})
    EXPECT_LE(end_of_rest(code).value(), device_now()) << "what gave way may go out again at once";
}
