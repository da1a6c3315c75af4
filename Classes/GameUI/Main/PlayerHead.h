#pragma once

#include "Service/Game/PlayerService.h"
#include "draw/Sprite.h"
#include "text/Label.h"

// The picture of somebody whom the server tells of: a rival, a buddy, the sender of a mail. One from the net
// is announced under `playerNum` when it has come.
template <class Person> void showHead(Sprite* sprite, const Person& person, int playerNum = 1)
{
    sprite->setFrame(
        PlayerService::getInstance()
            ->getPlayerHead(person.getHead(), person.getFaceBookId(), person.getHeadUrl(), playerNum, 0, 1)
            .get());
}

// In a row with others: what would get too small to read ends in "…".
void showPlayerName(Label* label, const std::string& name);

// No country, no flag.
inline void showFlag(Sprite* sprite, int nationId)
{
    sprite->setVisible(nationId > 0);
    if (nationId > 0)
        sprite->setFrame("nation_" + std::to_string(nationId) + ".png");
}

// The one that messages::updataImage announces.
inline void showArrivedHead(Sprite* sprite, const Value& picture)
{
    sprite->setFrame(
        PlayerService::getInstance()->getPlayerHead(picture["head"].toText(), "", "", 0, 0, 1).get());
}
