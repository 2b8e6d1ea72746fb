// A change of language refills every label: 2 ms or less. A message with five fields: 2 us or less.
#include <benchmark/benchmark.h>

#include "state/identity.h"
#include "text/language.h"
#include "text/messages.h"

// The first time, when all coloured labels must be put together.
static void first_language(benchmark::State& state) {
  PubF::gLang = Language::chinese;
  for (auto _ : state) TxtF::Init_Language();
}
BENCHMARK(first_language)->Iterations(1)->Unit(benchmark::kMicrosecond);

static void change_of_language(benchmark::State& state) {
  for (auto _ : state) {
    PubF::gLang = PubF::gLang % 4 + 1;
    TxtF::Init_Language();
  }
}
BENCHMARK(change_of_language)->Unit(benchmark::kMicrosecond);

static void message_with_five_fields(benchmark::State& state) {
  TxtF::Init_Language();
  for (auto _ : state) benchmark::DoNotOptimize(TxtF::getMsg("HorseAddSkill_Finish", "Gates", 12, 3, 150, 3));
}
BENCHMARK(message_with_five_fields)->Unit(benchmark::kNanosecond);

static void message_by_a_built_key(benchmark::State& state) {
  TxtF::Init_Language();
  const std::string key = "GroupPaid";
  for (auto _ : state) benchmark::DoNotOptimize(TxtF::getMsg(key, 50, 0, 200));
}
BENCHMARK(message_by_a_built_key)->Unit(benchmark::kNanosecond);
