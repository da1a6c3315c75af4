/*
 * Fills a table with one row for each place, then chooses the headline and the ways on. showDialog
 * walks the places and lets showPlayer fill each row; showPlayer returns the coins, of which the
 * user's go to the panel, and has showSide mark the row. showOutcome comes last, as it needs the
 * user's place found on that walk. Place p is row p - 1 in the arrays, and m_ids keeps the account
 * of each row for the buddy buttons.
 */
#include "GameUI/WinAndLose/WinAndLoseFourDialog.h"

#include "Data/Texts.h"
#include "GameUI/FlyLayer/FlyGameCell.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Platform/StatisticsService.h"
#include "stage/Rest.h"

static GameService& game() { return *GameService::getInstance(); }

void WinAndLoseFourDialog::bind(LayoutBinder& layout)
{
    ResultDialog::bind(layout);
    layout.members("rank%dNode", m_rows);
    layout.members("rankNum%dSprite", m_medals);
    layout.members("playerHead%dSprite", m_heads);
    layout.members("playerTrim%dCCB", m_trims);
    layout.members("PlayerName%dLabel", m_names);
    layout.members("playerNation%dSprite", m_flags);
    layout.members("coinsReward%dLabel", m_coins);
    layout.members("coinsReward%dNode", m_coinNodes);
    layout.members("addBuddy%dControl", m_buddyButtons);
    layout.members("ownRank%dSprite", m_ownRows);
    layout.members("ownTeam%dSprite", m_ownTeam);
    layout.members("otherTeam%dSprite", m_otherTeam);
    layout.member("aloneWinSprite", m_aloneWin);
    layout.member("teamWinSprite", m_teamWin);
    layout.member("observeControl", m_observeButton);
    layout.member("winnerTextNode", m_winnerNode);
    layout.click("onObserve", &WinAndLoseFourDialog::onObserve);
    layout.click("onAddBuddy", &WinAndLoseFourDialog::onAddBuddy);
}

void WinAndLoseFourDialog::showDialog(const Places& places, bool goesOn)
{
    game().statisticsSettlementData();
    game().statisticsSettlementLayer(PageType::Shown);
    // A user who is not among the places counts as last, which is no win online.
    int userPlace = maxPlayers;
    int coins = 0;
    for (const auto& [place, player] : places) {
        // The place becomes an array index, so anything outside 1 to 4 must be dropped before
        // showPlayer.
        if (!player || place < 1 || place > maxPlayers)
            continue;
        if (player->getDirection() == OwnDirection)
            userPlace = place;
        const int won = showPlayer(place, *player, goesOn);
        if (player->getDirection() == OwnDirection)
            coins = won;
    }
    UIUtil::showRows(m_rows, places.size(), m_ground, m_footer, m_panel);
    showCoins(coins, {m_body, m_footer});
    showWaysOn(goesOn);
    m_observeButton->setVisible(goesOn);
    showOutcome(places, userPlace);
}

// Fills the row of one place and returns the coins shown there, 0 when there are none. The place
// must be within 1 to maxPlayers.
int WinAndLoseFourDialog::showPlayer(int place, const PlayerData& player, bool goesOn)
{
    const auto row = std::size_t(place - 1);
    const bool isUser = player.getDirection() == OwnDirection;
    const bool isLocal = game().getGameMode() == PassAndPlay;
    m_ids[row] = player.getId();
    showPlayerName(m_names[row], player.getName());
    showHead(m_heads[row], player);
    m_trims[row]->setVisible(!isLocal);
    m_trims[row]->setTrimCell(player.getTrimsId());
    // A negative nation means no flag. The coins then move to the x of the name and keep their own
    // height.
    if (player.getNationId() >= 0)
        m_flags[row]->setFrame(StringUtil::getGString("nation_%d.png", player.getNationId()));
    else // the coins take its place
        m_coinNodes[row]->setPosition(m_names[row]->position().x, m_coinNodes[row]->position().y);
    m_flags[row]->setVisible(player.getNationId() >= 0);
    m_buddyButtons[row]->setVisible(canBecomeBuddy(player));

    // Friends get points for every place, but only once they have it.
    const bool hasPlace = player.getIsWin() || (game().getGameMode() == FriendsRoom && !goesOn);
    // In a FriendsRoom that goes on, a player who has not won yet gets no medal and 0 coins; once
    // it is over, place 3 brings getWinAddByRank(3). Offline the sum stays 0 unless the next step
    // replaces it.
    int coins = hasPlace && game().isOnline() ? game().getWinAddByRank(place) : 0;
    if (isUser && game().getGameMode() == AgainstComputer)
        coins = game().getWinCoins();
    m_medals[row]->setVisible(hasPlace);
    m_coins[row]->setText("+" + std::to_string(coins));
    m_coinNodes[row]->setVisible(coins > 0);
    // With neither coins nor flag the name is set level with the head. The first row on one device
    // is excepted and keeps the layout's height.
    const bool isNameAlone = coins <= 0 && player.getNationId() < 0 && !(isLocal && place == 1);
    if (isNameAlone)
        m_names[row]->setPosition(m_names[row]->position().x, m_heads[row]->position().y);
    showSide(row, player);
    return coins;
}

