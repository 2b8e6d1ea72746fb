// What the engine's GUI can do: pictures, labels, a list that scrolls under the finger, a text field.
#include <array>
#include <string>

#include "engine/gui/gui.h"
#include "engine/platform/device.h"
#include "engine/platform/pointer.h"
#include "gallery/pages.h"

namespace {

// One pixel is enough, since it is stretched over the whole place. The channels must lie from 0 to
// 1 to fit a byte, and fractions are cut off: 0.1 becomes 25.
Texture box(Color color) {
  const auto part = [](float value) { return std::uint8_t(value * 255); };
  return make_picture("box", {1, 1, {part(color.r), part(color.g), part(color.b), part(color.a)}});
}

void draw_labels() {
  static const Texture frame = box({0.1f, 0.2f, 0.3f, 1});
  static constexpr std::array texts{"Racing", "賽馬日", "競馬の日"};
  // Label i uses anchor number i, so the nine boxes show nine anchors. The text goes by i % 3, as
  // the column does, so a column keeps one text under three anchors.
  for (int i = 0; i < 9; ++i) {
    const Rect place{230 + float(i % 3) * 180, 20 + float(i / 3) * 90, 170, 80};
    Gui::picture(place, frame);
    Gui::label(place, texts[std::size_t(i) % 3], {.size = 24, .anchor = Gui::Anchor(i)});
  }
  const Rect column{230, 300, 530, 130};
  Gui::picture(column, frame);
  Gui::label(column,
             "A long text ends its lines between words, 中文字可以在任何字之間換行，但標點不會在行首。"
             "日本語の文章も、同じように折り返されます。简体中文也一样。",
             {.size = 22, .wrap = true});
}

void draw_pictures() {
  static const std::array<Texture, 5> pictures{load_picture("icon_coin"), load_picture("icon_diamond"),
                                               load_picture("icon_energy"), load_picture("icon_gold_tag"),
                                               load_picture("box_close_1_1")};
  // Above in its own size, below shrunk by 2.5. Both advance by the full width, so the small one
  // stays under its large one.
  float left = 230;
  for (const Texture picture : pictures) {
    const auto width = float(picture.width()), height = float(picture.height());
    Gui::picture({left, 450, width, height}, picture);
    Gui::picture({left, 600, width / 2.5f, height / 2.5f}, picture);
    left += width + 10;
  }
}

// A list of 40 rows. The finger takes it along, and it stops at its ends.
void draw_list() {
  static const Texture ground = box({0.1f, 0.2f, 0.3f, 1}), stripe = box({0.2f, 0.3f, 0.4f, 1});
  // Both last from pass to pass. The grip is the position plus the finger's height at the moment
  // of taking hold, and -1 means that nothing is held.
  static float position = 0, grip = -1;
  constexpr Rect view{800, 20, 460, 400};
  constexpr float row = 50;
  const Point screen = Device::screen_size(),
              finger{Pointer::place().x * 1280 / screen.x, Pointer::place().y * 720 / screen.y};
  const bool over = finger.x > view.x && finger.y > view.y && finger.y < view.y + view.height;
  if (!Pointer::down()) grip = -1;
  // Takes hold only while nothing is held, so a finger that then leaves the view keeps the list
  // until it is lifted.
  if (Pointer::down() && grip < 0 && over) grip = position + finger.y;
  // Taken hold of at position 100 with the finger at 200, the grip is 300; when the finger moves
  // up to 150, the position becomes 150 and the rows follow it.
  if (grip >= 0) position = grip - finger.y;
  Gui::picture(view, ground);
  // The drag may have led past an end, so the position that comes back is the one to keep. The 40
  // rows are 2000 high in a view of 400.
  position = Gui::begin_scroll(view, {0, position}, {0, 0, view.width, 40 * row}, true).y;
  for (int i = 0; i < 40; ++i) {
    // Between begin_scroll and end_scroll places count from the top of the contents, not of the
    // screen.
    const Rect place{0, float(i) * row, view.width, row};
    if (i % 2) Gui::picture(place, stripe);
    Gui::label({16, place.y, 300, row}, "Row " + std::to_string(i + 1) + "  第" + std::to_string(i + 1) + "場",
               {.size = 24, .anchor = Gui::Anchor::left});
  }
  Gui::end_scroll();
}

void draw_fields() {
  static const Texture ground = box({0.95f, 0.95f, 0.9f, 1});
  // The fields are given their text on every pass and return it as edited, so it has to be kept
  // here between passes.
  static std::string name = "Type here 名前", secret = "secret", letter;
  Gui::picture({800, 440, 460, 44}, ground);
  Gui::picture({800, 494, 460, 44}, ground);
  Gui::picture({800, 548, 460, 150}, ground);
  Gui::color = {0.1f, 0.1f, 0.1f, 1};
  name = Gui::text_field({810, 440, 440, 44}, name, 20, {{.size = 26, .anchor = Gui::Anchor::left}});
  secret = Gui::text_field({810, 494, 440, 44}, secret, 10, {{.size = 26, .anchor = Gui::Anchor::left}, false, true});
  letter = Gui::text_field({810, 556, 440, 134}, letter, 100, {{.size = 24, .wrap = true}, true, false});
  // The colour is shared by all drawing and stays set, so the dark one for the text is taken back.
  Gui::color = {};
}

}  // namespace

void draw_gui_page() {
  const Point screen = Device::screen_size();
  Gui::scale(screen.x / 1280, screen.y / 720);
  draw_labels();
  draw_pictures();
  draw_list();
  draw_fields();
}
