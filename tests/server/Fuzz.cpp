#include "Script.h"

#include <cstddef>
#include <cstdint>

// rollmarch-server-fuzz CORPUS -dict=requests.dict looks for scripts that the server does not survive.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* bytes, size_t count)
{
    playScript({reinterpret_cast<const char*>(bytes), count});
    return 0;
}
