#include "Hall.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>

namespace {
constexpr double reactionTime = 0.2; // of the devices
}

std::filesystem::path makeFolder()
{
    std::string pattern = std::filesystem::temp_directory_path() / "rollmarch-server-XXXXXX";
    return mkdtemp(pattern.data());
}

void writeStakes(const std::filesystem::path& folder)
{
    std::ofstream(folder / "RoomInfo.json") << R"({"type":0,"count":3,"data":[
        {"id":1,"playerCount":2,"index":1,"cost":100,"add":200},
        {"id":10,"playerCount":4,"index":1,"cost":100,"add":300},
        {"id":19,"playerCount":3,"index":1,"cost":100,"add":225}]})";
}

Hall::Hall()
    : folder(makeFolder())
{
    writeStakes(folder);
    gameServer = std::make_unique<GameServer>(Tables(folder), "", 7);
}

Hall::~Hall() { std::filesystem::remove_all(folder); }

void Hall::connect(Device& device, bool onFriendsServer)
{
    auto& line = lines[&device] = std::make_unique<Line>();
    line->client.onFriendsServer = onFriendsServer;
    line->client.write = [line = line.get()](
                             std::string message) { line->toDevice.push_back(std::move(message)); };
    device.send = [line = line.get()](std::string frame) { line->toServer.push_back(std::move(frame)); };
    device.login();
    device.ask(8000);
    deliver();
}

void Hall::disconnect(Device& device)
{
    server().disconnect(lines[&device]->client);
    lines.erase(&device);
    device.send = [](std::string) {};
    deliver();
}

void Hall::deliver()
{
    for (auto& [device, line] : lines)
        for (; !line->toServer.empty(); line->toServer.pop_front())
            server().receive(line->client, line->toServer.front());
    for (auto& [device, line] : lines)
        for (; !line->toDevice.empty(); line->toDevice.pop_front())
            device->receive(line->toDevice.front());
}

void Hall::run(double seconds)
{
    for (double end = server().world.timers.now() + seconds; server().world.timers.now() < end;) {
        deliver();
        server().runUntil(std::min(end, server().world.timers.now() + reactionTime));
    }
    deliver();
}

bool Hall::runUntil(const Device& device, int command, int times, double longest)
{
    for (double waited = 0; device.count(command) < times && waited < longest; waited += reactionTime)
        run(reactionTime);
    return device.count(command) >= times;
}

int64_t Hall::coins(const Device& device) { return server().findPlayer(device.accountId)->account->gold; }
