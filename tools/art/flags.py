"""Sheet Flags: small, simple and true. A flag fills 42 x 30 inside a white rim."""
import math

from drawing import disc, path, rect, text

WIDE, HIGH = 42, 30


def band(x, y, width, height, colour):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" fill="{colour}"/>'


def rows(*colours):
    high = HIGH / len(colours)
    return "".join(band(0, i * high, WIDE, high, c) for i, c in enumerate(colours))


def columns(*colours):
    wide = WIDE / len(colours)
    return "".join(band(i * wide, 0, wide, HIGH, c) for i, c in enumerate(colours))


def star(x, y, radius, colour, tips=5, turn=0, waist=.42):
    spots = []
    for i in range(2 * tips):
        angle = math.radians(turn) + math.pi * i / tips
        reach = radius if i % 2 == 0 else radius * waist
        spots.append(f"{x + reach * math.sin(angle):.1f} {y - reach * math.cos(angle):.1f}")
    return f'<path d="M{"L".join(spots)}Z" fill="{colour}"/>'


def crescent(x, y, radius, colour, ground, shift=2.5):
    return disc(x, y, radius, colour) + disc(x + shift, y - shift * .3, radius * .8, ground)


def cross(width, height):
    """The crosses of the British flag, in a box of this size."""
    slant = f"M0 0L{width} {height}M{width} 0L0 {height}"
    upright = f"M{width / 2} 0V{height}M0 {height / 2}H{width}"
    lines = ((slant, "#fff", .2), (slant, "#C8102E", .08), (upright, "#fff", .34), (upright, "#C8102E", .2))
    drawn = "".join(f'<path d="{d}" stroke="{c}" stroke-width="{height * w:.1f}"/>' for d, c, w in lines)
    return f'<svg width="{width}" height="{height}">{band(0, 0, width, height, "#1F3A93")}{drawn}</svg>'


