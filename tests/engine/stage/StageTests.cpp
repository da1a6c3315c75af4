/*
 * Checks the picture itself and when it has to be drawn. Tests place coloured layers, save what
 * the stage shows and read single pixels back, or ask draw() whether it had anything to do. Layers
 * are measured in stage units, which the frame then scales to pixels.
 */
#include "StageTest.h"

#include "draw/ColorLayer.h"
#include "draw/Texture.h"

#include <filesystem>

namespace engine {

class PictureTest : public StageTest { };

// Nodes lie as they are told: the scene is stretched to the frame, and z decides who covers whom.
TEST_F(PictureTest, ShowsTheSceneStretchedToTheFrame)
{
    // Half as wide as the scene but just as high: the 72 by 128 corner covers 36 by 128 pixels.
    // Rows of the picture count from the top, so it fills 1152 to 1279.
    Stage::get().setFrameSize({360, 1280});
    add(ColorLayer::create({255, 0, 0, 255}), 0);
    auto* corner = add(ColorLayer::create({0, 0, 255, 255}, {72, 128}), 1);
    capture("stretched.png");

    const auto colorAt = [image = Image::load(std::filesystem::absolute("pictures/stretched.png").string())](
                             int x, int y) {
        const auto* pixel = &image.pixels[std::size_t((y * image.width + x) * 4)];
        return Color4(pixel[0], pixel[1], pixel[2], pixel[3]);
    };
    EXPECT_EQ(colorAt(35, 1279), Color4(0, 0, 255));
    EXPECT_EQ(colorAt(37, 1279), Color4(255, 0, 0));
    EXPECT_EQ(colorAt(35, 1151), Color4(255, 0, 0));
    EXPECT_EQ(corner->stageTransform().apply({72, 128}), Vec2(72, 128));
}

TEST_F(PictureTest, KeepsItsShapeInAnyWindow)
{
    Stage& stage = Stage::get();
    stage.close();
    // At 320 pixels high the 360 to 640 shape is 180 wide. That is 0.18 of the window, and the
    // rest leaves 0.41 on either side.
    ASSERT_TRUE(stage.open({.frame = {360, 640}, .visible = false, .window = Rect{{}, {1000, 320}}}));
    stage.replace(Scene::create());
    frames();
    add(ColorLayer::create({0, 0, 255, 255}, {72, 128}));
    capture("kept.png");

    const auto image = Image::load(std::filesystem::absolute("pictures/kept.png").string());
    EXPECT_EQ((Size{float(image.width), float(image.height)}), (Size{180, 320}));
    EXPECT_EQ(image.pixels[std::size_t(319 * 180 + 17) * 4 + 2], 255) << "what lies in the corner";
    EXPECT_EQ(image.pixels[std::size_t(319 * 180 + 19) * 4 + 2], 0);
    EXPECT_EQ(stage.pictureInWindow(), (Rect{{0.41f, 0}, {0.18f, 1}}));
}

TEST_F(PictureTest, DrawsOnlyWhatHasChanged)
{
    auto* layer = add(ColorLayer::create({255, 0, 0, 255}));
    EXPECT_TRUE(Stage::get().draw());
    frames(3);
    // Setting the value a node already has is no change, so nothing is drawn.
    layer->setPosition(layer->position());
    EXPECT_FALSE(Stage::get().draw());
    layer->setPosition(1, 0);
    EXPECT_TRUE(Stage::get().draw());
    Stage::get().setShowStatistics(true);
    EXPECT_TRUE(Stage::get().draw());
    EXPECT_FALSE(Stage::get().draw()) << "the numbers themselves are no reason to draw";
}

} // namespace engine
