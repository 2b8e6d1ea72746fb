// The debug log: plain lines. Passwords, login codes, receipts and private texts never go into it.
#pragma once
#include <deque>
#include <string>
#include <string_view>

void log_line(std::string_view line);

// The last few hundred lines, oldest first; for tests.
const std::deque<std::string>& logged();
