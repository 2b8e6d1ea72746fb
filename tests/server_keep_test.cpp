// The stand-in's world on disk, and what a request that goes wrong leaves of it.
#include <gtest/gtest.h>

#include <fstream>

#include "server/account.h"
#include "server/far_along.h"
#include "server/keep.h"
#include "server/settle.h"
#include "tests/support/bare_client.h"
#include "tests/support/scratch_folder.h"

using namespace server;

namespace {

constexpr Seconds noon = start_of(9125) + 1000;

Player add_player(Server& running) {
  return running.world([](World& world) { return sign_up(world, "Ann Other", 1); });
}

World world_of(Server& running) {
  return running.world([](World& world) { return world; });
}

}  // namespace

TEST(ServerKeep, ReadsWhatItWrote) {
  const ScratchFolder folder;
  World world{.seed = ~0ull};
  settle(world, noon);
  far_along(world, sign_up(world, "馬 \n\"主\\", 3));
  for (int i = 0; i < 300; ++i) world.runs.push_back(world.runs.front());  // more than is written at once
  world.add_player().wallet = {};  // a 0 is not left out where the default is more
  world.add_player().wallet.credits = 0;
  world.add_player().room = 0;
  keep(world, folder.path);
  EXPECT_TRUE(read_world(folder.path) == world);
}

TEST(ServerKeep, SparesTheFileWhenOnlyTheClockHasMoved) {
  const ScratchFolder folder;
  const World before;
  World world{.now = noon};
  keep_changes(world, before, folder.path);
  EXPECT_FALSE(read_world(folder.path));
  world.add_player();
  keep_changes(world, before, folder.path);
  EXPECT_EQ(read_world(folder.path).value().now, noon);
}

TEST(ServerKeep, GivesAMissingFieldItsDefault) {
  const ScratchFolder folder;
  std::ofstream(folder.path / "world.json")
      << R"({"players": [[100000000, {"id": 100000000, "wallet": {"coin": 7}}]]})";
  const Player player = read_world(folder.path)->players.at(first_person);
  EXPECT_EQ(player.wallet.coin, 7);
  EXPECT_EQ(player.farm_places, 5);
}

TEST(ServerKeep, LeavesADamagedFileAlone) {
  for (const std::string text : {"", "{\"seed\": 1", "[]", "{\"runs\": 5}"}) {
    const ScratchFolder folder;
    std::ofstream(folder.path / "world.json") << text;
    EXPECT_THROW(Server({.folder = folder.path}), std::runtime_error) << text;
    EXPECT_EQ(std::filesystem::file_size(folder.path / "world.json"), text.size());
  }
}

TEST(ServerKeep, UndoesAnAnswerThatThrows) {
  const ReplyRow rows[] = {{"T01", game, "upt", [](Request& request) -> Record {
                              request.player->wallet.coin = 0;
                              throw std::runtime_error("half done");
                            }}};
  Server running({.replies = rows});
  const Player player = add_player(running);
  const World before = world_of(running);
  EXPECT_EQ((BareClient{running, &player, noon}.send(rows[0], {}).size()), 0) << "it must not be taken for an answer";
  EXPECT_TRUE(world_of(running) == before);
  EXPECT_EQ(running.complaints().size(), 1);
}

// The phone would read a refused login as an account that nobody knows, and offer to forget it.
TEST(ServerKeep, IsSilentWhileTheDiskIsFullAndGoesOnByItself) {
  const ScratchFolder folder;
  Server running({.folder = folder.path});
  const Player player = add_player(running);
  const BareClient client{running, &player, noon};
  for (int tries = 0; tries < 2; ++tries) {
    std::filesystem::create_symlink("/dev/full", folder.path / "world.new");
    EXPECT_EQ(client.ask("U05", player.silks).size(), 0);
    EXPECT_TRUE(world_of(running).players.at(player.id) == player);
    EXPECT_TRUE(std::filesystem::is_empty(folder.path)) << "nothing half written takes room";
  }
  EXPECT_EQ(client.ask("U05", player.silks).text(0), "");
  EXPECT_TRUE(read_world(folder.path) == world_of(running));
}

TEST(ServerKeep, KnowsAResendByCodeNumberAndFields) {
  Server running;
  Player player = add_player(running);
  BareClient client{running, &player, noon};
  EXPECT_EQ(client.ask("U05", player.silks).num(1), 57);
  client.ask("H01", 0, 4000);  // has no number, and so is not remembered
  EXPECT_EQ(client.ask("U05", player.silks).num(1), 57);
  player.silks[0] = 2;
  EXPECT_EQ(client.ask("U05", player.silks).num(1), 54);
  client.transaction = 2;
  EXPECT_EQ(client.ask("U05", player.silks).num(1), 51);
}

TEST(ServerKeep, RepeatsASignUpOnlyToItsDeviceAndOnlyAtFirst) {
  Server running;
  const auto sign_up_on = [&](const char* device) {
    return BareClient{running, nullptr, noon}.ask("U01", "English", 0, "", Encoded{"Ann"}, 2, std::array<int, 12>{},
                                                  "Android", device);
  };
  const std::string password = sign_up_on("mine").text(32);
  const Player player = world_of(running).players.at(first_person);
  EXPECT_EQ(password, player.password);
  EXPECT_EQ(sign_up_on("mine").text(32), password);
  EXPECT_EQ(sign_up_on("yours").text(0), "E");
  BareClient{running, &player, noon}.ask("H01", 0, 4000);
  EXPECT_EQ(sign_up_on("mine").text(0), "E");
  EXPECT_EQ(world_of(running).players.size(), 1);
}
