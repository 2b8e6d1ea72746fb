#include "text/form.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "core/number.h"
#include "core/text.h"
#include "state/limits.h"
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
    {"FuncList_Title", TxtF::FuncList_Title},
    {"ServerLocal_Title", TxtF::ServerLocal_Title},
    {"Facebook_FacebookRecoverFailure", TxtF::Facebook_FacebookRecoverFailure},
};

// What the rules know by the same names
struct Figure {
  std::string_view name;
  int first, last;

  constexpr Figure(std::string_view known_as, int number) : Figure(known_as, {number, number}) {}
  constexpr Figure(std::string_view known_as, Limit::Range range)
      : name(known_as), first(range.first), last(range.last) {}
  std::string text() const { return PubF::CStr(first) + (first == last ? "" : "-" + PubF::CStr(last)); }
};
constexpr Figure figures[] = {
    {"gHorseAddSpaceGold", PubF::gHorseAddSpaceGold},
    {"gRanchAddSpaceGold", PubF::gRanchAddSpaceGold},
    {"gRanchAddBornSpaceGold", PubF::gRanchAddBornSpaceGold},
    {"gRecoverActionPointCoin", PubF::gRecoverActionPointCoin},
    {"gSkillUpgradeCoin", PubF::gSkillUpgradeCoin},
    {"forecast_coin", PubF::forecast_coin},
    {"scouting_coin", PubF::scouting_coin},
    {"late_daily_gift_coin", PubF::late_daily_gift_coin},
    {"latin_name", Limit::latin_name},
    {"japanese_name", Limit::japanese_name},
    {"chinese_name", Limit::chinese_name},
    {"chinese_horse_name", Limit::chinese_horse_name},
    {"founder_g1_wins", Limit::founder_g1_wins},
    {"sub_leaders", Limit::sub_leaders},
    {"seniors", Limit::seniors},
    {"sub_leader_g1_wins", Limit::sub_leader_g1_wins},
    {"senior_wins", Limit::senior_wins},
    {"g1_rating", Limit::g1_rating},
    {"medal_g1_wins", Limit::medal_g1_wins},
    {"last_international_entry", Limit::last_international_entry},
    {"stalls", Limit::stalls},
    {"ranch_places", Limit::ranch_places},
    {"ring_closes", Limit::ring_closes},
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
    std::string_view rest = mark.substr(std::min<std::size_t>(1, mark.size()));
    if (mark.starts_with('?')) return !holds(take_until('|', rest)) || write(rest);
    if (mark.starts_with('=')) return write(choice(rest));
    if (mark.starts_with('!')) return in_range(rest);
    write_value(mark);
    return true;
  }

  void write_value(std::string_view mark) {
    std::string_view rest = mark;
    if (const int place = take_number(rest)) {
      text.append(field(place));
    } else if (mark.starts_with("ChampTitle:")) {
      text.append(championship(mark.substr(mark.find(':') + 1)));
    } else if (const auto label = std::ranges::find(labels, mark, &Mark::name); label != std::end(labels)) {
      text.append(label->label);
    } else if (const auto figure = std::ranges::find(figures, mark, &Figure::name); figure != std::end(figures)) {
      text.append(figure->text());
    } else {
      throw std::logic_error("unknown mark {" + std::string(mark) + "}");
    }
  }

  std::string_view championship(std::string_view event) const {
    const bool by_field = event.starts_with('#');
    if (by_field) event.remove_prefix(1);
    const int number_given = take_number(event);
    return TxtF::ChampTitle[by_field ? to_int(number(number_given)) : number_given];
  }

  // "1:1..25"
  bool in_range(std::string_view test) const {
    const double value = number(take_number(test));
    test.remove_prefix(1);
    const int first = take_number(test);
    test.remove_prefix(2);
    return value >= first && value < take_number(test) + 1;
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
    return place >= 1 && place <= static_cast<int>(fields_.size()) ? std::string_view(fields_[place - 1])
                                                                   : std::string_view();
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
