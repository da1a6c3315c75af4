/*
 * Checks what becomes of accounts on the disk: in a database, taken over from an older JSON file,
 * put aside when damaged, or kept back while nothing can be written. Most tests change something
 * through one Accounts or GameServer and then open a new Accounts on the same folder, so that they
 * see what has reached the disk and not what is in memory. Where it matters what a player is told,
 * a server and a device call each other directly, without a socket, and the device's list of heard
 * messages is compared with the disk.
 */
#include "../TemporaryFolder.h"
#include "Device.h"
#include "GameServer.h"

#include <csignal>
#include <fstream>
#include <gtest/gtest.h>
#include <iostream>
#include <sqlite3.h>
#include <sys/resource.h>

namespace fs = std::filesystem;

namespace {

// The order of the members matters: home refers into folder, and both paths are built from home.
// Each test gets a folder of its own.
class AccountsTest : public testing::Test {
protected:
    const TemporaryFolder folder;
    const fs::path& home = folder.path;
    const fs::path database = home / "accounts.db", file = home / "accounts.json"; // of an older server

    // Replaces the whole file with a single account, whose id is 100001 whatever the device.
    void writeFile(int lastId, const std::string& device, int gold)
    {
        std::ofstream(file) << R"({"lastId":)" << lastId << R"(,"accounts":[{"id":"100001","device":")"
                            << device << R"(","gold":)" << gold << "}]}";
    }
};

// A server, and a device at its line that hears what it is told at once.
struct Line {
    // Both directions have to be connected before the login, which already sends. The functions
    // hold this, so a Line must stay where it was made.
    explicit Line(const fs::path& home)
        : server(Tables(TABLES_FOLDER), home, 1)
    {
        client.write = [this](const std::string& message) { device.receive(message); };
        device.send = [this](const std::string& frame) { server.receive(client, frame); };
        device.login();
    }

    GameServer server;
    Client client;
    Device device{"ada"};
};

