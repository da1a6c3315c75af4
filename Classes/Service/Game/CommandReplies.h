#pragma once

#include "Data/Messages.h"
#include "Data/NetIntValue.h"
#include "LibZelkor/Net/HttpData.h"

#include <functional>
#include <vector>

// What every reply and message of the server does: one line for each, in three tables.
namespace commandreplies {

constexpr int success = 1; // the statuses that a line may ask for
constexpr int anyStatus = -1;
constexpr int noSuccess = -2;

struct Reply {
    const HttpData& exchange;
    int status;

    // The record that the line names: it is there, unless the line can do without.
    template <class T> T* record() const { return static_cast<T*>(exchange.getResponseData()); }
    int number() const { return record<NetIntValue>()->getIntValue(); }
};

struct Effect {
    const char* record; // its class; none when the effect needs none
    std::function<void(const Reply&)> act;
    bool actsWithoutRecord = false;
};

struct Command {
    constexpr Command(int command, bool isUnasked = false)
        : number(command)
        , comesUnasked(isUnasked)
    {
    }
    int number;
    bool comesUnasked;
};
constexpr Command unasked(int number) { return {number, true}; } // the server also sends it of its own accord

struct Line {
    Command command;
    int status;
    Effect effect;
};
using Table = std::vector<Line>;

const Table& account(); // 1000 to 1045
const Table& rooms(); // 2000 to 2026
const Table& others(); // from 3000 on

// For an answer that the game passes over.
inline const Effect nothing{nullptr, [](const Reply&) {}};

// What most lines do: tell the screens, with the record that the message brings.
Effect tell(const Message<>& message);
Effect tellNumber(const Message<int>& message);
Effect tellStatus(const Message<int>& message);
template <class Record> Effect tell(const Message<Record&>& message)
{
    return {Record::CLAZZ, [message](const Reply& reply) { post(message, *reply.record<Record>()); }};
}

std::string recordClass(const HttpData& exchange, const rapidjson::Value& reply); // "" when it has none
bool isPush(int command); // whether a line says that it comes unasked
void act(CallBackStatus status, HttpData* exchange);

} // namespace commandreplies
