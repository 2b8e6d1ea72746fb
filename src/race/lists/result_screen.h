// After a race: the finishing order, and beside it first what the player's horse has won and learnt, then what his bets
// have paid. Scene "RaceResult".
#pragma once
#include <optional>

#include "panels/runner_people.h"
#include "race/lists/wallet_count.h"
#include "ui/base/animated.h"
#include "ui/base/scroll_list.h"
#include "ui/screen.h"
#include "ui/widgets/view_switch.h"

class RaceResultScreen final : public Screen {
  enum Stage { bets, prizes, upgrade };

  void Init() override;
  void Draw_Main() override;
  void Update() override;
  void MouseUp() override;

  void Draw_RaceResult();
  void draw_row(int place, int top);
  void draw_owner(const RunnerCell& cell);
  void draw_horse_panels();
  void draw_bet_panel();
  bool is_counting() const { return count_ && count_->is_running(); }
  void next_stage();
  void invite_owner(int runner);
  void Back_Process();

  Stage stage_ = bets;
  bool gGetHorseResult = false, gGetBettingResult = false;  // it is still to be asked for
  std::optional<WalletCount> count_;                        // from the reply on which the stage waits
  DrawF::MoveIn report_;

  ScrollList table_{{}, 60};
  ViewSwitch last_column_;
  Buttons ButAddFriend;  // by runner
  Button ButRaceResultClose, ButBettingClose;
};
