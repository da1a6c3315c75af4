#pragma once

#include "base/Ref.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

struct HttpRequest {
    enum class Method { Get = 0, Post = 1 };

    std::string url; // only http and https, redirects included
    Method method = Method::Get;
    std::vector<std::string> headers;
    std::string body;
    std::string tag;
    std::size_t longestAnswer = 64 << 20; // more is a failure
    int longestTime = 0; // seconds for all of it; 0: as long as something comes
    bool followsRedirects = true;
};

struct HttpResponse {
    HttpRequest request;
    bool success = false; // status 200 to 299
    int status = 0;
    std::string error;
    std::string body; // as sent, never inflated
    std::string redirect; // where the answer is instead, unless that was followed
};

namespace http {
// The handler runs on the main thread; not at all once `owner` has died (none: always).
void send(HttpRequest request, Ref* owner, std::function<void(const HttpResponse&)> handler);
} // namespace http

} // namespace engine
