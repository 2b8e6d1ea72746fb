// Starts the game. Its options stand in app/launch.h.
#include "app/launch.h"

int main(int count, char** words) {
  LaunchOptions options;
  if (!read_options(count, words, options)) return 2;
  if (!Engine::start(options.engine)) return 1;
  run_until_closed(options);
  Engine::stop();
}
