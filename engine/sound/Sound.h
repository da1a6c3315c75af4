#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Effects and music. Sounds take their time by the stage's clock, whether or not anybody hears them.
namespace engine::sound {

constexpr int none = -1;

// Until the program has opened the device, and where there is none, everything is silent and nothing fails.
bool openDevice();

// How many of a group may sound at once, and how close together they may start.
struct Group {
    std::string name;
    int most = 8;
    float leastDelay = 0.000001f;
};

// An id, or `none` when the file is missing or the group refuses. Music is a looping sound without a group.
int play(std::string_view file, bool loop = false, float volume = 1, const Group* group = nullptr);
void preload(const std::vector<std::string>& files); // beside the game, which else waits for the decoder
void stop(int id);
void pause(int id);
void resume(int id);
void setVolume(int id, float volume);
bool isPlaying(int id);
// For sounds that end by themselves, not for stopped ones.
void onFinished(int id, std::function<void(int id, const std::string& file)> handler);

void stopAll();
void pauseAll();
void resumeAll();

} // namespace engine::sound
