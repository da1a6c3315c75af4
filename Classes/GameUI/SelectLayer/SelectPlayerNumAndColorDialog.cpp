/*
 * Sets up a game for two to four and starts it, either against the computer or by way of the
 * server. onCreated fills in the choices, and the buttons then change player count, colour and
 * stake. onPlay leads to toPlayerGaming, for a friends' room only once the changeRulEnterroom
 * message arrives; that saves the choices and calls startGame or enterRoom. When the server has
 * answered, roomEntered opens the search screen with the same values.
 */
#include "GameUI/SelectLayer/SelectPlayerNumAndColorDialog.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "GameUI/SelectLayer/OnlineMultiRoomCell.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameRequests.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/Stakes.h"
#include "Service/Platform/Channel.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "controls/Button.h"

static const Answers<SelectPlayerNumAndColorDialog> door{screens::gameSetup};

static constexpr int fewest = 2, most = 4;

void SelectPlayerNumAndColorDialog::bind(LayoutBinder& layout)
{
    bindRules(layout);
    layout.members("select%dPlayersControl", m_countButtons, fewest);
    layout.members("playerDarkCover%dPSprite", m_countMarks, fewest);
    layout.members("selectColor%dControl", m_colorButtons, 0);
    layout.members("colorCheckedIcon%dSprite", m_colorMarks, 0);
    layout.members("partner%dSprite", m_partnerMarks, 0);
    layout.member("onlineMultiRoomCellCCB", m_room);
    layout.click("onSelectPlayers", &SelectPlayerNumAndColorDialog::onSelectPlayers);
    layout.click("onSelectColor", &SelectPlayerNumAndColorDialog::onSelectColor);
    layout.click("onFormerRoom", &SelectPlayerNumAndColorDialog::onFormerRoom);
    layout.click("onNextRoom", &SelectPlayerNumAndColorDialog::onNextRoom);
    layout.click("onPlay", &SelectPlayerNumAndColorDialog::onPlay);
}

void SelectPlayerNumAndColorDialog::onNodeLoaded()
{
    closeWith("onBack");
    m_room->setTapCallback([this] { onPlay(); });
    observe(this, messages::changeRulEnterroom, &SelectPlayerNumAndColorDialog::toPlayerGaming);
}

void SelectPlayerNumAndColorDialog::onCreated(EM_GAME_MODE gameMode, EM_GAME_TYPE gameType, int playerCount,
    int createType, std::string roomCode, std::function<void()> onBack)
{
    setCreateType(createType);
    m_roomCode = std::move(roomCode);
    m_onBack = std::move(onBack);
    setGameMode(gameMode);
    m_gameType = gameType;
    countPage(PageType::Shown);
    showRules(gameType);
    playTimeline(gameMode == AgainstComputer ? "TlSelectPlayersComIn"
            : gameMode == OnlineMatch        ? "TlSelectPlayersAIIn"
                                             : "TlSelectPlayersWithFriendIn");

    const bool mayHaveTeams = gameMode == AgainstComputer && gameType == Ludo;
    // Must be set before selectColor, which reads it to mark the partner's colour.
    m_isInTeams = mayHaveTeams && GameService::getInstance()->isTeamPlay();
    selectColor(Profile::getPlayerColor(gameMode));
    for (Button* button : m_countButtons) {
        // Teams need four players, so with them only the last button can be pressed.
        const bool isOffered = !m_isInTeams || button == m_countButtons.back();
        button->setEnabled(isOffered);
        button->setOpacity(isOffered ? 255 : notOffered);
    }
    // 0 means that no earlier count is to be used, and then `playerCount` holds. Teams overrule
    // both with 4.
    const int lastCount = createType == FromHome ? Profile::getPlayerCount(gameMode) : 0;
    setPlayerCount(m_isInTeams ? most : lastCount ? lastCount : playerCount);
}

void SelectPlayerNumAndColorDialog::onSelectPlayers(Ref* sender)
{
    const auto button = std::find(m_countButtons.begin(), m_countButtons.end(), sender);
    // The first button has index 0 and stands for two players, the third gives 2 + 2 = 4.
    setPlayerCount(int(button - m_countButtons.begin()) + fewest);
}

void SelectPlayerNumAndColorDialog::setPlayerCount(int count)
{
    m_playerCount = std::clamp(count, fewest, most);
    for (std::size_t i = 0; i < m_countMarks.size(); ++i)
        m_countMarks[i]->setVisible(int(i) + fewest == m_playerCount);
    // Asks for no other stake; the call brings the new player count into the room cell.
    setStake(0);
}

void SelectPlayerNumAndColorDialog::onSelectColor(Ref* sender)
{
    const auto button = std::find(m_colorButtons.begin(), m_colorButtons.end(), sender);
    selectColor(int(button - m_colorButtons.begin()));
}

