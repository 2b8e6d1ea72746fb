// A ranking as a dialog of a screen or popup. It asks the server when it must, appears when its rows are there, pages
// as it is scrolled, and closes by its cross.
//
//   ranking::Panel ranking_;                        // a member; a static one is still open at the next visit
//   ranking_.open(ranking::Kind::UserWorldRank);    // on a tap
//   ranking_.update();                              // in Update
//   ranking_.draw();                                // last in Draw_Main: it covers what was drawn before
//   if (ranking_.take_tap()) return;                // first in MouseUp
#pragma once
#include <cstdint>
#include <optional>

#include "core/lifetime.h"
#include "ranking/lists.h"
#include "ranking/view.h"
#include "ui/base/scroll_list.h"
#include "ui/base/tap.h"

namespace ranking {

const View& view_of(Kind kind);

// The switch of the name column: trainers in place of their horses or groups. It stays for all rankings.
inline bool& shows_owners = of_login;

class Panel {
 public:
  Panel() = default;
  explicit Panel(bool& own_switch) : shows_owners_(&own_switch) {}

  void open(Kind kind, int which = 0);
  void open_selected_horses(std::int64_t race_count, int slot);  // of an international race; other slots are ignored
  void show(ListName name);                                      // with the rows that it holds, and without asking
  void come_back();                                              // to the screen, where it may have stood open
  void close();

  void update();  // it appears as soon as its first rows have come
  bool is_open() const { return shown_.has_value(); }
  std::optional<ListName> shown() const { return shown_; }  // empty while it waits for its first rows, too

  // Both give back the box, for what a screen adds to it, or nothing while the panel is closed.
  std::optional<BoxPlace> draw();
  std::optional<BoxPlace> draw_as(const View& view);

  bool take_tap();  // true if the tap was its own

 private:
  void draw_heading(const View& view, int left, int top);
  void draw_row(const View& view, const Standings& list, int number, int top);
  void turn_page(Standings& list);

  bool* shows_owners_ = &shows_owners;
  std::optional<ListName> shown_, awaited_;
  int replies_before_ = 0;               // of the awaited list
  std::optional<int> page_asked_after_;  // so many replies, while the list has stayed at its end
  int places_ = 0;

  ScrollList rows_{{}, row_height};
  Button ButRecordClose;
  Buttons ButField1, ButReplay;
};

}  // namespace ranking
