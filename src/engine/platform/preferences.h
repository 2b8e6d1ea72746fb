// The platform's own store of preferences: texts by name.
#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Preferences {
void open(std::string_view folder);
std::string get(std::string_view key, std::string_view otherwise = "");
void set(std::string_view key, std::string_view text);
bool has(std::string_view key);
std::vector<std::string> keys();
void remove(std::string_view key);
void remove_all();
bool save();  // false when it could not
}  // namespace Preferences
