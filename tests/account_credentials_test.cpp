// The password and the social link, from setting them to bringing the account back on an empty phone.
#include <deque>

#include "services/social_login.h"
#include "state/events.h"
#include "state/identity.h"
#include "state/services.h"
#include "storage/save_data.h"
#include "tests/support/game_test.h"
#include "text/messages.h"
#include "ui/dialogs/input_box.h"

namespace {

using TxtF::getMsg;

struct Credentials : GameTest {
  void come_to_office() {
    log_in_at("UserInfo");
    read(getMsg("User_SetPassword"));
  }
  void type_password(const std::vector<std::string>& texts) {
    tap_picture("UG_btn_edit");
    enter(texts);
  }
  void begin_link() {
    tap_picture("icon_FB");
    confirm();
  }
  void accept_social_login() {
    is_told("Simulated login");
    confirm();
  }
  void begin_recovery_on_empty_phone() {
    phone_options.data_folder += "/another";  // within the first, and removed with it
    switch_on();
    phone_options.data_folder.resize(phone_options.data_folder.rfind('/'));
    tap_picture("LC_btn_data_input");
    tap("English");
    wait(0.5f);
  }
};

TEST_F(Credentials, APasswordIsSetChangedAndBringsTheAccountBack) {
  sign_up();
  earlier_run([&] {
    come_to_office();
    type_password({"Secret001", "secret001"});
    read(getMsg("User_PasswordNotMatch"));
    PubF::gUserEventValueGet = 0;
    type_password({"Secret001", "Secret001"});
    read(getMsg("User_ChangePasswordSuccess"));
    EXPECT_EQ(PubF::gUserEventValueGet, 1);
    for (const std::string& line : logged()) EXPECT_EQ(line.find("ecret00"), line.npos) << line;
  });
  earlier_run([&] {
    log_in_at("UserInfo");
    type_password({"Secret009", "Secret002", "Secret002"});
    read(getMsg("User_OldPasswordNotMatch"));
    server.misbehave(server::Fault::hang_up, 1);  // at the resend the old password is no longer his
    type_password({"Secret001", "Secret002", "Secret002"});
    read(getMsg("User_ChangePasswordSuccess"));
  });
  const std::string id = std::to_string(account().id);
  begin_recovery_on_empty_phone();
  enter({id, "Secret001"});
  read(getMsg("User_PasswordNotMatch"));
  tap_picture("LC_btn_data_input");
  if (sees("English")) tap("English");
  enter({id, "Secret002"});
  arrive("MainScr");
  EXPECT_EQ(PubF::gUserName, "Ann Other");
}

TEST_F(Credentials, APasswordThatThePhoneDidNotKnowOfIsAskedForNextTime) {
  come_to_office();
  change_account([](server::Player& player) { player.own_password = true; });
  type_password({"Secret001", "Secret001"});
  read(getMsg("User_OldPasswordNotMatch"));
  tap_picture("UG_btn_edit");
  EXPECT_EQ(MsgBoxF::gInputBoxMode, Input::new_password);
}

TEST_F(Credentials, ALinkedAccountComesBackByTheSocialLogin) {
  sign_up();
  earlier_run([&] {
    come_to_office();
    begin_link();
    accept_social_login();
    read(getMsg("User_FacebookLoginRegisterSuccess"));
    see("linked");
    EXPECT_TRUE(sees_picture("profile 10001"));
  });
  begin_recovery_on_empty_phone();
  tap("Facebook");
  accept_social_login();
  arrive("MainScr");
  EXPECT_EQ(PubF::gUserID, account().id);
}

TEST_F(Credentials, ALinkFollowsWhatTheServerSays) {
  come_to_office();
  const server::Id other = server.world([](server::World& world) {
    server::Player& one = world.add_player();
    one.social_id = "10001";
    return one.id;
  });
  begin_link();
  accept_social_login();
  read(getMsg("User_FacebookLoginRegisterError2"));
  EXPECT_EQ(FacebookF::gFBMeID, "");

  server.world([&](server::World& world) { world.find(other)->social_id = ""; });
  change_account([](server::Player& player) { player.social_id = "777"; });
  begin_link();
  accept_social_login();
  read(getMsg("User_FacebookLoginRegisterError1"));
  EXPECT_EQ(FacebookF::gFBMeID, "777");

  begin_link();
  read(getMsg("User_FacebookLoginUnRegisterSuccess"));
  EXPECT_EQ(FacebookF::gFBMeID + account().social_id, "");
}

// Answers with what it is given, and keeps silent when that has run out.
struct ScriptedNetwork : SocialNetwork {
  void initialise(std::function<void()> done) override {
    ++starts;
    done();
  }
  void log_in(std::span<const std::string_view>, std::function<void(const Result&)> done) override {
    if (results.empty()) return;
    done(results.front());
    results.pop_front();
  }
  std::deque<Result> results;
  int starts = 0;
};

TEST_F(Credentials, ASocialLoginWithoutAnIdIsTriedTwiceAndSendsNothing) {
  come_to_office();
  ScriptedNetwork network;
  FacebookF::social_network = &network;
  const std::string good = R"({"token":"t","user_id":"42"})";
  const std::deque<SocialNetwork::Result> failures[] = {
      {{.cancelled = true, .raw = good}},
      {{.error = "down", .raw = good}},
      {{}},
      {{.raw = R"({"user_id":""})"}, {.raw = R"({"token":"abcdef"})"}},
      {{.raw = R"({"user_id":"12)"}, {.raw = "user_id"}}};
  for (const auto& results : failures) {
    network.results = results;
    begin_link();
    read(getMsg("Facebook_FacebookRecoverFailure"));
    EXPECT_TRUE(network.results.empty());
  }
  begin_link();  // no answer: the screen stays his
  wait(1);
  network.results = {{.raw = "{}"}, {.raw = good}};
  begin_link();
  read(getMsg("User_FacebookLoginRegisterSuccess"));
  EXPECT_EQ(account().social_id, "42");
  EXPECT_EQ(network.starts, 1);
}

}  // namespace
