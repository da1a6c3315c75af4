/*
 * Gives each sound an id and lets a timer on the stage's clock decide when it ends; the device
 * only makes it audible. `play` finds the file, asks the group, takes a channel and puts a `Voice`
 * into the map under a new id. The other calls look the id up there and do nothing when it has
 * gone. A voice leaves the map through `finish`, which tells the handler, through `stop`, which
 * doesn't, or when the stage closes.
 */
#include "sound/Sound.h"

#include "files/Files.h"
#include "sound/Device.h"
#include "stage/Stage.h"
#include "stage/Timers.h"

#include <algorithm>
#include <map>
#include <vector>
#include <vorbis/vorbisfile.h>

namespace engine::sound {

namespace {

// One sound from its start to its end. Its timer tells the end, since the device may be closed, or slower.
struct Voice : Ref {
    std::string file;
    std::string group;
    // Also `silent` once another voice has been given the same channel.
    int channel = device::silent;
    float seconds = 0; // still to go when it was last resumed; 0 = it loops
    double resumed = 0;
    bool paused = false;
    std::function<void(int, const std::string&)> finished;
};

struct Voices {
    std::map<int, RefPtr<Voice>> byId;
    std::map<std::string, double, std::less<>> lastStart; // of each group
    std::map<std::string, float> lengths; // of the files that have sounded
    int lastId = 0;
};

Voices& voices()
{
    static Voices all;
    // A static, so the first call registers the handler and later ones don't.
    static bool closes = [] {
        Stage::onClose([] {
            all = {};
            device::close();
        });
        return true;
    }();
    (void)closes;
    return all;
}

double now() { return Stage::get().time(); }

float readLength(const std::string& path)
{
    OggVorbis_File sound;
    if (ov_fopen(path.c_str(), &sound) != 0)
        return 0;
    const double seconds = ov_time_total(&sound, -1);
    ov_clear(&sound);
    return std::max(float(seconds), 0.0f);
}

// A file that can't be read is remembered as 0 and not opened again.
float length(const std::string& path)
{
    const auto [known, isNew] = voices().lengths.try_emplace(path);
    if (isNew)
        known->second = readLength(path);
    return known->second;
}

// Paused voices count too, since they stay in the map. With the default delay, two starts at the
// same clock reading are refused, as 0 is less than 0.000001.
bool groupAllows(const Group& group)
{
    const auto& byId = voices().byId;
    const auto& lastStart = voices().lastStart;
    int sounding = 0;
    for (const auto& [id, voice] : byId)
        sounding += voice->group == group.name;
    auto last = lastStart.find(group.name);
    return sounding < group.most && (last == lastStart.end() || now() - last->second >= group.leastDelay);
}

void finish(int id)
{
    // Held beyond the erase for the handler, which finds the id already gone and may start another
    // sound.
    RefPtr<Voice> voice = voices().byId[id];
    voices().byId.erase(id);
    if (voice->finished)
        voice->finished(id, voice->file);
}

void run(int id, Voice& voice)
{
    voice.resumed = now();
    if (voice.seconds > 0)
        timers::once(&voice, "end", voice.seconds, [id] { finish(id); });
}

Voice* find(int id)
{
    auto voice = voices().byId.find(id);
    return voice == voices().byId.end() ? nullptr : voice->second.get();
}

// A copy, because `stop` erases from the map while `stopAll` goes through the ids.
std::vector<int> ids()
{
    std::vector<int> all;
    for (const auto& [id, voice] : voices().byId)
        all.push_back(id);
    return all;
}

} // namespace

bool openDevice()
{
    voices(); // so that the stage's end closes it
    return device::open();
}

int play(std::string_view file, bool loop, float volume, const Group* group)
{
    auto path = files::find(file);
    if (path.empty() || (group && !groupAllows(*group)))
        return none;
    RefPtr<Voice> voice = new Voice;
    voice->file = file;
    // At least one frame, since 0 would mean a loop and set no timer.
    if (!loop)
        voice->seconds = std::max(length(path), Stage::frame);
    if (group) {
        voice->group = group->name;
        voices().lastStart[group->name] = now();
    }
    voice->channel = device::play(path, loop, volume);
    // Has to come before the new voice is in the map, or that would lose its own channel. An older
    // voice that kept the number would stop or pause the new sound.
    for (const auto& [id, other] : voices().byId) // its sound has ended when the stage's clock is late
        if (other->channel == voice->channel)
            other->channel = device::silent;
    int id = ++voices().lastId;
    voices().byId[id] = voice;
    run(id, *voice);
    return id;
}

void preload(const std::vector<std::string>& files)
{
    std::vector<std::string> paths;
    for (const std::string& file : files)
        if (std::string path = files::find(file); !path.empty())
            paths.push_back(std::move(path));
    device::preload(paths);
}

void stop(int id)
{
    if (auto* voice = find(id)) {
        device::stop(voice->channel);
        voices().byId.erase(id);
    }
}

void pause(int id)
{
    auto* voice = find(id);
    if (!voice || voice->paused)
        return;
    voice->paused = true;
    device::pause(voice->channel);
    if (voice->seconds > 0) {
        // With 2 s to go at clock time 10, a pause at 10.5 leaves 1.5. It stays above 0, which
        // would turn the sound into a loop.
        voice->seconds = std::max(voice->seconds - float(now() - voice->resumed), Stage::frame);
        timers::cancel(voice, "end");
    }
}

void resume(int id)
{
    auto* voice = find(id);
    if (!voice || !voice->paused)
        return;
    voice->paused = false;
    device::resume(voice->channel);
    run(id, *voice);
}

void setVolume(int id, float volume)
{
    if (auto* voice = find(id))
        device::setVolume(voice->channel, volume);
}

bool isPlaying(int id)
{
    auto* voice = find(id);
    return voice && !voice->paused;
}

void onFinished(int id, std::function<void(int id, const std::string& file)> handler)
{
    // Replaces an earlier handler. A loop has no timer and so never calls it.
    if (auto* voice = find(id))
        voice->finished = std::move(handler);
}

void stopAll()
{
    for (int id : ids())
        stop(id);
}

void pauseAll()
{
    for (int id : ids())
        pause(id);
}

void resumeAll()
{
    for (int id : ids())
        resume(id);
}

} // namespace engine::sound
