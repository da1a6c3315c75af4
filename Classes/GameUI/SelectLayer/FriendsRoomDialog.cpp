/*
 * Shows a room's code and a countdown, and passes the player's wishes on. Starting sends a request
 * to the server, inviting opens another dialog, and leaving or running out of time calls back to
 * the owner of the panel. That owner has to call setWays after opening it, since both callbacks
 * are empty until then, and showMembers whenever the membership changes. The countdown is worked
 * out anew from the opening time on each tick.
 */
#include "GameUI/SelectLayer/FriendsRoomDialog.h"

#include "Constants/Events.h"
#include "Data/Texts.h"
#include "GameUI/SelectLayer/InviteFriendsDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "LibZelkor/Util/TimeUtil.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Stakes.h"
#include "Service/Platform/PlatformService.h"

static constexpr int longestWait = 300; // seconds

static long long now() { return TimeUtil::currentTimeMillis() / 1000; }

void FriendsRoomDialog::bind(LayoutBinder& layout)
{
    layout.members("boardCover%dSprite", m_boardCovers);
    layout.member("roomCodeTitleLabel", m_title);
    layout.member("roomCodeLabel", m_code);
    layout.member("countDownLabel", m_countDown);
    layout.member("entryCostNode", m_costNode);
    layout.member("entryCostLabel", m_cost);
    layout.member("startGameControl", m_startButton);
    layout.click("onStartGame", &FriendsRoomDialog::onStartGame);
    layout.click("onInviteFriends", &FriendsRoomDialog::onInviteFriends);
}

void FriendsRoomDialog::onNodeLoaded()
{
    closeWith("onBack");
    m_title->setText(Texts::getNameByNode("roomCodeLabel"));
}

void FriendsRoomDialog::onCreated(EM_GAME_TYPE gameType, int stake, const std::string& roomCode)
{
    m_gameType = gameType;
    m_roomCode = roomCode;
    m_code->setText(roomCode);
    m_boardCovers[0]->setVisible(gameType == Ludo);
    m_boardCovers[1]->setVisible(gameType == SnakesAndLadders);
    m_costNode->setVisible(gameType == SnakesAndLadders); // Ludo costs nothing among friends
    m_cost->setText(StringUtil::formatIntComma(stakes::entryCoins(stake)));
    m_openedAt = now();
    // Fills the label at once instead of a second later. About 300 seconds are left here, so this
    // first call cannot reach m_onTimeOver, which setWays has not filled yet.
    updateTime();
    every("updateTime", 1, [this](float) { updateTime(); });
}

void FriendsRoomDialog::setWays(screens::Then onLeave, screens::Then onTimeOver)
{
    m_onLeave = std::move(onLeave);
    m_onTimeOver = std::move(onTimeOver);
}

void FriendsRoomDialog::showMembers(int count, bool isOwner)
{
    // Judged afresh at each change, so the button goes dead again when the second player leaves.
    m_startButton->setEnabled(count >= 2);
    // No timeline has played yet on the first call, so that one brings the panel in. Later calls
    // play something only when this player has just become the owner.
    if (lastTimeline().empty())
        playTimeline(isOwner ? "TlOwnerDialogIn" : "TlPlayerDialogIn");
    else if (isOwner && !m_isOwner) // the former one has left
        playTimeline("TlOwnerNormal");
    // Stored last, because the test above compares the new role with the former one.
    m_isOwner = isOwner;
}

// By the clock: the app may have slept.
void FriendsRoomDialog::updateTime()
{
    // Opened at second 1000 and read at second 1120, this gives 1000 + 300 - 1120 = 180. After a
    // long sleep the result can be far below zero, so the label is held at 0.
    m_secondsLeft = m_openedAt + longestWait - now();
    m_countDown->setText(std::to_string(std::max(m_secondsLeft, 0LL)));
    // Zero still counts as waiting; the time is over at the first tick that finds a negative
    // value.
    if (m_secondsLeft >= 0)
        return;
    // Stopped before the callback, or each further tick would report the end again.
    cancel("updateTime");
    m_onTimeOver();
}

void FriendsRoomDialog::onStartGame()
{
    PlatformService::getInstance()->onEventOneByOne(
        events::friendsRoomStarted, {"2", std::to_string(m_secondsLeft)});
    Notices::showLoading(true); // until the last newcomer has read the stake
    GameRequests::sendStartGame();
}

void FriendsRoomDialog::onInviteFriends()
{
    PlatformService::getInstance()->onEventOneByOne(events::friendsRoomInvites, {"1", "1"});
    SceneManager::open<InviteFriendsDialog>(m_gameType, m_roomCode);
}

void FriendsRoomDialog::onBack()
{
    setIsBackKeyReleased(false); // the panel stays, and the next back key asks again
    // Closing is left to the callback, which may first ask the player to confirm.
    m_onLeave();
}
