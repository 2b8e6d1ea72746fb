// What a reply says, for the function that reads it: the fields behind the status, in order or by position.
#pragma once
#include <array>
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

  void decoded(auto...) = delete;  // read_name: what other players have written is cleaned on its way in

  // Reads how many rows follow. More than `most`, or than there are fields left, is a damaged reply.
  int count(int most = 10000);
  // Where no count is sent: how many rows of so many fields begin before the reply ends
  int rows_left(int fields_of_a_row) const;

 private:
  explicit Reply(const std::array<std::string, 2>& parts) : Fields(parts[1]), status(parts[0]), payload(parts[1]) {}
};