BRITAIN = cross(WIDE, HIGH)
FLAGS = {
    0: band(0, 0, WIDE, HIGH, "#8C86B8") + text(21, 24, 26, "?", more=""),
    1: band(0, 0, WIDE, HIGH, "#1F3A93") + cross(21, 15) + star(10.5, 23, 4, "#fff", 7)
       + "".join(star(x, y, 2.4, "#fff", 7) for x, y in ((31, 6), (26, 13), (36, 12), (31, 24))),
    2: band(0, 0, WIDE, HIGH, "#0B7A55") + disc(19, 15, 8.5, "#F2394B"),
    3: band(0, 0, WIDE, HIGH, "#12A150") + path("M21 3L38 15L21 27L4 15Z", "#FFDC2E") + disc(21, 15, 6.5, "#233C96")
       + '<path d="M15 13.5Q21 12.5 27 17" fill="none" stroke="#fff" stroke-width="1.8"/>',
    4: columns("#E0303A", "#fff", "#fff", "#E0303A")
       + path("M21 5L23 9L25.5 8L24.8 13L28 11L28.5 13L31 13.5L27 18L28 20L21.8 19.5V25H20.2V19.5L14 20L15 18L11 13.5L13.5 13L14 11L17.2 13L16.5 8L19 9Z",
              "#E0303A"),
    5: rows("#D3232F", "#fff", "#2B2350") + path("M21 11L25 13L23 19H19L17 13Z", "#D9A520"),
    6: columns("#2447A8", "#fff", "#EF3B45"),
    7: rows("#2B2350", "#DD2C33", "#FFCC2E"),
    8: columns("#12945A", "#fff", "#D8323E"),
    9: band(0, 0, WIDE, HIGH, "#fff") + disc(21, 15, 8.5, "#D0213F"),
    10: rows("#2B2350", "#C5202E", "#177A3C") + band(0, 8.8, WIDE, 2, "#fff") + band(0, 19.2, WIDE, 2, "#fff")
        + path("M21 5Q28 15 21 25Q14 15 21 5Z", "#fff") + path("M21 7Q26 15 21 23Q16 15 21 7Z", "#C5202E")
        + path("M20 8H22V22H20Z", "#2B2350"),
    11: rows(*["#D8232F", "#fff"] * 5) + band(0, 0, 22, 18, "#1C2F86") + crescent(9, 9, 6, "#FFCC2E", "#1C2F86")
    + star(15.5, 9, 4.5, "#FFCC2E", 9),
    12: columns("#0F7A50", "#fff", "#D3232F") + disc(21, 14.5, 4.5, "#9A6B3C")
    + '<path d="M16.5 17Q21 23 25.5 17" fill="none" stroke="#3D9A5A" stroke-width="2"/>',
    13: band(0, 0, WIDE, HIGH, "#DCEBFA") + path("M10 1L32 14H20L32 27H10Z", "#2143A0")
    + path("M12 5L26 12.5H15L27 25H12Z", "#DC1F3F")
        + disc(15.5, 10, 1.8, "#fff") + star(16, 20, 3.2, "#fff", 10, 0, .6),
    14: columns("#0F8A50", "#fff", "#0F8A50"),
    15: band(0, 0, WIDE, HIGH, "#0A5A35") + band(0, 0, 11, HIGH, "#fff") + crescent(26, 15, 8, "#fff", "#0A5A35", 3)
    + star(31, 10.5, 3.2, "#fff", 5, 25),
    16: rows("#1F46B0", "#D3232F") + path("M0 0L24 15L0 30Z", "#fff") + star(8.5, 15, 5, "#FFCC2E", 8, 0, .5)
    + star(2.8, 5.5, 2, "#FFCC2E") + star(2.8, 24.5, 2, "#FFCC2E") + star(19.5, 15, 2, "#FFCC2E"),
    17: rows("#E8303E", "#fff") + crescent(10, 7.5, 5, "#fff", "#E8303E", 2.2)
    + "".join(star(x, y, 1.5, "#fff") for x, y in ((17, 4), (14.5, 6.5), (19.5, 6.5), (15.4, 10), (18.6, 10))),
    18: rows("#E0383C", "#22409A") + path("M0 0L18 10H42V20H18L0 30Z", "#fff") + path("M0 1.5L17 12H42V18H17L0 28.5Z", "#0E7F50")
    + path("M0 4L14 15L0 26Z", "#FFBE2E") + path("M0 7L10.5 15L0 23Z", "#2B2350"),
    19: band(0, 0, WIDE, HIGH, "#FFC72E") + band(0, 0, WIDE, 7.5, "#C4202E") + band(0, 22.5, WIDE, 7.5, "#C4202E")
    + path("M9 11H16V16Q16 20 12.5 20T9 16Z", "#C4202E") + band(9, 9, 7, 2.5, "#9A6B1C"),
    20: band(0, 0, WIDE, HIGH, "#FFBE29") + band(3, 3, 5.5, 24, "#0F6B55") + band(8.5, 3, 5.5, 24, "#E8742A")
    + band(16, 3, 23, 24, "#8D1B3A")
        + path("M21 24V14Q21 9 26 9L29 7L31 10H33L34 24H30V19H26V24ZM34 8H35.5V19H34Z", "#FFBE29"),
    21: BRITAIN, "EN": BRITAIN,
    22: rows(*["#C9283E", "#fff"] * 4, "#C9283E") + band(0, 0, 19, 16.6, "#2A3E8E")
        + "".join(disc(x, y, 1, "#fff") for y in (3, 8.3, 13.6) for x in (3, 7.3, 11.6, 15.9)),
    85: rows("#FF9A36", "#fff", "#1F9150") + '<circle cx="21" cy="15" r="3.5" fill="none" stroke="#2A3E9E" stroke-width="2"/>',
    86: rows("#E0303A", "#fff"),
}


def draw(art):
    for name in FLAGS:
        if name:
            drawFlag(art, name)


def drawFlag(art, name):
    art.draw(f"nation_{name}", 48, 39, rect(-3, 0, 48, 36, 9, "#2B2350", 'opacity=".35"') + rect(-3, -3, 48, 36, 9, "#fff")
             + f'<clipPath id="cloth"><rect width="{WIDE}" height="{HIGH}" rx="7"/></clipPath><g clip-path="url(#cloth)">{FLAGS[name]}</g>',
             origin=(-3, -3))
