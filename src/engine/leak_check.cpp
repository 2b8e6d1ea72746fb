// Helps the leak check. It can only name what the graphics driver holds while the driver stays loaded, and the
// desktop's message bus never gives back its last buffer.
#if defined(__SANITIZE_ADDRESS__)
#include <dlfcn.h>
#include <sanitizer/lsan_interface.h>

extern "C" int dlclose(void*) noexcept { return 0; }
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1"; }
#endif
