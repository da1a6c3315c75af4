"""Sheet Tasks: rewards, task icons, the prize wheel, the goods of the shop."""
import math

from drawing import INK, disc, icon, path, rect, use
from flags import star
from kit import pawn, tile


def plate(kind, body):
    """72 x 80: a coloured plate with what is to be done."""
    return tile(kind, 72, 72, 22, 6) + body


ICONS = {
    "Login": ("gold", icon("check", 12, 12)), "Computer": ("c0", use("robot", 13, 15, .74)),
    "Device": ("c4", icon("phone", 12, 12)),
    "Online": ("c2", icon("language", 12, 12)),
    "Friends": ("c5", icon("buddies", 12, 12)), "Wheel": ("dark", use("wheel", 10, 13, .54)),
    "Video": ("stop", icon("video", 12, 12)),
    "Share": ("sec", icon("share", 12, 12)),
    "Ludo": ("paper", use("pawn1", 14, 6, .74)), "Snakes": ("paper", use("snake", 12, 13, .96)),
    "Gift": ("c5", icon("gift", 12, 12)), "Level": ("dark", use("level", 16, 13, 1)),
}

CHESTS = [("#6B3F1E", "#A9683C", "#D09A62"), ("#4E587E", "#8E9AC4", "#C9D2EC"), ("#8F5606", "#F0A818", "#FFD975")]


def chest(colours, opened):
    dark, full, light = colours
    band = "#FFC53D" if colours != CHESTS[2] else "#B728FF"
    lower = path("M8 50H102V86A10 10 0 0 1 92 96H18A10 10 0 0 1 8 86Z",
                 dark) + path("M12 52H98V84A8 8 0 0 1 90 90H20A8 8 0 0 1 12 84Z", full) + rect(24, 52, 10, 39, 0, band) + rect(76,
                     52, 10, 39, 0, band)
    if opened:
        lid = path("M10 40Q8 6 30 4H80Q102 6 100 40Z", dark) + path("M18 38Q18 12 32 11H78Q92 12 92 38Z",
            "#3A2416") + "".join(use("coin", x, y, .62) for x, y in ((16, 30), (64, 30), (34, 22), (50, 28)))
    else:
        lid = path("M6 52V38Q8 10 34 8H76Q102 10 104 38V52Z", dark) + path("M11 46V38Q13 14 35 13H75Q97 14 99 38V46Z",
            full) + path("M16 32Q20 17 36 17H56", "none",
                         f'stroke="{light}" stroke-width="4" stroke-linecap="round"') + path("M24 46V18L34 13V46ZM76 13L86 18V46H76Z",
                             band)
    return lower + lid + rect(45, 42, 20, 24, 6, "#8F5606") + rect(45, 40, 20, 23, 6, "#FFE08A") + disc(55, 49, 3.5,
        INK) + rect(53.5, 49, 3, 8, 1, INK)


def chestCover():
    """Darkens a closed chest and nothing round it."""
    return path("M6 52V38Q8 10 34 8H76Q102 10 104 38V52H102V86A10 10 0 0 1 92 96H18A10 10 0 0 1 8 86V52Z", "#151A47",
                'opacity=".42"')


def point():
    """48 x 48: what tasks bring beside coins."""
    return (disc(24, 26, 21, "#1A7A45") + disc(24, 23, 21, "#96ECB7") + disc(24, 24, 19, "#2FB66A")
            + use("s3", 24, 24, .54, more='fill="#fff"'))


PILES = [[(40, 50)], [(22, 52), (58, 52), (40, 38)], [(10, 54), (40, 56), (70, 54), (25, 38), (55, 38), (40, 22)]]


def pile(level):
    """Coin packs: some coins, stacks, a bag, chests."""
    if level < 3:
        return "".join(use("coin", x - 4, y - 2, 1.1) for x, y in PILES[level])
    if level == 3:
        return (path("M42 30Q16 52 18 80Q20 100 62 100T106 80Q108 52 82 30Z", "#7A4526")
                + path("M44 28Q20 50 22 76Q24 94 62 94T102 76Q104 50 80 28Z", "#C98546")
                + path("M36 8Q62 20 88 8L80 30H44Z", "#C98546") + rect(40, 25, 44, 9, 4.5, "#FFC53D") + use("coin", 38, 40, 1)
                + use("coin", 0, 66, .8) + use("coin", 88, 68, .8))
    return f'<g transform="translate(7 0)">{chest(CHESTS[level - 3], True)}</g>' + (use("coin", -2, 62, .8)
        + use("coin", 88, 64, .8) if level == 5 else "")


def sector(index, colour):
    """A sixteenth of the prize wheel, clockwise from the top."""
    first, last = (math.radians(22.5 * i) for i in (index, index + 1))
    return path(f"M0 0L{238 * math.sin(first):.1f} {-238 * math.cos(first):.1f}A238 238 0 0 1 {238 * math.sin(last):.1f} {-238 * math.cos(last):.1f}Z",
                colour)


