// Requests over HTTP and socket.io against a server in another language.
#include "ConnectionTest.h"
#include "LibZelkor/Net/CommandInterface.h"
#include "LibZelkor/Net/CommandService.h"
#include "LibZelkor/Net/SocketIOService.h"
#include "LibZelkor/Net/ValueRecords.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "PythonPeer.h"
#include "Service/Game/CommandHandler.h"

using enum CallBackStatus;

namespace {

// The server's answer is the value repeated count times, so "x" with 3 would come back as "xxx".
class Request : public ModelBase {
    RECORD(Request)
    FIELD(std::string, Value, "value")
    FIELD(int, Count, "count")
};

class Names : public ModelBase {
    RECORD(Names)
    FIELD(std::vector<std::string>, Value, "value")
};

class TransportsTest : public ConnectionTest, CommandInterface {
protected:
    TransportsTest()
    {
        CommandHandler::getInstance(); // the game's own; here the test takes its place
        // Set after the game's handler exists, so that the test has the last word and replies
        // arrive in its own executeCommand().
        setDelegate(this);
        GMConfigData::setDataForKey("gameServiceUrl", peer.address());
        GMConfigData::setDataForKey("SocketIOServiceUrl", peer.address());
    }

    void passFrame() override
    {
        ConnectionTest::passFrame();
        peer.settle();
    }

    // Notes the answer, or "failed", under the command.
    RefPtr<HttpData> request(const std::string& command, const std::string& value = "", int count = 1)
    {
        // The callback holds its own copy of the command because it runs long after this call has
        // returned.
        const auto record = Request::createInstance();
        record->setValue(value);
        record->setCount(count);
        return makeRef<HttpData>(command, record, [this, command](CallBackStatus status, HttpData* exchange) {
            // The exchange may be null. A reply of another type than StringBaseNet is noted as
            // "failed" too, even if the request went well.
            const auto* reply =
                exchange ? dynamic_cast<StringBaseNet*>(exchange->getResponseData()) : nullptr;
            answers.emplace_back(command, status == Success && reply ? reply->getValue() : "failed");
        });
    }
    bool untilAnswers(std::size_t count)
    {
        constexpr float sooner = 4; // than a request is given up
        return until([&] { return answers.size() >= count; }, sooner);
    }

    void executeCommand(HttpData& request, const rapidjson::Value& reply) override
    {
        // The class name makes a reply record only where the request brought none; one set
        // beforehand is filled instead.
        request.deSerialize(reply, request.getResponseData() ? "" : StringBaseNet::CLAZZ);
    }
    // Makes the exchange for something the server sends unasked. It notes its answer like the
    // others, which is how "message" gets into the answers of the last test.
    RefPtr<HttpData> createHttpData(const std::string& command) override { return request(command); }
    void requestLogin() override { ++logins; }
    void onSocketClose() override { }
    void onSocketError() override { }
    void executeCommand(float) override { }

