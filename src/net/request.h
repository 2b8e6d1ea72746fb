// A request is a row and two short functions: one adds its own fields to the body, one reads the reply.
#pragma once
#include <span>
#include <string>

class Body;   // net/body.h
class Reply;  // net/reply.h

enum Resend { never, twice, five_times };  // after a lost transfer, under the same transaction number

struct Request {
  const char* code;
  const std::string& address;
  const int& port;
  Resend resend;
  void (*build)(Body&);
  void (*read)(Reply&);
};
extern const std::span<const Request> requests;  // the rows are in app/requests.cpp
