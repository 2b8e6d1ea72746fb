// What the last shown frame drew, so that a test can read what a player sees.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "core/geometry.h"

struct Drawn {
  enum Kind { picture, label, field, text } kind;  // text: a whole text that the toolkit drew letter by letter
  std::string name;                                // the picture's name, or the text without its colour codes
  Rect place;                                      // on the screen, in pixels, after clipping by nothing
  Color color;
};

namespace Recording {
// In drawing order. What lies wholly outside its group, its scroll view or the screen is left out.
const std::vector<Drawn>& drawn();
void note_text(std::string_view text, Rect place, Color color);  // place in units of the current transform

// The topmost one; null when the last frame drew none. The text may be a part of what was drawn.
const Drawn* find_text(std::string_view text);
const Drawn* find_picture(std::string_view name);

// Links and files that were handed to the phone since the start. While recording, nothing else happens to them.
const std::vector<std::string>& opened();

// For the frame and the GUI
inline bool on = false;
void start(bool wanted);
void clear();
void note(Drawn::Kind kind, std::string_view name, Rect on_screen, Color color);
}  // namespace Recording
