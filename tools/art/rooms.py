"""Sheet Rooms: a landscape for every stake, over a dark foot that carries name and prize."""
from drawing import disc, line, path, rect, use


def sky(colour, sun, x=196, y=58, radius=32):
    return rect(0, 0, 392, 200, 0, colour) + disc(x, y, radius, sun)


def house(x, y, width, height, wall, roof, windows=1):
    panes = "".join(rect(x + width * (i + .5) / windows - 5, y + height * .3, 10, 13, 2, "#FFE08A") for i in range(windows))
    return rect(x, y, width, height, 0,
                wall) + path(f"M{x - 8} {y + 2}L{x + width / 2} {y - width * .45}L{x + width + 8} {y + 2}Z", roof) + panes


def tree(x, y, size, colour, trunk="#7A4526"):
    return line(f"M{x} {y}V{y - size * .8}", trunk, size * .16) + disc(x, y - size, size * .5, colour) + disc(x - size * .3,
        y - size * .75, size * .34, colour) + disc(x + size * .3, y - size * .75, size * .34, colour)


def tower(x, y, width, height, wall, roof):
    """A round roof makes a palace, battlements a castle."""
    top = (path(f"M{x - 5} {y}Q{x - 6} {y - width * .6} {x + width / 2} {y - width * 1.1}Q{x + width + 6} {y - width * .6} {x + width + 5} {y}Z",
                roof) + line(f"M{x + width / 2} {y - width * 1.1}V{y - width * 1.1 - 8}", "#FFC53D", 3)
           if roof else path(f"M{x - 5} {y + 4}V{y - 12}H{x + 3}V{y - 4}H{x + width / 2 - 4}V{y - 12}H{x + width / 2 + 4}V{y - 4}H{x + width - 3}V{y - 12}H{x + width + 5}V{y + 4}Z",
                             wall))
    return rect(x, y, width, height, 0, wall) + top + rect(x + width / 2 - 4, y + 14, 8, 14, 4, "#2B2350")


def flag(x, y, colour):
    return line(f"M{x} {y}V{y - 24}", "#7A4526", 3) + path(f"M{x} {y - 25}L{x + 18} {y - 19}L{x} {y - 12}Z", colour)


def flower(x, y, colour):
    return line(f"M{x} {y}V{y + 14}", "#1F8A4C", 3) + "".join(disc(x + a, y + b, 4.5, colour) for a,
        b in ((-4, 0), (4, 0), (0, -4), (0, 4))) + disc(x, y, 3, "#FFE08A")


HARBOUR = (sky("#FFB765", "#FFF0B8", 196, 74, 40) + path("M0 84Q60 46 130 74T270 84T400 66V180H0Z", "#E57B6A")
           + rect(0, 92, 392, 90, 0, "#1F86CF")
           + line("M24 120H64M150 106H240M262 122H300M170 118H214", "#9BD8FA") + path("M316 100V40H338V100Z", "#fff")
           + path("M316 56H338V72H316Z", "#F2555A")
           + path("M310 41L327 22L344 41Z", "#B03246") + path("M290 108Q330 84 400 98V140H300Z", "#14834A")
           + path("M66 98H142L130 118H78Z", "#7A3412")
           + path("M101 94V32L142 90Z", "#fff") + path("M95 94V44L68 90Z", "#FFE3BF"))

