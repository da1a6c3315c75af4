#include "GameServer.h"

#include "Commands.h"

#include <algorithm>
#include <utility>

namespace {
// Of what a client sends before it logs in; unread, since a few bytes may stand for a lot.
constexpr size_t mostHeld = 500, longestHeld = 10000, mostBytesHeld = 500'000;
constexpr double savingPause = 2;
} // namespace

GameServer::GameServer(Tables tables, const std::filesystem::path& home, unsigned seed)
    : world{std::move(tables), {}, std::mt19937(seed)}
    , accounts(home)
    , rooms(world)
    , saving(world.timers)
{
    for (Account& account : accounts.allToMend())
        account.makePresentable(world.tables);
    saveRegularly();
}

// Who has only logged in is forgotten with the line.
void GameServer::forgetPassersBy()
{
    accounts.forget([this](const Account& account) {
        const auto player = players.find(account.id);
        if (player == players.end() || player->second.client)
            return false;
        players.erase(player);
        return true;
    });
}

void GameServer::saveRegularly()
{
    forgetPassersBy();
    accounts.trySaving();
    const int now = today();
    if (std::exchange(day, now) != now)
        for (auto& [id, player] : players) {
            player.askedToday.clear();
            player.feedbackToday = 0;
            if (!std::exchange(player.hasCome, player.client != nullptr))
                player.given = {}; // they take room, and nobody asks again so late
            player.pushAccount(); // there are new gifts
        }
    saving.start(savingPause, [this] { saveRegularly(); });
}

void GameServer::receive(Client& client, std::string_view frame)
{
    auto request = readRequest(frame);
    if (!request)
        return;
    if (request->command == messages::account)
        login(client, *request);
    else if (client.player || takeBack(client, *request))
        execute(client, *client.player, *request);
    else if (!client.lostAccount.empty())
        answerReplaced(client, *request);
    else if (client.held.size() < mostHeld && frame.size() <= longestHeld
        && client.bytesHeld + frame.size() <= mostBytesHeld) {
        client.held.emplace_back(frame); // waited for the line, and came before the login
        client.bytesHeld += frame.size();
    }
    rooms.removeFinished();
}

void GameServer::login(Client& client, const Request& request)
{
    Fields data = request.data();
    std::string device = data.text("id");
    const bool isNew = !accounts.knows(device);
    if (device.empty() || (isNew && std::exchange(client.hasOpenedAccount, true))
        || wouldDisturb(client, data))
        return client.send(messages::account, 0, {}, request.timestamp);
    Account& account = accounts.ofDevice(device);
    if (std::string name = data.text("fbName"); isWorthSaying(name))
        account.name = name;
    account.head = data.text("head");
    account.headUrl = data.text("headUrl");
    account.faceBookId = data.text("faceBookId");
    account.channelId = data.text("channelId");
    account.nationId = data.number("nationId");
    account.trimsId = data.number("trimsId");
    account.makePresentable(world.tables);

    Player& player = players[account.id];
    player.account = {&account, &accounts};
    bool newLine = client.player != &player;
    if (newLine && client.player)
        disconnect(client);
    if (newLine && player.client)
        replace(*player.client);
    connect(client, player, request);
    client.send(messages::account, 1, account.forOwner(), request.timestamp);
    if (newLine && player.room)
        player.room->lineBack(player);
    for (const std::string& held : std::exchange(client.held, {}))
        receive(client, held);
}

// Home screens ask for the account by themselves, without a name. That takes nobody from a table to which
// another device has come, be it to go on with this one's match. And they leave the friends' server at once:
// what comes late from there must not take the account from the same device's new line.
bool GameServer::wouldDisturb(const Client& client, const Fields& data)
{
    const Player* player = client.player ? nullptr : findPlayer(client.lostAccount);
    if (!player || !data.text("fbName").empty())
        return false;
    Room* room = player->room;
    return client.onFriendsServer
        || (room && (room->code != client.lostRoom || room->seatOf(*player)->watches));
}

void GameServer::connect(Client& client, Player& player, const Request& request)
{
    player.given.login(request);
    player.hasCome = true;
    client.player = &player;
    player.client = &client;
}

// The account plays on another line from now on. This one stays open: closed, it would come back at once.
void GameServer::replace(Client& client)
{
    client.send(messages::openedElsewhere, 1);
    const Player& player = *client.player;
    client.lostAccount = player.account->id;
    client.lostRoom = player.room ? player.room->code : "";
    disconnect(client);
}

// When no other line has the account. To a room the other device may be back in a moment.
bool GameServer::takeBack(Client& client, const Request& request)
{
    Player* player = findPlayer(client.lostAccount);
    if (!player || player->client || player->room)
        return false;
    connect(client, *player, request);
    player->pushAccount();
    return true;
}

// While another device has the account, only what was paid for counts.
void GameServer::answerReplaced(Client& client, const Request& request)
{
    constexpr int purchase = 1002, orders = 1044;
    Player* player = findPlayer(client.lostAccount);
    if (!player || (request.command != purchase && request.command != orders))
        return client.send(request.command, 0, {}, request.timestamp);
    execute(client, *player, request);
}

void GameServer::execute(Client& client, Player& player, const Request& request)
{
    if (const std::string* given = player.given.find(request)) {
        if (accounts.save()) {
            player.pushAccount(); // it may have been lost with the answer
            client.write(*given);
        }
        return;
    }
    constexpr int endOfLogin = 8000;
    Call call{*this, client, player, request, request.data()};
    call.account().isWorthKeeping |= request.command != endOfLogin;
    if (Command command = findCommand(request.command))
        command(call);
    else
        call.refuse();
}

void GameServer::disconnect(Client& client)
{
    Player* player = std::exchange(client.player, nullptr);
    if (!player)
        return;
    player->client = nullptr;
    if (player->room)
        player->room->lineLost(*player);
    rooms.removeFinished();
}

void GameServer::runUntil(double time)
{
    world.timers.runUntil(time);
    rooms.removeFinished();
}

Player* GameServer::findPlayer(const std::string& id)
{
    auto player = players.find(id);
    return player == players.end() ? nullptr : &player->second;
}

int GameServer::countOnline() const
{
    return int(
        std::ranges::count_if(players, [](const auto& entry) { return entry.second.client != nullptr; }));
}
