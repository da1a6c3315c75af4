"""The dice of sheet Board: faces, the frames of a throw, rings, and what lies around it."""
import math

from drawing import INK, disc, path, rect, use
from kit import SEATS

FRAMES = 9  # of half a turn; the code shows them again and again
SPOTS = {1: [(0, 0)], 2: [(-1, 1), (1, -1)], 3: [(-1, 1), (0, 0), (1, -1)], 4: [(-1, -1), (1, -1), (-1, 1), (1, 1)]}
SPOTS |= {5: [*SPOTS[4], (0, 0)], 6: [*SPOTS[4], (-1, 0), (1, 0)]}
SIDES = [((0, 0, 1), 1), ((0, 1, 0), 2), ((1, 0, 0), 3), ((-1, 0, 0), 4), ((0, -1, 0), 5), ((0, 0, -1), 6)]


def turned(point, tumble):
    """Rolled forward, then seen a little from the side. x to the right, y down, z towards the eye."""
    x, y, z = point
    for a, b, angle in (("y", "z", tumble), ("x", "z", 34), ("x", "y", -14)):
        sin, cos = math.sin(math.radians(angle)), math.cos(math.radians(angle))
        if (a, b) == ("y", "z"):
            y, z = y * cos - z * sin, y * sin + z * cos
        elif (a, b) == ("x", "z"):
            x, z = x * cos + z * sin, z * cos - x * sin
        else:
            x, y = x * cos - y * sin, x * sin + y * cos
    return x, y, z


def outline(points):
    """The convex hull."""
    def half(points):
        line = []
        for x, y in points:
            while len(line) > 1 and ((line[-1][0] - line[-2][0]) * (y - line[-2][1])
                                     <= (line[-1][1] - line[-2][1]) * (x - line[-2][0])):
                line.pop()
            line.append((x, y))
        return line[:-1]
    points = sorted(points)
    return "M" + "L".join(f"{x:.1f} {y:.1f}" for x, y in half(points) + half(points[::-1])) + "Z"


def flying(tumble):
    """White and greys alone, for code tints it with the seat's colour; the dark edge stays one."""
    core, skin = 25, 18  # half the edge of the cube that the round corners are drawn about, and their radius
    hull = outline([turned((x, y, z), tumble)[:2] for x in (-core, core) for y in (-core, core) for z in (-core, core)])

    def round(d, colour, width):
        return path(d, colour, f'stroke="{colour}" stroke-width="{width}" stroke-linejoin="round"')

    body = round(hull, INK, 2 * skin + 9) + round(hull, "#fff", 2 * skin)
    for normal, points in SIDES:
        x, y, z = turned(normal, tumble)
        if z < .04:
            continue
        along = turned((normal[1], normal[2], normal[0]), tumble)
        across = turned((normal[2], normal[0], normal[1]), tumble)
        light = max(0, -.45 * x - .75 * y + .48 * z)
        gray = int(255 * (.58 + .38 * light))
        matrix = " ".join(f"{n:.3f}" for n in (*along[:2], *across[:2], x * (core + skin), y * (core + skin)))
        spots = "".join(disc(a * 15, b * 18, {1: 13, 6: 7.5}.get(points, 8.5), INK) for a, b in SPOTS[points])
        body += f'<g transform="matrix({matrix})">{rect(-32, -32, 64, 64, 12, f"#{gray:02x}{gray:02x}{min(255, gray + 6):02x}")}{spots}</g>'
    return body


def around(art):
    """What the tint must not reach lies beside the dice."""
    art.draw("Dice_Bed", 104, 108, rect(2, 4, 100, 100, 28, "#29327F") + rect(2, 9, 100, 95, 26, "#3B48B4"))
    art.draw("Dice_Halo", 220, 220, '<defs><radialGradient id="halo"><stop offset=".45" stop-color="#fff" stop-opacity=".6"/>'
             '<stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs><circle cx="110" cy="110" r="110" fill="url(#halo)"/>')
    art.draw("Dice_Call", 136, 140, '<rect x="5" y="5" width="126" height="130" rx="42" fill="none" stroke="#fff" stroke-width="8"/>')
    art.draw("Dice_Shadow", 112, 36, '<defs><radialGradient id="dim"><stop offset=".5" stop-color="#120F38" stop-opacity=".55"/>'
             '<stop offset="1" stop-color="#120F38" stop-opacity="0"/></radialGradient></defs><ellipse cx="56" cy="18" rx="56" ry="18" fill="url(#dim)"/>')
    art.draw("Dice_Shine", 64, 48, '<path d="M8 38A34 34 0 0 1 36 10" fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round"/>'
             + disc(53, 8, 5, "#fff"))
    art.draw("Dice_Swish", 176, 132, '<path d="M16 92A80 80 0 0 1 38 12M160 40A80 80 0 0 1 138 120" fill="none" stroke="#fff" '
             'stroke-width="8" stroke-linecap="round"/>')
    art.draw("Dice_Flash", 96, 96, rect(0, 0, 96, 96, 24, "#fff"))
    art.draw("Dice_Edge", 108, 108, rect(0, 0, 108, 108, 30, INK))
    art.draw("Dice_Dust", 44, 34, disc(24, 20, 13, "#fff") + disc(26, 8, 8, "#fff") + disc(7, 26, 6, "#fff"))
    rays = "".join(f'<path d="M0 -76V-96" transform="rotate({angle})"/>' for angle in (-62, -31, 0, 31, 62))
    art.draw("Dice_Rays", 192, 72, f'<g stroke="#fff" stroke-width="9" stroke-linecap="round">{rays}</g>', origin=(-96, -102))


def draw(art):
    for face in ("1", "2", "3", "4", "5", "6", "1_Red"):  # clear all round, so that edges stay smooth when it tilts
        art.draw(f"Dice_{face}", 100, 100, use(f"die{face[0]}"), origin=(-2, -2))
    for i in range(FRAMES):
        art.draw(f"DiceFrame_0{i + 1}", 136, 136, flying(24 + 180 / FRAMES * i), origin=(-68, -68))
    for colour, (dark, full) in enumerate(SEATS):
        art.draw(f"Dice_Color_{colour}", 104, 108, rect(0, 4, 104, 104, 30, dark) + rect(0, 0, 104, 104, 30, full))
    art.draw("Dice_Pointer", 40, 26,
             f'<path d="M6 23L20 5L34 23Z" fill="#fff" stroke="#fff" stroke-width="6" stroke-linejoin="round"/>')
    around(art)
