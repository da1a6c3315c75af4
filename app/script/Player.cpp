/*
 * Makes one move for a player who is not the computer, by a touch in the middle of a pawn or a
 * throw button. An open choice between pawns comes before a throw, and a call touches one thing at
 * most.
 */
#include "script/Player.h"

#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "Service/Game/GameService.h"
#include "stage/Stage.h"

using namespace engine;

static void touch(const Node& node)
{
    const Vec2 middle = node.toStage({node.size().width / 2, node.size().height / 2});
    Stage::get().touchBegan(0, middle);
    Stage::get().touchEnded(0, middle);
}

void playTurn()
{
    const GameService& game = *GameService::getInstance();
    const rules::Verdict& choice = game.choice();
    if (!choice.pawns.empty() && !game.isComputer(choice.player))
        if (const auto* pawn = game.getPlayerData(choice.player)->getPlayerCell(choice.pawns.front()))
            return touch(*pawn); // none: the player has left before choosing
    if (!game.awaitsThrow() || game.isComputer(game.getCurPlayerIndex()))
        return;
    // The first of these that is shown and enabled is touched; a name that is not shown gives null
    // and is passed over.
    for (const char* name :
        {"throwControl1", "throwControl2", "throwControl3", "throwControl4", "throwPublicControl"})
        if (const auto* button = dynamic_cast<Button*>(Stage::get().findShown(name));
            button && button->isEnabled())
            return touch(*button);
}
