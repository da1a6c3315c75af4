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
    std::atomic<long> begun = 0;
    std::atomic<long> written = 0;
};

// Loads what the last life left and saves state after state, each with a record and a setting, until it is
// killed.
[[noreturn]] void saveWithoutPause(Progress& progress)
{
    auto* manager = FileDataManager::getInstance();
    manager->initAllData();
    for (long state = progress.written + 1;; ++state) {
        progress.begun = state;
        auto user = GDUserData::createInstance();
        user->setGold(state);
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
    void* shared = mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto& progress = *new (shared) Progress;
    std::mt19937 chance(1);
    ship("data/AllFileInfo.json", "{}");

    for (int life = 0; life < 200; ++life) {
        const pid_t child = fork();
        if (child == 0)
            saveWithoutPause(progress);
        std::this_thread::sleep_for(std::chrono::microseconds(1000 + chance() % 20'000));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        if (progress.begun == 0)
            continue; // killed before it had saved anything

        rapidjson::Document user, settings;
        const std::string userText = stored("data/GDUserData.json");
        const std::string settingsText = stored("data/DizivadDictionary_List.json");
        if (progress.written > 0 || !userText.empty()) {
            ASSERT_TRUE(json::parse(user, userText));
            EXPECT_GE(json::getInt64(user, "gold"), progress.written);
            EXPECT_LE(json::getInt64(user, "gold"), progress.begun);
        }
        if (progress.written > 0) {
            ASSERT_TRUE(json::parse(settings, settingsText));
            const long state = std::atol(json::getText(settings["data"][0], "value").c_str());
            EXPECT_GE(state, progress.written);
            EXPECT_LE(state, progress.begun);
        }
    }
    EXPECT_GT(progress.written, 200);
    munmap(shared, sizeof(Progress));
}
