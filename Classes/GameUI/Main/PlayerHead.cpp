#include "GameUI/Main/PlayerHead.h"

#include "LibZelkor/Messages.h"
#include "Service/Game/HeadPictures.h"
#include "Service/Game/Profile.h"

#include <algorithm>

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
        if (picture["head"].toText() == Profile::getHead())
            show();
    });
}

void showPlayerName(Label* label, const std::string& name)
{
    constexpr float dots = 0.9f; // wide, in parts of the letters' size
    const std::string line = Label::onOneLine(name);
    label->setText(line);
    const float size = label->fontSize(), shrunkBy = label->shrunkBy();
    const float smallest = std::max(21.0f, 0.72f * size);
    if (size * shrunkBy >= smallest || label->room().height > 0)
        return;
    const float shown = label->room().width * size / smallest - size * dots;
    if (const auto end = label->letterAt({shown * shrunkBy, label->size().height / 2}))
        label->setText(line.substr(0, *end) + "…");
}
