#include "core/record.h"

#include <algorithm>
#include <iterator>

#include "core/number.h"

namespace PubF {

std::array<std::string, 2> getData(std::string_view lData, std::string_view lDelimitor) {
  const auto at = lData.find(lDelimitor);
  if (at == std::string_view::npos || lDelimitor.empty()) return {};
  return {std::string(lData.substr(0, at)), std::string(lData.substr(at + lDelimitor.size()))};
}

std::vector<std::string> getData2(std::string_view lData, std::string_view lDelimitor) {
  std::vector<std::string> fields;
  if (lDelimitor.empty()) return fields;
  if (lDelimitor.size() == 1)
    fields.reserve(static_cast<std::size_t>(std::count(lData.begin(), lData.end(), lDelimitor[0])));
  for (std::size_t begin = 0, end; (end = lData.find(lDelimitor, begin)) != std::string_view::npos;
       begin = end + lDelimitor.size())
    fields.emplace_back(lData.substr(begin, end - begin));
  return fields;
}

double ArrayNum(const std::vector<std::string>& lArr, std::int64_t lIndex) {
  return lIndex >= 0 && lIndex < std::ssize(lArr) ? Val(lArr[static_cast<std::size_t>(lIndex)]) : 0;
}

std::string ArrayStr(const std::vector<std::string>& lArr, std::int64_t lIndex, bool lDecodeUTF8) {
  if (lIndex < 0 || lIndex >= std::ssize(lArr)) return "";
  const auto& field = lArr[static_cast<std::size_t>(lIndex)];
  return lDecodeUTF8 ? gUTF8ToStr(field) : field;
}

}  // namespace PubF

Record& Record::put(std::string_view field) {
  std::ranges::remove_copy(field, std::back_inserter(text_), PubF::gSep[0]);
  text_ += PubF::gSep;
  return *this;
}

std::int64_t Fields::whole(int place) const {
  return place >= 0 && place < size() ? PubF::to_whole(fields_[static_cast<std::size_t>(place)]) : 0;
}

int Fields::num(int place) const { return to_int(number(place)); }
