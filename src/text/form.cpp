#include "text/form.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "core/number.h"
#include "core/text.h"
#include "state/prices.h"
#include "text/labels.h"

namespace {

struct Mark {
  std::string_view name;
  const TxtF::Label& label;
};
const Mark labels[] = {
    {"y", TxtF::gCYellow},
    {"r", TxtF::gCRed},
    {"g", TxtF::gCGreen},
    {"d", TxtF::gCDefault},
    {"mare", TxtF::gCBorn1},
    {"stallion", TxtF::gCBorn2},
    {"Horse_Meter", TxtF::Horse_Meter},
};

struct Price {
  std::string_view name;
  int price;
};
constexpr Price prices[] = {
    {"gHorseAddSpaceGold", PubF::gHorseAddSpaceGold},
    {"gRanchAddSpaceGold", PubF::gRanchAddSpaceGold},
    {"gRanchAddBornSpaceGold", PubF::gRanchAddBornSpaceGold},
};

// Takes the text before the next separator off the front, with the separator; marks inside it stay whole.
std::string_view take_until(char separator, std::string_view& text) {
  int depth = 0;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (text[i] == separator && depth == 0) {
      const auto taken = text.substr(0, i);
      text.remove_prefix(i + 1);
      return taken;
    }
    if (text[i] == '{') ++depth;
    if (text[i] == '}') --depth;
  }
  return std::exchange(text, {});
}

int take_number(std::string_view& text) {
  int number = 0;
  while (!text.empty() && text[0] >= '0' && text[0] <= '9') {
    number = number * 10 + text[0] - '0';
    text.remove_prefix(1);
  }
  return number;
}

class Writer {
 public:
  explicit Writer(std::span<const std::string> fields) : fields_(fields) {}

  // False when the form says that there is no text.
  bool write(std::string_view form) {
    while (!form.empty()) {
      const auto plain = form.substr(0, form.find('{'));
      text.append(plain);
      form.remove_prefix(plain.size());
      if (form.empty()) break;
      form.remove_prefix(1);
      if (!write_mark(take_until('}', form))) return false;
    }
    return true;
  }
  std::string text;

 private:
  bool write_mark(std::string_view mark) {
    const std::string_view name = mark;
    switch (mark.empty() ? ' ' : mark[0]) {
      case '?': {
        mark.remove_prefix(1);
        return !holds(take_until('|', mark)) || write(mark);
      }
      case '=': {
        mark.remove_prefix(1);
        return write(choice(mark));
      }
      case '!': {
        mark.remove_prefix(1);
        const double value = number(take_number(mark));
        mark.remove_prefix(1);
        const int first = take_number(mark);
        mark.remove_prefix(2);
        return value >= first && value < take_number(mark) + 1;
      }
    }
    if (const int place = take_number(mark)) {
      text.append(field(place));
    } else if (mark.starts_with("ChampTitle:")) {
      mark.remove_prefix(mark.find(':') + 1);
      const bool by_field = mark.starts_with('#');
      if (by_field) mark.remove_prefix(1);
      const int event = take_number(mark);
      text.append(TxtF::ChampTitle[by_field ? to_int(number(event)) : event]);
    } else if (const auto label = std::ranges::find(labels, name, &Mark::name); label != std::end(labels)) {
      text.append(label->label);
    } else if (const auto price = std::ranges::find(prices, name, &Price::name); price != std::end(prices)) {
      text.append(PubF::CStr(price->price));
    } else {
      throw std::logic_error("unknown mark {" + std::string(name) + "}");
    }
    return true;
  }

  bool holds(std::string_view test) const {
    const int place = take_number(test);
    if (test.empty()) return !field(place).empty();
    return test == ">0" ? number(place) > 0 : number(place) != 0;
  }

  std::string_view choice(std::string_view options) const {
    const double value = number(take_number(options));
    options.remove_prefix(1);
    while (!options.empty()) {
      auto option = take_until('|', options);
      const auto wanted = take_until(':', option);
      if (wanted.empty() || PubF::Val(wanted) == value) return option;
    }
    return {};
  }

  std::string_view field(int place) const {
    return place <= static_cast<int>(fields_.size()) ? std::string_view(fields_[place - 1]) : std::string_view();
  }
  double number(int place) const { return PubF::Val(field(place)); }

  std::span<const std::string> fields_;
};

}  // namespace

std::optional<std::string> fill_form(std::string_view form, std::span<const std::string> fields) {
  Writer writer(fields);
  if (!writer.write(form)) return std::nullopt;
  return std::move(writer.text);
}
