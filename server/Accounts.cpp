#include "Accounts.h"

#include <algorithm>
#include <fstream>
#include <iostream>
#include <iterator>
#include <set>
#include <stdexcept>

namespace fs = std::filesystem;

Accounts::Accounts(fs::path home)
{
    if (home.empty())
        return;
    fs::create_directories(home);
    file = home / "accounts.json";
    load();
}

// Who gets an account may change it.
static Account* handOut(Account& account)
{
    account.mayHaveChanged = true;
    return &account;
}

std::list<Account>& Accounts::allToChange()
{
    std::ranges::for_each(accounts, handOut);
    return accounts;
}

bool Accounts::knows(const std::string& device) const
{
    return std::ranges::find(accounts, device, &Account::device) != accounts.end();
}

Account& Accounts::ofDevice(const std::string& device)
{
    auto known = std::ranges::find(accounts, device, &Account::device);
    if (known != accounts.end())
        return *handOut(*known);
    Account& account = accounts.emplace_back();
    account.device = device;
    account.id = std::to_string(++lastId);
    account.mails.receive({.type = Mail::Gift, .content = "mailWelcome", .reward = {.coins = 500}});
    return account;
}

Account* Accounts::find(const std::string& id)
{
    const auto account = id.empty() ? accounts.end() : std::ranges::find(accounts, id, &Account::id);
    return account == accounts.end() ? nullptr : handOut(*account);
}

std::vector<Account*> Accounts::findFacebook(const std::vector<std::string>& faceBookIds)
{
    const std::set<std::string_view> ids(faceBookIds.begin(), faceBookIds.end());
    std::vector<Account*> found;
    for (Account& account : accounts)
        if (!account.faceBookId.empty() && ids.contains(account.faceBookId))
            found.push_back(handOut(account));
    return found;
}

std::vector<Account*> Accounts::whoAsked(const Account& asked)
{
    std::vector<Account*> found;
    for (Account& account : accounts)
        if (account.hasAsked(asked))
            found.push_back(handOut(account));
    return found;
}

void Accounts::forget(const std::function<bool(const Account&)>& isGone) { std::erase_if(accounts, isGone); }

bool Accounts::keepFeedback(const std::string& text, const std::string& address)
{
    if (file.empty())
        return true;
    std::ofstream out(file.parent_path() / "feedback.txt", std::ios::binary | std::ios::app);
    out << Record().set("text", text).set("address", address).text() << std::endl;
    return bool(out);
}

void Accounts::load()
{
    if (!fs::exists(file))
        return;
    const std::runtime_error unreadable("The accounts in " + file.string() + " can't be read");
    std::ifstream in(file, std::ios::binary);
    if (!in)
        throw unreadable;
    std::string text;
    try {
        text.assign(std::istreambuf_iterator<char>(in), {});
    } catch (const std::ios_base::failure&) { // of the disk
        throw unreadable;
    }
    rapidjson::Document document;
    document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());
    if (document.HasParseError() || !document.IsObject()) {
        fs::path aside = file;
        aside += ".damaged";
        fs::rename(file, aside);
        std::cerr << "The accounts could not be read and were put aside as " << aside << "\n";
        return;
    }
    Fields fields(document);
    lastId = std::clamp(fields.number("lastId"), lastId, Account::mostOfAll);
    for (const Fields& account : fields.list("accounts"))
        accounts.push_back(Account::restored(account));
}

bool Accounts::renewTexts()
{
    bool isNew = false;
    for (Account& account : accounts)
        if (account.isWorthKeeping && std::exchange(account.mayHaveChanged, false)) {
            std::string text = account.stored().text();
            isNew = isNew || texts[&account] != text;
            texts[&account] = std::move(text);
        }
    return isNew;
}

void Accounts::save()
{
    if (!file.empty() && (renewTexts() || !isWritten))
        write();
}

// Beside the old file first: whatever happens meanwhile, one whole file is left.
void Accounts::write()
{
    fs::path beside = file;
    beside += ".new";
    std::ofstream out(beside, std::ios::binary);
    out << R"({"lastId":)" << lastId << R"(,"accounts":[)";
    const char* separator = "";
    for (const Account& account : accounts)
        if (account.isWorthKeeping)
            out << std::exchange(separator, ",") << texts[&account];
    out << "]}";
    out.close();
    std::error_code error;
    if (out)
        fs::rename(beside, file, error);
    isWritten = out && !error;
    if (!isWritten)
        std::cerr << "The accounts could not be written to " << file << "\n";
}
