"""The pawns on the board, each with an animation for every status and colour, "wait_%d_%d"."""
from drawing import INK, use
from kit import PAWNS, pawn
from skeleton import Skeleton, shift, size, turn

FOOT = 37  # from the middle of a pawn, 62 x 80, down to its foot
HOP = 3.6  # frames, as long as the board takes from square to square


def eyes(white, high, pupil, up=0):
    way = f' transform="translate(0 {-up})"' if up else ""
    return (f'<g fill="#fff"><ellipse cx="-8" rx="{white}" ry="{high}"/><ellipse cx="8" rx="{white}" ry="{high}"/></g>'
            f'<g fill="{INK}"{way}><circle cx="-6.6" cy=".8" r="{pupil}"/><circle cx="9.4" cy=".8" r="{pupil}"/></g>')


def faces(toy):
    toy.picture("eyes", 32, 18, eyes(6, 7, 3.7))
    toy.picture("afraid", 36, 22, eyes(8, 9.5, 2.8))
    toy.picture("fierce", 36, 22, eyes(6.5, 6, 3.5) + f'<path d="M-17 -9L-3 -4M17 -9L3 -4" stroke="{INK}" stroke-width="5" stroke-linecap="round"/>')
    toy.picture("glad", 36, 18, f'<path d="M-14 3Q-8.5 -7 -3 3M3 3Q8.5 -7 14 3" fill="none" stroke="{INK}" stroke-width="4.5" stroke-linecap="round"/>')
    toy.picture("dizzy", 36, 20, '<g fill="#fff"><ellipse cx="-8" rx="7" ry="8"/><ellipse cx="8" rx="7" ry="8"/></g>'
                f'<path d="M-11 -3L-5 3M-5 -3L-11 3M5 -3L11 3M11 -3L5 3" stroke="{INK}" stroke-width="3.4" stroke-linecap="round"/>')


def figure(art, path):
    toy = Skeleton(art, path)
    names = [f"pawn{colour}" for colour in range(6)]
    rings = [f"ring{colour}" for colour in range(6)]
    rims = [f"rim{colour}" for colour in range(6)]
    toy.picture("shadow", 56, 20, '<ellipse rx="27" ry="9" fill="#120D33" opacity=".25"/>')
    for colour, (_, shade, *_, drop, _) in enumerate(PAWNS):
        toy.picture(rings[colour], 72, 36, f'<ellipse rx="32" ry="14" fill="#fff" stroke="{shade}" stroke-width="6"/>')
        toy.picture(names[colour], 62, 80, f'<g transform="translate(-31 {-40 - FOOT})">{pawn(colour, None)}</g>', 40 + FOOT)
        toy.picture(rims[colour], 80, 98, f'<g transform="translate(-31 {-40 - FOOT})" fill="#fff" stroke="#fff" stroke-width="20" '
                    f'stroke-linejoin="round">{use("body")}{use(f"s{colour}", 31, 29 + drop)}</g>', 49 + FOOT)
    faces(toy)
    toy.picture("drop", 12, 16, '<path d="M0 -7Q5 0 5 3A5 5 0 0 1 -5 3Q-5 0 0 -7Z" fill="#9BE4FF" stroke="#2E86C8" stroke-width="1.5"/>')
    toy.picture("stars", 74, 34, '<ellipse rx="29" ry="9" fill="none" stroke="#C47C0C" stroke-width="3" stroke-dasharray="2 8" stroke-linecap="round"/>'
                + "".join(use("s3", x, y, .26, more='fill="#FFC53D" stroke="#C47C0C" stroke-width="9"') for x, y in ((-28, 2), (14, -8), (25, 8))))
    toy.picture("up", 32, 18, eyes(6, 7, 3.7, 3.2))
    toy.picture("tiara", 46, 32, use("tiara"), 26)

    toy.picture("arrow", 36, 36, f'<path d="M0 15L-14 0H-6V-14H6V0H14Z" fill="#fff" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/>')

    toy.bone("ground", y=FOOT - 3)
    toy.bone("ring", parent="ground")
    toy.bone("arrow", y=-66)
    toy.bone("body", y=3, parent="ground")
    toy.bone("face", y=-48, parent="body")
    toy.bone("drop", x=24, y=-34)
    toy.bone("stars", y=-80, parent="body")
    toy.bone("tiara", y=-67, parent="body")
    toy.slot("shadow", ["shadow"], "ground")
    toy.slot("ring", rings)
    toy.slot("rim", rims, "body")
    toy.slot("body", names)
    toy.slot("eyes", ["eyes", "afraid", "fierce", "glad", "dizzy", "up"], "face")
    toy.slot("drop", ["drop"])
    toy.slot("stars", ["stars"])
    toy.slot("tiara", ["tiara"])
    toy.slot("arrow", ["arrow"])
    for colour in range(6):
        moods(toy, colour, {"shadow": "shadow", "body": names[colour], "eyes": "eyes"}, rims[colour], rings[colour])
    toy.save()


