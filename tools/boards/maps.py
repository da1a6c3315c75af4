#!/usr/bin/env python3
"""Writes the maps of Snakes & Ladders, their pieces, and the server's table of them: run it after a change here.

A map names where each snake and ladder begins and ends. A picture is there for every piece of SHAPES, by the columns
and rows between its ends; it leans either way.
"""

import sys
from pathlib import Path

from layout import point, write

sys.path[:0] = [str(Path(__file__).parents[1] / folder) for folder in ("art", "tables")]
from snakes import PIECES as SHAPES, way  # noqa: E402
from table import write as writeRows  # noqa: E402

SQUARE = 70
LEFT, BOTTOM = 10, 98  # of the first square; the start area lies below
SIZE = (720, 808)
JUMP = 100  # a mark with this tag and the number of the square where the jump ends

MAPS = [
    {7: 36, 39: 61, 46: 65, 51: 89, 96: 67, 82: 37, 68: 49, 54: 10},
    {5: 35, 9: 67, 30: 94, 37: 56, 60: 99, 96: 43, 78: 21, 72: 51, 38: 2},
    {2: 38, 34: 72, 35: 77, 61: 99, 97: 41, 92: 67, 58: 21, 49: 8, 26: 7},
    {10: 29, 22: 61, 38: 85, 45: 94, 97: 63, 72: 51, 67: 32, 47: 16},
    {6: 68, 12: 50, 39: 80, 44: 78, 97: 55, 93: 74, 91: 52, 46: 17},
    {6: 47, 8: 32, 18: 65, 53: 74, 96: 58, 94: 50, 81: 59, 39: 20},
]


def place(square):
    """Column and row: rows run to the right and to the left in turn."""
    row, column = divmod(square - 1, 10)
    return (9 - column if row % 2 else column), row


def middle(square):
    column, row = place(square)
    return LEFT + SQUARE * (column + .5), BOTTOM + SQUARE * (row + .5)


def holder(square, jumps):
    column, row = place(square)
    look = 3 if square in jumps else 1 + (column + row) % 2
    marks = [{"tag": JUMP + jumps[square]}] if square in jumps else []
    return {"tag": square, "at": point(*middle(square)), "children": [{"cell": f"GridSnake0{look}Cell", "tag": 1}, *marks]}


def caption(square, jumps):
    """Above snakes and ladders: it is the numbers that one looks for, most of all where a jump begins."""
    x, y = middle(square)
    column, row = place(square)
    ground = "#FFD98F" if square in jumps else ("#FFFBF2", "#F7E3BD")[(column + row) % 2]
    return {"label": str(square), "style": "small", **({} if square in jumps else {"color": "#7B6D78"}), "outline": [3, ground],
            "align": "left", "at": point(x - 29, y + 18)}


def start():
    """As wide as the board; the way leads to the first square."""
    width, low = SIZE[0] - 24, 46
    arrows = [{"sprite": "Snakes_Way.png", "at": [x, low - 2]} for x in range(106, int(width), 64)]
    return [{"slice": "Snakes_Start.png", "at": [360, low], "size": [width, 76]}, {"sprite": "Snakes_Up.png", "at": [LEFT + 35, low - 1]}, *arrows,
            {"member": "startNode", "at": [360, low - 6], "size": [width, 0], "anchor": [.5, .5]}]


def piece(start, end):
    (x0, y0), (x1, y1) = middle(start), middle(end)
    columns, rows = round(abs(x1 - x0) / SQUARE), round(abs(y1 - y0) / SQUARE)
    assert (columns, rows) in SHAPES, f"there is no picture for a piece from {start} to {end}"
    isLadder = end > start
    leans = (x1 - x0) * (y1 - y0) > 0  # to the right on the way up
    mirrored = leans != isLadder  # ladders are drawn leaning to the right, snakes to the left
    node = {"cell": f"{'Ladder' if isLadder else 'Snake'}0{columns}_0{rows}Cell", "tag": end,
            "at": point((x0 + x1) / 2, (y0 + y1) / 2)}
    return node | ({"scale": [-1, 1]} if mirrored else {})


def writePieces():
    for columns, rows in SHAPES:
        size = [SQUARE * (columns + 1), SQUARE * (rows + 1)]
        points = [{"tag": number, "at": point(round(x), round(size[1] - y))}
                  for number, (x, y) in enumerate(way(columns, rows, 3 * rows)[1:-1], 1)]
        for kind, body in (("Snake", points), ("Ladder", [])):
            write(f"{kind}0{columns}_0{rows}Cell", {
                "class": "SnakeAndLadderCell", "size": size, "anchor": [.5, .5], "corner": False,
                "sheets": ["Snakes"], "children": [
                    {"sprite": f"{kind}_{columns}_{rows}.png", "at": ["50%", "50%"]},
                    {"member": "actionPointNode", "children": body}]})


def writeTable():
    """By the server's board pawns ride as on the devices."""
    jumps = [(number, *jump) for number, map in enumerate(MAPS, 1) for jump in map.items()]
    writeRows("SnakeMapInfo", [{"id": id, "map": number, "from": start, "to": end}
                               for id, (number, start, end) in enumerate(jumps, 1)])


def main():
    writePieces()
    writeTable()
    for number, jumps in enumerate(MAPS, 1):
        ladders = [jump for jump in jumps.items() if jump[1] > jump[0]]
        snakes = [jump for jump in jumps.items() if jump[1] < jump[0]]
        goal = {"sprite": "Snakes_Goal.png", "at": point(*middle(100))}
        write(f"SnakeMaps/SnakeGameMap{number}", {"class": "SnakeGameCell", "size": SIZE, "sheets": ["Common", "Snakes"], "children": [
            {"member": "mapNode", "children": [holder(square, jumps) for square in range(1, 101)]}, goal,
            {"member": "itemNode", "children": [piece(*jump) for jump in ladders + snakes]},
            {"children": [caption(square, jumps) for square in range(1, 100)]}, *start()]})


if __name__ == "__main__":
    main()
