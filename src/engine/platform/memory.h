// Memory that the game has freed stays with it until it is given back to the system. That takes some milliseconds, and
// more to get it again, so it is done only where much has been freed.
#pragma once

namespace Memory {
void start();
void give_back_soon();  // after a few frames, when the graphics have let go of their part too
void end_frame();
}  // namespace Memory
