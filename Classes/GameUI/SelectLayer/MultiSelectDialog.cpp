/*
 * Sets up a game for several people on one device: how many play, in which colours, and whether to
 * go on with a saved game. onCreated fits the panel to the game and restores the last choices, and
 * the click handlers then change them. m_colorOrders keeps a list of colours for each player
 * count; setPair rewrites the one for two, onChoice3p the one for three, and onPlay takes the list
 * that matches m_playerCount. Choices are stored and repainted in the same methods, so what is
 * shown is what will be played.
 */
#include "GameUI/SelectLayer/MultiSelectDialog.h"

#include "Constants/Events.h"
#include "Constants/ScreenNames.h"
#include "GameUI/LoadLayer/LoadDialog.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/Catalogue.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/Profile.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"
#include "controls/Button.h"

static const Answers<MultiSelectDialog> door{screens::localSetup};

// Button and mark arrays start at the smallest count, so index 0 stands for two players and index
// 4 for six.
static constexpr int fewest = 2, mostOfSnakes = 4, mostOfLudo = 6;
static constexpr int checkTag = 1;

bool MultiSelectDialog::isInTeams() const
{
    // The team setting is shared by the whole app, so it is ignored for games other than Ludo.
    return m_gameType == Ludo && GameService::getInstance()->isTeamPlay();
}

void MultiSelectDialog::bind(LayoutBinder& layout)
{
    layout.registerAs("LocalMultiChooseDialog");
    bindRules(layout);
    layout.member("groundSlice", m_ground);
    layout.member("titleSlice", m_title);
    layout.members("chooseCountControl%d", m_countButtons);
    layout.members("playerDarkCover%dSprite", m_countMarks);
    layout.members("Player2_%dNameNode", m_names2);
    layout.members("choice2_%dControl", m_pairButtons);
    layout.members("chooseCover2_%dSprite", m_pairCovers);
    layout.members("Player3_%dNameNode", m_names3);
    layout.members("choice3_%dNode", m_colorRows);
    layout.members("Player4_%dNameNode", m_names4);
    layout.members("teamPlayer%dNameNode", m_teamNames);
    layout.member("loadGameControl", m_loadButton);
    layout.click("onChoosePlayers", &MultiSelectDialog::onChoosePlayers);
    layout.click("onChoice2p", &MultiSelectDialog::onChoice2p);
    layout.click("onChoice3p", &MultiSelectDialog::onChoice3p);
    layout.click("onPlay", &MultiSelectDialog::onPlay);
    layout.click("onLoadGame", &MultiSelectDialog::onLoadGame);
}

void MultiSelectDialog::onCreated(EM_GAME_TYPE gameType, int createType)
{
    setCreateType(createType);
    closeWith("onBack");
    m_gameType = gameType;
    setGameMode(PassAndPlay);
    countPage(PageType::Shown);
    showRules(gameType);
    if (gameType != Ludo)
        closeRulesGap();

    const int most = gameType == Ludo ? mostOfLudo : mostOfSnakes;
    const Vec2 last = m_countButtons[std::size_t(most - fewest)]->position();
    // Half the room that the unused buttons leave at the end. With buttons 80 apart and at most
    // four players, the last used one is 160 from the end, so all move by 80 and the row is
    // centred again. For Ludo the difference is zero and nothing moves.
    const Vec2 toMiddle = (m_countButtons.back()->position() - last) * 0.5f;
    for (int count = fewest; count <= mostOfLudo; ++count) {
        Button* button = m_countButtons[std::size_t(count - fewest)];
        button->setVisible(count <= most);
        button->setPosition(button->position() + toMiddle);
    }
    offerSavedGames();

    // Both games share what was chosen last.
    const int lastCount = Profile::getPlayerCount(PassAndPlay),
              lastPair = Profile::getPlayerColor(PassAndPlay) + 1;
    setPair(lastPair == 2 ? 2 : 1);
    showColors();
    // A count that this game does not allow is dropped: after six at Ludo, Snakes & Ladders opens
    // with two.
    setPlayerCount(lastCount >= fewest && lastCount <= most ? lastCount : fewest);
}

// Without rules to name the panel is lower.
void MultiSelectDialog::closeRulesGap()
{
    constexpr float gap = 84;
    m_ground->setSize({m_ground->size().width, m_ground->size().height - gap});
    m_title->setPosition(m_title->position() - Vec2{0, gap});
    Node* panel = m_ground->parent();
    // The ground loses 84 in height and the title comes down by as much; raising the whole panel
    // by half of that, 42, keeps it in the middle.
    panel->setPosition(panel->position() + Vec2{0, gap / 2});
}

// --- Players and colours

void MultiSelectDialog::onChoosePlayers(Ref* sender)
{
    const auto button = std::find(m_countButtons.begin(), m_countButtons.end(), sender);
    // The place in the array gives the count: the third button has index 2 and means four players.
    setPlayerCount(int(button - m_countButtons.begin()) + fewest);
}

