"""Sheet Trims: frames round the avatars, and their badges.

A frame is named by kind, group and number: 20304 is an achievement frame, group 3, grade 4. The head, 100 x 100, sits in
the middle of every picture.
"""
from drawing import both, text, use
from flags import star

SIDE = 148
HOLE = "M24 4A20 20 0 0 0 4 24V76A20 20 0 0 0 24 96H76A20 20 0 0 0 96 76V24A20 20 0 0 0 76 4Z"

# by grade: lip, face, light, jewel
GRADES = [("#8A5226", "#D08A52", "#F6C79B", "#F6E3C8"), ("#7D86AE", "#C9D0E8", "#FFFFFF", "#5CC8FF"),
          ("#C47C0C", "#FFC53D", "#FFEFB5", "#F2555A"),
          ("#0F7A6C", "#3CC9B0", "#B9F7E8", "#FFE08A"), ("#5D1A9E", "#A45CF5", "#E3C8FF", "#FFD262")]
PLAIN = [("#D9BA89", "#FFF6E5", "#FFFFFF", "#FFC53D"), *GRADES[:3], GRADES[4]]
SPECIAL = [("#A81E38", "#F2555A", "#FFB0A8", "#FFE08A"), ("#0B5796", "#26AFFF", "#A2E1FF", "#fff"),
           ("#B8326E", "#FF7FB0", "#FFC9DE", "#fff"), ("#1B2055", "#4A55B5", "#97A3F5", "#FFE08A")]
FESTIVE = [("#14603A", "#2FA865", "#A4F2C0", "#F2555A"), ("#A01F30", "#E5404F", "#FFB0A8", "#fff"),
           ("#2C6FA8", "#8FD0F5", "#FFFFFF", "#fff"), ("#7A3F14", "#C9793A", "#F3CF96", "#F2555A")]
RICH = [("#C47C0C", "#FFC53D", "#FFEFB5", "#5567E6"), ("#7A4B00", "#E8A51E", "#FFE08A", "#F2555A")]

# strokes of the twelve signs, 40 x 40, Aries first
SIGNS = ["M20 36V16Q18 4 9 6Q3 10 8 17M20 16Q22 4 31 6Q37 10 32 17", "M6 5Q10 15 20 15T34 5M20 15A10.5 10.5 0 1 1 19.9 15Z",
         "M7 6Q20 12 33 6M7 35Q20 29 33 35M14 9V32M26 9V32",
         "M34 13Q20 3 8 12A5 5 0 1 0 14 17M6 27Q20 37 32 28A5 5 0 1 0 26 23",
         "M13 26A5.5 5.5 0 1 1 13 17Q6 5 18 4Q30 6 25 20Q20 34 28 35Q33 35 34 30",
         "M5 7Q10 7 10 13V30M10 13Q15 3 18 13V30M18 13Q23 3 26 13V28Q27 36 34 36M26 18Q36 12 34 22Q32 30 22 35",
         "M5 34H35M5 26H14Q7 16 14 9Q20 5 26 9Q33 16 26 26H35",
         "M5 7Q10 7 10 13V30M10 13Q15 3 18 13V30M18 13Q23 3 26 13V28Q27 35 35 33M31 28L36 33L31 38",
         "M7 34L33 7M20 7H33V20M10 18L22 30",
         "M6 7Q12 7 13 14V28M13 14Q19 3 22 14V26Q22 36 14 36M22 24A6.5 6.5 0 1 1 27 32Q22 31 22 24",
         "M5 16L12 10L17 16L24 10L29 16L35 10M5 29L12 23L17 29L24 23L29 29L35 23", "M9 5Q18 20 9 35M31 5Q22 20 31 35M8 20H32"]


def band(colour, reach, lip=0):
    """Round the head, as far out as `reach`, and lower down by a lip."""
    near, far, corner, low = -reach, 100 + reach, 22 + reach, 78 + lip
    return (f'<path d="M22 {near}H78A{corner} {corner} 0 0 1 {far} 22V{low}A{corner} {corner} 0 0 1 78 {far + lip}'
            f'H22A{corner} {corner} 0 0 1 {near} {low}V22A{corner} {corner} 0 0 1 22 {near}Z{HOLE}" fill="{colour}" fill-rule="evenodd"/>')


def ring(colours):
    dark, full, light, _ = colours  # further out than the plain frame, which lies below: its edge would be a pale line
    return (band(dark, 10, 5) + band(full, 7)
            + f'<path d="M-1 50V24A25 25 0 0 1 24 -1H50" fill="none" stroke="{light}" stroke-width="4" stroke-linecap="round"/>')


def gem(x, y, size, colours):
    dark, _, light, jewel = colours
    return (f'<path d="M{x} {y - size + 2}L{x + size} {y + 2}L{x} {y + size + 2}L{x - size} {y + 2}Z" fill="{dark}" stroke="{dark}" stroke-width="5" stroke-linejoin="round"/>'
            f'<path d="M{x} {y - size}L{x + size} {y}L{x} {y + size}L{x - size} {y}Z" fill="{jewel}" stroke="{light}" stroke-width="2.5" stroke-linejoin="round"/>')


def wings(colours):
    dark, full, light, _ = colours
    half = (f'<path d="M-4 74Q-24 66 -22 42Q-14 50 -8 48Q-20 36 -16 20Q-8 32 -2 34V74Z" fill="{full}" stroke="{dark}" stroke-width="4" stroke-linejoin="round"/>'
            f'<path d="M-8 62Q-14 58 -16 52" stroke="{light}" stroke-width="3" fill="none" stroke-linecap="round"/>')
    return both(half)


