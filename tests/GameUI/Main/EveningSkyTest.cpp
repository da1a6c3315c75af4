/*
 * Checks on five screen shapes that the moon stands as high as the light painted into the sky, and
 * that the sky reaches the upper edge.
 */
#include "GameTest.h"
#include "Service/Game/Screens.h"

class EveningSkyTest : public GameTest { };

TEST_F(EveningSkyTest, TheMoonStandsInItsOwnLight)
{
    for (const Size screen : {Size{720, 1280}, {1080, 2400}, {768, 1024}, {1280, 800}, {1600, 600}}) {
        Stage::get().setFrameSize(screen);
        screens::home();
        step(1);
        const auto* sky = find<Node>("skySprite");
        const auto* moon = find<Node>("moonSprite");
        // Heights count from below: in a sky 1000 high the light is at 776.
        const Vec2 light = sky->toStage({368, sky->size().height - 224}); // where it is drawn
        const Vec2 middle = moon->toStage({moon->size().width / 2, moon->size().height / 2});
        EXPECT_NEAR(light.y, middle.y, 20) << screen.width << " x " << screen.height;
        EXPECT_GE(sky->toStage({0, sky->size().height}).y, Stage::get().designSize().height - 1)
            << "a gap above";
    }
}
