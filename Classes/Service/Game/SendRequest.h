#pragma once

#include "Data/NetData.h"
#include "Service/Game/CommandHandler.h"

// How the requests of PlayerService leave. All answer whether the line is open.
namespace requests {

inline bool send(int command, RefPtr<ModelBase> record = {}, bool async = true)
{
    return CommandHandler::getInstance()->requestCommand(command, std::move(record), async);
}

// Fills a new record.
template <class Record, class Fill> bool send(int command, Fill fill, bool async = true)
{
    RefPtr<Record> record = Record::createInstance();
    fill(*record);
    return send(command, record, async);
}

inline bool sendType(int command, int type)
{
    return send<NetData>(command, [&](auto& data) { data.setType(type); });
}

} // namespace requests