SCENES = {
    "garden":
        sky("#9EE0F7", "#FFF3B0", 310, 42, 22) + path("M0 84Q90 56 190 80T392 70V140H0Z", "#7DD58E")
        + path("M0 104Q110 82 220 102T392 96V140H0Z", "#4DB96C") + tree(70, 100, 46, "#2F9E5B") + tree(350, 98, 36, "#2F9E5B")
        + line("M150 106V70M180 106V70M210 106V70M240 106V70M142 80H248M142 96H248", "#fff", 6)
        + "".join(flower(x, y, c) for x, y,
                  c in ((120, 102, "#F2709C"), (166, 110, "#FFC53D"), (226, 110, "#F2555A"), (286, 100, "#CB66FF"),
                        (312, 108, "#F2709C"))),
    "village":
        sky("#FFD9A0", "#FFF6D6", 90, 46, 26) + path("M0 92Q100 50 200 86T392 72V140H0Z", "#C9D67A")
        + path("M0 110Q130 88 392 106V140H0Z", "#8DBB57") + house(120, 74, 56, 40, "#FFF2DC", "#D9603B", 2)
        + house(206, 82, 44, 30, "#FBDDB0", "#B8492E")
        + house(290, 76, 50, 38, "#FFF2DC", "#D9603B", 2) + tree(66, 112, 40, "#4C9A4A") + tree(266, 114, 30, "#4C9A4A"),
    "harbour": HARBOUR,
    "town":
        sky("#BFD4FF", "#fff", 320, 38, 20) + path("M0 90Q120 60 392 84V140H0Z", "#9DB2E8")
        + house(30, 62, 52, 70, "#F7A58B", "#A8473A", 2) + house(96, 74, 44, 60, "#FFE0A6", "#C47C0C")
        + rect(160, 34, 40, 100, 0, "#F4EEFA") + path("M152 36L180 8L208 36Z", "#5567E6")
        + disc(180, 56, 12, "#fff") + line("M180 49V56L185 59", "#2B2350", 3) + house(220, 70, 56, 64, "#9BE0C0", "#2A8A6A", 2)
        + house(300, 60, 58, 74, "#F9BECB", "#A83A5E", 2) + rect(0, 116, 392, 24, 0, "#6F7FC0"),
    "city":
        sky("#3B3A9C", "#FFF0B8", 70, 36, 18)
        + "".join(rect(x, 126 - h, w, h, 4, c) for x, w, h,
                  c in ((0, 50, 56, "#4E4FC0"), (44, 40, 84, "#5B5FD6"), (92, 52, 64, "#4E4FC0"), (138, 38, 104, "#7587F8"),
                        (184, 56, 76, "#5B5FD6"), (246, 36, 96, "#4E4FC0"), (288, 52, 68, "#7587F8"), (344, 48, 88, "#5B5FD6")))
        + "".join(rect(x, y, 7, 9, 2, "#FFDF7A") for x,
                  y in ((54, 54), (68, 54), (54, 72), (68, 90), (148, 34), (160, 34), (148, 54), (160, 74), (148, 92), (196, 64),
                        (212, 64), (226, 82), (196, 100), (254, 42), (268, 60), (254, 80), (300, 72), (318, 90), (354, 50), (372, 70),
                        (10, 84), (28, 84), (104, 76), (122, 96))),
    "palace":
        sky("#FFC2A8", "#FFF3D0", 196, 60, 48) + path("M0 104Q196 84 392 104V140H0Z", "#E58D6E")
        + rect(116, 66, 160, 60, 0, "#FFF7EA") + path("M152 66Q150 40 196 16Q242 40 240 66Z", "#F7E3C8")
        + line("M196 16V6", "#FFC53D", 4) + path("M180 126V96Q180 80 196 78Q212 80 212 96V126Z", "#5567E6")
        + path("M132 126V102Q132 92 142 90Q152 92 152 102V126ZM240 126V102Q240 92 250 90Q260 92 260 102V126Z", "#C9A7D8")
        + tower(84, 50, 18, 80, "#FFF7EA", "#F0C48E") + tower(290, 50, 18, 80, "#FFF7EA", "#F0C48E")
        + rect(0, 118, 392, 30, 0, "#4FA9C9") + line("M60 124H140M180 122H240M280 124H330", "#A5E3FF", 4),
    "castle":
        sky("#B49CF0", "#FFF3D0", 300, 40, 24) + path("M0 96Q80 50 170 84T392 64V140H0Z", "#8C74D6")
        + path("M40 126Q196 60 352 126Z", "#4F9A62") + rect(136, 62, 120, 52, 0, "#C9CFE6")
        + path("M136 64V52H150V60H164V52H178V60H192V52H206V60H220V52H234V60H256V70H136Z", "#C9CFE6")
        + tower(112, 42, 32, 74, "#DDE2F3", "") + tower(248, 42, 32, 74, "#DDE2F3", "")
        + path("M180 114V92Q182 78 196 76Q210 78 212 92V114Z", "#5A3A24") + flag(128, 30, "#F2555A") + flag(264, 30, "#F2555A")
        + rect(0, 114, 392, 20, 0, "#3D8452"),
    "crown":
        rect(0, 0, 392, 200, 0, "#4A2A8C")
        + "".join(f'<path d="M196 76L{x0} {y0}L{x1} {y1}Z" fill="#FFDF7A" opacity=".22"/>' for x0, y0, x1,
                  y1 in ((-20, 10, -20, 50), (40, -20, 90, -20), (150, -20, 190, -20), (240, -20, 290, -20), (350, -20, 412, 0),
                         (412, 50, 412, 90), (-20, 100, -20, 140)))
        + "".join(use("coin", x, y, .8) for x,
                  y in ((70, 96), (104, 104), (250, 104), (286, 96), (318, 106), (38, 106), (140, 98), (214, 98)))
                  + use("crown", 137, 22, 1.18),
}


def friends():
    """The owner calls the code of a room to three who come."""
    figure = lambda colour, x, y, size: (f'<g transform="translate({x} {y}) scale({size} {abs(size)}) translate(-31 -40)">'
                                         f'{use(f"pawn{colour}")}</g>')
    digits = "".join(rect(x, 31, 26, 32, 8, "#5567E6") + disc(x + 13, 47, 6, "#fff") for x in range(177, 274, 32))
    return (rect(0, 8, 600, 188, 32, "#5B0F8E") + rect(0, 0, 600, 188, 32, "#E7B8FF")
            + '<clipPath id="view"><rect y="3" width="600" height="185" rx="31"/></clipPath><g clip-path="url(#view)">'
            + rect(0, 0, 600, 190, 0, "#B14BF2") + path("M0 119Q300 87 600 119V200H0Z", "#8D2BD0")
            + rect(0, 135, 600, 60, 0, "#6A17A6") + "</g>"
            + figure(0, 112, 84, 1.28) + "".join(figure(i, 338 + 66 * i, 88, -1.1) for i in (1, 2, 3))
            + path("M174 62L166 88L200 74Z", "#fff") + rect(158, 18, 160, 58, 18, "#fff") + digits)


def draw(art):
    art.draw("Room_Friends", 600, 196, friends())
    for level, scene in enumerate(SCENES.values(), 1):
        lower = 9 if level in (4, 7) else 0  # high towers
        art.draw(f"CoinsRoomPanel_{level}", 392, 200, rect(0, 8, 392, 192, 30, "#151A47") + rect(0, 0, 392, 192, 30, "#5A67C9")
                 + rect(0, 3, 392, 189, 29, "#2A3480")
                 + '<clipPath id="view"><path d="M8 126V34A24 24 0 0 1 32 10H360A24 24 0 0 1 384 34V126Z"/></clipPath>'
                 + f'<g clip-path="url(#view)"><g transform="translate(0 {lower})">{scene}</g></g>',
                 (36, 128, 36, 40))
