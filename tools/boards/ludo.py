#!/usr/bin/env python3
"""Writes the layouts of the three Ludo boards from their geometry: run it after a change here.

A board of N seats has N arms of three columns. The ring is numbered 1 to 13 N clockwise, seat s starts on 13 s - 11;
its home squares are 13 N + 6 s - 5 to 13 N + 6 s, the last the finish. Angles turn clockwise from up, lengths along
and across an arm are in squares.
"""

import math
from dataclasses import dataclass

from layout import number, point, write

SAFE, FLY = 1000, 100  # tags of marks: a safe square; with the seat's number added, where that seat flies
ABOVE_SQUARES, SEAT_COVER, SEAT_SIGN, DICE = 5000, 6999, 7000, 9000  # pawns stand between 7000 and 9000


@dataclass
class Board:
    seats: int
    size: float  # of the layout
    square: float
    scale: float  # of pictures that are drawn for the squares of the four-seat board
    base: float  # from the middle of the board to that of a base, in squares
    hollows: tuple  # of a base, from its middle, in the order of the pawns

    def armOf(self, seat):
        """The arm with the seat's home column."""
        return 90 * (seat + 1) if self.seats == 4 else 180 + 360 * (seat - 1) / self.seats - 180 / self.seats

    def baseOf(self, seat):
        return self.armOf(seat) + 180 / self.seats

    def at(self, angle, along, across=0.0):
        turn = math.radians(angle)
        x = along * math.sin(turn) + across * math.cos(turn)
        y = along * math.cos(turn) - across * math.sin(turn)
        return point(self.size / 2 + x * self.square, self.size / 2 + y * self.square)

    def onArm(self, seat, row, column=0):
        """Row 0 is the finish, row 6 the outer end."""
        return self.at(self.armOf(seat), self.inner + row - .5, column)

    @property
    def inner(self):
        """Where the arms begin."""
        return 1.5 / math.tan(math.pi / self.seats)

    def numbered(self):
        """Every square: number, arm, row, column."""
        for seat in range(1, self.seats + 1):
            first = 13 * (seat - 1)
            for k in range(1, 7):
                yield first + k, seat, 7 - k, 1
                yield (first - k) % (13 * self.seats + 1) if first else 13 * self.seats - k, seat, 7 - k, -1
                yield 13 * self.seats + 6 * (seat - 1) + k, seat, 6 - k, 0
            yield first or 13 * self.seats, seat, 6, 0


FOUR = Board(4, 702, 46.8, .975, 4.5 * math.sqrt(2), ((-50, 53), (50, 53), (-50, -47), (50, -47)))
FIVE = Board(5, 752, 38, 38 / 48, 7.15, ((-36, 36), (36, 36), (-36, -36), (36, -36)))
SIX = Board(6, 752, 38, 38 / 48, 7.55, ((-31, 31), (31, 31), (-31, -31), (31, -31)))


def upright(angle):
    """A picture that is drawn for an arm pointing down."""
    return number((angle + 180) % 360)


