#include "ui/base/scroll_list.h"

#include <algorithm>
#include <limits>

#include "core/number.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"
#include "ui/base/tap.h"

void ScrollView::begin(float content_height) {
  content_height_ = content_height;
  drawn_on_ = Touch::sheet();
  position += Touch::drag_area(this, PubF::ARect(area));
  position = DrawF::BeginScroll(area, {0, position}, {0, 0, area.width, content_height}).y;
}

void ScrollView::end() { DrawF::EndScroll(); }

bool ScrollView::is_there() const { return drawn_on_ == Touch::sheet(); }

bool ScrollView::shows(float top, float height) const {
  return top + height > position && top < position + area.height;
}

bool ScrollView::near_end() const {
  constexpr float near = 5;
  return drawn_on_ != 0 && position + area.height >= content_height_ - near;
}

void ScrollView::scroll_to_end() { position = std::numeric_limits<float>::max(); }

int ScrollList::row_at(float y) const { return 1 + to_int(std::max(y - first_top_, 0.f) / row_height_); }

std::optional<int> ScrollList::tapped(Sound sound) const {
  if (!is_there()) return {};
  const int row = row_at(PubF::AHeight_Rev(Control2F::gMousePos.y) - area.y + position);
  const Rect place{area.x, area.y + top_of(row) - position, area.width, row_height_};
  if (row > count_ || !Touch::click(Touch::overlap(PubF::ARect(place), PubF::ARect(area)), sound)) return {};
  return row;
}

void ScrollList::bring_into_view(int row) {
  position = std::min(std::max(position, top_of(row + 1) - area.height), top_of(row));
}
