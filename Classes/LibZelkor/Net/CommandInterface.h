#pragma once

#include "LibZelkor/Net/HttpData.h"

// What the connection asks of the game, which it knows nothing about.
class CommandInterface {
public:
    static CommandInterface* getDelegate() { return s_delegate; }
    static void setDelegate(CommandInterface* delegate) { s_delegate = delegate; }

    // Reads the server's reply into the request that it answers.
    virtual void executeCommand(HttpData& request, const rapidjson::Value& reply) = 0;
    // For a message that nobody asked for; none drops it.
    virtual RefPtr<HttpData> createHttpData(const std::string& command) = 0;
    enum class Unanswered { GivenUp, Waits, SentAgain };
    // What becomes of such a request when its answer stays away.
    virtual Unanswered whenUnanswered(const std::string&) const { return Unanswered::GivenUp; }
    virtual void requestLogin() = 0; // the line is open
    virtual void onSocketClose() = 0;
    virtual void onSocketError() = 0;
    virtual void executeCommand(float seconds) = 0; // once in each frame

protected:
    ~CommandInterface()
    {
        if (s_delegate == this)
            s_delegate = nullptr;
    }

private:
    static inline CommandInterface* s_delegate = nullptr;
};
