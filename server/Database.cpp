/*
 * Stores accounts as JSON text in an SQLite file with a write-ahead journal. The constructor opens
 * or creates the file and checks it; read() then hands out all the accounts, and write() replaces
 * some of them together with the last id in one transaction. Until read() has come to its end,
 * closing leaves the journal as it is, so that a file which turns out damaged can be put aside
 * together with it. Errors end in fail(), which tells damage from all other trouble.
 */
#include "Database.h"

#include <cstring>
#include <fstream>
#include <sqlite3.h>

namespace fs = std::filesystem;

namespace {

// The message is copied first, since later calls on the connection may overwrite SQLite's own
// text.
[[noreturn]] void fail(sqlite3* connection)
{
    std::string reason = sqlite3_errmsg(connection);
    const int code = sqlite3_errcode(connection);
    if (code == SQLITE_CORRUPT || code == SQLITE_NOTADB)
        throw Database::Damage(reason);
    if (const int cause = sqlite3_system_errno(connection))
        reason.append(": ").append(std::strerror(cause));
    throw std::runtime_error(reason);
}

// A prepared command that is finalized with its scope. sqlite3_close() refuses to close while a
// statement is open, so none may outlive the connection.
class Statement {
public:
    Statement(sqlite3* connection, const char* command)
        : connection(connection)
    {
        if (sqlite3_prepare_v2(connection, command, -1, &statement, nullptr) != SQLITE_OK)
            fail(connection);
    }
    ~Statement() { sqlite3_finalize(statement); }
    Statement(const Statement&) = delete;
    Statement& operator=(const Statement&) = delete;

    // SQLITE_STATIC means that SQLite keeps no copy: the text must stay in place until the
    // statement has run.
    void bind(int place, std::string_view text)
    {
        if (sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8)
            != SQLITE_OK)
            fail(connection);
    }
    // False means that the command is done; a lock that outlasts the patience throws like any
    // other error.
    bool next() // a row
    {
        const int result = sqlite3_step(statement);
        if (result != SQLITE_ROW && result != SQLITE_DONE)
            fail(connection);
        return result == SQLITE_ROW;
    }
    void again() { sqlite3_reset(statement); }
    // The view holds until the next step, reset or end of the statement. Asking for the text first
    // matters, as it may convert a number, and the byte count is that of the converted text.
    std::string_view text(int column) const
    {
        const unsigned char* text = sqlite3_column_text(statement, column);
        return {reinterpret_cast<const char*>(text), size_t(sqlite3_column_bytes(statement, column))};
    }

private:
    sqlite3* connection;
    sqlite3_stmt* statement = nullptr;
};

// An end of the program copies the journal into the file, and removes it.
void keepJournal(sqlite3* connection, bool keep)
{
    sqlite3_db_config(connection, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, int(keep), nullptr);
}

fs::path with(fs::path file, const std::string& ending) { return file += ending; }

} // namespace

void Database::Closing::operator()(sqlite3* connection) const { sqlite3_close(connection); }

Database::Database(const fs::path& file)
{
    const bool isNew = !fs::exists(file);
    // Beside a file that is gone its journal may hold accounts, and SQLite would remove it. An empty file
    // counts as damaged: both are put aside.
    if (isNew && fs::exists(with(file, "-wal")))
        std::ofstream(file).flush();
    std::error_code isNoFile;
    // For a missing file file_size() gives the largest number instead of 0, so a new database
    // passes here.
    if (fs::file_size(file, isNoFile) == 0)
        throw Damage("it is empty"); // a new one for SQLite
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.c_str(), &opened);
    // SQLite usually hands out a connection even when opening fails. It is owned before the check,
    // so that it gets closed, and fail() can still read the reason from it.
    connection.reset(opened);
    if (result != SQLITE_OK)
        fail(opened);
    try {
        prepare();
    } catch (const std::runtime_error&) {
        if (isNew) // half of it would count as damaged
            for (const char* part : {"", "-wal"})
                fs::remove(with(file, part));
        throw;
    }
}

void Database::prepare()
{
    // Comes first, so that the commands below already wait for another program's lock.
    setPatience(Long);
    keepJournal(connection.get(), true);
    run("pragma journal_mode = wal");
    run("pragma synchronous = full");
    // A table takes a page of its own, so a file of one page has none yet.
    if (ask("page_count") == "1") // one with accounts has more
        run("create table accounts (id integer primary key, "
            "account text not null check (json_valid(account)))");
    if (const std::string found = ask("integrity_check(1)"); found != "ok")
        throw Damage(found);
}

fs::path Database::freeName(const fs::path& file, const std::string& ending)
{
    fs::path name = with(file, ending);
    // When ".damaged" is taken, ".damaged2" is tried, then ".damaged3".
    for (int number = 2; fs::exists(name); ++number)
        name = with(file, ending + std::to_string(number));
    return name;
}

fs::path Database::putAside(const fs::path& damaged)
{
    const fs::path aside = freeName(damaged, ".damaged");
    fs::rename(damaged, aside);
    // SQLite finds a journal by the name of its file, so both must get the same new name.
    if (const fs::path journal = with(damaged, "-wal"); fs::exists(journal))
        fs::rename(journal, with(aside, "-wal"));
    fs::remove(with(damaged, "-shm")); // tells what the journal holds
    return aside;
}

void Database::run(const std::string& command)
{
    if (sqlite3_exec(connection.get(), command.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK)
        fail(connection.get());
}

// Gives the first column of the first row, copied because the statement ends on return.
std::string Database::ask(const std::string& pragma)
{
    Statement question(connection.get(), ("pragma " + pragma).c_str());
    question.next();
    return std::string(question.text(0));
}

// The views hold during the call of take alone; whoever needs the text longer must copy it.
void Database::read(const std::function<void(std::string_view id, std::string_view account)>& take)
{
    for (Statement rows(connection.get(), "select id, account from accounts order by id"); rows.next();)
        take(rows.text(0), rows.text(1));
    keepJournal(connection.get(), false);
    run("pragma wal_checkpoint"); // else a damaged journal could take them all, without a word
}

void Database::setPatience(Patience patience) { sqlite3_busy_timeout(connection.get(), patience); }

// The name must be free: SQLite refuses a file with content, and after a failure whatever lies
// there is removed.
void Database::copyTo(const fs::path& newFile)
{
    Statement copy(connection.get(), "vacuum into ?");
    copy.bind(1, newFile.native());
    try {
        copy.next();
    } catch (const std::runtime_error&) { // half of it would fill the disk, again at each start
        fs::remove(newFile);
        throw;
    }
}

int Database::lastId() { return std::stoi(ask("user_version")); }

void Database::write(const std::vector<Row>& rows, int lastId)
{
    // Takes the write lock at once, so the wait for another writer comes before any row. It stands
    // outside the try because without a transaction there is nothing to roll back.
    run("begin immediate");
    try {
        Statement put(connection.get(), "replace into accounts values (?, ?)");
        for (const Row& row : rows) {
            put.bind(1, row.id);
            put.bind(2, row.account);
            put.next();
            // Without the reset SQLite would refuse to bind the next row.
            put.again();
        }
        run("pragma user_version = " + std::to_string(lastId));
        run("commit");
    } catch (...) {
        // Not through run(): if the rollback failed too, its exception would replace the one that
        // tells the cause.
        sqlite3_exec(connection.get(), "rollback", nullptr, nullptr, nullptr); // unless it has ended already
        throw;
    }
}
