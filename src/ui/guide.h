// What a screen does for a guided player, as a table: the step (state/lessons.h), what it shows, the control that it
// allows, and the step that follows. Where the last is missing, the control's own action or a reply moves on.
//
//   guide_ = {
//       {Lesson::about_horse, Guide::say("NewUser_StableIntro2"), Guide::no_tap, Lesson::horse_name},
//       {Lesson::top_menu, Guide::tell_of(ButFuncList, Hint::below, But_Func), Guide::any_tap, Lesson::top_news},
//       Guide::lead_to(Lesson::close_news, ButClose, Hint::left, But_Close),
//   };
//
// The screen updates it, draws it last, so that nothing covers a pointer, and asks it in CheckNewUserButton.
#pragma once
#include <concepts>
#include <functional>
#include <initializer_list>
#include <optional>
#include <vector>

#include "state/lessons.h"
#include "text/label.h"
#include "text/messages.h"
#include "ui/base/tap.h"

class Guide {
 public:
  // What a step draws, and what it does in every frame: a message that it opens, a panel that it turns to.
  struct Show {
    Show(std::nullptr_t = nullptr) {}
    Show(std::invocable auto drawing) : draw(drawing) {}

    std::function<void()> draw{}, act{};
  };
  using Allows = std::function<bool()>;  // whether the present touch may act

  struct Step {
    int step;
    Show show;
    Allows allows;
    std::optional<int> next = {};  // follows the tap that is allowed, or at once if there is none
  };

  // Buttons and labels are kept by reference. A button that is not there is not pointed at. side: a Hint.
  static constexpr std::nullptr_t nothing{}, no_tap{};
  static Show act(std::function<void()> each_frame);
  static Show say(TxtF::Key message);
  static Show point_at(const Button& button, int side, const TxtF::Label& words = no_words);
  static Show point_at(const Rect& on_design, int side, const TxtF::Label& words = no_words);
  // He only reads, and goes on. The words stand beside the panel, if one is given, and cover nothing in it.
  static Show tell_of(const Button& button, int side, const TxtF::Label& words, const Rect& panel = {});
  static Show tell_of(const Rect& on_design, int side, const TxtF::Label& words, const Rect& panel = {});
  static Show both(Show first, Show second);
  static Show once_idle(Show show);  // while no request runs, no scene loads and nothing is open over the screen
  static Allows only(const Button& button);
  static bool any_tap() { return true; }
  static Step lead_to(int step, const Button& button, int side, const TxtF::Label& words = no_words);

  Guide() = default;
  Guide(std::initializer_list<Step> steps) : steps_(steps) {}

  void update();
  void draw();
  bool allows_tap() const;  // at a step of another screen, none
  void take_tap();          // first in MouseUp, if a tap moves any of the steps on

 private:
  const Step* present() const;

  static constexpr TxtF::Label no_words{""};
  std::vector<Step> steps_;
  Button ButNext, ButStableInfo;  // while a tap moves the step on: what says so, and the whole screen
};
