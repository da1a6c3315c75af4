/*
 * Checks who may share what on one machine: each running program has a player's folder to itself,
 * while all of them meet at one server. A `Home` or a `ServerProcess` holds its claim as long as
 * the object lives, so the tests open and reset them in a deliberate order, and `reset` stands for
 * a program that ends.
 */
#include "Home.h"

#include "LibZelkor/Engine.h"
#include "ServerProcess.h"
#include "StageTest.h"
#include "files/Files.h"

#include <memory>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

class HomeTest : public StageTest {
protected:
    // Homes without a name then land in the test's own folder instead of the user's data.
    HomeTest() { setenv("XDG_DATA_HOME", writableFolder().c_str(), 1); }

    static std::unique_ptr<Home> open(const std::string& name = "")
    {
        return std::make_unique<Home>(name, false, "");
    }
};

} // namespace

TEST_F(HomeTest, ASecondProgramIsForAnotherPlayerTheSameOneEachTime)
{
    const auto first = open();
    auto second = open();
    const auto folder = second->folder();
    EXPECT_NE(folder, first->folder());
    EXPECT_EQ(second->serverFolder(), first->serverFolder()) << "they could not meet";
    second.reset();
    // The first home is still held, so the freed second place is the one to be found again. Naming
    // a folder in use is refused rather than moved elsewhere.
    EXPECT_EQ(open()->folder(), folder);
    EXPECT_THROW(open(first->folder()), std::invalid_argument);
}

TEST_F(HomeTest, WhatEarlierVersionsLeftOpenIsClosedToOthers)
{
    const std::string folder = writableFolder() + "home/";
    files::write(folder + "device-id.txt", "secret");
    files::write(folder + "data/settings", "secret");
    for (const char* name : {"device-id.txt", "data"})
        fs::permissions(folder + name, fs::perms(0755));
    open(folder);
    for (const char* name : {"device-id.txt", "data"})
        EXPECT_EQ(fs::status(folder + name).permissions(), fs::perms::owner_all) << name;
}

TEST_F(HomeTest, TheServerLivesAsLongAsAnybodyPlays)
{
    const auto join = [this] {
        return std::make_unique<ServerProcess>(
            SERVER_PROGRAM, writableFolder() + "server", files::packageFolder() + "data", 1);
    };
    auto first = join(), second = join();
    const std::string url = first->mainUrl();
    EXPECT_EQ(second->mainUrl(), url);
    const std::string another = "'" SERVER_PROGRAM "' --with-parent < /dev/null --data '"
        + files::packageFolder() + "data' --home '" + writableFolder() + "server'";
    // `std::system` returns a wait status, from which the exit code has to be unpacked.
    EXPECT_EQ(WEXITSTATUS(std::system(another.c_str())), 1) << "both would write the same accounts";
    first.reset();
    // The one that started the server has left, but the second still holds it. The object made
    // here ends with the statement.
    EXPECT_EQ(join()->mainUrl(), url);
    second.reset();
    EXPECT_NE(join()->mainUrl(), url) << "a new one takes another port";
}
