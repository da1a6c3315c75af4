#pragma once

namespace rules {

// Coins for a place in a room with stakes, whose prizes are reckoned from `add`. The house keeps a twentieth
// of what the players have paid in.
int stakePrize(int add, int seats, int place);

// Points in a friends' room, by the players who are still there.
int friendsRoomPoints(int players, int place);

// Points for a place in a Ludo game on one device, beside those for captures and for pawns at home.
int placePoints(int players, int place);

} // namespace rules
