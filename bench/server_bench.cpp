// The stand-in server in a world of 10 people with 1,000 horses and 1,000 runs.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <algorithm>

#include "server/account.h"
#include "server/blocks.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/keep.h"
#include "server/runs.h"
#include "server/settle.h"

using namespace server;

namespace {

// A world without people, settled to a fixed moment, so that each benchmark starts from the same
// state.
World empty_world() {
  World world = new_world(1);
  settle(world, start_of(9125) + 13000);
  return world;
}

World crowded_world() {
  World world = empty_world();
  // The remainder keeps the region within 1 to regions, so the first person lands in region 1 and
  // the rest follow by turns.
  for (int i = 0; i < 10; ++i) far_along(world, sign_up(world, "Trainer " + std::to_string(i), i % regions + 1));
  // Horses are added until the world holds 1,000 in all, counting those far_along gave. The owners
  // take turns, which relies on the ten having consecutive ids from first_person.
  for (int i = 0; world.horses.size() < 1000; ++i) new_horse(world, world.players.at(first_person + i % 10));
  // The loop also reaches the copies it appends. With 100 runs at first, all collected, run 0 is
  // copied to index 100 with its count less 50, and index 100 to 200 with its count less 100, so
  // the keys of one line of copies stay apart. At least one collected run must exist beforehand.
  for (std::size_t i = 0; world.runs.size() < 1000; ++i) {
    Run run = world.runs[i];
    run.key.slot.count -= 50;
    if (run.collected()) world.runs.push_back(run);
  }
  return world;
}

// As the server does it: a copy to fall back on, the answer, the comparison, the file.
void answer(benchmark::State& state, void (*reply)(World&), Seconds later) {
  // One unchanged start serves both as the source of each round's copy and as what keep_changes
  // compares with.
  const World start = crowded_world();
  const auto folder = std::filesystem::temp_directory_path() / ("server_bench_" + std::to_string(getpid()));
  for (auto _ : state) {
    World world = start;
    // The time that passes is settled inside the measurement: a second for most, a year for
    // ServerAfterAYear.
    settle(world, world.now + later);
    reply(world);
    keep_changes(world, start, folder);
  }
  std::filesystem::remove_all(folder);
}

void log_in(World& world) {
  const Player& player = world.players.at(first_person);
  const std::array<int, port_count> ports{};
  Request request{world, ports, nullptr, Fields(Record().add("").add(player.id).add(player.password).text())};
  benchmark::DoNotOptimize(std::ranges::find(replies(), "U01", &ReplyRow::code)->answer(request));
}

// As with the result of a race, whose prize must be kept
void tell_ranks(World& world) {
  Player& player = world.players.at(first_person);
  // The changed wallet gives keep_changes a difference to find in this player.
  ++player.wallet.credits;
  Record reply;
  add_ranks(reply, world, player);
}

// The most races that one answer tallies: five counts of all regions
void tell_past_groups(World& world) {
  const std::array<int, port_count> ports{};
  Request request{.world = world, .ports = ports, .region = 1};
  benchmark::DoNotOptimize(std::ranges::find(replies(), "D13H", &ReplyRow::code)->answer(request));
}

void ServerPastGroups(benchmark::State& state) { answer(state, tell_past_groups, 1); }
void ServerLogin(benchmark::State& state) { answer(state, log_in, 1); }
void ServerRanks(benchmark::State& state) { answer(state, tell_ranks, 1); }
// The same request as ServerLogin, so what it takes longer comes from the year settled before it.
void ServerAfterAYear(benchmark::State& state) { answer(state, log_in, 365 * day); }

void ServerFarAlong(benchmark::State& state) {
  for (auto _ : state) {
    World world = empty_world();
    far_along(world, sign_up(world, "Ann Other", 1));
  }
}

}  // namespace

BENCHMARK(ServerLogin)->Unit(benchmark::kMillisecond);
BENCHMARK(ServerRanks)->Unit(benchmark::kMillisecond);
BENCHMARK(ServerPastGroups)->Unit(benchmark::kMillisecond);
BENCHMARK(ServerAfterAYear)->Unit(benchmark::kMillisecond);
BENCHMARK(ServerFarAlong)->Unit(benchmark::kMillisecond);
