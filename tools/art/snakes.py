"""Sheet Snakes: squares of 70, snakes and ladders.

A piece is named by the columns and rows between its ends and covers whole squares: a snake runs from its upper left
square down to the lower right one, a ladder from the lower left one up to the right. Mirrored it leans the other way.
"""
import math

from drawing import rect, use
from kit import hollow

SQUARE = 70
PIECES = [(1, 2), (1, 3), (1, 4), (2, 3), (2, 4), (2, 5), (2, 6), (3, 5), (3, 7)]
SKINS = [("#8F2A55", "#FF8DB4", "#FFD6E3"), ("#0D4552", "#2C93A1", "#A5E3E6"), ("#2B2D70", "#6C72C9", "#C9CDFA")]  # no seat's colour
NECK = (5, 7)  # from the middle of the upper square to the head, so that the square's number stays free


def ends(columns, rows):
    """Middles of the upper and lower square of a piece."""
    return (SQUARE / 2, SQUARE / 2), (SQUARE * (columns + .5), SQUARE * (rows + .5))


def way(columns, rows, steps):
    """Points of a snake from head to tail."""
    (x0, y0), (x1, y1) = ends(columns, rows)
    x0, y0 = x0 + NECK[0], y0 + NECK[1]
    length = math.hypot(x1 - x0, y1 - y0)
    across = ((y1 - y0) / length, (x0 - x1) / length)
    bends, swing = max(1, round(rows / 2)), 26
    points = []
    for i in range(steps + 1):
        share = i / steps
        side = swing * math.sin(2 * math.pi * bends * share) * min(1, 4 * (1 - share) + .3)
        points.append((x0 + (x1 - x0) * share + across[0] * side, y0 + (y1 - y0) * share + across[1] * side))
    return points


def ribbon(points, thick, first=0, last=None):
    """The outline of a body that gets thin towards its tail, or of a piece of it."""
    left, right = [], []
    for i, (x, y) in enumerate(points):
        (ax, ay), (bx, by) = points[max(0, i - 1)], points[min(len(points) - 1, i + 1)]
        length = math.hypot(bx - ax, by - ay)
        share = i / (len(points) - 1)
        wide = thick * min(1, 2.6 * (1 - share) + .12)
        dx, dy = (by - ay) / length * wide, (ax - bx) / length * wide
        left.append(f"{x + dx:.1f} {y + dy:.1f}")
        right.append(f"{x - dx:.1f} {y - dy:.1f}")
    return f'M{"L".join(left[first:last] + right[first:last][::-1])}Z'


def snake(columns, rows):
    dark, full, light = SKINS[(columns + rows) % len(SKINS)]
    points = way(columns, rows, 14 * rows)
    body = ribbon(points, 11)
    bands = "".join(ribbon(points, 11, start, start + 4) for start in range(12, len(points) - 5, 10))
    x, y = points[0]
    head = (f'<path d="M-22 6l-11 3m0 0l-7 -4m7 4l-5 6" fill="none" stroke="#F2555A" stroke-width="3.5" stroke-linecap="round"/>'
            f'<ellipse rx="26" ry="22" fill="{dark}"/><ellipse cy="-.5" rx="22.5" ry="18.5" fill="{full}"/>'
            f'<path d="M-17 -8A18 14 0 0 1 4 -16" fill="none" stroke="{light}" stroke-width="3.5" stroke-linecap="round"/>'
            f'<path d="M-14 9q10 7 21 1" fill="none" stroke="{dark}" stroke-width="3" stroke-linecap="round"/>{use("eyes", -1, -6, 1.2)}')
    return (f'<path d="{body}" fill="{dark}" stroke="{dark}" stroke-width="7" stroke-linejoin="round"/><path d="{body}" fill="{full}"/>'
            f'<path d="{bands}" fill="{light}"/><g transform="translate({x} {y}) scale(.94)">{head}</g>')


def ladder(columns, rows):
    (left, top), (right, bottom) = ends(columns, rows)
    x0, y0, x1, y1 = left, bottom, right, top
    length = math.hypot(x1 - x0, y1 - y0)
    ux, uy = (x1 - x0) / length, (y1 - y0) / length
    sx, sy = -uy * 17, ux * 17

    def line(ax, ay, bx, by, colour, width, drop=0.0):
        return f'<path d="M{ax:.1f} {ay + drop:.1f}L{bx:.1f} {by + drop:.1f}" stroke="{colour}" stroke-width="{width}" stroke-linecap="round"/>'

    rungs = [16 + 27 * i for i in range(int((length - 20) / 27) + 1)]
    spots = [(x0 + ux * at, y0 + uy * at) for at in rungs]
    rails = [(x0 + side * sx - ux * 8, y0 + side * sy - uy * 8, x1 + side * sx + ux * 8, y1 + side * sy + uy * 8)
             for side in (-1, 1)]
    return ("".join(line(x - sx, y - sy, x + sx, y + sy, "#9A6B3C", 11, 2) for x, y in spots)
            + "".join(line(*rail, "#9A6B3C", 14, 2) for rail in rails)
            + "".join(line(x - sx, y - sy, x + sx, y + sy, "#F3CF96", 7) for x, y in spots)
            + "".join(line(*rail, "#E3AE6C", 9) + line(*rail, "#FFE3B5", 3, -1.5) for rail in rails))


def draw(art):
    def square(name, low, face, more=""):
        art.draw(name, SQUARE, SQUARE, rect(1.5, 1.5, 67, 67, 13, low) + rect(1.5, 1.5, 67, 63, 13, face) + more)

    square("LadderSnake_Grid_light_1_1", "#D2B483", "#FFFBF2")
    square("LadderSnake_Grid_Dark_1_1", "#C9A877", "#F7E3BD")
    square("LadderSnake_Grid_Dark_Marked_1_1", "#C39A5C", "#FFD98F",
           '<rect x="8" y="8" width="54" height="50" rx="9" fill="none" stroke="#fff" stroke-width="4" opacity=".7"/>')
    art.draw("LadderSnake_DarkTank_1", 120, 120, rect(0, 8, 120, 112, 34, "#A9804C") + rect(0, 0, 120, 112, 34, "#fff")
             + rect(0, 4, 120, 108, 32, "#EBD5AC"), (44,) * 4)
    art.draw("Snakes_Start", 100, 76, hollow(100, 76, 28, "#B08A52", "#D9BC88"), (34, 34, 34, 34))
    art.draw("Snakes_Way", 24, 34, '<path d="M18 5L5 17L18 29" fill="none" stroke="#C4A06A" stroke-width="8" stroke-linecap="round" stroke-linejoin="round"/>')
    art.draw("Snakes_Up", 44, 48, '<path d="M22 42V12M8 23L22 9L36 23" fill="none" stroke="#B08A52" stroke-width="9" stroke-linecap="round" '
             'stroke-linejoin="round"/>')
    art.draw("Snakes_Goal", 70, 70, use("crown", 8, 12, .54))
    for columns, rows in PIECES:
        size = (SQUARE * (columns + 1), SQUARE * (rows + 1))
        art.draw(f"Snake_{columns}_{rows}", *size, snake(columns, rows))
        art.draw(f"Ladder_{columns}_{rows}", *size, ladder(columns, rows))


def main():
    """Prints the ways down the snakes for the layouts: points from the lower left corner of the piece, head first."""
    for columns, rows in PIECES:
        height = SQUARE * (rows + 1)
        print(f"Snake_{columns}_{rows}", [[round(x), round(height - y)] for x, y in way(columns, rows, 3 * rows)])


if __name__ == "__main__":
    main()
