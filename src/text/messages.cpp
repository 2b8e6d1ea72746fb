#include "text/messages.h"

#include "core/record.h"
#include "state/identity.h"
#include "text/foreign_text.h"
#include "text/form.h"
#include "text/wording.h"

namespace {

struct Row {
  std::string_view key;
  Wording wording;
};
constexpr Row rows[] = {
#define MESSAGE(key, chinese, simplified, japanese, english) {key, {chinese, simplified, japanese, english}},
#include "text/messages.inc"
#undef MESSAGE
};

// The row of each key. A row with an unknown key does not compile, nor do two rows with the same, nor a key without
// one.
constexpr auto row_of = [] {
  std::array<const Row*, std::size(TxtF::message_keys)> found{};
  for (const Row& row : rows) {
    const int place = TxtF::message_place(row.key);
    if (place < 0 || found[place]) throw "unknown key, or a second row for it";
    found[place] = &row;
  }
  for (const Row* row : found)
    if (!row) throw "a key without a row";
  return found;
}();

}  // namespace

std::optional<std::string> TxtF::message_at(int place, std::span<const std::string> fields) {
  if (place < 0) return std::nullopt;
  const auto form = row_of[place]->wording.in(PubF::gLang);
  return form.data() ? fill_form(form, fields) : std::nullopt;
}

std::string TxtF::ChangeSystemMessage(std::string_view lMessage, std::int64_t lUserID) {
  if (foreign::is_system(lUserID)) {
    auto parts = PubF::getData2(lMessage, "~");
    if (parts.size() >= 2 && parts[0] == "STM") {
      for (std::size_t i = 2; i < parts.size(); ++i) parts[i] = foreign::shown_name(PubF::gUTF8ToStr(parts[i]));
      const auto text = message_at(message_place(parts[1]), std::span(parts).subspan(2));
      if (text && !text->empty()) return *text;
    }
  }
  return PubF::gUTF8ToStr(lMessage);
}
