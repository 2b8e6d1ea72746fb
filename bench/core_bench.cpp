/*
 * Measures what the text of a reply costs: splitting it and reading its fields as numbers,
 * scrambling it and unscrambling it. The three benchmarks build the same made-up reply before
 * their timed loops, so only the work itself is timed, and report bytes per second by its length.
 */
#include <benchmark/benchmark.h>

#include "core/record.h"
#include "core/scrambler.h"

namespace {

void count_bytes(benchmark::State& state, std::size_t size) {
  state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(size));
}

std::string reply() {
  Record record;
  // Mixes short and long numbers: 1 gives 19, 2 gives 38, but 3 gives 23757, as multiples of three
  // keep up to six digits.
  for (int i = 1; record.text().size() < 4000; ++i) record.add(i * 7919 % (i % 3 ? 100 : 1'000'000));
  return record.text();
}

// As the parsers of replies do it: split once, then read every field.
void fields_read(benchmark::State& state) {
  const auto text = reply();
  for (auto _ : state) {
    Fields fields(text);
    double sum = 0;
    while (!fields.ended()) sum += fields.number();
    benchmark::DoNotOptimize(sum);
  }
  count_bytes(state, text.size());
}
BENCHMARK(fields_read);

void scramble(benchmark::State& state) {
  const auto text = reply();
  for (auto _ : state) benchmark::DoNotOptimize(PubF::EncodeStr(text));
  count_bytes(state, text.size());
}
BENCHMARK(scramble);

void unscramble(benchmark::State& state) {
  const auto text = reply();
  const auto scrambled = PubF::EncodeStr(text);
  for (auto _ : state) benchmark::DoNotOptimize(PubF::DecodeStr(scrambled));
  // Counts the plain characters, not the scrambled ones, so that this speed compares with that of
  // scramble.
  count_bytes(state, text.size());
}
BENCHMARK(unscramble);

}  // namespace
