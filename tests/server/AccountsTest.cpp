#include "../TemporaryFolder.h"
#include "Device.h"
#include "GameServer.h"

#include <fstream>
#include <gtest/gtest.h>

namespace fs = std::filesystem;

namespace {

class AccountsTest : public testing::Test {
protected:
    const TemporaryFolder folder;
    const fs::path& home = folder.path;
    const fs::path file = home / "accounts.json";
};

} // namespace

TEST_F(AccountsTest, CountOnFromTheGreatestNumbersOfADamagedFile)
{
    std::ofstream(file) << R"({"lastId":2147483647,"accounts":[{"id":"1","device":"ada","level":2147483647,
        "growth":2147483647,"win":2147483647,"gold":9223372036854775807,"checkedInLast":2147483647,
        "lotsWon":[{"day":1,"place":1,"amount":2147483647}]}]})";
    Accounts accounts(home);
    Account& ada = accounts.ofDevice("ada");
    ada.grow(10);
    ada.countMatch(GameType::Ludo, true);
    ada.gold += 1000;
    ada.prizes.checkIn();
    EXPECT_GT(++ada.win, 0);
    EXPECT_GT(ada.gold, 1000);
    ada.lots.win({.day = 1, .place = 0, .amount = 10});
    EXPECT_GT(ada.lots.allPrizes()[0].amount + ada.lots.allPrizes()[1].amount, 0);
    EXPECT_GT(std::stoi(accounts.ofDevice("ben").id), 0);
}

// A few bytes of a packed request may name the same friend a hundred thousand times.
TEST_F(AccountsTest, OfFriendsAreFoundOnce)
{
    Accounts accounts(home);
    for (const char* device : {"ada", "ben"})
        accounts.ofDevice(device).faceBookId = device;
    accounts.ofDevice("cleo");
    EXPECT_EQ(accounts.findFacebook(std::vector<std::string>{"ben", "ben", "", "dan"}),
        std::vector{&accounts.ofDevice("ben")});
}

TEST_F(AccountsTest, OfWhoHasOnlyLoggedInAreForgotten)
{
    {
        GameServer server{Tables(TABLES_FOLDER), home, 1};
        for (const char* id : {"ada", "ben"}) {
            Client client;
            client.write = [](const std::string&) {};
            Device device(id);
            device.send = [&](const std::string& frame) { server.receive(client, frame); };
            device.login();
            device.ask(8000);
            if (device.id == "ben")
                device.ask(1001);
            server.disconnect(client);
        }
    }
    const Accounts accounts(home);
    EXPECT_FALSE(accounts.knows("ada"));
    EXPECT_TRUE(accounts.knows("ben"));
}

// The device forgets a game with the answer, and reports it again when none has come: perhaps to a server
// that has started anew.
TEST_F(AccountsTest, CountEachGameOnceWhateverEnds)
{
    constexpr int64_t endless = INT64_MAX; // from a tampered game
    int wins = 0;
    for (const auto& [id, isNew] : std::initializer_list<std::pair<int64_t, bool>>{{0, true}, {0, true},
             {7, true}, {7, false}, {6, false}, {endless, true}, {8, true}, {8, false}}) {
        GameServer server{Tables(TABLES_FOLDER), home, 1};
        Client client;
        Device device("ada");
        client.write = [&](const std::string& message) { device.receive(message); };
        device.send = [&](const std::string& frame) { server.receive(client, frame); };
        device.login();
        device.ask(1007, Record().set("value", 1).set("playerCount", 2).set("id", id));
        EXPECT_EQ(device.last(1007).code, 1);
        wins += isNew;
        EXPECT_EQ(Accounts(home).ofDevice("ada").win, wins) << id;
    }
}

TEST_F(AccountsTest, AreNeverReplacedWhenTheyCannotBeRead)
{
    fs::create_symlink("/proc/self/mem", file); // whoever reads its start gets an error, root too
    EXPECT_ANY_THROW(Accounts{home});
    EXPECT_TRUE(fs::is_symlink(file));
}

TEST_F(AccountsTest, AreWrittenAnewOnlyWhenOneHasChanged)
{
    const auto isSaved = [&](Accounts& accounts) {
        fs::remove(file);
        accounts.save();
        return fs::exists(file);
    };
    Accounts accounts(home);
    Account& ada = accounts.ofDevice("ada");
    for (Account* player : {&ada, &accounts.ofDevice("ben")})
        player->isWorthKeeping = true;
    EXPECT_TRUE(isSaved(accounts));
    EXPECT_FALSE(isSaved(accounts));
    accounts.find(ada.id);
    EXPECT_FALSE(isSaved(accounts)) << "only looked at";
    accounts.find(ada.id)->gold = 7;
    EXPECT_TRUE(isSaved(accounts));
    EXPECT_EQ(Accounts(home).find(ada.id)->gold, 7);
    EXPECT_EQ(Accounts(home).all().size(), 2u);
}
