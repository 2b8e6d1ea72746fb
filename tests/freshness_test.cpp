// After a race, and after time has passed, every stop of the tour and every ranking reads as after a fresh login at
// that moment. So it does with a contrary server.
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <map>

#include "core/lifetime.h"
#include "core/text.h"
#include "ranch/breeding/rows.h"
#include "ranking/table.h"
#include "records/event_list.h"
#include "rules/horse_store.h"
#include "server/computer.h"
#include "server/goods.h"
#include "server/mail.h"
#include "social/mailbox.h"
#include "state/championships.h"
#include "state/chat.h"
#include "state/identity.h"
#include "storage/save_data.h"
#include "tests/support/game_test.h"
#include "tests/support/occasions.h"
#include "tests/support/tour.h"
#include "ui/base/loading.h"

using namespace std::chrono_literals;

namespace {

using View = std::vector<std::string>;
using Views = std::map<std::string, View>;

constexpr int shares = 4;  // of all that there is to see

struct Sight {
  std::string name;
  std::function<void(Player&)> enter, leave;
  bool is_used_up = false;  // by seeing it
};

// The races of the tour are made up, the start screen knows no player, and a result tells of a race that is over.
bool tells_of_the_player(const Stop& stop) {
  const bool is_result = stop.name == "HorseResult" || stop.name == "MedalResult";
  return stop.scene != "LoginScr" && !stop.scene.starts_with("PlayGround") && !is_result;
}

std::vector<Sight> all_sights() {
  std::vector<Sight> sights;
  for (const Stop& stop : tour()) {
    if (!tells_of_the_player(stop)) continue;
    const auto enter = [&stop](Player& player) {
      ChatF::gRoomChannels.clear();  // or it would show what was said while he was there
      approach(player, stop);
      stop.enter(player);
      player.wait(stop.fills_in + 1);  // what slides in has arrived,
      player.settle();                 // and so has what it asks for by itself
    };
    sights.push_back(
        {std::string(stop.name), enter, [&stop](Player& player) { leave(player, stop); }, stop.open == Stop::once});
  }
  for (const ranking::KindRow& kind : ranking::all_kinds()) {
    if (!kind.code || !server::has_answer(kind.code->text())) continue;
    const auto enter = [&kind](Player& player) { show_ranking(player, kind.code->text()); };
    sights.push_back({"Ranking " + std::string(kind.name), enter, [](Player&) {}});
  }
  return sights;
}

// Lit buttons and the wait box are films of numbered pictures. Letters stand in their text as well.
std::string name_of(const Drawn& drawn) {
  const bool is_film = drawn.name.starts_with("btn_") || drawn.name.starts_with("connecting_");
  return replaced(is_film ? drawn.name.substr(0, drawn.name.rfind('_')) : drawn.name, "\n", " ");
}

// Help that has not been used since the login pulses, and an arrow tells of a rise since then.
bool hangs_on_the_login(const Drawn& drawn) {
  return drawn.name.starts_with("btn_light") || drawn.name.find("_highlight_") != std::string::npos ||
         drawn.name == "MA_arrow_up";
}

View what_shows() {
  View view;
  for (const Drawn& drawn : Recording::drawn())
    if (!drawn.name.starts_with("ENG_") && !hangs_on_the_login(drawn))
      view.push_back(PubF::CStr(int(drawn.place.x)) + "," + PubF::CStr(int(drawn.place.y)) + " " + name_of(drawn));
  std::ranges::sort(view);
  return view;
}

std::string beginning(View lines) {
  lines.resize(std::min<std::size_t>(lines.size(), 5));
  return testing::PrintToString(lines);
}

void expect_same(const std::string& sight, const View& found, const View& after_login) {
  if (found == after_login) return;
  View only_after_a_login, only_without;
  std::ranges::set_difference(after_login, found, std::back_inserter(only_after_a_login));
  std::ranges::set_difference(found, after_login, std::back_inserter(only_without));
  ADD_FAILURE() << sight << " shows " << beginning(only_without) << ", and after a login "
                << beginning(only_after_a_login);
}

// As a login does
void forget_choices() {
  MainScrF::select_horse(1);
  MailF::gMailSystemArrNo = 0;
  BreedF::gShowBornFHorseList = false;
  RecordF::gSelectRaceEventType = Category::newcomers;
  RecordF::gSelectEventNo = 0;
}

void what_others_do(server::World& world, server::Player& player) {
  using namespace server;
  const Id friendly = computer_id(player.region, 3);
  send_gift(world, {.receiver = player.id, .sender = friendly, .goods = {.gold = 3}});
  send_mail(world, {.receiver = player.id, .sender = friendly, .type = Mail::personal, .title = "Well done!"});
  player.friend_requests.push_back(friendly);
  player.friends.push_back(computer_id(player.region, 4));
}

void far_along_with_offers(server::World& world, server::Player& player) {
  far_along(world, player);
  holding(player).offers_count = server::count_at(world.now);
}

bool& is_same_login = of_login;

struct Freshness : GameTest, testing::WithParamInterface<std::tuple<int, bool>> {
  View look_at(const Sight& sight) {
    sight.enter(*this);
    phone->frame(0);
    const View view = what_shows();
    sight.leave(*this);
    if (!is_same_login) throw std::runtime_error(sight.name + " ends in a new login, which renews all that follows");
    return view;
  }

  // The clock stands still, or countdowns would differ; only whole seconds count, by which a stop moves it on.
  void stop_clock() {
    phone->after_frame = [moment = std::chrono::floor<std::chrono::seconds>(Phone::now)]() mutable {
      moment += std::chrono::floor<std::chrono::seconds>(Phone::now - moment);
      Phone::now = moment;
    };
  }

