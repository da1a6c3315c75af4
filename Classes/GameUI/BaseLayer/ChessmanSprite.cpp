/*
 * Builds, reuses and animates the pawns on the board, and holds the PlayerData methods that store
 * and clear them. A pawn comes from create, which resets it, and gets its owner, colour and
 * handler from setData. From then on playAnimationByType changes its status, draw order, touch
 * lock and picture together, and look works out the picture's number from that state.
 */
#include "GameUI/BaseLayer/ChessmanSprite.h"

#include "Data/CommonDao.h"
#include "Data/PlayerData.h"
#include "GameUI/BaseLayer/GridCell.h"
#include "LibZelkor/Factory/MyPoolManager.h"

static constexpr int aboveOthers = 1000; // in front of its pile while it may move

RefPtr<ChessmanSprite> ChessmanSprite::create(int skin)
{
    // The skin is part of the pool's key, so a reused pawn already has the right skeleton.
    const std::string className = "ChessmanSprite_" + std::to_string(skin);
    auto pawn = MyPoolManager::getInstance()->getObjecForPool<ChessmanSprite>(className);
    if (!pawn)
        pawn = createObject<ChessmanSprite>(className, skin);
    // New and reused pawns are both reset, so that both start from the same state.
    if (pawn)
        pawn->resetState();
    return pawn;
}

bool ChessmanSprite::init(const std::string& className, int skin)
{
    const ChessmanInfo* info = CommonDao::getInstance()->getChessmanInfo(skin);
    if (!info || !OwnerSpriteBase::init(className, skin, "armature/chessman/" + info->getAnimationName()))
        return false;
    setSize(size);
    setAnchor({0.5f, 0.35f});
    getArmatureDisplay()->setPosition(size.width / 2, size.height / 2);

    m_selectButton = Button::create(size);
    m_selectButton->setAnchor({0.5f, 0.4f});
    m_selectButton->setPosition(size.width / 2, size.height / 2);
    m_selectButton->setSound(""); // its steps sound at once
    m_selectButton->on(ControlEvent::TouchUpInside, [this](Ref*, ControlEvent) {
        // Called through a copy, because the handler may clear m_onSelect, as toDestroy does,
        // while it is still running.
        if (const auto onSelect = m_onSelect)
            onSelect(this);
    });
    addChild(m_selectButton, 1);
    getArmatureDisplay()->onEvent(
        "complete", [this](AnimationEvent event, Armature*, const std::string&, const std::string&) {
            // Only these three fall back to Idle when their animation completes; the others stay
            // until the next status is set.
            const bool isPassing = m_status == Dizzy || m_status == Cheering || m_status == Arriving;
            if (event == AnimationEvent::Complete && isPassing)
                playAnimationByType(Idle);
        });
    return true;
}

void ChessmanSprite::resetState()
{
    OwnerSpriteBase::resetState();
    // Replaces the whole PawnState part at once, so no place from an earlier game stays behind.
    static_cast<PawnState&>(*this) = PawnState(restingScale);
    m_onSelect = {};
    m_colorIndex = 0;
    m_status = Idle;
    m_stance = Idle;
    getArmatureDisplay()->setScale(1);
    setCanSelect(false);
    setOriginPoint({});
    setCollisionBox({});
}

void ChessmanSprite::toDestroy()
{
    // Lets go of the handler, and of what it captured, before the base class puts the pawn away.
    m_onSelect = {};
    OwnerSpriteBase::toDestroy();
}

void ChessmanSprite::setData(int localOrder, int cellNum, int playerNum, int colorIndex, OnSelect onSelect)
{
    setOwner(localOrder, cellNum, playerNum);
    m_colorIndex = colorIndex;
    m_onSelect = std::move(onSelect);
    playAnimationByType(Idle);
}

void ChessmanSprite::playAnimationByType(ChessmanStatus status, bool keepLocked)
{
    // Compares the new status with the old one, so it must run before m_status changes. From z
    // 500, turning Movable gives 1500, Movable again stays at 1500, and leaving it returns to 500.
    setZ(z() + aboveOthers * (int(status == Movable) - int(m_status == Movable)));
    m_status = status;
    // Set before look is called, because look reads the button to tell a locked pawn from a free
    // one.
    setCanSelect(status == Movable && !keepLocked);
    playAnimation("wait_" + std::to_string(m_colorIndex + 1) + "_" + std::to_string(look()));
}

// Marks invite to touch only who may; on the base, where four stand close, there are no arrows.
int ChessmanSprite::look() const
{
    // A locked Movable pawn shows 11 wherever it stands, as that test comes first; a free one
    // without a square shows 10.
    constexpr int movableOnBase = 10, movableByOthers = 11;
    if (m_status == Movable && !m_selectButton->isEnabled())
        return movableByOthers;
    if (m_status == Movable && !getGridCell())
        return movableOnBase;
    // Arriving is 12, so cell numbers 1 to 4 give 12 to 15, and number 3 gives 14.
    if (m_status == Arriving)
        return Arriving + getCellNum() - 1;
    return m_status == Idle ? m_stance : m_status;
}

void ChessmanSprite::setCanSelect(bool canSelect) { m_selectButton->setEnabled(canSelect); }

void ChessmanSprite::setStance(ChessmanStatus idle, float scale)
{
    // Divides by the pawn's own scale so that both together give the wanted one: at 0.9, asking
    // for 0.45 sets the figure to 0.5.
    getArmatureDisplay()->setScale(scale > 0 ? scale / this->scale() : 1);
    // Replays only for a changed stance on an idle pawn. In another status the stance is just
    // kept, and look uses it at the next Idle.
    if (std::exchange(m_stance, idle) != idle && m_status == Idle)
        playAnimationByType(Idle);
}

void ChessmanSprite::setCollisionBox(Size extra)
{
    m_selectButton->setSize({size.width + extra.width, size.height + extra.height});
}

void ChessmanSprite::setOriginPoint(Vec2 spot)
{
    // A spot of (100, 80) is stored as about (69, 53.3), so getOriginPoint returns the place for
    // setPosition, not the spot given here.
    m_originPoint = spot - foot;
    setPosition(m_originPoint);
}

// The same pawn is stored under both its bases, as the sprite that is drawn and as the state that
// knows its square.
void PlayerData::addPlayerCell(ChessmanSprite* pawn) { m_pawns.push_back({pawn, pawn}); }

ChessmanSprite* PlayerData::getPlayerCell(int index) const
{
    return index >= 0 && index < getPlayerCellNum()
        ? static_cast<ChessmanSprite*>(m_pawns[std::size_t(index)].sprite.get())
        : nullptr;
}

void PlayerData::removeAllCell()
{
    // The list is emptied before the loop, so calls made from here find no pawns, while the old
    // list lives until the loop ends.
    for (const Pawn& pawn : std::exchange(m_pawns, {})) {
        if (!pawn.sprite)
            continue;
        if (GridCell* square = pawn.state->getGridCell())
            square->removePlayerCell(static_cast<ChessmanSprite*>(pawn.sprite.get()));
        pawn.sprite->stopAllActions();
        pawn.sprite->removeFromParent();
    }
}
