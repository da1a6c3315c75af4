#pragma once

#include "LibZelkor/ModelBase/ModelBase.h"

enum class SocketType { WithoutText = 1, WithText = 2 };

// A message for a socket: a command with its record.
class SocketData : public Ref {
public:
    SocketData(std::string command, RefPtr<ModelBase> data, SocketType type);

    // The command followed by the record as JSON, made once.
    const std::string& serialize();

    const RefPtr<ModelBase>& getData() const { return m_data; }
    void setData(RefPtr<ModelBase> data) { m_data = std::move(data); }
    const std::string& getCommand() const { return m_command; }
    void setCommand(std::string command) { m_command = std::move(command); }
    const std::string& getCrc() const { return m_text; } // the text that has been made
    void setCrc(std::string text) { m_text = std::move(text); }
    int getLen() const { return m_length; } // of the text; 0 until it has been made
    void setLen(int length) { m_length = length; }
    std::int64_t getTime() const { return m_time; } // milliseconds
    void setTime(std::int64_t time) { m_time = time; }
    int getState() const { return m_state; }
    void setState(int state) { m_state = state; }

private:
    RefPtr<ModelBase> m_data;
    std::string m_command;
    std::string m_text;
    int m_length = 0;
    std::int64_t m_time;
    int m_state = 0;
    const SocketType m_type;
};
