// A monkey plays: he taps, at times twice or three times at once, drags, types, presses the back key and moves the
// clock, all by a seed. He must meet no fault, no place from which home cannot be reached, and no phone that is wrong
// about what he has. The seed also tells his language, whether he begins as a newcomer, whether the server is contrary,
// and how many replies are lost on their way to him. Where some are, the server also turns him away at times, as in
// maintenance; else it refuses what he wants. For a long run, which must end within a quarter of an hour:
//
//   MONKEY_ACTIONS=250000 MONKEY_SEED=100 ctest --test-dir build/release -R Monkey -j4
#include <cstdio>
#include <cstdlib>
#include <map>

#include "core/text.h"
#include "rules/horse_store.h"
#include "server/luck.h"
#include "state/identity.h"
#include "tests/support/holdings.h"
#include "tests/support/newcomer.h"
#include "tests/support/tour.h"
#include "tests/support/watched_requests.h"
#include "text/messages.h"
#include "ui/base/inspection.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

namespace {

int setting(const char* name, int usual) { return std::getenv(name) ? std::atoi(std::getenv(name)) : usual; }

struct Monkey : Watched, testing::WithParamInterface<int> {
  static constexpr int actions_at_a_stop = 60, short_run = 600;
  static constexpr int most_taps_home = 120;  // a login takes three replies, and a third of all may be lost

  // Each reply by itself, those to its resends too
  void write(const Request& request, Body& body) override {
    int losses = 0;
    while (way_back.percent(percent_lost)) ++losses;
    server.misbehave(server::Fault::hang_up, losses);
    request.write(body);
  }

  // The server turns away what comes next: first sends, or the resends of what has been lost. Those it would not
  // refuse, for it may have done what they ask.
  void perhaps_begin_trouble() {
    if (!way_back.percent(2)) return;
    const char* const status = way_back.one_of(std::array{"B", "D", "P", "S", "T", "U", "V"});
    const int number = way_back.between(90, 99);  // for which nobody has words
    const Record answer = percent_lost == 0 ? server::refused(number) : server::status(status);
    server.say(answer.text(), way_back.between(1, 8));
    ++troubles;
  }
  void end_trouble() { server.say("", 0); }

  Point any_place() { return {float(luck.below(1280)), float(luck.below(720))}; }

  // Of two, the one that he has tapped less: else he would spend his life in the shop, to which the top bar leads.
  Point on_a_button() {
    const auto buttons = Inspection::buttons();
    if (buttons.empty()) return any_place();
    const auto taps_on = [&](Rect place) -> int& { return taps[{place.x, place.y, place.width}]; };
    const Rect one = luck.one_of(buttons), other = luck.one_of(buttons);
    const Rect button = taps_on(one) <= taps_on(other) ? one : other;
    ++taps_on(button);
    return {button.x + button.width / 2, button.y + button.height / 2};
  }

  // As people do, by habit or because nothing happens: the server takes up to 300 ms.
  void tap_in_a_hurry(Point at) {
    Pointer::reaction_time = Phone::players_reaction_time;
    phone->run(0.4f);  // he has seen it
    int frame = 0, press = 0, presses = luck.between(2, 3);
    const auto play = [&](int end) {
      for (; frame < end; ++frame) {
        if (frame == press && presses > 0) Pointer::press(at);
        if (frame == press + 2 && presses-- > 0) {
          Pointer::release();
          press = frame + luck.between(1, 13);
        }
        phone->frame();
      }
    };
    server.world([&](server::World&) { play(luck.below(16)); });  // it answers none meanwhile
    play(50);
    Pointer::reaction_time = 0;
  }

  void type() {
    const std::string name = std::string(private_word) + " 1";
    const std::string texts[] = {name, "12", "99999999999", "\b\b\b\b", "疾風~{1}%s'", " "};
    const std::string text = luck.percent(50) ? name : luck.one_of(texts);
    if (std::ranges::count(Recording::drawn(), Drawn::field, &Drawn::kind) > 0 && luck.percent(80))
      return fill(1, text);
    phone->type(text.c_str());
  }

  void keep_account() {
    const auto asks = [](TxtF::Key text) { return MsgBoxF::gMessage == TxtF::getMsg(text); };
    while (MsgBoxF::gShowMsgBox &&
           (MsgBoxF::gMsgBoxMode == BoxMode::erase_all || asks("Setting_ConfirmReset") || asks("Setting_SelectReset")))
      cancel();
  }

