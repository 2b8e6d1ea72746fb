// A player's way from the first tap to the home scene, by taps alone, against the stand-in server.
#include <filesystem>

#include "account/analytics.h"
#include "net/pump.h"
#include "state/identity.h"
#include "state/sound.h"
#include "storage/bets.h"
#include "storage/save_data.h"
#include "tests/support/game_test.h"
#include "tests/support/newcomer.h"
#include "text/messages.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

namespace {

struct Journey : GameTest {
  static constexpr const char* password = "Secret123";
  static void set_password(server::World& world, server::Player& player) {
    server::set_password(world, player, password);
  }

  void tap_start() { tap(anywhere); }

  void ask_for_account_box() {
    tap_picture("LC_btn_data_input");
    see("language");
    tap("English");
  }
};

struct InEachLanguage : Journey, testing::WithParamInterface<Newcomer> {};

}  // namespace

TEST_P(InEachLanguage, LeadsHome) {
  const std::string trainer = GetParam().trainer;
  begin_as(*this, GetParam());
  trainer.empty() ? confirm() : enter({trainer});
  arrive("MainScr");
  read(TxtF::getMsg("NewUser_Stable"));
  see("home");
  const server::Player known = account();
  EXPECT_FALSE(known.name.empty());
  EXPECT_TRUE(known.name.starts_with(trainer)) << known.name;
  EXPECT_EQ(PubF::gUserName, known.name);
  EXPECT_TRUE(sees("1000")) << "coins";

  const std::vector<std::string> steps{"New001-Start",        "New002-Lang",        "New003-Girl",
                                       "New004-Jockey Shirt", "New0041-MapConfirm", "New0042-InputName",
                                       "New0051-New Login",   "New0052-New Login"};
  std::vector<std::string>& events = recorded_analytics.events;
  EXPECT_EQ(events.back(), "New0056-New Login");
  events.resize(steps.size());
  EXPECT_EQ(events, steps);
  EXPECT_EQ(recorded_analytics.user, PubF::CStr(known.id));
}
INSTANTIATE_TEST_SUITE_P(Journey, InEachLanguage, testing::ValuesIn(newcomers),
                         [](const auto& newcomer) { return newcomer.param.language; });

TEST_F(Journey, TheNextRunLogsInByOneTap) {
  earlier_run([&] {
    begin_as(*this, newcomers[0]);
    enter({"Ann Other"});
    arrive("MainScr");
  });
  switch_on();
  EXPECT_TRUE(sees("ID : " + PubF::CStr(account().id).substr(0, 3) + " "));
  tap_start();
  arrive("MainScr");
  EXPECT_EQ(PubF::gUserName, "Ann Other");
  EXPECT_EQ(PubF::gLang, english);
  EXPECT_EQ(PubF::gUserRegion, 2);
  EXPECT_EQ(PubF::gGirlNo, 2);
  EXPECT_EQ(PubF::gCapStyle, 2) << "a ring";
  EXPECT_EQ(PubF::gNewUser, 101) << "the tutorial goes on where it was left";
}

TEST_F(Journey, GoesOnWithAnotherNameWhenItIsTaken) {
  server.world([](server::World& world) { world.add_player().name = "Ann Other"; });
  begin_as(*this, newcomers[0]);
  enter({"Ann Other"});
  read(TxtF::getMsg("Login_UserNameExists"));
  see("again");
  EXPECT_TRUE(sees("Ann Other"));
  enter({"Beatrice"});  // a trainer of the computer's
  read(TxtF::getMsg("Login_UserNameExists"));
  enter({"Ann Smith"});
  arrive("MainScr");
  EXPECT_EQ(PubF::gUserName, "Ann Smith");
}

// The map has no way back.
TEST_F(Journey, IsOpenToANewPlayerAfterEachRefusalAndLoss) {
  begin_as(*this, newcomers[0]);
  server.misbehave(server::Fault::hang_up, 1, "U01");
  enter({"Ann Other"});
  until([] { return NetProcessF::gConnectRetry; });
  cancel();
  settle();
  tap(newcomers[1].region.x, newcomers[1].region.y);
  tap(chosen_region);
  settle();
  EXPECT_TRUE(sees("Ann Other")) << "with another name he would have two accounts";
  server.say(server::refused(8).add(2).text(), 1);
  confirm();
  read(TxtF::getMsg("Login_MaxLogin", 2));
  arrive("LoginScr");
}

