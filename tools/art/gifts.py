"""The gifts that players throw at each other: icons of the gift list, and the same pictures in flight."""
from drawing import INK, line, oval, path, text, use
from skeleton import Skeleton, shift, size, turn

BROWN = "#7A3412"


def box(x, y, width, height, radius, fill):
    return f'<rect x="{x}" y="{y}" width="{width}" height="{height}" rx="{radius}" fill="{fill}"/>'


def heart(x, y, scale, fill, more=""):
    return use("heart", x - 24 * scale, y - 24 * scale, scale, more=f'fill="{fill}" {more}'.strip())


def face(features, colour="#FFD23F", shade="#E09A1C", light="#FFE98A"):
    return oval(50, 53, 43, 43, shade) + oval(50, 49, 43, 43, light) + oval(50, 50.5, 41, 41, colour) + features


def eyes(y=42, scale=1.5, x=50):
    return use("eyes", x, y, scale)


def smile(y=64, width=16, colour=BROWN):
    return line(f"M{50 - width} {y}Q50 {y + width} {50 + width} {y}", colour)


LAUGH = (path("M24 56H76Q74 82 50 82T24 56Z", BROWN) + path("M34 76Q50 66 66 76Q60 82 50 82T34 76Z", "#F2555A")
         + path("M27 56H73L72 62H28Z", "#fff"))
TEAR = "M0 -12Q9 0 9 6A9 9 0 0 1 -9 6Q-9 0 0 -12Z"

