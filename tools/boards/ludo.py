#!/usr/bin/env python3
"""Writes the layouts of the Ludo boards from their geometry: run it after a change here.

A board of N seats has N arms of three columns. The ring is numbered 1 to 13 N clockwise, seat s starts on 13 s - 11;
its home squares are 13 N + 6 s - 5 to 13 N + 6 s, the last the finish. Angles turn clockwise from up, lengths along
and across an arm are in squares.
"""

import math
import sys
from dataclasses import dataclass, replace
from pathlib import Path

from layout import LARGE, number, point, write

sys.path.append(str(Path(__file__).parents[1] / "art"))
from board import AWAY, SMALL, groundMiddle  # noqa: E402

PAWN_HOME = 1  # the crown in the hollow of a pawn that has come home
SAFE, FLY = 1000, 100  # tags of marks: a safe square; with the seat's number added, where that seat flies
ABOVE_SQUARES, SEAT_COVER, SEAT_SIGN = 5000, 6999, 7000  # pawns stand between 7000 and 9000, the lower the higher
DICE = 8670  # behind the pawns that have come home below it


@dataclass
class Board:
    seats: int
    size: float  # of the layout
    square: float
    scale: float  # of pictures that are drawn for the squares of the four-seat board
    base: float  # from the middle of the board to that of a base, in squares
    hollows: tuple  # of a base, from its middle, in the order of the pawns
    more: int = 0  # what the panels beside it are higher by, on tall screens

    @property
    def shrunk(self):
        """What the pictures of a large board are shown at."""
        return 1 if self.seats == 4 else number(self.square / SMALL)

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
SIX = Board(6, 752, 38, 38 / 48, AWAY["6p"], ((-31, 31), (31, 31), (-31, -31), (31, -31)))
FIVE = Board(5, 752, 36.15, 36.15 / 48, AWAY["5p"], SIX.hollows)  # as wide as the one for six

# Panels beside the large boards, by seats. Plates are stretched, corners drawn in the size of the screen.
@dataclass
class Panel:
    middle: tuple  # from that of the board
    name: tuple  # from the middle of the panel to that of the name and the score below it
    size: tuple = None  # of a plate
    corner: str = ""

    def place(self, board):
        """It grows away from the board."""
        x, y = self.middle
        return x, y + math.copysign(board.more / 2, y)


LOW, LOW_LEFT, LOW_RIGHT = Panel((0, -442), (0, 4), (215, 106)), Panel((-221, -364), (-9, -10), corner="_low"), Panel((221, -364), (9, -10), corner="_low")
HIGH_LEFT, HIGH_RIGHT = Panel((-221, 352), (-9, 28)), Panel((221, 352), (9, 28))
PANELS = {5: [LOW, LOW_LEFT, Panel((-165, 398), (0, 4), (315, 176)), Panel((165, 398), (0, 4), (315, 176)), LOW_RIGHT],
          6: [LOW, LOW_LEFT, HIGH_LEFT, Panel((0, 433), (0, 4), (215, 106)), HIGH_RIGHT, LOW_RIGHT]}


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
        size = {} if board.shrunk == 1 else {"scale": board.shrunk}
        turned = {} if four else {"rotation": number(angle % 360)}
        isFinish = row == 0
        if isFinish:
            cell = {"cell": "CentralGridCell" if four else f"Central{board.seats}pGridCell", "tag": 1,
                    "rotation": upright(angle), **size}
        else:
            cell = {"cell": "GridCell" if four else "Grid5p6pCell", "tag": 1, **turned, **size}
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
    """As wide as the home column: the squares beside it may hold pawns that want to be touched."""
    def sign(seat):
        angle = number(board.armOf(seat) % 360)
        return {"member": f"noEntryInfo{seat}Control", "button": "", "on": "onNoEntryInfo", "size": [board.square, 3 * board.square],
                "rotation": angle, "at": board.onArm(seat, 5), "visible": False, "z": ABOVE_SQUARES,
                "children": [{"sprite": "Board_NoEntry.png", "at": ["50%", "50%"], "scale": number(board.scale), "rotation": -angle}]}
    return [sign(seat) for seat in range(1, board.seats + 1)]