TEST_F(Journey, LetsHimChooseTheLanguageOfHisAccount) {
  sign_up();
  earlier_run([&] { log_in(); });
  switch_on();
  server.say(server::refused(7).text(), 1);
  tap_start();
  read(TxtF::getMsg("Login_LangError"));
  see("language");
  tap("日本語");
  arrive("MainScr");
  EXPECT_EQ(SaveDataF::load_settings().num(0), japanese);
}

// On an empty device, id and password bring the account back, with the bets that are still open.
TEST_F(Journey, BringsTheAccountBack) {
  constexpr int count = 9125;  // a few hours before the phone's time
  sign_up(set_password, 3);
  const server::Player known = account();
  server.world([&](server::World& world) {
    world.bets.push_back({{3, {count, 12}}, known.id, 3, {"B0405", "", "", "", "", "", "010203/1/~"}});
  });
  switch_on();
  ask_for_account_box();
  enter({PubF::CStr(known.id), "wrongone1"});
  read(TxtF::getMsg("User_PasswordNotMatch"));
  ask_for_account_box();
  enter({PubF::CStr(known.id), password});
  arrive("MainScr");
  EXPECT_EQ(PubF::gUserName, "Ann Other");
  EXPECT_EQ(PubF::gUserRegion, 3);
  EXPECT_EQ(SoundF::gBGMusic, 1);
  EXPECT_EQ(SaveDataF::gSaveBet.size(), 1);
  EXPECT_EQ(SaveDataF::getBetting(3, count, 12, (count * 64 + 12) * 8 + 3)[Pool::trio], "010203/1/~");
}

TEST_F(Journey, KeepsTheAccountThatThePhoneKnowsUntilAnotherIsLetIn) {
  sign_up();
  const std::int64_t first = account().id;
  earlier_run([&] {
    log_in([](server::Player& player) { player.secretaries = 8; });
    PubF::gGirlNo = 8;
    SaveDataF::SaveSetting();
    SaveDataF::DataSave();
  });
  sign_up(set_password);
  const server::Player other = account();
  const auto recover = [&] {
    tap_picture("LC_btn_data_input");
    enter({PubF::CStr(other.id), password});
    is_told("Player ID");
  };
  const auto known = [] { return SaveDataF::load_settings().whole(6); };
  switch_on();
  recover();
  cancel();
  EXPECT_EQ(PubF::gUserID, first);

  recover();
  server.say(Record().add("E").add(8).add(2).text(), 1);
  confirm();
  read(TxtF::getMsg("Login_MaxLogin", 2));
  EXPECT_EQ(std::pair(PubF::gUserID, known()), std::pair(first, first));

  recover();
  server.say(server::refused(7).text(), 1);
  confirm();
  read(TxtF::getMsg("Login_LangError"));
  tap("日本語");
  enter({PubF::CStr(other.id), password});
  is_told("馬主番号");
  server.say(server::refused(8).add(2).text(), 1);
  confirm();
  read(TxtF::getMsg("Login_MaxLogin", 2));
  tap_start();
  arrive("MainScr");
  EXPECT_EQ(PubF::gLang, english) << "the other account's stays with it";
  LoadingBoxF::BackScene(0);
  arrive("LoginScr");

  recover();
  server.misbehave(server::Fault::hang_up, 100, "U01");
  confirm();
  until([] { return NetProcessF::gConnectRetry; });
  server.misbehave(server::Fault::none, 0);
  server.say("P\x1f", 1);
  confirm();
  is_told(TxtF::getMsg("Sys_SystemError"));
  EXPECT_NE(MsgBoxF::gMsgBoxMode, BoxMode::erase_all) << "it is the other account that is refused";
  cancel();
  arrive("LoginScr");
  EXPECT_EQ(std::pair(PubF::gUserID, known()), std::pair(first, first));

  recover();
  confirm();
  arrive("MainScr");
  EXPECT_EQ(std::pair(PubF::gUserID, known()), std::pair(other.id, other.id));
  EXPECT_EQ(PubF::gGirlNo, 1) << "he has not unlocked her";
}

