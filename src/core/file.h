// Files that must not be lost: whenever the program ends, the old or the new contents are there, and whole.
#pragma once
#include <string>
#include <string_view>

bool replace_file(const std::string& path, std::string_view contents);  // only its owner can read it
