#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"
#include "LibZelkor/Net/CallBackStatus.h"
#include "net/HttpClient.h"

#include <functional>
#include <rapidjson/document.h>

// What carries a request and its reply.
enum class RequestConnectType { Http = 1, SocketIO = 2, WebSocket = 3 };

// One exchange with the server: the request, and later its reply.
class HttpData : public Ref {
public:
    // Without the exchange after a failure, unless it was an upload over socket.io: that can be tried again.
    using CallBack = std::function<void(CallBackStatus, HttpData*)>;

    HttpData(std::string command, RefPtr<ModelBase> request, CallBack callBack, bool asyn = true);

    const std::string& getCommand() const { return m_command; }
    int getIndex() const { return m_index; } // the running number, by which the reply finds its request
    // The reply repeats it: the command, with the running number unless the server does not know that.
    std::string getKey() const;
    void setIsKeyAddIdx(bool isNumbered) { m_isKeyAddIdx = isNumbered; } // HTTP replies never have it
    RequestConnectType getRequestConnectType() const { return m_connectType; }
    void setRequestConnectType(RequestConnectType type) { m_connectType = type; }
    // A request that goes to this address as it is, in place of a command. A list comes back as the "value"
    // of a record when the command's name contains "_Array".
    const HttpRequest& getPlainRequest() const { return m_plainRequest; } // without an address: none
    void setPlainRequest(HttpRequest request) { m_plainRequest = std::move(request); }
    bool getAsyn() const { return m_asyn; } // false: the loading overlay shows while it waits
    void setAsyn(bool asyn) { m_asyn = asyn; }
    double getTime() const { return m_time; } // of the stage, when it was handed to the connection
    ModelBase* getRequestData() const { return m_requestData; } // none for most messages
    ModelBase* getResponseData() const { return m_responseData; } // none before the reply, or without "data"
    // What the reply is read into when the command does not tell.
    void setResponseData(RefPtr<ModelBase> record) { m_responseData = std::move(record); }
    int getCode() const { return m_code; } // the reply's status: 1 is success

    std::string serialize(); // the body; the time begins to run
    // Takes status and record; without a class name the status alone.
    void deSerialize(const rapidjson::Value& reply, const std::string& className);
    void finish(CallBackStatus status);

private:
    std::string m_command;
    RefPtr<ModelBase> m_requestData;
    RefPtr<ModelBase> m_responseData;
    CallBack m_callBack;
    HttpRequest m_plainRequest;
    RequestConnectType m_connectType = RequestConnectType::Http;
    bool m_isKeyAddIdx = true;
    bool m_asyn;
    int m_index;
    int m_code = 0;
    double m_time;
};
