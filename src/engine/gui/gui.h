// The immediate-mode GUI: everything is drawn anew on every pass, in pixels of the screen. Two passes make a frame;
// only the second one is shown and recorded.
#pragma once
#include <string>
#include <string_view>

#include "core/geometry.h"
#include "engine/pictures/resources.h"

namespace Gui {

// Multiplies every picture and label.
inline Color color;

// Numbered by rows: 0 top left, 1 top centre ... 4 the middle ... 8 bottom right.
enum class Anchor { top_left, top, top_right, left, middle, right, bottom_left, bottom, bottom_right };

struct Style {
  float size = 26;  // of the font, in units of the current transform
  Anchor anchor = Anchor::top_left;
  bool wrap = false;
};

// A skin is a set of fonts. Both hold English, both Chinese scripts and Japanese.
enum class Skin { none, chinese, english };
Skin load_skin(std::string_view name);  // "ChiSkin", "EngSkin"
inline Skin skin = Skin::none;

// Some characters are written differently in Taiwan and Hong Kong, in China and in Japan. The numbers are the font's.
enum class Forms { japanese = 0, simplified = 2, traditional = 3 };
void use_forms(Forms forms);

void picture(Rect place, Texture texture, bool blend = true);                  // stretched
void picture_part(Rect place, Texture texture, Rect part, bool blend = true);  // part: 0..1, from the top left
void label(Rect place, std::string_view text, const Style& style);

// A field that the player can type into; gives back its text. It keeps the focus by its place, and has none while it
// is not drawn. A line end comes as character 13.
struct FieldStyle : Style {
  bool lines = false;   // several lines
  bool secret = false;  // shows dots
};
std::string text_field(Rect place, std::string_view text, int max_length, const FieldStyle& style);
bool typing();  // a field has the focus

// Clips, and moves the origin to its corner; also inside a scroll view.
void begin_group(Rect place);
void end_group();

// Shows a part of a larger content; never nested. Gives back the position, held within the content.
Point begin_scroll(Rect view, Point position, Rect content, bool bars = false);
void end_scroll();

// The transform of everything drawn: screen = scale * point, then a turn. Reset to the identity before each pass.
struct Transform {
  float xx = 1, xy = 0, yx = 0, yy = 1, dx = 0, dy = 0;  // x' = xx x + xy y + dx, y' = yx x + yy y + dy
  bool operator==(const Transform&) const = default;
};
inline Transform transform;
void scale(float x, float y);                 // replaces the transform by a scale
void turn_about(float degrees, Point pivot);  // clockwise, about a point of the screen

}  // namespace Gui
