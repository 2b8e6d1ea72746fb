// Messages: texts that are built when a screen or the server asks for them, from a key and up to 15 fields.
#pragma once
#include <array>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "core/text.h"
#include "text/message_keys.h"

namespace TxtF {

// A key that stands in the code: a misspelt one does not compile. To choose between two, name the type:
// getMsg(full ? Key("Friend_Full") : Key("Friend_UserFull")).
class Key {
 public:
  consteval Key(const char* name) : place_(message_place(name)) {
    if (place_ < 0) throw "no message has this key";
  }
  constexpr int place() const { return place_; }

 private:
  int place_;
};

std::optional<std::string> message_at(int place, std::span<const std::string> fields);

// The message in the language that is set. Fields are texts or numbers.
template <class... Fields>
std::string getMsg(Key lMsgStr, const Fields&... fields) {
  static_assert(sizeof...(fields) <= 15);
  return message_at(lMsgStr.place(), std::array<std::string, sizeof...(fields)>{PubF::CStr(fields)...}).value_or("");
}

// The same for a key that is put together as the game runs. Nothing if no message has it: then no box may open.
template <class Built, class... Fields>
requires(std::convertible_to<Built, std::string_view> &&
         !std::convertible_to<Built, const char*>) std::optional<std::string> getMsg(const Built& lMsgStr,
                                                                                     const Fields&... fields) {
  static_assert(sizeof...(fields) <= 15);
  return message_at(message_place(lMsgStr), std::array<std::string, sizeof...(fields)>{PubF::CStr(fields)...});
}

// What to show for a mail or chat text. The game's own sender names a message, so that everybody reads it in their
// language; all other texts are shown as they were written.
std::string ChangeSystemMessage(std::string_view lMessage, std::int64_t lUserID);

}  // namespace TxtF
