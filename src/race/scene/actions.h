// What a horse and its jockey are seen doing. The race says what it wants; the pairs of actions queue up, and each is
// handed to the two models once they have taken up the one before.
#pragma once
#include <vector>

#include "engine/world/object.h"

// Numbers of "HorseAction" and "JockeyAction"
struct ActionPair {
  int horse = 0, jockey = 0;
  bool operator==(const ActionPair&) const = default;
};

class RunnerActions {
 public:
  RunnerActions(int runner, Object horse, Object jockey);

  void ChangeAnimationAction();  // these two whenever the runner is placed
  void ChangeAnimationSpeed();
  void begin_replay();

 private:
  enum class Status { ready, handed_over, playing };

  void wait_in_stall();
  ActionPair fidget();
  void run();
  bool falls_back_to_gallop(ActionPair current, ActionPair wanted);
  void choose_action();
  void hand_over();
  bool plays(ActionPair pair) const;

  int runner_;
  Object horse_, jockey_;
  std::vector<ActionPair> queue_;  // the oldest first
  ActionPair taken_, handed_;      // last from the queue, and last to the models
  Status status_ = Status::ready;
  bool started_ = false;
  float standing_ms_ = 0, patience_ms_;
};
