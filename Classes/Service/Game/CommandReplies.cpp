/*
 * Decides by tables what each reply does. CommandHandler first asks recordClass which record to
 * read from the data, then act runs the effects of the lines that fit the command and status.
 * isPush tells which commands may come unasked. The handler learns of these functions through the
 * static value at the end.
 */
#include "Service/Game/CommandReplies.h"

#include "Data/ArrayBaseNet.h"
#include "Data/ChatMessageValue.h"
#include "LibZelkor/Net/CommandService.h"
#include "LibZelkor/Util/GameLog.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/PayDao.h"
#include "Service/Game/PlayerService.h"
#include "files/Json.h"

namespace commandreplies {

static constexpr int ownAccount = 1000, chat = 3005;

Effect tell(const Message<>& message)
{
    // No record is named, so this acts whatever data came. The message is captured by value,
    // because the effect outlives this call.
    return {nullptr, [message](const Reply&) { post(message); }};
}

Effect tellNumber(const Message<int>& message)
{
    // Naming the record makes act skip this effect when no number came.
    return {NetIntValue::CLAZZ, [message](const Reply& reply) { post(message, reply.number()); }};
}

Effect tellStatus(const Message<int>& message)
{
    return {nullptr, [message](const Reply& reply) { post(message, reply.status); }};
}

// The chat has several replies: what was asked for, or what came unasked, tells them apart.
static std::string chatRecordClass(const HttpData& exchange, const rapidjson::Value& reply)
{
    const rapidjson::Value* data = json::member(reply, "data");
    const auto* request = dynamic_cast<ChatMessageValue*>(exchange.getRequestData());
    // The request's type goes first; without a request the pushed data tell it, and 0 stands for
    // neither.
    const auto type = GMChatType(request ? request->getType() : data ? json::getInt(*data, "type") : 0);
    if (request && type == GMChatType::Line)
        return ChatMessageValue::CLAZZ;
    // A history counts only when it was asked for, a push in either case.
    const bool isList = type == GMChatType::Push || (request && type == GMChatType::History);
    return isList ? ArrayBaseNet<ChatMessageValue>::CLAZZ : "";
}

// Searches the three tables in this order and returns the first line that fits, or null.
template <class Wanted> static const Line* find(int command, Wanted isWanted)
{
    for (const Table* table : {&account(), &rooms(), &others()})
        for (const Line& line : *table)
            if (line.command.number == command && isWanted(line))
                return &line;
    return nullptr;
}

std::string recordClass(const HttpData& exchange, const rapidjson::Value& reply)
{
    const int command = Value(exchange.getCommand()).toInt();
    if (command == chat)
        return chatRecordClass(exchange, reply);
    const rapidjson::Value* data = json::member(reply, "data");
    if (command == ownAccount && data && data->IsObject() && data->ObjectEmpty())
        return ""; // a refused login brings no account: it must not overwrite the stored one
    // The status is not compared: the first line that names a record decides for every reply to
    // the command.
    const Line* line = find(command, [](const Line& found) { return found.effect.record != nullptr; });
    return line ? line->effect.record : "";
}

bool isPush(int command)
{
    return find(command, [](const Line& line) { return line.command.comesUnasked; }) != nullptr;
}

void act(CallBackStatus, HttpData* exchange)
{
    if (!exchange)
        return; // no answer: whoever asked has a time-out of its own
    const int command = Value(exchange->getCommand()).toInt();
    const Reply reply{*exchange, exchange->getCode()};
    GAME_LOG("< %d, code %d%s", command, reply.status,
        find(command, [](const Line&) { return true; }) ? "" : ": no line takes it");
    // Each fitting line acts, not just the first, in the order of the tables.
    for (const Table* table : {&account(), &rooms(), &others()})
        for (const auto& [line, status, effect] : *table) {
            // A reply with success reaches the lines for success and for anyStatus; one with
            // another code reaches those for that code, for noSuccess and for anyStatus.
            const bool isMeant = status == anyStatus || status == reply.status
                || (status == noSuccess && reply.status != success);
            if (line.number != command || !isMeant)
                continue;
            // An effect that names a record can thus rely on having it, unless it is marked as
            // acting without one.
            if (!effect.record || effect.actsWithoutRecord || exchange->getResponseData())
                effect.act(reply);
            else
                GAME_LOG("< %d: its line needs the record %s", command, effect.record);
        }
}

// A new line begins with the login; later the account is only asked for again.
static void login(bool isNewLine)
{
    AccountRequests::sendUserInfoData(isNewLine);
    if (!isNewLine)
        return;
    CommandService::getInstance()->forget("8000"); // it would be answered twice
    GameRequests::sendQuestSwitch();
    // whenUnanswered gives purchases up, so open orders are sent again with each new line.
    PayDao::getInstance()->sendBuyOrders();
}

static void eachFrame() { PlayerService::getInstance()->sendOrderData(false); }

// The value itself does not matter: its initialization fills CommandHandler::game before main
// begins, so no reply can find it empty.
static const bool isAnswering = (CommandHandler::game = {login, eachFrame, recordClass, isPush, act}, true);

} // namespace commandreplies
