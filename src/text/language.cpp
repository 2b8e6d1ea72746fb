#include "text/language.h"

#include <unordered_map>

#include "state/identity.h"
#include "text/form.h"
#include "text/labels.h"
#include "text/wording.h"

namespace TxtF {

#define LABEL(name, ...) Label name;
#define ELEMENT(...)
#define CELL(...)
#include "text/labels.inc"
#undef LABEL
#undef ELEMENT
#undef CELL

namespace {

struct Row {
  Label* label;
  Wording wording;
};
constinit const Row rows[] = {
#define LABEL(name, chinese, simplified, japanese, english) {&name, {chinese, simplified, japanese, english}},
#define ELEMENT(name, place, chinese, simplified, japanese, english) \
  {&name[place], {chinese, simplified, japanese, english}},
#define CELL(name, row, column, chinese, simplified, japanese, english) \
  {&name[row][column], {chinese, simplified, japanese, english}},
#include "text/labels.inc"
#undef LABEL
#undef ELEMENT
#undef CELL
};

// What colours the text behind it: gRGB and one more character.
constinit const struct {
  Label* label;
  const char* code;
} colours[] = {
    {&gCDefault, "\0360"}, {&gCBlack, "\0361"}, {&gCYBlue, "\0362"}, {&gCCyan, "\0363"},
    {&gCGray, "\0364"},    {&gCGreen, "\0365"}, {&gCRed, "\0366"},   {&gCWhite, "\0367"},
    {&gCYellow, "\0368"},  {&gCBorn2, "\0369"}, {&gCBorn1, "\036A"},
};

// Filled forms are kept for the run, so that a label outlives a change of language.
std::string_view filled(std::string_view form) {
  if (form.find('{') == form.npos) return form;
  static std::unordered_map<const char*, std::string> kept;
  const auto [entry, is_new] = kept.try_emplace(form.data());
  if (is_new) entry->second = fill_form(form).value();
  return entry->second;
}

}  // namespace

void Init_Language() {
  for (const auto& [label, code] : colours) *label = std::string_view(code);
  for (const auto& [label, wording] : rows) {
    const auto form = wording.in(PubF::gLang);
    if (form.data()) *label = filled(form);
  }
}

}  // namespace TxtF
