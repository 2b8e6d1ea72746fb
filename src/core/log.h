// The debug log: plain lines. Passwords, login codes, receipts and private texts never go into it.
#pragma once
#include <string>
#include <string_view>
#include <vector>

void log(std::string_view line);

// The last few hundred lines, oldest first; for tests and for the gallery.
const std::vector<std::string>& logged();
