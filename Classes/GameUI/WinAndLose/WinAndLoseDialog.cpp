/*
 * Shows the result of a game between two players and starts its animation. showWin and showLose
 * both pass through showPlayers, which either names the two players or, when one of them is null,
 * shows the user's total wins and losses. They then hand the coins and the headline to the base
 * class. A win at SnakesAndLadders also plans a leap from the winner's pawn. m_home keeps the
 * scene's layout position for it, so that a touch can cut the leap short.
 */
#include "GameUI/WinAndLose/WinAndLoseDialog.h"

#include "Data/Texts.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/Main/PlayerHead.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Platform/StatisticsService.h"

void WinAndLoseDialog::bind(LayoutBinder& layout)
{
    ResultDialog::bind(layout);
    layout.member("sceneNode", m_scene);
    layout.member("countsCaptionNode", m_countsCaption);
    layout.member("countsNode", m_countsNode);
    layout.member("winTimesCountLabel", m_winCount);
    layout.member("loseTimesCountLabel", m_loseCount);
    layout.members("oneMore%dNode", m_oneMore);
    layout.member("namesNode", m_namesNode);
    layout.members("playerName%dLabel", m_names);
    layout.members("playerHead%dSprite", m_heads);
    layout.members("ownRank%dSprite", m_ownRows);
    layout.member("aloneWinSprite", m_scenes[0]);
    layout.member("aloneLoseSprite", m_scenes[1]);
    layout.member("aloneRaysNode", m_scenes[2]);
    layout.member("playerWinsNode", m_computerScenes[0]);
    layout.member("computerWinsNode", m_computerScenes[1]);
    layout.member("playerRaysNode", m_computerScenes[2]);
    layout.members("ownPawn%dSprite", m_ownPawns);
    layout.member("countedPawnSprite", m_countedPawn);
    layout.members("addBuddy%dControl", m_buddyButtons);
    // Both buttons share one handler because the id to ask is kept in m_rivalId, which offerBuddy
    // sets.
    layout.click("onAddBuddy1", &WinAndLoseDialog::onAddBuddy);
    layout.click("onAddBuddy2", &WinAndLoseDialog::onAddBuddy);
}

// A null winner or loser selects the view with counts. The headline names the winner on one
// device, where "you" would fit nobody in particular; otherwise it is the general winning text.
void WinAndLoseDialog::showWin(
    EM_GAME_TYPE type, EM_GAME_MODE mode, int coins, PlayerData* winner, PlayerData* loser)
{
    auto* game = GameService::getInstance();
    game->statisticsSettlementWin(Won);
    game->statisticsSettlementData();
    game->statisticsSettlementLayer(PageType::Shown);
    showPlayers(type, winner, loser, true);
    showCoins(coins, {m_countsCaption, m_body, m_footer});
    if (type == SnakesAndLadders)
        leapFrom(winner ? winner : game->getMyPlayerData());
    celebrate(
        mode == PassAndPlay && winner ? winsText(winner->getName()) : Texts::getNameByNode("youWinLabel"));
}

// The layout lets the winner leap out of the middle, where a game of Ludo ends. This one ends under a pawn.
void WinAndLoseDialog::leapFrom(const PlayerData* player)
{
    // The scene is placed so that its point at -220 lies on the pawn: for a pawn at y 100 it goes
    // to 100 + 220 = 320.
    constexpr float middle = -220; // where the layout's way begins
    constexpr float unseen = 0.3f, untilLeap = 0.1f, leap = 0.35f;
    // The callback runs 0.3 seconds later, when the pawn may be gone, so it is held weakly and
    // locked there. A null player leaves the goal empty, and no leap follows.
    const WeakPtr<ChessmanSprite> goal(player ? player->getPlayerCell(0) : nullptr);
    // Kept before the timer starts: the callback overwrites the position, and a touch during the
    // wait needs it too.
    m_home = m_scene->position();
    once("leap", unseen, [this, goal] {
        const RefPtr<ChessmanSprite> pawn = goal.lock();
        if (!pawn)
            return;
        // setPosition counts from the parent, so the pawn's origin goes to stage coordinates first
        // and from there into those of the scene's parent.
        const Vec2 place =
            m_scene->parent()->stageTransform().inverse().apply(pawn->stageTransform().apply({}));
        m_scene->setPosition(place - Vec2{0, middle});
        m_scene->run(
            action::sequence(action::wait(untilLeap), action::moveTo(leap, *m_home).eased("cubicOut")));
    });
}

