/*
 * Shows one saved game as a row and acts on its two buttons. initWithData keeps the save and fills
 * the labels; onLoad turns its seats into players and starts a game from it; onDelete removes it
 * after a question and then tells the owner of the row.
 */
#include "GameUI/LoadLayer/LoadCell.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "Data/Texts.h"
#include "GameUI/Main/PlayerHead.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Dialogs.h"
#include "Service/Game/GameService.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

void LoadCell::bind(LayoutBinder& layout)
{
    layout.member("savedFileNameLabel", m_name);
    layout.member("fileDateLabel", m_date);
    layout.member("fileGameTypeLabel", m_playerCount);
    layout.members("player%dNode", m_playerNodes);
    layout.members("playerName%dLabel", m_playerNames);
    layout.members("color%dSprite", m_colors);
    layout.click("onLoad", &LoadCell::onLoad);
    layout.click("onDelete", &LoadCell::onDelete);
}

void LoadCell::initWithData(SaveData* save)
{
    m_save = save;
    m_name->setText(save->getName());
    m_date->setText(save->getDate());
    m_playerCount->setText(std::to_string(save->getPlayerCount()) + " " + Texts::getNameByNode("PLAYERS"));
    std::size_t shown = 0;
    for (const auto& seat : save->getPlayerList()) {
        // A seat that is no longer active still counts as a player if it has a rank.
        const bool isPlayer = seat->getIsAvtivity() || seat->getRank();
        // Players move up without gaps: if only the first and third seats are taken, they fill
        // rows 0 and 1. Those beyond the sixth are left out.
        if (!isPlayer || shown == m_playerNodes.size())
            continue;
        showPlayerName(m_playerNames[shown], seat->getPlayerName());
        m_colors[shown]->setFrame(
            StringUtil::getGString("MainLayer_SelectColor_%d.png", seat->getPlayerColorIndex()));
        ++shown;
    }
    // Sets both shown and hidden rows, so a cell filled again with another save keeps no player of
    // the last one.
    for (std::size_t i = 0; i < m_playerNodes.size(); ++i)
        m_playerNodes[i]->setVisible(i < shown);
}

void LoadCell::onLoad()
{
    auto* statistics = StatisticsService::getInstance();
    PlatformService::getInstance()->onEventOneByOne(events::savedGameLoaded, {kEventKeyLudoData, "1"});
    statistics->statisticsUI(kLoadDialogName, PageType::Hidden);

    GameService::Start start{.type = Ludo, .mode = PassAndPlay, .save = m_save};
    for (const auto& seat : m_save->getPlayerList()) {
        // Here the id decides, and it is also the key under which the player enters the game.
        if (seat->getId() < 1)
            continue;
        const int color = seat->getPlayerColorIndex();
        const auto player = makeRef<PlayerData>(color, seat->getPlayerName(),
            StringUtil::getGString("AvatarHead_Local_%d.png", color), -1, 1, 1, 3);
        player->setPlayerNum(seat->getId());
        start.players[seat->getId()] = player;
    }
    SoundService::getInstance()->playEffect("yx_StartGame");
    GameService::getInstance()->startPlayGame(std::move(start));
}

void LoadCell::onDelete()
{
    // Save and callback are captured as copies, so the answer needs nothing from this cell. The
    // counted reference keeps the save alive until then.
    Dialogs::showExitConfirmDialog(DeleteSavedGame, [save = m_save, onDeleted = m_onDeleted] {
        PlatformService::getInstance()->onEventOneByOne(events::savedGameDeleted, {kEventKeyLudoData, "1"});
        FileDataManager::getInstance()->deleteData(SaveData::CLAZZ, save, true);
        // Only after the deletion, as LoadDialog reads the list of saves anew in this callback.
        if (onDeleted)
            onDeleted();
    });
}
