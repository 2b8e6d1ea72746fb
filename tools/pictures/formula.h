// Fills in what stands in braces in a source text: "{w - 4}", "{pick(n, 'gold', 'silver')}", "{metal|gold}".
#pragma once
#include <map>
#include <string>
#include <string_view>

using Values = std::map<std::string, std::string, std::less<>>;

// A name without a value is an error, unless a default follows it: "{name|default}". Numbers know + - * / and
// brackets; texts stand in single quotes. pick(n, a, b, ...) is its n-th choice, and cycle the same,
// going round; if(x, a, b) is b for an x of 0 or "",
// and two(n) writes a number with two digits.
std::string fill_in(std::string_view text, const Values& values);
