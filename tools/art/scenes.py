"""Sheet Rules: little scenes that show what a rule says, 240 x 168 each, and the modes to choose from."""
from board import crownCoin, medal, square
from drawing import INK, rect, text, use
from kit import SEATS

WHITE = ("#D2B483", "#FFFBF2")
TAN = "#CDAE7C"


def ground(squares=""):
    """A piece of the board: five by three squares."""
    return (rect(0, 6, 240, 162, 26, "#A9804C") + rect(0, 0, 240, 162, 26, "#fff") + rect(0, 3, 240, 159, 25, "#EBD5AC")
            + squares)


def row(y, colours=(None,) * 4, x=24):
    """Squares of 48; a colour index or None for white."""
    return "".join(f'<g transform="translate({x + 48 * i} {y})">{square(*(WHITE if c is None else SEATS[c]))}</g>' for i,
                   c in enumerate(colours))


def large(x, y):
    """One white square, so near that its mark is seen beside a pawn."""
    return f'<g transform="translate({x} {y}) scale(1.6)">{square(*WHITE)}</g>'


def pawn(colour, x, y, scale=.95, turn=0):
    """Its foot stands at (x, y)."""
    return (f'<ellipse cx="{x}" cy="{y - 2}" rx="{24 * scale:.0f}" ry="{7 * scale:.0f}" fill="#120D33" opacity=".22"/>'
            f'<g transform="translate({x} {y}) rotate({turn}) scale({scale}) translate(-31 -76)">{use(f"pawn{colour}")}</g>')


