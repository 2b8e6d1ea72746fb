// A form is a text with marks in braces, as the tables of texts hold it. Filling it puts the values in:
//   {1} .. {15}              a field, as the caller gave it
//   {y} {r} {g} {d}          what follows is yellow, red, green, in the default colour
//   {stallion} {mare}        what follows is in the colour of stallions, of mares
//   {Horse_Meter}            this label; {gHorseAddSpaceGold}: this price
//   {ChampTitle:4}           an element; {ChampTitle:#1}: the one whose number is in field 1
//   {?1>0|...} {?1!=0|...}   this part only if field 1 is a number above 0, other than 0
//   {?4|...}                 this part only if field 4 is not empty
//   {=5|1:a|2:b|:c}          a if field 5 is 1, b if it is 2, else c
//   {!1:1..25}               no text at all unless field 1 is a number from 1 to 25
#pragma once
#include <optional>
#include <span>
#include <string>
#include <string_view>

// A field past the end is empty. An unknown mark throws.
std::optional<std::string> fill_form(std::string_view form, std::span<const std::string> fields = {});
