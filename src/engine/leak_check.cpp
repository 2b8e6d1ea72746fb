// Keeps the graphics driver loaded until the end, so that the leak check can name what it holds.
#if defined(__SANITIZE_ADDRESS__)
extern "C" int dlclose(void*) { return 0; }
#endif
