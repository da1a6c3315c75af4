#pragma once

#include "ConnectionTest.h"
#include "SocketPeer.h"

// A game whose server is the test itself.
class PeerTest : public ConnectionTest {
protected:
    PeerTest();

    static bool isConnected();
    void accept(); // the client then sends its login by itself

    int receive(); // the next command; what it says is in `body`
    int receive(int command); // the next one with that number
    void answer(std::string_view text);
    void reply(const std::string& data = "{}", int code = 1); // to the request that was received last
    std::string number() const; // of that request

    std::unique_ptr<SocketPeer> peer = std::make_unique<SocketPeer>();
    std::string body;
};
