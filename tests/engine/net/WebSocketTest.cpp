/*
 * Sends a megabyte to a peer and checks that takeUnsent() gives back nothing that may already be
 * on its way, while the peer still gets the whole message.
 */
#include "net/WebSocket.h"

#include "SocketPeer.h"
#include "StageTest.h"

using namespace engine;

class WebSocketTest : public StageTest { };

TEST_F(WebSocketTest, takesNothingBackThatMayBeLeaving)
{
    WebSocket::longestSilence = 10'000; // the test answers no pings
    SocketPeer peer;
    WebSocket socket;
    ASSERT_TRUE(socket.open(peer.address()));
    peer.acceptSocket();
    while (socket.state() == WebSocket::State::Connecting)
        frames();
    const std::string message(1 << 20, 'x'); // takes its time
    ASSERT_TRUE(socket.send(message));
    EXPECT_TRUE(socket.takeUnsent().empty());
    // Compared by hand so that a failure does not print both texts.
    EXPECT_TRUE(peer.receive() == message);
}
