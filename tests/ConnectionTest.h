#pragma once

#include "Data/Messages.h"
#include "GameTest.h"

#include <functional>

// A game with a line to a server. Time stands still while anything is under way, however busy the machine is.
class ConnectionTest : public GameTest {
protected:
    ConnectionTest() { speak(1); }

    void connectTo(const std::string& address, const std::string& friendsAddress = "");
    // Lets time pass until it is true, at most that long; tells whether it came true.
    bool until(const std::function<bool()>& condition, float seconds = 60);
    void wait(float seconds)
    {
        until([] { return false; }, seconds);
    }

    virtual void passFrame();

    // What the game was told, in order; each message once it is listened to.
    void listen(std::initializer_list<std::string_view> messages);
    int told(std::string_view message) const { return int(m_told.count(message)); }
    Value last(std::string_view message) const;

private:
    RefPtr<Node> m_listener = Node::create();
    std::multimap<std::string, Value, std::less<>> m_told;
};
