"""What the home screen wears while Snakes & Ladders is chosen: another sky, another march, other scenes."""
from drawing import path, rect, use
from serpent import ROSE, ladder, serpent


def spots(*places):
    return "".join(use("spot", x, 166 if i else 168, scale) for i, (x, scale) in enumerate(places))


def stand(figure, x, y, scale, turn=0):
    """A pawn with its foot at (x, y), leaning from there."""
    return f'<use href="#{figure}" transform="translate({x} {y}) rotate({turn}) scale({scale}) translate(-31 -76)"/>'


def fern(x, y, scale):
    leaf = "M0 0C-10 -26 -8 -56 0 -78C8 -56 10 -26 0 0Z"
    leaves = "".join(f'<path d="{leaf}" transform="rotate({turn})"/>' for turn in range(-75, 76, 25))
    return f'<g transform="translate({x} {y}) scale({scale})">{leaves}</g>'


def phone():
    squares = "".join(rect(9 + 20.5 * column, 12 + 22 * row, 20.5, 22, 0, "#F3D9A8")
                      for row in range(5) for column in range(4) if (row + column) % 2)
    return (f'<g transform="translate(110 32)">{rect(0, 6, 100, 134, 18, "#171238")}{rect(0, 0, 100, 134, 18, "#3B3273")}'
            f'{rect(9, 12, 82, 110, 9, "#FFF6E5")}{squares}{ladder((23, 112), (43, 48), 8, 4)}</g>')


def globe():
    return ('<circle cx="160" cy="106" r="66" fill="#0F5FA8"/><circle cx="160" cy="103" r="63" fill="#43BCFF"/>'
            '<path d="M112 62C126 48 146 40 152 48S136 66 144 76S120 92 112 84S98 84 98 92A63 63 0 0 1 112 62ZM182 44C200 50 214 64 220 82C212 90 206 78 194 76S176 54 182 44Z'
            'M136 118C152 108 184 110 186 122S172 142 166 162A63 63 0 0 1 140 163C146 144 126 128 136 118Z" fill="#7DEB9B"/>')


SCENES = {
    "Computer": spots((84, 1.4), (232, 1.3)) + ladder((61, 166), (117, 9), 21, 5)
        + stand("pawn3", 92, 124, 1.42, 14) + stand("robot", 236, 164, 1.62, 3)
        + serpent(ROSE, [(160, 94), (155, 117), (159, 138), (172, 153), (190, 160), (214, 161), (242, 161), (270, 157), (296, 146)], 12, 1.1),
    "Pass": spots((160, 2), (52, 1.1), (268, 1.1)) + stand("pawn0", 50, 164, 1.45, 8) + stand("pawn2", 270, 164, 1.45, -8) + phone()
        + serpent(ROSE, [(172, 28), (189, 44), (193, 62), (186, 78), (170, 90), (163, 103), (171, 115), (183, 127), (190, 140)], 9, 1),
    "Online": spots((160, 1.6), (74, 1.2), (246, 1.2))
        + serpent(ROSE, [(154, 28), (176, 22), (200, 28), (216, 46), (222, 70), (224, 100)], 11, .1, tongue=False) + globe()
        + '<clipPath id="round"><circle cx="160" cy="105" r="67"/></clipPath><g clip-path="url(#round)">'
        + serpent(ROSE, [(76, 40), (92, 80), (120, 110), (148, 125), (176, 131), (206, 128), (236, 106), (262, 70)], 11, .1, tongue=False) + "</g>"
        + serpent(ROSE, [(150, 26), (160, 24), (172, 22)], 11, 1.12)
        + stand("pawn1", 70, 164, 1.55, -3) + stand("pawn5", 250, 164, 1.55, 3),
    "Friends": '<ellipse cx="160" cy="166" rx="122" ry="11" fill="#2B2350" opacity=".28"/>' + stand("pawn2", 66, 146, 1.32, -7) + stand("pawn1", 132, 142, 1.45) + stand("pawn4", 198, 148, 1.32, 5)
        + serpent(ROSE, [(270, 86), (268, 128), (236, 152), (190, 146), (146, 147), (104, 155), (63, 148), (33, 143), (12, 126)], 15, 1.3,
                  mirrored=True, tongue=False)
        + path("M222 -6H258A18 18 0 0 1 276 12V18A18 18 0 0 1 258 36H254L258 48L238 36H222A18 18 0 0 1 204 18V12A18 18 0 0 1 222 -6Z", "#fff")
        + use("heart", 224, -1, .66, more='fill="#F2555A"'),
}

SKY = ('<linearGradient id="jungle" x2="0" y2="1"><stop stop-color="#12294F"/><stop offset=".5" stop-color="#15707A"/><stop offset="1" stop-color="#4CC3A0"/></linearGradient>'
       '<radialGradient id="shine"><stop stop-color="#FFF9D2" stop-opacity=".95"/><stop offset=".42" stop-color="#F5F0A0" stop-opacity=".4"/>'
       '<stop offset=".72" stop-color="#9BEFC0" stop-opacity=".14"/><stop offset="1" stop-color="#8CFFD8" stop-opacity="0"/></radialGradient>'
       '<linearGradient id="meadow" x2="0" y2="1"><stop stop-color="#125F66"/><stop offset=".45" stop-color="#1C3D6E"/><stop offset="1" stop-color="#1E2459"/></linearGradient>')


def evening(stars):
    ferns = fern(40, 372, 1) + fern(196, 356, .7) + fern(566, 338, .8) + fern(690, 366, 1.15)
    return (f'{SKY}<rect width="720" height="560" fill="url(#jungle)"/>{stars}<circle cx="368" cy="228" r="240" fill="url(#shine)"/>'
            f'<g fill="#1E8A7C"><path d="M0 372C120 310 220 372 330 352S560 300 720 366V600H0Z"/>{ferns}</g>'
            '<path d="M0 476C130 404 250 378 360 378S590 404 720 476V1280H0Z" fill="url(#meadow)"/>')


def draw(art):
    """The march's pieces share the place of the path of squares: 656 wide, from (32, 288)."""
    art.draw("Home_SnakeMarch", 656, 202, '<g filter="url(#lift)">' + serpent(
        ROSE, [(537, 330), (536, 378), (495, 395), (430, 387), (353, 392), (271, 386), (193, 409), (113, 423), (37, 470)], 17, 1.42,
        mirrored=True, tongue=False) + "</g>", origin=(32, 288))
    art.draw("Home_Ladder", 112, 156, ladder((276, 377), (333, 255), 19, 5), origin=(248, 238))
