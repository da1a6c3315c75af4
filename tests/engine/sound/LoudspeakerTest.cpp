/*
 * Sends the sound through SDL's disk driver, so that a test can read as samples what a loudspeaker
 * would get. The fixture writes a constant tone and chooses the driver; each test then opens the
 * device, and listen() waits for more output and returns all of it since the start. As this
 * follows the device, the tests wait in real time and do not step the stage.
 */
#include "sound/Sound.h"

#include "StageTest.h"
#include "files/Files.h"

#include <SDL_mixer.h>
#include <SDL_timer.h>
#include <filesystem>
#include <fstream>

using namespace engine;

// Hears what a loudspeaker would play, in a file. The sound is one long push: whatever cuts it off makes a
// jump.
class LoudspeakerTest : public StageTest {
protected:
    static constexpr int push = 10000;
    static constexpr const char* sound = "push.wav";
    static constexpr const char* tap = "soundeffect_ogg/yx_Button.ogg"; // a fifth of a second

    LoudspeakerTest()
    {
        std::filesystem::create_directories(writableFolder() + "Resources");
        // 88200 samples in two channels make one second at 44100.
        const std::vector<std::int16_t> samples(88200, push);
        const std::uint32_t size = std::uint32_t(samples.size() * sizeof samples[0]);
        std::ofstream out(writableFolder() + "Resources/" + sound, std::ios::binary);
        const auto write = [&](std::uint32_t number) { out.write(reinterpret_cast<char*>(&number), 4); };
        out << "RIFF";
        // A RIFF size leaves out its own first 8 bytes: 4 for "WAVE", 24 for the format and 8 for
        // the data's head make 36.
        write(size + 36);
        out << "WAVEfmt ";
        // Two numbers hold a pair of 16-bit fields each, the lower half first in the file: format
        // 1 with 2 channels, and 4 bytes per frame with 16 bits.
        for (const std::uint32_t number : {16u, 0x2'0001u, 44100u, 44100u * 4, 0x10'0004u}) // stereo, 16 bits
            write(number);
        out << "data";
        write(size);
        out.write(reinterpret_cast<const char*>(samples.data()), size);

        // SDL reads these when the device is opened, so they must be set before openDevice().
        SDL_setenv("SDL_AUDIODRIVER", "disk", true);
        SDL_setenv("SDL_DISKAUDIOFILE", m_heard.c_str(), true);
        SDL_setenv("SDL_DISKAUDIODELAY", "1", true);
    }

    // All that was heard up to a fifth of a second from now.
    std::vector<std::int16_t> listen() const
    {
        // A fifth of a second is 44100 * 4 / 5 = 35280 bytes, with 4 bytes for both channels.
        const auto enough = std::filesystem::file_size(m_heard) + 44100 * 4 / 5;
        while (std::filesystem::file_size(m_heard) < enough)
            SDL_Delay(1);
        std::vector<std::int16_t> samples(enough / sizeof(std::int16_t));
        std::ifstream(m_heard, std::ios::binary)
            .read(reinterpret_cast<char*>(samples.data()), std::streamsize(enough));
        return samples;
    }

private:
    const std::string m_heard = writableFolder() + "heard.raw";
};

TEST_F(LoudspeakerTest, cutsNothingOffAndLosesNothing)
{
    ASSERT_TRUE(sound::openDevice());
    sound::preload({sound});
    const int id = sound::play(sound, true);
    EXPECT_EQ(listen().back(), push);
    sound::pause(id);
    EXPECT_EQ(listen().back(), 0);
    sound::resume(id);
    EXPECT_EQ(listen().back(), push);
    sound::stop(id);
    const int again = sound::play(sound, true);
    EXPECT_EQ(listen().back(), push);
    sound::pause(again);
    sound::stop(again);
    const auto heard = listen();
    EXPECT_EQ(heard.back(), 0);
    int highestStep = 0;
    for (std::size_t i = 1; i < heard.size(); ++i)
        highestStep = std::max(highestStep, std::abs(heard[i] - heard[i - 1]));
    // A hard cut would jump by 10000 at once. A fade spreads this over many samples, and each step
    // has to stay under 100.
    EXPECT_LT(highestStep, push / 100);
}

TEST_F(LoudspeakerTest, playsALoopAsItIsWrittenAndWithoutASeam)
{
    ASSERT_TRUE(sound::openDevice());
    sound::play(tap, true);
    listen();
    const auto heard = listen();
    // Mix_LoadWAV converts to the format of the open device, which makes its samples comparable
    // with those heard.
    const std::unique_ptr<Mix_Chunk, void (*)(Mix_Chunk*)> tune(
        Mix_LoadWAV(files::find(tap).c_str()), Mix_FreeChunk);
    ASSERT_TRUE(tune);
    const std::span written(reinterpret_cast<const std::int16_t*>(tune->abuf), tune->alen / 2);
    constexpr std::size_t buffer = 2048, fade = 2646;
    std::size_t start = 0;
    while (start < heard.size() && !heard[start])
        ++start;
    // The tune may begin with zeros of its own, so the first sample that is not zero can be late.
    // Going back to the start of its buffer finds the true beginning: 5000 becomes 4096.
    start -= start % buffer;
    // Makes sure that the comparison runs over the seam at least once.
    ASSERT_GT(heard.size(), start + written.size());
    // The tune repeats without a gap, and only its first 2646 samples are faded in, by (i + 1) /
    // 2646.
    for (std::size_t i = 0; start + i < heard.size(); ++i)
        ASSERT_EQ(heard[start + i], written[i % written.size()] * int(std::min(i + 1, fade)) / int(fade))
            << i;
}

TEST_F(LoudspeakerTest, keepsASoundWhenAnEarlierOneOfItsChannelIsStopped)
{
    ASSERT_TRUE(sound::openDevice());
    const int ended = sound::play(tap); // so far only the device knows
    listen();
    listen();
    sound::play(sound, true);
    // The old id must not reach the new sound, even if that now plays on the same channel.
    sound::stop(ended);
    EXPECT_EQ(listen().back(), push);
}
