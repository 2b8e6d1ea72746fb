// What other players have written, made fit to be shown: it may be of any length and hold any bytes.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace foreign {

constexpr std::int64_t system_sender = 888888888;
constexpr bool is_system(std::int64_t sender) { return sender == 0 || sender == system_sender; }  // not a player

// Without colour codes, control characters and damaged ones, and cut to so many characters. Line ends stay, as CR.
std::string plain(std::string_view text, int longest);
std::string one_line(std::string_view text, int longest);  // the same with blanks for line ends

std::string shown_name(std::string_view name);

}  // namespace foreign
