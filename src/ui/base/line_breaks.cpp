#include "ui/base/line_breaks.h"

#include <unicode/ubrk.h>

#include <algorithm>
#include <limits>
#include <memory>
#include <vector>

#include "core/text.h"
#include "state/language.h"

namespace {

constexpr char color_code = 30;  // with the character behind it, it is no part of the text
constexpr float never = std::numeric_limits<float>::infinity();
constexpr float at_need = 50;  // a word that is wider than a line breaks all the same

struct Letter {
  std::size_t at, end;  // in the text
  int plain_at;         // in the text without its colours
  char32_t code;
  float break_cost = at_need;  // of a line that begins with it, where a line that is half empty costs 0.25
};

bool is_between(char32_t code, char32_t first, char32_t last) { return code >= first && code <= last; }
bool is_hiragana(char32_t code) { return is_between(code, 0x3041, 0x309F); }
bool is_han(char32_t code) { return is_between(code, 0x3400, 0x9FFF); }
bool is_wide(char32_t code) { return code >= 0x2E80; }
bool ends_clause(char32_t code) {
  return std::u32string_view(U"、。，．！？：；!?,:; ").find(code) != std::u32string_view::npos;
}

// Of lines, words or phrases. Without the data for a language each place is one.
class Boundaries {
 public:
  Boundaries(UBreakIteratorType type, const char* locale) {
    UErrorCode error = U_ZERO_ERROR;
    found_.reset(ubrk_open(type, locale, nullptr, 0, &error));
  }
  void read(const std::string& text) {
    UErrorCode error = U_ZERO_ERROR;
    text_.reset(utext_openUTF8(nullptr, text.data(), std::ssize(text), &error));
    if (found_) ubrk_setUText(found_.get(), text_.get(), &error);
  }
  bool has(int place) const { return !found_ || ubrk_isBoundary(found_.get(), place); }
  int after(int place) const { return found_ ? ubrk_following(found_.get(), place) : 0; }

 private:
  struct Close {
    void operator()(UBreakIterator* found) const { ubrk_close(found); }
    void operator()(UText* text) const { utext_close(text); }
  };
  std::unique_ptr<UText, Close> text_;
  std::unique_ptr<UBreakIterator, Close> found_;
};

constexpr float within_word = 5, within_phrase = 0.5f, between_words = 0.2f, between_phrases = 0.1f;

// A phrase ends with hiragana, and the next one mostly begins without.
float japanese_cost(const Letter& last, const Letter& next, const Boundaries& phrases) {
  const bool is_polite = (last.code == U'お' || last.code == U'ご') && is_han(next.code);  // a prefix
  if (is_polite || !phrases.has(next.plain_at)) return within_word;
  if (is_hiragana(next.code) || (is_han(last.code) && is_han(next.code))) return within_phrase;
  return is_hiragana(last.code) ? between_phrases : between_words;
}

// A word of one character mostly belongs to the one before.
float chinese_cost(const Letter& next, const Boundaries& words) {
  constexpr int one_character = 3;  // bytes
  if (!words.has(next.plain_at)) return within_word;
  return words.after(next.plain_at) - next.plain_at <= one_character ? within_phrase : between_words;
}

void weigh_breaks(std::vector<Letter>& letters, const std::string& plain, int language) {
  static Boundaries lines(UBRK_LINE, "ja@lb=strict");
  const auto in_japanese = []() -> Boundaries& {
    static Boundaries phrases(UBRK_LINE, "ja@lw=phrase");
    return phrases;
  };
  const auto in_chinese = []() -> Boundaries& {
    static Boundaries words(UBRK_WORD, "zh");
    return words;
  };
  Boundaries& parts = language == Language::japanese ? in_japanese() : in_chinese();
  lines.read(plain);
  parts.read(plain);
  for (std::size_t i = 1; i < letters.size(); ++i) {
    const Letter& last = letters[i - 1];
    Letter& next = letters[i];
    if ((!is_wide(last.code) && !is_wide(next.code)) || !lines.has(next.plain_at)) continue;
    next.break_cost = last.code == '.'                 ? within_word  // an initial, as in J.スミス
                      : ends_clause(last.code)         ? 0
                      : language == Language::japanese ? japanese_cost(last, next, parts)
                                                       : chinese_cost(next, parts);
  }
}

std::vector<Letter> read_letters(std::string_view text, int language) {
  std::vector<Letter> letters;
  std::string plain;
  for (std::size_t at = 0; at < text.size();) {
    const std::size_t start = at;
    const char32_t code = next_character(text, at);
    if (code == color_code) {
      if (at < text.size()) next_character(text, at);
      continue;
    }
    letters.push_back({start, at, int(plain.size()), code, code == ' ' ? never : at_need});
    plain += text.substr(start, at - start);
    if (letters.size() > 1 && letters[letters.size() - 2].code == ' ' && code != ' ') letters.back().break_cost = 0;
  }
  if (std::ranges::any_of(letters, is_wide, &Letter::code)) weigh_breaks(letters, plain, language);
  return letters;
}

// The letters that begin a line, but for the first: so that the breaks cost the least, with the squares of what stays
// free in each line.
std::vector<const Letter*> best_breaks(const std::vector<Letter>& letters, std::string_view text, float width,
                                       const std::function<float(std::string_view)>& width_of) {
  struct Place {
    const Letter* letter;  // null for the end
    float left, right;     // of a line that begins here, and of one that ends here
    float cost = never;
    std::size_t before = 0;
  };
  std::vector<Place> places;
  float pen = 0, ink = 0;
  std::size_t from = 0;
  for (const Letter& letter : letters) {
    if (places.empty() || letter.break_cost != never) places.push_back({&letter, pen, ink});
    pen += width_of(text.substr(from, letter.end - from));
    from = letter.end;
    if (letter.code != ' ') ink = pen;
  }
  places.push_back({nullptr, pen, ink});
  places.front().cost = 0;
  for (std::size_t end = 1; end < places.size(); ++end) {
    Place& place = places[end];
    for (std::size_t begin = end; begin-- > 0;) {
      const float free = (width - (place.right - places[begin].left)) / width;
      if (free < 0 && begin + 1 < end) break;  // one letter always has room
      const float cost = places[begin].cost + 1 + free * free + (place.letter ? place.letter->break_cost : 0);
      if (cost >= place.cost) continue;
      place.cost = cost;
      place.before = begin;
    }
  }
  std::vector<const Letter*> starts;
  for (std::size_t at = places.back().before; at > 0; at = places[at].before) starts.push_back(places[at].letter);
  std::ranges::reverse(starts);
  return starts;
}

std::string break_paragraph(std::string_view text, float width, int language,
                            const std::function<float(std::string_view)>& width_of) {
  if (width_of(text) <= width) return std::string(text);
  const std::vector<Letter> letters = read_letters(text, language);
  std::string lines;
  std::size_t from = 0;
  for (const Letter* const start : best_breaks(letters, text, width, width_of)) {
    const Letter& last = *(start - 1);
    lines += text.substr(from, (last.code == ' ' ? last.at : last.end) - from);
    lines += line_end;
    from = last.end;
  }
  return lines.append(text.substr(from));
}

}  // namespace

std::string break_lines(std::string_view text, float width, int language,
                        const std::function<float(std::string_view)>& width_of) {
  std::string lines;
  for (;;) {
    const std::size_t end = text.find(line_end);
    lines += break_paragraph(text.substr(0, end), width, language, width_of);
    if (end == text.npos) return lines;
    lines += line_end;
    text.remove_prefix(end + 1);
  }
}
