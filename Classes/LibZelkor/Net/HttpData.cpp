/*
 * Holds one exchange from its making to its callback. The running number is drawn once in the
 * constructor, so serializing again for another sending repeats the number and only restarts the
 * time. The reply is read by deSerialize, and finish then reports the outcome.
 */
#include "LibZelkor/Net/HttpData.h"

#include "LibZelkor/Util/StringUtil.h"
#include "base/Clock.h"
#include "files/Json.h"
#include "stage/Stage.h"

// A run begins with the time, in seconds: what it asks before its login must not pass for a request of an
// earlier run, which the server has answered.
static int nextIndex = int(engine::clock::now() / 1000 % 1'000'000'000);

HttpData::HttpData(std::string command, RefPtr<ModelBase> request, CallBack callBack, bool asyn)
    : m_command(std::move(command))
    , m_requestData(std::move(request))
    , m_callBack(std::move(callBack))
    , m_asyn(asyn)
    , m_index(nextIndex++)
    , m_time(Stage::get().time())
{
}

std::string HttpData::getKey() const
{
    // Command "2006" with index 17 gives "2006_17" over a socket, but "2006" over HTTP, whatever
    // m_isKeyAddIdx says.
    const bool isNumbered = m_isKeyAddIdx && m_connectType != RequestConnectType::Http;
    return isNumbered ? m_command + "_" + std::to_string(m_index) : m_command;
}

std::string HttpData::serialize()
{
    m_time = Stage::get().time();
    const std::string data = m_requestData ? m_requestData->serialize() : "{}";
    return R"({"cmd":")" + m_command + R"(","timestamp":")" + std::to_string(m_index) + R"(","data":)" + data
        + "}";
}

void HttpData::deSerialize(const rapidjson::Value& reply, const std::string& className)
{
    // A reply without "code" leaves the earlier status in place.
    m_code = json::getInt(reply, "code", m_code);
    const rapidjson::Value* data = json::member(reply, "data");
    if (!data || !data->IsObject())
        return;
    // A class name replaces a record set beforehand; without one, that record is filled.
    if (!className.empty())
        m_responseData = ClassFactory::getInstance()->getClassByName<ModelBase>(className);
    if (m_responseData)
        m_responseData->deSerialize(*data);
}

void HttpData::finish(CallBackStatus status)
{
    const bool isUpload =
        m_connectType == RequestConnectType::SocketIO && m_command.find("upload") != std::string::npos;
    if (m_callBack)
        m_callBack(status, status == CallBackStatus::Success || isUpload ? this : nullptr);
}
