// A monkey plays: he taps, drags, types, presses the back key and moves the clock, all by a seed. He must meet no
// fault, and no place from which home cannot be reached. For a long run:
//
//   MONKEY_ACTIONS=250000 MONKEY_SEED=100 ctest --test-dir build/release -R Monkey -j4 --timeout 0
#include <cstdio>
#include <cstdlib>
#include <map>

#include "core/text.h"
#include "rules/horse_store.h"
#include "server/luck.h"
#include "state/identity.h"
#include "tests/support/game_test.h"
#include "tests/support/occasions.h"
#include "tests/support/tour.h"
#include "text/messages.h"
#include "ui/base/inspection.h"
#include "ui/base/loading.h"
#include "ui/dialogs/message_box.h"

namespace {

int setting(const char* name, int usual) { return std::getenv(name) ? std::atoi(std::getenv(name)) : usual; }

struct Monkey : GameTest, testing::WithParamInterface<int> {
  static constexpr int actions_at_a_stop = 60, short_run = 600;

  Point anywhere() { return {float(luck.below(1280)), float(luck.below(720))}; }

  // Of two, the one that he has tapped less: else he would spend his life in the shop, to which the top bar leads.
  Point on_a_button() {
    const auto buttons = Inspection::buttons();
    if (buttons.empty()) return anywhere();
    const auto taps_on = [&](Rect place) -> int& { return taps[{place.x, place.y, place.width}]; };
    const Rect one = luck.one_of(buttons), other = luck.one_of(buttons);
    const Rect button = taps_on(one) <= taps_on(other) ? one : other;
    ++taps_on(button);
    return {button.x + button.width / 2, button.y + button.height / 2};
  }

  void type() {
    const std::string texts[] = {std::string(private_word) + " 1", "12", "99999999999", "\b\b\b\b", "疾風~{1}%s'", " "};
    phone->type(luck.one_of(texts).c_str());
  }

  void act() {
    const int choice = luck.below(100);
    const Point at = choice < 65 ? on_a_button() : anywhere();
    if (choice < 82)
      phone->tap(at.x, at.y);
    else if (choice < 88)
      phone->drag(at, anywhere(), 2);
    else if (choice < 94)
      type();
    else if (choice < 97)
      phone->press_back();
    else
      jump(std::chrono::seconds(luck.one_of(std::array{3, 30, 220, 1800})));
    // Mostly he waits for what he has begun.
    if (luck.percent(80)) until([] { return !NetProcessF::gNetProcessStart && !LoadingBoxF::gShowLoadingBox; });
    phone->frame(0.3f);
    if (MsgBoxF::gShowMsgBox && MsgBoxF::gMessage == TxtF::getMsg("Setting_ConfirmReset"))
      cancel();  // he keeps his account
  }

  bool has_much() const { return is_far_along && MainScrF::horse_count() > 0; }

  // What he has done may have closed the way there. Then he plays where he is.
  void go_to_any_stop() {
    const Stop& stop = luck.one_of(tour());
    if (stop.scene.starts_with("PlayGround") && actions == short_run) return;  // a course takes long to build
    if (stop.name == "Lesson") return;  // no player comes to the middle of the guide so
    try {
      if (!close_all(*this)) return;  // a greeting: no player could open anything over it
      if (stop.open == Stop::once || (stop.open == Stop::to_far_along && !has_much())) return;
      approach(*this, stop);
      stop.enter(*this);
    } catch (const std::runtime_error&) {}
  }

  ~Monkey() override { std::printf("Seed %d: %d actions\n", seed, made); }

  int made = 0;
  const int seed = setting("MONKEY_SEED", 0) + GetParam();
  const int actions = setting("MONKEY_ACTIONS", short_run);
  const bool is_far_along = seed % 4 != 3;
  server::Luck luck{std::uint64_t(seed), "monkey"};
  std::map<std::array<float, 3>, int> taps;  // by the place of the button
};

}  // namespace

TEST_P(Monkey, MeetsNoFaultAndAlwaysFindsHome) {
  is_greeted = true;
  log_in(is_far_along ? Prepare(server::far_along) : Prepare(), Language(1 + seed / 4 % 4));
  while (made < actions && !HasFailure()) {
    go_to_any_stop();
    for (int i = 0; i < actions_at_a_stop; ++i, ++made) act();
    for (int tries = 0; PubF::gNewUser != 0; ++tries, ++made) {  // a mission's shortcut leads him, by one button a step
      if (tries == 2000) fail("The lesson " + PubF::CStr(PubF::gNewUser) + " does not end");
      act();
    }
    EXPECT_EQ(secrets_in_log(*this), std::vector<std::string>{});
    if (go_home(*this)) continue;
    see("lost");
    fail("He does not find home");
  }
}

INSTANTIATE_TEST_SUITE_P(Seed, Monkey, testing::Range(0, 4));
