#pragma once

#include "Account.h"

#include <filesystem>
#include <functional>
#include <list>
#include <map>

// All accounts, kept in one file of the server's home folder.
class Accounts {
public:
    // Without a folder nothing is kept. Throws when there are accounts that can't be read: the next save
    // would write over them.
    explicit Accounts(std::filesystem::path home);
    ~Accounts() { save(); }
    Accounts(const Accounts&) = delete;
    Accounts& operator=(const Accounts&) = delete;

    bool knows(const std::string& device) const;
    // A device that never came before gets a new account.
    Account& ofDevice(const std::string& device);
    // None under an id that nobody has.
    Account* find(const std::string& id);
    std::vector<Account*> findFacebook(const std::vector<std::string>& faceBookIds); // each one once
    const std::list<Account>& all() const { return accounts; }
    std::list<Account>& allToChange();
    std::vector<Account*> whoAsked(const Account&); // to be buddies
    void forget(const std::function<bool(const Account&)>& isGone);
    void save(); // writes when something has changed
    bool keepFeedback(const std::string& text, const std::string& address); // beside the accounts

private:
    void load();
    bool renewTexts(); // of those that may have changed; true: some have
    void write();

    std::filesystem::path file;
    std::list<Account> accounts; // a list, since others point at its elements
    std::map<const Account*, std::string> texts; // of each in the file
    int lastId = 100000;
    bool isWritten = false;
};
