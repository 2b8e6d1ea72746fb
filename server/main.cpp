// game_server [--data FOLDER] [--port FIRST] [--far-along]: the stand-in game server.
// Its first line of output names the login ports. With --far-along in a new world, the second has the id and the
// password of a player who is that already.
#include <sys/stat.h>

#include <csignal>
#include <cstdlib>
#include <ctime>
#include <iostream>
#include <random>
#include <string_view>

#include "server/account.h"
#include "server/clock.h"
#include "server/computer.h"
#include "server/far_along.h"
#include "server/luck.h"
#include "server/server.h"

namespace {

// Wherever this machine stands: it is the zone that the client names beside the server's times
server::Seconds hong_kong_time() {
  const std::time_t now = std::time(nullptr) + 8 * server::hour;
  std::tm parts{};
  char date[32];
  std::strftime(date, sizeof date, "%Y/%m/%d %H:%M:%S", gmtime_r(&now, &parts));
  return server::time_of(date).value();
}

// A phone learns of his unpaid bet only by recovering his account.
void tell_far_along_account(server::Server& running) {
  running.catch_up(server::date_of(hong_kong_time()));
  running.world([](server::World& world) {
    if (!world.players.empty()) return;
    server::Player& player = server::sign_up(world, "Ann Ashby", 1);
    player.silks = server::trainer_of(world, server::first_computer + 7).silks;  // nobody has chosen any
    server::far_along(world, player);
    const std::string password = server::draw_letters(8);
    server::set_password(world, player, password);
    std::cout << player.id << ' ' << password << std::endl;
  });
}

}  // namespace

int main(int count, char** words) {
  server::Options options;
  options.login_port = 6000;
  options.clock = hong_kong_time;
  options.seed = std::random_device{}();
  for (int i = 1; i < count; ++i) {
    const std::string_view option = words[i];
    if (i + 1 < count && option == "--data") {
      options.folder = words[++i];
    } else if (i + 1 < count && option == "--port") {
      options.login_port = std::atoi(words[++i]);
    } else if (option == "--far-along") {
      options.far_along = true;
    } else {
      std::cerr
          << "usage: game_server [--data FOLDER] [--port FIRST] [--far-along]\n"
             "The world is kept in FOLDER. Its ports begin with ten for the login at FIRST, 6000 by default; 0 finds "
             "free ones.\nWith --far-along a new account begins with horses, wins, friends and a group.\n";
      return 2;
    }
  }
  umask(077);  // players' passwords are nobody else's business
  sigset_t stops;
  sigemptyset(&stops);
  sigaddset(&stops, SIGINT);
  sigaddset(&stops, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &stops, nullptr);
  try {
    server::Server running(options);
    const int first = running.port(server::login);
    std::cout << "ports " << first << ' ' << first + server::login_ports - 1 << std::endl;
    if (options.far_along) tell_far_along_account(running);
    int stop = 0;
    sigwait(&stops, &stop);
  } catch (const std::exception& problem) {
    std::cerr << problem.what() << '\n';
    return 1;
  }
}
