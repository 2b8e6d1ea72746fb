/*
 * Replaces each pair of braces in a text by its value, from left to right. fill_in copies what
 * stands between the braces and settles a name with a default by itself; anything else goes to a
 * Reader, which works it out by recursive descent: sum, product, one, call. Values stay strings
 * all the way and become numbers only where an operation needs them, so words and numbers take the
 * same path. Every error is thrown as a runtime_error.
 */
#include "formula.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>
#include <vector>

namespace {

// The whole text has to be a number: an empty one, "4px" or a leading blank is an error.
double number(const std::string& text) {
  double value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  if (error != std::errc{} || end != text.data() + text.size())
    throw std::runtime_error("not a number: \"" + text + "\"");
  return value;
}

// Rounds to three decimals. This happens after every operation, so {1 / 3 * 3} gives 0.999.
std::string written(double value) {
  char buffer[32];
  const auto result = std::to_chars(buffer, buffer + sizeof buffer, std::round(value * 1000) / 1000);
  return {buffer, result.ptr};
}

class Reader {
 public:
  // Keeps only a view and a reference, so both arguments must outlive the reader.
  Reader(std::string_view text, const Values& values) : text_(text), values_(values) {}

  std::string whole() {
    std::string value = sum();
    if (skip(); at_ != text_.size()) fail("cannot read");
    return value;
  }

 private:
  [[noreturn]] void fail(const std::string& why) const {
    throw std::runtime_error(why + " in {" + std::string(text_) + "}");
  }

  void skip() {
    while (at_ < text_.size() && text_[at_] == ' ') ++at_;
  }

  // Moves on only when the sign is there, so callers can try one after another. The blanks before
  // it are skipped either way.
  bool take(char wanted) {
    skip();
    if (at_ == text_.size() || text_[at_] != wanted) return false;
    ++at_;
    return true;
  }

  // Works from left to right: 10 - 2 - 3 is 5. A value with no sign after it passes through
  // untouched, which lets texts through as well.
  std::string sum() {
    std::string value = product();
    while (true) {
      if (take('+'))
        value = written(number(value) + number(product()));
      else if (take('-'))
        value = written(number(value) - number(product()));
      else
        return value;
    }
  }

  std::string product() {
    std::string value = one();
    while (true) {
      if (take('*'))
        value = written(number(value) * number(one()));
      else if (take('/'))
        value = written(number(value) / number(one()));
      else
        return value;
    }
  }

  std::string one() {
    // Binds tighter than the other signs, and can be repeated.
    if (take('-')) return written(-number(one()));
    if (take('(')) {
      std::string value = sum();
      if (!take(')')) fail("a bracket is open");
      return value;
    }
    if (take('\'')) return upto('\'');
    // The attempts above have already skipped the blanks.
    const std::size_t start = at_;
    while (at_ < text_.size() &&
           (std::isalnum(static_cast<unsigned char>(text_[at_])) || text_[at_] == '_' || text_[at_] == '.'))
      ++at_;
    std::string word(text_.substr(start, at_ - start));
    if (word.empty()) fail("something is missing");
    // Returned as it is written, so 04 keeps its zero; whether it is a number is checked only when
    // something calculates with it.
    if (std::isdigit(static_cast<unsigned char>(word[0]))) return word;
    if (take('(')) return call(word);
    const auto found = values_.find(word);
    if (found == values_.end()) fail("\"" + word + "\" has no value");
    return found->second;
  }

  std::string upto(char end) {
    const std::size_t start = at_;
    at_ = text_.find(end, start);
    if (at_ == std::string_view::npos) fail("a quote is open");
    // The length is taken up to the quote, and then the position steps over it.
    return std::string(text_.substr(start, at_++ - start));
  }

  // All arguments are worked out before the operation is chosen, so a name without a value is an
  // error even in the branch that "if" drops.
  std::string call(const std::string& name) {
    std::vector<std::string> given;
    do given.push_back(sum());
    while (take(','));
    if (!take(')')) fail("a bracket is open");
    if (name == "pick") {
      // given[0] is the number itself, so choices count from 1: pick(2, 'gold', 'silver') is
      // given[2], silver.
      const double choice = number(given[0]);
      if (choice < 1 || choice >= static_cast<double>(given.size())) fail("no choice " + given[0]);
      return given[static_cast<std::size_t>(choice)];
    }
    // Counts from 0, unlike pick: with two choices, 0 and 2 give the first, 1 and 3 the second.
    if (name == "cycle") return given[1 + std::size_t(number(given[0])) % (given.size() - 1)];
    if (name == "min" && given.size() == 2) return written(std::min(number(given[0]), number(given[1])));
    if (name == "if" && given.size() == 3) return given[0].empty() || given[0] == "0" ? given[2] : given[1];
    // 7 becomes 07, 12 stays, and an empty text becomes 0.
    if (name == "two") return given[0].size() < 2 ? "0" + given[0] : given[0];
    fail("no operation " + name);
  }

  std::string_view text_;
  const Values& values_;
  std::size_t at_ = 0;
};

}  // namespace

std::string fill_in(std::string_view text, const Values& values) {
  std::string filled;
  while (true) {
    const std::size_t open = text.find('{');
    filled += text.substr(0, open);
    if (open == std::string_view::npos) return filled;
    const std::size_t close = text.find('}', open);
    if (close == std::string_view::npos) throw std::runtime_error("a brace is open");
    const std::string_view inside = text.substr(open + 1, close - open - 1);
    // The default is taken literally up to the brace and not calculated. The name must match
    // exactly, blanks included.
    if (const std::size_t bar = inside.find('|'); bar != std::string_view::npos) {
      const auto found = values.find(inside.substr(0, bar));
      filled += found != values.end() ? found->second : std::string(inside.substr(bar + 1));
    } else {
      filled += Reader(inside, values).whole();
    }
    // Goes on behind the brace, so braces inside an inserted value are not filled in again.
    text.remove_prefix(close + 1);
  }
}
