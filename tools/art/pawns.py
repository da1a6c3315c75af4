"""The pawns on the board: "wait_%d_1" may move, 2 moving, 3 idle, 4 can be captured."""
from drawing import INK
from kit import PAWNS, pawn
from skeleton import Skeleton, shift, size, turn

FOOT = 37  # from the middle of a pawn, 62 x 80, down to its foot


def eyes(white, pupil):
    return (f'<g fill="#fff"><ellipse cx="-8" rx="{white}" ry="{white + 1}"/><ellipse cx="8" rx="{white}" ry="{white + 1}"/></g>'
            f'<g fill="{INK}"><circle cx="-6.6" cy=".8" r="{pupil}"/><circle cx="9.4" cy=".8" r="{pupil}"/></g>')


def figure(art, path):
    toy = Skeleton(art, path)
    names = [f"pawn{colour}" for colour in range(6)]
    rings = [f"ring{colour}" for colour in range(6)]
    toy.picture("shadow", 56, 20, '<ellipse rx="27" ry="9" fill="#120D33" opacity=".25"/>')
    for colour, (dark, shade, *_) in enumerate(PAWNS):
        toy.picture(rings[colour], 70, 34, f'<ellipse rx="31" ry="13" fill="#fff" stroke="{shade}" stroke-width="6"/>')
        toy.picture(names[colour], 62, 80, f'<g transform="translate(-31 {-40 - FOOT})">{pawn(colour, None)}</g>', 40 + FOOT)
    toy.picture("eyes", 32, 18, eyes(6, 3.7))
    toy.picture("afraid", 36, 20, eyes(7.4, 2.6))
    toy.picture("arrow", 36, 36, f'<path d="M0 15L-14 0H-6V-14H6V0H14Z" fill="#fff" stroke="{INK}" stroke-width="4" stroke-linejoin="round"/>')
    toy.picture("drop", 12, 16, '<path d="M0 -7Q5 0 5 3A5 5 0 0 1 -5 3Q-5 0 0 -7Z" fill="#9BE4FF" stroke="#2E86C8" stroke-width="1.5"/>')

    toy.bone("ground", y=FOOT - 3)
    toy.bone("ring", parent="ground")
    toy.bone("body", y=3, parent="ground")
    toy.bone("face", y=-48, parent="body")
    toy.bone("arrow", y=-66)
    toy.bone("drop", x=24, y=-34)
    toy.slot("shadow", ["shadow"], "ground")
    toy.slot("ring", rings)
    toy.slot("body", names)
    toy.slot("eyes", ["eyes", "afraid"], "face")
    toy.slot("drop", ["drop"])
    toy.slot("arrow", ["arrow"])

    for colour, (*_, look) in enumerate(PAWNS):
        seat, body = colour + 1, {"shadow": "shadow", "body": names[colour], "eyes": "eyes"}
        toy.animation(f"wait_{seat}_1", 24, {**body, "ring": rings[colour], "arrow": "arrow"}, {
            "body": {"translate": shift((0, 0, 0), (4, 0, 0, "out"), (10, 0, -13, "in"), (16, 0, 0), (24, 0, 0)),
                     "scale": size((0, 1, 1), (4, 1.08, .9, "out"), (10, .96, 1.05, "in"), (16, 1.09, .9, "out"), (20, .98, 1.02),
                                   (24, 1, 1))},
            "ring": {"scale": size((0, 1, 1, "both"), (10, .86, .86, "both"), (24, 1, 1))},
            "face": {"translate": shift((0, 0, look))},
            "arrow": {"translate": shift((0, 0, 0, "both"), (12, 0, -8, "both"), (24, 0, 0))}})
        toy.animation(f"wait_{seat}_2", 8, body, {
            "body": {"rotate": turn((0, -4, "both"), (4, 4, "both"), (8, -4)),
                     "scale": size((0, 1.04, .95, "both"), (4, .97, 1.05, "both"), (8, 1.04, .95))},
            "face": {"translate": shift((0, 1, look - 1))}})
        blink, rest = 40 + 9 * colour, 110 + 6 * colour  # each colour in its own time
        toy.animation(f"wait_{seat}_3", rest, body, {
            "body": {"scale": size((0, 1, 1, "both"), (28, 1.02, .98, "both"), (55, 1, 1, "both"), (83, 1.02, .98, "both"),
                                   (rest, 1, 1))},
            "face": {"translate": shift((0, 0, look)),
                     "scale": size((0, 1, 1), (blink, 1, 1), (blink + 2, 1, .1), (blink + 4, 1, 1), (rest, 1, 1))}})
        toy.animation(f"wait_{seat}_4", 24, {**body, "eyes": "afraid", "drop": "drop"}, {
            "body": {"translate": shift(*((time, (-1.5, 1.5)[time // 2 % 2], 0) for time in range(0, 25, 2)))},
            "face": {"translate": shift((0, 0, look))},
            "drop": {"translate": shift((0, 0, 0, "in"), (20, 2, 26), (24, 2, 26))}},
            {"drop": [(0, 0), (4, 100), (14, 100), (20, 0), (24, 0)]})
    toy.save()


def draw(art):
    for skin in ("qizi", "qizi_2", "qizi_3"):
        figure(art, f"chessman/{skin}")
