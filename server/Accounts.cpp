/*
 * Keeps all accounts in memory and writes the changed ones to the database. The constructor loads
 * the database and then takes over an older server's file, if there is one; index() makes accounts
 * findable by id, by device and by whom they have asked. ofDevice(), find() and the searches note
 * in handedOut whom they return, since the caller may change them. trySaving() turns just those
 * into text and writes the ones whose hash differs from savedHash.
 */
#include "Accounts.h"

#include <algorithm>
#include <fcntl.h>
#include <fstream>
#include <iostream>
#include <iterator>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

// Need not be the same after a restart: load() hashes each text anew.
constexpr std::hash<std::string_view> hash;

// A damaged file is put aside, and then read as one that is not there.
void readWhole(const fs::path& file, const std::function<void()>& read)
{
    try {
        read();
    } catch (const Database::Damage& damage) {
        std::cerr << "The accounts in " << file << " are damaged: " << damage.what() << "\n";
        std::cerr << "They were put aside as " << Database::putAside(file) << "\n";
        read();
    }
}

std::string textOf(const fs::path& file)
{
    std::ifstream in(file, std::ios::binary);
    try {
        if (in)
            return {std::istreambuf_iterator<char>(in), {}};
    } catch (const std::ios_base::failure&) { // of the disk
    }
    // Not a Damage: the file may be whole, so readWhole() does not put it aside and the start
    // fails instead.
    throw std::runtime_error(file.filename().string() + " can't be read");
}

rapidjson::Document parse(std::string_view text)
{
    rapidjson::Document document;
    // The iterative parser keeps its state on the heap, so deep nesting can't use up the call
    // stack.
    document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());
    if (document.HasParseError() || !document.IsObject())
        throw Database::Damage("a text is broken");
    return document;
}

// Else a power cut could bring the file back.
void renameForGood(const fs::path& file, const fs::path& name)
{
    fs::rename(file, name);
    // The name belongs to the folder, so it is the folder that has to reach the disk.
    const int folder = open(file.parent_path().c_str(), O_RDONLY | O_CLOEXEC);
    fsync(folder);
    close(folder);
}

} // namespace

Accounts::Accounts(fs::path folder)
    : home(std::move(folder))
{
    if (home.empty())
        return;
    try {
        fs::create_directories(home);
        // Comes first: takeOver() compares with the accounts loaded here and writes to the
        // database opened here.
        readWhole(home / "accounts.db", [this] { load(); });
        const fs::path older = home / "accounts.json";
        readWhole(older, [&] { takeOver(older); });
        database->setPatience(Database::Short);
    } catch (const std::runtime_error& error) {
        throw std::runtime_error("The accounts in " + home.string() + " can't be used: " + error.what());
    }
}

Accounts::~Accounts()
{
    // The last chance to write, so it may wait longer. trySaving() and not save(), which gives up
    // after a failure.
    if (database)
        database->setPatience(Database::Long);
    trySaving();
}

void Accounts::load()
{
    // Runs again after damage and after takeOver(), so it starts from nothing. It is called during
    // construction only, when handedOut and newcomers are still empty.
    accounts.clear();
    byId.clear();
    byDevice.clear();
    askers.clear();
    Database opened(home / "accounts.db");
    opened.read([this](std::string_view id, std::string_view text) {
        const rapidjson::Document document = parse(text);
        Account& account = accounts.emplace_back(Account::restored(Fields(document)));
        if (account.id != id)
            throw Database::Damage("an account has two numbers");
        // Of the text as read, not of stored(): if that differs, the next save after a handOut()
        // writes the account anew.
        account.savedHash = hash(text);
        index(account);
    });
    // Never falls below the number reached so far: 0 in the file gives 100000 at the first start,
    // 100250 stays.
    lastId = std::clamp(opened.lastId(), lastId, Account::mostOfAll);
    opened.write({}, lastId); // else a write-protected file would show with the first game
    database = std::move(opened);
}

// Of an older server. While its first file lies aside, it has begun anew, with the first number: whoever the
// database knows stays as he is there. Else it has had that file back, and somebody has played on with it.
void Accounts::takeOver(const fs::path& olderFile)
{
    if (!fs::exists(olderFile))
        return;
    const rapidjson::Document document = parse(textOf(olderFile));
    if (const auto list = document.FindMember("accounts");
        list == document.MemberEnd() || !list->value.IsArray())
        throw Database::Damage("there are none");
    const Fields fields(document);
    const bool hasBegunAnew = fs::exists(home / "accounts.json.old");
    // Filled and checked completely before anything is written: a damaged entry leaves the
    // database as it was.
    std::vector<Database::Row> rows;
    for (const Fields& stored : fields.list("accounts")) {
        const Account account = Account::restored(stored);
        // Only the plain decimal form passes: "0123" would become "123", and "abc" would become
        // "0".
        if (account.id != std::to_string(std::atoi(account.id.c_str())))
            throw Database::Damage("an account has no number");
        if (!hasBegunAnew || (!byId.contains(account.id) && !byDevice.contains(account.device)))
            rows.push_back({account.id, account.stored().text()});
    }
    if (!hasBegunAnew && !accounts.empty()) // others may have the numbers of those who came since
        database->copyTo(Database::freeName(home / "accounts.db", ".old"));
    // Written before the older file is renamed: if the server stops in between, the next start
    // takes the file over again.
    database->write(rows, std::clamp(fields.number("lastId"), lastId, Account::mostOfAll));
    renameForGood(olderFile, Database::freeName(olderFile, ".old"));
    load();
}

