#include "LibZelkor/Util/Installation.h"
#include "VideoStandIn.h"
#include "base/Log.h"
#include "base/Program.h"
#include "files/Files.h"
#include "java/JavaBridge.h"

#include <SDL.h>

// What the program does for Desktop.java.
#define DESKTOP(type, name) extern "C" JNIEXPORT type JNICALL Java_com_zelkor_service_Desktop_##name

using namespace engine;

// Tells the Java machine that this library's functions are in the program itself.
extern "C" JNIEXPORT jint JNICALL JNI_OnLoad_rollmarch(JavaVM*, void*) { return JNI_VERSION_1_8; }

namespace {
bool hasDisplay()
{
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "offscreen";
}
} // namespace

DESKTOP(jstring, playerFolder)(JNIEnv* env, jclass) { return java::toJava(env, files::writableFolder()); }
DESKTOP(jstring, installationId)(JNIEnv* env, jclass) { return java::toJava(env, installationId()); }
DESKTOP(void, endProgram)(JNIEnv*, jclass) { endProgram(); }
DESKTOP(void, log)(JNIEnv* env, jclass, jstring line) { log("%s", java::toText(env, line).c_str()); }
DESKTOP(void, playVideo)(JNIEnv* env, jclass, jint type, jstring placement)
{
    playVideo(type, java::toText(env, placement));
}
DESKTOP(void, copy)(JNIEnv* env, jclass, jstring text)
{
    SDL_SetClipboardText(java::toText(env, text).c_str());
}
DESKTOP(void, open)(JNIEnv* env, jclass, jstring address)
{
    const std::string url = java::toText(env, address);
    if (hasDisplay())
        SDL_OpenURL(url.c_str());
    else
        log("A browser would open %s", url.c_str());
}