  void act() {
    keep_account();
    const int choice = luck.below(100);
    const Point at = choice < 65 ? on_a_button() : any_place();
    if (choice < 8)
      tap_in_a_hurry(at);
    else if (choice < 82)
      phone->tap(at.x, at.y);
    else if (choice < 88)
      phone->drag(at, any_place(), 2);
    else if (choice < 94)
      type();
    else if (choice < 97)
      phone->press_back();
    else
      jump(std::chrono::seconds(luck.one_of(std::array{3, 30, 220, 1800})));
    // Mostly he waits for what he has begun.
    if (luck.percent(80)) {
      until([] {
        return !NetProcessF::gNetProcessStart && !NetProcessF::quiet_request_runs() && !LoadingBoxF::gShowLoadingBox;
      });
    }
    phone->frame(0.3f);
  }

  void install() {
    switch_on();
    tap(anywhere);
    tap(newcomers[language].button);
  }

  // Before his first login, in the guide, and where a mission's shortcut leads him, by one button a step
  void follow_lessons() {
    int lesson = PubF::gNewUser;
    for (int tries = 0; PubF::gUserID == 0 || PubF::gNewUser != 0; ++tries, ++made) {
      if (std::exchange(lesson, PubF::gNewUser) != PubF::gNewUser) tries = 0;
      if (tries == 2000) fail("The lesson " + PubF::CStr(lesson) + " does not end");
      act();
    }
  }

  // At home what was lost on its way is asked for again, a little later.
  void expect_to_know_what_he_has() {
    const int lost_before = std::exchange(percent_lost, 0);
    const auto knows = [&] { return !PubF::gURG_Fresh || told_by_phone() == kept_by(server); };
    for (int minutes = 0; minutes < 10 && !knows(); ++minutes) {
      jump(std::chrono::minutes(1));
      wait(2);
      go_home(*this);
    }
    if (!knows()) { EXPECT_EQ(told_by_phone(), kept_by(server)); }
    percent_lost = lost_before;
  }

  bool has_much() const { return is_far_along && MainScrF::horse_count() > 0; }

  // What he has done may have closed the way there. Then he plays where he is.
  void go_to_any_stop() {
    const Stop& stop = luck.one_of(tour());
    if (stop.scene.starts_with("PlayGround") && actions == short_run) return;  // a course takes long to build
    if (stop.name == "Lesson") return;  // no player comes to the middle of the guide so
    try {
      if (shown_scene() == "LoginScr") go_home(*this);  // a lost login may lead him back into the guide
      if (PubF::gNewUser != 0) return;
      if (!close_all(*this)) return;  // a greeting: no player could open anything over it
      if (stop.open == Stop::once || (stop.open == Stop::to_far_along && !has_much())) return;
      approach(*this, stop);
      stop.enter(*this);
    } catch (const std::runtime_error&) {}
  }

  ~Monkey() override { std::printf("Seed %d: %d actions, %d troubles\n", seed, made, troubles); }

  int made = 0, troubles = 0;
  const int seed = setting("MONKEY_SEED", 0) + GetParam();
  const int actions = setting("MONKEY_ACTIONS", short_run);
  const bool is_far_along = seed % 4 != 3, is_contrary = seed % 5 % 2 == 1;
  const int language = (seed + seed / 4) % 4;  // in the order of their tables
  int percent_lost = 0;
  server::Luck luck{std::uint64_t(seed), "monkey"}, way_back{std::uint64_t(seed), "replies"};
  std::map<std::array<float, 3>, int> taps;  // by the place of the button
};

}  // namespace

TEST_P(Monkey, MeetsNoFaultAndAlwaysFindsHome) {
  is_greeted = true;
  if (is_contrary) server.be_contrary();
  is_far_along ? log_in(server::far_along, Language(1 + language)) : install();
  const int many = is_contrary ? 10 : 33;  // a long list in small pages would never come whole
  percent_lost = std::array{0, many, 10}[std::size_t(seed % 3)];
  follow_lessons();
  while (made < actions && !HasFailure()) {
    go_to_any_stop();
    for (int i = 0; i < actions_at_a_stop; ++i, ++made) {
      perhaps_begin_trouble();
      act();
    }
    end_trouble();
    follow_lessons();
    EXPECT_EQ(secrets_in_log(*this), std::vector<std::string>{});
    if (!go_home(*this, most_taps_home)) {
      see("lost");
      fail("He does not find home");
    }
    expect_to_know_what_he_has();
  }
}

INSTANTIATE_TEST_SUITE_P(Seed, Monkey, testing::Range(0, 4));