GIFTS = {
    "rose":
        line("M50 50Q46 74 54 96", "#1F8A4C", 6) + path("M51 78Q70 62 80 72Q70 88 51 82Z", "#2FB66A")
        + path("M49 70Q30 58 22 68Q32 82 49 75Z", "#2FB66A")
        + path("M24 28Q20 58 50 60T76 28Q64 20 50 28Q36 20 24 28Z", "#C42540")
        + path("M30 22Q28 46 50 50T70 22Q60 6 50 8T30 22Z", "#F2555A") + line("M50 18Q60 20 58 28T44 32Q38 26 42 20", "#FF9C95", 4.5),
    "heart":
        heart(50, 56, 1.98, "#A81E38") + heart(50, 51, 1.98, "#F2555A") + line("M20 40Q20 26 32 24", "#FFB0A8", 6),
    "kiss":
        path("M8 48Q24 30 38 28Q46 26 50 32Q54 26 62 28Q76 30 92 48Q74 76 50 76T8 48Z", "#C42540")
        + path("M8 46Q24 28 38 25Q46 23 50 29Q54 23 62 25Q76 28 92 46Q70 42 50 46Q30 42 8 46Z", "#F2555A")
        + path("M20 47Q50 40 80 47Q50 62 20 47Z", "#6B1226") + path("M30 45Q50 42 70 45L68 49Q50 46 32 49Z", "#fff")
        + line("M36 66Q50 71 62 66", "#FF9C95", 4),
    "cake":
        path("M10 58H90V82A8 8 0 0 1 82 90H18A8 8 0 0 1 10 82Z", "#C98546")
        + path("M10 48H90V66Q84 76 77 66Q70 78 63 66Q56 76 50 66Q44 76 37 66Q30 78 23 66Q16 76 10 66Z", "#FF9CB8")
        + box(10, 42, 80, 16, 8, "#FFC3D3")
        + box(46, 18, 8, 26, 3, "#5567E6") + path("M50 2Q58 10 54 17H46Q42 10 50 2Z", "#FFC53D") + oval(28, 44, 6, 6, "#F2555A")
        + oval(72, 44, 6, 6, "#F2555A"),
    "iceCream":
        path("M28 48H72L50 98Z", "#D98E45") + line("M36 52L56 82M64 52L44 82", "#B36A28", 3) + oval(36, 36, 19, 18, "#FFF0D0")
        + oval(64, 36, 19, 18, "#8FD9B8") + oval(50, 22, 20, 19, "#FF9CB8") + oval(50, 4, 5, 4, "#F2555A")
        + path("M24 46Q50 58 76 46V52Q50 64 24 52Z", "#F5B56E"),
    "balloon":
        line("M50 74Q42 84 52 92T48 99", "#8C86B8", 3.5) + path("M42 78H58L50 68Z", "#A81E38")
        + path("M50 4C72 4 82 20 82 36C82 56 62 72 50 72S18 56 18 36C18 20 28 4 50 4Z", "#F2555A")
        + line("M30 36Q30 20 42 16", "#FFB0A8", 6),
    "teddy":
        "".join(oval(x, y, 14, 14, "#8A5A3C") + oval(x, y, 7, 7, "#E0B088") for x, y in ((24, 18), (76, 18)))
        + oval(50, 78, 27, 22, "#8A5A3C") + oval(50, 82, 16, 14, "#E0B088") + oval(22, 72, 10, 13, "#A9714D", 30)
        + oval(78, 72, 10, 13, "#A9714D", -30)
        + oval(50, 38, 33, 29, "#A9714D") + oval(50, 50, 14, 10, "#F0CDA8") + oval(50, 46, 5, 3.5, "#4A2A1C") + eyes(34, 1.2)
        + heart(50, 80, .42, "#F2555A"),
    "thumbUp":
        box(6, 46, 20, 46, 7, "#35409C") + box(6, 43, 20, 46, 7, "#5567E6")
        + path("M30 48L46 14Q48 5 56 6Q66 10 62 24L59 38H82Q92 40 91 48L85 80Q82 90 72 90H42Q30 88 30 78Z", "#E09A1C")
        + path("M30 45L46 11Q48 2 56 3Q66 7 62 21L59 35H82Q92 37 91 45L85 77Q82 87 72 87H42Q30 85 30 75Z", "#FFD262")
        + line("M70 51H86M68 66H83", "#E09A1C", 4),
    "trophy":
        line("M24 18H10Q8 42 30 46M76 18H90Q92 42 70 46", "#E09A1C", 7) + path("M22 8H78V34Q76 62 50 62T22 34Z", "#FFC53D")
        + path("M30 8H42V58Q30 50 30 34Z", "#FFE596") + path("M44 60H56L60 80H40Z", "#E09A1C") + box(26, 78, 48, 16, 6, "#7A3412")
        + use("i-star", 35, 16, .63),
    "crown": use("crown", 5, 16, .9),
    "tea":
        line("M36 8Q30 16 36 24M50 4Q44 14 50 24M64 8Q58 16 64 24", "#E6E1F7", 5) + line("M74 48Q94 46 90 62T70 74", "#E9724C", 8)
        + path("M16 34H78L72 84Q70 92 62 92H32Q24 92 22 84Z", "#E9724C") + path("M16 34H78L77 44H17Z", "#B8702E")
        + path("M21 62H74L73 72H22Z", "#FFE3BF"),
    "samosa":
        path("M50 10Q56 8 60 16L92 76Q94 88 82 88H18Q6 88 8 76L40 16Q44 8 50 10Z", "#B8702E")
        + path("M50 8Q56 6 60 14L92 72Q94 83 82 83H18Q6 83 8 72L40 14Q44 6 50 8Z", "#F0AE4E")
        + line("M28 70Q50 58 72 70M38 50Q50 44 62 50", "#C9822E", 4)
        + line("M14 76Q20 70 26 76T38 76T50 76T62 76T74 76T86 76", "#FFD98A", 4),
    "mango":
        path("M54 14C84 14 94 40 84 64C74 88 44 96 26 82C8 66 14 38 30 24C38 17 46 14 54 14Z", "#E5852A")
        + path("M54 11C84 11 93 36 83 60C73 84 44 91 27 78C10 63 15 36 31 22C38 15 46 11 54 11Z", "#FFC23D")
        + oval(70, 52, 12, 20, "#FF9D5C", 18)
        + line("M52 12Q52 4 56 2", BROWN, 5) + path("M56 8Q70 -4 84 6Q74 18 56 10Z", "#2FB66A"),
    "tomato":
        oval(50, 58, 42, 37, "#A81E38") + oval(50, 54, 42, 37, "#F2453F") + line("M18 52Q20 36 32 30", "#FFA094", 6)
        + path("M50 24L34 14L38 26L22 28L40 34L50 44L58 34L78 28L62 25L66 12Z", "#2FB66A") + line("M50 24V10", "#1F8A4C", 6),
    "egg":
        path("M6 66Q2 44 22 40Q24 20 46 26Q64 12 78 28Q98 34 92 56Q98 78 74 80Q58 96 40 84Q14 90 6 66Z", "#D5CFE6")
        + path("M6 62Q2 40 22 36Q24 16 46 22Q64 8 78 24Q98 30 92 52Q98 74 74 76Q58 92 40 80Q14 86 6 62Z", "#fff")
        + oval(50, 52, 21, 20, "#E89A1C") + oval(50, 50, 21, 20, "#FFC53D") + oval(43, 43, 6, 4, "#FFE99A", -30),
    "bananaSkin":
        path("M44 24Q46 10 56 10L60 26Q76 48 94 62Q92 74 80 72Q62 64 54 50Q52 74 56 88Q48 96 40 88Q36 70 40 50Q30 66 10 74Q2 66 8 58Q32 46 44 24Z",
             "#E0A312") + path("M44 22Q46 8 56 8L60 24Q76 46 94 60Q78 62 54 44Q50 60 48 90Q36 70 42 46Q30 58 8 56Q32 44 44 22Z",
                               "#FFDD45") + path("M46 8H56L57 15H45Z", BROWN),
    "slipper":
        '<g transform="rotate(28 50 50)">'
        + path("M50 2C70 2 76 20 72 40C69 56 72 70 70 82Q66 98 50 98T30 82C28 70 31 56 28 40C24 20 30 2 50 2Z", "#0F74BF")
        + path("M50 2C68 2 73 20 69 38C66 54 69 68 67 80Q63 94 50 94T33 80C31 68 34 54 31 38C27 20 32 2 50 2Z", "#4FC1FF")
        + line("M50 20Q34 32 32 54M50 20Q66 32 68 54", "#F2555A", 8) + "</g>",
    "waterBalloon":
        path("M44 12H56L60 2H40Z", "#0F5FA8")
        + path("M50 10C62 14 88 36 86 62C84 84 68 94 50 94S16 84 14 62C12 36 38 14 50 10Z", "#1E86D8")
        + path("M50 10C62 14 86 36 84 60C82 80 66 89 50 89S18 80 16 60C14 36 38 14 50 10Z", "#5CC8FF")
        + line("M28 58Q28 42 38 34", "#CFF1FF", 7) + line("M66 80Q74 74 76 66", "#A5E3FF", 4),
    "bomb":
        line("M66 24Q74 8 88 14", "#C98546", 6) + path("M90 4L93 12L100 14L93 18L90 26L87 18L80 14L87 12Z", "#FFC53D")
        + '<g transform="rotate(40 46 56)">' + box(34, 10, 24, 16, 4, "#4A4373") + "</g>" + oval(46, 58, 38, 37, "#171238")
        + oval(46, 56, 38, 36, "#3B3273") + line("M18 52Q20 36 32 30", "#8C86B8", 6) + eyes(58, 1.4, 46),
    "snowball":
        oval(50, 55, 41, 40, "#9FC3E8") + oval(50, 51, 41, 40, "#EAF5FF") + path("M14 68Q50 96 86 68Q74 91 50 91T14 68Z", "#C5DEF5")
        + "".join(oval(x, y, 4, 3, "#C5DEF5") for x, y in ((34, 34), (62, 28), (70, 52), (42, 60), (24, 54))),
    "laughing":
        face(LAUGH + line("M22 44Q30 32 38 44M62 44Q70 32 78 44", BROWN, 6)
             + f'<g fill="#5CC8FF"><path transform="translate(10 56) rotate(40)" d="{TEAR}"/><path transform="translate(90 56) rotate(-40)" d="{TEAR}"/></g>'),
    "crying":
        face(eyes(40, 1.5) + line("M34 74Q50 58 66 74", BROWN) + line("M22 26L36 20M78 26L64 20", BROWN, 4.5)
             + path("M30 52H42V80Q36 90 30 80Z", "#5CC8FF") + path("M58 52H70V80Q64 90 58 80Z", "#5CC8FF")),
    "angry":
        face(eyes(46, 1.5) + line("M20 26L42 36M80 26L58 36", "#6B1226", 7) + line("M34 74Q50 62 66 74", "#6B1226"), "#F5624F",
             "#A81E38", "#FFA094"),
    "cool":
        face(path("M8 34H92L88 42Q84 62 68 60Q54 58 50 44Q46 58 32 60Q16 62 12 42Z", INK)
             + line("M20 42L30 52M62 42L72 52", "#8C86B8", 4) + line("M36 70Q54 80 68 66", BROWN)),
    "asleep":
        face(line("M20 46Q30 54 40 46M60 46Q70 54 80 46", BROWN, 5.5) + oval(50, 70, 8, 7, BROWN))
        + text(76, 26, 30, "Z", "#5567E6", "") + text(92, 14, 20, "z", "#5567E6", ""),
    "inLove":
        face(heart(31, 42, .62, "#F2555A") + heart(69, 42, .62, "#F2555A") + LAUGH.replace("#F2555A", "#FF8A94")),
    "surprised":
        face(eyes(40, 1.8) + oval(50, 74, 10, 12, BROWN) + line("M20 18Q28 10 38 14M80 18Q72 10 62 14", BROWN, 4.5)),
    "party":
        path("M30 34L66 70L14 90Q6 92 8 84Z", "#5567E6") + path("M24 52L48 76L36 81L19 64Z", "#FFC53D")
        + oval(48, 52, 8, 25, "#35409C", -45) + line("M56 40Q52 24 64 14M66 50Q78 40 92 46", "#F2555A", 6)
        + use("s3", 80, 22, .4, more='fill="#FFC53D"') + use("s2", 40, 16, .26, more='fill="#2FB66A"')
        + use("s1", 90, 70, .26, more='fill="#B728FF"') + use("s0", 74, 82, .2, more='fill="#26AFFF"'),
    "present":
        box(14, 40, 72, 52, 9, "#7E1AB8") + box(14, 40, 72, 48, 9, "#B728FF") + box(8, 28, 84, 20, 7, "#CB66FF")
        + box(42, 28, 16, 60, 0, "#FFC53D")
        + path("M50 28Q40 2 24 8Q12 20 50 28ZM50 28Q60 2 76 8Q88 20 50 28Z", "none",
               'stroke="#FFC53D" stroke-width="8" stroke-linejoin="round"'),
    "clover":
        line("M52 54Q58 78 48 96", "#1F8A4C", 6)
        + "".join(f'<g transform="rotate({angle} 50 48)">{heart(50, 25, .92, "#1F8A4C")}{heart(50, 24, .8, "#45C97C")}</g>'
                  for angle in (0, 90, 180, 270)),
    "rocket":
        '<g transform="rotate(40 50 50)">' + path("M38 78Q50 110 62 78Z", "#FFC53D")
        + path("M32 52L14 74L32 80ZM68 52L86 74L68 80Z", "#A81E38") + path("M50 -4Q74 20 68 80H32Q26 20 50 -4Z", "#F1EDF8")
        + path("M50 -4Q62 8 67 26H33Q38 8 50 -4Z", "#F2555A") + oval(50, 46, 12, 12, "#5567E6") + oval(50, 46, 7.5, 7.5, "#A5E3FF")
        + "</g>",
    "chilli":
        path("M30 22Q44 14 52 26Q70 70 94 84Q52 96 32 64Q20 44 30 22Z", "#A81E38")
        + path("M30 20Q44 12 52 24Q70 66 92 82Q52 88 33 60Q21 42 30 20Z", "#F2453F") + line("M36 36Q40 56 54 68", "#FFA094", 5)
        + path("M26 24Q30 10 42 12Q54 14 54 26Q40 18 26 24Z", "#2FB66A") + line("M40 14Q34 6 24 6", "#1F8A4C", 6),
}

