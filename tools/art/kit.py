"""How the parts of the game are built: tiles, hollows, pawns, dice."""
from drawing import PARTS, rect, use

# lip and edge of each class of tile; the face is the gradient of the same name
TILES = {
    "go": ("#1A7A45", "#96ECB7"), "sec": ("#35409C", "#AEB9FF"), "stop": ("#AE3045", "#FFB0A8"),
    "gold": ("#C47C0C", "#FFEFB5"), "off": ("#625C91", "#C4BFE0"), "paper": ("#D9BA89", "#FFFFFF"),
    "card": ("#D9BA89", "#FFFFFF"), "dark": ("#151A47", "#5A67C9"),
    "c0": ("#0B5796", "#A2E1FF"), "c1": ("#8E170B", "#FFA28E"), "c2": ("#0E6637", "#A4F2C0"),
    "c3": ("#B98400", "#FFF9BF"), "c4": ("#8F4806", "#FFD9A6"), "c5": ("#5D0C8C", "#EBC0FF"),
}

# by colour index: outline, shade, colour, light, and how much lower than 29 the middle of head and eyes lie
PAWNS = [("#0B4E8C", "#0F7CCB", "#26AFFF", "#9ADEFF", 0, 0), ("#7A120C", "#B5200F", "#EE341F", "#FF9680", 0, 4),
         ("#0B5F35", "#16964D", "#2DCC70", "#9DF0BB", 0, 0), ("#8F6000", "#E2A900", "#FFE60F", "#FFF8B0", 1.6, 2.6),
         ("#853F06", "#C7650B", "#F7921C", "#FFCF8F", .4, .4), ("#530A82", "#8414C4", "#B728FF", "#E3A8FF", 0, 0)]

# squares and rings on the board: shade and colour; yellow is warmer there
SEATS = [("#0F74BF", "#26AFFF"), ("#B5200F", "#EE341F"), ("#16964D", "#2DCC70"),
         ("#D39A00", "#FFD91A"), ("#C7650B", "#F7921C"), ("#8414C4", "#B728FF")]


def layers(dark, light, face, width, height, radius, lip=8, x=0, y=0):
    """A face with a lit edge over a darker lip; `height` is that of the face."""
    return (rect(x, y + lip, width, height, radius, dark) + rect(x, y, width, height, radius, light)
            + rect(x, y + 3, width, height - 3, radius - 1, face))


def tile(kind, width, height, radius, lip=8, x=0, y=0):
    return layers(*TILES[kind], f"url(#{kind})", width, height, radius, lip, x, y)


def pressedTile(kind, width, height, radius, lip=8):
    return rect(0, lip - 2, width, height + 2, radius, TILES[kind][0]) + rect(0, lip, width, height, radius, f"url(#{kind})")


def chip(kind, width, height, radius=None):
    """A tile without lip: a plate that cannot be pressed."""
    radius = radius or height / 2
    return rect(0, 0, width, height, radius, TILES[kind][1]) + rect(0, 3, width, height - 3, radius - 1, f"url(#{kind})")


def hollow(width, height, radius, above="#D9BA89", ground="#F3DDB5", x=0, y=0):
    return rect(x, y, width, height, radius, above) + rect(x, y + 4, width, height - 4, radius - 2, ground)


def pawnHead(colour):
    _, shade, full, light, drop, _ = PAWNS[colour]
    shape = f"s{colour}"
    return (use(shape, 31, 29 + drop, more=f'fill="{shade}"')
            + use(shape, 30.4, 27.6 + drop, .95, more=f'fill="{light}"')
            + use(shape, 31, 28.6 + drop, .91, more=f'fill="{full}"'))


def pawnOutline(colour):
    dark, drop = PAWNS[colour][0], PAWNS[colour][4]
    return (f'<g fill="{dark}" stroke="{dark}" stroke-width="6" stroke-linejoin="round">'
            f'{use("body")}{use(f"s{colour}", 31, 29 + drop)}</g>')


def pawn(colour, eyes="eyes"):
    """62 x 80, without eyes for a figure that moves them"""
    _, shade, full, *_, look = PAWNS[colour]
    return (pawnOutline(colour) + use("body", more=f'fill="{full}"') + use("foot", more=f'fill="{shade}"')
            + use("neck", more=f'fill="{shade}"') + pawnHead(colour) + (use(eyes, 31, 29 + look) if eyes else ""))


PIPS = {2: [(27, 65), (69, 23)], 3: [(48, 44)], 4: [(27, 23), (69, 65)], 5: [(48, 44)], 6: [(27, 44), (69, 44)]}


def die(points):
    """96 x 96"""
    if points == 1:
        return use("die") + '<circle cx="48" cy="44" r="15" fill="#F2555A"/>'
    spots = PIPS[2] + (PIPS[4] if points > 3 else []) + (PIPS[points] if points not in (2, 4) else [])
    return use("die") + "".join(use("pip", x, y) for x, y in spots)


for _colour in range(6):
    PARTS[f"pawn{_colour}"] = f'<g id="pawn{_colour}">{pawn(_colour)}</g>'
for _points in range(1, 7):
    PARTS[f"die{_points}"] = f'<g id="die{_points}">{die(_points)}</g>'
