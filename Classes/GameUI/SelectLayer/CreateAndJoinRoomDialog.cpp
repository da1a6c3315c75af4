/*
 * Lets the player open a room for friends or join one by its code. The choices gather in members:
 * game type, tab, stake level, colour and the typed code. Each is drawn by the method that changes
 * it, and ask sends them as one RoomRequest. onNodeLoaded sets the first colour and stake, and
 * onCreated then adapts the layout to the game.
 */
#include "GameUI/SelectLayer/CreateAndJoinRoomDialog.h"

#include "Constants/Events.h"
#include "Data/Texts.h"
#include "GameUI/Friends/RoomRequest.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/CommandHandler.h"
#include "Service/Game/Notices.h"
#include "Service/Game/OwnAccount.h"
#include "Service/Game/Stakes.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "draw/Particles.h"

static const Answers<CreateAndJoinRoomDialog> door{screens::friendsRoom};

void CreateAndJoinRoomDialog::bind(LayoutBinder& layout)
{
    bindRules(layout);
    layout.member("playerCoinCountLabel", m_coins);
    layout.member("coinSprite", m_coin);
    layout.member("createRoomMenuControl", m_tabs[0]);
    layout.member("joinRoomMenuControl", m_tabs[1]);
    layout.members("selectColor%dControl", m_colorButtons, 0);
    layout.members("colorCheckedIcon%dSprite", m_colorMarks, 0);
    layout.member("entryCoinsCountLabel", m_entryCoins);
    layout.member("entryCoinsRoomSprite", m_roomPicture);
    layout.member("joinCodeEnterNode", m_codePlace);
    layout.click("onCreateRoomMenu", &CreateAndJoinRoomDialog::onCreateRoomMenu);
    layout.click("onJoinRoomMenu", &CreateAndJoinRoomDialog::onJoinRoomMenu);
    layout.click("onSelectColor", &CreateAndJoinRoomDialog::onSelectColor);
    layout.click("onReduceCoins", &CreateAndJoinRoomDialog::onReduceCoins);
    layout.click("onPlusCoins", &CreateAndJoinRoomDialog::onPlusCoins);
    layout.click("onButtonInput", &CreateAndJoinRoomDialog::onButtonInput, BNTStauts::Keep);
    layout.click("onCreateRoom", &CreateAndJoinRoomDialog::onCreateRoom);
    layout.click("onCustomJoinRoom", &CreateAndJoinRoomDialog::onCustomJoinRoom);
}

void CreateAndJoinRoomDialog::onNodeLoaded()
{
    m_coins->setText(std::to_string(OwnAccount::getUserGold()));
    m_codeBox.create(m_codePlace);
    // These calls draw the starting choices, so that buttons, marks and price agree before the
    // first click.
    selectColor(0);
    showStake(0);
    sparkle();
}

void CreateAndJoinRoomDialog::onCreated(EM_GAME_TYPE gameType, EM_CREATE_TYPE createType)
{
    setCreateType(createType);
    // Must be set before changeType and countPage, which both read it.
    m_gameType = gameType;
    showRules(gameType);
    changeType(Create);
    playTimeline(gameType == Ludo ? "TlFriendsCreateRoomIn" : "TlCreateRoomSnakeIn");
    // The main layer is counted as hidden before this page is counted as shown.
    StatisticsService::getInstance()->statisticsMainLayer(PageType::Hidden);
    countPage(PageType::Shown);
}

void CreateAndJoinRoomDialog::countPage(PageType type)
{
    StatisticsService::getInstance()->statisticsOther(screenName.view, FriendsRoom, m_gameType, 0, type);
}

void CreateAndJoinRoomDialog::sparkle()
{
    const auto coins = Particles::create("particle/Coin.plist");
    if (!coins)
        return;
    coins->setPosition(m_coin->position());
    // The sparkle is a sibling of the coin, placed at the same position and two levels above it.
    m_coin->parent()->addChild(coins, m_coin->z() + 2);
}

// --- What the player chooses

void CreateAndJoinRoomDialog::changeType(Tab tab)
{
    // Tab values start at 1, so index 0 is Create. The chosen tab is disabled and the other one
    // can be clicked.
    for (std::size_t i = 0; i < m_tabs.size(); ++i)
        m_tabs[i]->setEnabled(int(i) + 1 != tab);
    if (m_gameType == Ludo)
        playTimeline(tab == Create ? "TlFriendsCreateRoomNormal" : "TlFriendsJoinRoomNormal");
    else
        playTimeline(tab == Create ? "TlCreateRoomSnakeNormal" : "TlJoinRoomSnakeNormal");
}

void CreateAndJoinRoomDialog::onSelectColor(Ref* button)
{
    // The tags of the colour buttons start at 1 and the indexes at 0: tag 3 selects colour 2.
    selectColor(static_cast<Node*>(button)->tag() - 1);
}

void CreateAndJoinRoomDialog::selectColor(int color)
{
    m_colorIndex = color;
    // The chosen colour is the one with a visible mark and a disabled button.
    for (std::size_t i = 0; i < m_colorButtons.size(); ++i) {
        m_colorButtons[i]->setEnabled(int(i) != color);
        m_colorMarks[i]->setVisible(int(i) == color);
    }
}

void CreateAndJoinRoomDialog::showStake(int change)
{
    // stakes::next turns the old level and the change into the new one; onNodeLoaded passes 0 to
    // draw the starting level. Price, its colour and the picture must all follow the new level.
    m_stakeLevel = stakes::next(m_stakeLevel, change);
    m_entryCoins->setText(StringUtil::formatIntComma(stakes::entryCoins(m_stakeLevel)));
    m_entryCoins->setColor(stakes::priceColor(stakes::entryCoins(m_stakeLevel)));
    m_roomPicture->setFrame(stakes::picture(m_stakeLevel));
}

void CreateAndJoinRoomDialog::onButtonInput(Ref* key)
{
    // Tags 1 to 10 are the digits 0 to 9, so tag 1 types "0" and tag 10 types "9".
    constexpr int clear = 11, erase = 12;
    const int tag = static_cast<Node*>(key)->tag();
    std::string text = m_codeBox.text();
    // Erasing subtracts 1 only if there is text, so an empty code stays empty instead of making
    // the size wrap around. A digit typed into a full code is ignored.
    if (tag == clear)
        text.clear();
    else if (tag == erase)
        text = text.substr(0, text.size() - !text.empty());
    else if (text.size() < RoomCodeBox::length)
        text += std::to_string(tag - 1);
    m_codeBox.setText(text);
}

// --- The way into the room

void CreateAndJoinRoomDialog::onCustomJoinRoom()
{
    // An empty result from the box stops here with a notice, and no request is sent.
    const std::string code = m_codeBox.code();
    if (code.empty())
        Notices::showCommonDialog(Texts::getNameByNode("errorCode"), 2);
    else
        ask(code);
}

void CreateAndJoinRoomDialog::ask(const std::string& roomCode)
{
    // Creating and joining share this method; the special code newRoom tells them apart.
    const bool isNew = roomCode == CommandHandler::newRoom;
    PlatformService::getInstance()->onEventOneByOne(events::friendsRoom, {isNew ? "2" : "3", "1"});
    // The callback captures only isNew, not the dialog, so it does not depend on the dialog still
    // being there. It counts a second event, after the one counted before sending.
    RoomRequest::send(this, {m_gameType, roomCode, m_stakeLevel, m_colorIndex}, [isNew] {
        PlatformService::getInstance()->onEventOneByOne(
            isNew ? events::friendsRoomOpened : events::friendsRoom, {isNew ? "1" : "4", "1"});
    });
}
