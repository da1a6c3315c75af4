/*
 * Kills a process in the middle of saving, 200 times over, and checks that its files are whole and
 * no older than the last finished save. The child saves numbered states and notes its progress in
 * memory shared with the parent, which compares the files with it. Each child loads what the one
 * before has left.
 */
#include "Data/GDUserData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/StoreTest.h"
#include "files/Json.h"

#include <atomic>
#include <csignal>
#include <random>
#include <sys/mman.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

// Seen by both processes: which state was last begun and which was last written.
struct Progress {
    // Raised before a state is saved, while `written` follows after both files, so it is at most
    // one ahead.
    std::atomic<long> begun = 0;
    std::atomic<long> written = 0;
};

// Loads what the last life left and saves state after state, each a record and a setting, until killed.
[[noreturn]] void saveWithoutPause(Progress& progress)
{
    auto* manager = FileDataManager::getInstance();
    manager->initAllData();
    for (long state = progress.written + 1;; ++state) {
        progress.begun = state;
        auto user = GDUserData::createInstance();
        user->setGold(state);
        // The length jumps from state to state, 7919 for state 1 and 5433 for state 7, so a
        // shorter text written over a longer one would leave a tail that breaks the JSON.
        user->setFbName(std::string(std::size_t(state * 7919 % 50'000), 'x'));
        manager->insertData(GDUserData::CLAZZ, user, MyDataType::Single, true);
        manager->setInteger64ForKey("state", state, true);
        progress.written = state;
    }
}

} // namespace

class KilledWhileSaving : public StoreTest { };

TEST_F(KilledWhileSaving, HoldsTheLastStateOrTheOneBefore)
{
    // Shared memory stays common after the fork; in ordinary memory the child would count in a
    // copy of its own.
    void* shared = mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto& progress = *new (shared) Progress;
    std::mt19937 chance(1);
    ship("data/AllFileInfo.json", "{}");

    for (int life = 0; life < 200; ++life) {
        const long before = progress.written;
        const pid_t child = fork();
        // Never returns, so the child cannot run on into the checks.
        if (child == 0)
            saveWithoutPause(progress);
        // Waits for one finished state, so both files exist, and gives up if the child has ended.
        while (progress.written == before && waitpid(child, nullptr, WNOHANG) == 0)
            std::this_thread::sleep_for(std::chrono::microseconds(100));
        // Up to ten milliseconds more, so the kill strikes at varying points of a save.
        std::this_thread::sleep_for(std::chrono::microseconds(chance() % 10'000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        ASSERT_GT(progress.written, before) << "it has ended by itself";

        rapidjson::Document user, settings;
        ASSERT_TRUE(json::parse(user, stored("data/GDUserData.json")));
        EXPECT_GE(json::getInt64(user, "gold"), progress.written);
        EXPECT_LE(json::getInt64(user, "gold"), progress.begun);
        ASSERT_TRUE(json::parse(settings, stored("data/DizivadDictionary_List.json")));
        const long state = std::atol(json::getText(settings["data"][0], "value").c_str());
        EXPECT_GE(state, progress.written);
        EXPECT_LE(state, progress.begun);
    }
    munmap(shared, sizeof(Progress));
}
