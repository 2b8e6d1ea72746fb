// Contact sheets: all pictures of a family on one PNG, with their names.
#pragma once
#include <filesystem>
#include <span>
#include <string_view>

#include "source.h"

// zoom 1 shows them pixel by pixel. Those wider than the sheet are made smaller. "only" keeps the pictures whose family
// or name holds it.
void write_sheets(const std::filesystem::path& folder, std::span<const Picture> pictures, double zoom,
                  std::string_view only);
