/*
 * Builds a map and answers questions about its pieces and start area. A piece is found by its tag,
 * the square where it ends, and its way is worked out on first use and then kept.
 */
#include "GameUI/SnakeLayer/SnakeGameCell.h"

#include "GameUI/SnakeLayer/SnakeAndLadderCell.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/StringUtil.h"
#include "Service/Game/UiService.h"
#include "base/Random.h"

RefPtr<SnakeGameCell> SnakeGameCell::createInstance(int map)
{
    constexpr int maps = 6;
    // A number above 6 is also replaced by a random one, and the map service is told the final
    // choice.
    if (map < 1 || map > maps)
        map = random::number(1, maps);
    UiService::getInstance()->setSnakeMapIdx(map);
    return SceneFactory::getLayer<SnakeGameCell>(StringUtil::getGString("SnakeMaps/SnakeGameMap%d", map));
}

void SnakeGameCell::bind(LayoutBinder& layout)
{
    layout.member("startNode", m_startNode);
    layout.member("itemNode", m_itemNode);
    layout.member("mapNode", m_mapNode);
}

const std::vector<Vec2>* SnakeGameCell::getSnakePointListByTag(int endSquare)
{
    const auto* piece = m_itemNode->child<SnakeAndLadderCell>(endSquare);
    if (!piece)
        return nullptr;
    const auto [known, isNew] = m_ways.try_emplace(endSquare);
    if (isNew)
        known->second = piece->getPointList();
    // Later insertions into a std::map do not move its entries, so this pointer stays good while
    // the cell lives.
    return &known->second;
}

void SnakeGameCell::bite(int endSquare)
{
    if (Node* snake = m_itemNode->child(endSquare))
        snake->run(action::sequence(action::rotateTo(0.05f, -5), action::rotateTo(0.1f, 4),
            action::rotateTo(0.08f, -2), action::rotateTo(0.07f, 0)));
}

void SnakeGameCell::addPlayerCellToMap(ChessmanSprite* pawn, int playerCount)
{
    // Two pawns take the outer places of three: with a width of 300 the step is 100, and places 1
    // and 3 lie at -100 and 100 from the centre.
    const int place = playerCount == 2 && pawn->getPLocalOrder() > 1 ? 3 : pawn->getPLocalOrder();
    const float width = m_startNode->size().width, step = width / float(playerCount + 1);
    pawn->setOriginPoint(m_startNode->position() + Vec2{step * (float(place) - 0.5f) - width / 2, 0});
    addChild(pawn);
}
