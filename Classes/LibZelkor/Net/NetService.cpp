/*
 * Sends commands over HTTP and turns what comes back into JSON text for CommandService's queue.
 * httpUrl and sendBatch go through post, which packs the body and unpacks the reply, while
 * requestUrl brings its own request and reader; all meet in send. There a failed request, an empty
 * reply and text that does not parse become one case, empty data, which the callbacks turn into
 * error answers.
 */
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

// Without data it tells that the request has failed.
static void answer(const std::string& command, const std::string& data)
{
    // The data goes in unquoted, so it has to be JSON by itself; send has parsed it before.
    // Command "x" with no data gives {"responseMsg":{"command":"x","data":{"value":"error"}}}.
    CommandService::getInstance()->addexecuteCommand(R"({"responseMsg":{"command":")" + command
        + R"(","data":)" + (data.empty() ? R"({"value":"error"})" : data) + "}}");
}

void NetService::httpUrl(const std::string& command, const std::string& body)
{
    post(command, body, [command](const std::string& data) { answer(command, data); });
}

void NetService::sendBatch(std::vector<std::string> commands, const std::string& body)
{
    post("findInfos", body, [commands = std::move(commands)](const std::string& data) {
        if (data.starts_with('[')) // a list of replies
            return CommandService::getInstance()->addexecuteCommand(R"({"responseMsg":)" + data + "}");
        // Valid JSON that is no list ends here as well as "": the batch then fails as a whole,
        // with one error for each command.
        for (const std::string& command : commands)
            answer(command, "");
    });
}

void NetService::post(const std::string& command, const std::string& body, OnData onData)
{
    send(
        {.url = GMConfigData::getDataForKey("gameServiceUrl") + command + ".action",
            .method = HttpRequest::Method::Post,
            .headers = {contentType, "Accept-Encoding: deflate, gzip"},
            .body = body.empty() ? "" : "&requestMsg=" + StringUtil::gzcompress(body),
            .tag = command},
        [](const HttpResponse& response) { return StringUtil::ungzip(response.body); }, std::move(onData));
}

void NetService::requestUrl(const HttpData& data)
{
    HttpRequest request = data.getPlainRequest();
    request.headers.emplace_back(contentType);
    request.tag = data.getCommand();
    // It captures nothing, so that it converts to the plain function pointer of send; the command
    // is therefore read from the request's tag.
    const auto read = [](const HttpResponse& response) {
        const bool isList = response.request.tag.find("_Array") != std::string::npos;
        return isList ? R"({"value":)" + response.body + "}" : response.body;
    };
    send(std::move(request), read,
        [command = data.getCommand()](const std::string& reply) { answer(command, reply); });
}

void NetService::send(HttpRequest request, std::string (*read)(const HttpResponse&), OnData onData)
{
    http::send(std::move(request), this, [read, onData = std::move(onData)](const HttpResponse& response) {
        GAME_LOG("%s completed, response code: %d %s", response.request.tag.c_str(), response.status,
            response.error.c_str());
        const std::string data = response.success ? read(response) : "";
        rapidjson::Document parsed;
        // The parsed document serves only as a check; the text itself is passed on.
        onData(!data.empty() && json::parse(parsed, data) ? data : "");
    });
}
