#if __has_feature(address_sanitizer)
// The graphics driver holds memory until the program ends. Were it unloaded before, that memory would count as lost.
extern "C" int dlclose(void*) { return 0; }
#endif
