// Asks the player something, and does what belongs to the answer. A question whose box another one has replaced is
// dropped.
//
//   ask(TxtF::getMsg("Horse_ConfirmRetire", name), 2, {.confirmed = [] { retire(); }});
//   ask(text, 3, {.first = watch_video, .second = pay}, {{8}, {3, price}});
//   ask_for_text(3, {name}, [] { rename(MsgBoxF::gInputBoxText[1]); });
#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "ui/dialogs/message_box.h"

// What is left out does nothing.
struct Answers {
  std::function<void()> confirmed{};                 // Confirm
  std::function<void()> first{}, second{}, third{};  // the item buttons of mode 3
  std::function<void()> closed{};                    // Cancel, a tap beside the text, the one button of mode 1
};

// asker: see forget_questions.
void ask(std::string_view text, int mode, Answers answers, const ItemButtons& buttons = {},
         const void* asker = nullptr);

// Opens the input box. What the player has typed stands in MsgBoxF::gInputBoxText when it is confirmed.
struct Presets {
  std::string first{}, second{}, third{};
};
void ask_for_text(int mode, const Presets& presets, std::function<void()> confirmed, const void* asker = nullptr);

// The asker is gone: nobody waits for the answers to its questions.
void forget_questions(const void* asker);

void read_answers();  // every pass
