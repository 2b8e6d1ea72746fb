// The people behind a runner of the open race card, as a cell in the table of the card or of the results.
#pragma once

// Within the scrolled rows
struct RunnerCell {
  static constexpr int height = 56;
  int runner;
  int left, top, width;
};

void draw_jockey_cell(const RunnerCell& cell);  // empty for one whom the game does not know
void draw_owner_cell(const RunnerCell& cell);
void draw_group_cell(const RunnerCell& cell);
