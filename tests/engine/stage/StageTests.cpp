#include "StageTest.h"

#include "draw/ColorLayer.h"
#include "draw/Texture.h"

#include <filesystem>

namespace engine {

class PictureTest : public StageTest { };

// Nodes lie as they are told: the scene is stretched to the frame, and z decides who covers whom.
TEST_F(PictureTest, ShowsTheSceneStretchedToTheFrame)
{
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

TEST_F(PictureTest, DrawsOnlyWhatHasChanged)
{
    auto* layer = add(ColorLayer::create({255, 0, 0, 255}));
    EXPECT_TRUE(Stage::get().draw());
    frames(3);
    layer->setPosition(layer->position());
    EXPECT_FALSE(Stage::get().draw());
    layer->setPosition(1, 0);
    EXPECT_TRUE(Stage::get().draw());
    Stage::get().setShowStatistics(true);
    EXPECT_TRUE(Stage::get().draw());
    EXPECT_FALSE(Stage::get().draw()) << "the numbers themselves are no reason to draw";
}

} // namespace engine