  void log_in_again() {
    LoadingBoxF::BackScene(0);
    arrive("LoginScr");
    tap(anywhere);
    arrive("MainScr");
  }

  // What a copy of the game sees there, whose deeds the server then forgets
  Views views_of_copy(const std::vector<Sight>& sights, bool logs_in, const Views* to_compare = nullptr) {
    const std::string file = phone_options.data_folder + "/views";
    const server::World before = server.world([](const server::World& all) { return all; });
    std::fflush(nullptr);
    const pid_t copy = server.fork_process();
    if (copy == 0) {
      std::ofstream out(file);
      try {
        if (logs_in) log_in_again();
        is_same_login = true;
        PubF::gRestartTime = Phone::now + 48h;  // or the server's new day would log him in
        wait(0.5f);
        for (int polls = 0; polls < 8; ++polls) settle();  // home keeps itself up to date
        for (const Sight& sight : sights) {
          View view = look_at(sight);
          const bool differs = to_compare && to_compare->at(sight.name) != view;
          if (differs && !sight.is_used_up) view = look_at(sight);  // some remember what was selected or open there
          out << sight.name << '\n';
          for (const std::string& line : view) out << '\t' << line << '\n';
        }
      } catch (const std::exception& problem) { out << "The end\n\t" << problem.what() << '\n'; }
      out.close();
      _exit(0);
    }
    waitpid(copy, nullptr, 0);
    server.world([&](server::World& all) { all = before; });
    Views views;
    std::ifstream in(file);
    std::string sight;
    for (std::string line; std::getline(in, line);)
      line.starts_with('\t') ? views[sight].push_back(line.substr(1)) : void(sight = line);
    return views;
  }
};

// Without the bars of the frame, what is behind a popup, and whatever counts down
View texts_that_stay() {
  View view;
  for (const Drawn& drawn : Recording::drawn())
    if (drawn.kind != Drawn::picture && drawn.place.y > 45 && drawn.place.y < 680 &&
        drawn.name.find(':') == drawn.name.npos)
      view.push_back(name_of(drawn));
  std::ranges::sort(view);
  return view;
}

struct OpenPages : GameTest, testing::WithParamInterface<bool> {};

}  // namespace

TEST_P(Freshness, EverythingReadsAsAfterALogin) {
  const std::vector<Sight> all = all_sights();
  const auto [share, contrary] = GetParam();
  const auto edge = [&](int number) { return all.begin() + std::ssize(all) * number / shares; };
  const std::vector<Sight> sights(edge(share), edge(share + 1));
  if (contrary) server.be_contrary();
  log_in([](server::World& world, server::Player& player) {
    far_along_with_offers(world, player);
    for (auto& [id, horse] : world.horses) horse.trainings = "D";  // which a race ends
  });
  PubF::gDisplayLevel = 1;  // the start screen builds no race
  SaveDataF::SaveSetting();
  PubF::gRestartTime += 48h;
  is_same_login = true;
  for (const Sight& sight : sights)
    if (!sight.is_used_up) look_at(sight);
  go_to("MainScr");
  stop_named("HorseResult").enter(*this);
  leave(*this, stop_named("HorseResult"));
  forget_choices();
  PubF::gUserWorldRank += 5;  // as if he had passed some others in it
  change_account(what_others_do);
  const std::pair<const char*, std::chrono::minutes> moments[] = {
      {"a race", contrary ? 45min : 61min}, {"a season", 241min}, {"midnight", 480min}, {"a day", 720min}};
  for (const auto& [moment, pause] : std::span(moments, contrary ? 2 : 4)) {
    SCOPED_TRACE(moment);
    phone->after_frame = nullptr;
    Phone::now += pause;
    stop_clock();
    server.catch_up(PubF::DateToStr(Phone::now));
    const Views found = views_of_copy(sights, false);
    ASSERT_FALSE(found.contains("The end")) << testing::PrintToString(found.at("The end"));
    const Views after_login = views_of_copy(sights, true, &found);
    ASSERT_FALSE(after_login.contains("The end")) << testing::PrintToString(after_login.at("The end"));
    for (const Sight& sight : sights) expect_same(sight.name, found.at(sight.name), after_login.at(sight.name));
  }
}

INSTANTIATE_TEST_SUITE_P(Share, Freshness, testing::Combine(testing::Range(0, shares), testing::Bool()),
                         [](const auto& about) {
                           return "of_" + PubF::CStr(std::get<0>(about.param)) +
                                  (std::get<1>(about.param) ? "_contrary" : "");
                         });

// Who stays there over a season's end sees what he would who comes then.
TEST_P(OpenPages, GoOnWithTheNextSeason) {
  if (GetParam()) server.be_contrary();
  log_in(far_along_with_offers);
  PubF::gRestartTime += 48h;
  for (const char* const name : {"Ranch", "BuyHorse", "Championships", "WorldRanking"}) {
    SCOPED_TRACE(name);
    const Stop& stop = stop_named(name);
    const auto look = [&] {
      for (int polls = 0; polls < 4; ++polls) wait(0.5f), settle();
      return texts_that_stay();
    };
    approach(*this, stop);
    stop.enter(*this);
    jump(std::chrono::ceil<std::chrono::seconds>(Fresh::season_end() - PubF::getCurDateTime()) + 5s);
    const View found = look();
    leave(*this, stop);
    go_home(*this);
    jump(1min);  // each phone has a second of its own in it
    look();      // home renews the rest
    approach(*this, stop);
    stop.enter(*this);
    expect_same(name, found, look());
    leave(*this, stop);
  }
}

INSTANTIATE_TEST_SUITE_P(With, OpenPages, testing::Bool(),
                         [](const auto& contrary) { return contrary.param ? "contrary" : "ordinary"; });
