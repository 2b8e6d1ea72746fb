// A chat line or a mail, from the form in which it is received to the one in which it is shown.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

#include "text/foreign_text.h"
#include "text/messages.h"

namespace social {

// Only the game's own senders may name a message of the catalogue, or use colours.
inline std::string readable(std::string_view received, std::int64_t sender) {
  constexpr int longest = 1000;  // ten times what can be typed
  std::string text = TxtF::ChangeSystemMessage(received, sender);
  if (!foreign::is_system(sender)) text = foreign::plain(text, longest);
  text.erase(text.find_last_not_of('\r') + 1);
  return text;
}

}  // namespace social
