/*
 * Fills one card with a player's name, head, trim, level and game statistics. An onCreated
 * overload sets what its source already knows and ends in askFor, which puts placeholders into the
 * statistics and requests the rest; initPlayerStats completes the card when the answer arrives.
 * Two fields steer the shared steps: m_seat is set just for somebody at the table, and m_isOwn
 * tells the player's own card, at the table too. Both must be set before askFor and the button
 * methods read them. Buddy and chat actions work on m_seat, so they belong to the table's card.
 */
#include "GameUI/Rank/PlayerStatsDialog.h"

#include "Constants/Events.h"
#include "Data/FriendsNet.h"
#include "Data/Messages.h"
#include "Data/PlayerData.h"
#include "Data/PlayerStatsNet.h"
#include "Data/RankData.h"
#include "Data/UserSettings.h"
#include "GameUI/Main/CoinFlight.h"
#include "GameUI/Main/PlayerHead.h"
#include "GameUI/Main/ShareGame.h"
#include "GameUI/Main/Trim/TrimCell.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/AccountRequests.h"
#include "Service/Game/Buddies.h"
#include "Service/Game/GameHelper.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/NodeEffects.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"

// These three screens lead to the overloads without arguments, with a seat and with a buddy. The
// overload for a RankData row is reached from the ranking cells, which open the dialog through
// SceneManager.
static const Answers<PlayerStatsDialog> own{screens::ownProfile}, atTable{screens::profileAtTable},
    buddy{screens::buddyProfile};

namespace {

using Stats = PlayerStatsNet;

// A number of games; `all` makes it a share of these, in percent.
struct Statistic {
    const char* label;
    int (*count)(const Stats&);
    // Null means that the plain count is shown.
    int (*all)(const Stats&) = nullptr;
};

// Games of two and of four players are added up: 3 and 4 wins give 7.
int computerClassic(const Stats& s) { return s.getFlyCompWin2P() + s.getFlyCompWin4P(); }
int computerQuick(const Stats& s) { return s.getFlyCompWin2PQ() + s.getFlyCompWin4PQ(); }
// Classic and quick wins together are the numerator of the win rate, while the two rows above it
// in the table show them apart.
int computerWins(const Stats& s) { return computerClassic(s) + computerQuick(s); }
int onlineClassic(const Stats& s) { return s.getFlyOnlineWin2P() + s.getFlyOnlineWin4P(); }
int onlineQuick(const Stats& s) { return s.getFlyOnlineWin2PQ() + s.getFlyOnlineWin4PQ(); }
int onlineWins(const Stats& s) { return onlineClassic(s) + onlineQuick(s); }

// Wraps a getter in a plain function, because a pointer to a member function does not fit the
// function pointers in Statistic.
template <int (Stats::*get)() const> int value(const Stats& s) { return (s.*get)(); }

// A row and the label at the same index of m_statistics belong together. The loops in bind and
// initPlayerStats run to `statistics`, which is 20, so a row added or removed here needs the same
// change of that constant in the header; with fewer rows they would read past the end.
constexpr Statistic table[] = {
    {"ludoComClassicWinsLabel", computerClassic},
    {"ludoComQuickWinsLabel", computerQuick},
    {"ludoComWinRateLabel", computerWins, value<&Stats::getFlyCompTimes>},
    {"ludoComWinStreakLabel", value<&Stats::getFlywinCompStreak>},
    {"ludoOnlineClassicWinsLabel", onlineClassic},
    {"ludoOnlineQuickWinsLabel", onlineQuick},
    {"ludoOnlineWinRateLabel", onlineWins, value<&Stats::getFlyOnlineTimes>},
    {"ludoOnlineWinStreakLabel", value<&Stats::getFlyWinOnlineStreak>},
    {"ludoOfflineClassicTimesLabel", value<&Stats::getFlyOfflineTimes>},
    {"ludoOfflineQuickTimesLabel", value<&Stats::getFlyOfflineTimesQ>},
    {"ludoFriendsClassicTimesLabel", value<&Stats::getFlyFriendsTimes>},
    {"ludoFriendsQuickTimesLabel", value<&Stats::getFlyFriendsTimesQ>},
    {"snakeComWinsLabel", value<&Stats::getSnakeCompWin2P>},
    {"snakeComWinRateLabel", value<&Stats::getSnakeCompWin2P>, value<&Stats::getSnakeCompTimes>},
    {"snakeComWinStreakLabel", value<&Stats::getSnakewinCompStreak>},
    {"snakeOnlineWinsLabel", value<&Stats::getSnakeOnlineWin2P>},
    {"snakeOnlineWinRateLabel", value<&Stats::getSnakeOnlineWin2P>, value<&Stats::getSnakeOnlineTimes>},
    {"snakeOnlineWinStreakLabel", value<&Stats::getSnakeWinOnlineStreak>},
    {"snakeOfflineTimesLabel", value<&Stats::getSnakeOfflineTimes>},
    {"snakeFriendsTimesLabel", value<&Stats::getSnakeFriendsTimes>},
};

std::string textOf(const Statistic& statistic, const Stats& stats)
{
    const int count = statistic.count(stats);
    if (!statistic.all)
        return std::to_string(count);
    // The division drops the fraction: 7 wins in 9 games give 700 / 9 = 77. Without any games the
    // rate is 0, which also avoids dividing by zero.
    const int all = statistic.all(stats), rate = all > 0 ? count * 100 / all : 0;
    // A rate that comes out as 0 has no percent sign, so 1 win in 200 games reads "0".
    return rate ? std::to_string(rate) + " %" : "0";
}

} // namespace