def wheel():
    fields = "".join(sector(i, ("#F2555A", "#FFF6E5", "#5567E6", "#FFF6E5")[i % 4] if i != 14 else "#FFC53D") for i in range(16))
    lamps = "".join(disc(round(257 * math.sin(a), 1), round(-257 * math.cos(a), 1), 6.5, "#fff")
                    for a in (math.radians(22.5 * i) for i in range(16)))
    return disc(0, 0, 274, "#C47C0C") + disc(0, 0, 271, "#FFEFB5") + disc(0, 1, 268, "#FFC53D") + disc(0, 0, 243,
        "#9A5E05") + fields + lamps


def wheelFaces(art):
    """The dice in its middle and the pawns below it watch the wheel, and laugh when it stands."""
    smile = path("M-12 14Q0 24 12 14", "none", f'stroke="{INK}" stroke-width="4.5" stroke-linecap="round"')
    laugh = (path("M-15 10Q0 34 15 10Z", INK, f'stroke="{INK}" stroke-width="4" stroke-linejoin="round"')
             + path("M-7 20Q0 15 7 20Q0 26 -7 20Z", "#F2555A"))
    for name, face in (("", use("eyes", 0, -4, 1.7) + smile),
                       ("_Up", use("eyes-up", 0, -6, 1.7) + f'<ellipse cy="17" rx="7" ry="6" fill="{INK}"/>'),
                       ("_Glad", use("eyes-glad", 0, -2, 1.5) + laugh)):
        art.draw(f"Wheel_Hub{name}", 132, 138, disc(0, 5, 64, "#9A5E05") + disc(0, 0, 64, "#FFEFB5") + disc(0, 1, 60, "#FFC53D")
                 + f'<g transform="translate(-42 -44) scale(.88)">{use("die")}</g>' + face, origin=(-66, -66))
    for colour in (1, 3):
        art.draw(f"Wheel_Pawn_{colour}_Up", 62, 80, pawn(colour, "eyes-up"))
        art.draw(f"Wheel_Pawn_{colour}_Glad", 62, 80, pawn(colour, "eyes-glad"))


def wheelLights(art):
    """What lights up on the wheel when it stands: the field that has won, drawn round the wheel's middle, and the lamps."""
    def wedge(inner):
        (x, y), (far, high) = ((length * math.sin(math.radians(11.25)), -length * math.cos(math.radians(11.25)))
                               for length in (inner, 279))
        return f"M{-x:.1f} {y:.1f}L{-far:.1f} {high:.1f}A279 279 0 0 1 {far:.1f} {high:.1f}L{x:.1f} {y:.1f}A{inner} {inner} 0 0 0 {-x:.1f} {y:.1f}Z"

    glow = ('<radialGradient id="glow-{0}"><stop offset=".2" stop-color="#FFF3C4" stop-opacity=".95"/>'
            '<stop offset="1" stop-color="#FFE08A" stop-opacity="0"/></radialGradient>')
    art.draw("Wheel_Flash", 300, 380, glow.format("flash") + '<ellipse cy="-240" rx="150" ry="190" fill="url(#glow-flash)"/>'
             + path(wedge(76), "#FFF6D6", 'stroke="#fff" stroke-width="16" stroke-linejoin="round"'), origin=(-150, -430))
    art.draw("Wheel_Won", 136, 240, path(wedge(70), "#FFC53D")
             + path(wedge(76), "none", 'stroke="#fff" stroke-width="10" stroke-linejoin="round"'), origin=(-68, -292))
    art.draw("Wheel_Lamp", 44, 44, glow.format("lamp") + '<circle r="22" fill="url(#glow-lamp)"/>' + disc(0, 0, 9, "#fff"), origin=(-22, -22))
    art.draw("Wheel_Star", 64, 64, use("s3", more='fill="#C47C0C" stroke="#C47C0C" stroke-width="7" stroke-linejoin="round"')
             + use("s3", more='fill="#FFC53D"'), origin=(-32, -32))


