/*
 * Leads the guided player through a screen's table of steps. update, draw, allows_tap and take_tap
 * each look up the row for the shared gNewUser, and do nothing or refuse the tap if this screen
 * has none. update runs the row's act and passes steps that wait for no tap, while draw shows the
 * pointers and places the area that take_tap asks. The static functions build the closures that
 * fill the rows.
 */
#include "ui/guide.h"

#include <algorithm>
#include <utility>

#include "core/log.h"
#include "core/text.h"
#include "state/frame.h"
#include "ui/dialogs/message_box.h"
#include "ui/toolkit.h"

using PubF::gNewUser;

namespace {

void move_on(int step) {
  gNewUser = step;
  Touch::renew_buttons();  // "Next" goes on from here now
  log_line("PubF.gNewUser=" + PubF::CStr(step));
}

std::function<void()> remark(const Button& button, int side, const TxtF::Label& words, bool to_tap,
                             const Rect& panel = {}) {
  // Button and words are held by reference and must outlive the table. The place is read at each
  // drawing, so the pointer follows the button.
  return [=, &button, &words] {
    if (button.place() != Rect{}) DrawF::DrawRemark(button.place(), side, words, to_tap, panel);
  };
}

std::function<void()> remark(const Rect& on_design, int side, const TxtF::Label& words, bool to_tap,
                             const Rect& panel = {}) {
  return [=, &words] { DrawF::DrawRemark(DrawF::touchable(on_design), side, words, to_tap, panel); };
}

}  // namespace

Guide::Show Guide::act(std::function<void()> each_frame) {
  Show show;
  show.act = std::move(each_frame);
  return show;
}

Guide::Show Guide::say(TxtF::Key message) {
  // The text is looked up when the step runs, not when the table is built. With no_tap and a next
  // step it opens once, as update moves on right after.
  return act([message] { MsgBoxF::Start_MsgBox(TxtF::getMsg(message), BoxMode::notice); });
}

Guide::Show Guide::point_at(const Button& button, int side, const TxtF::Label& words) {
  return remark(button, side, words, true);
}
Guide::Show Guide::point_at(const Rect& on_design, int side, const TxtF::Label& words) {
  return remark(on_design, side, words, true);
}
Guide::Show Guide::tell_of(const Button& button, int side, const TxtF::Label& words, const Rect& panel) {
  return remark(button, side, words, false, panel);
}
Guide::Show Guide::tell_of(const Rect& on_design, int side, const TxtF::Label& words, const Rect& panel) {
  return remark(on_design, side, words, false, panel);
}

Guide::Show Guide::both(Show first, Show second) {
  const auto joined = [](std::function<void()> one, std::function<void()> other) -> std::function<void()> {
    // Calling an empty function would throw, so a missing side is left out. If both are missing
    // the result stays empty, which update and draw test for.
    if (!one || !other) return one ? one : other;
    return [one, other] {
      one();
      other();
    };
  };
  first.draw = joined(first.draw, second.draw);
  first.act = joined(first.act, second.act);
  return first;
}

Guide::Show Guide::once_idle(Show show) {
  // Only the drawing is kept, and the given show must have one.
  return [draw = show.draw] {
    if (!PubF::gSystemProcessing) draw();
  };
}

Guide::Allows Guide::only(const Button& button) {
  return [&button] { return button.touched(); };
}

Guide::Step Guide::lead_to(int step, const Button& button, int side, const TxtF::Label& words) {
  return {step, point_at(button, side, words), only(button)};
}

const Guide::Step* Guide::present() const {
  const auto found = std::ranges::find(steps_, gNewUser, &Step::step);
  return found == steps_.end() ? nullptr : &*found;
}

void Guide::update() {
  const Step* const step = present();
  if (!step) return;
  if (step->show.act) step->show.act();
  // At most one step is passed per call, so two steps without a tap take two frames.
  if (step->next && !step->allows) move_on(*step->next);
}

void Guide::draw() {
  const Step* const step = present();
  if (!step) return;
  if (step->show.draw) step->show.draw();
  if (!step->next || !step->allows) return;
  cover_buttons();  // a tap may come before he has seen that any place goes on
  draw_text_button(ButNext, TxtF::But_Next, {480, 485, 170}, {.ground = Ground::gold, .pulses = true});
  ButStableInfo = DrawF::touchable({0, 0, 1280, 720});
}

bool Guide::allows_tap() const {
  const Step* const step = present();
  // Below 1 no guide runs and taps are free. During a step, an empty allows refuses them.
  return gNewUser < 1 || (step && step->allows && step->allows());
}

void Guide::take_tap() {
  const Step* const step = present();
  if (step && step->next && ButStableInfo.clicked(SoundF::AudSelect)) move_on(*step->next);
}
