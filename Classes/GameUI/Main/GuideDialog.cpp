#include "GameUI/Main/GuideDialog.h"

#include "Data/Messages.h"
#include "Data/UserSettings.h"
#include "GameUI/BaseLayer/ChessmanSprite.h"
#include "GameUI/Main/GuideHandCell.h"
#include "GameUI/Main/TutorialTextCell.h"
#include "LibZelkor/Factory/ClassFactory.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/GameService.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "controls/Button.h"
#include "draw/ClipNode.h"
#include "draw/ColorLayer.h"
#include "draw/Sprite.h"

static const Answers<GuideDialog> door{
    screens::guide, [](GuideInfo* step, screens::Then onDone) -> LayoutLayer* {
        auto* dialog = SceneManager::open<GuideDialog>();
        if (dialog)
            dialog->show(step, std::move(onDone));
        return dialog;
    }};

static constexpr int handOnly = 10; // a finger type: no darkness, no words, no waiting

// What has just happened, a six or a step, is seen first. Touches need not wait for it.
static void fadeInLate(Node& part)
{
    part.setOpacity(0);
    part.run(action::sequence(action::wait(0.3f), action::fadeIn(0.25f)));
}

void GuideDialog::bind(LayoutBinder& layout)
{
    layout.member("bgLayer", m_darkness);
    layout.member("tutorialSkipControl", m_skipButton);
    layout.click("onTutorialSkip", &GuideDialog::onTutorialSkip);
}

void GuideDialog::show(GuideInfo* row, std::function<void()> onDone)
{
    LayoutDialog::show();
    m_skipButton->setVisible(false);
    m_onDone = std::move(onDone);
    setSwallow(!row->getCanDelivery());
    observe(this, messages::pawnMoves, [this] {
        if (awaitsPawn())
            finish(false);
    });
    showStep(row);
}

// The target's box on the screen.
static Rect placeOf(const Node& node)
{
    const Vec2 from = node.toStage({}), to = node.toStage({node.size().width, node.size().height});
    return {
        {std::min(from.x, to.x), std::min(from.y, to.y)}, {std::abs(to.x - from.x), std::abs(to.y - from.y)}};
}

// The upper edge of the dialog's panel that holds the node, 0 outside of dialogs.
static float panelTop(const Node& node)
{
    for (const Node* parent = node.parent(); parent; parent = parent->parent())
        if (dynamic_cast<const LayoutDialog*>(parent))
            if (const Node* panel = parent->child(LayoutDialog::panelTag))
                return placeOf(*panel).top();
    return 0;
}

// The user's lowest pawn on the base: the hand hides no other.
static const Node* waitingPawn()
{
    const PlayerData* user = GameService::getInstance()->getMyPlayerData();
    const ChessmanSprite* lowest = nullptr;
    for (int i = 0; user && i < user->getPlayerCellNum(); ++i) {
        const ChessmanSprite* pawn = user->getPlayerCell(i);
        if (pawn->getCurIndex() == 0 && (!lowest || pawn->position().y < lowest->position().y))
            lowest = pawn;
    }
    return lowest;
}

bool GuideDialog::awaitsPawn() const
{
    return m_row->getActionIdx() == ClassicGuide && m_row->getCanDelivery();
}

void GuideDialog::showStep(GuideInfo* row)
{
    m_row = row;
    const int lesson = row->getActionIdx();
    GuideService::getInstance()->setCurrentStep(lesson, row->getStep());
    if (row->getIsend() && (lesson == QuickGuide || lesson == SaveGuide))
        settings::save(settings::key("guide", lesson), row->getStep());
    for (const int part : {handTag, bubbleTag, darknessTag})
        removeChildByTag(part);
    cancel("GuideDelay");
    cancel("AutoClose");

    Node* target = ClassFactory::getInstance()->getObjectByName(row->getParentNode(), row->getChildNode());
    m_target = target;
    const bool isHandOnly = row->getFingerType() == handOnly;
    m_darkness->setVisible(!target && !isHandOnly);
    const Rect place = target ? placeOf(*target) : Rect{{360, 640}, {}};
    if (target)
        pointAt(place);
    m_isReady = isHandOnly || row->getDelay() == 0;
    if (isHandOnly)
        return;
    if (row->getTalkType())
        showBubble(place);

    if (!m_isReady)
        once("GuideDelay", float(row->getDelay()) / 1000, [this] { m_isReady = true; });
    if (row->getAutoColse())
        once("AutoClose", float(row->getAutoColse()), [this] { finish(false); });
}