void PlayerStatsDialog::bind(LayoutBinder& layout)
{
    layout.registerAs("PlayerStatsDialog");
    layout.member("selfPlayerHeadSprite", m_head);
    layout.member("selfPlayerNationSprite", m_flag);
    layout.member("selfPlayerNameLabel", m_name);
    layout.member("selfPlayerTrimCCB", m_trim);
    layout.member("playerCoinCountLabel", m_coins);
    layout.member("selfLevelNumLabel", m_level);
    layout.member("expProgressCountLabel", m_progressText);
    layout.member("expProgressSprite", m_progressPicture);
    layout.member("addAsBuddyControl", m_addBuddy);
    layout.member("removeBuddyControl", m_removeBuddy);
    layout.member("unacceptedNoticeNode", m_buddyAsked);
    layout.member("chatBlockControl", m_chat);
    // The label names come from the table, so a statistic is bound and filled by the same index.
    for (std::size_t i = 0; i < statistics; ++i)
        layout.member(table[i].label, m_statistics[i]);
    layout.click("onEditProfile", &PlayerStatsDialog::onEditProfile);
    layout.click("onAddAsBuddy", &PlayerStatsDialog::onAddAsBuddy);
    layout.click("onRemoveBuddy", &PlayerStatsDialog::onRemoveBuddy);
    layout.click("onShareStatus", &PlayerStatsDialog::onShareStatus);
    layout.click("onChatBlock", &PlayerStatsDialog::onChatBlock);
}

void PlayerStatsDialog::onNodeLoaded()
{
    // The timer is made from the bound sprite, so this has to wait until the layout is loaded. The
    // call below then starts the card at "0/10".
    m_progress = NodeEffects::createProgressTimerWithLayoutSprite(m_progressPicture);
    showProgress(1, 0);
}

// --- Whose card it is

void PlayerStatsDialog::onCreated()
{
    const auto* account = OwnAccount::getUserData();
    // Set before askFor, which would otherwise overwrite the level with a dash.
    m_isOwn = true;
    playTimeline("TlSelfStatsIn");
    showOwnHead(m_head);
    showPlayer(Profile::getPlayerName(), Profile::getTrimId());
    CoinFlight::follow(m_coins, m_coins->parent());
    if (Profile::getNationId() > 0)
        m_flag->setFrame(StringUtil::getGString("nation_%d.png", Profile::getNationId()));
    showProgress(OwnAccount::getLevel(), account->getGrowth());
    askFor(account->getId());
}

