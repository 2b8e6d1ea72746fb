// A horse's ancestors. Those that no player has bred follow from the seed: horses of one kind have the same.
#pragma once
#include "server/replies.h"

namespace server {

void add_pedigree(Record& reply, const World& world, const Horse& horse);  // its 34 fields

}  // namespace server
