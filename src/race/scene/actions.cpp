#include "race/scene/actions.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "core/log.h"
#include "core/random.h"
#include "core/text.h"
#include "race/sim/marks.h"
#include "state/frame.h"
#include "state/race_class.h"
#include "state/race_run.h"
#include "state/race_signals.h"
#include "state/race_track.h"

using namespace RunV;
using namespace marks;

namespace {

constexpr ActionPair canter{1, 1}, gallop{8, 8}, standing{11, 13}, easing_down{20, 20};
constexpr ActionPair fidgets[] = {{12, 14}, {11, 15}, {11, 16}, {13, 17}};
constexpr std::size_t longest_queue = 5;

// By image, from RiderImage::pushes on: on a clockwise course, and on a counter-clockwise one
constexpr ActionPair images[][2] = {{{2, 2}, {2, 2}},   {{8, 8}, {8, 8}},    {{3, 3}, {3, 3}},   {{4, 4}, {6, 6}},
                                    {{5, 5}, {7, 7}},   {{6, 6}, {4, 4}},    {{7, 7}, {5, 5}},   {{10, 12}, {9, 10}},
                                    {{10, 11}, {9, 9}}, {{9, 10}, {10, 12}}, {{9, 9}, {10, 11}}, {{10, 19}, {9, 18}},
                                    {{9, 18}, {10, 19}}};

float home_straight() { return gRacRunDistance[4]; }
bool clockwise() { return MainF::gTrack_LeftRight == 1; }

ActionPair pair_of_image(int runner) {
  const int image = gRacRunImageNo[runner];
  if (image >= RiderImage::pushes && image <= RiderImage::whips_in_shoulder)
    return images[image - RiderImage::pushes][clockwise() ? 0 : 1];
  return gRacRunHor[runner] >= home_straight() ? gallop : canter;
}

// All ease down at the line, and a clear winner cheers before it.
std::optional<ActionPair> finishing_pose(int runner) {
  const float run = gRacRunHor[runner];
  if (finish(-10).passed_at(run)) return easing_down;
  if (runner != gRacRunAIWinner[1] || runner != gRacRunSortHor[1]) return {};
  const float lead = run - gRacRunHor[gRacRunSortHor[2]];
  const float margin = gRacRunAIWinnerDis[runner] - gRacRunAIWinnerDis[gRacRunAIWinner[2]];
  if (gRacClass < RaceClass::g1) {
    if (finish(-100).passed_at(run) && lead >= 500 && margin >= 500) return easing_down;
    return {};
  }
  if (!finish(-20).passed_at(run) || lead < 40 || margin < 80) return {};
  if (lead < 80 || margin < 160) return ActionPair{20, gRacRunActionWinPost};
  if (gRacUserID[runner] == 0) return easing_down;
  return clockwise() ? ActionPair{23, 23} : ActionPair{20, 26};
}

std::string text_of(ActionPair pair) { return PubF::CStr(pair.horse) + "," + PubF::CStr(pair.jockey); }

}  // namespace

RunnerActions::RunnerActions(int runner, Object horse, Object jockey)
    : runner_(runner), horse_(horse), jockey_(jockey), patience_ms_(std::floor(uniform() * 1500)) {}

void RunnerActions::ChangeAnimationAction() {
  if (!started_) return wait_in_stall();
  if (gRacRunHor[runner_] <= 0) return;
  run();
  if (status_ == Status::handed_over) {
    if (plays(handed_)) status_ = Status::playing;
    return;
  }
  choose_action();
  if (status_ == Status::ready || taken_ != handed_) hand_over();
}

void RunnerActions::wait_in_stall() {
  if (status_ == Status::handed_over) {
    if (horse_.plays("HorseAction", handed_.horse)) status_ = Status::playing;
  } else if (status_ == Status::playing) {
    if (horse_.plays("HorseAction", standing.horse)) status_ = Status::ready;
  } else if (MainF::lGateDelateOK && gRacRunGateDelate[runner_] < 30) {
    horse_.play("HorseReady");
    jockey_.play("JockeyReady");
    taken_ = canter;
    started_ = true;
  } else {
    taken_ = fidget();
    hand_over();
  }
}