def squares(board):
    """A holder for each square, tagged with its number: the square itself is its child 1, marks lie upon it."""
    four = board.seats == 4
    scale = number(board.scale)
    holders = {}
    for square, seat, row, column in board.numbered():
        angle = board.armOf(seat)
        turned = {} if four else {"rotation": number(angle % 360)}
        isFinish = row == 0
        if isFinish:
            cell = {"cell": "CentralGridCell" if four else f"Central{board.seats}pGridCell", "tag": 1,
                    "rotation": upright(angle)}
        else:
            cell = {"cell": "GridCell" if four else "Grid5p6pCell", "tag": 1, **turned}
        parts = [cell]
        onRing = square <= 13 * board.seats
        if onRing and square % 13 == 2:
            parts.append({"sprite": "Board_Start.png", "tag": SAFE, "scale": scale})
        if onRing and square % 13 == 10:
            parts.append({"sprite": "Board_Safe.png", "tag": SAFE, "scale": scale})
        if onRing and square % 13 == 7:
            flies = (square // 13 - 1) % board.seats + 1
            parts.append({"sprite": "Board_Fly.png", "tag": FLY + flies, "scale": scale, "rotation": number(angle % 360)})
        holders[square] = {"tag": square, "at": board.onArm(seat, row, column), "children": parts}
    return [holders[square] for square in sorted(holders)]


def pointers(board):
    return [{"member": f"finalPointer0{seat}Sprite", "sprite": f"Board_Ludo_GridPointer_{seat - 1}.png",
             "at": board.onArm(seat, 6), "scale": number(board.scale), "rotation": upright(board.armOf(seat))}
            for seat in range(1, board.seats + 1)]


def closedHomes(board):
    return [{"member": f"noEntryInfo{seat}Control", "button": "", "on": "onNoEntryInfo", "size": [88, 88],
             "at": board.onArm(seat, 5), "visible": False, "z": ABOVE_SQUARES,
             "children": [{"sprite": "Board_NoEntry.png", "at": ["50%", "50%"], "scale": number(board.scale)}]}
            for seat in range(1, board.seats + 1)]


def bases(board):
    four = board.seats == 4
    kind = "" if four else f"{board.seats}p_"
    scale = number(board.scale) if four else 1
    parts = []
    for seat in range(1, board.seats + 1):
        x, y = board.at(board.baseOf(seat), board.base)
        middle = [x, y]

        def sign(member, picture, **more):
            return {"member": member, "sprite": picture, "at": middle, "visible": False, "z": SEAT_SIGN, **more}

        flash = {"member": f"basePlayerFlash{seat}Sprite", "at": middle, "visible": False}
        cover = {"member": f"championBaseCover{seat}Layer", "at": middle, "visible": False, "z": SEAT_COVER}
        if four:
            flash |= {"slice": "Board_BaseFlash.png", "size": [275, 277]}
            cover |= {"slice": "Board_BaseCover.png", "size": [265.2, 267.2]}
        else:
            flash |= {"sprite": f"Board_{kind}BaseFlash.png"}
            cover |= {"sprite": f"Board_{kind}BaseCover.png"}
        parts += [{"member": f"basePlayer{seat}Sprite", "sprite": f"Board_Ludo_{kind}Base_{seat - 1}.png", "at": middle,
                   "scale": scale}, flash]
        parts += [{"member": f"player{seat}Node{pawn}", "at": point(x + dx * scale, y + dy * scale)}
                  for pawn, (dx, dy) in enumerate(board.hollows, 1)]
        parts += [cover, sign(f"championRank{seat}Sprite", "Board_LudoMark_Winner_1.png"),
                  sign(f"offlineBaseCover{seat}Sprite", "Board_Offline.png")]
        if four:
            parts += [sign(f"autoplayBaseCover{seat}Sprite", "Board_Autoplay.png"),
                      {"member": f"teamMarkPlayer{seat}Sprite", "sprite": f"Board_TeamMark_{2 - seat % 2}.png", "at": middle}]
        else:
            parts += plates(board, seat, x, y, 95 if board.seats == 5 else 82)
    return parts


def plates(board, seat, x, y, radius):
    """Large boards have no seat panels beside them: name and score stand outside the base, clear of the squares."""
    outward = 1 if y > board.size / 2 else -1
    if abs(x - board.size / 2) > 200:
        x = 78 if x < board.size / 2 else board.size - 78
    parts = []
    for member, width, away in (("playerName", 148, 20), ("playerLocalScore", 64, 58)):
        parts.append({"use": "chipSmall", "at": point(x, y + outward * (radius + away)), "size": [width, 36], "z": SEAT_SIGN,
                      "children": [{"member": f"{member}{seat}Label", "label": "", "style": "smallWhite",
                                    "at": ["50%", "50%+1"], "room": [width - 18, 0]}]})
    return parts


def sharedDice(board):
    """Below the board, where the thumb is and no pawn stands."""
    return [{"at": point(board.size / 2, -172), "z": DICE, "children": [
        {"cell": "DiceCell", "member": "dicePublicCCB", "scale": 1.3},
        {"button": "", "member": "throwPublicControl", "on": "onStart", "size": [160, 160]}]}]


def ground(board):
    middle = board.size / 2
    if board.seats == 4:
        return [{"slice": "Board_Ground.png", "at": point(middle, middle - 3.9), "size": [702, 717.6]},
                {"sprite": "Board_Finish.png", "at": point(middle, middle), "scale": board.scale}]
    return [{"sprite": "images/Board_Ground_5p6p.png", "at": point(middle, middle - 4)},
            {"sprite": f"Board_{board.seats}p_Finish.png", "at": point(middle, middle)}]


def main():
    for board, name in ((FOUR, "LudoGameCell"), (FIVE, "LudoGame5PlayerCell"), (SIX, "LudoGame6PlayerCell")):
        middle = point(board.size / 2, board.size / 2)
        top = [{"sprite": "Board_Crown.png", "at": middle, "scale": number(board.scale)},
               *(sharedDice(board) if board.seats > 4 else [{"member": "myFirstCell", "at": board.onArm(1, 5, 1)}])]
        write(name, {"class": "FlyGameCell", "size": [board.size, board.size], "sheets": ["Common", "Board"], "children": [
            *ground(board), *squares(board), *pointers(board), *bases(board), *closedHomes(board), *top]})


if __name__ == "__main__":
    main()