// The user's own row is larger and in front, and gold like those of the own team.
void WinAndLoseFourDialog::showSide(std::size_t row, const PlayerData& player)
{
    const PlayerData* user = game().getMyPlayerData();
    const bool isLocal = game().getGameMode() == PassAndPlay;
    const bool isUser = player.getDirection() == OwnDirection && !isLocal;
    // The check for a user here also guards the next line: without one isTeam is false, and
    // getTeamIdx is not reached.
    const bool isTeam = game().isTeamPlay() && user && !isLocal;
    const bool isOwnTeam = isTeam && player.getTeamIdx() == user->getTeamIdx();
    m_ownRows[row]->setVisible(isLocal ? row == 0 : isUser || isOwnTeam);
    m_ownTeam[row]->setVisible(isOwnTeam);
    m_otherTeam[row]->setVisible(isTeam && !isOwnTeam);
    if (!isUser)
        return;
    // The higher z keeps the enlarged row above its neighbours where they overlap.
    m_rows[row]->setScale(1.05f);
    m_rows[row]->setZ(1);
}

// Online the first two places win, so place 2 celebrates and place 3 regrets; offline the game
// itself says whether it was won. One device has no single user, so there no win or loss is
// reported and the winner is celebrated by name.
void WinAndLoseFourDialog::showOutcome(const Places& places, int userPlace)
{
    const bool isLocal = game().getGameMode() == PassAndPlay;
    const bool isTeam = game().isTeamPlay();
    const bool isWin = game().isOnline() ? userPlace <= 2 : game().getIsWin();
    m_winnerNode->setVisible(isLocal);
    m_aloneWin->setVisible(!isTeam);
    m_teamWin->setVisible(isTeam);
    if (!isLocal)
        game().statisticsSettlementWin(isWin ? Won : Lost);
    const auto text = [](const char* key) { return Texts::getNameByNode(key); };
    const auto first = places.find(1);
    // If the first place is absent or has no player, a general text stands in for the name.
    const std::string winner =
        first != places.end() && first->second ? winsText(first->second->getName()) : text("Text_wellPlayed");
    constexpr std::array byPlace{"youWinLabel", "homeAsPlace2", "homeAsPlace3"};
    if (isLocal)
        celebrate(winner);
    else if (isWin)
        celebrate(text(isTeam ? "Text_weWin" : byPlace[std::size_t(std::min(userPlace, 3) - 1)]));
    else
        regret(isTeam ? text("Text_theyWin") : winner);
}

// The board comes back, and the user watches the others.
void WinAndLoseFourDialog::onObserve()
{
    game().statisticsSettlementLayer(PageType::Hidden);
    if (FlyGameCell* board = game().getFlyGameCell())
        board->winChangeUIDown();
    letRest(nullptr);
    SceneManager::getInstance()->removeCurrentView(this, false);
}

void WinAndLoseFourDialog::onAddBuddy(Ref* button)
{
    // The handler is shared by all rows, so the pressed button is compared with each row's to find
    // the account to ask.
    for (std::size_t row = 0; row < m_ids.size(); ++row)
        if (m_buddyButtons[row] == button)
            addBuddy(m_buddyButtons[row], m_ids[row]);
}