// No file gets longer than that.
class FullDisk {
public:
    explicit FullDisk(rlim_t longest = 0)
    {
        // The signal for a file that gets too long would end the program by default. When it is
        // ignored, the write fails with an error instead, as it does on a full disk.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before);
        // Only the soft limit is lowered. The hard one stays, so that the destructor may raise the
        // limit again without special rights.
        const rlimit full{longest, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk()
    {
        setrlimit(RLIMIT_FSIZE, &before);
        std::cerr.clear(); // it may be a file, too
    }

private:
    rlimit before;
};

// Inverts all bits of one byte, so the byte surely differs afterwards: 0x53 becomes 0xAC. A stream
// that is read and written needs the seek in between.
void flip(const fs::path& file, std::streamoff place)
{
    std::fstream bytes(file, std::ios::in | std::ios::out | std::ios::binary);
    const char old = char(bytes.seekg(place).get());
    bytes.seekp(place).put(char(~old));
}

} // namespace

TEST_F(AccountsTest, CountOnFromTheGreatestNumbersOfADamagedFile)
{
    // 2147483647 and 9223372036854775807 are the greatest numbers of 32 and 64 bits with a sign.
    // One more would overflow, so the accounts have to leave room above whatever they read.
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
    // The file's lastId is the greatest int already; stoi would throw if the next id were one
    // above it.
    EXPECT_GT(std::stoi(accounts.ofDevice("ben").id), 0);
}

// A few bytes of a packed request may name the same friend a hundred thousand times.
TEST_F(AccountsTest, OfFriendsAreFoundOnce)
{
    Accounts accounts(home);
    for (const char* device : {"ada", "ben"})
        accounts.ofDevice(device).faceBookId = device;
    // Has no faceBookId set, so the empty name in the question must not find this account.
    accounts.ofDevice("cleo");
    EXPECT_EQ(accounts.findFacebook(std::vector<std::string>{"ben", "ben", "", "dan"}),
        std::vector{&accounts.ofDevice("ben")});
}

TEST_F(AccountsTest, OfWhoHasOnlyLoggedInAreForgotten)
{
    {
        // The block ends the server before the accounts are read again, so that they hold what it
        // left behind.
        GameServer server{Tables(TABLES_FOLDER), home, 1};
        for (const char* id : {"ada", "ben"}) {
            Client client;
            client.write = [](const std::string&) {};
            Device device(id);
            device.send = [&](const std::string& frame) { server.receive(client, frame); };
            device.login();
            device.ask(8000);
            // Both log in and ask 8000, which is not enough to be kept; only ben's 1001 makes the
            // difference.
            if (device.id == "ben")
                device.ask(1001);
            // The client lives for one pass of the loop, so the server has to let go of it first.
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
    // A game with id 0 counts each time, as nothing tells it from another. 7 counts once, and 6 is
    // no longer new after it. The endless id counts but must not shut out 8. That makes five wins
    // from eight reports.
    for (const auto& [id, isNew] : std::initializer_list<std::pair<int64_t, bool>>{{0, true}, {0, true},
             {7, true}, {7, false}, {6, false}, {endless, true}, {8, true}, {8, false}}) {
        // A new server on the same folder for each report, so the ids already counted have to come
        // from the disk.
        Line line(home);
        Device& device = line.device;
        device.ask(1007, Record().set("value", 1).set("playerCount", 2).set("id", id));
        // A repeated report is answered with success too, or the device would go on reporting it.
        EXPECT_EQ(device.last(1007).code, 1);
        wins += isNew;
        EXPECT_EQ(Accounts(home).ofDevice("ada").win, wins) << id;
    }
}

TEST_F(AccountsTest, AreOnTheDiskBeforeTheirOwnerHearsOfIt)
{
    // Holds the calendar at one moment. It is shared by the whole program, hence the reset at the
    // end of the test.
    calendar::follow([festival = calendar::read("2026-10-05 12:00")] { return festival; });
    Line line(home);
    Device& ada = line.device;
    // Taken after the login, so only later messages are checked. The device hears each message
    // first, then the disk is read: whatever gold was last told in a 1000 must already be there.
    const auto hear = std::exchange(line.client.write, {});
    int64_t told = 0;
    line.client.write = [&](const std::string& message) {
        hear(message);
        if (ada.heard.back().command == 1000)
            told = ada.last(1000).data().number64("gold");
        EXPECT_EQ(Accounts(home).ofDevice("ada").gold, told) << ada.heard.back().command;
    };
    ada.ask(1007, Record().set("value", 1).set("playerCount", 2).set("id", 7)); // a game
    ada.ask(1002, Record().set("value", 1).set("id", 7)); // a purchase
    ada.ask(1001);
    EXPECT_GT(told, 1000 + 500 + 200);
    EXPECT_EQ(ada.last(1001).code, 1);
    ada.ask(4006, Record().set("value", "where prizes go"));
    EXPECT_EQ(Accounts(home).ofDevice("ada").lots.payoutAccount, "where prizes go");
    calendar::follow({});
}

TEST_F(AccountsTest, WaitForRoomOnTheDisk)
{
    Line line(home);
    Device& ada = line.device;
    ada.ask(1007, Record().set("value", 1).set("playerCount", 2).set("id", 7));
    const int64_t before = ada.last(1000).data().number64("gold");
    const size_t heard = ada.heard.size();
    const Record purchase = Record().set("value", 1).set("id", 7);
    {
        // With a limit of 0 no file can grow, so the server cannot save and has to keep silent,
        // even when the last request is sent again.
        const FullDisk full;
        ada.ask(1002, purchase);
        ada.ask(1001);
        ada.send(ada.lastRequest);
        EXPECT_EQ(ada.heard.size(), heard) << "nothing is promised, and a refused purchase would wait long";
    }
    line.server.runUntil(3);
    ada.send(ada.lastRequest);
    EXPECT_EQ(ada.last(1001).code, 1);
    // Exactly 200 more, though two requests came while the disk was full: the purchase has not
    // been counted.
    EXPECT_EQ(ada.last(1000).data().number64("gold"), before + 200);
    EXPECT_EQ(Accounts(home).ofDevice("ada").gold, before + 200);
    // The same purchase with the same id still pays, so the failed attempt has not used it up.
    ada.ask(1002, purchase);
    EXPECT_EQ(ada.last(1002).code, 1);
    EXPECT_GT(Accounts(home).ofDevice("ada").gold, before + 200);
}

// All players would wait for whoever holds the file, again with each answer.
TEST_F(AccountsTest, AreNotTriedWithEachAnswerWhileTheFileIsLocked)
{
    Line line(home);
    Device& ada = line.device;
    ada.ask(1007, Record().set("value", 1).set("playerCount", 2).set("id", 1));
    const size_t heard = ada.heard.size();
    sqlite3* other = nullptr;
    sqlite3_open(database.c_str(), &other);
    // "immediate" takes the write lock at once, where a plain "begin" would wait for the first
    // write.
    ASSERT_EQ(sqlite3_exec(other, "begin immediate", nullptr, nullptr, nullptr), SQLITE_OK);
    testing::internal::CaptureStderr();
    for (int game = 2; game < 50; ++game)
        ada.ask(1007, Record().set("value", 1).set("playerCount", 2).set("id", game));
    const std::string said = testing::internal::GetCapturedStderr();
    // 48 games are reported while the file is locked, yet there is one line of complaint: the
    // server does not try again for each of them.
    EXPECT_EQ(std::ranges::count(said, '\n'), 1) << said;
    EXPECT_EQ(ada.heard.size(), heard) << "nothing is promised";
    // Closing ends the open transaction, and with it the lock.
    sqlite3_close(other);
    line.server.runUntil(3);
    // The first game and the 48 unanswered ones: they were counted in memory and saved later.
    EXPECT_EQ(Accounts(home).ofDevice("ada").win, 49);
    ada.send(ada.lastRequest);
    EXPECT_EQ(ada.heard.back().command, 1007);
    EXPECT_EQ(ada.last(1000).data().number("win"), 49);
}

TEST_F(AccountsTest, OfAnOlderServerAreTakenOver)
{
    // The lastId is far above the only account, so the next number is 100008 and not 100002.
    writeFile(100007, "ada", 70);
    {
        Accounts accounts(home);
        EXPECT_EQ(accounts.ofDevice("ada").gold, 70);
        Account& ben = accounts.ofDevice("ben");
        EXPECT_EQ(ben.id, "100008") << "others may still ask for whoever had the last numbers";
        ben.isWorthKeeping = true;
    }
    EXPECT_TRUE(fs::exists(home / "accounts.json.old"));
    EXPECT_FALSE(fs::exists(file));
    fs::remove(home / "accounts.json.old"); // the older server has had it back
    // Now there are a database and a JSON file. The file's gold wins, the old database is kept as
    // accounts.db.old, and ben, whom the file does not name, stays.
    writeFile(100002, "ada", 90);
    Accounts accounts(home);
    EXPECT_EQ(accounts.ofDevice("ada").gold, 90);
    EXPECT_TRUE(fs::exists(home / "accounts.db.old"));
    EXPECT_TRUE(accounts.knows("ben"));
    // Counts on from the database's 100008, as the file's 100002 is lower.
    EXPECT_EQ(accounts.ofDevice("cleo").id, "100009");
    const TemporaryFolder other;
    // Copies the database alone while the accounts are still open, so what was taken over must be
    // in the main file already.
    fs::copy(database, other.path);
    EXPECT_EQ(Accounts(other.path).ofDevice("ada").gold, 90) << "without the journal";
}

TEST_F(AccountsTest, LeaveNoHalfCopyOnAFullDisk)
{
    // The accounts belong to the loop and are saved when it ends, which makes a database too long
    // for the limit below.
    for (Accounts accounts(home); accounts.all().size() < 500;)
        accounts.ofDevice(std::to_string(accounts.all().size())).isWorthKeeping = true;
    writeFile(100001, "ada", 90);
    {
        const FullDisk full(100'000);
        EXPECT_ANY_THROW(Accounts{home});
    }
    // The copy broke off at 100000 bytes. If its beginning were left under this name, it would
    // pass for the whole old database.
    EXPECT_FALSE(fs::exists(home / "accounts.db.old"));
    EXPECT_EQ(Accounts(home).ofDevice("ada").gold, 90);
    EXPECT_GT(fs::file_size(home / "accounts.db.old"), 100'000);
}

// It has not found its file, and counts from the first number again.
TEST_F(AccountsTest, SurviveAnOlderServerThatBeginsAnew)
{
    writeFile(100002, "ada", 12000);
    // First a new ada, then a ben with ada's number 100001, both with less gold. Neither may
    // replace the account with 12000, nor be added beside it.
    for (const char* newborn : {"ada", "ben"}) {
        EXPECT_EQ(Accounts(home).ofDevice("ada").gold, 12000);
        writeFile(100001, newborn, 1000);
    }
    const Accounts accounts(home);
    EXPECT_EQ(accounts.all().size(), 1u);
    EXPECT_EQ(accounts.all().front().gold, 12000);
    EXPECT_TRUE(fs::exists(home / "accounts.json.old3"));
}

TEST_F(AccountsTest, AreNeverReplacedWhenTheyCannotBeRead)
{
    fs::create_symlink("/proc/self/mem", file); // whoever reads its start gets an error, root too
    EXPECT_ANY_THROW(Accounts{home});
    EXPECT_TRUE(fs::is_symlink(file));
    fs::remove(file);
    fs::remove(database);
    // A directory in the database's place cannot be opened, but it is not a damaged database
    // either, so it must stay where it is.
    fs::create_directory(database);
    EXPECT_ANY_THROW(Accounts{home});
    EXPECT_TRUE(fs::is_directory(database));
}

// With whatever the journal holds.
TEST_F(AccountsTest, ThatAreDamagedArePutAside)
{
    const std::pair<const char*, std::function<void(const fs::path&)>> damages[] = {
        {"cut", [](const fs::path& file) { fs::resize_file(file, fs::file_size(file) / 2); }},
        {"empty", [](const fs::path& file) { fs::resize_file(file, 0); }},
        {"gone", [](const fs::path& file) { fs::remove(file); }},
        {"no database", [](const fs::path& file) { flip(file, 0); }},
        {"a broken text", [](const fs::path& file) { flip(file, std::streamoff(fs::file_size(file)) - 1); }}};
    for (const auto& [name, damage] : damages) {
        // Hides the fixture's folder, so that no damage meets the remains of the one before.
        const TemporaryFolder folder;
        const fs::path database = folder.path / "accounts.db", aside = folder.path / "accounts.db.damaged";
        for (const char* device : {"ada", "ben"})
            Accounts(folder.path).ofDevice(device).isWorthKeeping = true;
        damage(database);
        // Seven bytes that are no journal. They must move along with the database, or SQLite would
        // look at them beside the new one; it finds a journal by the database's name with "-wal"
        // added.
        std::ofstream(folder.path / "accounts.db-wal") << "journal";
        // Where the database is gone, an empty file is still expected aside, next to its journal.
        const auto size = fs::exists(database) ? fs::file_size(database) : 0;
        Accounts accounts(folder.path);
        EXPECT_TRUE(accounts.all().empty()) << name;
        EXPECT_EQ(fs::file_size(aside), size) << name;
        EXPECT_TRUE(fs::exists(folder.path / "accounts.db.damaged-wal")) << name;
        accounts.ofDevice("cleo").isWorthKeeping = true;
        EXPECT_TRUE(accounts.save()) << name;
        EXPECT_EQ(Accounts(folder.path).all().size(), 1u) << name;
    }
}

TEST_F(AccountsTest, AreWrittenOnlyWhenTheyHaveChanged)
{
    // A commit makes the journal longer, so its length tells whether save() wrote anything. The
    // accounts must be open, or there may be no journal to measure.
    const auto isWritten = [&](Accounts& accounts) {
        const fs::path journal = home / "accounts.db-wal";
        const auto before = fs::file_size(journal);
        EXPECT_TRUE(accounts.save());
        return fs::file_size(journal) > before;
    };
    Accounts accounts(home);
    Account& ada = accounts.ofDevice("ada");
    for (Account* player : {&ada, &accounts.ofDevice("ben")})
        player->isWorthKeeping = true;
    EXPECT_TRUE(isWritten(accounts));
    EXPECT_FALSE(isWritten(accounts));
    // This hands out an account that could be changed. Looking one up must not count as a change;
    // only a different value does.
    accounts.find(ada.id);
    EXPECT_FALSE(isWritten(accounts)) << "only looked at";
    accounts.find(ada.id)->gold = 7;
    EXPECT_TRUE(isWritten(accounts));
    EXPECT_EQ(Accounts(home).find(ada.id)->gold, 7);
    EXPECT_EQ(Accounts(home).all().size(), 2u);
}
