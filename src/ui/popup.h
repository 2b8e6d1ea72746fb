// The popups that can stand over a scene, in their drawing order. The rows are in app/popups.cpp.
#pragma once
#include <span>
#include <string_view>

struct Popup {
  const char* name;  // as it stands on the focus stack
  bool& open;
  void (*draw)(float ms);    // called while it is open: draws, and takes input while it is on top
  const char* only_in = "";  // a scene, for the two that show in one scene alone
};
extern std::span<const Popup> popups;  // a test may put rows of its own in their place

// Whether it takes the touch now: it was opened last, nothing lies over it, and no request is under way.
bool on_top(std::string_view popup);