void PlayerStatsDialog::onCreated(PlayerData* seat, std::function<void()> onClosed)
{
    // The card holds a reference to the seat, because the buddy and chat buttons read it long
    // after this call.
    m_seat = seat;
    m_onClosed = std::move(onClosed);
    playTimeline("TlCommonPlayerStatsIn");
    showHead(m_head, *seat);
    showPlayer(seat->getName(), seat->getTrimsId());
    if (seat->getNationId() >= 0)
        m_flag->setFrame(StringUtil::getGString("nation_%d.png", seat->getNationId()));
    // A seat with a negative nation id has no flag, so the sprite is hidden instead of keeping the
    // picture from the layout.
    m_flag->setVisible(seat->getNationId() >= 0);
    m_level->setText(std::to_string(seat->getLevel()));
    const auto* me = GameService::getInstance()->getMyPlayerData();
    // Without data of the player's own seat the card counts as somebody else's. The result must
    // stand before the two calls below, which hide the buttons on the player's own card.
    m_isOwn = me && me->getPlayerNum() == seat->getPlayerNum();
    showBuddyButtons();
    showChatButton();
    askFor(seat->getId());
}

void PlayerStatsDialog::onCreated(FriendsNet* buddy)
{
    playTimeline("TlCommonPlayerStatsIn");
    showHead(m_head, *buddy);
    showPlayer(buddy->getName(), buddy->getHeadBoxId());
    askFor(buddy->getId());
}

void PlayerStatsDialog::onCreated(RankData* row)
{
    playTimeline("TlCommonPlayerStatsIn");
    showHead(m_head, *row);
    showPlayer(row->getName(), row->getHeadBoxId());
    askFor(row->getUserId());
}

void PlayerStatsDialog::showPlayer(const std::string& name, int trimId)
{
    showPlayerName(m_name, name);
    m_trim->setTrimCell(trimId);
}

// --- What the server knows

void PlayerStatsDialog::askFor(const std::string& playerId)
{
    constexpr const char* unknown = "-";
    m_playerId = playerId;
    for (Label* statistic : m_statistics)
        statistic->setText(unknown);
    // The player's own card and a seat have shown their level by now; for a buddy or a ranking row
    // it comes with the answer.
    if (!m_isOwn && !m_seat)
        m_level->setText(unknown);
    // The card listens before the request goes out, so the answer cannot be missed.
    observe(this, messages::initPlayerStats, &PlayerStatsDialog::initPlayerStats);
    // The loading notice appears only if the request was really sent, since it is initPlayerStats
    // that takes it away.
    if (AccountRequests::sendGetUserData(playerId))
        Notices::showLoading(true, "", StatisticsLoading);
}

void PlayerStatsDialog::onEnter()
{
    PageDialog::onEnter();
    // Either message can change the friend state of the seat, so the buttons are chosen again. On
    // a card without a seat the method returns at once.
    observe(this, messages::requestSuccessAddFriend, &PlayerStatsDialog::showBuddyButtons);
    observe(this, messages::refreshFriendData, &PlayerStatsDialog::showBuddyButtons); // both had asked
}

void PlayerStatsDialog::initPlayerStats(PlayerStatsNet& stats)
{
    // The message reaches this card whoever asked for it. An answer that carries no id is accepted
    // as this card's; one with a different id leaves the card and its loading notice as they are.
    if (!stats.getId().empty() && stats.getId() != m_playerId)
        return; // another card's
    Notices::showLoading(false, "", StatisticsLoading);
    for (std::size_t i = 0; i < statistics; ++i)
        m_statistics[i]->setText(textOf(table[i], stats));
    // Level and growth may have moved on since the card opened, so the bar is drawn again. At the
    // table the player's own card skips this and takes the branch for seats.
    if (m_isOwn && !m_seat)
        return showProgress(stats.getLevel(), stats.getGrowth());
    if (m_seat) {
        // The button is visible only for a seat that is neither the player nor a buddy nor already
        // asked. The name given to `once` identifies the delayed call.
        if (m_addBuddy->isVisible()) // the hand would point at "Remove"
            once("guide7", 0.2f, [this] { explainButtons(); });
        return;
    }
    // Only cards of a buddy or a ranking row get this far; their sources gave neither nation nor
    // level.
    m_flag->setFrame(StringUtil::getGString("nation_%d.png", stats.getNationId()));
    m_level->setText(std::to_string(stats.getLevel()));
}

