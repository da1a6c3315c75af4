/*
 * Joins a game under test to a server and lets time pass frame by frame. connectTo() stores the
 * addresses before the first use of CommandHandler, which connects; listen() must come before the
 * messages that told() and last() look up.
 */
#include "ConnectionTest.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/CommandHandler.h"
#include "net/NetworkThread.h"

void ConnectionTest::connectTo(const std::string& address, const std::string& friendsAddress)
{
    GMConfigData::setDataForKey("UUID1", "a device");
    GMConfigData::setDataForKey("SocketURL", address);
    GMConfigData::setDataForKey("SocketURL_friend", friendsAddress);
    CommandHandler::getInstance()->isConnected(); // the first use connects
}

bool ConnectionTest::until(const std::function<bool()>& condition, float seconds)
{
    // The condition is asked before the time, so one that already holds costs no frame, and one
    // fulfilled by the last frame still counts.
    for (const double end = Stage::get().time() + seconds; !condition(); passFrame())
        if (Stage::get().time() >= end)
            return false;
    return true;
}

void ConnectionTest::passFrame()
{
    Stage::get().step();
    NetworkThread::settleAll();
}

void ConnectionTest::listen(std::initializer_list<std::string_view> messages)
{
    for (const std::string_view message : messages)
        notifications::observe(m_listener, message,
            [this, name = std::string(message)](const Value& payload) { m_told.emplace(name, payload); });
}

Value ConnectionTest::last(std::string_view message) const
{
    // Equal keys keep their order of arrival, so the one before upper_bound is the newest.
    return told(message) ? std::prev(m_told.upper_bound(message))->second : Value();
}
