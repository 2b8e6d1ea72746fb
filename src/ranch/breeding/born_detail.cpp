#include "ranch/breeding/born_detail.h"

#include <vector>

#include "core/record.h"
#include "core/text.h"
#include "net/fields.h"

using namespace PubF;

namespace BreedInfoF {
namespace {

constexpr char field_end[] = "~";

// A name that would end its field goes in the hex form, though it is ASCII.
std::string name_field(std::string_view name) {
  if (name.find(field_end) == std::string_view::npos) return std::string(name);
  constexpr std::string_view digits = "0123456789ABCDEF";
  std::string form = CStr(name.size() - 1) + ' ';
  for (const unsigned char byte : name) form += {digits[byte / 16], digits[byte % 16]};
  return form + gUTF8;
}

}  // namespace

std::string setBornDetail(const BornDetail& horse) {
  std::string text;
  const auto add = [&](const auto&... fields) { ((text += CStr(fields) + field_end), ...); };
  add(horse.id, name_field(horse.name), horse.catalogue_number, name_field(horse.catalogue_name));
  add(horse.region, horse.grade, horse.grade_percent, horse.strong_skills.size());
  for (const int skill : horse.strong_skills) add(skill);
  return text;
}

BornDetail getBornDetail(std::string_view text) {
  Fields fields(getData2(text, field_end));
  BornDetail horse;
  read_into(fields, horse.id, decoded(horse.name), horse.catalogue_number, decoded(horse.catalogue_name));
  read_into(fields, horse.region, horse.grade, horse.grade_percent);
  for (int listed = fields.num(); listed > 0 && !fields.ended(); --listed)
    if (const int skill = fields.num(); skill >= 1 && skill <= BornDetail::skills_told)
      horse.strong_skills.insert(skill);
  return horse;
}

}  // namespace BreedInfoF
