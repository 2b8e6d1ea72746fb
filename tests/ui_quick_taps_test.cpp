// Who taps twice, by habit or because nothing happens at once, orders what one tap orders: at every stop of the tour,
// with each button there, and with the buttons of the questions that follow.
#include <algorithm>
#include <array>
#include <cstring>
#include <set>

#include "tests/support/tour.h"
#include "tests/support/watched_requests.h"
#include "ui/base/inspection.h"
#include "ui/dialogs/input_box.h"
#include "ui/dialogs/input_modes.h"

using namespace MsgBoxF;

namespace {

Point middle(Rect place) { return {place.x + place.width / 2, place.y + place.height / 2}; }

// Of these two, the first tap only shows what the second one orders.
bool takes_two_taps(const Stop& stop) { return stop.name == "Trainings" || stop.name == "Foods"; }

// The stops of a scene, or so many shares of them
struct Leg {
  std::string_view scene;
  int share = 0, shares = 1;
};
void PrintTo(const Leg& leg, std::ostream* out) { *out << leg.scene; }

std::vector<Leg> legs() {
  constexpr int shares_of_home = 5;
  std::vector<Leg> all;
  for (int share = 0; share < shares_of_home; ++share) all.push_back({"MainScr", share, shares_of_home});
  for (const Stop& stop : tour()) {
    const bool is_race = stop.scene.starts_with("PlayGround"), is_known = all.back().scene == stop.scene;
    if (!is_race && !is_known && stop.scene != "LoginScr") all.push_back({stop.scene});
  }
  return all;
}

// Each try is a copy of the game, whose deeds the server then forgets.
class QuickTaps : public Copied, public testing::WithParamInterface<Leg> {
 protected:
  void try_all_buttons() {
    log_in_for_outing(*this);
    PubF::gUSR_TransferHorse = 1;  // he has paid for that long ago
    for (int number = 0; const Stop& stop : tour()) {
      if (stop.scene != GetParam().scene || stop.name == "Lesson" || takes_two_taps(stop)) continue;
      if (number++ % GetParam().shares != GetParam().share) continue;
      approach(*this, stop);
      stop.enter(*this);
      wait(0.5f);
      until([] { return NetF::gNetStatus == 0; });  // a copy would wait for that reply in vain
      for (const Rect& button : Inspection::buttons())
        if (tried_.insert({button.x, button.y, button.width, button.height}).second) try_button(stop, middle(button));
      leave(*this, stop);
    }
  }

 private:
  static constexpr std::array pauses{0.25f, 0.1f, 0.02f};  // after the reply, and before it

  struct Outcome {
    char orders[1000];  // the codes, in their order
    int second_taps;    // that something has taken
  };

  void write(const Request& request, Body& body) override {
    request.write(body);
    const bool is_letter = request.code == "M03";
    if (NetProcessF::quiet_request_runs() || (request.effect == Effect::asks && !is_letter)) return;
    std::strncat(outcome_->orders, (std::string(request.code) + " ").c_str(),
                 sizeof outcome_->orders - std::strlen(outcome_->orders) - 1);
  }

  // One try will do where nothing is ordered, or what a neighbour has ordered.
  void try_button(const Stop& stop, Point at) {
    std::optional<Outcome> once;
    for (const float pause : pauses) {
      const Outcome twice = outcome_of(at, pause);
      if (twice.second_taps > 0) {
        if (!once) once = outcome_of(at, {});
        EXPECT_STREQ(twice.orders, once->orders) << stop.name << " at " << at.x << ", " << at.y << ", after " << pause;
      }
      if (*twice.orders == 0 || (pause == pauses[0] && !ordered_.insert({stop.name, twice.orders}).second)) return;
    }
  }

  Outcome outcome_of(Point at, std::optional<float> pause) {
    first_ = at;
    pause_ = pause;
    *outcome_ = {};
    const server::World before = server.world([](const server::World& all) { return all; });
    if (is_copy("A tap")) phone->frame(0);
    server.world([&](server::World& world) { world = before; });
    return *outcome_;
  }

  // In short frames, so that a reply needs no longer than from a real server
  void pass(float seconds) {
    for (float left = seconds; left > 0.0001f; left -= 0.004f) {
      if (NetF::gNetStatus != 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
      phone->frame(0.004f);
    }
  }

  void tap_as_people_do(Point at) {
    const auto tap = [&] {
      Pointer::press(at);
      pass(0.008f);
      Pointer::release();
      pass(0.004f);
    };
    wait(0.7f);  // he has read it
    tap();
    if (!pause_) return;
    pass(*pause_);
    const int taken = Inspection::taps_taken;
    tap();
    outcome_->second_taps += Inspection::taps_taken - taken;
  }

  void fill_input_box() {
    const std::string id = server.world([](const server::World& world) {
      const auto is_rival = [](const auto& player) { return player.second.name == "Rival"; };
      return PubF::CStr(std::ranges::find_if(world.players, is_rival)->first);
    });
    constexpr int longest_amount = 7;
    for (const InputField& field : input_mode(gInputBoxMode).fields)
      if (field.number != 0)
        gInputBoxText[field.number] = field.secret                      ? account().password
                                      : field.in_groups                 ? id
                                      : field.longest <= longest_amount ? "1"
                                                                        : "Fair Wind";
  }

  void play_on() override {
    free_addresses();
    Pointer::reaction_time = Phone::players_reaction_time;
    if (front_box() == &input_box) fill_input_box();
    tap_as_people_do(first_);
    for (int questions = 0; questions < 3; ++questions) {
      settle();
      const std::array answers{&ButButton3, &ButButton2, &ButButton1, &ButConfirm};
      const auto answer = std::ranges::find_if(answers, [](const Button* one) { return one->place() != Rect{}; });
      if (!CheckShowBox() || answer == answers.end()) break;
      if (front_box() == &input_box) fill_input_box();
      tap_as_people_do(middle((*answer)->place()));
    }
    settle();
  }

  Outcome* const outcome_ = static_cast<Outcome*>(  // as the copy has it
      mmap(nullptr, sizeof(Outcome), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  std::set<std::array<float, 4>> tried_;
  std::set<std::pair<std::string_view, std::string>> ordered_;
  Point first_{};
  std::optional<float> pause_;
};

}  // namespace

TEST_P(QuickTaps, OrderWhatOneTapOrders) { try_all_buttons(); }

INSTANTIATE_TEST_SUITE_P(In, QuickTaps, testing::ValuesIn(legs()), [](const auto& leg) {
  return std::string(leg.param.scene) + "_" + std::to_string(leg.param.share);
});
