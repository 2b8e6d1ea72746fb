#include "tests/support/tour.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

#include "account/new_player.h"
#include "net/hooks.h"
#include "state/home.h"
#include "state/open.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "text/labels.h"
#include "ui/base/inspection.h"
#include "ui/base/loading.h"
#include "ui/base/scale.h"
#include "ui/dialogs/message_box.h"
#include "ui/frame/frame.h"
#include "ui/popup.h"

namespace {

Point middle(Rect place) { return {place.x + place.width / 2, place.y + place.height / 2}; }

// On a button of about its own height, and not on one that fills the screen over it
bool is_button(const Drawn& drawn) {
  return std::ranges::any_of(Inspection::buttons(), [at = middle(drawn.place)](const Rect& button) {
    return button.height < 100 && at.x >= button.x && at.x <= button.x + button.width && at.y >= button.y &&
           at.y <= button.y + button.height;
  });
}

bool is_cross(const Drawn& drawn) {
  if (drawn.kind == Drawn::picture) return drawn.name.starts_with("box_close_") || drawn.name == "btn_back";
  return drawn.name == TxtF::But_Close || drawn.name == TxtF::Race_Skip;
}

bool is_covered() {
  const bool at_home = LoadingBoxF::in_scene("MainScr");
  return MsgBoxF::CheckShowBox() || OpenPopups::any() ||
         (at_home && (MainScrF::gMainScreen != HomeDialog::none || MainScrF::gTrainingStatus != 0));
}

// Films and messages end with a tap anywhere.
void close_topmost(Player& player) {
  const Drawn* const key = player.phone->text("OK");  // of a key pad, whose cross only clears its field
  if (key && key->name == "OK" && is_button(*key)) return player.tap("OK");
  if (!MsgBoxF::gShowMsgBox && tap_cross(player)) return;
  if (MsgBoxF::gShowMsgBox && MsgBoxF::ButClose.place() == Rect{}) player.wait(1.5f);  // a trouble is read first
  player.perhaps().tap(10, 400);
}

void watch_race_to_its_end(Player& player) {
  MainF::lLast400 = 1;
  player.until([] { return RunV::gRacMode != 1; });
}

void step_back(Player& player) {
  if (is_covered()) return close_topmost(player);
  if (LoadingBoxF::in_scene("LoginScr")) return LoginScrF::StartProc();
  if (shown_scene().starts_with("PlayGround") && RunV::gRacMode == 1) return watch_race_to_its_end(player);
  if (PubF::ButBack.place() != Rect{}) {
    player.tap(PubF::ButBack);
    if (MsgBoxF::gShowMsgBox && MsgBoxF::gMsgBoxMode == BoxMode::confirm) player.confirm();  // he does want to leave
    return;
  }
  if (tap_cross(player)) return;
  player.phone->press_back();
  player.perhaps().tap(Player::anywhere);
  player.wait(2);
}

}  // namespace

void Stop::enter(Player& player) const {
  way(player);
  player.until([&] { return shown_scene() == scene; });
  player.settle();
}

const Stop& stop_named(std::string_view name) {
  const auto stop = std::ranges::find(tour(), name, &Stop::name);
  if (stop == tour().end()) throw std::invalid_argument("The tour has no stop " + std::string(name));
  return *stop;
}

void approach(Player& player, const Stop& stop) {
  if (stop.name != stop.scene && shown_scene() == stop.scene) return;
  if (!go_home(player)) throw std::runtime_error("No way home from " + std::string(shown_scene()));
  if (stop.name == stop.scene || stop.scene == "MainScr") return;
  stop_named(stop.scene).enter(player);
  close_all(player);
}

void leave(Player& player, const Stop& stop) {
  if (stop.way_out) stop.way_out(player);
  if (!close_all(player)) throw std::runtime_error(std::string(stop.name) + " does not close");
}

bool tap_cross(Player& player) {
  for (const Drawn& drawn : Recording::drawn() | std::views::reverse) {
    if (!is_cross(drawn) || !is_button(drawn)) continue;
    const Point at = middle(drawn.place);
    player.perhaps().tap(PubF::AWidth_Rev(at.x), PubF::AHeight_Rev(at.y));
    return true;
  }
  return false;
}

bool close_all(Player& player, int taps) {
  for (player.settle(); is_covered() && taps > 0; --taps) {
    close_topmost(player);
    player.settle();
  }
  return !is_covered();
}

bool go_home(Player& player, int taps) {
  const auto is_home = [] { return LoadingBoxF::in_scene("MainScr") && !is_covered(); };
  for (player.settle(); !is_home() && taps > 0; --taps) {
    step_back(player);
    player.settle();
  }
  return is_home();
}

bool can_leave(Player& player) {
  const std::string scene(shown_scene());
  const auto has_left = [&] {
    return LoadingBoxF::gShowLoadingBox || shown_scene() != scene || FuncListF::gShowFuncList;
  };
  for (int taps = 20; taps > 0 && !has_left(); --taps) {
    player.settle();
    scene == "MainScr" && !is_covered() ? player.tap(PubF::ButFuncList) : step_back(player);
  }
  return has_left();
}
