// The boxes that speak to the player, each behind a button. The same screen stands in two scenes, where the gallery's
// list does not lie over it: from there one can go on and come back.
#include <array>
#include <iterator>
#include <memory>
#include <string>

#include "engine/gui/gui.h"
#include "gallery/pages.h"
#include "gallery/toolkit.h"
#include "text/labels.h"
#include "ui/base/buttons.h"
#include "ui/base/draw.h"
#include "ui/base/glyphs.h"
#include "ui/base/loading.h"
#include "ui/screen.h"

namespace {

std::string question() { return "Shall " + TxtF::gCYellow + "Golden Arrow" + TxtF::gCDefault + " run? 金箭出賽嗎？"; }

// Gives twenty lines, each closed by a carriage return, the last one too.
std::string long_text() {
  std::string text;
  for (int line = 1; line <= 20; ++line) text += "Line " + std::to_string(line) + " of a text to drag 可以拖動\r";
  return text;
}

// An empty scene trail is first given "Gallery", so that the two stops have a scene before them to
// go back to. From Stop 1 this goes to Stop 2, and from any other scene to Stop 1.
void go_on() {
  if (LoadingBoxF::gLoadingSceneArr.empty()) LoadingBoxF::gLoadingSceneArr = {"Gallery"};
  LoadingBoxF::go_to_scene_named(shown_scene() == "Stop 1" ? "Stop 2" : "Stop 1");
}

struct Choice {
  const char* name;
  void (*open)();
};
// The lambdas capture nothing, so they turn into plain function pointers and the table can be
// constexpr. The row's index is also the index of its button.
constexpr Choice choices[] = {
    {"One button", [] { MsgBoxF::Start_MsgBox(question(), 1); }},
    {"Cancel, Confirm", [] { MsgBoxF::Start_MsgBox(question(), 2); }},
    {"Long text", [] { MsgBoxF::Start_MsgBox(long_text(), 2); }},
    {"Facebook", [] { MsgBoxF::Start_MsgBox(question(), 3, 11); }},
    {"Two prices", [] { MsgBoxF::Start_MsgBox(question(), 3, 3, 20, 4, 5000); }},
    {"Three buttons", [] { MsgBoxF::Start_MsgBox(question(), 3, 2, 0, 8, 0, 7, 3); }},
    {"Ask twice", [] { ask("Are you sure?", 2, {.confirmed = [] { MsgBoxF::Start_MsgBox("Really?", 2); }}); }},
    {"Confirm box", [] { MsgBoxF::Start_ConfirmBox(question(), ""); }},
    {"Its prices", [] { MsgBoxF::Start_ConfirmBox(question(), "Title", 3, 3, 20, 4, 5000); }},
    {"Gift box", [] { MsgBoxF::Start_GiftBox("1~5~"); }},
    {"Go on", go_on},
    {"Back", [] { LoadingBoxF::BackScene(1); }},
};

class BoxesScreen final : public Screen {
  void Init() override {
    load_toolkit();
    SoundF::Prepare_AudioChannel(1);
    // The click sound is shared, so a second screen finds it set and does not load it again.
    if (!SoundF::AudClick) SoundF::Prepare_PubSound();
  }

  void Draw_Main() override {
    DrawF::Draw_BG();
    std::string way;
    // After the gallery and one stop the trail reads "/ Gallery / Stop 1 ".
    for (const std::string& scene : LoadingBoxF::gLoadingSceneArr) way += "/ " + scene + " ";
    DrawF::DrawText(way, 260, 30, 960, 40, 1.2f, {1, 1, 1, 1}, Gui::color, 3);
    for (std::size_t i = 0; i < std::size(choices); ++i) {
      // Three to a row: choice 4 is in column 1 of row 1, at left 590 and top 220.
      const float left = 260 + 330 * float(i % 3), top = 110 + 110 * float(i / 3);
      draw_text_button(buttons[i], choices[i].name, {left, top, 300}, {.ground = Ground::green});
    }
  }

  void MouseUp() override {
    // Returns at the first button that was clicked, so one release opens one choice at most.
    for (std::size_t i = 0; i < std::size(choices); ++i)
      if (buttons[i].clicked(SoundF::AudClick)) return choices[i].open();
  }

  std::array<Button, std::size(choices)> buttons;
};

}  // namespace

std::unique_ptr<Component> make_boxes_screen() { return std::make_unique<BoxesScreen>(); }

void draw_box_page() {
  static const auto screen = make_boxes_screen();
  // The comma expression runs start() once, on the first pass; later passes only call gui().
  static const bool started = (screen->start(), true);
  if (started) screen->gui();
}
