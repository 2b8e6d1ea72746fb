// What the input box asks for in each of its modes. The table is in input_modes.cpp.
#pragma once
#include <array>
#include <string>
#include <string_view>

#include "text/label.h"
#include "ui/base/boxes.h"
#include "ui/dialogs/input_looks.h"
#include "ui/dialogs/message_box.h"

struct InputField {
  int number = 0;                        // in MsgBoxF::gInputBoxText; 0: there is none
  const TxtF::Label* label = nullptr;    // without one the mode draws the field itself
  int longest = 0;                       // characters
  bool (*valid)(std::string_view) = {};  // tells the player what is wrong
  bool secret = false;
  bool in_groups = false;  // digits, between which blanks do not count
};

struct InputMode {
  enum Preset { none, text, player_id };  // what the caller may give; an id only when it is complete

  int mode;
  std::string (*title)();
  Rect place;           // with left 0 it stands in the middle of the screen
  bool slides = false;  // into its place
  std::array<Preset, 3> presets{};
  std::array<InputField, 3> fields;
  void (*confirmed)();  // all fields are valid
  InputRows rows{};
  void (*draw)(const BoxPlace& box) = nullptr;  // what it shows beside the rows
  ItemButton button{1};                         // of draw_item_button,
  float button_left = -1;                       // else in the middle
};

const InputMode& input_mode(int mode);  // throws when there is none
