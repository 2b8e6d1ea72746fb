// Where a text ends its lines: between words, and in Japanese between phrases. Chinese and Japanese have no blanks, so
// the rules of these languages come from ICU. The lines come out about equally long, so that none holds a stub.
#pragma once
#include <functional>
#include <string>
#include <string_view>

constexpr char line_end = 13;

// The text with a line end wherever a line of this width is full, in place of a blank if there is one.
// language: PubF::gLang. width_of: of a part, with its colour codes.
std::string break_lines(std::string_view text, float width, int language,
                        const std::function<float(std::string_view)>& width_of);
