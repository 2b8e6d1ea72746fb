// The home screen, scene "MainScr": the stable, and over it the parts of stable/part.h.
#pragma once
#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "stable/part.h"
#include "stable/stable.h"
#include "ui/screen.h"

class HomeScreen final : public Screen {
 public:
  HomeScreen() : Screen(50) {}
  ~HomeScreen() override;

  static std::vector<bool> parts_in_view();  // in their drawing order

 private:
  void Init() override;
  void Update() override;
  void Draw_Main() override;
  bool CheckNewUserButton() override;
  void MouseUp() override;

  void poll();

  Sound AudBGMusic;
  std::optional<Stable> stable_;
  std::map<std::unique_ptr<HomePart> (*)(), std::unique_ptr<HomePart>> parts_;  // by what has made them
};
