// A player's way from the first tap to the home scene, by taps alone, against the stand-in server. To look at it:
//   JOURNEY_PICTURES=/some/folder build/check/tests --gtest_filter='*Journey*'
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <optional>

#include "account/analytics.h"
#include "net/pump.h"
#include "state/identity.h"
#include "state/sound.h"
#include "storage/bets.h"
#include "tests/support/phone.h"
#include "tests/support/server_in_test.h"
#include "text/messages.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

namespace {

struct Language {
  const char *name, *button, *trainer;
  Point region;  // its pin
};
void PrintTo(const Language& language, std::ostream* out) { *out << language.name; }
const Language languages[] = {{"English", "English", "Ann Other", {1132, 506}},
                              {"Chinese", "繁體中文", "", {1007, 297}},  // takes the name that is suggested
                              {"Simplified", "简体中文", "马小红", {1130, 226}},
                              {"Japanese", "日本語", "山田太郎", {1130, 226}}};

class Player {
 public:
  Player(std::string name, const std::string& folder)
      : name_(std::move(name)),
        phone({.output = pictures ? EngineOptions::offscreen : EngineOptions::recorded,
               .data_folder = folder,
               .sound = false,
               .first_scene = ""}) {
    LangF::gSysIPAddress = "127.0.0.1";
    load_scene("LoginScr");
    phone.run(0.2f);
    see("start");
  }

  // Plays on until it is so, however long the server takes.
  template <class Condition>
  void until(Condition reached) {
    for (int frames = 0; !reached(); ++frames) {
      if (frames > 5000) throw std::runtime_error(name_ + " waits for ever");
      const bool waits = NetF::gNetStatus != 0;
      if (waits) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      phone.frame(waits ? 0.001f : 0.02f);
    }
  }
  void arrive(std::string_view scene) {
    until([&] { return shown_scene() == scene && !LoadingBoxF::gShowLoadingBox; });
    see(std::string(scene));
  }

  // Waits for a message and reads it to the end.
  void read(const std::string& message) {
    until([] { return MsgBoxF::gShowMsgBox; });
    phone.run(0.6f);
    EXPECT_NE(MsgBoxF::gMessage.find(message), std::string::npos) << MsgBoxF::gMessage;
    see("message");
    phone.tap(1060, 580);
    phone.frame();
  }

  void tap_start() { phone.tap(640, 360); }

  void choose(const Language& language) {
    tap_start();
    see("language");
    phone.tap(phone.text(language.button));
    see("secretary");
    phone.tap(520, 200);  // the second one
    phone.tap(640, 652);
    read(TxtF::getMsg("NewUser_GirlInfo", PubF::gGirlName));
    arrive("JockeyCloth");
    read(TxtF::getMsg("NewUser_ChangeCloth", ""));
    phone.tap(781, 179);  // a cap with a ring
    see("silks");
    phone.tap(1150, 685);
    arrive("Map");
    read(TxtF::getMsg("NewUser_MapSelect"));
    phone.tap(language.region.x, language.region.y);
    see("region");
    phone.tap(870, 480);
    see("name");
  }
  void enter_name(const std::string& name) {
    phone.tap(640, 283);
    phone.type(name.c_str());
    see("named");
    phone.tap(640, 372);
  }

  void see(const std::string& step) {
    phone.run(0.4f);  // boxes slide in
    if (!pictures) return;
    std::filesystem::create_directories(pictures);
    phone.save(std::string(pictures) + "/" + name_ + "_" + two_digits(++steps_) + "_" + step + ".png");
  }

 private:
  static inline const char* const pictures = std::getenv("JOURNEY_PICTURES");
  std::string name_;
  int steps_ = 0;

 public:
  Phone phone;
};

struct Journey : testing::Test {
  Journey() : folder(std::filesystem::temp_directory_path() / "journey_XXXXXX") {
    if (!mkdtemp(folder.data())) throw std::runtime_error("no temporary folder");
    PubF::gLang = 0;
  }
  ~Journey() override { std::filesystem::remove_all(folder); }

  // A run of the game in a process of its own, so that the next one knows only what the device has kept. The server
  // starts after it has split off: its thread would not come along.
  template <class Play>
  void in_another_run(Play play) {
    int port_pipe[2];
    ASSERT_EQ(pipe(port_pipe), 0);
    const pid_t other = fork();
    if (other == 0) {
      int port = 0;
      if (read(port_pipe[0], &port, sizeof port) != sizeof port) _exit(2);
      LangF::gDefaultStartPort = port;
      LangF::gDefaultEndPort = port + server::login_ports - 1;
      try {
        play();
      } catch (const std::exception& problem) { ADD_FAILURE() << problem.what(); }
      std::fflush(nullptr);
      _exit(HasFailure() ? 1 : 0);
    }
    const int port = server.emplace().port(server::login);
    ASSERT_EQ(write(port_pipe[1], &port, sizeof port), sizeof port);
    int result = -1;
    waitpid(other, &result, 0);
    ASSERT_EQ(result, 0) << "the run before went wrong";
  }

  server::Player only_player() {
    return server->world([](server::World& world) {
      if (world.players().size() != 1) throw std::runtime_error("there should be one player");
      return world.players().begin()->second;
    });
  }

  std::string folder;
  std::optional<ServerInTest> server;
};

struct InEachLanguage : Journey, testing::WithParamInterface<Language> {};

}  // namespace

