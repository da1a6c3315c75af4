"""Sheet Christmas: a night of snow, and gingerbread with icing."""
import random

from common import SHADOW, lifted, ribbon
from drawing import PARTS, disc, line, path, rect, use
from kit import layers

SNOW, ICE, EDGE = "#EAF5FA", "#C6DFEB", "#9DBFD2"
PINES = ((34, 322, .8), (236, 300, .62), (404, 312, .6), (470, 300, .74), (650, 300, .9))
CAP = ("M-2 16Q-4 -8 22 -8H418Q444 -8 442 16Q438 30 426 20Q410 8 394 20Q380 34 364 18Q346 6 326 16Q312 24 296 14Q250 4 214 14"
       "Q196 26 178 14Q150 4 120 16Q106 32 90 18Q72 6 54 20Q40 36 26 22Q6 34 -2 16Z")

PARTS["frost"] = '<linearGradient id="frost" x2="0" y2="1"><stop stop-color="#122A5C"/><stop offset=".55" stop-color="#24619A"/><stop offset="1" stop-color="#8FD0E6"/></linearGradient>'
PARTS["berry"] = '<linearGradient id="berry" x2="0" y2="1"><stop stop-color="#D6344A"/><stop offset="1" stop-color="#B01E37"/></linearGradient>'
PARTS["moonlight"] = '<radialGradient id="moonlight"><stop stop-color="#FFF3D0" stop-opacity=".6"/><stop offset="1" stop-color="#FFF3D0" stop-opacity="0"/></radialGradient>'
PARTS["panel-head"] = '<clipPath id="panel-head"><path d="M0 43A43 43 0 0 1 43 0H629A43 43 0 0 1 672 43V480H0Z"/></clipPath>'
PARTS["pine"] = ('<g id="pine"><rect x="-6" y="-14" width="12" height="18" fill="#5B3A29"/>'
                 '<path d="M0 -128L34 -72H20L44 -38H26L52 -8H-52L-26 -38H-44L-20 -72H-34Z" fill="#14545A" stroke="#14545A" stroke-width="8" stroke-linejoin="round"/>'
                 '<path d="M0 -128L22 -92Q10 -84 0 -92T-22 -92ZM-20 -72L-30 -58Q-16 -50 -4 -60T24 -56L20 -72ZM-26 -38L-38 -25Q-20 -16 -4 -27T36 -26L26 -38Z" fill="#F4FBFF" stroke="#F4FBFF" stroke-width="5" stroke-linejoin="round"/></g>')


def hat():
    return (path("M-21 0Q-18 -34 12 -36Q30 -36 33 -14Q20 -20 21 0Z", "#B71F2E") + path("M-21 -2Q-17 -33 10 -35Q20 -35 27 -26Q16 -24 21 -2Z", "#F2555A")
            + rect(-26, -7, 52, 13, 6.5, "#CFE3EE") + rect(-26, -8, 52, 11, 5.5, "#fff") + disc(33, -12, 8, "#CFE3EE") + disc(32.5, -13.5, 7, "#fff"))


def scene():
    """The panel's upper part; its lowest hill has the colour of the panel."""
    luck = random.Random(24)
    flakes = "".join(disc(luck.randint(30, 650), luck.randint(60, 300), luck.choice((2, 2.5, 3)), "#fff") for _ in range(34))
    return (f'<g clip-path="url(#panel-head)"><rect width="672" height="480" fill="url(#frost)"/>{disc(140, 150, 150, "url(#moonlight)")}'
            + use("moon", 83, 106, 1, -12) + path("M0 330Q150 262 330 306T672 270V480H0Z", "#BFE2EF")
            + "".join(use("pine", *pine) for pine in PINES) + path("M0 352Q170 312 350 342T672 326V480H0Z", SNOW)
            + f'<g opacity=".7">{flakes}</g></g>')


def icing(width):
    """A bar of gingerbread, 34 high."""
    waves = (width - 26) // 36
    return (rect(0, 0, width, 34, 17, "#7A3F14") + rect(0, 0, width, 30, 15, "#C9793A")
            + line(f"M{(width - 36 * waves) / 2} 17" + "q9 -12 18 0t18 0" * waves, "#fff", 4.5))


def draw(art):
    edge = SHADOW + 48
    art.draw("Xmas_Scene", 672, 480, scene())
    art.draw("Xmas_Panel", 152, 164, lifted(layers(EDGE, "#fff", SNOW, 112, 112, 44, 12)), (edge, edge, edge, edge + 12), (-SHADOW, -SHADOW))
    ribbon(art, "Xmas_Ribbon", "#7A0F24", "#500818", "#FF9AA0", "url(#berry)")
    art.draw("Xmas_Snow", 448, 48, f'<g transform="translate(0 4)">{path(CAP, ICE)}</g>{path(CAP, "#fff")}', origin=(-4, -10))
    art.draw("Xmas_Row", 80, 88, layers("#A9C9DA", "#fff", "#fff", 80, 80, 34), (36, 36, 36, 44))
    art.draw("Xmas_Tail", 32, 34, path("M2 0L16 32L30 0Z", "#fff"))
    art.draw("Xmas_Cover", 80, 80, rect(0, 0, 80, 80, 34, "#CBDDE7", 'opacity=".62"'), (36, 36, 36, 36))
    art.draw("Xmas_Hat", 72, 56, hat(), origin=(-28, -40))
    art.draw("Xmas_Track", 488, 34, rect(0, 0, 488, 34, 17, EDGE) + rect(0, 4, 488, 30, 15, ICE))
    art.draw("Xmas_Bar", 488, 34, icing(488))
