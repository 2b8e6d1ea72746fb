// What the refusals of a request mean, as rows: a number with its message, with what to do, or with both. The first
// row that has the number holds, and an action goes on reading behind the number. One that no row has is told in
// general words: the player has tapped, and waits for something to happen. Refusals of quiet requests never come here.
//
//   explain(r, {{1, "Gift_Expired"},
//               {2, "Gift_Get", [] { gUGT_Status[gCurUGTArrNo] = 1; }},     the action, then the message
//               {3, [&] { show_message("Login_MaxLogin", r.text()); }},     a message with fields
//               {4, short_of_coin},
//               {from_to(10, 21), ...},
//               {any_other, [] {}}});                                       he need not be told
#pragma once
#include <concepts>
#include <functional>
#include <initializer_list>
#include <limits>
#include <optional>
#include <span>
#include <string_view>

#include "net/reply.h"
#include "text/messages.h"

struct Refusal {
  struct Numbers {
    constexpr Numbers(int only) : first(only), last(only) {}
    constexpr explicit Numbers(int from, int to) : first(from), last(to) {}
    int first, last;
  };
  struct Action {  // takes the reply, or nothing
    Action(std::invocable<Reply&> auto action) : run(action) {}
    Action(std::invocable auto action) : run([action](Reply&) { action(); }) {}
    std::function<void(Reply&)> run;
  };

  Refusal(Numbers these, TxtF::Key text) : numbers(these), message(text) {}
  Refusal(Numbers these, Action first) : numbers(these), action(first) {}
  Refusal(Numbers these, TxtF::Key text, Action first) : numbers(these), message(text), action(first) {}

  Numbers numbers;
  std::optional<TxtF::Key> message;
  std::optional<Action> action;
};

constexpr Refusal::Numbers from_to(int first, int last) { return Refusal::Numbers(first, last); }
inline constexpr Refusal::Numbers any_other = from_to(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());

// The first row that has the number; null when none has
const Refusal* find_refusal(std::span<const Refusal> rows, int number);

// Reads the number of the refusal and does what its row says. False when none has it.
bool explain(Reply& r, std::span<const Refusal> rows);
inline bool explain(Reply& r, std::initializer_list<Refusal> rows) { return explain(r, std::span(rows)); }

// Actions: the next field is the true balance, and the shop opens.
void short_of_credits(Reply& r);
void short_of_coin(Reply& r);
void short_of_gold(Reply& r);

// The message box with one button
void show_text(std::string_view text);
template <class... Values>
void show_message(TxtF::Key key, const Values&... fields) {
  show_text(TxtF::getMsg(key, fields...));
}
