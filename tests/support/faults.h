// Every report_fault fails the running test, unless the test has announced it:
//
//   const ExpectedFault fault("H01");  // while it lives, faults with this in their text are wanted; one must come
#pragma once
#include <string>

class ExpectedFault {
 public:
  explicit ExpectedFault(std::string part);
  ~ExpectedFault();
  ExpectedFault(const ExpectedFault&) = delete;
  ExpectedFault& operator=(const ExpectedFault&) = delete;

  int count() const;  // so far
};
