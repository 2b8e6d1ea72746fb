// The code of a request as it stands in the program: one that net/requests.inc does not have does not compile. To
// choose between two, name the type: start_request(foal ? RequestCode("C09") : RequestCode("B03")).
#pragma once
#include <string_view>

class RequestCode {
 public:
  consteval RequestCode(const char* text) : text_(text) {
    for (const std::string_view code : all)
      if (code == text_) return;
    throw "no request has this code";
  }
  constexpr std::string_view text() const { return text_; }

 private:
  static constexpr std::string_view all[] = {
#define REQUEST(code, ...) #code,
#include "net/requests.inc"
#undef REQUEST
  };
  std::string_view text_;
};
