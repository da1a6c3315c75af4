/*
 * Looks up members of a parsed JSON record and turns whatever does not fit into an empty value, so
 * callers need no error handling. Fields refers to the parsed value without copying it, so the
 * document must outlive it.
 */
#include "Fields.h"

namespace {
constexpr size_t longestText = 2000;
}

static std::string textOf(const rapidjson::Value* value)
{
    if (!value || !value->IsString() || value->GetStringLength() > longestText)
        return "";
    return {value->GetString(), value->GetStringLength()};
}

const rapidjson::Value* Fields::find(const char* key) const
{
    // RapidJSON allows FindMember() on objects alone, and a list may hold other items.
    if (!value.IsObject())
        return nullptr;
    auto member = value.FindMember(key);
    return member == value.MemberEnd() ? nullptr : &member->value;
}

int64_t Fields::number64(const char* key, int64_t least, int64_t most) const
{
    const auto* member = find(key);
    if (!member || !member->IsInt64())
        return 0;
    int64_t number = member->GetInt64();
    // Too large a number is not clamped: number() reads 3,000,000,000 as 0.
    return number < least || number > most ? 0 : number;
}

std::string Fields::text(const char* key) const { return textOf(find(key)); }

std::vector<Fields> Fields::list(const char* key) const
{
    std::vector<Fields> items;
    if (const auto* member = find(key); member && member->IsArray())
        for (const auto& item : member->GetArray())
            items.emplace_back(item);
    return items;
}

std::vector<std::string> Fields::texts(const char* key) const
{
    // Unfit items stay as "", so the others keep their positions.
    std::vector<std::string> items;
    for (const Fields& item : list(key))
        items.push_back(textOf(&item.value));
    return items;
}

std::set<int> Fields::ids(const char* key) const
{
    std::set<int> ids;
    // A record without a usable id adds 0 to the set.
    for (const Fields& item : list(key))
        ids.insert(item.number("id"));
    return ids;
}
