// The world on disk: one file, world.json, that is whole at every moment.
#pragma once
#include <filesystem>
#include <optional>

#include "server/world.h"

namespace server {

std::optional<World> read_world(const std::filesystem::path& folder);  // none yet: empty. Throws when it is damaged
void keep(const World& world, const std::filesystem::path& folder);    // throws when it cannot be written

// Keeps it unless only its clock has moved: the next start settles it up to the same state.
void keep_changes(World& world, const World& before, const std::filesystem::path& folder);

}  // namespace server
