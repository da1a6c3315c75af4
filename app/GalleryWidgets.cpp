/*
 * Fills further nodes of the layout with larger widgets: pages with dots, a turning book, a strip
 * bar, a coloured text, a textured path and a rolling number. addWidgets hands each builder the
 * size of the node that will hold the result, so the layout decides how big it gets. The book, the
 * bar and the number run on endless actions and need no player.
 */
#include "Gallery.h"

#include "LibZelkor/Util/BloodStripsSprite.h"
#include "LibZelkor/Util/DigitalBeatingAction.h"
#include "LibZelkor/Util/MultiColorLabel.h"
#include "LibZelkor/Util/PageTurnAction.h"
#include "LibZelkor/Util/UIControls/PageControl.h"
#include "LibZelkor/Util/UIControls/TexturedSpline.h"
#include "draw/ColorLayer.h"

namespace {

// A dot for each page.
class Dots : public PageIndicator {
public:
    void resetPages(int count, int current) override
    {
        constexpr float gap = 30;
        // The count may have changed, so the dots are built anew. setCurrentPage counts on there
        // being no other children.
        removeAllChildren();
        for (int i = 0; i < count; ++i) {
            auto dot = Sprite::create("Dot_go.png");
            // The row is centred on the node: six dots stand from -75 to 75. The tag i is the
            // page's number, by which setCurrentPage finds the dot.
            dot->setPosition((float(i) - float(count - 1) / 2) * gap, 0);
            addChild(dot, 0, i);
        }
        setCurrentPage(current);
    }
    void setCurrentPage(int current) override
    {
        for (int i = 0; i < childCount(); ++i) {
            child(i)->setGray(i != current);
            child(i)->setScale(i == current ? 0.7f : 0.5f);
        }
    }
};

RefPtr<Node> makePages(Size size)
{
    auto pages = PageControl::make(size);
    pages->setPageSpacing(24);
    pages->onPagePositionChanged = [](Node* page, float offset) {
        // A page shrinks with its distance from the middle: an offset of 90 gives 0.9, and from
        // 270 on it stays at 0.7.
        page->setScale(1 - std::min(std::abs(offset) / 900, 0.3f));
    };
    for (int seat = 0; seat < 6; ++seat) {
        const std::string number = std::to_string(seat);
        auto page = Node::create();
        page->setSize({200, 216});
        auto card = NineSlice::create("Button_c" + number + ".png");
        card->setSize(page->size());
        auto pawn = Sprite::create("LudoPawn_" + number + ".png");
        pawn->setScale(2);
        // The card goes in first so that the pawn lies on top of it.
        for (const auto& part : {RefPtr<Node>(card), RefPtr<Node>(pawn)}) {
            part->setPosition(page->size().width / 2, page->size().height / 2);
            page->addChild(part);
        }
        pages->addPage(page);
    }
    auto dots = createObject<Dots>();
    dots->setPosition(size.width / 2, 16);
    pages->setPageIndicator(dots);
    pages->setInitialPage(2);
    return pages;
}

// An open book; its right page turns, again and again.
class Book : public Node {
public:
    explicit Book(Size size)
    {
        constexpr float edge = 12, lip = 8;
        setSize(size);
        add(*this, NineSlice::create("Row_sec.png"), size, {0, 0});
        // A book of 400 by 300 gets pages of 188 by 268. The left one reaches from 12 to 200 and
        // the right one from 200 to 388, so they meet at the spine; both start at a height of 20
        // and leave 12 free above.
        const Size page{size.width / 2 - edge, size.height - 2 * edge - lip};
        const Vec2 left{edge, edge + lip}, right{size.width / 2, left.y};
        m_left = addPage(Node::create(), page, left, page.width);
        m_right = addPage(Node::create(), page, right, 0);
        // The page that turns is a grid, so that it can bend. It is added last and covers the
        // right page, which comes into sight only as the grid lifts.
        m_page = GridNode::create(page, 16, 12);
        m_front = addPage(m_page, page, right, 0);
        showPages();
        // Each round rests, turns the page with showBack called in its course, and ends with
        // showPages, which puts the flat page back for the next turn.
        m_page->run(action::forever(
            action::sequence(action::wait(1.2f), PageTurnAction::create(1, [this](Node*) { showBack(); }),
                action::call([this] { showPages(); }))));
    }

private:
    static constexpr std::array pictures{"Rule_Start.png", "Rule_Again.png", "Rule_Capture.png",
        "Rule_Safe.png", "Rule_Exact.png", "Rule_ThreeSixes.png"};
    // The number keeps growing while the book runs; the remainder brings picture 6 back to the
    // first.
    static const char* picture(int number) { return pictures[std::size_t(number) % pictures.size()]; }

