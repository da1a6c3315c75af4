"""Sheet Common: the kit that every screen wears."""
from drawing import PARTS, around, disc, icon, path, rect, text, use
from flags import drawFlag
from heads import drawHead
from kit import TILES, chip, hollow, pressedTile, tile
from people import guest

SHADOW = 20  # room that the soft shadow of a panel takes on every side

LANGUAGES = {"EN": "English", "IND": "Indonesia", "MAR": "मराठी", "HIN": "हिन्दी", "GUJ": "ગુજરાતી", "TAM": "தமிழ்"}


def lifted(body):
    return f'<g filter="url(#lift)">{body}</g>'


def buttons(art):
    for kind in TILES:
        art.draw(f"Button_{kind}", 88, 96, tile(kind, 88, 88, 30), (34, 34, 34, 42))
        art.draw(f"Button_{kind}_pressed", 88, 96, pressedTile(kind, 88, 88, 30), (34, 34, 34, 42))
        if kind[1:].isdigit():
            continue
        art.draw(f"ButtonSmall_{kind}", 64, 66, tile(kind, 64, 58, 20), (24, 24, 24, 32))
        art.draw(f"ButtonSmall_{kind}_pressed", 64, 66, pressedTile(kind, 64, 58, 20), (24, 24, 24, 32))
        art.draw(f"ButtonRound_{kind}", 56, 64, tile(kind, 56, 56, 28), (28, 28, 28, 36))
        art.draw(f"ButtonRound_{kind}_pressed", 56, 64, pressedTile(kind, 56, 56, 28), (28, 28, 28, 36))


def ribbon(art, name, tails, fold, edge, face):
    """As much room above as below, so that a title in the middle of the frame sits in the middle of the ribbon."""
    art.draw(name, 232, 164, lifted(
        f'<path d="M-44 26H40V106H-44L-22 66ZM148 26H64V106H148L126 66Z" fill="{tails}"/>'
        f'<path d="M4 82L40 106V82ZM100 82L64 106V82Z" fill="{fold}"/>'
        + rect(0, 0, 104, 88, 18, edge) + rect(0, 4, 104, 84, 17, face)), (106, 60, 106, 64), (-64, -38))


def panels(art):
    edge = SHADOW + 48
    for kind in ("paper", "dark"):
        art.draw(f"Panel_{kind}", 152, 164, lifted(tile(kind, 112, 112, 44, 12)), (edge, edge, edge, edge + 12),
                 (-SHADOW, -SHADOW))
    for kind in ("card", "paper", "gold", "sec", "go", "dark"):
        art.draw(f"Row_{kind}", 80, 88, tile(kind, 80, 80, 28), (32, 32, 32, 40))
    for kind, tails, fold in (("sec", "#35409C", "#232B78"), ("gold", "#C47C0C", "#8F5606")):
        ribbon(art, f"Ribbon_{kind}", tails, fold, TILES[kind][1], f"url(#{kind})")
    art.draw("Bubble", 72, 72, rect(0, 0, 72, 72, 26, "#fff"), (30, 30, 30, 30))
    art.draw("Hole", 88, 88, rect(0, 0, 88, 88, 40, "#fff"), (42, 42, 42, 42))
    art.draw("BubbleTail", 36, 26, '<path d="M2 0H34Q28 14 12 24Q6 26 8 20Q12 10 2 0Z" fill="#fff"/>')


def trays(art):
    """What lies in a panel or on the night: hollows, plates, tabs."""
    art.draw("CardTag", 64, 40, path("M0 0H32A32 32 0 0 1 64 32V40H24A24 24 0 0 1 0 16Z", "#F3DDB5"), (26, 20, 34, 19))
    art.draw("Tabs_paper", 84, 76, hollow(84, 76, 38), (40, 38, 40, 37))
    art.draw("Tab_sec", 72, 68, tile("sec", 72, 62, 31, 6), (34, 32, 34, 35))
    art.draw("Tabs_dark", 92, 84, chip("dark", 92, 84), (44, 42, 44, 41))
    art.draw("Tab_paper", 80, 74, tile("paper", 80, 66, 33), (37, 34, 37, 39))
    art.draw("Chip_dark", 64, 58, chip("dark", 64, 58), (30, 29, 30, 28))
    art.draw("ChipSmall_dark", 44, 36, rect(0, 0, 44, 36, 18, TILES["dark"][1]) + rect(0, 2, 44, 34, 17, "url(#dark)"),
             (20, 18, 20, 17))
    art.draw("Toast", 80, 72, chip("dark", 80, 72), (38, 36, 38, 35))
    art.draw("Field", 88, 80, hollow(88, 80, 40, "#151A47", "#FFF6E5"), (42, 40, 42, 39))
    art.draw("Field_paper", 72, 72, hollow(72, 72, 28, "#D9BA89", "#F7EAD0"), (32, 34, 32, 32))
    art.draw("Hollow_paper", 72, 72, hollow(72, 72, 28), (32, 34, 32, 32))
    art.draw("Hollow_dark", 72, 72, hollow(72, 72, 28, "#151A47", "#262F7C"), (32, 34, 32, 32))
    art.draw("BottomBar", 96, 96, '<path d="M0 36A36 36 0 0 1 36 0H60A36 36 0 0 1 96 36V96H0Z" fill="#5A67C9"/>'
             '<path d="M0 38A35 35 0 0 1 36 3H60A35 35 0 0 1 96 38V96H0Z" fill="#262F7C"/>', (40, 44, 40, 20))
    for name, colour, tint in (("green", "#2FB66A", .13), ("white", "#fff", 0)):
        art.draw(f"Chosen_{name}", 72, 72, f'<rect x="3" y="3" width="66" height="66" rx="27" fill="{colour}" fill-opacity="{tint}" '
                 f'stroke="{colour}" stroke-width="6"/>', (32, 32, 32, 32))


