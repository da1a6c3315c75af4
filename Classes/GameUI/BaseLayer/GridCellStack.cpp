/*
 * Lays out the pawns that share a square. resetPosition() asks placesFor() for a scale and a grid
 * of offsets that suit their number, then gives each pawn its depth, size, stance and place around
 * the square's middle. It works from the full list every time, so it can be called again after any
 * change.
 */
#include "GameUI/BaseLayer/GridCell.h"

#include "Service/Game/GameService.h"

#include <array>
#include <span>

namespace {

// How the pawns on one square share it, three to a row: smaller the more there are.
struct Places {
    float scale;
    std::span<const float> columns; // the middle one first when there are three
    std::span<const float> rows; // from above; more than 18 pawns stay where they are
};

constexpr float scaleAtHome = 0.42f; // so that progress does not shrink

constexpr std::array one{0.f};
constexpr std::array two{-13.f, 13.f}, twoTight{-10.f, 10.f};
constexpr std::array three{0.f, -17.f, 17.f}, threeTight{0.f, -14.f, 14.f};
constexpr std::array twoRows{10.f, -10.f}, twoRowsTight{7.f, -7.f};
constexpr std::array threeRows{10.f, 0.f, -10.f};
constexpr std::array fourRows{15.f, 5.f, -5.f, -15.f};
constexpr std::array fiveRows{15.f, 8.f, 0.f, -8.f, -15.f};
constexpr std::array sixRows{15.f, 10.f, 5.f, -5.f, -10.f, -15.f};

// The count must be at least 1, or the index below would wrap around; resetPosition() returns
// early on an empty square. Five pawns with four seats get scale 0.4, three columns and (5 + 2) /
// 3 = 2 rows.
Places placesFor(std::size_t count)
{
    const auto* game = GameService::getInstance();
    const bool isLarge = game->getMaxPlayerCount() > 4;
    const bool isTight = isLarge && game->getGameMode() == PassAndPlay;
    const std::array<float, 3> scales =
        isLarge ? std::array{isTight ? 0.7f : 0.65f, 0.5f, 0.3f} : std::array{0.9f, 0.6f, 0.4f};
    const std::array<std::span<const float>, 3> columns{
        one, isTight ? twoTight : two, isTight ? threeTight : three};
    const std::array<std::span<const float>, 6> rows{
        one, isTight ? twoRowsTight : twoRows, threeRows, fourRows, fiveRows, sixRows};
    const std::size_t width = std::min<std::size_t>(count, 3), height = (count + 2) / 3;
    // The spans point at the constants above, so they outlive this call. Nineteen pawns would need
    // a seventh row and get none.
    return {scales[width - 1], columns[width - 1],
        height <= rows.size() ? rows[height - 1] : std::span<const float>()};
}

} // namespace

void GridCell::resetPosition()
{
    const auto all = pawns();
    if (all.empty())
        return;
    const Vec2 middle = getGridPosition();
    const Places places = placesFor(all.size());
    for (std::size_t i = 0; i < all.size(); ++i) {
        ChessmanSprite* pawn = all[i];
        // Lower pawns are drawn in front, and list order decides between equals. The y is the one
        // from before this layout moves the pawn.
        pawn->setZ(int(9000 - pawn->position().y + float(i)));
        pawn->setScale(places.scale);
        if (m_centralGridSprite)
            pawn->setStance(IdleAtHome, scaleAtHome);
        else
            pawn->setStance(all.size() > 1 ? IdleInPile : Idle);
        // Of five pawns the last, i = 4, gets column 1 and row 1: 17 to the left and 10 down on a
        // board for four.
        const std::size_t column = i % places.columns.size(), row = i / places.columns.size();
        if (row < places.rows.size())
            pawn->setPosition(middle + Vec2{places.columns[column], places.rows[row]});
    }
}
