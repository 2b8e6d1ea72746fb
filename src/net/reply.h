// What a reply says, for the function that reads it: the fields behind the status, in order or by position.
#pragma once
#include <algorithm>
#include <array>
#include <stdexcept>
#include <string>
#include <string_view>

#include "core/record.h"

inline constexpr char lost_reply[] = "C\x1f";  // what a reader gets for a transfer that failed

// The status and the fields of a reply as it arrived. One that is damaged, late or another request's is lost.
std::string reply_data(std::string_view received, std::string_view code);

class Reply : public Fields {
 public:
  explicit Reply(std::string_view data) : Reply(PubF::getData(data, PubF::gSep)) {}

  const std::string status;   // "" accepted, "E" refused, "C" lost on the way, or one that has a standard box
  const std::string payload;  // all fields in one text

  // How many rows follow. More than any sound reply has ends the reading, as all damage does.
  int count() {
    const int rows = num();
    if (rows > 10000) throw std::length_error("rows in a reply");
    return std::max(rows, 0);
  }

 private:
  explicit Reply(const std::array<std::string, 2>& parts) : Fields(parts[1]), status(parts[0]), payload(parts[1]) {}
};