def controls(art):
    for name, above, ground, x in (("on", "#1A7A45", "#2FB66A", 56), ("off", "#625C91", "#8C86B8", 4)):
        art.draw(f"Switch_{name}", 108, 56, hollow(108, 56, 28, above, ground) + tile("card", 48, 46, 23, 6, x, 2))
    ends = (12, 11, 12, 10)
    art.draw("Slider_track", 32, 22, rect(0, 0, 32, 22, 11, "#D9BA89") + rect(0, 3, 32, 19, 9.5, "#F3DDB5"), ends)
    art.draw("Slider_track_dark", 32, 22, rect(0, 0, 32, 22, 11, "#151A47") + rect(0, 3, 32, 19, 9.5, "#3A45A0"), ends)
    art.draw("Progress_Level", 392, 36, rect(0, 0, 392, 36, 18, "#1A7A45") + rect(0, 0, 392, 33, 16, "#2FB66A"))
    art.draw("Slider_fill", 32, 22, rect(0, 0, 32, 22, 11, "#2FB66A"), ends)
    art.draw("Slider_fill_gold", 32, 22, rect(0, 0, 32, 22, 11, "#FFC53D"), ends)
    art.draw("Slider_fill_stop", 32, 22, rect(0, 0, 32, 22, 11, "#F2555A"), ends)
    art.draw("Slider_thumb", 52, 56, tile("card", 52, 50, 25, 6))
    # scroll bars are drawn lying and shown turned by 90 degrees: the left end becomes the upper one
    for name in ("Nation", "Task", "Head"):
        art.draw(f"SwitchTank_{name}_2", 40, 18, rect(0, 0, 40, 18, 9, "#D9BA89") + rect(3, 0, 37, 18, 9, "#F3DDB5"),
                 (14, 9, 12, 8))
    art.draw("SwitchButton", 96, 24, rect(5, 0, 91, 24, 12, TILES["sec"][0]) + rect(0, 0, 91, 24, 12, TILES["sec"][1])
             + rect(3, 0, 88, 24, 11, "#6577EF"))
    art.draw("AllPurpose_Blank", 12, 12, "", (4, 4, 4, 4))


def badges(art):
    art.draw("Dot", 32, 32, use("dot", 16, 16))
    art.draw("Dot_go", 32, 32, disc(16, 16, 15, "#fff") + disc(16, 16, 11, "#2FB66A"))
    art.draw("Spot", 68, 18, '<ellipse cx="34" cy="9" rx="34" ry="9" fill="#2B2350" opacity=".28"/>')
    art.draw("Check", 48, 52, use("badge-check", 24, 24))
    art.draw("Level", 40, 48, use("level", 0, 2.5))
    art.draw("Spark", 8, 26, rect(0, 0, 8, 26, 4, "#fff"))
    art.draw("Coin", 68, 68, use("coin", 1, 0, 1.36, more='filter="url(#shade)"'))
    art.draw("headbox1", 256, 256, use("frame-plain", scale=2), origin=(-28, -28))  # shown at half its size
    art.draw("Hand", 96, 112, use("hand"))  # points with the upper end of its finger, (40, 5)
    art.draw("Loading", 96, 96, "".join(use(f"s{i}", 48 + x, 48 + y, .42, more=f'fill="#fff" opacity="{.25 + .15 * i}"') for i,
                                        (x, y) in enumerate(around(6, 34))))
    for name in PARTS:
        if name.startswith("i-"):
            art.draw(f"Icon_{name[2:]}", 56, 56, icon(name[2:]), origin=(-4, -4))
    art.draw("Icon_coin", 56, 56, use("coin"), origin=(-4, -4))


def languages(art):
    for code, name in LANGUAGES.items():
        art.draw(f"SettingsDialog_Text_Button_Language_{code}", 200, 56, text(100, 40, 34, name))


def draw(art):
    for part in (buttons, panels, trays, controls, badges, languages, newcomer):
        part(art)


# So that a new player's home screen needs no sheet of heads or flags.
def newcomer(art):
    drawHead(art, "Default", guest())
    drawFlag(art, 0)
