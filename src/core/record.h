// A field record: fields in a row, each followed by gSep. Every request, reply and stored record has this form.
#pragma once
#include <array>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "core/text.h"

namespace PubF {

std::array<std::string, 2> getData(std::string_view lData, std::string_view lDelimitor);  // before and after the first
std::vector<std::string> getData2(std::string_view lData, std::string_view lDelimitor);   // all fields
double ArrayNum(const std::vector<std::string>& lArr, std::int64_t lIndex);
std::string ArrayStr(const std::vector<std::string>& lArr, std::int64_t lIndex, bool lDecodeUTF8 = false);

}  // namespace PubF

// Writes a record: Record().add(17).add("a").text()
class Record {
 public:
  template <class T>
  Record& add(const T& value) {
    return put(PubF::CStr(value));
  }
  Record& encoded(std::string_view value) { return put(PubF::gStrToUTF8(value)); }  // a text that may not be ASCII
  const std::string& text() const { return text_; }

 private:
  Record& put(std::string_view field);  // without separators: a text of another player could begin a field with one
  std::string text_;
};

// Reads a record, by position or one field after the other. Past the end a field is "" or 0.
class Fields {
 public:
  explicit Fields(std::string_view record) : fields_(PubF::getData2(record, PubF::gSep)) {}
  explicit Fields(std::vector<std::string> fields) : fields_(std::move(fields)) {}
  int size() const { return static_cast<int>(fields_.size()); }
  bool ended() const { return next_ >= size(); }
  int place() const { return next_; }
  void go_to(int place) { next_ = place; }
  void skip(int count = 1) { next_ += count; }

  std::string text(int place) const { return PubF::ArrayStr(fields_, place); }
  std::string decoded(int place) const { return PubF::ArrayStr(fields_, place, true); }
  double number(int place) const { return PubF::ArrayNum(fields_, place); }
  std::int64_t whole(int place) const;  // exact over all 64 bits
  int num(int place) const;

  std::string text() { return text(next_++); }
  std::string decoded() { return decoded(next_++); }
  double number() { return number(next_++); }
  std::int64_t whole() { return whole(next_++); }
  int num() { return num(next_++); }

 private:
  std::vector<std::string> fields_;
  int next_ = 0;
};
