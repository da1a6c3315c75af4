/*
 * Shows what each place wins and slides the panel in and out. Creation starts the slide in and
 * fills in the prizes; when that timeline ends, a timer of 1.5 seconds slides the panel out again,
 * and a press of the button turns it the other way. All of these go through slide, which keeps
 * m_isIn.
 */
#include "GameUI/BaseLayer/ChampionRewardDialog.h"

#include "Service/Game/GameService.h"
#include "controls/Button.h"
#include "text/Label.h"

void ChampionRewardDialog::onCreated(const Node& neighbour)
{
    m_neighbour = &neighbour;
    slide(true);
    for (std::size_t i = 0; i < m_prizes.size(); ++i)
        m_prizes[i]->setText(std::to_string(GameService::getInstance()->getWinAddByRank(int(i) + 1)));
}

void ChampionRewardDialog::bind(LayoutBinder& layout)
{
    layout.members("champion%dRewardLabel", m_prizes);
    layout.member("activateControl", m_button);
    layout.click("onActiviate", &ChampionRewardDialog::onActiviate);
}

void ChampionRewardDialog::onEnter()
{
    LayoutDialog::onEnter();
    setSwallow(false); // the table stays in use
    if (!m_neighbour)
        return;
    // Not before: entering fits the panel to the screen's shape.
    const Vec2 row = m_neighbour->parent()->toStage(m_neighbour->position());
    m_button->setPosition(m_button->position().x, m_button->parent()->fromStage(row).y);
}

void ChampionRewardDialog::onTimelineEnded(const std::string& name)
{
    if (name.ends_with("In"))
        once("CloseMySelf", 1.5f, [this] { slide(false); });
}

// Only rooms of friends have prizes for the third and fourth place.
void ChampionRewardDialog::slide(bool in)
{
    // Asking for the state it already has does nothing, so the timer after an early press starts
    // no second slide out.
    if (std::exchange(m_isIn, in) == in)
        return;
    const auto* game = GameService::getInstance();
    const int players = game->getPlayerCount();
    const bool isFriendsLudo = game->getGameMode() == FriendsRoom && game->isLudo();
    // Two players in a match give Tl2playerIn, two friends at Ludo Tl4playerIn, three friends at
    // Ludo TlFriends3playerIn.
    std::string places = players < 3 && !isFriendsLudo ? "Tl2player" : "Tl4player";
    if (isFriendsLudo && (players == 3 || players == 4))
        places = "TlFriends" + std::to_string(players) + "player";
    playTimeline(places + (in ? "In" : "Out"));
}
