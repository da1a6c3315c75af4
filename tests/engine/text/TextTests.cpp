/*
 * Checks labels, rich text and the page that holds drawn texts. Some tests ask just for sizes and
 * line breaks, others add a label to the scene, draw it and read pixels back. A label keeps the
 * font size it was asked for and a separate factor by which it shrank to fit its room. Layouts are
 * measured in multiples of the font size, so one layout serves a text at any size.
 */
#include "engine/draw/PixelTest.h"

#include "base/Random.h"
#include "text/Label.h"
#include "text/RichText.h"
#include "text/TextAtlas.h"
#include "text/TextLayout.h"

namespace engine {

class LabelTest : public PixelTest { };

TEST_F(LabelTest, SizeIsRightAfterEveryCall)
{
    auto label = Label::create("Coins", 30);
    const Size first = label->size();
    EXPECT_GT(first.width, 50);
    label->setText("Coins Coins");
    EXPECT_GT(label->size().width, first.width * 1.9f);
    // Width and height follow the font size in proportion, so twice the size must give twice both.
    label->setText("Coins", "", 60);
    EXPECT_NEAR(label->size().width, first.width * 2, 0.01f);
    EXPECT_NEAR(label->size().height, first.height * 2, 0.01f);
    label->setText("Coins", "Fonts/asunaskh.ttf"); // keeps the size
    EXPECT_EQ(label->fontSize(), 60);
    label->setText("");
    // An empty text has no width but keeps the height of one line. That line is measured at size
    // 60, twice the first, and does not depend on the font chosen above.
    EXPECT_EQ(label->size(), (Size{0, first.height * 2}));
}

TEST_F(LabelTest, ShrinksIntoItsRoomAndNeverGrows)
{
    const std::string text = "Who leaves the game before it has begun?";
    struct Case {
        Size room;
        int lines;
    };
    // A height of 0 sets no limit to the height and keeps the text on one line. With a height the
    // text may wrap, so a higher room needs less shrinking and gets more lines.
    for (const Case& c : {Case{{200, 0}, 1}, Case{{200, 90}, 2}, Case{{200, 300}, 3}}) {
        auto label = Label::create(text, 40);
        label->setRoom(c.room);
        SCOPED_TRACE(testing::Message() << c.room.width << " x " << c.room.height);
        EXPECT_LE(label->size().width, c.room.width + 0.1f);
        if (c.room.height > 0) {
            EXPECT_LE(label->size().height, c.room.height + 0.1f);
        }
        const float line = 40 * label->shrunkBy() * TextLayout::lineHeight;
        // Dividing by the height of one shrunken line gives the number of lines; rounding takes up
        // small errors.
        EXPECT_GE(std::lround(label->size().height / line), c.lines);
        EXPECT_EQ(label->fontSize(), 40);
        // A short text fits at full size again, so the factor is worked out anew for every text
        // and does not build up.
        label->setText("No");
        EXPECT_EQ(label->shrunkBy(), 1);
    }
}

TEST_F(LabelTest, ShrinksNoMoreThanItsRoomAsksFor)
{
    auto label = Label::create("ஆன்லைன் ஆட்டத்தைச் சற்று விட்டால், அது உங்களுக்காக ஆடும்.", 30);
    // Text that shrinks also wraps into fewer lines, so a much smaller size fits this room as
    // well. The height tells whether the larger of the two was found.
    label->setRoom({290, 168});
    EXPECT_GT(label->size().height, 100); // four lines, not three of half the size
}

// People write what they like; it stays legible, and where it belongs.
TEST_F(LabelTest, NothingLeavesItsRoom)
{
    // One letter with 80 marks stacked above and below it, which would reach far beyond its line.
    std::string pile = "pile";
    for (int i = 0; i < 40; ++i)
        pile += "\u0301\u0323";
    // A word with no place to break, every kind of line break, the pile of marks, and joined emoji
    // that are one sign made of many code points.
    for (const std::string& text :
        {std::string(50, 'W'), std::string("a\nb\r\nc\u2028d\u2029e\vf\u0085g"), pile,
            std::string(
                "வணக்கம்! நான் தயார் 🎲🎲👨‍👩‍👧‍👦")}) {
        SCOPED_TRACE(text);
        auto label = Label::create(text, 30);
        const float line = Label::create("A", 30)->size().height;
        label->setRoom({213, 0});
        // Without a height even the breaks within the text give no second line.
        EXPECT_NEAR(label->size().height, line * label->shrunkBy(), 0.1f) << "one line";
        label->setRoom({213, 200});
        EXPECT_LE(label->size().width, 213.1f);
        EXPECT_LE(label->size().height, 200.1f);
        // However long the text is, it does not shrink below the size that can still be read.
        EXPECT_GE(30 * label->shrunkBy(), Label::legible);
        for (const TextLayout::Line& part : TextLayout::of(text, "Noto Sans", {})->lines())
            EXPECT_LE(part.ink.size.height, 2);
    }
    auto endless = Label::create(std::string(1000, 'W'), 30);
    endless->setRoom({213, 200});
    EXPECT_LE(endless->size().height, 200.1f);
}

TEST_F(LabelTest, ShortenedTextsFillTheirRoomInBothDirections)
{
    for (const std::string name : {"Bartholomew Featherstonehaugh", "சுப்பிரமணியன் கோபாலகிருஷ்ணன்",
             "عبدالرحمن عبدالرحيم عبدالكريم", "Christopher عبدالرحمن عبدالرحيم"}) {
        SCOPED_TRACE(name);
        const auto label = Label::create("", 30);
        label->setRoom({200, 0});
        label->setShortened(name);
        const std::string shown = label->text();
        // The "…" takes 3 bytes in UTF-8; what stands before it must be the untouched beginning of
        // the name. This is compared in the order of storage, so it holds for names written from
        // right to left too.
        EXPECT_TRUE(shown.ends_with("…") && name.starts_with(shown.substr(0, shown.size() - 3))) << shown;
        // Cutting must not go further than needed: the text stays above 0.7 of its size and fills
        // more than 160 of the 200 units.
        EXPECT_GT(label->shrunkBy(), 0.7f);
        EXPECT_GT(label->size().width, 160);
    }
}

TEST_F(LabelTest, BoxWrapsAndKeepsItsWidth)
{
    auto label = Label::create("one two three four", 30);
    const float line = label->size().height;
    // Unlike a room, which merely limits, a box is the label's size: the width is 100 whatever the
    // text needs. With a height of 0 the label grows downwards with its lines.
    label->setBox({100, 0});
    EXPECT_EQ(label->size().width, 100);
    EXPECT_GE(label->size().height, 2 * line - 0.1f);
    label->setText(std::string(40, 'W')); // breaks even where there is no blank
    EXPECT_GT(label->size().height, 3 * line);
    label->setBox({100, 55});
    // With both sides given the text no longer has a say in the size.
    EXPECT_EQ(label->size(), (Size{100, 55}));
}

TEST_F(LabelTest, LinesAreAboutEquallyLong)
{
    for (const std::string& text :
        {std::string("Connection lost. Please try again."), std::string("இந்த எண்ணில் திறந்த அறை எதுவும் இல்லை."),
            std::string("लॉग इन करें।\nफिर घुमाने के लिए वीडियो देखें।"),
            std::string("Win 2 games to unlock quick rules, and share the code with your friends.")})
        for (float width = 4; width < 24; width += 0.5f) {
            SCOPED_TRACE(testing::Message() << text << " " << width);
            // One layout fills each line before it starts the next, the other spreads the words.
            // Spreading may cost neither an extra line nor more width than was allowed.
            const auto fallen = TextLayout::of(text, "Noto Sans", {.width = width});
            const auto even = TextLayout::of(text, "Noto Sans", {.width = width, .even = true});
            ASSERT_EQ(even->lines().size(), fallen->lines().size());
            EXPECT_LE(even->width(), width + 0.01f);
            // For the same total the sum of squares is smallest when the lines are equal: 10 and 2
            // give 104, 6 and 6 give 72.
            const auto squares = [](const TextLayout& layout) {
                float sum = 0;
                for (const TextLayout::Line& line : layout.lines())
                    sum += line.width * line.width;
                return sum;
            };
            EXPECT_LE(squares(*even), squares(*fallen) + 0.5f);
        }
    const auto layout =
        TextLayout::of("You haven't met anyone lately.", "Noto Sans", {.width = 13, .even = true});
    ASSERT_EQ(layout->lines().size(), 2U);
    EXPECT_GT(layout->lines().back().width, 0.8f * layout->width()) << "one word stands alone";
    const auto label = Label::create("You haven't met anyone lately.", 10);
    // The same width as above, as 130 units at size 10 are 13 times the font size. So both
    // settings wrap into two lines, and only the width can tell them apart.
    label->setRoom({130, 100});
    const Size even = label->size();
    label->setEvenLines(false);
    EXPECT_GT(label->size().width, even.width) << "people's own words fill their lines";
    EXPECT_EQ(label->size().height, even.height);
}

// Each of the scripts has letters of its own: none of them falls back to the box for missing ones.
TEST_F(LabelTest, ShapesSixLanguages)
{
    for (const char* text :
        {"Your turn", "Giliranmu", "तुमची पाळी आहे", "आपकी बारी है", "તમારો વારો છે", "உங்கள் முறை"}) {
        const auto layout = TextLayout::of(text, "Noto Sans", {});
        // Pango splits a line into runs, one for each stretch of the same font and script. A
        // character the font cannot show carries the flag for unknown glyphs, so one run is not
        // enough to look at.
        for (const GSList* run = layout->lines()[0].glyphs->runs; run; run = run->next) {
            const PangoGlyphString* glyphs = static_cast<PangoGlyphItem*>(run->data)->glyphs;
            for (int i = 0; i < glyphs->num_glyphs; ++i)
                EXPECT_FALSE(glyphs->glyphs[i].glyph & PANGO_GLYPH_UNKNOWN_FLAG) << text;
        }
    }
}

TEST_F(LabelTest, PaintsWhatWasAskedForLast)
{
    auto* label = add(Label::create("\xE2\x96\x88\xE2\x96\x88\xE2\x96\x88", 100)); // three full blocks
    label->setPosition(360, 640);
    label->setTextColor({255, 0, 0});
    look();
    EXPECT_EQ(seen({360, 640}), red);
    label->setTextColor({0, 255, 0});
    look();
    EXPECT_EQ(seen({360, 640}), green);
    // The tint is multiplied with the colour of the text: green times blue leaves nothing in any
    // channel, which is black.
    label->setColor({0, 0, 255}); // tints the green
    look();
    EXPECT_EQ(seen({360, 640}), black);
    label->setColor({});
    // The byte FF occurs nowhere in UTF-8, and C3 needs a follower that the blank is not.
    label->setText("broken \xFF\xC3 text"); // must not stop the program
    label->setText("");
    look();
    EXPECT_EQ(seen({360, 640}), black);
}

TEST_F(LabelTest, StaysSharpWhenTheWindowOrTheLabelGrows)
{
    auto* label = add(Label::create("\xE2\x96\x88", 50)); // a full block has two upright edges
    label->setPosition(360, 640);
    look();
    // Each of the two edges may fall within a pixel and blur that one. More would mean that a
    // small picture was stretched.
    EXPECT_LE(blurredIn(640), 2);
    // Twice the frame needs glyphs drawn at twice the size, though the label itself has not
    // changed.
    Stage::get().setFrameSize({1440, 2560});
    look();
    EXPECT_LE(blurredIn(640), 2);

    Stage::get().draw();
    label->setScale(3);
    // Its result is left open because the sharper picture may be finished later. The next call
    // must draw it, and after that there is nothing more to do.
    Stage::get().draw(); // may still be on its way
    EXPECT_TRUE(Stage::get().draw());
    EXPECT_FALSE(Stage::get().draw());
    look();
    EXPECT_LE(blurredIn(640), 2);
}

TEST_F(LabelTest, ATurnedOneShowsNothingOfTheTextThatHadItsPlace)
{
    const auto show = [&](const char* text) {
        auto* label = add(Label::create(text, 90));
        label->setPosition(360, 640);
        // Turned, the edges of the label mix in pixels from just outside its place on the page, so
        // remains of an earlier text would show there.
        label->setRotation(7);
        look();
        // Gives the place back, so that the next text can land on it.
        label->removeFromParent();
        return Image::load(writableFolder() + "look.png").pixels;
    };
    const auto alone = show("+1");
    show("\xE2\x96\x88\xE2\x96\x88\xE2\x96\x88"); // full blocks
    EXPECT_TRUE(show("+1") == alone);
}

TEST_F(LabelTest, DigitsComeFromTheirPicture)
{
    const std::string file = writableFolder() + "digits.png";
    Image image{20, 10, {}};
    // Ten digits, each 2 pixels wide: (i % 20) / 2 is the digit, and its remainder by 3 the
    // colour. So 0 is red, 1 green, 2 blue, and the fourth channel is opaque throughout.
    for (int i = 0; i < 200; ++i)
        for (const int channel : {0, 1, 2, 3})
            image.pixels.push_back(
                channel == (i % 20) / 2 % 3 || channel == 3 ? 255 : 0); // 0 red, 1 green, 2 blue
    image.savePng(file);
    auto* digits = add(DigitLabel::create(file, {2, 10}));
    // Three digits of 2 units become 3 * 40 = 120 wide around x = 360, so their middles lie at
    // 320, 360 and 400. The size asked for below is the one before scaling.
    digits->setScale(20, 10);
    digits->setPosition(360, 640);
    digits->setText("201", "Fonts/asunaskh.ttf", 99); // only the text counts
    EXPECT_EQ(digits->size(), (Size{6, 10}));
    look();
    EXPECT_EQ(seen({320, 640}), blue);
    EXPECT_EQ(seen({360, 640}), red);
    EXPECT_EQ(seen({400, 640}), green);
    EXPECT_FALSE(DigitLabel::create("missing.png", {2, 10}));
}

TEST_F(LabelTest, RichTextWrapsMarkupAndShowsBrokenOneAsItIs)
{
    auto plain = RichText::fromMarkup("one two three four five six", 150, 30);
    // Tags take no room, and one that is unknown drops out while its words stay. So the wrapping
    // and the size are those of the plain text.
    auto marked = RichText::fromMarkup(
        "one <font color=\"#FF0000\">two</font> <b>three</b> <script>four</script> five six", 150, 30);
    EXPECT_GT(plain->size().height, 60);
    EXPECT_EQ(marked->size(), plain->size());
    EXPECT_GT(RichText::fromMarkup("one<br/>two", 500, 30)->size().height, 60);
    EXPECT_GT(RichText::fromMarkup("<font size=\"60\">one</font>", 500, 30)->size().height, 60);
    // A text that cannot be read as markup is shown whole, with its signs, rather than in part or
    // not at all.
    const auto broken = RichText::fromMarkup("1 < 2 <b>", 500, 30);
    EXPECT_EQ(broken->firstChild<Label>()->text(), "1 < 2 <b>");
}

TEST_F(LabelTest, RichTextPutsElementsInRows)
{
    auto text = RichText::create();
    const auto block = [] {
        auto node = Node::create();
        node->setSize({50, 20});
        return node;
    };
    const auto first = block(), second = block(), third = block();
    text->addNode(first);
    text->addNode(second);
    text->addBreak();
    text->addNode(third);
    // The widest row gives the width, 50 + 50, and two rows of 20 the height. As y points upwards,
    // the first row lies at 20 and the last at 0.
    text->layOut();
    EXPECT_EQ(text->size(), (Size{100, 40}));
    EXPECT_EQ(first->position(), (Vec2{0, 20}));
    EXPECT_EQ(second->position(), (Vec2{50, 20}));
    EXPECT_EQ(third->position(), (Vec2{0, 0}));
}

// Places never overlap, and what comes back serves again.
TEST_F(LabelTest, TextPageReusesItsPlaces)
{
    struct Place {
        TextPage::Corner corner;
        int width, height;
    };
    auto page = makeRef<TextPage>();
    std::vector<Place> places;
    int refused = 0;
    for (int i = 0; i < 20'000; ++i) {
        // Holds the number of places at about 70. Giving back a random one leaves gaps of all
        // sizes, which the page must join and use again to last for 20,000 rounds.
        if (places.size() > 70) {
            const auto gone = std::size_t(random::number(0, int(places.size()) - 1));
            page->giveBack(places[gone].corner, places[gone].width);
            places.erase(places.begin() + std::ptrdiff_t(gone));
        }
        const int width = random::number(1, 400), height = random::number(1, 45);
        const auto corner = page->take(width, height);
        // A corner counts as false when the page has no room left; the sizes here must never bring
        // that about.
        if (!corner) {
            ++refused;
            continue;
        }
        ASSERT_LE(corner.x + width, TextPage::width);
        ASSERT_LE(corner.y + height, TextPage::height);
        // Two places overlap when they do so in both directions at once. The strict signs let
        // neighbours share an edge.
        for (const Place& other : places)
            ASSERT_FALSE(corner.x < other.corner.x + other.width && other.corner.x < corner.x + width
                && corner.y < other.corner.y + other.height && other.corner.y < corner.y + height);
        places.push_back({corner, width, height});
    }
    EXPECT_EQ(refused, 0);
    for (const Place& place : places)
        page->giveBack(place.corner, place.width);
    // Once every place has come back the page must know that it is empty; a place lost in the
    // bookkeeping would show here.
    EXPECT_TRUE(page->isEmpty());
}

} // namespace engine
