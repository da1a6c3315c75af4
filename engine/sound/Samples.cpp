/*
 * Keeps one future for each path: whoever asks first decodes the file on their own thread, and
 * others wait for the same result. The background thread works on copies of the futures and leaves
 * the map alone.
 */
#include "sound/Samples.h"

#include "base/Log.h"

#include <SDL_mixer.h>
#include <future>
#include <map>
#include <memory>

namespace engine::sound::samples {

namespace {

using Chunk = std::unique_ptr<Mix_Chunk, void (*)(Mix_Chunk*)>;

Chunk read(const std::string& path)
{
    Chunk chunk(Mix_LoadWAV(path.c_str()), Mix_FreeChunk);
    // The empty chunk stays in the map, so a failure is logged once and not tried again.
    if (!chunk)
        log("%s: no sound: %s", path.c_str(), Mix_GetError());
    return chunk;
}

std::map<std::string, std::shared_future<Chunk>>& chunks()
{
    static std::map<std::string, std::shared_future<Chunk>> known;
    return known;
}

std::shared_future<Chunk> chunk(const std::string& path)
{
    auto [known, isNew] = chunks().try_emplace(path);
    if (isNew)
        known->second = std::async(std::launch::deferred, read, path);
    return known->second;
}

std::future<void> preloading;

} // namespace

Mix_Chunk* of(const std::string& path) { return chunk(path).get().get(); }

void preload(const std::vector<std::string>& paths)
{
    std::vector<std::shared_future<Chunk>> unread;
    for (const std::string& path : paths)
        if (!chunks().contains(path))
            unread.push_back(chunk(path));
    if (!unread.empty())
        preloading = std::async(std::launch::async, [unread] {
            for (const auto& sound : unread)
                sound.wait();
        });
}

void clear()
{
    // Waits for the background thread, so that it decodes nothing more while the chunks are freed.
    preloading = {};
    chunks().clear();
}

} // namespace engine::sound::samples
