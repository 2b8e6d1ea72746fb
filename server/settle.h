// How time passes. There is no thread for it: before each answer the world catches up, oldest thing first, so that one
// jump of the clock gives the same world as many small ones.
#pragma once
#include "server/world.h"

namespace server {

// Closes entries, carries out what is due, and awards the championships. A time that is past does nothing.
void settle(World& world, Seconds now);

void in_a_minute(World& world, Due due);  // a computer trainer will do this

}  // namespace server
