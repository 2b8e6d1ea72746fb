// Helps the leak check. It can only name what the graphics driver holds while the driver stays loaded, and the
// desktop's message bus never gives back its last buffer.
#ifdef SANITIZED
#include <dlfcn.h>
#include <sanitizer/asan_interface.h>
#include <sanitizer/lsan_interface.h>

extern "C" int dlclose(void*) noexcept { return 0; }
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1"; }
// The check guesses the size of the driver's thread-local blocks from their address; a wrong guess crashes it.
// Of who allocated memory five callers are kept: with the usual 30, the tests that fork take notably longer.
// What is freed is watched until another megabyte is: with the usual 256, eight tests at once wait for new memory. Who
// hunts for a late use asks for more: ASAN_OPTIONS=quarantine_size_mb=256.
extern "C" const char* __asan_default_options() {
  return "intercept_tls_get_addr=0:handle_sigill=1:malloc_context_size=5:quarantine_size_mb=1";
}
#endif
