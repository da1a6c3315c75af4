#include "ConnectionTest.h"

#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/CommandHandler.h"
#include "stage/Notifications.h"

#include <chrono>
#include <thread>

void ConnectionTest::connectTo(const std::string& address, const std::string& friendsAddress)
{
    GMConfigData::setDataForKey("UUID1", "a device");
    GMConfigData::setDataForKey("SocketURL", address);
    GMConfigData::setDataForKey("SocketURL_friend", friendsAddress);
    CommandHandler::getInstance()->isConnected(); // the first use connects
}

bool ConnectionTest::until(const std::function<bool()>& condition, float seconds)
{
    using Clock = std::chrono::steady_clock;
    const auto start = Clock::now();
    for (auto last = start; !condition();) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        const auto now = Clock::now();
        Stage::get().step(std::chrono::duration<float>(now - std::exchange(last, now)).count());
        if (std::chrono::duration<float>(now - start).count() > seconds)
            return condition();
    }
    return true;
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