void SelectPlayerNumAndColorDialog::selectColor(int color)
{
    m_colorIndex = color;
    // The chosen colour's button is disabled, so it can't be chosen twice. In teams colour 3 has
    // its partner at (3 + 2) % 4 = 1.
    for (std::size_t i = 0; i < m_colorButtons.size(); ++i) {
        m_colorButtons[i]->setEnabled(int(i) != color);
        m_colorMarks[i]->setVisible(int(i) == color);
        m_partnerMarks[i]->setVisible(m_isInTeams && int(i) == (color + 2) % most); // sits opposite
    }
}

void SelectPlayerNumAndColorDialog::setStake(int change)
{
    m_stakeLevel = stakes::next(m_stakeLevel, change);
    m_room->setRoomInfo(m_stakeLevel, m_playerCount);
}

std::vector<int> SelectPlayerNumAndColorDialog::colors() const
{
    // All four seats get a colour, whatever the player count: with own colour 2 the list is 2, 3,
    // 0, 1.
    std::vector<int> colors;
    for (int seat = 0; seat < most; ++seat)
        colors.push_back((m_colorIndex + seat) % most);
    return colors;
}

// A single computer sits opposite and needs no number.
std::vector<std::string> SelectPlayerNumAndColorDialog::names() const
{
    const std::string computer = Texts::getNameByNode("COMPUTER");
    // Seats that nobody takes keep an empty name. Three players fill seats 0 to 2, with the
    // computers numbered 1 and 2; two players fill seats 0 and 2.
    std::vector<std::string> names{Texts::getNameByNode("YOU"), "", "", ""};
    if (m_playerCount == 2)
        names[2] = computer;
    else
        for (int i = 1; i < m_playerCount; ++i)
            names[std::size_t(i)] = computer + std::to_string(i);
    return names;
}

void SelectPlayerNumAndColorDialog::onPlay()
{
    // Only a game against the computer can start without a connection.
    if (gameMode() != AgainstComputer && !Notices::checkInternet())
        return;
    if (gameMode() != FriendsRoom)
        return toPlayerGaming();
    // A friends' room needs the change to FriendsServer first. toPlayerGaming is not called here
    // but by the observer set in onNodeLoaded.
    Notices::showLoading(true);
    CommandHandler::getInstance()->changeUrlSoon(CommandHandler::newRoom, FriendsServer, EnterRoom);
}

void SelectPlayerNumAndColorDialog::toPlayerGaming()
{
    countPage(PageType::Hidden);
    // Kept before the game starts, so that onCreated can offer the same colour and count next
    // time.
    Profile::savePlayerColorAndCount(gameMode(), m_colorIndex, m_playerCount);
    if (gameMode() == AgainstComputer)
        startGame(colors(), names(), m_playerCount);
    else
        enterRoom();
}

void SelectPlayerNumAndColorDialog::enterRoom()
{
    const bool isMatch = gameMode() == OnlineMatch;
    auto* platform = PlatformService::getInstance();
    if (isMatch) {
        platform->onEventOneByOne(events::matchSearched, {"1"});
        // May be null, and then the gold is not compared and the request goes out. With a known
        // room and too little gold, this channel opens its store instead, and no request is sent.
        const RoomInfo* room = Catalogue::getRoomInfo(m_playerCount, m_stakeLevel);
        if (Channel::isFarsend() && room && OwnAccount::getUserGold() < room->getCost()) {
            platform->onEventOneByOne(events::channelStoreOpened, {"3", "1"});
            screens::channelStore({});
            return;
        }
    }
    // Nobody leaves before the answer: the server would keep a seat for one who has gone.
    Notices::showLoadingUntil(messages::enterRoom, this, &SelectPlayerNumAndColorDialog::roomEntered);
    // A match sends its stake and no code; a friends' room sends stake 0 and the code given to
    // onCreated.
    GameRequests::enterNetRoom(
        m_playerCount, isMatch ? m_stakeLevel : 0, m_gameType, gameMode(), isMatch ? "" : m_roomCode, 0);
}

void SelectPlayerNumAndColorDialog::roomEntered()
{
    Dialogs::showOnlineSearchLayer(
        m_playerCount, gameMode() == OnlineMatch ? m_stakeLevel : 0, m_gameType, gameMode(), m_colorIndex);
}

void SelectPlayerNumAndColorDialog::onBack()
{
    // onPlay may have asked for the change to the friends' server, which must not outlast this
    // dialog.
    CommandHandler::getInstance()->returnToMainServer();
    removeMyFromParent(true);
}

void SelectPlayerNumAndColorDialog::removeMyFromParent(bool remove)
{
    // m_onBack may drop the last other reference to this dialog. Without this one, the base call
    // below could run on a deleted object.
    RefPtr<Node> alive(this);
    if (m_onBack)
        m_onBack();
    GameSetupDialog::removeMyFromParent(remove);
}
