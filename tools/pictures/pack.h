// Keeps the file of all pictures up to date: only those whose source changed are drawn again.
#pragma once
#include <filesystem>
#include <span>
#include <string>

#include "source.h"

// Returns how many pictures were drawn.
int update_pack(const std::filesystem::path& pack, std::span<const Picture> pictures);