// Repeated after each save of a changed account: emplace() leaves known keys alone, and a set
// takes an id once. askers only grows here, so it may name somebody whose request is gone.
void Accounts::index(Account& account)
{
    byId.emplace(account.id, &account);
    byDevice.emplace(account.device, &account);
    for (const std::string& id : account.asked)
        askers[id].insert(account.id);
}

Account& Accounts::handOut(Account& account)
{
    handedOut.insert(&account);
    return account;
}

Account& Accounts::ofDevice(const std::string& device)
{
    if (const auto known = byDevice.find(device); known != byDevice.end())
        return handOut(*known->second);
    Account& account = accounts.emplace_back();
    account.device = device;
    do
        account.id = std::to_string(++lastId);
    while (byId.contains(account.id));
    account.mails.receive({.type = Mail::Gift, .content = "mailWelcome", .reward = {.coins = 500}});
    index(account);
    // Iterators of a list stay valid while other elements come and go, so forget() can erase by
    // them later.
    newcomers.push_back(std::prev(accounts.end()));
    return handOut(account);
}

Account* Accounts::find(const std::string& id)
{
    const auto account = byId.find(id);
    return account == byId.end() ? nullptr : &handOut(*account->second);
}

std::vector<Account*> Accounts::findAll(const std::function<bool(const Account&)>& isMeant)
{
    std::vector<Account*> found;
    for (Account& account : accounts)
        if (isMeant(account))
            found.push_back(&handOut(account));
    return found;
}

std::vector<Account*> Accounts::findFacebook(const std::vector<std::string>& faceBookIds)
{
    const std::set<std::string_view> ids(faceBookIds.begin(), faceBookIds.end());
    // Accounts without a Facebook id are left out, else an empty id in the question would match
    // them all.
    return findAll([&](const Account& account) {
        return !account.faceBookId.empty() && ids.contains(account.faceBookId);
    });
}

// The red dots ask for it all the time, too often to look at everybody. Whoever was handed out since the last
// save may have asked after it.
std::vector<Account*> Accounts::whoAsked(const Account& asked)
{
    std::set<std::string> ids = askers[asked.id];
    // Ids are gathered first, since handOut() below inserts into handedOut, which must not change
    // while it is walked.
    for (const Account* account : handedOut)
        ids.insert(account->id);
    std::vector<Account*> found;
    for (const std::string& id : ids)
        if (Account& account = *byId.at(id); account.hasAsked(asked))
            found.push_back(&handOut(account));
    return found;
}

void Accounts::forget(const std::function<bool(const Account&)>& isGone)
{
    std::erase_if(newcomers, [&](std::list<Account>::iterator account) {
        // Leaves newcomers but stays in accounts: from now on it can't be forgotten.
        if (account->isWorthKeeping)
            return true;
        if (!isGone(*account))
            return false;
        // The element goes last: its id and device are the keys to erase, and handedOut must not
        // keep a pointer to it.
        byId.erase(account->id);
        byDevice.erase(account->device);
        handedOut.erase(&*account);
        accounts.erase(account);
        return true;
    });
}

bool Accounts::keepFeedback(const std::string& text, const std::string& address)
{
    if (home.empty())
        return true;
    std::ofstream out(home / "feedback.txt", std::ios::binary | std::ios::app);
    out << Record().set("text", text).set("address", address).text() << std::endl;
    return bool(out);
}

bool Accounts::trySaving()
{
    if (!database)
        return true;
    std::vector<Database::Row> changed;
    for (const Account* account : handedOut)
        if (account->isWorthKeeping)
            if (std::string text = account->stored().text(); hash(text) != account->savedHash)
                changed.push_back({account->id, std::move(text)});
    try {
        // If only newcomers not worth keeping have used up numbers, lastId is not written either,
        // and a restart gives those numbers out again.
        if (!changed.empty())
            database->write(changed, lastId);
        hasFailed = false;
    } catch (const std::runtime_error& error) {
        std::cerr << "The accounts could not be written: " << error.what() << "\n";
        // handedOut stays as it is, so the next try finds the same changes and any later ones.
        hasFailed = true;
        return false;
    }
    for (const auto& [id, text] : changed) {
        Account& account = *byId.at(id);
        account.savedHash = hash(text);
        index(account);
    }
    // A change through a reference kept beyond this point is noticed only once the account is
    // handed out again.
    handedOut.clear();
    return true;
}
