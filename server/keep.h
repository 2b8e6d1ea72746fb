// The world on disk: one file, world.json, that is whole at every moment.
#pragma once
#include <filesystem>
#include <optional>

#include "server/world.h"

namespace server {

std::optional<World> read_world(const std::filesystem::path& folder);  // none yet: empty. Throws when it is damaged
void keep(const World& world, const std::filesystem::path& folder);    // throws when it cannot be written

}  // namespace server
