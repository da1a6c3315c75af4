#include "GameUI/SelectLayer/OnlineSearchLayer.h"

#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/UserDao.h"

static constexpr int avatars = 45;

void OnlineSearchLayer::headScroll()
{
    m_avatar = m_avatar % avatars + 1;
    m_heads[m_shown.size()]->setFrame(StringUtil::getGString("AvatarHead_%d.png", m_avatar));
}

bool OnlineSearchLayer::isRival(const PlayerData& player)
{
    return player.getId() != UserDao::getInstance()->getUserData()->getId();
}

bool OnlineSearchLayer::areAllThere() const
{
    return std::ranges::count_if(m_players, [](const auto& entry) { return isRival(*entry.second); })
        >= m_playerCount - 1;
}

// One newcomer at a time.
void OnlineSearchLayer::checkPlayer()
{
    const auto newcomer = std::ranges::find_if(
        m_players, [](const auto& entry) { return !entry.second->getIsChecked() && isRival(*entry.second); });
    if (newcomer == m_players.end())
        return;
    showRival(*newcomer->second);
    if (int(m_shown.size()) < m_playerCount - 1)
        return;
    for (const char* search : {"timer", "headScroll", "checkPlayer"})
        cancel(search);
    playTimeline("CoinsIn");
}

// Who comes in another's stead takes that place.
std::size_t OnlineSearchLayer::slotOf(const PlayerData& rival)
{
    const auto slot = std::ranges::find(m_shown, rival.getPlayerNum());
    const auto index = std::size_t(slot - m_shown.begin());
    if (slot == m_shown.end())
        m_shown.push_back(rival.getPlayerNum());
    return index;
}

void OnlineSearchLayer::showRival(PlayerData& rival)
{
    rival.setIsChecked(true);
    const std::size_t slot = slotOf(rival);
    m_avatar = 0;
    showHead(m_heads[slot], rival);
    showFlag(m_flags[slot], rival.getNationId());
    showPlayerName(m_names[slot], rival.getName());
    if (rival.getTrimsId())
        m_trims[slot]->setTrimCell(rival.getTrimsId());
}
