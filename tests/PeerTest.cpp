/*
 * Lets a test play the server: the constructor sends the client to the peer and takes the call,
 * receive reads what the client says into body, and reply answers it. reply copies command and
 * number from body, so a request must be received first, and a later receive changes what is
 * answered.
 */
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
    // The opening {"cmd":" is 8 characters long, and stoi stops at the quote after the number.
    return std::stoi(frame.substr(8));
}

int PeerTest::receive(int command)
{
    while (receive() != command) { }
    return command;
}

static std::string value(const std::string& body, const std::string& key)
{
    // The four are the quotes round the key, the colon and the opening quote of the value.
    const std::size_t start = body.find('"' + key + "\":\"") + key.size() + 4;
    return body.substr(start, body.find('"', start) - start);
}

std::string PeerTest::number() const { return value(body, "timestamp"); }

void PeerTest::reply(const std::string& data, int code)
{
    answer(R"({"command":")" + value(body, "cmd") + R"(","timestamp":")" + number() + R"(","code":)"
        + std::to_string(code) + R"(,"data":)" + data + "}");
}

void PeerTest::answer(std::string_view text) { peer->send(messagecodec::encode(text)); }
