// A popup stands over whatever scene is shown. It has its row in state/popups.inc and is one source, without a header:
//
//   class MissionBox final : public Popup {
//     void Draw_Main() override { draw_dialog(ButClose, 1000, 600, TxtF::FuncList_Mission); }
//     void MouseUp() override {
//       if (ButClose.clicked(SoundF::AudClose)) close();
//     }
//     Button ButClose;
//   };
//   std::unique_ptr<Popup> MissionF::make_popup() { return std::make_unique<MissionBox>(); }
//   void MissionF::Start_Mission() { open_popup(gShowMission); }
//
// The object lives from the opening to the close, and with it its buttons, lists, pictures and questions. What must
// outlast it, or what a reply writes, stands in its namespace. What it overrides is in ui/page.h.
#pragma once
#include <memory>
#include <optional>
#include <span>

#include "state/open.h"
#include "state/scene_name.h"
#include "ui/page.h"

struct PopupRow;

class Popup : public Page {
 protected:
  void close();         // at the end of this pass. From outside, set its gClose flag
  bool on_top() const;  // it takes the touch: it was opened last, nothing covers it, and no request is under way

 private:
  friend class OpenPopups;
  const PopupRow* row_ = nullptr;
};

// By its gShow flag. One that is open already stays as it is, and comes to the top.
void open_popup(bool& shown);

struct PopupRow {
  const char* name;  // as it stands on the focus stack
  bool& shown;
  bool& closing;
  std::unique_ptr<Popup> (*make)();
  std::optional<SceneName> only_in = {};  // for those that show in one scene alone
  bool (*also_while)() = nullptr;         // it shows without its flag
};
extern std::span<const PopupRow> popups;  // from the back to the front; a test may put rows of its own in their place

// For the shared pass
class OpenPopups {
 public:
  static bool any();
  static void update();
  static void draw();
  static void drop_all();

 private:
  static Popup* object_of(const PopupRow& row);
  static bool run(const PopupRow& row, void (*step)(Popup&));  // false when it cannot go on
  static void drop(const PopupRow& row);
};

#define POPUP(place, ...)              \
  namespace place {                    \
  std::unique_ptr<Popup> make_popup(); \
  }
#include "state/popups.inc"
#undef POPUP