FLIGHTS = {
    "toss": {"rotate": turn((0, -14, "both"), (12, 14, "both"), (24, -14))},
    "spin": {"rotate": turn((0, 0), (24, 360))},
    "beat": {"scale": size((0, 1, 1, "both"), (6, 1.2, 1.2, "both"), (12, 1, 1, "both"), (18, 1.2, 1.2, "both"), (24, 1, 1))},
    "hop": {"translate": shift((0, 0, 0, "out"), (12, 0, -18, "in"), (24, 0, 0)),
            "scale": size((0, 1.08, .9), (4, .96, 1.05), (20, .96, 1.05), (24, 1.08, .9))},
}
SPINNING = {14, 15, 16, 17, 20}  # thrown things
BEATING = {2, 3, 26, 27}


def draw(art):
    """The icons of the gift list."""
    for number, gift in enumerate(GIFTS.values(), 1):
        art.draw(f"IconEmoji_{number}", 100, 104, gift, origin=(0, -2))


def drawFlight(art):
    flight = Skeleton(art, "emoji/biaoqing")
    names = [f"gift{number}" for number in range(1, len(GIFTS) + 1)]
    flight.bone("gift")
    for name, gift in zip(names, GIFTS.values()):
        flight.picture(name, 168, 168, f'<g transform="translate(-80 -80) scale(1.6)">{gift}</g>')
    flight.slot("gift", names)
    for number, name in enumerate(names, 1):
        way = "spin" if number in SPINNING else "beat" if number in BEATING else "hop" if 21 <= number <= 28 else "toss"
        flight.animation(f"wait_{number}", 24, {"gift": name}, {"gift": FLIGHTS[way]})
    flight.save()
