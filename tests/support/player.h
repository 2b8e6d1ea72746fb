// A player with a phone and a game server of his own: he taps what he sees and reads what he is told. Whatever he looks
// for in vain throws, which fails the test. Tests use him through the fixture of tests/support/game_test.h.
#pragma once
#include <chrono>
#include <concepts>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "state/scene_name.h"
#include "tests/support/phone.h"
#include "tests/support/scratch_folder.h"
#include "tests/support/server_in_test.h"

class Button;

// What the server makes of a new account before it logs in: a function of the player, or of the world and the player.
class Prepare {
 public:
  Prepare() = default;
  template <std::invocable<server::World&, server::Player&> Function>
  Prepare(Function function) : function_(function) {}
  template <std::invocable<server::Player&> Function>
  Prepare(Function function) : function_([function](server::World&, server::Player& player) { function(player); }) {}

  void operator()(server::World& world, server::Player& player) const {
    if (function_) function_(world, player);
  }

 private:
  std::function<void(server::World&, server::Player&)> function_;
};

class Player {
 public:
  enum Language { chinese = 1, english, simplified, japanese };

  Player();
  ~Player();

  // ---- To begin
  void log_in(const Prepare& prepare = {}, Language language = english);  // and be at home
  void log_in_at(SceneName scene, const Prepare& prepare = {}, Language language = english);
  void sign_up(const Prepare& prepare = {}, int region = 1);  // makes his account now; log_in then takes that one
  void switch_on();                                           // at the start screen, with what the phone has kept

  // ---- Time
  void until(const std::function<bool()>& reached);  // plays on, however long the server takes
  void settle();                                     // until no request runs, no scene loads and boxes have slid in
  void arrive(SceneName scene);
  void go_to(SceneName scene);
  void wait(float seconds);              // in long frames
  void jump(std::chrono::seconds time);  // the clocks of phone and server, without the frames between

  // ---- The screen. A caption may be a part of a text; of several, the topmost counts.
  bool sees(std::string_view caption) const;
  bool sees_picture(std::string_view name) const;
  void tap(std::string_view caption);
  void tap_picture(std::string_view name);
  void tap_picture_beside(std::string_view name, std::string_view caption);  // the one nearest to it, as in a list
  void tap(const Button& button);
  void tap(float x, float y);
  void tap(Point place) { tap(place.x, place.y); }  // the places that recur have names
  static constexpr Point anywhere{640, 360};        // ends a film, goes on behind an explanation
  static constexpr Point shop_cross{1120, 80}, third_secretary{760, 200}, more_ranch_places{830, 490},
      horse_list_cross{1240, 25}, kinds_of_race{1120, 675}, records_menu{100, 625}, pedigree_or_breed{585, 646};

  // A tap that nothing takes fails the test, unless it says that it is meant: in_vain().tap("Buy"). That fails when
  // something does take it; perhaps() allows both.
  Player& in_vain() { return next_tap_ = lost, *this; }
  Player& perhaps() { return next_tap_ = either, *this; }
  void fill(int field, std::string_view text);  // in place of what stands there; fields count from 1, as drawn

  // ---- Boxes. Each of these waits for the box first.
  void is_told(std::string_view message);  // the message box holds this; it stays open
  void read(std::string_view message);     // the same, and he closes it
  void confirm();
  void cancel();
  void choose(int item_button);                       // from 1
  void enter(const std::vector<std::string>& texts);  // fills the input box, and confirms

  // Saves a picture of this step, if the environment variable TEST_PICTURES names a folder; and if TEST_NOTES names
  // one, a text of what it draws and where it can be touched, to be compared before and after a change.
  void see(std::string_view step);

  [[noreturn]] void fail(const std::string& what) const;  // throws, and tells what he sees

  // His account as the server has it now, and a change to it behind his back.
  server::Player account();
  void change_account(const Prepare& change);

  ServerInTest server;
  bool is_greeted = false;      // before the login: at home, what opens by itself does so
  EngineOptions phone_options;  // until it is switched on
  std::optional<Phone> phone;

 protected:
  std::string picture_prefix;

 private:
  void start_phone();
  void send_login(const Prepare& prepare, Language language);
  void wait_for_box();
  void touch(Point on_screen);
  void tap_place(Point on_screen);
  std::int64_t account_id() const;

  enum { taken, lost, either } next_tap_ = taken;
  const ScratchFolder folder_;
  std::int64_t id_ = 0;
  int steps_seen_ = 0;
};