def bases(board):
    four = board.seats == 4
    kind = "" if four else f"{board.seats}p_"
    scale = number(board.scale) if four else board.shrunk
    parts = [] if four else [panel for seat in range(1, board.seats + 1) for panel in panels(board, seat)]
    for seat in range(1, board.seats + 1):
        x, y = board.at(board.baseOf(seat), board.base)
        middle = [x, y]

        def sign(member, picture, **more):
            return {"member": member, "sprite": picture, "at": middle, "visible": False, "z": SEAT_SIGN, **more}

        flash = {"member": f"basePlayerFlash{seat}Sprite", "at": middle, "visible": False}
        cover = {"member": f"championBaseCover{seat}Layer", "at": middle, "visible": False, "z": SEAT_COVER}
        if four:
            flash |= {"slice": "Board_BaseFlash.png", "size": [275, 277], "hollow": True}
            cover |= {"slice": "Board_BaseCover.png", "size": [265.2, 267.2]}
        else:
            flash |= {"sprite": f"Board_{kind}BaseFlash.png", "scale": scale}
            cover |= {"sprite": f"Board_{kind}BaseCover.png", "scale": scale}
        parts += [{"member": f"basePlayer{seat}Sprite", "sprite": f"Board_Ludo_{kind}Base_{seat - 1}.png", "at": middle,
                   "scale": scale}, flash]
        parts += [{"member": f"player{seat}Node{pawn}", "at": point(x + dx * scale, y + dy * scale), "children": [
                      {"sprite": "Board_Crown.png", "tag": PAWN_HOME, "visible": False, **({} if four else {"scale": .62})}]}
                  for pawn, (dx, dy) in enumerate(board.hollows, 1)]
        parts += [cover, sign(f"championRank{seat}Sprite", "Board_LudoMark_Winner_1.png"),
                  sign(f"offlineBaseCover{seat}Sprite", "Board_Offline.png")]
        if four:
            word = [{"member": "Text_touchToPlay", "label": "", "style": "bodyWhite", "at": [36, -40], "box": [230, 0], "room": [230, 84]}]
            parts += [sign(f"autoplayBaseCover{seat}Sprite", "Board_Autoplay.png", **({"children": word} if seat == 1 else {})),
                      {"member": f"teamMarkPlayer{seat}Sprite", "sprite": f"Board_TeamMark_{2 - seat % 2}.png", "at": middle}]
        else:
            parts += nameAndScore(board, seat)
    return parts


def panels(board, seat):
    """Who sits where: the table shows no seats of its own beside a large board. The second picture is lit on the seat's turn."""
    panel = PANELS[board.seats][seat - 1]
    x, y = panel.place(board)
    for isLit in (False, True):
        if panel.size:
            look = {"slice": "SeatPanel.png" if isLit else "SeatPlate.png", "size": [panel.size[0], panel.size[1] + board.more]}
        else:
            scale = number(1 / LARGE)
            look = {"slice": f"SeatCorner{'_Lit' * isLit}{panel.corner}.png", "size": point(220, 288 + board.more * LARGE),
                    "scale": [-scale, scale] if x > 0 else scale}
        yield {"member": f"playerPanel{'Lit' * isLit}{seat}Sprite", **({"visible": False} if isLit else {}), **look,
               "at": point(board.size / 2 + x, board.size / 2 + y)}


def nameAndScore(board, seat):
    panel = PANELS[board.seats][seat - 1]
    x, y = (board.size / 2 + middle for middle in panel.place(board))
    x, y = x + (0 if board.more else panel.name[0]), y + panel.name[1]
    grown = 1.25 if board.more else 1
    return [{"member": f"playerName{seat}Label", "label": "", "style": "headingWhite", "fontSize": number(32 * grown), "at": point(x, y + 21 * grown), "z": SEAT_SIGN,
             "room": [panel.size[0] - 24 if panel.size else 172, 0]},
            {"member": f"playerTrophy{seat}Node", "at": point(x, y - 20 * grown), "z": SEAT_SIGN, "children": [
                {"sprite": "Icon_trophy.png", "at": [number(-22 * grown), 0], "scale": number(.66 * grown)},
                {"member": f"playerLocalScore{seat}Label", "label": "", "style": "headingWhite", **({"fontSize": 45} if board.more else {}), "align": "left",
                 "at": [number(4 * grown), 0], "room": [70, 0]}]}]


def sharedDice(board):
    """In the middle, where its arrow points at the seats."""
    return [{"at": point(board.size / 2, board.size / 2), "z": DICE, "children": [
        {"cell": "DiceCell", "member": "dicePublicCCB", "scale": .84},
        {"button": "", "member": "throwPublicControl", "on": "onStart", "size": [108, 108]}]}]


def ground(board):
    middle = board.size / 2
    if board.seats == 4:
        return [{"slice": "Board_Ground.png", "at": point(middle, middle - 3.9), "size": [702, 717.6]},
                {"sprite": "Board_Finish.png", "at": point(middle, middle), "scale": board.scale}]
    return [{"sprite": f"images/Board_Ground_{board.seats}p.png", "at": point(*(middle + board.shrunk * away for away in groundMiddle(board.seats))), "scale": board.shrunk},
            {"sprite": f"Board_{board.seats}p_Finish.png", "at": point(middle, middle), "scale": board.shrunk}]


def main():
    for board, name in ((FOUR, "LudoGameCell"), (FIVE, "LudoGame5PlayerCell"), (SIX, "LudoGame6PlayerCell"),
                        (replace(FIVE, more=112), "LudoGame5PlayerCellTall"), (replace(SIX, more=112), "LudoGame6PlayerCellTall")):
        middle = point(board.size / 2, board.size / 2)
        top = sharedDice(board) if board.seats > 4 else [{"sprite": "Board_Crown.png", "at": middle, "scale": number(board.scale)},
                                                         {"member": "myFirstCell", "at": board.onArm(1, 5, 1)}]
        write(name, {"class": "FlyGameCell", "size": [board.size, board.size], "sheets": ["Common", "Board"], "children": [
            *ground(board), *squares(board), *pointers(board), *bases(board), *closedHomes(board), *top]})


if __name__ == "__main__":
    main()