TEST_P(InEachLanguage, LeadsHome) {
  const Language& language = GetParam();
  server.emplace();
  Player player(language.name, folder);
  player.choose(language);
  player.enter_name(language.trainer);
  player.arrive("MainScr");
  player.read(TxtF::getMsg("NewUser_Stable"));
  player.see("home");
  const server::Player known = only_player();
  EXPECT_FALSE(known.name.empty());
  EXPECT_TRUE(known.name.starts_with(language.trainer)) << known.name;
  EXPECT_TRUE(player.phone.text(known.name));
  EXPECT_TRUE(player.phone.text("10000")) << "coins";

  const std::vector<std::string> steps{"New001-Start",        "New002-Lang",        "New003-Girl",
                                       "New004-Jockey Shirt", "New0041-MapConfirm", "New0042-InputName",
                                       "New0051-New Login",   "New0052-New Login"};
  std::vector<std::string>& events = recorded_analytics.events;
  EXPECT_EQ(events.back(), "New0056-New Login");
  events.resize(steps.size());
  EXPECT_EQ(events, steps);
  EXPECT_EQ(recorded_analytics.user, PubF::CStr(known.id));
}
INSTANTIATE_TEST_SUITE_P(Journey, InEachLanguage, testing::ValuesIn(languages),
                         [](const auto& language) { return language.param.name; });

TEST_F(Journey, TheNextRunLogsInByOneTap) {
  in_another_run([&] {
    Player player("First", folder);
    player.choose(languages[0]);
    player.enter_name("Ann Other");
    player.arrive("MainScr");
  });
  if (HasFatalFailure()) return;
  Player player("Next", folder);
  EXPECT_TRUE(player.phone.text("ID : " + PubF::CStr(only_player().id).substr(0, 3) + " "));
  player.tap_start();
  player.arrive("MainScr");
  EXPECT_EQ(PubF::gUserName, "Ann Other");
  EXPECT_EQ(PubF::gLang, 2);
  EXPECT_EQ(PubF::gUserRegion, 2);
  EXPECT_EQ(PubF::gGirlNo, 2);
  EXPECT_EQ(PubF::gCapStyle, 2) << "a ring";
  EXPECT_EQ(PubF::gNewUser, 0);
}

TEST_F(Journey, GoesOnWithAnotherNameWhenItIsTaken) {
  server.emplace().world([](server::World& world) { world.add_player().name = "Ann Other"; });
  Player player("Taken", folder);
  player.choose(languages[0]);
  player.enter_name("Ann Other");
  player.read(TxtF::getMsg("Login_UserNameExists"));
  player.see("again");
  player.enter_name("\b\b\b\b\bSmith");
  player.arrive("MainScr");
  EXPECT_EQ(PubF::gUserName, "Ann Smith");
}

// On an empty device, id and password bring the account back, with the bets that are still open.
TEST_F(Journey, BringsTheAccountBack) {
  constexpr int count = 9125;  // a few hours before the phone's time
  const server::Player known = server.emplace().world([](server::World& world) {
    server::Player& player = world.add_player();
    player.name = "Ann Other";
    player.region = 3;
    player.open_regions = "3";
    Record bet;
    for (const char* const field : {"3", "9125", "12", "77", "4~5~", "", "", "", "", "", "1/2/3~"}) bet.add(field);
    player.open_bets = bet.text();
    return player;
  });
  Player player("Recovery", folder);
  player.phone.tap(1231, 42);
  player.phone.tap(player.phone.text("English"));
  player.see("account");
  const auto enter = [&](const std::string& id, const std::string& password) {
    player.phone.tap(475, 283);
    player.phone.type(id.c_str());
    player.phone.tap(475, 388);
    player.phone.type(password.c_str());
    player.see("filled");
    player.phone.tap(475, 472);
  };
  enter(PubF::CStr(known.id), "wrongone1");
  player.read(TxtF::getMsg("User_PasswordNotMatch"));
  player.phone.tap(1231, 42);
  player.phone.tap(player.phone.text("English"));
  player.see("account");
  enter(PubF::CStr(known.id), known.password);
  player.arrive("MainScr");
  EXPECT_EQ(PubF::gUserName, "Ann Other");
  EXPECT_EQ(PubF::gUserRegion, 3);
  EXPECT_EQ(SoundF::gBGMusic, 1);
  EXPECT_EQ(SaveDataF::gSaveBet.size(), 1);
  EXPECT_EQ(Fields(SaveDataF::getBetting(3, count, 12, 77)).text(6), "1/2/3~");
}

// Whatever the server has against a player, he is told, and can try again.
TEST_F(Journey, GoesOnAfterRefusals) {
  in_another_run([&] {
    Player player("Before", folder);
    player.choose(languages[0]);
    player.enter_name("Ann Other");
    player.arrive("MainScr");
  });
  if (HasFatalFailure()) return;
  Player player("Refused", folder);
  const auto change = [&](auto change_player) {
    server->world([&](server::World& world) { change_player(*world.find(PubF::gUserID)); });
  };

  server->say(Record().add("T").add(0).add(30).text(), 1);
  player.tap_start();
  player.read("server maintenance");
  change([](server::Player& one) { one.blocked = true; });
  player.tap_start();
  player.read(TxtF::getMsg("User_AccountBlock"));
  change([](server::Player& one) { one.blocked = false; });
  player.tap_start();
  player.arrive("MainScr");

  change([](server::Player& one) { one.login_code = "another"; });
  NetProcessF::start_request("U05");
  player.read(TxtF::getMsg("User_AccountLoginOtherDevice"));
  player.arrive("LoginScr");
  player.tap_start();
  player.arrive("MainScr");
}
