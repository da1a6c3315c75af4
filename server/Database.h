#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct sqlite3;

// The accounts on the disk: the text of each one, under its number. What is written there outlasts a power
// cut.
class Database {
public:
    // Of the file itself. Whatever else goes wrong is another std::runtime_error, and leaves the file alone.
    struct Damage : std::runtime_error {
        using std::runtime_error::runtime_error;
    };
    struct Row {
        std::string id, account;
    };

    // A new one where there is none.
    explicit Database(const std::filesystem::path& file);
    // One that no other file has yet.
    static std::filesystem::path freeName(const std::filesystem::path& file, const std::string& ending);
    // With its journal: much of it may still be readable. Answers where it lies.
    static std::filesystem::path putAside(const std::filesystem::path& damaged);

    void read(const std::function<void(std::string_view id, std::string_view account)>& take);
    int lastId();
    // All or nothing; throws when it is nothing.
    void write(const std::vector<Row>&, int lastId);
    void copyTo(const std::filesystem::path& newFile);
    // How many milliseconds it waits for another program that writes there: Long at first.
    enum Patience { Short = 100, Long = 10'000 };
    void setPatience(Patience);

private:
    struct Closing {
        void operator()(sqlite3*) const;
    };
    void prepare();
    void run(const std::string& command);
    std::string ask(const std::string& pragma);

    std::unique_ptr<sqlite3, Closing> connection;
};
