"""Sheet Board: bases, squares and marks of the Ludo boards, dice, pawns.

The four-seat board is drawn for squares of 48, the boards for five and six for squares of 38. Their squares turn with
their arms, so those wear no lip.
"""
import math

import dice
from drawing import INK, around, disc, icon, rect, text, use
from kit import PAWNS, SEATS, TILES, hollow, pawn, tile

TAN = "#CDAE7C"
SQUARE, SMALL = 48, 38
MIDDLES = {"": 72, "5p_": 78, "6p_": 99}  # from the centre of the board to the ring
# pawn shapes sink into the bases: where, for each kind of base, and how large
ROUND = {"5p_": (156, 31), "6p_": (156, 31)}
AWAY = {"5p": 7.31, "6p": 7.5}  # from the middle of a large board to those of its bases, in squares
MEDALS = {1: ("#C47C0C", "#FFEFB5", "#FFC53D"), 2: ("#8E96BE", "#FFFFFF", "#D5DAEE"), 3: ("#9A5A1E", "#FFD9A6", "#E39A55")}
PLAIN = ("#625C91", "#D8D3F0", "#A29DC9")


def hollows(colour, spots, size):
    dark, full = SEATS[colour]
    return "".join(use(f"s{colour}", x, y, size, more=f'fill="{dark}" opacity=".55"')
                   + use(f"s{colour}", x, y + 2.5, size * .944, more=f'fill="{full}" opacity=".6"') for x, y in spots)


def bases(art):
    for colour in range(6):
        kind = f"c{colour}"
        if colour < 4:
            art.draw(f"Board_Ludo_Base_{colour}", 272, 274, tile(kind, 272, 264, 38, 10)
                     + hollow(212, 212, 30, ground="#FFF6E5", x=30, y=26)
                     + hollows(colour, [(x, y) for y in (84, 184) for x in (86, 186)], 1.42))
        for seats, (size, away) in ROUND.items():
            if seats == "5p_" and colour == 5:
                continue
            middle = size / 2
            art.draw(f"Board_Ludo_{seats}Base_{colour}", size, size + 8, tile(kind, size, size, middle)
                     + hollow(size - 32, size - 32, middle - 16, ground="#FFF6E5", x=16, y=16)
                     + hollows(colour, [(middle + x, middle + y) for y in (-away, away) for x in (-away, away)], away / 36))
    art.draw("Board_BaseFlash", 96, 96,
             '<rect x="5" y="5" width="86" height="86" rx="38" fill="none" stroke="#fff" stroke-width="8"/>', (44, 44, 44, 44))
    art.draw("Board_BaseCover", 88, 88, rect(0, 0, 88, 88, 38, "#1B2055", 'opacity=".72"'), (40, 40, 40, 40))
    for seats, (size, _) in ROUND.items():
        middle = size / 2 + 6
        art.draw(f"Board_{seats}BaseFlash", size + 12, size + 12,
                 f'<circle cx="{middle}" cy="{middle}" r="{middle - 4}" fill="none" stroke="#fff" stroke-width="8"/>')
        art.draw(f"Board_{seats}BaseCover", size, size + 8, rect(0, 0, size, size + 8, size / 2, "#1B2055", 'opacity=".72"'))


def square(dark, full):
    return rect(1.5, 1.5, 45, 45, 10, dark) + rect(1.5, 1.5, 45, 42, 10, full)


def smallSquare(dark, full):
    return rect(1, 1, 36, 36, 8, dark) + rect(2.5, 2.5, 33, 33, 6.5, full)


def wedge(seats, reach):
    """A slice of the middle of the board, tip up, with a gap to its neighbours. A stroke of 8 rounds its corners."""
    half = math.pi / seats
    tip = 5.5 / math.sin(half)
    base = reach - 14
    side = (base - tip) * math.tan(half)
    return f"M0 {tip:.1f}L{side:.1f} {base}H{-side:.1f}Z"