def arrow(d, colour="#fff"):
    """Along a path that ends going right, unless the last point is given a head by hand."""
    return (f'<path d="{d}" fill="none" stroke="{INK}" stroke-width="13" stroke-linecap="round" stroke-linejoin="round"/>'
            f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="6.5" stroke-linecap="round" stroke-linejoin="round"/>')


def right(x, y, length=36):
    return arrow(f"M{x} {y}H{x + length}M{x + length - 11} {y - 11}L{x + length} {y}L{x + length - 11} {y + 11}")


def hop(x0, x1, y, height=34):
    """From above one square to above another."""
    return arrow(f"M{x0} {y}Q{(x0 + x1) / 2} {y - height} {x1} {y}M{x1 - 14} {y - 4}L{x1} {y}L{x1 - 1} {y - 15}")


def cross(x, y, size=16):
    return arrow(f"M{x - size} {y - size}L{x + size} {y + size}M{x + size} {y - size}L{x - size} {y + size}", "#F2555A")


def dice(points, x, y, scale=.62, turn=0):
    return f'<g transform="translate({x} {y}) rotate({turn}) scale({scale}) translate(-48 -46)">{use(f"die{points}")}</g>'


def bubble(x, y, body, flip=1):
    return f'<g transform="translate({x} {y}) scale({flip} 1)"><path d="M-30 -24H30A16 16 0 0 1 46 -8V8A16 16 0 0 1 30 24H-8L-26 36L-22 24H-30A16 16 0 0 1 -46 8V-8A16 16 0 0 1 -30 -24Z" fill="#fff" stroke="{INK}" stroke-opacity=".25" stroke-width="3"/></g>{body}'


def dots(x, y):
    return "".join(f'<circle cx="{x + i * 18}" cy="{y}" r="5.5" fill="#8C86B8"/>' for i in (-1, 0, 1))


HOME = row(57, (0, 0, 0))
SHIELD = use("shield", 120, 56, more=f'fill="{TAN}" stroke="{TAN}"')
CROWN = use("crown", 174, 52, .52)

SCENES = {
    # classic
    "Start": ground(rect(16, 24, 92, 116, 24, SEATS[0][0]) + rect(16, 20, 92, 116, 24, SEATS[0][1])
                    + rect(28, 32, 68, 92, 16, "#FFF6E5") + row(57, (0, None), 126)
                    + use("s0", 62, 96, 1.1, more=f'fill="{SEATS[0][1]}" opacity=".5"')) + pawn(0, 62, 112)
                    + hop(74, 150, 50, 36) + dice(6, 198, 132, .5, 8),
    "Again": ground() + dice(6, 66, 82, .86, -6) + right(112, 80, 26) + dice(3, 184, 82, .86, 8),
    "ThreeSixes": ground() + dice(6, 50, 82, .62, -6) + dice(6, 120, 82, .62) + dice(6, 190, 82, .62, 6) + cross(190, 82, 24),
    "Capture": ground(row(88)) + pawn(2, 144, 126, .95, 8) + pawn(1, 48, 126) + hop(62, 132, 46, 40),
    "Safe": ground(large(26, 74) + large(136, 74) + use("shield", 30, 80, 1.45, more=f'fill="{TAN}" stroke="{TAN}"'))
    + pawn(3, 64, 87, .82) + pawn(2, 156, 122, .95) + pawn(2, 192, 122, .95),
    "WayHome": ground(row(9, (None,), 24) + row(57, (None, 0, 0, 0)) + row(105, (None,), 24)) + CROWN.replace("174", "178")
    + pawn(0, 48, 146, .9) + arrow("M48 66Q48 42 70 42H150M139 31L150 42L139 53"),
    "Exact": ground(HOME) + CROWN + pawn(0, 96, 96, .9) + hop(112, 192, 50, 30) + dice(2, 48, 132, .46, -8),
    "Places": ground() + f'<g transform="translate(120 62) scale(1.05)">{medal(1)}</g><g transform="translate(48 74) scale(.9)">{medal(2)}</g><g transform="translate(192 74) scale(.9)">{medal(3)}</g>',
    # quick
    "QuickStart": ground(row(79, (0, None, None, None))) + pawn(0, 48, 118, 1.05) + right(84, 104, 40),
    "QuickOpen": ground(row(79, (None, 0, 0, 0))) + pawn(0, 48, 118)
    + f'<g transform="translate(120 66) scale(1.2)"><path d="M15 24V13A9 9 0 0 1 33 11" fill="none" stroke="{INK}" stroke-width="6" stroke-linecap="round"/><rect x="6" y="22" width="36" height="27" rx="8" fill="#FFC53D" stroke="{INK}" stroke-width="4"/><path d="M24 32V38" stroke="{INK}" stroke-width="6" stroke-linecap="round"/></g>',
    "QuickWin": ground() + use("glow-gold", 120, 84) + pawn(0, 120, 142, 1.35) + use("crown", 92, 12, .56),
    # scores of local games, play by itself, buddies
    "Points": ground() + f'<g transform="translate(120 74) scale(.8)">{medal(1)}</g>'
    + text(46, 96, 44, "12", INK, "") + text(194, 96, 44, "25", INK, ""),
    "Auto": ground() + f'<g transform="translate(34 44) scale(1.3)">{use("robot")}</g>' + dice(4, 178, 90, .86, 8),
    "TakeOver": ground(rect(30, 24, 104, 112, 26, SEATS[0][0]) + rect(30, 20, 104, 112, 26, SEATS[0][1])
                       + rect(44, 34, 76, 84, 18, "#FFF6E5")) + pawn(0, 82, 108) + use("hand", 122, 62, .86),
    "Buddies": ground() + pawn(1, 66, 140, 1.2, -4) + pawn(4, 174, 140, 1.2, 4)
    + use("heart", 98, 22, .92, more=f'fill="#F2555A" stroke="#fff" stroke-width="5"'),
    "Chat": ground() + pawn(2, 62, 146, .95) + pawn(5, 178, 146, .95) + bubble(74, 36, dots(74, 36))
    + bubble(170, 44, use("heart", 156, 30, .58, more='fill="#F2555A"'), -1),
}

MODES = {
    "Single": pawn(0, 62, 134, 1.25, -4) + pawn(1, 178, 134, 1.25, 4) + dice(5, 120, 112, .46, -8),
    "Team": pawn(0, 50, 134, 1.1, -5) + pawn(2, 94, 138, 1.1, 5) + pawn(3, 190, 134, 1.1, 5) + pawn(1, 148, 138, 1.1, -5)
    + use("heart", 58, 8, .62, more='fill="#F2555A"') + use("heart", 154, 8, .62, more='fill="#F2555A"'),
    "Classic": "".join(pawn(c, x, 134, 1, 0) for c, x in ((3, 36), (2, 92), (1, 148), (0, 204))),
    "Quick": pawn(0, 100, 134, 1.35, 10)
    + f'<path d="M168 8L132 66H158L144 116L190 52H162L178 8Z" fill="#FFC53D" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/>'
    + arrow("M16 70H44M8 92H48M20 114H42"),
}

CHEVRON = "M-8 8L0 -1L8 8"


def wholeGame():
    """Once round a small board, with the four pawns that shall come home."""
    arms = [(x, y) for x in (-20, 0, 20) for y in range(40, 141, 20)]  # of squares, the lower arm's
    body = "".join(f'<g transform="rotate({90 * side})">' + "".join(
        f'<g transform="translate({x - 9.2} {y - 9.2}) scale({18.4 / 48})">{square(*(SEATS[side] if x == 0 and y < 140 else WHITE))}</g>'
        for x, y in arms) + "</g>" for side in range(4))
    corners = [(-90, 90), (-90, -90), (90, -90), (90, 90)]
    for colour, (x, y) in enumerate(corners):
        dark, full = SEATS[colour]
        body += rect(x - 58, y - 52, 116, 116, 22, dark) + rect(x - 58, y - 58, 116, 116, 22, full) + rect(x - 38, y - 40, 76, 76, 14, "#FFF6E5")
        body += pawn(colour, x, y + 29, .8) if colour else dice(6, x, y - 2, .62)
    route = "M-20 120L-20 40L-40 20L-140 20L-140 -20L-40 -20L-20 -40L-20 -140L20 -140L20 -40L40 -20L140 -20L140 20L40 20L20 40L20 140L0 140"
    points = [(-94, 20, 270), (-86, -20, 90), (-20, -94, 0), (20, -86, 180), (94, -20, 90), (86, 20, 270), (20, 94, 180)]
    heads = "".join(f'<path d="{CHEVRON}" transform="translate({x} {y}) rotate({turn})"/>' for x, y, turn in points)
    for colour, width in (("#fff", 14), (SEATS[0][0], 7.5)):
        body += f'<g fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"><path d="{route}"/>{heads}</g>'
    body += ('<path d="M0 124V52M-8 60L0 51L8 60" fill="none" stroke="#fff" stroke-width="7.5" stroke-linecap="round" stroke-linejoin="round"/>'
             + f'<g transform="translate(-26 -28)">{crownCoin()}</g>' + pawn(0, -29, 132, .74))
    home = "".join(pawn(0, x, y, .98) for x, y in ((-38, 42), (38, 42), (-38, 128), (38, 128))) + use("crown", -54, -128, 1.08)
    return (rect(0, 0, 564, 324, 24, "#A9804C") + rect(0, 0, 564, 318, 24, "#fff") + rect(0, 3, 564, 315, 23, "#EBD5AC")
            + f'<g transform="translate(166 160)">{body}</g><g transform="translate(444 164)">{home}</g>')


# What the pages are about, 64 x 52.
TABS = {
    "Classic": pawn(0, 32, 50, .62),
    "Quick": f'<path d="M39 2L18 32H30L24 51L47 21H35Z" fill="#FFC53D" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/>',
    "Points": f'<g transform="translate(32 18) scale(.62)">{medal(1)}</g>',
    "Auto": f'<g transform="translate(16.5 8) scale(.5)">{use("robot")}</g>',
    "Buddies": pawn(1, 17, 50, .54) + pawn(4, 47, 50, .54),
}


def draw(art):
    art.draw("Rule_Game", 564, 324, wholeGame())
    for name, figure in TABS.items():
        art.draw(f"Rule_Tab_{name}", 64, 52, figure)
    for name, scene in SCENES.items():
        art.draw(f"Rule_{name}", 240, 168, scene)
    together = (("QuickStart", 0, 0), ("QuickOpen", 252, 0), ("QuickWin", 126, 178))
    art.draw("Rule_Quick", 492, 346, "".join(f'<g transform="translate({x} {y})">{SCENES[name]}</g>' for name, x, y in together))
    for name, scene in MODES.items():
        art.draw(f"Mode_{name}", 240, 144, scene)
