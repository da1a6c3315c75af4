#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"
#include "LibZelkor/Net/CallBackStatus.h"

#include <functional>
#include <rapidjson/document.h>

// One exchange with the server: the request, and later its reply.
class HttpData : public Ref {
public:
    // Without the exchange after a failure.
    using CallBack = std::function<void(CallBackStatus, HttpData*)>;

    HttpData(std::string command, RefPtr<ModelBase> request, CallBack callBack, bool asyn = true);

    const std::string& getCommand() const { return m_command; }
    int getIndex() const { return m_index; } // the running number, by which the reply finds its request
    bool getAsyn() const { return m_asyn; } // false: the loading overlay shows while it waits
    std::int64_t getTime() const { return m_time; } // when it was handed to the connection
    ModelBase* getRequestData() const { return m_requestData; } // none for most messages
    ModelBase* getResponseData() const { return m_responseData; } // none before the reply, or without "data"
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
    bool m_asyn;
    int m_index;
    int m_code = 0;
    std::int64_t m_time;
};
