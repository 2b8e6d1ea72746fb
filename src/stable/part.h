// The home screen is made of parts: its panels, its dialogs, the training run. Each is one source with a class like a
// popup's (ui/page.h), and lives as long as the scene. When it shows, and its turn to draw, to take a tap and to poll,
// stand in the tables of stable/home.cpp.
//
//   class SkillPanel final : public HomePart {
//     void Draw_Main() override { ... selected_horse() ... }
//     void MouseUp() override { ... }
//   };
//   std::unique_ptr<HomePart> MainScrF::make_skill_panel() { return std::make_unique<SkillPanel>(); }
#pragma once
#include <chrono>
#include <memory>

#include "ui/page.h"

class Stable;

// Draw_Main and MouseUp run only while the part shows, all else always.
class HomePart : public Page {
 protected:
  virtual void Appear() {}  // it has not shown before, and is drawn next
  virtual void Poll() {}    // every frame in which the screen is idle, outside the lessons

  Stable& stable() const { return *stable_; }  // from Init on

 private:
  friend class HomeScreen;
  Stable* stable_ = nullptr;
  bool showed_ = false;
};

namespace MainScrF {

std::unique_ptr<HomePart> make_main_view();
std::unique_ptr<HomePart> make_results();  // of a race, a medal race or a bet; and the watch for them
std::unique_ptr<HomePart> make_training_run();
std::unique_ptr<HomePart> make_horse_info();
std::unique_ptr<HomePart> make_skill_panel();
std::unique_ptr<HomePart> make_training_panel();
std::unique_ptr<HomePart> make_equipment_panel();
std::unique_ptr<HomePart> make_record_panel();
std::unique_ptr<HomePart> make_event_links();
std::unique_ptr<HomePart> make_open_region();
std::unique_ptr<HomePart> make_registered_races();
std::unique_ptr<HomePart> make_tutorial();

inline constexpr std::chrono::seconds pause_after_a_failure{60};  // of a request that the screen has made by itself

bool panel_is_usable();  // the selected horse is at home, and its record does not cover the panel

}  // namespace MainScrF