def crown(scale=.5):
    return use("crown", 50 - 50 * scale, -20, scale)


def seal(colours, body):
    """A little plate below, for what the frame was won with."""
    dark, full, light, _ = colours
    return (f'<circle cx="50" cy="109" r="16" fill="{dark}"/><circle cx="50" cy="106" r="16" fill="{light}"/><circle cx="50" cy="106.5" r="13.5" fill="{full}"/>'
            f'<g transform="translate(40 96) scale(.42)">{body}</g>')


def bow(colour, dark):
    return (f'<path d="M50 -4Q34 -22 26 -12Q22 2 50 -4Q66 -22 74 -12Q78 2 50 -4Z" fill="{colour}" stroke="{dark}" stroke-width="3.5" stroke-linejoin="round"/>'
            f'<circle cx="50" cy="-5" r="6" fill="{colour}" stroke="{dark}" stroke-width="3.5"/>')


# the mark of each achievement group, in the order of the achievement types
GROUPS = ["clock", "robot", "phone", "language", "buddies", "robot", "phone", "language", "buddies", "again", "video", "dice",
          "star", "gift", "crown"]


def achievement(group, grade):
    colours = GRADES[grade - 1]
    return ((wings(colours) if grade >= 4 else "") + ring(colours)
            + (crown(.4) if grade == 5 else gem(50, -3, 6 + grade, colours) if grade > 1 else "")
            + seal(colours, use(f"i-{GROUPS[group - 1]}")))


def frames():
    for level, colours in enumerate(PLAIN, 1):
        yield 10000 + level, ring(colours) + "".join(star(50 + 17 * (i - (level - 2) / 2), -1, 9, colours[3])
                                                     for i in range(level - 1))
    for group in range(1, 16):
        for grade in range(1, 6):
            yield 20000 + 100 * group + grade, achievement(group, grade)
    tops = [use("flame", 36, -22, .6), gem(50, -4, 12, SPECIAL[1]) + gem(26, -1, 7, SPECIAL[1]) + gem(74, -1, 7, SPECIAL[1]),
            bow("#FF7FB0", "#B8326E"), star(50, -6, 17, "#FFE08A") + star(24, -2, 9, "#fff") + star(76, -2, 9, "#fff")]
    for number, (colours, top) in enumerate(zip(SPECIAL, tops), 1):
        yield 30000 + number, ring(colours) + top
    tops = [bow("#F2555A", "#A01F30"),
            '<g transform="translate(11 1) scale(.78)"><path d="M20 0Q30 -36 62 -26Q86 -18 86 4Q76 -8 70 0Z" fill="#F2555A" stroke="#A01F30" stroke-width="4"/><rect x="12" y="-7" width="64" height="15" rx="7.5" fill="#fff"/><circle cx="86" cy="7" r="8" fill="#fff"/></g>',
            "".join(star(x, y, r, "#fff", 6, 0, .3) for x, y,
                    r in ((50, -6, 16), (20, 0, 10), (80, 0, 10), (-2, 60, 9), (102, 60, 9))), use("gingerbread", 34, -23, .33)]
    for number, (colours, top) in enumerate(zip(FESTIVE, tops), 23):
        yield 30000 + number, ring(colours) + top
    for number, colours in enumerate(RICH, 1):
        yield 40000 + number, wings(colours) + ring(colours) + crown(.42 + .08 * number)
    for number in range(3, 15):
        yield 40000 + number, ring(("#232B78", "#5567E6", "#AEB9FF", "#FFE08A")) + star(50, -4, 13, "#FFE08A", 8, 0,
            .5) + star(-2, 50, 7, "#fff", 4, 0, .3) + star(102, 50, 7, "#fff", 4, 0, .3)


def badge(colours, body):
    dark, full, light, _ = colours
    return f'<circle cx="22" cy="25" r="21" fill="{dark}"/><circle cx="22" cy="22" r="21" fill="{light}"/><circle cx="22" cy="22.5" r="18" fill="{full}"/>{body}'


def draw(art):
    for name, body in frames():
        art.draw(f"HeadProt_{name}", SIDE, SIDE, body, origin=(50 - SIDE // 2, 50 - SIDE // 2))
    days = (3, 7, 30, 100, 365)
    for grade, colours in enumerate(GRADES, 1):
        art.draw(f"Date_{grade}", 44, 48, badge(colours, text(22, 30, 24 if grade < 4 else 18, days[grade - 1])))
        art.draw(f"start_{grade}", 88, 24,
                 "".join(star(44 + 17 * (i - (grade - 1) / 2), 13.5, 9.5, "#8F5606")
                         + star(44 + 17 * (i - (grade - 1) / 2), 12, 9.5, "#FFC53D") for i in range(grade)))
        art.draw(f"Achiev_{grade}", 44, 48, badge(colours, use("i-trophy", 10, 10, .5)))
    for number, sign in enumerate(SIGNS, 3):
        art.draw(f"Zodiac_{number}", 44, 48,
                 badge(("#232B78", "#35409C", "#FFE08A", ""),
                       f'<path transform="translate(10 10.5) scale(.6)" d="{sign}" fill="none" stroke="#FFE08A" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/>'))
