#pragma once

#include "LibZelkor/Net/HttpData.h"

// Requests over HTTP: to the game server at "gameServiceUrl", or to any address. Each answer, and each
// failure, goes to the queue of requests.
class NetService : public Ref {
public:
    static NetService* getInstance();

    void httpUrl(const std::string& command, const std::string& body);
    void sendBatch(std::vector<std::string> commands, const std::string& body); // several at once
    void requestUrl(const HttpData& request);

private:
    using OnData = std::function<void(const std::string& data)>; // its JSON, or "" after a failure
    void post(const std::string& command, const std::string& body, OnData onData);
    void send(HttpRequest request, std::string (*read)(const HttpResponse&), OnData onData);
};
