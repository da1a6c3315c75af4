#pragma once

#include <filesystem>
#include <string>

// Where one player's things are: the folder named; for a script an empty one of its own, or a copy of
// `start`; else the user's. No other program has it meanwhile, or each would wipe out what the other saves. A
// second program without a name for its home plays as another person, the same one each time.
class Home {
public:
    // Throws std::invalid_argument with one clear line.
    Home(const std::string& name, bool forScript, const std::string& start);
    ~Home();
    Home(const Home&) = delete;
    Home& operator=(const Home&) = delete;

    const std::filesystem::path& folder() const { return m_folder; }
    int player() const { return m_player; } // 1, and who plays beside him 2
    // One for all who play on the user's folder: they meet there.
    std::string serverFolder() const { return m_shared / "server"; }
    std::string sharedFolder() const { return m_shared; } // the other players' folders are in it

private:
    bool take(const std::filesystem::path& folder);

    std::filesystem::path m_folder, m_shared, m_temporary;
    int m_player = 1;
    int m_lock = -1;
};
