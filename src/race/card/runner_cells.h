// What the table of a race card tells about a runner. The player chooses what three of its columns show.
#pragma once
#include <span>

#include "panels/runner_people.h"
#include "text/label.h"

struct CellKind {
  const TxtF::Label& title;
  void (*draw)(const RunnerCell&);
};

// The choices of each column; its selector counts them from 1.
extern const std::span<const CellKind> form_cells, stable_cells, owner_cells;
inline constexpr int weights_cell = 3, parents_cell = 3;

void draw_horse_cell(const RunnerCell& cell);
