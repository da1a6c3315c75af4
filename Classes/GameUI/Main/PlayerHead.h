#pragma once

#include "LibZelkor/Engine.h"
#include "draw/Sprite.h"
#include "text/Label.h"

// The picture of somebody whom the server tells of: a rival, a buddy, the sender of a mail. One from the net
// takes its place when it has come.
void showHead(Sprite* sprite, const std::string& head, const std::string& faceBookId, const std::string& url);
template <class Person> void showHead(Sprite* sprite, const Person& person)
{
    showHead(sprite, person.getHead(), person.getFaceBookId(), person.getHeadUrl());
}
void showOwnHead(Sprite* sprite); // likewise

// In a row with others: what would get too small to read ends in "…".
void showPlayerName(Label* label, const std::string& name);

// No country, no flag.
inline void showFlag(Sprite* sprite, int nationId)
{
    sprite->setVisible(nationId > 0);
    if (nationId > 0)
        sprite->setFrame("nation_" + std::to_string(nationId) + ".png");
}
