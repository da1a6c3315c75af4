#pragma once

#include "LibZelkor/Net/HttpData.h"

#include <map>
#include <vector>

// Keeps requests until their reply or their time-out, and hands arrived replies over, once in each frame.
class CommandService : public Ref {
public:
    static CommandService* getInstance();

    void requestCommand(const RefPtr<HttpData>& request);
    // A reply as it came, {"responseMsg": ...} around one object or a list of them; waits for the next frame.
    void addexecuteCommand(std::string reply);
    void executeCommand(); // what a frame does

private:
    void dispatch(const std::string& reply);
    void answer(const rapidjson::Value& reply);
    void commandCheckAll(); // gives up what has waited too long

    std::vector<std::string> m_vResponseList;
    std::map<std::string, RefPtr<HttpData>> m_mCommandMap; // by command and running number: "2006_17"
};
