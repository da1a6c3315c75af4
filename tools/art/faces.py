"""What the avatars are made of, in a square of 100. All have the eyes of the pawns."""
from drawing import both, line, oval, path, use

BROWN, DARK = "#4A2A1C", "#3A3350"
SKULL = "M50 16C74 16 88 34 88 58C88 82 72 96 50 96S12 82 12 58C12 34 26 16 50 16Z"


def ears(outer, inner, x=22, y=28, size=16):
    return both(oval(x, y, size, size, outer) + oval(x, y + 1, size * .52, size * .52, inner))


def points(outer, inner):
    return both(path("M14 50L13 14Q13 7 20 10L48 24Z", outer) + path("M21 38L20.5 20L36 27Z", inner))


def smile(colour, y=79, width=8):
    return line(f"M{50 - width} {y}Q50 {y + width * .75} {50 + width} {y}", colour, 4)


def muzzle(colour, dark, rx=22, ry=18, y=73):
    return (oval(50, y, rx, ry, colour) + oval(50, y - 8, 8, 6, dark) + line(f"M50 {y - 4}V{y + 3}", dark, 4)
            + smile(dark, y + 6))


def cheeks(colour="#FF9DA8", y=66, x=24):
    return both(oval(x, y, 7, 5, colour))


def eyes(y=48, scale=1.4, ring=None):
    """`ring` sets the eyes off from a white face."""
    back = both(oval(50 - 8 * scale, y, 6 * scale + 1.6, 7 * scale + 1.6, ring)) if ring else ""
    return back + use("eyes", 50, y, scale)
