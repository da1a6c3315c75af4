/*
 * Turns a saved seat into comma-separated text and back, with fields known only by their position.
 * Writing puts out all seventeen, while reading takes at most the first fourteen and leaves the
 * rest as they were. findSeat looks up a seat by id in a list that it fills when empty.
 */
#include "Data/SavePlayerData.h"

#include "LibZelkor/Util/StringUtil.h"

#include <algorithm>
#include <array>

namespace {

// Moving one of the first fourteen names would load existing texts into the wrong fields.
constexpr std::array<std::string_view, 17> storedOrder{"id", "playerColorIndex", "playerName", "isAvtivity",
    "rank", "playerCell1Index", "playerCell2Index", "playerCell3Index", "playerCell4Index", "totalScore",
    "currentScore", "isKick", "isOver", "isBeat", "sixPointNum", "diceState", "exitPointNum"};
constexpr std::size_t trusted = 14; // old files hold other things behind "isBeat"

} // namespace

int SavePlayerData::getPlayerCellIndex(int pawn) const
{
    const std::array cells{m_PlayerCell1Index, m_PlayerCell2Index, m_PlayerCell3Index, m_PlayerCell4Index};
    return pawn >= 0 && pawn < int(cells.size()) ? cells[std::size_t(pawn)] : 0;
}

void SavePlayerData::setPlayerCellIndex(int pawn, int index)
{
    // Outside 0 to 3 at() throws, whereas the getter answers 0.
    const std::array cells{
        &m_PlayerCell1Index, &m_PlayerCell2Index, &m_PlayerCell3Index, &m_PlayerCell4Index};
    *cells.at(std::size_t(pawn)) = index;
}

std::string SavePlayerData::getSavePlayerData() const
{
    std::string text;
    for (std::string_view name : storedOrder) {
        if (name != storedOrder.front())
            text += ',';
        text += getPropertyType(name) == DataType::String ? getPropertyValue<std::string>(name)
                                                          : std::to_string(getPropertyValue<int>(name));
    }
    return text;
}

void SavePlayerData::setSavePlayerData(std::string_view text)
{
    std::vector<std::string> values;
    StringUtil::analysisStringReturnString(values, text, ',');
    // A shorter text sets only the fields it has: five values change the first five.
    for (std::size_t i = 0; i < std::min(values.size(), trusted); ++i)
        setPropertyText(storedOrder[i], values[i]);
}

SavePlayerData* findSeat(RecordList<SavePlayerData>& list, int seat, int seats)
{
    // A list with entries is not topped up, so a missing id gives null.
    if (list.empty())
        for (int id = 1; id <= seats; ++id) {
            list.push_back(SavePlayerData::createInstance());
            list.back()->setId(id);
        }
    auto found = std::ranges::find(list, seat, [](const auto& player) { return player->getId(); });
    return found == list.end() ? nullptr : found->get();
}
