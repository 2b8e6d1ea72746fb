// What the client adds to a request: 50 µs or less each.
#include <benchmark/benchmark.h>

#include "core/date.h"
#include "core/scrambler.h"
#include "net/request.h"
#include "state/connection.h"

namespace {

// Built once, outside the timing. Its function for the body is kept with it, to be used when a
// body is written.
const Request purchase{"T01",
                       NetProcessF::gServerIP,
                       NetProcessF::gServerCurPort,
                       2,
                       [](Body& b) { b.filler().head().account().transaction().add(1234567890123).add(5); },
                       nullptr,
                       nullptr,
                       nullptr};

void WriteRequest(benchmark::State& state) {
  // Each round writes the body anew and then the message around it, so both steps are in the time.
  for (auto _ : state) benchmark::DoNotOptimize(NetProcessF::message_of(purchase, NetProcessF::body_of(purchase)));
}
BENCHMARK(WriteRequest);

void ReadReplyOf4000Characters(benchmark::State& state) {
  // The same key as in the first field of the reply below.
  NetProcessF::gConnectCheckKey = "Key";
  const std::string time = PubF::DateToStr(PubF::NowAddHour(1));
  Record data;
  data.add("Key").add(time).add(time).add("");
  while (data.text().size() < 4000) data.add(data.text().size() * 7).add("name");
  // Only the data is scrambled. The code of the request and the separator stand before it as they
  // are, and the end mark follows.
  const std::string received = "T01" + (PubF::gSep + PubF::EncodeStr(data.text())) + PubF::gInd;
  for (auto _ : state) {
    Reply reply(reply_data(received, "T01"));
    // A refused reply might be given up early and look fast, so it is reported as an error.
    if (reply.status != "") state.SkipWithError("refused");
    benchmark::DoNotOptimize(reply.size());
  }
}
BENCHMARK(ReadReplyOf4000Characters);

}  // namespace
