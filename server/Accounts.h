#pragma once

#include "Account.h"
#include "Database.h"

#include <filesystem>
#include <functional>
#include <list>
#include <optional>
#include <set>
#include <unordered_map>
#include <unordered_set>

// All accounts, kept in a database of the server's home folder.
class Accounts {
public:
    // Without a folder nothing is kept. Throws when accounts can't be read or written there.
    explicit Accounts(std::filesystem::path home);
    ~Accounts();
    Accounts(const Accounts&) = delete;
    Accounts& operator=(const Accounts&) = delete;

    bool knows(const std::string& device) const { return byDevice.contains(device); }
    // A device that never came before gets a new account.
    Account& ofDevice(const std::string& device);
    // None under an id that nobody has.
    Account* find(const std::string& id);
    std::vector<Account*> findAll(const std::function<bool(const Account&)>& isMeant);
    std::vector<Account*> findFacebook(const std::vector<std::string>& faceBookIds); // each one once
    std::vector<Account*> whoAsked(const Account&); // to be buddies
    const std::list<Account>& all() const { return accounts; }
    // To mend what an older server has left in them: it is written with the next change of the account.
    std::list<Account>& allToMend() { return accounts; }
    // Who gets an account may change it: the next save finds out.
    Account& handOut(Account&);
    void forget(const std::function<bool(const Account&)>& isGone); // of those who have only logged in
    // Writes what has changed, all or nothing. False: the disk does not have it yet. Then only trySaving()
    // tries again: else each answer would wait for whoever holds the file, and all players with it.
    bool save() { return !hasFailed && trySaving(); }
    bool trySaving();
    bool keepFeedback(const std::string& text, const std::string& address); // beside the accounts

private:
    void load();
    void takeOver(const std::filesystem::path& olderFile);
    void index(Account&);

    const std::filesystem::path home;
    std::optional<Database> database;
    std::list<Account> accounts; // a list, since others point at its elements
    std::unordered_map<std::string, Account*> byId, byDevice; // keys of their own: an account may be replaced
    std::unordered_map<std::string, std::set<std::string>> askers; // who has ever asked whom to be buddies
    std::unordered_set<Account*> handedOut; // since the last save
    std::vector<std::list<Account>::iterator> newcomers;
    int lastId = 100000;
    bool hasFailed = false; // the last save
};
