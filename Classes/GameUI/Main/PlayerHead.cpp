/*
 * Sets head pictures on sprites, first with what is at hand and again when a message says that the
 * awaited picture has come. Each call drops the sprite's earlier observer, so a reused sprite does
 * not jump back to a former player's head.
 */
#include "GameUI/Main/PlayerHead.h"

#include "LibZelkor/Messages.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/Profile.h"

void showHead(Sprite* sprite, const std::string& head, const std::string& faceBookId, const std::string& url)
{
    const auto show = [=] {
        sprite->setFrame(HeadPictures::getPlayerHead(head, faceBookId, url, 0, 0, 1).get());
    };
    show();
    unobserve(sprite, messages::updataImage); // of whoever was shown here before
    if (url.empty())
        return;
    const std::string& awaited = faceBookId.empty() ? head : faceBookId;
    // The Facebook id, if there is one, is the key to compare. The lambda copies the string, so it
    // outlives this call.
    observe(sprite, messages::updataImage, [show, awaited](const Value& picture) {
        if (picture["head"].toText() == awaited)
            show();
    });
}

void showOwnHead(Sprite* sprite)
{
    const auto show = [=] { sprite->setFrame(HeadPictures::getMyHeadSpriteFrame().get()); };
    show();
    unobserve(sprite, messages::updataImage);
    observe(sprite, messages::updataImage, [=](const Value& picture) {
        // Asks for the head when the message comes, so a head changed since then is matched, too.
        if (picture["head"].toText() == Profile::getHead())
            show();
    });
}

void showPlayerName(Label* label, const std::string& name) { label->setShortened(name); }
