/*
 * Runs the ring that drains at a player's picture while an online throw is awaited, and shows how
 * many chances a player has left. startCD clears every ring before it fills and runs the one for
 * the given player, so at most one ring counts at a time.
 */
#include "GameUI/BaseLayer/GameLayer.h"

#include "Service/Game/GameService.h"
#include "draw/Sprite.h"

static constexpr float timeToThrow = 15;

static GameService& game() { return *GameService::getInstance(); }

void GameLayer::startCD(int playerNum)
{
    const PlayerData* player = game().getPlayerData(playerNum);
    if (!isOnline() || !player)
        return;
    stopCD(); // the server may name the next player before the last one's pawn has arrived here
    ProgressNode* timer = getProgressTimer(panelOf(player->getDirection()));
    timer->run(action::progress(timeToThrow, 100, 0));
}

void GameLayer::stopCD()
{
    // A slot stays null until getProgressTimer first needs its ring.
    for (const auto& timer : m_timers)
        if (timer) {
            timer->setVisible(false);
            timer->stopAllActions();
        }
}

// The ring takes the place of its picture in the layout.
ProgressNode* GameLayer::getProgressTimer(std::size_t panel)
{
    auto& timer = m_timers[panel];
    if (!timer) {
        Sprite* picture = m_timerPictures[panel];
        timer = ProgressNode::create(RefPtr<Sprite>(picture));
        timer->setReversed(true);
        timer->setPosition(picture->position());
        picture->parent()->addChild(timer, picture->z());
    }
    timer->setPercent(100);
    timer->setVisible(true);
    return timer;
}

void GameLayer::setTimeOutPoint(int playerNum, int chancesLeft)
{
    const PlayerData* player = game().getPlayerData(playerNum);
    if (!player)
        return;
    Node* chances = at(m_chances, player->getDirection());
    chances->setVisible(chancesLeft > 0 && m_gameType != Ludo);
    // Marks are numbered 1 to 3 and those above the chances left go dark: with 1 left, 2 and 3;
    // with 3 left, none.
    for (int number = std::max(chancesLeft, 0) + 1; number <= 3; ++number)
        if (auto* mark = chances->child<Sprite>(number))
            mark->setFrame("Board_Ludo_PassChance_Dark.png");
}
