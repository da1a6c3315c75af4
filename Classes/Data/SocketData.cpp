/*
 * Joins a command and its record into one text on the first call and keeps it, so a record or
 * command set later does not change it.
 */
#include "Data/SocketData.h"

#include "LibZelkor/Util/StringUtil.h"
#include "base/Clock.h"

SocketData::SocketData(std::string command, RefPtr<ModelBase> data, SocketType type)
    : m_data(std::move(data))
    , m_command(std::move(command))
    , m_time(clock::now())
    , m_type(type)
{
}

const std::string& SocketData::serialize()
{
    if (m_length != 0)
        return m_text;
    if (m_type != SocketType::WithoutText) {
        m_text = m_command + (m_data ? m_data->serialize() : "");
        m_length = int(StringUtil::trim(m_text).size());
    }
    m_time = clock::now();
    return m_text;
}
