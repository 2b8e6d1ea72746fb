// After time has passed, every stop of the tour and every ranking reads as after a fresh login at that moment.
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <map>

#include "core/text.h"
#include "ranking/table.h"
#include "state/identity.h"
#include "tests/support/game_test.h"
#include "tests/support/occasions.h"
#include "tests/support/tour.h"
#include "ui/base/loading.h"

using namespace std::chrono_literals;

namespace {

struct Pause {
  const char* name;
  std::chrono::seconds length;
};

using Views = std::map<std::string, std::vector<std::string>>;  // what shows at each stop

// Races pass the time, the start screen knows no player, and the chat keeps what was said while he was there.
bool stands_still(const Stop& stop) {
  const bool is_race = stop.scene == "RaceCard" || stop.scene == "RaceResult" || stop.scene.starts_with("PlayGround");
  return stop.open != Stop::once && stop.scene != "LoginScr" && stop.name != "Chat" && !is_race;
}

// Lit buttons and the wait box are films of numbered pictures. Letters stand in their text as well.
std::string name_of(const Drawn& drawn) {
  const bool is_film = drawn.name.starts_with("btn_") || drawn.name.starts_with("connecting_");
  return replaced(is_film ? drawn.name.substr(0, drawn.name.rfind('_')) : drawn.name, "\n", " ");
}

std::vector<std::string> what_shows() {
  std::vector<std::string> view;
  for (const Drawn& drawn : Recording::drawn())
    if (!drawn.name.starts_with("ENG_"))
      view.push_back(PubF::CStr(int(drawn.place.x)) + "," + PubF::CStr(int(drawn.place.y)) + " " + name_of(drawn));
  std::ranges::sort(view);
  return view;
}

std::string beginning(std::vector<std::string> lines) {
  lines.resize(std::min<std::size_t>(lines.size(), 5));
  return testing::PrintToString(lines);
}

struct Freshness : GameTest, testing::WithParamInterface<Pause> {
  Views walk() {
    Views views;
    for (const Stop& stop : tour()) {
      if (!stands_still(stop)) continue;
      approach(*this, stop);
      stop.enter(*this);
      wait(stop.fills_in + 1);  // what slides in has arrived
      phone->frame(0);
      views[std::string(stop.name)] = what_shows();
      leave(*this, stop);
    }
    for (const ranking::KindRow& kind : ranking::all_kinds()) {
      if (!kind.code || !server::has_answer(kind.code->text())) continue;
      show_ranking(*this, kind.code->text());
      views["Ranking " + std::string(kind.name)] = what_shows();
    }
    go_to("MainScr");
    return views;
  }

  // In a copy of the game, so that it begins as the one that logs in again
  Views walk_on() {
    const std::string file = phone_options.data_folder + "/views";
    std::fflush(nullptr);
    const pid_t copy = server.fork_process();
    if (copy == 0) {
      std::ofstream out(file);
      try {
        wait(10);  // at home, which keeps itself up to date
        settle();
        for (const auto& [stop, view] : walk()) {
          out << stop << '\n';
          for (const std::string& line : view) out << '\t' << line << '\n';
        }
      } catch (const std::exception& problem) { out << "The end\n\t" << problem.what() << '\n'; }
      out.close();
      _exit(0);
    }
    waitpid(copy, nullptr, 0);
    Views views;
    std::ifstream in(file);
    std::string stop;
    for (std::string line; std::getline(in, line);)
      line.starts_with('\t') ? views[stop].push_back(line.substr(1)) : void(stop = line);
    return views;
  }
};

}  // namespace

TEST_P(Freshness, EverythingReadsAsAfterALogin) {
  log_in(server::far_along);
  PubF::gRestartTime += 48h;
  walk();
  Phone::now += GetParam().length;
  phone->after_frame = [moment = Phone::now] { Phone::now = moment; };  // or countdowns would differ
  server.catch_up(PubF::DateToStr(Phone::now));
  const server::World world = server.world([](const server::World& all) { return all; });
  const Views found = walk_on();

  server.world([&](server::World& all) { all = world; });
  LoadingBoxF::BackScene(0);
  arrive("LoginScr");
  tap(640, 360);
  arrive("MainScr");
  PubF::gRestartTime += 48h;
  wait(10);
  settle();
  const Views first_visit = walk();  // some stops remember what was selected or open there
  for (const auto& [stop, view] : walk()) {
    const auto same = found.find(stop);
    ASSERT_NE(same, found.end()) << stop << testing::PrintToString(found.rbegin()->second);
    if (same->second == view || same->second == first_visit.at(stop)) continue;
    std::vector<std::string> only_after_a_login, only_without;
    std::ranges::set_difference(view, same->second, std::back_inserter(only_after_a_login));
    std::ranges::set_difference(same->second, view, std::back_inserter(only_without));
    ADD_FAILURE() << stop << " shows " << beginning(only_without) << ", and after a login "
                  << beginning(only_after_a_login);
  }
}

INSTANTIATE_TEST_SUITE_P(After, Freshness,
                         testing::Values(Pause{"a_season", 4h}, Pause{"midnight", 12h}, Pause{"a_day", 24h}),
                         [](const auto& pause) { return pause.param.name; });