def moods(toy, colour, calm, rim, ring):
    look = PAWNS[colour][-1]
    face = {"translate": shift((0, 0, look))}

    def mood(status, frames, show, bones, fades=None, once=False):
        toy.animation(f"wait_{colour + 1}_{status}", frames, {**calm, **show}, {"face": face, **bones}, fades, once)

    def hop(high, *starts):
        """Shifts and sizes of hops that begin at these frames, one after the other."""
        moves, sizes = [], []
        for start in starts:
            moves += [(start, 0, 0, "out"), (start + HOP * .45, 0, -high, "in"), (start + HOP * .9, 0, 0)]
            sizes += [(start, 1.14, .84, "out"), (start + HOP * .3, .93, 1.1), (start + HOP * .8, .95, 1.07)]
        end = starts[-1] + HOP
        return shift(*moves, (end, 0, 0)), size(*sizes, (end, 1.14, .84))

    for status, marks in ((1, {"ring": ring, "arrow": "arrow"}), (10, {"ring": ring}), (11, {})):
        mood(status, 24, marks, {  # may move: on its way, on its base, and if only others may touch it
            "arrow": {"translate": shift((0, 0, 0, "both"), (12, 0, -8, "both"), (24, 0, 0))},
            "body": {"translate": shift((0, 0, 0), (4, 0, 0, "out"), (10, 0, -13, "in"), (16, 0, 0), (24, 0, 0)),
                     "scale": size((0, 1, 1), (4, 1.08, .9, "out"), (10, .96, 1.05, "in"), (16, 1.09, .9, "out"), (20, .98, 1.02), (24, 1, 1))}})
    moves, sizes = hop(24, 0, HOP)
    for status, look in ((2, "eyes"), (16, "fierce")):
        mood(status, 2 * HOP, {"eyes": look}, {  # walks, perhaps upon another
            "body": {"translate": moves, "scale": sizes, "rotate": turn((0, 0), (HOP * .45, -6), (HOP, 0), (HOP * 1.45, 6), (2 * HOP, 0))},
            "ground": {"scale": size((0, 1, 1), (HOP * .45, .94, .94), (HOP, 1, 1), (HOP * 1.45, .94, .94), (2 * HOP, 1, 1))}})

    blink, rest = 40 + 9 * colour, 110 + 6 * colour  # each colour in its own time
    breath = {"scale": size((0, 1, 1, "both"), (28, 1.02, .98, "both"), (55, 1, 1, "both"), (83, 1.02, .98, "both"), (rest, 1, 1))}
    blinking = {**face, "scale": size((0, 1, 1), (blink, 1, 1), (blink + 2, 1, .1), (blink + 4, 1, 1), (rest, 1, 1))}
    mood(3, rest, {}, {"body": breath, "face": blinking})  # stands
    mood(17, rest, {"eyes": "up"}, {"body": breath, "face": blinking})  # looks at what is above
    mood(5, rest, {"rim": rim}, {"body": breath, "face": blinking})  # in a pile
    mood(9, rest, {"rim": rim, "tiara": "tiara"}, {"body": breath, "face": blinking})  # at home

    mood(4, 24, {"eyes": "afraid", "drop": "drop"}, {  # may be captured
        "body": {"translate": shift(*((time, (-1.5, 1.5)[time // 2 % 2], 0) for time in range(0, 25, 2)))},
        "drop": {"translate": shift((0, 0, 0, "in"), (20, 2, 26), (24, 2, 26))}},
        {"drop": [(0, 0), (4, 100), (14, 100), (20, 0), (24, 0)]})
    mood(6, 4, {"eyes": "afraid"}, {  # runs for its life
        "body": {"translate": shift((0, 0, -9, "both"), (2, 0, -15, "both"), (4, 0, -9)), "rotate": turn((0, -20, "both"), (2, 16, "both"), (4, -20)),
                 "scale": size((0, .92, 1.1), (4, .92, 1.1))}})
    mood(7, 26, {"eyes": "dizzy", "stars": "stars"}, {  # is back in its base
        "body": {"scale": size((0, 1.3, .62, "out"), (3, .9, 1.14, "both"), (6, 1.05, .95, "both"), (9, 1, 1), (26, 1, 1)),
                 "rotate": turn((0, 0), (5, -8, "both"), (11, 8, "both"), (17, -7, "both"), (22, 5, "both"), (26, 0))},
        "stars": {"scale": size((0, .2, .2), (4, .2, .2, "out"), (7, 1, 1), (8, -1, 1), (12, -1, 1), (13, 1, 1), (17, 1, 1), (18, -1, 1), (26, -1, 1))}},
        {"stars": [(0, 0), (4, 0), (6, 100), (22, 100), (26, 0)]}, once=True)
    moves, sizes = hop(22, 2, 2 + 1.7 * HOP, 2 + 3.4 * HOP)
    mood(8, 26, {"eyes": "glad"}, {  # cheers
        "body": {"translate": moves, "scale": [*size((0, 1.28, .68)), *sizes, *size((20, .96, 1.05), (23, 1, 1))],
                 "rotate": turn((0, 0), (4, 8, "both"), (10, -8, "both"), (16, 8, "both"), (21, 0))}}, once=True)

    for number, before in enumerate((2, 3, 0, 1)):  # hops into its base once the board lies there, the near ones first
        start = 11 + 2.6 * before
        land = start + 6
        mood(12 + number, land + 7, {}, {
            "body": {"translate": shift((0, 0, -120), (start, 0, -120, "in"), (land, 0, 0), (land + 1.5, 0, 0, "out"), (land + 3.5, 0, -10, "in"), (land + 5.5, 0, 0), (land + 7, 0, 0)),
                     "scale": size((0, .9, 1.14), (land, .9, 1.14), (land + 1, 1.26, .72, "out"), (land + 3.5, .95, 1.08), (land + 5.5, 1.08, .92), (land + 7, 1, 1))}},
            {slot: [(0, 0), (start, 0), (start + 1.5, 100), (land + 7, 100)] for slot in ("shadow", "body", "eyes")}, once=True)


def draw(art):
    for skin in ("qizi", "qizi_2", "qizi_3"):
        figure(art, f"chessman/{skin}")
