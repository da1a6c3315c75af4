#pragma once

#include "Service/Game/PlayerService.h"
#include "draw/Sprite.h"

// The picture of somebody whom the server tells of: a buddy, an inviter, the sender of a mail.
template <class Person> void showHead(Sprite* sprite, const Person& person)
{
    sprite->setFrame(
        PlayerService::getInstance()
            ->getPlayerHead(person.getHead(), person.getFaceBookId(), person.getHeadUrl(), 1, 0, 1)
            .get());
}
