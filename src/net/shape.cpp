#include "net/shape.h"

#include <algorithm>
#include <cctype>
#include <cstdint>
#include <stdexcept>
#include <string>

namespace {

// Walks through the reply and the shape side by side.
class Walk {
 public:
  Walk(const Fields& reply, std::string_view shape) : reply_(reply), shape_(shape) { reply_.go_to(0); }

  bool ends_within() {
    take_items(true);
    if (!shape_.empty()) throw std::logic_error("a shape with a bracket too many");
    return (may_end_at_ < 0 ? reply_.place() : may_end_at_) <= reply_.size();
  }

 private:
  char next() {
    const char sign = shape_.front();
    shape_.remove_prefix(1);
    return sign;
  }

  int number() {
    int value = 0;
    while (!shape_.empty() && std::isdigit(static_cast<unsigned char>(shape_.front())))
      value = 10 * value + next() - '0';
    return value;
  }

  // Up to the bracket or bar that ends them. If not `there`, the reply has none of them.
  void take_items(bool there) {
    while (!shape_.empty() && std::string_view(")|]").find(shape_.front()) == std::string_view::npos) {
      if (std::isdigit(static_cast<unsigned char>(shape_.front()))) {
        const int fields = number();
        if (there) reply_.skip(fields);
        continue;
      }
      switch (next()) {
        case '#':
          if (there) count_ = reply_.num();
          break;
        case '~':
          if (there) may_end_at_ = reply_.place();
          break;
        case '*': take_rows(there ? std::clamp(count_, 0, reply_.size() + 1) : 0); break;
        case '[': choose(there); break;
      }
    }
  }

  void take_rows(int rows) {
    if (shape_.front() != '(') {
      const std::int64_t end = reply_.place() + std::int64_t{rows} * number();
      return reply_.go_to(static_cast<int>(std::min<std::int64_t>(end, reply_.size() + 1)));
    }
    next();
    const std::string_view row = shape_;
    for (int i = 0; i < std::max(rows, 1); ++i) {
      shape_ = row;
      take_items(i < rows);
    }
    next();
  }

  void choose(bool there) {
    const std::string_view wanted = shape_.substr(0, shape_.find(':'));
    shape_.remove_prefix(wanted.size() + 1);
    bool is_first = false;
    if (there) {
      is_first = reply_.text(reply_.place()) == wanted;
      count_ = reply_.num();
    }
    take_items(there && is_first);
    next();
    take_items(there && !is_first);
    next();
  }

  Fields reply_;
  std::string_view shape_;
  int count_ = 0;
  int may_end_at_ = -1;  // from there on all may be missing
};

}  // namespace

bool has_fields(const Fields& reply, std::string_view shape) { return Walk(reply, shape).ends_within(); }
