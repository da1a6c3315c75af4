// What the build with sanitizers must know of the libraries. Other builds never call these.

// Their threads' storage misleads the search for leaks.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }

// What these keep until the end is no leak of ours.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:libjvm.so\nleak:libfontconfig.so\nleak:libgallium\n";
}