// Now and then, until the start is near
ActionPair RunnerActions::fidget() {
  if (!plays(standing)) return standing;
  if (MainF::lGateDelateCount > 2000 || standing_ms_ <= patience_ms_) {
    standing_ms_ += PubF::gTimeElapsed;
    return standing;
  }
  standing_ms_ = 0;
  patience_ms_ = std::floor(uniform() * 50) + 50;
  return fidgets[int(uniform() * 4)];
}

void RunnerActions::run() {
  const float run = gRacRunHor[runner_];
  if (run >= home_straight() && run <= home_straight() + 5000) {
    queue_ = {gallop};
    return;
  }
  const ActionPair current{horse_.int_parameter("HorseAction"), jockey_.int_parameter("JockeyAction")};
  ActionPair wanted = pair_of_image(runner_);
  if (const auto pose = finishing_pose(runner_)) {
    wanted = current == gallop ? *pose : gallop;  // the poses grow out of the gallop
    if (current != gallop) queue_ = {gallop};
  }
  const bool run_in = run >= home_straight() && !finish(-180).passed_at(run);
  if (run_in && falls_back_to_gallop(current, wanted)) {
    queue_ = {gallop};
    return;
  }
  if (wanted != current || wanted != handed_) queue_.push_back(wanted);
  if (queue_.size() > longest_queue) queue_.erase(queue_.begin());
}

// In the straight nobody is seen to canter, or waits for an action to begin.
bool RunnerActions::falls_back_to_gallop(ActionPair current, ActionPair wanted) {
  if (current.horse >= gallop.horse && current.jockey >= gallop.jockey) return !plays(current);
  if (plays(gallop)) {
    handed_ = gallop;
    return true;
  }
  status_ = Status::ready;
  log_line("lHorseActionNo=(" + PubF::CStr(runner_) + ")0808@0=" + PubF::CStr(gRacRunImageNo[runner_]) + "-" +
           text_of(current) + "-" + text_of(wanted) + "#" + text_of(taken_) + "^" + text_of(handed_));
  return true;
}

void RunnerActions::choose_action() {
  if (queue_.empty()) return;
  taken_ = queue_.front();
  queue_.erase(queue_.begin());
}

void RunnerActions::hand_over() {
  horse_.set_parameter("HorseAction", taken_.horse);
  jockey_.set_parameter("JockeyAction", taken_.jockey);
  handed_ = taken_;
  status_ = Status::handed_over;
}

bool RunnerActions::plays(ActionPair pair) const {
  return horse_.plays("HorseAction", pair.horse) && jockey_.plays("JockeyAction", pair.jockey);
}

void RunnerActions::ChangeAnimationSpeed() {
  const float step = gRacRunLastMove[runner_], slower = gRacRunLastMove[gRacRunTheFastestHorseNo] - step;
  const bool waits = gRacStatus == RaceStatus::in_gate || gRacStatus == RaceStatus::gate_opens;
  const float speed = waits                                   ? 1
                      : step <= 0                             ? 0
                      : gRacRunHor[runner_] < home_straight() ? std::clamp(1.25f - slower / 20, 1.1f, 1.25f)
                                                              : std::clamp(1.35f - slower / 25, 1.1f, 1.3f);
  if (taken_.horse > 0) horse_.set_play_speed(speed);
  if (taken_.jockey > 0) jockey_.set_play_speed(speed);
}

void RunnerActions::begin_replay() {
  const float stride = uniform();  // or the whole field would gallop in step
  horse_.play("RaceHSAddSp03", stride);
  jockey_.play("RidAddSp03", stride);
  horse_.set_play_speed(1);
  jockey_.set_play_speed(1);
  taken_ = gallop;
  queue_ = {gallop};
  hand_over();
}
