// What the player scrolls. It keeps its position, follows the finger and glides on by itself.
//
//   ScrollList ranch_list_{{20, 110, 893, 550}, 60};                                // the window, and a row's height
//   ranch_list_.draw(count, [&](int row, float top) { ... });                       // in Draw_Main
//   if (const auto row = ranch_list_.tapped(SoundF::AudClick)) return select(*row);  // in MouseUp
//
// Inside, places are counted from the top left corner of the content. Scroll views do not nest.
#pragma once
#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "core/geometry.h"
#include "ui/base/sound.h"
#include "ui/base/touch.h"

// Any content of a known height: a long text, rows of different heights.
class ScrollView {
 public:
  explicit ScrollView(const Rect& window = {}) : area(window) {}

  Rect area;           // the window, in design units; one that follows a box is set before it is drawn
  float position = 0;  // how far the content has moved up; drawing holds it within the content

  void draw(float content_height, const auto& draw_content) {
    begin(content_height);
    draw_content();
    end();
  }

  bool shows(float top, float height) const;  // of the content: draw nothing else, and its length costs nothing
  bool near_end() const;                      // as it was last drawn: time to ask for the next page
  void hold_at(float wanted);                 // it is drawn there next, and no finger moves it

  // What the row holds that is drawn next, by the number that it keeps for good: a race's, a person's. A list that
  // changes by itself tells it of each row. Then no touch counts there, nor for a button in it, that began before this
  // came to its place, unless the finger has scrolled it there.
  void holds(float top, std::int64_t what, std::int64_t part = 0);

 protected:
  void begin(float content_height);
  static void end();
  int filled(float top) const;  // the frame in which that came there

  Presence there_;

 private:
  float content_height_ = 0, followed_ = 0;  // the second: the finger, since it was last drawn
  bool held_ = false;

  struct Row {
    float place;  // in the window
    std::int64_t what, part;
    int since;
  };
  std::vector<Row> rows_, rows_before_;  // that have told, in this pass and in the last one
};

// What stands in a list without rows: general words, or its own. While the server is asked, nothing.
void draw_empty(const Rect& area, std::optional<std::string_view> words = {}, Color ink = {0.7f, 0.82f, 0.75f, 1});

// Rows of one height. They count from 1, as the rows of the game's tables do.
class ScrollList : public ScrollView {
 public:
  // first_top: what stays free above the first row.
  ScrollList(const Rect& window, float row_height, float first_top = 0)
      : ScrollView(window), row_height_(row_height), first_top_(first_top) {}

  // Calls draw_row(row, top) for the rows in view. One without rows says so, in general words or in its own.
  void draw(int count, const auto& draw_row, std::optional<std::string_view> when_empty = {}) {
    count_ = count;
    if (count <= 0) draw_empty(area, when_empty);
    begin(top_of(count + 1));
    for (int row = row_at(position); row <= count && top_of(row) < position + area.height; ++row)
      draw_row(row, top_of(row));
    end();
  }

  // The row that was clicked. Ask the buttons that stand in the rows first.
  std::optional<int> tapped(Sound sound = {}) const;

  float top_of(int row) const { return first_top_ + row_height_ * float(row - 1); }
  void bring_into_view(int row);  // moves no further than it must

 private:
  int row_at(float y) const;  // 1 at the least

  float row_height_, first_top_;
  int count_ = 0;
};
