// Fields that the player types into.
#pragma once
#include <string>
#include <string_view>

#include "engine/gui/gui_pass.h"
#include "engine/gui/style.h"

namespace Gui {

// A field that the player can type into; gives back its text. It keeps the focus by its place, and has none while it
// is not drawn. A line end comes as character 13.
struct FieldStyle : Style {
  bool lines = false;   // several lines
  bool secret = false;  // shows dots
};
std::string text_field(Rect place, std::string_view text, int max_length, const FieldStyle& style);
bool typing();  // a field has the focus

}  // namespace Gui

// For the frame and the pass
namespace TextFields {
void begin_pass(bool shown);
void end_pass();
void compose(std::string_view text);  // what the input method is about to write
void write(const std::string& text);  // what it or a keyboard writes
void press_key();                     // what is written from now on is new
void cover(const Box& picture);       // a picture lies over the fields drawn so far
inline bool any = false;              // in this pass
}  // namespace TextFields
