"""The dice of sheet Board: faces, the frames of a roll, rings."""
from drawing import INK, disc, rect, use
from kit import SEATS

FACES = (5, 3, 6, 2, 4, 1, 3, 6, 5, 2)


def rolling(phase, upper, lower, turn):
    """A dice between two faces: one goes over the top while the next comes up from below."""
    share = .3 + .4 * phase
    return (f'<g transform="rotate({turn} 56 56)"><clipPath id="dice"><rect x="8" y="8" width="96" height="96" rx="26"/></clipPath>'
            f'{rect(8, 8, 96, 96, 26, "#FFF3DC")}<g clip-path="url(#dice)">'
            f'<g transform="translate(8 8) scale(1 {share:.2f})">{rect(0, 0, 96, 96, 0, "#fff")}{pips(upper)}</g>'
            f'<g transform="translate(8 {8 + 96 * share:.1f}) scale(1 {1 - share:.2f})">{rect(0, 0, 96, 96, 0, "#F6DFB8")}{pips(lower)}</g></g></g>')


def pips(points):
    spots = {1: [(48, 48)], 2: [(27, 69), (69, 27)], 3: [(27, 69), (48, 48), (69, 27)]}.get(points) or (
        [(x, y) for y in (27, 69) for x in (27, 69)] + ([(48, 48)] if points == 5 else [])
        + ([(27, 48), (69, 48)] if points == 6 else []))
    return "".join(disc(x, y, 10 if points > 1 else 15, INK if points > 1 else "#F2555A") for x, y in spots)


def draw(art):
    for points in range(1, 7):
        art.draw(f"Dice_{points}", 96, 96, use(f"die{points}"))
    art.draw("Dice_1_Red", 96, 96, use("die1"))
    for i in range(9):
        art.draw(f"DiceFrame_0{i + 1}", 112, 112, rolling(i % 3 / 2, FACES[i], FACES[i + 1], (i * 50) % 360 - 20))
    for colour, (dark, full) in enumerate(SEATS):
        art.draw(f"Dice_Color_{colour}", 104, 108, rect(0, 4, 104, 104, 30, dark) + rect(0, 0, 104, 104, 30, full))
    art.draw("Dice_Pointer", 40, 26,
             f'<path d="M6 23L20 5L34 23Z" fill="#fff" stroke="#fff" stroke-width="6" stroke-linejoin="round"/>')
