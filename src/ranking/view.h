// How a ranking looks: its columns, each with a heading and a way to draw a row's cell, and the box around them.
#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/pictures/resources.h"
#include "ranking/row.h"
#include "text/label.h"
#include "ui/base/boxes.h"
#include "ui/base/sound.h"
#include "ui/widgets/career.h"

namespace ranking {

inline constexpr int row_height = 60, bar_height = 56;
inline constexpr Color side_color{0, 0.1f, 0.2f, 1};  // of a panel beside the table

// A row in one column
struct Cell {
  const Row& row;
  int number;  // of the row, from 1
  int left, top, width;
  bool shows_owner;  // the name switch stands at the trainer
  int places;        // in the race for which the rows compete
};

// Labels and pictures are pointed to: they change with the language, and are loaded later.
struct Heading {
  const TxtF::Label* label = nullptr;
  const Texture* icon = nullptr;
  Point icon_size{};  // 0, 0: its own
  std::optional<PubF::WinBadge> badge{};
};

struct ViewColumn {
  enum Touch { none, name_switch, replay_button };
  Heading heading;
  int width;
  std::function<void(const Cell&)> draw;
  Touch touch = none;
};

struct View {
  enum Frame {
    box,
    sheet,  // a table and nothing around it
  };
  std::vector<ViewColumn> columns;
  std::string (*title)() = nullptr;  // null: that of the championship
  Frame frame = box;
  int width = 0;                                         // of the box; 0: as wide as the table needs
  int heading_top = 52;                                  // within the box
  bool selects = false;                                  // a tap selects a row
  bool keeps_selection = false, keeps_position = false;  // when it is opened again
  bool marks_group = false;                              // the own row is that of the player's group
  void (*draw_side)(const BoxPlace&, const Row* selected) = nullptr;
  const Sound* close_sound = &SoundF::AudSelect;
};

}  // namespace ranking
