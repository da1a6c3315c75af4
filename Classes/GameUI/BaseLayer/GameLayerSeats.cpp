/*
 * Puts names, heads, levels, flags and scores on the screen and hides what a kicked or absent
 * player no longer needs. A seat is the player's direction and counts from 1, while panels count
 * from 0; panelOf leads from a seat to its panel and playerAt from a seat back to its player.
 * setPlayerData fills a whole panel, and updateHead can later renew the head alone.
 */
#include "GameUI/BaseLayer/GameLayer.h"

#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/OwnAccount.h"
#include "text/Label.h"

#include <algorithm>

static GameService& game() { return *GameService::getInstance(); }

// A duel uses panels 4 and 5; at other tables seat 1 has panel 0 and seat 6 has panel 5.
std::size_t GameLayer::panelOf(int seat) const
{
    if (isDuel())
        return seat == 1 ? 4 : 5;
    return std::size_t(seat - 1);
}

PlayerData* GameLayer::playerAt(int seat) const
{
    for (const auto& [number, player] : game().getPlayerDataList())
        if (player->getDirection() == seat)
            return player;
    return nullptr;
}

void GameLayer::setPlayerData(int seat, PlayerData* player)
{
    const std::size_t panel = panelOf(seat);
    const bool takesPart = player->getIsActivity() || player->getIsOver();
    // On large tables there can be more seats than controllers and dice, hence the size checks.
    if (seat <= int(m_controllers.size()))
        m_controllers[std::size_t(seat - 1)]->setVisible(takesPart);
    if (!takesPart)
        return;
    if (seat <= int(m_dice.size()))
        m_dice[std::size_t(seat - 1)]->setDiceColor(player->getColorIndex());

    showPlayerName(m_names[panel], player->getName());
    // Comes after the name is set, since the name's width decides how far the dice moves.
    if (m_gameMode == AgainstComputer && seat == OwnDirection)
        keepDiceOffName();
    m_levels[panel]->setText(std::to_string(player->getLevel()));
    m_trims[panel]->setTrimCell(player->getTrimsId());
    updateHead(player->getPlayerNum());
    if (player->getNationId() >= 0)
        m_flags[panel]->setFrame(StringUtil::getGString("nation_%d.png", player->getNationId()));
    m_flags[panel]->setVisible(player->getNationId() >= 0);
}

// The user's dice hops while it waits. Where it stands closer to the head, a long name would end behind it.
void GameLayer::keepDiceOffName()
{
    constexpr float room = 90, halfDice = 46;
    Label* name = m_names.front();
    Node* dice = m_dice.front();
    if (isDuel() || name->position().y < dice->position().y) // the name stands below
        return;
    name->setRoom({room, 0});
    // How far the name reaches past the dice's left edge: a name at 100 that is 90 wide ends at
    // 190, a dice at 220 begins at 174, so dice and button move 16 to the right. A negative result
    // moves nothing.
    const float covered = name->position().x + name->size().width - (dice->position().x - halfDice);
    for (Node* part : {dice, static_cast<Node*>(m_throwButtons.front())})
        part->setPosition(part->position() + Vec2{std::max(0.0f, covered), 0});
}

void GameLayer::updateHead(int playerNum)
{
    if (const PlayerData* player = game().getPlayerData(playerNum))
        showHead(at(m_heads, player->getDirection()), *player);
}

// The stake is taken off until the server has booked it; friends play for nothing.
void GameLayer::setEntryCoins(int coins)
{
    updateUserGold(m_gameType == Ludo && m_gameMode == FriendsRoom ? 0 : coins);
}

void GameLayer::updateUserGold(int stake)
{
    // Changes the shown number alone: with 500 coins and a stake of 100 it reads 400, and a stake
    // of 0 brings back 500.
    m_coins->setText(std::to_string(OwnAccount::getUserGold() - stake));
}

void GameLayer::setLocalScore(const std::array<int, 6>& scores)
{
    if (m_playerCount > 4)
        return game().getFlyGameCell()->setLocalScore(scores);
    for (std::size_t seat = 0; seat < m_scores.size(); ++seat)
        m_scores[seat]->setText(std::to_string(scores[seat]));
}

void GameLayer::kickPlayer(int playerNum)
{
    const PlayerData* player = game().getPlayerData(playerNum);
    if (m_gameMode != PassAndPlay || !player)
        return;
    const int seat = player->getDirection();
    if (seat <= int(m_controllers.size()))
        m_controllers[std::size_t(seat - 1)]->setVisible(false);
    if (FlyGameCell* board = game().getFlyGameCell())
        board->removePlayer(seat);
    checkKickButton();
}

void GameLayer::checkKickButton()
{
    const auto playing = std::ranges::count_if(
        game().getPlayerDataList(), [](const auto& entry) { return entry.second->getIsActivity(); });
    // The button is only hidden here; nothing in this method brings it back.
    if (playing <= 2)
        m_kickButton->setVisible(false);
}

void GameLayer::showBackButton(bool show)
{
    if (m_gameType != Ludo || m_gameMode != AgainstComputer)
        return;
    m_backButton->setVisible(show);
    // One beat lasts a second: a quarter to grow, a quarter to shrink, half to rest.
    if (show && game().getIsWin()) // it leads to the result now
        m_backButton->run(action::forever(action::sequence(action::scaleTo(0.25f, 1.14f).eased("sineInOut"),
            action::scaleTo(0.25f, 1).eased("sineInOut"), action::wait(0.5f))));
}