void PlayerStatsDialog::showProgress(int level, int growth)
{
    // The growth needed rises with the level: level 1 needs 1 * 2 * 5 = 10, level 3 needs 3 * 4 *
    // 5 = 60. With a growth of 45 at level 3 the text is "45/60" and the bar stands at 75 percent.
    const int needed = level * (level + 1) * 5;
    m_level->setText(std::to_string(level));
    m_progressText->setText(StringUtil::getGString("%d/%d", growth, needed));
    // Level 0 needs 0 growth, so the test keeps the division from failing and leaves the bar
    // empty.
    if (m_progress)
        m_progress->setPercent(needed ? float(growth * 100 / needed) : 0);
}

// --- Somebody at the table

void PlayerStatsDialog::showBuddyButtons()
{
    if (!m_seat)
        return;
    // The order gives the values 0, 1 and 2 that getIsFriend is compared with, so it must not
    // change. At most one of the three nodes is visible, and on the player's own card none.
    enum { None, Buddy, Asked };
    const int state = m_seat->getIsFriend();
    m_addBuddy->setVisible(!m_isOwn && state == None);
    m_removeBuddy->setVisible(!m_isOwn && state == Buddy);
    m_buddyAsked->setVisible(!m_isOwn && state == Asked);
}

void PlayerStatsDialog::showChatButton()
{
    // The chat button carries two pictures as children, told apart by their tags; exactly one of
    // them is shown.
    constexpr int heardTag = 1, mutedTag = 2;
    const bool isHeard = GameHelper::getInstance()->isHeard(m_seat->getPlayerNum());
    m_chat->setVisible(!m_isOwn);
    m_chat->child(heardTag)->setVisible(isHeard);
    m_chat->child(mutedTag)->setVisible(!isHeard);
}

void PlayerStatsDialog::explainButtons()
{
    auto* guide = GuideService::getInstance();
    if (!guide->checkGuide(ProfileGuide, 1))
        return;
    // The second step starts from the callback of the first. The guide service may call back after
    // the dialog is gone, hence the weak pointer, which is tested before each use.
    guide->showGuide(ProfileGuide, 1, [this_ = WeakPtr<PlayerStatsDialog>(this), guide] {
        if (!this_ || !guide->checkGuide(ProfileGuide, 2))
            return;
        // From here until the second step is over, onBack does nothing.
        this_->m_isExplaining = true;
        guide->showGuide(ProfileGuide, 2, [this_] {
            if (this_)
                this_->m_isExplaining = false;
        });
    });
}

void PlayerStatsDialog::onAddAsBuddy()
{
    // With no room for another buddy, neither the event nor the request is sent.
    if (!Buddies::hasRoomForBuddy())
        return;
    PlatformService::getInstance()->onEventOneByOne(events::buddyAsked, {"AddBuddy", "1"});
    Buddies::addOrDelFriend(m_seat->getId(), AddBuddy);
}

void PlayerStatsDialog::onRemoveBuddy()
{
    PlatformService::getInstance()->onEventOneByOne(events::buddyRemovedAtTable, {"RemoveBuddy", "1"});
    Buddies::addOrDelFriend(m_seat->getId(), DeleteBuddy);
}

void PlayerStatsDialog::onChatBlock()
{
    auto* helper = GameHelper::getInstance();
    // This is the state after the click, the opposite of the present one. It is what beBanned, the
    // setting and the event receive.
    const bool isHeard = !helper->isHeard(m_seat->getPlayerNum());
    helper->beBanned(m_seat->getPlayerNum(), isHeard);
    // With the table's chat off, hearing a player again saves 1 and turns it on; muting one saves
    // 0, which changes nothing. A chat that is on stays on.
    if (!settings::number(settings::chat, 1)) // whoever wants to hear one player wants the table's chat
        settings::save(settings::chat, isHeard);
    showChatButton();
    PlatformService::getInstance()->onEventOneByOne(events::playerMuted, {"banned", std::to_string(isHeard)});
}

// --- The player's own card

void PlayerStatsDialog::onShareStatus() { shareGame(this, "main"); }

void PlayerStatsDialog::onEditProfile()
{
    // The card goes first, so the callback below captures nothing of it and can run at any later
    // time.
    removeMyFromParent(true);
    screens::editProfile([] { post(messages::flushUserData, false); });
}

void PlayerStatsDialog::onBack()
{
    if (m_isExplaining)
        return;
    // Going home can destroy this dialog and m_onClosed with it, so the callback is copied first
    // and called from the copy.
    const auto onClosed = m_onClosed;
    returnHome();
    if (onClosed)
        onClosed();
}
