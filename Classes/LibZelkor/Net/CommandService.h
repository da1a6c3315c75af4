#pragma once

#include "LibZelkor/Net/HttpData.h"

#include <map>
#include <vector>

// Keeps requests until their reply or their time-out, and hands arrived replies over, once in each frame.
// What must arrive is sent again under its running number until answered: the server does each number once.
class CommandService : public Ref {
public:
    static CommandService* getInstance();

    // Sends it by the way that it names. While one without a running number waits, others of its command are
    // dropped: nothing would tell their replies apart.
    void requestCommand(const RefPtr<HttpData>& request);
    void queueCommand(const RefPtr<HttpData>& request); // leaves with others as one HTTP request
    void executeCommandQueue(); // now
    // A reply as it came, {"responseMsg": ...} around one object or a list of them; waits for the next frame.
    void addexecuteCommand(std::string reply);
    void executeCommand(); // what a frame does
    void forget(const std::string& command); // what waits under it is asked anew
    bool isWaiting(const std::string& command) const; // for an answer

private:
    bool commandCheck(const RefPtr<HttpData>& request); // registers it; false drops it
    void dispatch(const std::string& reply);
    void answer(const rapidjson::Value& reply);
    void commandCheckAll(); // gives up what has waited too long, or sends it again

    std::vector<std::string> m_vResponseList;
    std::map<std::string, RefPtr<HttpData>> m_mCommandMap; // what waits for its reply, by key: "2006_17"
    std::vector<RefPtr<HttpData>> m_qCommandQueue;
};