TEST_F(Journey, KeepsARecoveredAccountAndItsBetsOnAnEmptyPhoneThoughTheLoginIsLost) {
  sign_up(set_password);
  const server::Player known = account();
  server.world([&](server::World& world) { world.bets.push_back({{1, {9125, 12}}, known.id, 1, {"B0405"}}); });
  server.misbehave(server::Fault::hang_up, 100, "U01");
  earlier_run([&] {
    switch_on();
    ask_for_account_box();
    enter({PubF::CStr(known.id), password});
    until([] { return NetProcessF::gConnectRetry; });
    cancel();
    settle();
  });
  server.misbehave(server::Fault::none, 0);
  switch_on();
  tap_start();
  arrive("MainScr");
  EXPECT_EQ(PubF::gUserID, known.id);
  EXPECT_EQ(SaveDataF::gSaveBet.size(), 1);
}

TEST_F(Journey, KeepsARecoveredAccountThoughTheLoginIsRefused) {
  sign_up(set_password);
  const std::string id = PubF::CStr(account().id);
  const auto recover = [&] {
    server.misbehave(server::Fault::hang_up, 100, "U01");
    enter({id, password});
    until([] { return NetProcessF::gConnectRetry; });
    server.misbehave(server::Fault::none, 0);
    server.say(Record().add("T").add(0).add(30).text(), 1);
    confirm();
    read("server maintenance");
    const Fields kept = SaveDataF::load_settings();
    EXPECT_EQ(std::pair(kept.text(6), kept.text(8)), std::pair(id, account().password));
    tap_start();
    arrive("MainScr");
  };
  switch_on();
  ask_for_account_box();
  recover();

  change_account([](server::Player& player) { player.password = "another"; });
  go_to("LoginScr");
  tap_picture("LC_btn_data_input");
  recover();
}

// Nobody else knows the password of a new account.
TEST_F(Journey, TellsANewPlayerOnceThatHisPhoneIsFullAndKeepsHisAccountAsSoonAsItIsNot) {
  const std::string obstacle = phone_options.data_folder + "/saved_data.new";
  std::filesystem::create_directory(obstacle);
  earlier_run([&] {
    begin_as(*this, newcomers[0]);
    enter({"Ann Other"});
    arrive("MainScr");
    read(TxtF::getMsg("NewUser_Stable"));
    read(TxtF::getMsg("Sys_DeviceFull"));
    wait(5);
    EXPECT_FALSE(MsgBoxF::gShowMsgBox) << "he knows it";
    std::filesystem::remove(obstacle);
    wait(5);
  });
  switch_on();
  EXPECT_GT(PubF::gUserID, 0);
}

// Whatever the server has against a player, he is told, and can try again.
TEST_F(Journey, GoesOnAfterRefusals) {
  sign_up();
  earlier_run([&] { log_in(); });
  switch_on();
  server.say(Record().add("T").add(0).add(30).text(), 1);
  tap_start();
  read("server maintenance");
  change_account([](server::Player& player) { player.blocked = true; });
  tap_start();
  read(TxtF::getMsg("User_AccountBlock"));
  change_account([](server::Player& player) { player.blocked = false; });
  tap_start();
  arrive("MainScr");

  change_account([](server::Player& player) { player.login_code = "another"; });
  NetProcessF::start_request("U05");
  read(TxtF::getMsg("User_AccountLoginOtherDevice"));
  arrive("LoginScr");
  tap_start();
  arrive("MainScr");
}

TEST_F(Journey, LeadsBackHomeFromAnotherScene) {
  log_in_at("Map", server::far_along, japanese);
  see("map");
  EXPECT_EQ(PubF::gLang, japanese);
  tap(1240, 37);  // the cross
  arrive("MainScr");
  EXPECT_TRUE(sees_picture("btn_training"));
}

TEST_F(Journey, AnswersQuestionsAfterALongPause) {
  log_in_at("Map");
  jump(std::chrono::hours(30));
  MsgBoxF::Start_MsgBox("Which?", 3, 3, 20, 4, 5000);
  choose(2);
  EXPECT_EQ(MsgBoxF::gMsgBoxResult, 2);
  MsgBoxF::Start_ConfirmBox("Sure?", "");
  cancel();
  EXPECT_EQ(MsgBoxF::gConfirmBoxResult, 0);
  EXPECT_THROW(tap("Sure?"), std::runtime_error);
}