void MultiSelectDialog::setPlayerCount(int count)
{
    m_playerCount = count;
    for (std::size_t i = 0; i < m_countButtons.size(); ++i) {
        const bool isChosen = int(i) + fewest == count;
        // The chosen button is disabled because it has nothing to change. In team play the others
        // are disabled as well and dimmed, so the count cannot be altered by hand.
        m_countButtons[i]->setEnabled(!isChosen && !isInTeams());
        m_countButtons[i]->setOpacity(isChosen || !isInTeams() ? 255 : notOffered);
        m_countMarks[i]->setVisible(isChosen);
    }
    // The timeline depends on the count and brings up the matching set of choices, except in team
    // play, which has a single one.
    playTimeline(isInTeams() ? "TlTeam4PIn" : StringUtil::getGString("Tl%dPlayersNormal", count));
    showNameBoxes();
}

void MultiSelectDialog::onChoice2p(Ref* sender)
{
    setPair(sender == m_pairButtons[0] ? 1 : 2);
    showNameBoxes();
}

void MultiSelectDialog::setPair(int pair)
{
    m_pair = pair;
    // The second pair is the same circle of colours begun one step later. Its first entry is
    // therefore 1 instead of 0, which is what onPlay saves and onCreated turns back into a pair.
    m_colorOrders[2] = pair == 1 ? std::vector{0, 1, 2, 3} : std::vector{1, 2, 3, 0};
    for (int i = 0; i < 2; ++i) {
        const bool isChosen = i + 1 == pair;
        m_pairButtons[std::size_t(i)]->setEnabled(!isChosen);
        m_pairButtons[std::size_t(i)]->child(checkTag)->setVisible(isChosen);
        m_pairCovers[std::size_t(i)]->setVisible(!isChosen);
    }
}

void MultiSelectDialog::onChoice3p(Ref* sender)
{
    const auto* button = static_cast<Button*>(sender);
    // The buttons of all rows share this handler: the parent tells which player chose, and the
    // tag, from 1 to 4, which colour.
    const auto row = std::find(m_colorRows.begin(), m_colorRows.end(), button->parent());
    auto& colors = m_colorOrders[3];
    // Whoever had the colour gets the one that this player gives up.
    const auto owner = std::find(colors.begin(), colors.end(), button->tag() - 1);
    // A swap keeps the colours distinct. If the players have 0, 1 and 2 and the first picks 2, the
    // list becomes 2, 1, 0.
    std::iter_swap(colors.begin() + (row - m_colorRows.begin()), owner);
    // Two rows have changed, so all of them are painted again.
    showColors();
}

void MultiSelectDialog::showColors()
{
    for (std::size_t player = 0; player < m_colorRows.size(); ++player)
        for (int color = 0; color < 4; ++color) {
            // Tags begin at 1, so colour 0 is the child with tag 1.
            auto* button = m_colorRows[player]->child<Button>(color + 1);
            const bool isChosen = m_colorOrders[3][player] == color;
            button->setEnabled(!isChosen);
            button->child(checkTag)->setVisible(isChosen);
        }
}

// --- Leaving

void MultiSelectDialog::onPlay()
{
    countPage(PageType::Hidden);
    const auto& colors = m_colorOrders[m_playerCount];
    // Saved before the game starts, so the next visit can offer the same choice. Only the first
    // player's colour is kept, not the whole order.
    Profile::savePlayerColorAndCount(PassAndPlay, colors.front(), m_playerCount);
    startGame(colors, names(), m_playerCount);
}

void MultiSelectDialog::offerSavedGames()
{
    const auto saves = Catalogue::getAllSaveData();
    const int rules = GameService::getInstance()->getPlayMode();
    // Saved games count only if they were played by the rules now chosen, so the button stays
    // hidden when all of them belong to other rules.
    const bool hasSaves = m_gameType == Ludo
        && std::any_of(
            saves.begin(), saves.end(), [rules](SaveData* save) { return save->getPlayMode() == rules; });
    m_loadButton->setVisible(hasSaves);
    if (!hasSaves)
        return;
    // The guide is considered only when the load button is on show, and shortly after the dialog
    // has opened.
    once("guide5", 0.3f, [] {
        if (auto* guide = GuideService::getInstance(); guide->checkGuide(LoadGuide, 1))
            guide->showGuide(LoadGuide, 1);
    });
}

void MultiSelectDialog::onLoadGame()
{
    countPage(PageType::Hidden);
    PlatformService::getInstance()->onEventOneByOne(events::savedGamesOpened, {kEventKeyLudoData, "1"});
    if (auto* list = SceneManager::open<LoadDialog>())
        list->setLeaveCallback([self = WeakPtr<MultiSelectDialog>(this)] {
            if (const auto dialog = self.lock())
                dialog->offerSavedGames();
        });
}
