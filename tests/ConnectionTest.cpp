#include "ConnectionTest.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/CommandHandler.h"
#include "net/NetworkThread.h"
#include "stage/Notifications.h"

void ConnectionTest::connectTo(const std::string& address, const std::string& friendsAddress)
{
    GMConfigData::setDataForKey("UUID1", "a device");
    GMConfigData::setDataForKey("SocketURL", address);
    GMConfigData::setDataForKey("SocketURL_friend", friendsAddress);
    CommandHandler::getInstance()->isConnected(); // the first use connects
}

bool ConnectionTest::until(const std::function<bool()>& condition, float seconds)
{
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

void ConnectionTest::listen(std::initializer_list<const char*> names)
{
    for (const char* name : names)
        observe(m_listener, name, [this, name](const Value& payload) { m_told.emplace(name, payload); });
}

Value ConnectionTest::last(const std::string& name) const
{
    const auto end = m_told.upper_bound(name);
    return m_told.count(name) ? std::prev(end)->second : Value();
}
