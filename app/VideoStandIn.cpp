/*
 * Shows a countdown over the scene in place of a video and then reports the video as completed.
 * The picture and the report run on separate timers of the same length, so neither waits for the
 * other.
 */
#include "VideoStandIn.h"

#include "Service/Platform/PlatformService.h"
#include "draw/ColorLayer.h"
#include "draw/Sprite.h"
#include "stage/Stage.h"
#include "stage/Timers.h"
#include "text/Label.h"

using namespace engine;

namespace {

constexpr int length = 3; // seconds

// Takes every touch, counts the seconds, and goes.
RefPtr<Node> createPicture()
{
    const Size size = Stage::get().designSize();
    const Vec2 middle{size.width / 2, size.height / 2};
    auto picture = ColorLayer::create({18, 15, 56, 255}, size);
    auto touches = TouchListener::create(TouchMode::Swallow);
    touches->began = [](const Touch&) { return true; };
    picture->listen(touches);
    if (auto film = Sprite::create("Icon_video.png")) {
        film->setPosition(middle + Vec2{0, 90});
        film->setScale(4);
        picture->addChild(film);
    }
    auto seconds = Label::create(std::to_string(length), 64);
    seconds->setPosition(middle + Vec2{0, -90});
    seconds->setAnchor({0.5f, 0.5f});
    picture->addChild(seconds);
    // Plain pointers will do in both timers: the picture carries the timers and holds the label as
    // its child. The label starts at 3 and is set to 2 after one second.
    picture->every("count", 1, [seconds = seconds.get(), left = length](float) mutable {
        seconds->setText(std::to_string(--left));
    });
    picture->once("end", length, [picture = picture.get()] { picture->removeFromParent(); });
    return picture;
}

} // namespace

void playVideo(int type, const std::string& placement)
{
    constexpr int completed = 1, aboveAll = 100;
    if (auto* scene = Stage::get().scene())
        scene->addChild(createPicture(), aboveAll);
    // Hangs on the service and not on the picture, so the reward comes even without a scene to
    // show it in.
    timers::once(PlatformService::getInstance(), "video", length,
        [type, placement] { PlatformService::getInstance()->onVideoAdReward(completed, type, placement); });
}
