#include "PeerTest.h"

#include "LibZelkor/Net/MessageCodec.h"
#include "Service/Game/CommandHandler.h"
#include "net/WebSocket.h"

PeerTest::PeerTest()
{
    engine::WebSocket::longestSilence = 10'000; // the test answers no pings
    connectTo(peer->address());
    accept();
}

bool PeerTest::isConnected() { return CommandHandler::getInstance()->isConnected(); }

void PeerTest::accept()
{
    ASSERT_TRUE(until([&] { return peer->isCalled(); }));
    peer->acceptSocket();
    ASSERT_TRUE(until(isConnected));
}

int PeerTest::receive()
{
    const std::string frame = peer->receive();
    const std::size_t start = frame.find("\"data\":") + 7;
    body = messagecodec::decode(frame.substr(start, frame.size() - start - 1));
    return std::stoi(frame.substr(8));
}

int PeerTest::receive(int command)
{
    while (receive() != command) { }
    return command;
}

void PeerTest::answer(std::string_view text) { peer->send(messagecodec::encode(text)); }
