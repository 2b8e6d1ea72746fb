/*
 * Keeps the messages of a chat channel as a column of bubbles and draws those in view. PushMsg
 * does the measuring: it breaks the text into lines, turns away repeats, finds the place and lays
 * out the bubbles from there down, so that drawing only reads stored tops and widths. The scroll
 * position is shared through the channel: draw writes it back after the view has handled it, and
 * the next PushMsg judges by it whether to follow the talk.
 */
#include "social/bubbles.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "core/date.h"
#include "core/record.h"
#include "core/text.h"
#include "state/identity.h"
#include "text/foreign_text.h"
#include "ui/base/line_breaks.h"
#include "ui/toolkit.h"
#include "ui/widgets/badges.h"

using namespace PubF;

namespace ChatF {
namespace {

// A line may take 590, and PushMsg adds 10 for the margin, which makes the widest bubble 600.
constexpr float pane_height = 490, narrowest = 350, widest = 600, longest_line = 590;
constexpr float name_height = 30, line_height = 27;
// A stamp runs from the year down to the seconds in 14 digits, so the first 12 reach to the
// minute.
constexpr int minute_digits = 12;

float height_of(const Channel& channel) { return channel.bubbles.empty() ? 0 : channel.bubbles.back().next_top; }
// Counts as the end up to 100 short of it: with a height of 1000 the true end is position 510, and
// 410 is enough.
bool is_at_end(const Channel& channel) { return height_of(channel) <= channel.position + pane_height + 100; }

float width_of(std::string_view text) { return DrawF::text_width(text, 1); }

std::vector<std::string> lines_of(const std::string& text) {
  std::vector<std::string> lines = getData2(break_lines(text, longest_line, gLang, width_of) + line_end, "\r");
  std::erase(lines, "");
  return lines;
}

// The stamp is in the server's time; he reads it by his phone's clock.
std::string time_of(const std::string& stamp) {
  const std::string date = Left(stamp, 4) + "/" + Mid(stamp, 5, 2) + "/" + Mid(stamp, 7, 2) + " " + Mid(stamp, 9, 2) +
                           ":" + Mid(stamp, 11, 2) + ":" + Mid(stamp, 13, 2);
  // Cuts off the year with its slash and the seconds, leaving month, day, hour and minute in 11
  // characters.
  return Mid(ServerToClientDate(date), 6, 11);
}

struct Inks {
  Color ground, name, text;
};
Inks inks_of(std::int64_t sender) {
  if (sender == gUserID) return {{0.8f, 1, 0.8f, 1}, Colors::grey, Colors::black};
  if (sender == 0) return {{1, 0.9f, 0.9f, 1}, Colors::grey, {0, 0, 0.3f, 1}};
  return {gDefaultColor, {0.5f, 0, 0.5f, 1}, Colors::black};
}

// Compares broken lines, so the message must have its lines already. The deleted ones count too,
// or a message sent again would bring them back. The same text twice from one sender under one
// stamp is taken for one.
bool has_come(const Channel& channel, const Bubble& message) {
  const auto is_it = [&](const Bubble& one) {
    return one.stamp == message.stamp && one.sender == message.sender && one.lines == message.lines;
  };
  return std::ranges::any_of(channel.bubbles, is_it) || std::ranges::any_of(channel.deleted, is_it);
}

// Needs at least one line, as size() - 1 would wrap round at none. After a next_top of 200, a
// single line with its name takes 200 to 275; a bubble of two lines that continues it starts at
// 269, without a name, and ends at 269 + 27 + 45 = 341.
void put_below(Bubble& one, const Bubble& before) {
  one.continues =
      before.sender == one.sender && before.stamp.compare(0, minute_digits, one.stamp, 0, minute_digits) == 0;
  one.top = before.next_top - (one.continues ? 6 : 0);
  one.next_top = one.top + (one.continues ? 0 : name_height) + line_height * float(one.lines.size() - 1) + 45;
}

}  // namespace

bool PushMsg(Channel& channel, Bubble message, std::string_view text) {
  // Has to be asked before the insertion, since the new bubble itself moves the end away.
  const bool follows_talk = is_at_end(channel) && !channel.is_dragged;
  message.lines = lines_of(foreign::plain(text, 2000));  // the game's colours are made for a dark ground
  if (message.lines.empty() || has_come(channel, message)) return false;
  message.width = narrowest;
  for (const std::string& line : message.lines) message.width = std::max(message.width, width_of(line) + 10);

  // His own line came with the reply to it, perhaps ahead of what others had written just before.
  const Bubble nothing;
  std::vector<Bubble>& bubbles = channel.bubbles;
  // Climbs only over his own bubbles with a later stamp; those of others keep the order in which
  // they came.
  auto place = bubbles.end();
  while (place != bubbles.begin() && place[-1].sender == gUserID && place[-1].stamp > message.stamp) --place;
  // The bubbles under the new one are laid out again as well, because their tops, and whether they
  // continue, depend on the one before. The loop goes on from what insert returns, as the old
  // iterators are no longer valid.
  for (place = bubbles.insert(place, std::move(message)); place != bubbles.end(); ++place)
    put_below(*place, place == bubbles.begin() ? nothing : place[-1]);
  ++channel.new_messages;
  if (follows_talk) move_to_end(channel);
  return true;
}

// A column shorter than the pane stays at 0 and does not get a negative position.
void move_to_end(Channel& channel) { channel.position = std::max(height_of(channel) - pane_height, 0.f); }

DrawF::Pieces MessagePane::load_row(const std::string& row) {
  const std::string name = "CH_say_box_other_" + row;
  return {load_picture(name + "_1"), load_picture(name + "_2"), load_picture(name + "_3")};
}

void MessagePane::draw(Channel& channel, float x) {
  constexpr float rim = 3;  // of the first bubble, which lies above its top
  view_.area = {x + 310, 85 - rim, 960, pane_height + rim};
  view_.position = channel.position;
  view_.draw(height_of(channel) + rim, [&] {
    // The search by halves works because next_top grows from bubble to bubble. With bottoms at 75,
    // 150 and 225 and a position of 100, drawing starts at the second.
    auto bubble = std::ranges::upper_bound(channel.bubbles, view_.position - rim, {}, &Bubble::next_top);
    for (; bubble != channel.bubbles.end() && bubble->top < view_.position + view_.area.height; ++bubble)
      DrawMsgBox(*bubble);
  });
  channel.position = view_.position;

  if (is_at_end(channel)) {
    channel.new_messages = 0;
  } else {
    draw_button(ButGotoBottom, TexCH_btm_lastest_msg, {x + 1200, 490});
    DrawF::DrawQty(channel.new_messages, int(x) + 1200, 520);
  }
}

void MessagePane::DrawMsgBox(const Bubble& bubble) const {
  const bool own = bubble.sender == gUserID;
  const Inks inks = inks_of(bubble.sender);
  // His own bubbles share a right edge at 930 and grow to the left, the others start at 35.
  const float left = own ? 930 - bubble.width : 35;
  {
    // The tint ends with this block, so it colours the box and its arrow but not the text.
    const DrawF::Tint tint(inks.ground);
    // The box stops 9 short of next_top. A bubble that continues starts 6 higher, which leaves a
    // gap of only 3 between the two.
    DrawBlackBox(own, {left - 8, bubble.top, bubble.width + 12, bubble.next_top - bubble.top - 9});
  }
  float top = bubble.top + 4;
  if (!bubble.continues) {
    // The name ends 123 from the right edge, clear of the time, which begins at 118.
    draw_text(bubble.name, left + 2, top, bubble.width - 125, 28,
              {.color = inks.name, .align = Align::top_left, .fit = true});
    draw_text(time_of(bubble.stamp), left + bubble.width - 118, top, 110, 28,
              {.size = {0.85f, 0.9f}, .color = Colors::grey, .align = Align::top_right});
    top += name_height;
  }
  for (const std::string& line : bubble.lines) {
    // A line out of view is not drawn, but top still moves on, or the lines after it would slip
    // upwards.
    if (view_.shows(top, line_height))
      draw_text(line, left + 2, top, widest, 34, {.color = inks.text, .align = Align::top_left});
    top += line_height;
  }
}

void MessagePane::DrawBlackBox(bool own, const Rect& place) const {
  DrawF::draw_frame(head_, body_, bottom_, {20, 20}, {19, 20}, place);
  const float top = place.y + place.height - 27;
  if (own)
    DrawF::DrawSimpleTexture(TexCH_say_box_other_arrow_1, place.x + place.width - 2, top);
  else
    DrawF::DrawSimpleTexture(TexCH_say_box_other_arrow, place.x - 12, top);
}

}  // namespace ChatF
