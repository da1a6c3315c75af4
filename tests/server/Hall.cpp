/*
 * Stands in for the network with two queues for each device, one in either direction. Devices and
 * server only fill them, and deliver() empties them. run() alternates deliveries with short steps
 * of the server's clock, while wait() takes one long step.
 */
#include "Hall.h"

#include <algorithm>
#include <cstdlib>

namespace {
constexpr double reactionTime = 0.2; // of the devices
}

Hall::Hall()
{
    // This comes before the server is made, so that its constructor finds the right date already.
    // Until then the clock stands at the beginning.
    calendar::follow([this, begin = calendar::read("2026-10-05 12:00")] {
        return begin + static_cast<int64_t>(gameServer ? server().world.timers.now() : 0);
    });
    gameServer = std::make_unique<GameServer>(Tables(TABLES_FOLDER), "", 7);
}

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
    // The server has to let go of the client before the line that owns it is erased. The device's
    // send still points to that line and is replaced as well.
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
    // What a device says to these messages stays in its queue until the next delivery, which gives
    // it its reaction time. A sleeping device finds its messages later.
    for (auto& [device, line] : lines)
        for (; !line->toDevice.empty() && !device->sleeps; line->toDevice.pop_front())
            device->receive(line->toDevice.front());
}

void Hall::run(double seconds)
{
    for (double end = server().world.timers.now() + seconds; server().world.timers.now() < end;) {
        deliver();
        // The last step is cut to fit: 0.5 s are steps of 0.2, 0.2 and 0.1.
        server().runUntil(std::min(end, server().world.timers.now() + reactionTime));
    }
    deliver();
}

void Hall::wait(double seconds)
{
    deliver();
    server().runUntil(server().world.timers.now() + seconds);
    deliver();
}

const Message& Hall::ask(Device& device, int command, const Record& data)
{
    device.ask(command, data);
    deliver();
    return device.last(command);
}

bool Hall::runUntil(const Device& device, int command, int times, double longest)
{
    for (double waited = 0; device.count(command) < times && waited < longest; waited += reactionTime)
        run(reactionTime);
    return device.count(command) >= times;
}

int64_t Hall::coins(const Device& device) { return server().findPlayer(device.accountId)->account->gold; }
