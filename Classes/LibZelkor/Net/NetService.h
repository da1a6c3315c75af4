#pragma once

#include "LibZelkor/Net/HttpData.h"

// Requests over HTTP: to the game server at "gameServiceUrl", or to any address. Each answer, and each
// failure, goes to the queue of requests.
class NetService : public Ref {
public:
    static constexpr const char* batch = "findInfos"; // the command that stands for several

    static NetService* getInstance();

    void httpUrl(const std::string& command, const std::string& body);
    void requestUrl(const HttpData& request);

private:
    void send(HttpRequest request, std::string (*read)(const HttpResponse&));
};