    using Answers = std::vector<std::pair<std::string, std::string>>;
    PythonPeer peer;
    CommandService& queue = *CommandService::getInstance();
    Answers answers;
    int logins = 0;
};

TEST_F(TransportsTest, HttpCarriesRequestsOfAnyLength)
{
    std::string text = "ஆட்டம் \"x\"";
    // Doubling ends between 100,000 and 200,000 bytes. The quotes and the letters beyond ASCII
    // must survive the way there and back.
    while (text.size() < 100'000)
        text += text;
    queue.requestCommand(request("1007", text, 2));
    queue.requestCommand(request("1007", "dropped: its answer could not be told from the first"));
    ASSERT_TRUE(untilAnswers(1));
    // The count of 2 doubles the text. An answer to the dropped request would have the wrong text
    // here.
    EXPECT_EQ(answers[0].second, text + text);
}

TEST_F(TransportsTest, HttpTellsFailuresAtOnce)
{
    const std::vector<std::string> commands{"broken", "empty", "nowhere"};
    for (const std::string& command : commands)
        queue.requestCommand(request(command));
    ASSERT_TRUE(untilAnswers(commands.size()));
    // Now the address itself leads nowhere. One request goes alone and two go as a batch, and each
    // of the three must still get its own failure.
    GMConfigData::setDataForKey("gameServiceUrl", "http://127.0.0.1:1/");
    queue.requestCommand(request("1007"));
    queue.queueCommand(request("1008"));
    queue.queueCommand(request("1009"));
    queue.executeCommandQueue();
    ASSERT_TRUE(untilAnswers(commands.size() + 3));
    for (const auto& [command, answer] : answers)
        EXPECT_EQ(answer, "failed") << command;
}

TEST_F(TransportsTest, SeveralRequestsLeaveTogether)
{
    queue.queueCommand(request("1007", "\"one\""));
    queue.queueCommand(request("1008", "two"));
    // Queued requests wait for executeCommandQueue(); nothing may be answered before it.
    EXPECT_FALSE(until([&] { return !answers.empty(); }, 1));
    queue.executeCommandQueue();
    ASSERT_TRUE(untilAnswers(2));
    EXPECT_EQ(answers, (Answers{{"1007", "\"one\""}, {"1008", "two"}}));
}

TEST_F(TransportsTest, PlainAddressesAnswerWithTheirOwnJson)
{
    const auto page = request("page");
    // The request goes to its own address instead of the game service. The answer holds the method
    // and the header's value, so both are seen to arrive.
    page->setPlainRequest({.url = peer.address() + "page", .headers = {"who: Asha"}});
    queue.requestCommand(page);
    ASSERT_TRUE(untilAnswers(1));
    EXPECT_EQ(answers[0].second, "GET Asha");

    const auto list = request("names_Array");
    const auto names = Names::createInstance();
    list->setPlainRequest({.url = peer.address() + "names"});
    list->setResponseData(names);
    queue.requestCommand(list);
    // The second entry only tells that the exchange is over: Names is no StringBaseNet, so
    // "failed" is noted, and the result is read from the record itself.
    ASSERT_TRUE(untilAnswers(2));
    EXPECT_THAT(names->getValue(), testing::ElementsAre("Asha", "Ravi"));
}

TEST_F(TransportsTest, SocketIOCarriesEventsAndComesBack)
{
    const auto send = [&](const std::string& value, int count = 1) {
        const auto exchange = request("2006", value, count);
        exchange->setRequestConnectType(RequestConnectType::SocketIO);
        queue.requestCommand(exchange);
    };
    // Both use the same command and both are answered, unlike over HTTP, where the second would be
    // dropped. The first reply is "x" two million times.
    send("x", 2'000'000);
    send("second");
    ASSERT_TRUE(untilAnswers(2));
    EXPECT_EQ(answers[0].second.size(), 2'000'000u);
    EXPECT_EQ(answers[1].second, "second");

    // Makes the server end the connection. The next request must wait for a new one and not be
    // lost.
    SocketIOService::getInstance()->emit("leave", "");
    send("after a lost line");
    ASSERT_TRUE(untilAnswers(3));
    EXPECT_EQ(answers[2].second, "after a lost line");
    // One login for each connection, the first and the one after the loss.
    EXPECT_EQ(logins, 2);
}

TEST_F(TransportsTest, SocketIOSendsEqualMessagesEachAndBeforeEvents)
{
    auto* line = SocketIOService::getInstance();
    const auto event = request("2006", "event");
    event->setRequestConnectType(RequestConnectType::SocketIO);
    // Requested first but answered last: messages that wait for the line leave before events, and
    // two equal ones are not merged.
    queue.requestCommand(event);
    line->send("twice");
    line->send("twice");
    ASSERT_TRUE(untilAnswers(3)); // of the messages, which nobody waits for, the server's own count
    EXPECT_EQ(answers, (Answers{{"message", "twice"}, {"message", "twice"}, {"2006", "event"}}));
}

} // namespace