def draw(art):
    for name, (kind, body) in ICONS.items():
        art.draw(f"Task_{name}", 72, 80, plate(kind, body))
    for number, colours in enumerate(CHESTS, 1):
        art.draw(f"Chest_{number}", 110, 100, chest(colours, False))
        art.draw(f"Chest_{number}_Open", 110, 100, chest(colours, True))
    art.draw("Chest_Cover", 110, 100, chestCover())
    art.draw("Chest_Shadow", 116, 18, '<ellipse cx="58" cy="9" rx="58" ry="9" fill="#151A47"/>')
    art.draw("Task_Point", 48, 48, point())
    art.draw("Task_PointTrail", 14, 14, disc(7, 7, 6, "#5FD394"))
    art.draw("Task_PointCover", 64, 64, rect(2, 2, 60, 60, 30, "#5A2A00", 'opacity=".3"'))
    art.draw("Task_Bar", 132, 30, rect(0, 0, 132, 30, 15, "#fff"))
    art.draw("Task_DayBar", 540, 22, rect(0, 0, 540, 22, 11, "#2FB66A") + rect(10, 4, 520, 6, 3, "#7FE3A8"))
    art.draw("Task_Ground", 76, 78, rect(0, 0, 76, 78, 20, "#EFE4F7"))
    for level in range(6):
        art.draw(f"CoinPack_{level + 1}", 124, 106, pile(level)
                 if level > 2 else f'<g transform="translate(-1 0)">{pile(level)}</g>')
    art.draw("Wheel", 556, 556, wheel(), origin=(-278, -278))  # with a margin, for it turns
    wheelFaces(art)
    wheelLights(art)
    art.draw("Wheel_Pointer", 72, 84,
             path("M10 10H62L36 70Z", "#fff", f'stroke="{INK}" stroke-width="10" stroke-linejoin="round"')
             + path("M22 14H50L36 46Z", "#F2555A"))
    art.draw("Level_Up", 340, 408, use("level", -162, -166, 8.1)
             + path("M-81 -117L0 -153V141C-54 117 -99 78 -99 21V-111Z", "#fff", 'opacity=".13"'), origin=(-170, -204))
    art.draw("Level_Burst", 320, 290, use("burst", scale=1.8, more='fill="#FFF6E5"') + use("burst", scale=1.4, turn=20, more='fill="#FFD566"'),
             origin=(-160, -145))
    art.draw("Level_Star", 76, 76, use("s3", scale=1.3, more='fill="#FFC53D" stroke="#C47C0C" stroke-width="6"'), origin=(-38, -38))
    art.draw("Level_Dashes", 280, 280, "".join(f'<path d="M0 -118V-135" transform="rotate({9 + 18 * i})" stroke="#FFE9A8" stroke-width="6" stroke-linecap="round"/>'
                                              for i in range(20)), origin=(-140, -140))
    art.draw("NoAds", 96, 96, rect(8, 22, 80, 56, 14, "#35409C") + rect(8, 18, 80, 56, 14, "#5567E6")
             + path("M40 32V60L64 46Z", "#fff")
             + '<circle cx="48" cy="46" r="40" fill="none" stroke="#F2555A" stroke-width="9"/><path d="M20 18L76 74" stroke="#F2555A" stroke-width="9"/>')
    art.draw("Ticket", 96, 68, path("M8 6H88A6 6 0 0 1 94 12V24A10 10 0 0 0 94 44V56A6 6 0 0 1 88 62H8A6 6 0 0 1 2 56V44A10 10 0 0 0 2 24V12A6 6 0 0 1 8 6Z",
                                    "#C47C0C") + path("M8 2H88A6 6 0 0 1 94 8V20A10 10 0 0 0 94 40V52A6 6 0 0 1 88 58H8A6 6 0 0 1 2 52V40A10 10 0 0 0 2 20V8A6 6 0 0 1 8 2Z",
                                                      "#FFC53D")
             + '<path d="M28 8V54" stroke="#C47C0C" stroke-width="4" stroke-dasharray="5 6"/>' + star(60, 31, 18, "#fff"))
    art.draw("GiftBox", 112, 112, '<g transform="translate(6 8)">' + rect(14, 40, 72, 56, 9, "#A81E38")
             + rect(14, 40, 72, 50, 9, "#F2555A") + rect(8, 28, 84, 20, 7, "#FF8A85") + rect(42, 28, 16, 62, 0, "#FFC53D")
             + path("M50 28Q40 2 24 8Q12 20 50 28ZM50 28Q60 2 76 8Q88 20 50 28Z", "none",
                    'stroke="#FFC53D" stroke-width="8" stroke-linejoin="round"') + "</g>")
    art.draw("Shop_Window", 176, 128, '<clipPath id="window"><rect width="176" height="128" rx="24"/></clipPath>' + RAY_LIGHT
             + rect(0, 0, 176, 128, 24, "#2A3480")
             + f'<g clip-path="url(#window)"><path d="{rays()}" fill="url(#fade)" opacity=".5" transform="translate(88 68) scale(.8)"/></g>')
    art.draw("Shop_Count", 56, 52, rect(0, 0, 56, 52, 26, "#14663A"))
    art.draw("Rays", 320, 320, f'{RAY_LIGHT}<g fill="url(#fade)"><path d="{rays()}"/></g>', origin=(-160, -160))


RAY_LIGHT = ('<radialGradient id="fade"><stop stop-color="#FFE9A8" stop-opacity=".55"/>'
             '<stop offset="1" stop-color="#FFE9A8" stop-opacity="0"/></radialGradient>')


def rays():
    return "".join(ray(i) for i in range(12))


def ray(index):
    first, last = (math.radians(30 * index + turn) for turn in (-7, 7))
    return f"M0 0L{160 * math.sin(first):.0f} {-160 * math.cos(first):.0f}L{160 * math.sin(last):.0f} {-160 * math.cos(last):.0f}Z"