void WinAndLoseDialog::onTouchEnded(const Touch& touch)
{
    ResultDialog::onTouchEnded(touch);
    if (!m_home)
        return;
    // The timer is cancelled as well as the actions, or a touch within the first 0.3 seconds would
    // be followed by the leap all the same.
    cancel("leap");
    m_scene->stopAllActions();
    m_scene->setPosition(*m_home);
}

void WinAndLoseDialog::showLose(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser)
{
    auto* game = GameService::getInstance();
    game->statisticsSettlementWin(Lost);
    showPlayers(type, winner, loser, false);
    // With two players the loser has second place, hence the coins of rank 2.
    showCoins(game->getWinAddByRank(2), {m_countsCaption, m_body, m_footer});
    regret(winsText(winner ? winner->getName() : Texts::getNameByNode("Text_computer")));
}

void WinAndLoseDialog::showPlayers(EM_GAME_TYPE type, PlayerData* winner, PlayerData* loser, bool isWin)
{
    const bool hasNames = winner && loser;
    offerBuddy(m_buddyButtons[0], winner);
    offerBuddy(m_buddyButtons[1], loser);
    m_namesNode->setVisible(hasNames);
    m_countsNode->setVisible(!hasNames);
    for (Node* scene : m_scenes)
        scene->setVisible(hasNames);
    for (Node* scene : m_computerScenes)
        scene->setVisible(!hasNames);
    // The caption belongs to the counts, so its space is closed when names are shown.
    if (hasNames) {
        closeGap(m_countsCaption, {m_body, m_footer});
        showName(0, *winner);
        showName(1, *loser);
        return;
    }
    // All games so far: what the user has lost, the computer has won.
    const GDUserData* user = OwnAccount::getUserData();
    m_winCount->setText(std::to_string(type == Ludo ? user->getFlyWin() : user->getSnakeWin()));
    m_loseCount->setText(std::to_string(type == Ludo ? user->getFlyLose() : user->getSnakeLose()));
    m_oneMore[isWin ? 0 : 1]->setVisible(true);
    if (const PlayerData* own = GameService::getInstance()->getMyPlayerData())
        showOwnPawn(own->getColorIndex(), isWin);
}

// The color is part of the frame names: color 2 after a win gives "Result_Pawn_2.png" in both
// scenes and "Result_GladPawn_2.png" beside the count.
void WinAndLoseDialog::showOwnPawn(int color, bool isWin)
{
    for (Sprite* pawn : m_ownPawns)
        pawn->setFrame(StringUtil::getGString("Result_Pawn_%d.png", color));
    m_countedPawn->setFrame(
        StringUtil::getGString(isWin ? "Result_GladPawn_%d.png" : "Home_Pawn_%d.png", color));
}

void WinAndLoseDialog::showName(std::size_t row, const PlayerData& player)
{
    const bool isLocal = GameService::getInstance()->getGameMode() == PassAndPlay;
    showPlayerName(m_names[row], player.getName());
    showHead(m_heads[row], player);
    // On one device the winner's row 0 is marked; elsewhere it is the row of the player who sits
    // in OwnDirection.
    m_ownRows[row]->setVisible(isLocal ? row == 0 : player.getDirection() == OwnDirection);
}

void WinAndLoseDialog::offerBuddy(Button* button, PlayerData* player)
{
    const bool isOffered = player && canBecomeBuddy(*player);
    if (isOffered)
        m_rivalId = player->getId();
    button->setVisible(isOffered);
}
