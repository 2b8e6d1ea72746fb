// The race card: the runners, the bets on them and the parade ring, until RACE leads to the course. Scene "RaceCard".
#pragma once
#include <optional>

#include "race/card/parade_ring.h"
#include "race/card/runner_table.h"
#include "ui/guide.h"
#include "ui/screen.h"

class CardScreen final : public Screen {
 public:
  CardScreen();
  ~CardScreen() override;

 private:
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  void MouseUp() override;
  bool CheckNewUserButton() override;

  void draw_buttons();
  void draw_race_button();
  void remind();
  void go_to_ring();
  void open_betting();
  void Back_Process();

  RunnerTable table_;
  std::optional<ParadeRing> ring_;
  int view_before_ring_;
  const int view_before_card_;
  const bool is_medal_;
  bool lLast30SecRemind = false;

  Button ButRaceCard, ButBet, ButScreen, ButRaceRun;
  const Texture Texbtn_paddock = load_picture("btn_paddock");
  Guide guide_;
};
