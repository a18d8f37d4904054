// What the system's graphics drivers keep until the end is no leak of the game's. Else a run whose tests all passed
// would fail.
extern "C" const char* __lsan_default_suppressions() { return "leak:libgallium"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }
