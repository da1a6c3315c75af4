/*
 * Pairs requests with their replies, once per frame. A request enters m_mCommandMap under its key
 * before a transport gets it. Reply texts wait in m_vResponseList until executeCommand parses
 * them, takes the matching request out of the map, lets the game delegate read the reply and runs
 * the request's callback. Whatever is still in the map is then checked against its time-out.
 */
#include "LibZelkor/Net/CommandService.h"

#include "LibZelkor/Interface/CommonInterface.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Net/CommandInterface.h"
#include "LibZelkor/Net/ImageDownloader.h"
#include "LibZelkor/Net/NetService.h"
#include "LibZelkor/Net/SocketIOService.h"
#include "LibZelkor/Net/SocketService.h"
#include "files/Json.h"
#include "stage/Stage.h"
#include "stage/Timers.h"

#include <algorithm>

namespace {

constexpr double longestWait = 5;

void endLoading(HttpData& request)
{
    // Marking the request as asyn makes a second call do nothing: commandCheckAll ends the overlay
    // of a request that finish then handles again.
    if (auto* loading = CommonInterface::getLoadingDelegate(); loading && !request.getAsyn())
        loading->hide();
    request.setAsyn(true);
}

void finish(HttpData& request, CallBackStatus status)
{
    // Comes before the callback, which may itself send a request that shows the overlay; hiding
    // afterwards would take that one away.
    endLoading(request);
    request.finish(status);
}

using Unanswered = CommandInterface::Unanswered;

Unanswered whenUnanswered(const std::string& command)
{
    const auto* game = CommandInterface::getDelegate();
    return game ? game->whenUnanswered(command) : Unanswered::GivenUp;
}

// How a transport reports that the request never reached the server.
bool isFailure(const rapidjson::Value& reply)
{
    // Matches {"data":{"value":"error"}} alone; a second member in "data" makes it an ordinary
    // reply.
    const auto* data = json::member(reply, "data");
    return data && data->IsObject() && data->MemberCount() == 1 && json::getText(*data, "value") == "error";
}

} // namespace

CommandService* CommandService::getInstance()
{
    static RefPtr<CommandService> service = [] {
        RefPtr<CommandService> made(new CommandService);
        timers::every(made, "executeCommand", 0, [self = made.get()](float seconds) {
            self->executeCommand();
            ImageDownloader::getInstance()->executeDownload();
            if (auto* game = CommandInterface::getDelegate())
                game->executeCommand(seconds);
        });
        return made;
    }();
    return service;
}

void CommandService::requestCommand(const RefPtr<HttpData>& request)
{
    if (!commandCheck(request))
        return;
    // An address takes precedence over the connect type; the command then serves only as the key
    // under which the request waits.
    if (!request->getPlainRequest().url.empty())
        return NetService::getInstance()->requestUrl(*request);
    const std::string& command = request->getCommand();
    switch (request->getRequestConnectType()) {
    case RequestConnectType::Http:
        return NetService::getInstance()->httpUrl(command, request->serialize());
    case RequestConnectType::SocketIO:
        return SocketIOService::getInstance()->socketIoRequset(command, request->serialize());
    case RequestConnectType::WebSocket:
        return SocketService::getInstance()->send(command, request->serialize());
    }
}

bool CommandService::commandCheck(const RefPtr<HttpData>& request)
{
    // An existing entry stays and the new request is dropped, but its wish for the overlay passes
    // to the one that waits. If a background request waits and a foreground one with the same key
    // comes, the waiting one becomes foreground and the overlay shows. A third does not show it
    // again, so each show has one hide.
    const auto [entry, isNew] = m_mCommandMap.try_emplace(request->getKey(), request);
    HttpData& waiting = *entry->second;
    if (!request->getAsyn() && (isNew || waiting.getAsyn())) {
        waiting.setAsyn(false); // its reply ends the overlay
        if (auto* loading = CommonInterface::getLoadingDelegate())
            loading->show();
    }
    return isNew;
}

void CommandService::queueCommand(const RefPtr<HttpData>& request)
{
    // Over HTTP the key is the bare command, so of two queued requests with the same command only
    // the first is sent.
    request->setRequestConnectType(RequestConnectType::Http);
    m_qCommandQueue.push_back(request);
}

void CommandService::executeCommandQueue()
{
    std::vector<std::string> commands;
    std::string bodies;
    for (const auto& request : std::exchange(m_qCommandQueue, {}))
        if (commandCheck(request)) {
            // The comma depends on commands being filled after this line: two requests give
            // {"value":[first,second]}.
            bodies += (commands.empty() ? "" : ",") + request->serialize();
            commands.push_back(request->getCommand());
        }
    if (!commands.empty())
        NetService::getInstance()->sendBatch(std::move(commands), R"({"value":[)" + bodies + "]}");
}

void CommandService::addexecuteCommand(std::string reply)
{
    if (!reply.empty())
        m_vResponseList.push_back(std::move(reply));
}

void CommandService::executeCommand()
{
    const FileDataManager::SaveTogether together; // the first login of a day changes dozens of settings
    // The list is emptied before the loop, so a reply added by a callback waits for the next frame
    // and does not disturb the iteration.
    for (const std::string& reply : std::exchange(m_vResponseList, {}))
        dispatch(reply);
    // Runs after the replies, so that a request whose answer has just arrived is not given up in
    // the same frame.
    commandCheckAll();
}

void CommandService::dispatch(const std::string& reply)
{
    rapidjson::Document document;
    if (!json::parse(document, reply))
        return;
    const auto* message = json::member(document, "responseMsg");
    if (message && message->IsArray())
        for (const auto& element : message->GetArray())
            answer(element);
    else if (message)
        answer(*message);
}

void CommandService::answer(const rapidjson::Value& reply)
{
    std::string command = json::getText(reply, "command");
    if (command.empty())
        command = json::getText(reply, "cmd");
    if (command.empty())
        return;
    const std::string timestamp = json::getText(reply, "timestamp");
    auto* game = CommandInterface::getDelegate();
    RefPtr<HttpData> request;
    // Taken out before anything runs, so a callback can send the same command again without being
    // dropped as a duplicate. Command "2006" with timestamp "17" looks for "2006_17"; without a
    // timestamp it looks for "2006".
    if (auto waiting = m_mCommandMap.extract(timestamp.empty() ? command : command + "_" + timestamp))
        request = waiting.mapped();
    else if (game && (timestamp.empty() || whenUnanswered(command) != Unanswered::SentAgain))
        request = game->createHttpData(command); // no second answer to what was sent twice
    if (!request)
        return;
    // The game does not see such a reply; only the callback hears of it.
    if (isFailure(reply))
        return finish(*request, CallBackStatus::Failure);
    if (game)
        game->executeCommand(*request, reply);
    finish(*request, CallBackStatus::Success);
}

void CommandService::commandCheckAll()
{
    const double now = Stage::get().time(); // the player may set the clock
    std::vector<RefPtr<HttpData>> givenUp, sentAgain;
    // A request that may be given up leaves after more than 5 seconds and fails. One that Waits or
    // is SentAgain only loses its overlay then and stays in the map. Callbacks and sending come
    // after the loop, because a callback may add or remove entries while erase_if is still walking
    // the map.
    std::erase_if(m_mCommandMap, [&](const auto& entry) {
        const RefPtr<HttpData>& request = entry.second;
        const bool isSocket = request->getRequestConnectType() == RequestConnectType::WebSocket;
        const Unanswered fate = isSocket ? whenUnanswered(request->getCommand()) : Unanswered::GivenUp;
        if (fate == Unanswered::SentAgain
            && SocketService::getInstance()->silence(request->getTime()) > longestWait)
            sentAgain.push_back(request);
        if (now - request->getTime() <= longestWait)
            return false;
        endLoading(*request);
        if (fate == Unanswered::GivenUp)
            givenUp.push_back(request);
        return fate == Unanswered::GivenUp;
    });
    for (const auto& request : givenUp)
        finish(*request, CallBackStatus::Failure);
    // The map sorts its keys as text, with "2006_10" before "2006_9"; sorting by index restores
    // the order in which the requests were made. serialize also restarts each one's time.
    std::ranges::sort(sentAgain, {}, [](const auto& request) { return request->getIndex(); });
    for (const auto& request : sentAgain)
        SocketService::getInstance()->send(request->getCommand(), request->serialize());
}

bool CommandService::isWaiting(const std::string& command) const
{
    return std::ranges::any_of(
        m_mCommandMap, [&](const auto& entry) { return entry.second->getCommand() == command; });
}

void CommandService::forget(const std::string& command)
{
    // Compares commands, not keys, since one command may wait under several numbers. The callbacks
    // of the removed requests are not called.
    std::erase_if(m_mCommandMap, [&](const auto& entry) { return entry.second->getCommand() == command; });
}
