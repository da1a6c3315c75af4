/*
 * Fills the rivals' places on the search screen, one newcomer at a time. checkPlayer picks a rival
 * not yet shown, showRival gives it a slot and draws its head, flag, name and trim, and headScroll
 * rolls heads through the next free slot meanwhile. They share m_shown: its size is both the
 * number of taken places and the index of the drum that rolls.
 */
#include "GameUI/SelectLayer/OnlineSearchLayer.h"

#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "GameUI/SelectLayer/HeadDrum.h"
#include "GameUI/SelectLayer/MarchCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/SoundService.h"

static constexpr int avatars = 45;

void OnlineSearchLayer::headScroll()
{
    // Runs from 1 to 45 and round again: 0 gives 1, and 45 % 45 + 1 gives 1 as well.
    m_avatar = m_avatar % avatars + 1;
    m_drums[m_shown.size()]->push(StringUtil::getGString("AvatarHead_%d.png", m_avatar), headSeconds);
}

bool OnlineSearchLayer::isRival(const PlayerData& player)
{
    return player.getId() != OwnAccount::getUserData()->getId();
}

bool OnlineSearchLayer::areAllThere() const
{
    return std::ranges::count_if(m_players, [](const auto& entry) { return isRival(*entry.second); })
        >= m_playerCount - 1;
}

// One newcomer at a time.
void OnlineSearchLayer::checkPlayer()
{
    // The map is sorted by player number, so of several waiting rivals the lowest number comes
    // first and the others are left for later calls.
    const auto newcomer = std::ranges::find_if(
        m_players, [](const auto& entry) { return !entry.second->getIsChecked() && isRival(*entry.second); });
    if (newcomer == m_players.end())
        return;
    showRival(*newcomer->second);
    if (int(m_shown.size()) < m_playerCount - 1)
        return headScroll();
    // All places are taken, so the rolling must end: in a game of four m_shown.size() is now 3,
    // which is past the last drum.
    for (const char* search : {"timer", "headScroll", "checkPlayer"})
        cancel(search);
    playTimeline("CoinsIn");
}

// Who comes in another's stead takes that place.
std::size_t OnlineSearchLayer::slotOf(const PlayerData& rival)
{
    const auto slot = std::ranges::find(m_shown, rival.getPlayerNum());
    // Worked out before push_back, which may invalidate the iterator. With {2, 3} shown, number 3
    // gets slot 1 again, while number 4 gets slot 2 and is appended.
    const auto index = std::size_t(slot - m_shown.begin());
    if (slot == m_shown.end())
        m_shown.push_back(rival.getPlayerNum());
    return index;
}

void OnlineSearchLayer::showRival(PlayerData& rival)
{
    rival.setIsChecked(true);
    const std::size_t slot = slotOf(rival);
    // The drum of the next free slot begins with head 1 again.
    m_avatar = 0;
    showHead(m_heads[slot], rival);
    showFlag(m_flags[slot], rival.getNationId());
    showPlayerName(m_names[slot], rival.getName());
    if (rival.getTrimsId())
        m_trims[slot]->setTrimCell(rival.getTrimsId());
    showPlaces();
    welcome(slot);
}

// Somebody sits there, the next one is looked for, and the others wait for their turn.
void OnlineSearchLayer::showPlaces()
{
    constexpr int pale = 158;
    for (std::size_t slot = 0; slot < m_seats.size(); ++slot) {
        const bool isTaken = slot < m_shown.size(), isNext = slot == m_shown.size();
        m_lights[slot]->setVisible(isTaken);
        m_heads[slot]->setVisible(isTaken);
        m_drums[slot]->setVisible(isNext);
        m_seats[slot]->setOpacity(isTaken || isNext ? 255 : pale);
    }
}

// The seat hops, and dust flies from under it.
void OnlineSearchLayer::welcome(std::size_t slot)
{
    constexpr float up = 0.08f, down = 0.12f, high = 24;
    SoundService::getInstance()->playEffect("yx_Safety");
    march().cheer();
    Node* seat = m_seats[slot];
    // A hop cut short would leave the seat lifted or stretched, so the new one starts from rest.
    seat->stopAllActions();
    seat->setPosition(0, 0);
    seat->setScale(1);
    seat->run(action::sequence(action::together(action::moveTo(up, {0, high}).eased("quadOut"),
                                   action::rotateTo(up, 3), action::scaleTo(up, 0.98f, 1.04f)),
        action::together(
            action::moveTo(down, {}).eased("quadIn"), action::rotateTo(down, 0), action::scaleTo(down, 1))));
    Node* dust = m_dust[slot];
    dust->stopAllActions();
    dust->setOpacity(230);
    dust->setScale(0.9f);
    dust->run(action::sequence(action::show(),
        action::together(action::scaleTo(0.4f, 1.15f), action::fadeOut(0.4f)), action::hide()));
}
