#include "engine/platform/memory.h"

#include <cstdlib>  // tells which C library this is

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace {

int frames_left = 0;  // until it is given back

}  // namespace

void Memory::start() {
#ifdef __GLIBC__
  // A driver that draws in software takes megabytes for every call and returns them. Giving those back to the system
  // each time took more than half of a frame. Blocks as large as a picture of the screen do go back at once.
  mallopt(M_TRIM_THRESHOLD, 24 << 20);
  mallopt(M_TOP_PAD, 8 << 20);
  mallopt(M_MMAP_THRESHOLD, 3 << 20);
  mallopt(M_ARENA_MAX, 1);  // or each thread would keep as much for itself
#endif
}

void Memory::give_back_soon() { frames_left = 2; }

void Memory::end_frame() {
  if (frames_left == 0 || --frames_left > 0) return;
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}
