/*
 * These tests build small scenes, have the stage captured into a PNG file and compare colours at
 * single points, so look() has to run after a change and before seen(). Points are given in stage
 * units, with y counting upwards, and the pictures come from letters that stand for coloured
 * squares. Other tests count draw calls, or feed Frame::decode with pictures made by hand to find
 * what it refuses. The last ones write their own sheets and particle descriptions into the
 * writable folder and load them from there.
 */
#include "PixelTest.h"

#include "base/Random.h"
#include "draw/ClipNode.h"
#include "draw/ColorLayer.h"
#include "draw/Particles.h"
#include "draw/ProgressNode.h"
#include "draw/ShapeNode.h"
#include "draw/Sprite.h"
#include "draw/StillNode.h"
#include "text/Label.h"

#include <png.h>
#include <sys/resource.h>
#include <turbojpeg.h>
#include <zlib.h>

namespace engine {

class DrawTest : public PixelTest {
protected:
    // 40 x 40 on the stage around (100, 100), each quarter in its colour.
    Sprite* addQuarters()
    {
        // Two squares of 20 make 40, so the sprite covers 80 to 120 both ways and its quarters
        // have their middles at 90 and 110.
        auto sprite = Sprite::create(frameOf({"rg", "bw"}, 20).get());
        sprite->setPosition(100, 100);
        return add(sprite);
    }
    // The middles of the quarters, in the order of the picture.
    std::vector<Color3> seenQuarters() const
    {
        // The points at y = 110 come first because they belong to the upper row.
        return {seen({90, 110}), seen({110, 110}), seen({90, 90}), seen({110, 90})};
    }
};

TEST_F(DrawTest, SpriteShowsItsFrameInTheLookOfTheNode)
{
    auto* sprite = addQuarters();
    EXPECT_EQ(sprite->size(), (Size{40, 40}));
    const std::vector<Color3> plain{red, green, blue, white};
    const auto expect = [&](const char* what, std::vector<Color3> colors) {
        SCOPED_TRACE(what);
        look();
        EXPECT_EQ(seenQuarters(), colors);
    };
    expect("plain", plain);
    sprite->setFlippedX(true);
    expect("flipped", {green, red, white, blue});
    sprite->setFlippedX(false);
    sprite->setRotation(90);
    // The lower left quarter moves to the upper left, so blue comes first.
    expect("turned clockwise", {blue, red, white, green});
    sprite->setRotation(0);
    sprite->setColor({255, 255, 0});
    // The tint multiplies channel by channel: yellow has no blue, which turns blue to black and
    // white to yellow.
    expect("tinted", {red, green, black, {255, 255, 0}});
    sprite->setColor({});
    sprite->setGray(true);
    // Gray is weighted by brightness, about 0.299, 0.587 and 0.114 of 255 for red, green and blue:
    // 76, 150 and 29.
    expect("gray", {{76, 76, 76}, {150, 150, 150}, {29, 29, 29}, white});
    sprite->setGray(false);
    // The order -1 puts the layer behind the sprite, although it is added later.
    add(ColorLayer::create({0, 0, 100}), -1);
    // 51 of 255 is a fifth. Red gives 255 / 5 = 51, and four fifths of the ground's 100 stay as
    // 80; in the blue quarter both add up to 131.
    sprite->setOpacity(51);
    expect("faint", {{51, 0, 80}, {0, 51, 80}, {0, 0, 131}, {51, 51, 131}});
    // Adding keeps the whole ground: the blue quarter becomes 100 + 51 = 151 instead of 80 + 51.
    sprite->setBlend(Blend::Add);
    expect("added", {{51, 0, 100}, {0, 51, 100}, {0, 0, 151}, {51, 51, 151}});
}

TEST_F(DrawTest, MissingPictureLeavesTheOldOne)
{
    auto* sprite = addQuarters();
    Frame* before = sprite->frame();
    // A failed change returns false and keeps the frame, while a failed creation gives null.
    EXPECT_FALSE(sprite->setFrame("Nobody_drew_this.png"));
    EXPECT_EQ(sprite->frame(), before);
    EXPECT_FALSE(Sprite::create("Nobody_drew_this.png"));
}

TEST_F(DrawTest, PicturesFromOutsideAreSmall)
{
    const std::string file = writableFolder() + "picture.png";
    const auto decode = [&](int width) {
        // The picture is only 2 high, so it is the length of one side that is judged and not the
        // area. decode() gets the file's bytes, not its path.
        Image{width, 2, Image::Pixels(std::size_t(width) * 2 * 4, 255)}.savePng(file);
        return Frame::decode(files::readText(file));
    };
    EXPECT_TRUE(decode(1024));
    EXPECT_FALSE(decode(1025));
    EXPECT_FALSE(Frame::decode("no picture at all"));
}

// A gray JPEG whose last scan, with its table before it, comes so many times: each looks at every pixel.
static std::string jpegOfScans(int count)
{
    // A side of 1024 is still accepted by Frame::decode, so the size can't be the reason for a
    // refusal.
    const std::vector<std::uint8_t> gray(1024 * 1024, 128);
    // The library allocates the buffer, which is why it is copied into a string and then given
    // back with tjFree.
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    auto* packer = tjInitCompress();
    tjCompress2(
        packer, gray.data(), 1024, 0, 1024, TJPF_GRAY, &bytes, &size, TJSAMP_GRAY, 50, TJFLAG_PROGRESSIVE);
    std::string jpeg(reinterpret_cast<char*>(bytes), size);
    tjFree(bytes);
    tjDestroy(packer);
    // The length is given because the text holds zero bytes, and a plain literal would end at the
    // first of them.
    constexpr std::string_view firstBand("\xff\xda\0\x08\x01\x01\0\x01\x05\x02", 10);
    const std::size_t start = jpeg.find(firstBand);
    // The scan runs from its header up to the next 0xff, where the following marker begins.
    std::string scan = jpeg.substr(start, jpeg.find('\xff', start + firstBand.size()) - start);
    scan[firstBand.size() - 1] = 0; // whole at once, so that it is right each time
    // Puts the table that stands before the scan in front of it, so that each copy brings its own.
    scan.insert(0, jpeg.substr(jpeg.rfind("\xff\xc4", start), start - jpeg.rfind("\xff\xc4", start)));
    // The two closing bytes have to come last, so they are cut off here and added again after the
    // copies.
    jpeg.resize(jpeg.size() - 2); // its end
    for (int i = 0; i < count; ++i)
        jpeg += scan;
    return jpeg + "\xff\xd9";
}

TEST_F(DrawTest, PicturesThatRepeatTheirScansAreGivenUp)
{
    // Both pictures show the same pixels, so only the number of scans decides.
    EXPECT_TRUE(Frame::decode(jpegOfScans(10)));
    EXPECT_FALSE(Frame::decode(jpegOfScans(600)));
}

static std::string pngChunk(const std::string& kind, const std::string& data)
{
    const auto bigEndian = [](std::size_t number) {
        std::string bytes(4, '\0');
        png_save_uint_32(reinterpret_cast<png_bytep>(bytes.data()), png_uint_32(number));
        return bytes;
    };
    // The checksum covers the kind and the data but not the length, so these two are joined before
    // it is taken.
    const std::string named = kind + data;
    const auto sum = crc32(0, reinterpret_cast<const Bytef*>(named.data()), uInt(named.size()));
    return bigEndian(data.size()) + named + bigEndian(sum);
}

static std::string packBlanks(std::size_t count)
{
    const std::string blanks(count, '\0');
    // compressBound gives the most room the packed bytes can need. compress then sets size to what
    // it used, and the rest is cut off.
    std::string packed(compressBound(count), '\0');
    uLongf size = packed.size();
    compress(reinterpret_cast<Bytef*>(packed.data()), &size, reinterpret_cast<const Bytef*>(blanks.data()),
        blanks.size());
    packed.resize(size);
    return packed;
}

// A few bytes stand for so many that unpacking them takes seconds.
TEST_F(DrawTest, PicturesFromOutsideUnpackLittle)
{
    // The picture has 8 rows, each with one filter byte and 8 gray pixels, so its data unpacks to
    // 8 * 9 = 72 bytes.
    const std::string start("\x89PNG\r\n\x1a\n", 8),
        end = pngChunk("IEND", ""),
        head = pngChunk("IHDR", std::string("\0\0\0\x08\0\0\0\x08\x08\0\0\0\0", 13)),
        pixels = pngChunk("IDAT", packBlanks(8 * 9));
    // Here the picture's data unpacks to 20,000,000 bytes where 72 are due, and the whole picture
    // is refused.
    EXPECT_FALSE(Frame::decode(start + head + pngChunk("IDAT", packBlanks(20'000'000)) + end));

    // A packed text is a keyword, a zero to end it and a zero for the method, then the data. Fifty
    // of them would unpack to 350,000,000 bytes.
    const std::string text = pngChunk("zTXt", std::string("note\0\0", 6) + packBlanks(7'000'000));
    std::string texts;
    for (int i = 0; i < 50; ++i)
        texts += text;
    // The system keeps the highest use so far, which never falls. Memory that was taken and given
    // back during decoding therefore still shows.
    const auto mostMemory = [] {
        rusage use{};
        getrusage(RUSAGE_SELF, &use);
        return use.ru_maxrss / 1024; // MB
    };
    const auto before = mostMemory();
    // Needless texts don't spoil a good picture: it is decoded, but without the memory they would
    // take.
    EXPECT_TRUE(Frame::decode(start + head + texts + pixels + end));
    EXPECT_LT(mostMemory(), before + 50);
}

TEST_F(DrawTest, NineSliceStretchesOnlyItsMiddle)
{
    auto slice = NineSlice::create(frameOf({"rgr", "bwb", "rgr"}, 10, {10, 10, 10, 10}).get());
    // The centre at (100, 50) makes the slice reach from (0, 0) to (200, 100). Its corners stay 10
    // wide, so green begins at x = 10; stretched evenly it would begin only at 67, and the point
    // at 35 would be red.
    slice->setSize({200, 100});
    slice->setPosition(100, 50);
    add(slice);
    look();
    const std::pair<Vec2, Color3> expected[]{{{5, 5}, red}, {{195, 95}, red}, {{35, 5}, green},
        {{165, 95}, green}, {{5, 25}, blue}, {{195, 75}, blue}, {{35, 25}, white}, {{165, 75}, white}};
    for (const auto& [point, color] : expected)
        EXPECT_EQ(seen(point), color) << point.x << ", " << point.y;
    // The new frame brings no insets of its own, and the slice keeps both its size and the insets
    // it had.
    slice->setFrame(frameOf({"g"}).get());
    EXPECT_EQ(slice->size(), (Size{200, 100}));
    EXPECT_EQ(slice->insets(), (Insets{10, 10, 10, 10}));
}

TEST_F(DrawTest, ClipCutsToItsStencil)
{
    auto stencil = Sprite::create(frameOf({"w ", "ww"}, 20).get()); // nothing in its upper right
    stencil->setPosition(100, 100);
    auto clip = ClipNode::create(stencil);
    clip->addChild(ColorLayer::create({255, 0, 0}));
    add(clip);
    struct Case {
        bool inverted;
        float threshold;
        std::vector<Color3> colors;
        Color3 beside;
    };
    // With a threshold of 1 the stencil's whole rectangle counts, blank quarter included. With 0
    // only what is really drawn counts, so the upper right is left out. Inverting swaps inside and
    // outside, which the point at (200, 200) beside the stencil shows.
    for (const Case& c : {Case{false, 1, {red, red, red, red}, black},
             Case{false, 0, {red, black, red, red}, black}, Case{true, 1, {black, black, black, black}, red},
             Case{true, 0, {black, red, black, black}, red}}) {
        SCOPED_TRACE(testing::Message() << c.inverted << ", " << c.threshold);
        clip->setInverted(c.inverted);
        clip->setAlphaThreshold(c.threshold);
        look();
        EXPECT_EQ(seenQuarters(), c.colors);
        EXPECT_EQ(seen({200, 200}), c.beside);
    }
}

TEST_F(DrawTest, ClipsNest)
{
    const auto area = [](Rect rect) {
        auto shape = ShapeNode::create();
        shape->rectangle(rect, {});
        return shape;
    };
    auto outer = ClipNode::create(area({{0, 0}, {200, 200}}));
    // Inverted, this leaves out 50 to 100 both ways.
    auto hole = ClipNode::create(area({{50, 50}, {50, 50}}));
    hole->setInverted(true);
    auto inner = ClipNode::create(area({{0, 0}, {400, 120}}));
    inner->addChild(ColorLayer::create({255, 0, 0}));
    hole->addChild(inner);
    outer->addChild(hole);
    // This strip is a child of the outermost clip and is drawn after the hole, so the outer
    // stencil must hold again once the inner clips are done.
    outer->addChild(ColorLayer::create({0, 0, 255}, {300, 20}));
    add(outer);
    look();
    EXPECT_EQ(seen({30, 30}), red);
    EXPECT_EQ(seen({70, 70}), black); // in the hole
    EXPECT_EQ(seen({70, 150}), black); // above the innermost
    EXPECT_EQ(seen({250, 70}), black); // beside the outermost
    EXPECT_EQ(seen({150, 10}), blue); // cut by the outermost alone again
    EXPECT_EQ(seen({250, 10}), black);
}

TEST_F(DrawTest, ProgressShowsThatMuch)
{
    auto* sprite = addQuarters();
    // The sprite only lends its picture. Left visible, it would show its quarters behind the
    // progress.
    sprite->setVisible(false);
    auto* progress = add(ProgressNode::create(sprite));
    progress->setPosition(100, 100);
    const auto expect = [&](float percent, std::vector<Color3> colors) {
        SCOPED_TRACE(percent);
        progress->setPercent(percent);
        look();
        EXPECT_EQ(seenQuarters(), colors);
    };
    // The picture is uncovered clockwise from the top, so the upper right quarter comes first and
    // the upper left last.
    expect(0, {black, black, black, black});
    expect(25, {black, green, black, black});
    expect(50, {black, green, black, white});
    expect(75, {black, green, blue, white});
    // More than 100 is cut to 100, as percent() then tells.
    expect(250, {red, green, blue, white});
    EXPECT_EQ(progress->percent(), 100);
    progress->setReversed(true);
    expect(50, {red, black, blue, black});

    progress->setKind(ProgressNode::Kind::Bar);
    // The midpoint tells from which side the bar grows and the change rate along which axis: x
    // from 0 is from the left, y from 1 is from the top.
    progress->setMidpoint({0, 0});
    progress->setChangeRate({1, 0});
    expect(50, {red, black, blue, black}); // from the left
    progress->setMidpoint({0, 1});
    progress->setChangeRate({0, 1});
    expect(50, {red, green, black, black}); // from the top
}

// Tells what the renderer did for the last picture.
class Counter : public Node {
public:
    // Draws nothing and only remembers the renderer, so that the count can be read once the
    // picture is complete.
    void draw(Renderer& renderer, const Transform&, float) override { m_renderer = &renderer; }
    // Needs a picture drawn before, since the renderer is not known until then.
    int drawCalls() const { return m_renderer->drawCalls(); }

private:
    Renderer* m_renderer = nullptr;
};

TEST_F(DrawTest, NeighboursWithOneTextureShareADrawCall)
{
    auto* counter = add(makeRef<Counter>());
    // Each call makes a texture of its own, although the pictures are alike.
    const auto frame = frameOf({"w"}), other = frameOf({"w"});
    for (int i = 0; i < 80; ++i) {
        auto sprite = Sprite::create(i < 40 ? frame : other);
        // Every third sprite adds its light and the others blend normally, yet 40 neighbours must
        // still go in one call. Only the change of texture begins another.
        sprite->setBlend(i % 3 ? Blend::Normal : Blend::Add);
        add(sprite);
    }
    look();
    EXPECT_EQ(counter->drawCalls(), 2);
}

// What is drawn without blending, unfiltered, or not at all must look the same.
TEST_F(DrawTest, BelowAPictureOfTheWholeStageNothingIsDrawn)
{
    auto* counter = add(makeRef<Counter>());
    addQuarters();
    auto night = Sprite::create("ui/Main/HomeBG.jpg");
    ASSERT_TRUE(night);
    // Scales the picture by its height to 1280 and centres it, so that it covers the stage.
    night->setScale(1280 / night->size().height, 1280 / night->size().height);
    night->setPosition(360, 640);
    add(night);
    look();
    EXPECT_EQ(counter->drawCalls(), 1);
    // One step below full opacity lets the ground shine through, so the quarters have to be drawn
    // again: one call for them, one for the picture.
    night->setOpacity(254);
    look();
    EXPECT_EQ(counter->drawCalls(), 2);
}

// Only what differs from the last picture is drawn; the whole must look as if drawn at once.
TEST_F(DrawTest, AStillPictureStandsForAllThatLiesBelow)
{
    struct Fading : Node { // as the picture of a dialog that has left
        void draw(Renderer& renderer, const Transform& place, float opacity) override
        {
            // Draws a node that is no longer in the tree, with the place and opacity of this one.
            gone->visit(renderer, place, opacity);
        }
        RefPtr<Node> gone;
    };
    Sprite* below = addQuarters();
    // The reference keeps the node alive after removeFromParent() below, when the stage no longer
    // holds it.
    const RefPtr<Node> still(add(makeRef<StillNode>()));
    // The first round takes the still picture while the quarters are visible. In the second they
    // are hidden, and the same colours must come from the still picture alone.
    for (const bool isThere : {true, false}) {
        below->setVisible(isThere);
        look();
        EXPECT_EQ(seenQuarters(), (std::vector{red, green, blue, white}));
    }

    below->setVisible(true);
    still->removeFromParent();
    add(makeRef<Fading>())->gone = still;
    // Draws once with the quarters visible, so that a picture wrongly kept from now would still
    // show them after they are hidden.
    look();
    below->setVisible(false);
    look();
    EXPECT_NE(seenQuarters(), (std::vector{red, green, blue, white})) << "it hides what goes on";
}

TEST_F(DrawTest, ChangesLeaveNoTraceOfTheLastPicture)
{
    add(ColorLayer::create({0, 0, 100}));
    // One picture is full and the other has a blank square, which matters for stencils because the
    // threshold is set to 0.
    const auto one = frameOf({"rg", "bw"}, 30), other = frameOf({"w ", "gw"}, 40);
    std::vector<ClipNode*> clips;
    for (int i = 0; i < 4; ++i) {
        const auto stencil = Sprite::create(i % 2 ? one : other);
        stencil->setScale(3);
        const auto clip = ClipNode::create(stencil);
        clip->setAlphaThreshold(0);
        clips.push_back(add(clip));
    }
    // Puts one clip into another, so that nested stencils take part.
    clips[0]->addChild(clips[3]);
    std::vector<Node*> nodes(clips.begin(), clips.end());
    for (int i = 0; i < 30; ++i) {
        // Every fifth node is a label and the others are sprites. The first 20 go into the clips
        // in turn, and the last 10 stay directly in the scene.
        nodes.push_back(i % 5 ? static_cast<Node*>(add(Sprite::create(i % 2 ? one : other)))
                              : add(Label::create(std::to_string(i), 40)));
        if (i < 20)
            clips[std::size_t(i % 4)]->addChild(nodes.back());
    }
    const auto picture = [this] {
        EXPECT_TRUE(Stage::get().capture(writableFolder() + "picture.png"));
        return Image::load(writableFolder() + "picture.png").pixels;
    };
    // Both limits can be drawn, hence the size less one.
    const auto any = [](const auto& all) { return all[std::size_t(random::number(0, int(all.size()) - 1))]; };
    for (int round = 0; round < 200; ++round) {
        SCOPED_TRACE(round);
        Node* node = any(nodes);
        switch (random::number(0, 7)) {
        case 0:
            node->setVisible(!node->isVisible());
            break;
        case 1:
            node->setZ(random::number(0, 3));
            break;
        case 2:
            node->setOpacity(random::number(0, 255));
            break;
        case 3:
            any(clips)->setInverted(round % 2);
            break;
        case 4:
            if (auto* label = dynamic_cast<Label*>(node))
                label->setText(std::to_string(random::number(10, 29))); // takes the place of the last one
            break;
        case 5:
            node->setRotation(random::fraction() * 90);
            break;
        case 6:
            // Clips are not moved, because one put into itself or into its own child would close a
            // circle in the tree.
            if (!dynamic_cast<ClipNode*>(node))
                any(clips)->addChild(node);
            break;
        default:
            node->setPosition(random::fraction() * 200, random::fraction() * 200);
        }
        // Drawn on top of what the last picture left. The second capture starts from nothing, and
        // both must agree in each pixel.
        const auto changed = picture();
        Stage::get().setFrameSize(Stage::get().frameSize()); // nothing is left of the last picture
        ASSERT_TRUE(changed == picture());
    }
}

TEST_F(DrawTest, MoreQuadsThanABatchHolds)
{
    const auto dot = frameOf({"w"}, 10);
    // The dots share a texture, so they would go into one draw call if a batch had room for them.
    // The quarters come last and must survive the split.
    for (int i = 0; i < 20'000; ++i)
        add(Sprite::create(dot));
    auto last = addQuarters();
    look();
    EXPECT_EQ(seenQuarters(), (std::vector{red, green, blue, white}));
    EXPECT_EQ(last->parent(), &scene());
}

TEST_F(DrawTest, PicturesSurviveTheWindow)
{
    const auto frame = frameOf({"g"}, 100);
    add(Sprite::create(frame));
    look();
    // Closing the window takes the textures on the graphics card with it, while the frame lives on
    // in this test. It has to be usable again in the next window.
    Stage::get().close();
    // The size is the same as before, since seen() counts two stage units to a pixel.
    ASSERT_TRUE(Stage::get().open({.frame = {360, 640}, .visible = false}));
    Stage::get().replace(Scene::create());
    frames();
    add(Sprite::create(frame));
    look();
    EXPECT_EQ(seen({10, 10}), green);
}

class SheetTest : public PixelTest {
protected:
    // A sheet with frames that all show the same colour.
    void writeSheet(const std::string& name, char color, const std::vector<std::string>& frames)
    {
        // The frames share one rectangle of 2 x 2, so sheets are told apart by colour and by
        // frame, not by place.
        std::string entries;
        for (const auto& frame : frames)
            entries += "<key>" + frame
                + "</key><dict><key>rect</key><array><integer>0</integer><integer>0</integer>"
                  "<integer>2</integer><integer>2</integer></array></dict>";
        files::write(writableFolder() + name + ".plist",
            "<plist><dict><key>frames</key><dict>" + entries + "</dict></dict></plist>");
        Image image{4, 4, {}};
        // The fourth entry is the colour itself and so always gives 255, which makes the pixel
        // opaque. 'r' becomes 255, 0, 0, 255; a letter other than r, g and b becomes opaque black.
        for (int i = 0; i < 16; ++i)
            for (const char channel : {'r', 'g', 'b', color})
                image.pixels.push_back(channel == color ? 255 : 0);
        image.savePng(writableFolder() + name + ".png");
    }
    std::string sheet(const std::string& name) const { return writableFolder() + name + ".plist"; }
};

TEST_F(SheetTest, LaterSheetWinsASharedNameAndRemovingOneTakesOnlyItsOwn)
{
    writeSheet("English", 'r', {"Go.png", "Old.png"});
    writeSheet("Tamil", 'g', {"Go.png"});
    ASSERT_TRUE(frames::addSheet(sheet("English")));
    auto sprite = Sprite::create("Go.png");
    // Holding the frames keeps them alive after their sheets are removed, so the comparisons below
    // are between living objects.
    const RefPtr<Frame> english = frames::find("Go.png");
    ASSERT_TRUE(frames::addSheet(sheet("Tamil")));
    const RefPtr<Frame> tamil = frames::find("Go.png");
    EXPECT_NE(tamil, english);
    // A sprite keeps the frame it was made with, even when a later sheet takes over the name.
    EXPECT_EQ(sprite->frame(), english.get());

    // The shared name now belongs to the later sheet and must stay. Only the name that is still
    // the first sheet's own goes.
    frames::removeSheet(sheet("English"));
    EXPECT_EQ(frames::find("Go.png"), tamil.get());
    EXPECT_FALSE(frames::find("Old.png"));
    frames::removeSheet(sheet("Tamil"));
    EXPECT_FALSE(frames::find("Go.png"));
    EXPECT_FALSE(frames::addSheet(sheet("Klingon")));
}

TEST_F(SheetTest, ParticlesRunOut)
{
    // Only the picture is wanted here, so the sheet has no frames.
    writeSheet("dot", 'w', {});
    files::write(writableFolder() + "rain.plist",
        "<plist><dict><key>picture</key><string>" + writableFolder()
            + "dot.png</string>"
              "<key>count</key><integer>10</integer><key>seconds</key><real>0.5</real>"
              "<key>life</key><array><real>1</real><real>0</real></array>"
              "<key>size</key><array><real>5</real><real>0</real></array></dict></plist>");
    auto* rain = add(Particles::create(writableFolder() + "rain.plist"));
    ASSERT_TRUE(rain);
    int most = 0;
    // The frames run past the half second in which particles are born. None dies before a full
    // second, so all 10 are alive together at some time.
    for (int i = 0; i < 40; ++i) {
        frames();
        most = std::max(most, rain->count());
    }
    EXPECT_EQ(most, 10);
    EXPECT_FALSE(rain->isPlaying());
    // The last particle was born before the rain stopped playing, so one more second outlasts it.
    step(1);
    EXPECT_EQ(rain->count(), 0);
    // After this picture nothing changes any more, and an effect that has run out must not ask for
    // another.
    Stage::get().draw();
    frames(2);
    EXPECT_FALSE(Stage::get().needsDrawing());

    rain->restart();
    step(0.3f);
    EXPECT_GT(rain->count(), 3);
    rain->stop();
    const int living = rain->count();
    // Stopping ends the births only. The oldest particle is about 0.4 of its 1 second old, so none
    // has died yet.
    step(0.1f);
    EXPECT_EQ(rain->count(), living);
    EXPECT_FALSE(Particles::create("missing.plist"));
}

} // namespace engine
