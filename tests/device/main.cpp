// The program itself on a device that tests look into. Whenever the server names who throws next, it notes in
// boards.txt what its board shows, for each match in seats.txt who sits there, and in results.txt how each
// game for two has ended. What it shares goes to shared.txt, too. With `--config losesLineAt=N` it loses its
// line in the N-th move, with `losesLineAt=home` in the one that brings somebody home, with
// `losesLineAt=dice` while the dice for that one rolls, and stays away for `--config staysAway=SECONDS` of
// the game. Some things no button does: a file `cut` in its folder cuts the line, `friends` opens the menu
// for friends that no screen leads to.
#include "Data/Messages.h"
#include "Data/PlayerData.h"
#include "Data/ThrowValue.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/Friends/FriendsPlayDialog.h"
#include "Program.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Rules/Turns.h"
#include "Service/Game/UserDao.h"
#include "SharedTime.h"
#include "net/NetworkThread.h"
#include "net/WebSocket.h"
#include "stage/Stage.h"
#include "stage/Timers.h"

#include <SDL.h>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <memory>
#include <netinet/in.h>
#include <sys/socket.h>

using namespace engine;

namespace {

void cutLines()
{
    for (int file = 0; file < 1024; ++file) {
        sockaddr_storage peer{};
        socklen_t size = sizeof peer;
        if (!getpeername(file, reinterpret_cast<sockaddr*>(&peer), &size) && peer.ss_family == AF_INET)
            shutdown(file, SHUT_RDWR);
    }
}

// "3 throws, 1: 0 12 57 0, 3: 5 0 0 0"
std::string describeBoard(int playerNum)
{
    std::string text = std::to_string(playerNum) + " throws";
    for (const auto& [number, player] : GameService::getInstance()->getPlayerDataList()) {
        if (player->getPlayerCellNum() == 0)
            continue;
        text += ", " + std::to_string(number) + ":";
        for (int pawn = 0; pawn < player->getPlayerCellNum(); ++pawn)
            text += " " + std::to_string(player->getPlayerCell(pawn)->getCurIndex());
    }
    return text;
}

std::string describe(const PlayerData& player)
{
    return player.getName() + " " + player.getHead() + " " + std::to_string(player.getNationId()) + " "
        + std::to_string(player.getTrimsId());
}

class Witness : public Ref {
public:
    explicit Witness(std::map<std::string, std::string>& config)
        : m_losesLineAt(config["losesLineAt"])
        , m_staysAway(float(std::atof(config["staysAway"].c_str())))
    {
        observe(this, messages::allPlayerEnter, [this] { watchMatch(); });
        observe(this, messages::gameOver, [this](int winner) { noteResult(winner); });
    }

    void look()
    {
        if (std::filesystem::remove("cut"))
            loseLine();
        if (std::filesystem::remove("friends"))
            SceneManager::open<FriendsPlayDialog>(
                UserDao::getInstance()->getGameType() == SnakesAndLadders ? SnakesAndLadders : Ludo);
        if (SDL_HasClipboardText()) {
            const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
            std::ofstream("shared.new") << text.get() << std::endl;
            std::filesystem::rename("shared.new", "shared.txt");
            SDL_SetClipboardText("");
        }
    }

private:
    // Anew for each match: the game hears of a turn first, and then of this.
    void watchMatch()
    {
        for (const auto& [number, player] : GameService::getInstance()->getPlayerDataList())
            if (player->getIsActivity())
                m_seats << describe(*player) << std::endl;
        unobserve(this, messages::playerTurn, messages::playerMove, messages::playerThrow);
        observe(this, messages::playerTurn,
            [this](int player) { m_boards << describeBoard(player) << std::endl; });
        observe(this, messages::playerMove, [this](const ThrowValue& move) {
            const bool isHome =
                GameService::getInstance()->position().player(move.getPlayerNum()).hasFinished;
            if (std::to_string(++m_moves) == m_losesLineAt || (isHome && m_losesLineAt == "home"))
                loseLine();
        });
        observe(this, messages::playerThrow, [this](const ThrowValue& thrown) {
            if (m_losesLineAt == "dice" && canFinish(thrown))
                loseLine();
        });
    }

    static bool canFinish(const ThrowValue& thrown)
    {
        const rules::Position& position = GameService::getInstance()->position();
        const int player = thrown.getPlayerNum(), point = thrown.getPoint();
        return std::ranges::any_of(rules::judge(position, player, point).pawns, [&](int pawn) {
            rules::Position next = position;
            return rules::move(next, {player, pawn}, point).hasFinished;
        });
    }

    void noteResult(int winner)
    {
        const GameService& game = *GameService::getInstance();
        m_results << (game.isLudo() ? game.isQuick() ? "quick " : "classic " : "snakes ")
                  << game.getGameMode()
                  << (game.getPlayerData(winner) == game.getMyPlayerData() ? " won" : " lost") << std::endl;
    }

    void loseLine()
    {
        constexpr float pause = 0.1f;
        cutLines();
        timers::every(
            this, "cutLines", pause, [](float) { cutLines(); }, int(m_staysAway / pause) + 1);
    }

    std::ofstream m_boards{"boards.txt"}, m_seats{"seats.txt"}, m_results{"results.txt"};
    std::string m_losesLineAt;
    float m_staysAway;
    int m_moves = 0;
};

} // namespace

int main(int count, char** arguments)
{
    try {
        auto options = Options::parse({arguments + 1, arguments + count});
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
        SDL_InitSubSystem(SDL_INIT_VIDEO); // for the clipboard
        const auto witness = makeRef<Witness>(options.config);
        WebSocket::longestSilence = 10'000; // the server waits for those who start
        sharedtime::Program time(options.config["time"]);
        return runProgram(options, [&] {
            Stage::get().step(sharedtime::step);
            NetworkThread::settleAll();
            witness->look();
            time.endStep();
        });
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
