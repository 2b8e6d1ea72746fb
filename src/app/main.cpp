// Starts the game. Its options stand in app/launch.h; and one is its own:
//   --account FILE   recovers the account whose id and password stand in the file, and logs in
#include <fstream>
#include <string>

#include "account/new_player.h"
#include "account/recovery.h"
#include "app/launch.h"
#include "core/date.h"
#include "state/identity.h"

namespace {

void log_in_from(const std::string& file) {
  std::string id, password;
  if (!(std::ifstream(file) >> id >> password)) return;
  Engine::frame(0);  // the start screen reads the settings
  if (PubF::gLang == 0) PubF::gLang = Language::english;
  LoginScrF::UpdateLang();
  LoginScrF::recover_account(id, password);
}

}  // namespace

int main(int count, char** words) {
  LaunchOptions options{.own = {{"--account", ""}}};
  if (!read_options(count, words, options)) return 2;
  NetProcessF::gServerDiffSec = to_server_zone().count();  // until the server tells its own clock
  if (!start_engine(options)) return 1;
  log_in_from(options.own["--account"]);
  run_until_closed(options);
  Engine::stop();
}
