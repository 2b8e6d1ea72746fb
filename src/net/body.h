// The body of a request: fields in the order that its code prescribes, so that a builder reads like its body.
//
//   b.filler().head().account().transaction().add(horse_id, region).encoded(name);
//
// Numbers go into the log. Texts do not, since a person may have typed them, unless they are added as `not_private`.
#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

#include "core/record.h"

// Thrown by a writer whose selected row is no longer there, as a new login leaves none: then nothing is sent.
struct RowHasGone {};

class Body {
 public:
  explicit Body(std::string_view code);

  Body& head() { return version().language().device(); }
  Body& account() { return user().password().login(); }

  Body& filler();  // random letters that carry nothing
  Body& version();
  Body& language();
  Body& device();
  Body& user();
  Body& password();
  Body& login();
  Body& transaction();
  Body& page(int& cursor);  // of a list that comes in pages: the last number received, and the record budget

  template <class... Values>
  Body& add(const Values&... values) {
    (put(PubF::CStr(values), !std::convertible_to<Values, std::string_view>), ...);
    return *this;
  }
  Body& encoded(std::string_view text) { return put(PubF::gStrToUTF8(text), false); }  // one that may not be ASCII
  Body& not_private(std::string_view text) { return put(text, true); }

  Body& key_and_time();  // they come last, unless the builder gives them a place

  // With the check key and time of the moment: all that differs when a request is sent again.
  std::string text() const { return stamped(before_key_.sent, after_key_.sent); }
  std::string logged() const { return stamped(before_key_.logged, after_key_.logged); }

 private:
  struct Stretch {
    Record sent, logged;
  };
  Body& put(std::string_view value, bool may_be_logged);
  static std::string stamped(const Record& before, const Record& after);

  Stretch before_key_, after_key_;
  bool has_key_ = false;
};
