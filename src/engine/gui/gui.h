// The immediate-mode GUI: everything is drawn anew on every pass, in pixels of the screen. Two passes make a frame: the
// first one takes the input, the second one is shown and recorded. A further pass would draw the same again.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "engine/gui/style.h"
#include "engine/gui/text_field.h"
#include "engine/pictures/resources.h"

namespace Gui {

Skin load_skin(std::string_view name);  // "ChiSkin", "EngSkin"
void use_forms(Forms forms);

void picture(Rect place, Texture texture, bool blend = true);                  // stretched
void picture_part(Rect place, Texture texture, Rect part, bool blend = true);  // part: 0..1, from the top left
void label(Rect place, std::string_view text, const Style& style);

// Clips, and moves the origin to its corner; also inside a scroll view.
void begin_group(Rect place);
void end_group();

// Shows a part of a larger content; never nested. Gives back the position, held within the content.
Point begin_scroll(Rect view, Point position, Rect content, bool bars = false);
void end_scroll();

void scale(float x, float y);  // of what is drawn from now on

bool takes_input();  // in this pass

// For the frame
void begin_pass(bool shown);  // resets colour, transform, clips and scroll view
void end_pass();

}  // namespace Gui
