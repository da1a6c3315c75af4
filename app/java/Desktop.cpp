/*
 * The native half of Desktop.java: the macro builds the names by which the Java machine finds
 * these functions, and most of them just convert text and pass the call on. A purchase goes out
 * and back: offer puts the question to the player, and the answer returns to the Java class Store
 * with the same product and order. Without a display nobody could answer or read a page, so
 * hasDisplay picks a reply or a log line instead.
 */
#include "Game.h"
#include "LibZelkor/Util/Installation.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/UserDao.h"
#include "StoreStandIn.h"
#include "VideoStandIn.h"
#include "base/Log.h"
#include "base/Program.h"
#include "files/Files.h"
#include "java/JavaBridge.h"
#include "stage/Timers.h"

#include <SDL.h>
#include <algorithm>

// What the program does for Desktop.java.
#define DESKTOP(type, name) extern "C" JNIEXPORT type JNICALL Java_com_zelkor_service_Desktop_##name

using namespace engine;

// Tells the Java machine that this library's functions are in the program itself.
extern "C" JNIEXPORT jint JNICALL JNI_OnLoad_rollmarch(JavaVM*, void*) { return JNI_VERSION_1_8; }

namespace {
// The driver is null until SDL's video has started; that counts as no display too.
bool hasDisplay()
{
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "offscreen";
}

// Null when no row has this pay id.
const ShopInfo* itemOf(int product)
{
    const auto items = UserDao::getInstance()->getAllShopInfo();
    const auto item = std::ranges::find(items, product, [](const ShopInfo* row) { return row->getPayId(); });
    return item == items.end() ? nullptr : *item;
}

std::string describe(const ShopInfo& item)
{
    const std::string goods =
        item.getGold() ? StringUtil::formatIntComma(item.getGold()) + " coins" : "No ads";
    return goods + " for " + item.getMark() + " " + StringUtil::formatFloat(item.getPrice()) + "?";
}
} // namespace

DESKTOP(jstring, playerFolder)(JNIEnv* env, jclass) { return java::toJava(env, files::writableFolder()); }
DESKTOP(jstring, installationId)(JNIEnv* env, jclass) { return java::toJava(env, installationId()); }
DESKTOP(void, endProgram)(JNIEnv*, jclass) { endProgram(); }
// The line goes in as an argument, so a percent sign in it is not read as a format.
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

// --- The store

DESKTOP(void, leaveGame)(JNIEnv*, jclass) { game::toBackground(); }
DESKTOP(void, returnToGame)(JNIEnv*, jclass) { game::toForeground(); }
DESKTOP(jint, itemOf)(JNIEnv*, jclass, jint product)
{
    const ShopInfo* item = itemOf(product);
    return item ? item->getId() : 0;
}
DESKTOP(void, offer)(JNIEnv* env, jclass, jint product, jstring gameOrder)
{
    // The order is converted now and kept as a string, because env and the Java reference hold
    // only during this call, while the answer may come later.
    const auto answer = [product, order = java::toText(env, gameOrder)](const std::string& word) {
        java::callVoid("com/zelkor/service/Store", "decide", {product, order, word});
    };
    const ShopInfo* item = itemOf(product);
    if (item && hasDisplay())
        StoreStandIn::ask(describe(*item), answer);
    else
        answer("refused");
}
DESKTOP(void, answerLater)(JNIEnv*, jclass, jint order)
{
    constexpr float seconds = 10;
    // The order's number is part of the timer's name, as in "order 7", which tells waiting orders
    // apart.
    timers::once(UserDao::getInstance(), "order " + std::to_string(order), seconds,
        [order] { java::callVoid("com/zelkor/service/Store", "answer", {order}); });
}
