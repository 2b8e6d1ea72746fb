// What cannot be drawn must not take the rest of the pass with it: the boxes, the requests and the way out.
#pragma once
#include <functional>
#include <string_view>

bool draw_safely(std::string_view name, const std::function<void()>& draw);  // false after a fault, which is reported
