// game_server [--data FOLDER] [--port FIRST] [--far-along]: the stand-in game server.
// Its first line of output names the login ports.
#include <sys/stat.h>

#include <csignal>
#include <cstdlib>
#include <iostream>
#include <random>
#include <string_view>

#include "server/server.h"

int main(int count, char** words) {
  server::Options options;
  options.login_port = 6000;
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
      std::cerr << "usage: game_server [--data FOLDER] [--port FIRST] [--far-along]\n"
                   "The world is kept in FOLDER. It listens on ten ports from FIRST on, 6000 by default; 0 finds "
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
    const server::Server running(options);
    const int first = running.port(server::login);
    std::cout << "ports " << first << ' ' << first + server::login_ports - 1 << std::endl;
    int stop = 0;
    sigwait(&stops, &stop);
  } catch (const std::exception& problem) {
    std::cerr << problem.what() << '\n';
    return 1;
  }
}
