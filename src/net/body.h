// The body of a request: fields in the order that its code prescribes, so that a builder reads like its body.
#pragma once
#include <string>
#include <string_view>

#include "core/record.h"

class Body {
 public:
  explicit Body(std::string_view code);

  Body& filler();  // random letters that carry nothing
  Body& version();
  Body& language();
  Body& device();
  Body& user();
  Body& password();
  Body& login();
  Body& transaction();

  template <class T>
  Body& add(const T& value) {
    return put(PubF::CStr(value), true);
  }
  Body& encoded(std::string_view value) { return put(PubF::gStrToUTF8(value), true); }  // a text that may not be ASCII
  Body& secret(std::string_view value) { return put(value, false); }  // stays out of the log, as private texts must

  Body& key_and_time();  // last in nearly every body: written by itself, unless the builder has written them

  const std::string& text();
  const std::string& logged() const { return logged_.text(); }  // without its secrets

 private:
  Body& put(std::string_view value, bool may_be_logged);
  Record sent_, logged_;
  bool has_key_ = false;
};
