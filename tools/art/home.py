"""Sheet Home and the large pictures behind the screens."""
import math

import homesnakes
from drawing import text, use
from kit import SEATS, tile

SHADOW = 20

# where the little stars stand: shape, place, size
STARS = [(0, 178, 150, .13), (2, 262, 64, .19), (3, 470, 152, .15), (1, 566, 250, .13), (4, 214, 262, .19), (5, 548, 92, .15),
         (5, 150, 232, .13), (0, 590, 160, .19), (1, 304, 150, .15), (4, 500, 44, .13), (3, 28, 150, .19), (2, 690, 250, .15)]
CARDS = {"Computer": ("c0", "#1173BE", "computer"), "Pass": ("c4", "#B45D0C", "pass"),
         "Online": ("c2", "#14834A", "online"), "Friends": ("c5", "#7E1AB8", "friends")}


def drawStars(places):
    return "".join(use(f"s{shape}", x, y, scale) for shape, x, y, scale in places)


def stars():
    return f'<g fill="#fff" opacity=".4">{drawStars(STARS)}</g>'


def evening():
    return (f'<rect width="720" height="560" fill="url(#sky)"/>{stars()}<circle cx="368" cy="228" r="230" fill="url(#glow)"/>'
            + '<path d="M0 372C120 310 220 372 330 352S560 300 720 366V600H0Z" fill="#5B46B4"/>'
            + '<path d="M0 476C130 404 250 378 360 378S590 404 720 476V1280H0Z" fill="url(#hill)"/>')


def march():
    """The path of squares over the hill, 656 x 90."""
    places = []
    for i in range(10):
        angle = math.radians(-20.7 + 4.6 * i)
        places.append(use("slab", 360 + 837 * math.sin(angle), 1229.7 - 837 * math.cos(angle), turn=math.degrees(angle)))
    return "".join(places)


# The table's own: few, small and off the seats. The lower ones show beside the board, where a window is wide.
NIGHT_STARS = [(5, 168, 66, .15), (0, 262, 30, .12), (3, 392, 78, .17), (4, 520, 40, .13), (1, 64, 176, .13), (0, 150, 280, .15),
               (2, 246, 190, .12), (3, 668, 279, .15), (0, 30, 900, .07), (5, 104, 946, .08), (3, 150, 888, .09), (4, 48, 982, .07),
               (1, 566, 906, .08), (0, 654, 958, .07), (5, 690, 892, .09), (2, 590, 984, .06)]


def night():
    """The ground of every game: the same evening, later and quieter, so that nothing on it suffers."""
    return ('<rect width="720" height="1280" fill="url(#night)"/>'
            '<ellipse cx="360" cy="560" rx="560" ry="440" fill="url(#night-glow)"/>'
            f'<g fill="#fff" opacity=".3">{drawStars(NIGHT_STARS)}</g>'
            '<path d="M0 1118C90 1086 190 1100 300 1130S560 1080 720 1112V1280H0Z" fill="url(#night-far)"/>'
            '<path d="M0 1230C150 1236 280 1196 420 1176S640 1160 720 1180V1280H0Z" fill="url(#night-near)"/>')


def drawPictures(art):
    art.draw("ui/Main/GameBG_1.jpg", 720, 1280, night())
    art.draw("ui/Main/HomeBG.jpg", 720, 1280, evening())
    art.draw("ui/Main/HomeBG_Snake.jpg", 720, 1280, homesnakes.evening(stars()))
    art.draw("images/AppIcon", 256, 256,
             '<clipPath id="tile"><rect width="256" height="256" rx="58"/></clipPath><g clip-path="url(#tile)"><rect width="256" height="256" fill="url(#sky)"/>'
             '<circle cx="128" cy="92" r="150" fill="url(#glow)"/><use href="#moon" transform="translate(60 16) rotate(-10 68 66) scale(1.42)"/><path d="M-10 206Q128 150 266 206V266H-10Z" fill="#3F35A0"/>'
             + use("pawn1", -2, 92, 1.6, -6) + use("pawn3", 160, 78, 1.6, 6) + use("pawn0", 76, 98, 1.68) + "</g>")
    # drawn additively, so it fades to nothing on both sides
    art.draw("images/txk_1_1", 120, 320,
             '<linearGradient id="shine" gradientUnits="userSpaceOnUse" x1="50" y1="0" x2="118.3" y2="10.7"><stop stop-color="#fff" stop-opacity="0"/><stop offset=".5" stop-color="#fff" stop-opacity=".75"/>'
             '<stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient><path d="M50 0H120L70 320H0Z" fill="url(#shine)"/>')
    # repeated along a path: both sides are powers of two
    pennants = "".join(f'<path d="M{64 * i + 5} 8H{64 * i + 59}L{64 * i + 32} 58Z" fill="{colour}" stroke="{shade}" stroke-width="4" stroke-linejoin="round"/>'
                       for i, (shade, colour) in enumerate(SEATS[:4]))
    art.draw("images/Pennants", 256, 64, pennants + '<path d="M0 7H256" stroke="#FFF6E5" stroke-width="7"/>')
    digits = "".join(text(12 + 24 * digit, 33, 35, digit, "#FFC53D",
                          'stroke="#8F5606" stroke-width="4" paint-order="stroke" stroke-linejoin="round"')
                          for digit in range(10))
    art.draw("Fonts/levelFont", 240, 40, digits)


def card(art, name, kind, floor, scene):
    art.draw(name, 320 + 2 * SHADOW, 262 + 2 * SHADOW, f'<g filter="url(#lift)">{tile(kind, 320, 250, 32, 12)}'
             f'<path d="M0 158Q160 132 320 158V220A32 32 0 0 1 288 252H32A32 32 0 0 1 0 220Z" fill="{floor}"/>{scene}</g>',
             origin=(-SHADOW, -SHADOW))


def drawSnakes(art):
    """What only Snakes & Ladders shows: many players never see it."""
    homesnakes.draw(art)
    for name, (kind, floor, _) in CARDS.items():
        card(art, f"Home_SnakeCard_{name}", kind, floor, f'<g transform="translate(0 6)">{homesnakes.SCENES[name]}</g>')


def draw(art):
    art.draw("Home_Moon", 212, 212,
             '<g filter="url(#lift)"><use href="#moon" transform="translate(28 28) rotate(-12 78 76) scale(1.62)"/></g>')
    art.draw("Home_March", 656, 94, march(), origin=(32, 376))
    for color in range(6):
        art.draw(f"Home_Pawn_{color}", 62, 80, use(f"pawn{color}"))
    for name, (kind, floor, scene) in CARDS.items():
        card(art, f"Home_Card_{name}", kind, floor, use(f"scene-{scene}", 0, 6))
    art.draw("MainLayer_Button_PlayWithFriends_Frame", 320, 252,
             '<rect x="3" y="3" width="314" height="246" rx="30" fill="none" stroke="#EBC0FF" stroke-width="6"/>')
    art.draw("Home_Wheel", 100, 112, use("wheel"), origin=(-2, -9))
    art.draw("Home_FreeCoins", 112, 92, use("free-coins"), origin=(-4, 2))
    art.draw("Home_Lantern", 96, 112, use("lantern"), origin=(0, -6))
    art.draw("Home_Gingerbread", 96, 104, use("gingerbread"))
    art.draw("Home_Snake", 56, 54, use("snake", 1, 1))
    art.draw("Home_Flame", 50, 58, use("flame", 1, 3))
    art.draw("Home_Computer", 74, 94, use("robot", 6, 16))