    static void add(Node& parent, RefPtr<Node> part, Size size, Vec2 corner)
    {
        part->setAnchor({0, 0});
        part->setSize(size);
        part->setPosition(corner);
        parent.addChild(part);
    }

    // Paper with a picture. Its corners are round, but not at the spine.
    RefPtr<Sprite> addPage(RefPtr<Node> page, Size size, Vec2 corner, float spine)
    {
        constexpr Color3 cream{255, 246, 229};
        constexpr float round = 30;
        const auto paper = NineSlice::create("Bubble.png");
        paper->setColor(cream);
        add(*page, paper, size, {0, 0});
        // A plain strip covers the two round corners at the spine. For the left page, spine is the
        // page's width and the strip lies at its right edge, 158 to 188 in a page 188 wide; for
        // the others it is 0 and the strip lies at the left.
        add(*page, ColorLayer::create(cream, {round, size.height}), {round, size.height},
            {spine > 0 ? spine - round : 0, 0});
        const auto picture = Sprite::create(pictures[0]);
        // The picture takes up four fifths of the page's height. The scale is worked out once,
        // from the first picture; later only the frame is changed.
        picture->setScale(size.height * 0.8f / picture->size().height);
        picture->setPosition(size.width / 2, size.height / 2);
        page->addChild(picture);
        add(*this, page, size, corner);
        return picture;
    }
    // With m_first at 0 this shows 0 on the left, 1 on the turning page and 3 beneath it, and
    // showBack then shows 2. After the turn it shows 2, 3 and 5: what the back and the page
    // beneath showed already, so the jump back to a flat page is not seen.
    void showPages()
    {
        m_left->setFrame(picture(m_first));
        m_front->setFrame(picture(m_first + 1));
        m_front->setFlippedX(false);
        m_right->setFrame(picture(m_first + 3));
        // Takes the bend of the last turn out of the grid, which now lies on the right again.
        m_page->flatten();
        m_first += 2;
    }
    void showBack()
    {
        // showPages has already moved m_first on by two, so this is the picture that the left page
        // shows next.
        m_front->setFrame(picture(m_first));
        m_front->setFlippedX(true); // seen from behind
    }

    RefPtr<GridNode> m_page;
    RefPtr<Sprite> m_left, m_right, m_front;
    int m_first = 0;
};

RefPtr<Node> makeBar(Size size)
{
    auto bar = BloodStripsSprite::create();
    bar->setSize(size);
    // The bar's own action holds this pointer. A RefPtr in its place would let the bar keep itself
    // alive.
    const auto set = [bar = bar.get()](float left) {
        return action::sequence(action::wait(1.2f), action::call([=] { bar->setProgressTimer(100, left); }));
    };
    // Falls in three steps to 8 and then fills again, with 1.2 seconds before each change.
    bar->run(action::forever(action::sequence(set(70), set(30), set(8), set(100))));
    return bar;
}

void roll(Node& label)
{
    // The second target is lower than the first, so the number is seen rolling down as well as up.
    label.run(action::forever(action::sequence(DigitalBeatingAction::create(1.5f, 12500), action::wait(1),
        DigitalBeatingAction::create(0.6f, 800), action::wait(0.6f))));
}

} // namespace

void Gallery::addWidgets()
{
    const auto fill = [this](std::string_view name, auto make) {
        Node* holder = getNodeFromMap(name);
        const RefPtr<Node> widget = make(holder->size());
        holder->addChild(widget);
        // Returned so that the caller can still adjust it, as the bar's anchor is below.
        return widget;
    };
    fill("pagesNode", makePages);
    fill("bookNode", [](Size size) { return makeRef<Book>(size); });
    fill("barNode4", makeBar)->setAnchor({0, 0});
    fill("colorsNode", [this](Size size) {
        const auto tapped = [this](int, const std::string& text) {
            dynamic_cast<Label*>(getNodeFromMap("tappedLabel"))->setText(text);
        };
        auto colors = MultiColorLabel::create("", size.width, size.height, {43, 35, 80}, "", 30, tapped);
        // The label starts empty. Its name is a key for the text table, and the setLanguage call
        // that ends layoutLoaded gives it its text.
        colors->setName("galleryColors");
        return colors;
    });
    fill("pathNode", [](Size size) {
        const auto [width, height] = size;
        // The points are shares of the holder's size, so the path fits any: in 200 by 100 it runs
        // from 0, 100 to 200, 20.
        auto path = TexturedSpline::create({{0, height}, {width * 0.3f, height * 0.35f},
                                               {width * 0.62f, height * 0.75f}, {width, height * 0.2f}},
            16, "images/Pennants.png");
        path->setPosition(width / 2, height / 2);
        return path;
    });
    roll(*getNodeFromMap("rollLabel"));
}
