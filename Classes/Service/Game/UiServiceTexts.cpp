#include "Service/Game/UiService.h"

std::string UiService::getNameByNode(std::string_view) const { return {}; }

std::string UiService::getNameByNode(std::string_view key, const Value& value) const
{
    return fillIn(getNameByNode(key), value);
}
