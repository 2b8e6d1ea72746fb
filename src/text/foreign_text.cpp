#include "text/foreign_text.h"

#include <algorithm>

#include "core/text.h"

namespace foreign {

std::string plain(std::string_view text, int longest) {
  std::string kept;
  char32_t before = 0;
  for (std::size_t at = 0; at < text.size() && longest > 0; --longest) {
    const char32_t code = next_character(text, at);
    if (code == char32_t(PubF::gRGB[0]) && at < text.size())
      next_character(text, at);
    else if (code == '\r' || (code == '\n' && before != '\r'))
      kept += '\r';
    else if (code >= ' ' && code != 127 && !only_changes_another(code))
      append_character(kept, code);
    before = code;
  }
  return kept;
}

std::string one_line(std::string_view text, int longest) {
  std::string line = plain(text, longest);
  std::ranges::replace(line, '\r', ' ');
  return line;
}

std::string shown_name(std::string_view name) { return one_line(name, 40); }

}  // namespace foreign
