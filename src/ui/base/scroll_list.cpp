#include "ui/base/scroll_list.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/number.h"
#include "engine/platform/pointer.h"
#include "state/connection.h"
#include "text/labels.h"
#include "ui/base/glyphs.h"
#include "ui/base/scale.h"
#include "ui/base/scroll.h"

namespace {
bool is_same(float place, float other) { return std::abs(place - other) < 1; }
}  // namespace

void ScrollView::begin(float content_height) {
  content_height_ = content_height;
  followed_ = Touch::drags(this);
  position += followed_;
  position = DrawF::BeginScroll(area, {0, position}, {0, 0, area.width, content_height}).y;
  there_.renew();
  rows_before_ = std::exchange(rows_, {});
  if (!std::exchange(held_, false))
    Touch::add_list(this, position, std::max(content_height - area.height, 0.f), PubF::ARect(area), there_);
}

void ScrollView::end() {
  Touch::begin_row(0);
  DrawF::EndScroll();
}

void ScrollView::holds(float top, std::int64_t what, std::int64_t part) {
  const float place = top - position;
  const auto before = std::ranges::find_if(rows_before_, [&](const Row& row) {
    return row.what == what && row.part == part && is_same(row.place - followed_, place);
  });
  rows_.push_back({place, what, part, before == rows_before_.end() ? Pointer::frame() : before->since});
  Touch::begin_row(rows_.back().since);
}

int ScrollView::filled(float top) const {
  const auto row = std::ranges::find_if(rows_, [&](const Row& one) { return is_same(one.place, top - position); });
  return row == rows_.end() ? 0 : row->since;
}

bool ScrollView::shows(float top, float height) const {
  return top + height > position && top < position + area.height;
}

bool ScrollView::near_end() const {
  constexpr float near = 5;
  return content_height_ != 0 && position + area.height >= content_height_ - near;
}

void ScrollView::hold_at(float wanted) {
  position = wanted;
  held_ = true;
}

void draw_empty(const Rect& area, std::optional<std::string_view> words, Color ink) {
  if (NetProcessF::gNetProcessStart) return;
  const auto write = [&](float shift, Color color) {
    draw_text(words.value_or(TxtF::List_Empty), area.x + 20 + shift, area.y + shift, area.width - 40, area.height,
              {.color = color, .align = Align::centre, .wrap = true, .fit = true});
  };
  if (ink.g > 0.5f) write(2, Colors::black);  // some lists lie over a scene
  write(0, ink);
}

int ScrollList::row_at(float y) const { return 1 + to_int(std::max(y - first_top_, 0.f) / row_height_); }

std::optional<int> ScrollList::tapped(Sound sound) const {
  const int row = row_at(PubF::AHeight_Rev(Touch::place_in_list().y) - area.y + position);
  const Rect place{area.x, area.y + top_of(row) - position, area.width, row_height_};
  Presence there = there_;
  there.begin_no_earlier(filled(top_of(row)));
  if (row > count_ || !Touch::taps(Touch::overlap(PubF::ARect(place), PubF::ARect(area)), there)) return {};
  if (sound) SoundF::play(sound);
  return row;
}

void ScrollList::bring_into_view(int row) {
  position = std::min(std::max(position, top_of(row + 1) - area.height), top_of(row));
}