// Everything but that place grows dark, and the hand taps on it. Of a whole base only the pawns react.
// The light is as much larger on the left as above and below: the rest shows what stands on the right.
void GuideDialog::pointAt(const Rect& place)
{
    const int finger = m_row->getFingerType();
    if (finger != handOnly) {
        const auto hole = NineSlice::create("Hole.png");
        const Vec2 scale = UIUtil::getSmallScreenScale();
        const float margin = float(m_row->getAddH()) / 2;
        hole->setAnchor({});
        hole->setSize({place.size.width / scale.x + float(m_row->getAddW()),
            place.size.height / scale.y + float(m_row->getAddH())});
        hole->setPosition(place.origin - Vec2{margin * scale.x, margin * scale.y});
        hole->setScale(scale.x, scale.y);
        const auto darkness = ClipNode::create(hole);
        darkness->setInverted(true);
        darkness->setAlphaThreshold(0.5f);
        darkness->addChild(ColorLayer::create({0x12, 0x0F, 0x38, 170}));
        fadeInLate(*darkness);
        addChild(darkness, 1, darknessTag);
    }
    if (!finger)
        return;
    const Node* pawn = awaitsPawn() ? waitingPawn() : nullptr;
    addHand(pawn ? placeOf(*pawn) : place);
}

void GuideDialog::addHand(const Rect& place)
{
    const int finger = m_row->getFingerType();
    const auto hand = GuideHandCell::createInstance(finger == handOnly ? 1 : finger);
    if (!hand)
        return;
    constexpr float length = 140, overlap = 20;
    const Vec2 below{place.center().x, place.bottom() + std::min(place.size.height / 4, overlap)};
    const float right = place.right() - overlap, left = place.left() + overlap;
    const bool isLow = below.y < length;
    const bool isAtEdge = right + length > Stage::get().designSize().width;
    UIUtil::nodeScaleAdjust(hand.get(), true);
    if (isLow) { // it lies on its side and comes from where there is room
        hand->setRotation(isAtEdge ? 90 : -90);
        hand->setScale(hand->scaleY(), hand->scaleX());
    }
    hand->setPosition(isLow ? Vec2{isAtEdge ? left : right, place.center().y} : below);
    fadeInLate(*hand);
    addChild(hand, 5, handTag);
}

// Above what it speaks of, clear of a dialog's title if there is room, or below the hand at the screen's end.
void GuideDialog::showBubble(const Rect& place)
{
    const auto bubble = TutorialTextCell::createInstance(m_row->getTalkText());
    if (!bubble)
        return;
    constexpr float distance = 150, highest = 1120, belowTheHand = 260;
    const auto target = m_target.lock();
    const float aboveTitle = std::max(place.top(), target ? panelTop(*target) : 0) + distance;
    const float above = aboveTitle < highest ? aboveTitle : place.top() + distance;
    const float y = place.size.width == 0 ? 640 : above < highest ? above : place.bottom() - belowTheHand;
    bubble->setPosition(bubble->position().x, y);
    UIUtil::nodeScaleAdjust(bubble.get(), true);
    fadeInLate(*bubble);
    addChild(bubble, 5, bubbleTag);
}

// Only the first game insists on the place that it speaks of.
bool GuideDialog::isTouched(const Touch& touch) const
{
    const auto target = m_target.lock();
    return m_row->getActionIdx() != ClassicGuide || !target || target->size().width == 0
        || placeOf(*target).contains(touch.point);
}

void GuideDialog::onTouchEnded(const Touch& touch)
{
    if (!m_isReady)
        return;
    if (m_row->getCanDelivery() && m_target.lock()) {
        // The first game goes on when a pawn does. Elsewhere the touch is first to reach what lies below.
        if (!awaitsPawn())
            once("AutoClose", 0, [this] { finish(true); });
    } else if (isTouched(touch)) {
        goOn();
    }
}

void GuideDialog::goOn()
{
    if (m_row->getAutoNext()) {
        if (GuideInfo* next =
                GuideService::getInstance()->getGuideInfo(m_row->getActionIdx(), m_row->getStep() + 1))
            showStep(next);
    } else if (m_onDone) {
        finish(true);
    }
}

void GuideDialog::finish(bool isDone)
{
    RefPtr<Node> alive(this);
    const auto onDone = std::exchange(m_onDone, {});
    m_isReady = false;
    setVisible(false); // its darkness is no panel that could swing away
    SceneManager::getInstance()->removeCurrentView(this, false);
    if (isDone && onDone)
        onDone();
}

void GuideDialog::onTutorialSkip()
{
    auto* guide = GuideService::getInstance();
    GameService::getInstance()->gameDestroy(LeaveGame);
    guide->skipGuide();
    guide->setContinueGame(0);
    Stage::get().scene()->once("GuideSkip", 0.2f, [] { screens::home(); });
    post(messages::guideEnd, 1);
}
