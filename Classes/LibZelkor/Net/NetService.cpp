#include "LibZelkor/Net/NetService.h"

#include "LibZelkor/Net/CommandService.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "LibZelkor/Util/GameLog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "files/Json.h"

static constexpr const char* contentType = "Content-Type: application/x-www-form-urlencoded; charset=utf-8";

NetService* NetService::getInstance()
{
    static RefPtr<NetService> service(new NetService);
    return service;
}

void NetService::httpUrl(const std::string& command, const std::string& body)
{
    send({.url = GMConfigData::getDataForKey("gameServiceUrl") + command + ".action",
             .method = HttpRequest::Method::Post,
             .headers = {contentType, "Accept-Encoding: deflate, gzip"},
             .body = body.empty() ? "" : "&requestMsg=" + StringUtil::gzcompress(body),
             .tag = command},
        [](const HttpResponse& response) { return StringUtil::ungzip(response.body); });
}

void NetService::requestUrl(const HttpData& data)
{
    HttpRequest request = data.getPlainRequest();
    request.headers.emplace_back(contentType);
    request.tag = data.getCommand();
    send(std::move(request), [](const HttpResponse& response) {
        const bool isList = response.request.tag.find("_Array") != std::string::npos;
        return isList ? R"({"value":)" + response.body + "}" : response.body;
    });
}

void NetService::send(HttpRequest request, std::string (*read)(const HttpResponse&))
{
    http::send(std::move(request), this, [read](const HttpResponse& response) {
        const std::string& command = response.request.tag;
        GAME_LOG(
            "%s completed, response code: %d %s", command.c_str(), response.status, response.error.c_str());
        const std::string data = response.success ? read(response) : "";
        rapidjson::Document parsed;
        const bool isWhole = !data.empty() && json::parse(parsed, data);
        const std::string reply = isWhole && command == batch // a list of replies
            ? data
            : R"({"command":")" + command + R"(","data":)" + (isWhole ? data : R"({"value":"error"})") + "}";
        CommandService::getInstance()->addexecuteCommand(R"({"responseMsg":)" + reply + "}");
    });
}
