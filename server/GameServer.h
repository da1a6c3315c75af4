#pragma once

#include "Accounts.h"
#include "Rooms.h"
#include "Store.h"

#include <map>

// The game server without its sockets: frames come in, frames go out, time passes.
class GameServer {
public:
    GameServer(Tables tables, const std::filesystem::path& home, unsigned seed);

    void receive(Client&, std::string_view frame);
    void disconnect(Client&);
    void runUntil(double time);
    std::optional<double> nextEvent() const { return world.timers.next(); }

    // Nobody under this id, or not since the server has started.
    Player* findPlayer(const std::string& id);
    int countOnline() const;

    World world;
    Accounts accounts;
    Rooms rooms;
    Store store;
    int newestVersion = 0; // of the game

private:
    void login(Client&, const Request&);
    bool wouldDisturb(const Client&, const Fields& login);
    void connect(Client&, Player&, const Request&);
    void replace(Client&);
    bool takeBack(Client&, const Request&);
    void answerReplaced(Client&, const Request&);
    void execute(Client&, Player&, const Request&);
    void forgetPassersBy();
    void saveRegularly();

    std::map<std::string, Player> players; // by account
    int day = today();
    Timer saving;
};
