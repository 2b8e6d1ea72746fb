// What fails in one layer must not take the rest of the frame with it: the boxes, the requests and the way out.
#pragma once
#include <functional>
#include <string_view>

bool safely(std::string_view name, const std::function<void()>& act);  // false after a fault, which is reported