def squares(art):
    colours = {"": ("#D2B483", "#FFFBF2"), **{f"_{i}": SEATS[i] for i in range(4)}, "_4": ("#E09A1C", "#FFC53D")}
    for name, pair in colours.items():
        art.draw(f"Board_Ludo_Grid{name}", SQUARE, SQUARE, square(*pair))
    for name in ["", *range(6)]:
        pair = SEATS[name] if name != "" else colours[""]
        art.draw(f"Board_Ludo_5p6p_Grid{'_' if name != '' else ''}{name}", SMALL, SMALL, smallSquare(*pair))
    for seats, count in (("", 4), ("5p_", 5), ("6p_", 6)):
        side, reach = (144, 72) if not seats else (3 * SMALL, MIDDLES[seats])
        for colour in range(count):
            full = SEATS[colour][1]
            art.draw(f"Board_Ludo_{seats}CentralGrid_{colour}", side, reach,
                     f'<path d="{wedge(count, reach)}" fill="{full}" stroke="{full}" stroke-width="8" stroke-linejoin="round"/>',
                     origin=(-side // 2, 0))
    for name, colour in (*((f"_{i}", SEATS[i][1] if i != 3 else "#F0BE00") for i in range(6)), ("", TAN)):
        art.draw(f"Board_Ludo_GridPointer{name}", SQUARE, SQUARE, use("pointer", more=f'fill="{colour}" stroke="{colour}"'))
    art.draw("Board_Safe", SQUARE, SQUARE, use("shield", 0, -1, more=f'fill="{TAN}" stroke="{TAN}"'))
    art.draw("Board_Start", SQUARE, SQUARE, use("shield", 0, -1, more='fill="#fff" stroke="#fff" filter="url(#shade)"'))
    art.draw("Board_Fly", SQUARE, SQUARE, use("fly", more=f'stroke="{TAN}"'))


def groundBox(seats):
    """Of a large board, as far round each base as round the others: left, top, width and height from the middle of the board."""
    middles = around(seats, AWAY[f"{seats}p"] * SMALL, 180)
    left, top = (math.floor(min(axis) - 86) for axis in zip(*middles))
    return middles, left, top, -2 * left, math.ceil(max(y for _, y in middles) + 96) - top


def groundMiddle(seats):
    _, left, top, width, height = groundBox(seats)
    return left + width / 2, -top - height / 2


def drawPictures(art):
    """The grounds for five and six alone are larger than many a sheet."""
    for seats in (5, 6):
        middles, left, top, width, height = groundBox(seats)
        corners = f'M{"L".join(f"{x} {y}" for x, y in middles)}Z'
        ground = "".join(f'<path d="{corners}" transform="translate(0 {low})" fill="{colour}" stroke="{colour}" stroke-width="{2 * reach}" '
                         f'stroke-linejoin="round"/>' for low, colour, reach in ((10, "#A9804C", 84), (0, "#fff", 84), (1, "#EBD5AC", 80.5)))
        art.draw(f"images/Board_Ground_{seats}p", width, height, ground, origin=(left, top))


def polygon(sides, apothem):
    """Points of a regular polygon with one corner below, so that every arm of the board meets a side."""
    reach = apothem / math.cos(math.pi / sides)
    turns = (math.pi * 2 * i / sides for i in range(sides))
    return " ".join(f"{reach * math.sin(t):.1f},{reach * math.cos(t):.1f}" for t in turns)


def grounds(art):
    art.draw("Board_Ground", 112, 120, rect(0, 10, 112, 110, 46, "#A9804C") + rect(0, 0, 112, 112, 46, "#fff")
             + rect(0, 4, 112, 108, 44, "#EBD5AC"),
             (50, 50, 50, 58))
    art.draw("Board_Finish", 144, 146, rect(2, 6, 140, 140, 18, "#A9804C") + rect(2, 4, 140, 138, 18, "#FFF6E5"))
    for sides, seats in ((5, "5p_"), (6, "6p_")):
        apothem = MIDDLES[seats]
        size = 2 * math.ceil(apothem / math.cos(math.pi / sides)) + 4
        art.draw(f"Board_{seats}Finish", size, size,
                 f'<polygon points="{polygon(sides, apothem - 4)}" fill="#FFF6E5" stroke="#FFF6E5" stroke-width="6" stroke-linejoin="round"/>',
                 origin=(-size // 2, -size // 2))
    art.draw("Board_Crown", 52, 56, crownCoin())


def crownCoin():
    """52 x 56"""
    return (disc(26, 29, 25, "#C47C0C") + disc(26, 25, 25, "#FFE9A8") + disc(26, 26, 22, "#FFC53D")
            + use("i-crown", 9, 8, .72))


def medal(place, ribbon=True):
    """62 x 84 round (0, 0), the middle of the coin"""
    dark, light, full = MEDALS.get(place, PLAIN)
    tails = ('<path d="M-20 16L-26 50L-11 42L0 52V16ZM20 16L26 50L11 42L0 52V16Z" fill="#F2555A"/><path d="M-20 16L-22 30H22L20 16Z" fill="#AE3045"/>'
             if ribbon and place in MEDALS else "")
    number = text(0, 13, 36, place, INK, "") if place in MEDALS else text(0, 13, 36, place)
    return tails + disc(0, 4, 31, dark) + disc(0, 0, 31, light) + disc(0, 1, 27, full) + number


def sign(body, colour="dark"):
    """72 x 76: what lies on the base of a seat that does not play itself"""
    return tile(colour, 72, 68, 34) + body


def marks(art):
    for place in range(1, 7):
        crown = use("crown", -31, -66, .62) if place == 1 else ""
        art.draw(f"Board_LudoMark_Winner_{place}", 96, 136, f'<g transform="scale(1.3)">{medal(place)}</g>{crown}',
                 origin=(-48, -66))
    for place in MEDALS:
        art.draw(f"RankIcon_0{place}", 62, 86, medal(place), origin=(-31, -32))
    art.draw("RankIcon_04", 62, 86, disc(0, 4, 31, PLAIN[0]) + disc(0, 0, 31, PLAIN[1]) + disc(0, 1, 27, PLAIN[2]),
             origin=(-31, -32))
    art.draw("Board_Offline", 72, 76,
             sign(icon("wifi", 12, 8)
                  + f'<path d="M16 14L56 54" stroke="{TILES["stop"][1]}" stroke-width="6" stroke-linecap="round"/>'))
    art.draw("Board_Autoplay", 72, 76, sign(icon("robot", 12, 8), "sec"))
    art.draw("Board_NoEntry", 44, 48, disc(22, 25, 21, "#AE3045") + disc(22, 22, 21, "#fff") + disc(22, 22, 17.5, "#F2555A")
             + rect(11, 18, 22, 8, 4, "#fff"))
    for team, low, face, shape in (("1", "#35409C", "#5567E6", "heart"), ("2", "#151A47", "#2B2350", "i-star")):
        art.draw(f"Board_TeamMark_{team}", 48, 52, disc(24, 28, 22, low) + disc(24, 24, 22, "#fff") + disc(24, 24, 18.5, face)
                 + use(shape, 10, 11, .58, more='fill="#fff"'))
    art.draw("Board_Ludo_PassChance", 28, 30, disc(14, 16, 13, "#1A7A45") + disc(14, 14, 13, "#96ECB7")
             + disc(14, 14.5, 11, "#2FB66A"))
    art.draw("Board_Ludo_PassChance_Dark", 28, 30, disc(14, 16, 13, "#151A47") + disc(14, 17, 11.5, "#343F98"))
    art.draw("Board_Touch", 48, 48,
             f'<path d="M24 44L6 24H16V6H32V24H42Z" fill="#fff" stroke="{INK}" stroke-width="5" stroke-linejoin="round"/>')


def pawns(art):
    for colour, (dark, _, full, light, *_) in enumerate(PAWNS):
        art.draw(f"LudoPawn_{colour}", 62, 80, pawn(colour))
        art.draw(f"MainLayer_SelectColor_{colour}", 60, 60,
                 use(f"s{colour}", 30, 30, more=f'fill="{dark}" stroke="{dark}" stroke-width="6"')
                 + use(f"s{colour}", 30, 30, more=f'fill="{light}"') + use(f"s{colour}", 30, 31.2, .93, more=f'fill="{full}"'))
        way = "".join(f'<g transform="translate({x} 0)" opacity="{.25 + x / 260:.2f}">{square(*SEATS[colour])}</g>'
                      for x in range(0, 240, 48))
        art.draw(f"PathToHome_{colour}", 240, 48, way + use("fly", 96, 0, more='stroke="#fff"'))


def corner(kind, isLow):
    """A panel beside a board for six, on its left: one side follows the board."""
    dark, light = TILES[kind]
    way = "M30 30L190 122V245H30Z" if isLow else "M30 30H190V152L30 245Z"
    return "".join(f'<path d="{way}" transform="translate(0 {low})" fill="{colour}" stroke="{colour}" stroke-width="60" stroke-linejoin="round"/>'
                   for low, colour in ((10, dark), (0, light), (3, {"sec": "#6577EF", "dark": "#2A3276"}[kind])))


def seats(art):
    edges = (38, 38, 38, 48)
    for kind, name in (("dark", "SeatCorner"), ("sec", "SeatCorner_Lit")):
        art.draw(name, 220, 288, corner(kind, False), (60, 62, 60, 140))  # gets higher beside the slanted edge
        art.draw(f"{name}_low", 220, 288, corner(kind, True), (60, 162, 60, 62))
    art.draw("SeatPlate", 96, 106, tile("dark", 96, 96, 34, 10), edges)
    art.draw("SeatPanel", 96, 106, tile("sec", 96, 96, 34, 10), edges)
    art.draw("SeatCover", 96, 106, rect(0, 0, 96, 106, 34, "#1B2055", 'opacity=".72"'), edges)
    art.draw("SeatButton", 72, 72, disc(36, 36, 36, "#3A45A0"))
    art.draw("HeadTimer", 116, 116,
             '<rect x="7" y="7" width="102" height="102" rx="23" fill="none" stroke="#2FB66A" stroke-width="12"/>')


def draw(art):
    for part in (bases, squares, grounds, marks, dice.draw, pawns, seats):
        part(art)
