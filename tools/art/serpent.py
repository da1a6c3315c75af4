"""The snakes that look at you, and ladders: along any line, for scenes as for boards."""
import math

from drawing import use

# outline, body, bands: never a seat colour
ROSE, PETROL, INDIGO = ("#8F2A55", "#FF8DB4", "#FFD6E3"), ("#0F5560", "#3FB4BE", "#B8ECEC"), ("#39307F", "#8F83E8", "#D6D0FF")


def smooth(points, steps=12):
    """A soft line through the points."""
    line = []
    for i in range(len(points) - 1):
        a, b, c, d = (points[min(max(k, 0), len(points) - 1)] for k in (i - 1, i, i + 1, i + 2))
        for step in range(steps):
            t = step / steps
            line.append(tuple(.5 * (2 * b[k] + (c[k] - a[k]) * t + (2 * a[k] - 5 * b[k] + 4 * c[k] - d[k]) * t * t
                                    + (3 * b[k] - a[k] - 3 * c[k] + d[k]) * t ** 3) for k in (0, 1)))
    return line + [points[-1]]


def edges(line, thick):
    """Left and right edge of a body that gets thin towards its tail."""
    left, right = [], []
    for i, (x, y) in enumerate(line):
        (ax, ay), (bx, by) = line[max(0, i - 1)], line[min(len(line) - 1, i + 1)]
        length = math.hypot(bx - ax, by - ay)
        wide = thick * min(1, 3.4 * (1 - i / (len(line) - 1)) + .12)
        dx, dy = (by - ay) / length * wide, (ax - bx) / length * wide
        left.append(f"{x + dx:.1f} {y + dy:.1f}")
        right.append(f"{x - dx:.1f} {y - dy:.1f}")
    return left, right


def outline(left, right):
    return f'M{"L".join(left + right[::-1])}Z'


def serpent(skin, points, thick, head, mirrored=False, tongue=True):
    """Head first; `head` is its scale."""
    dark, full, light = skin
    line = smooth(points)
    left, right = edges(line, thick)
    body = outline(left, right)
    band = max(3, round(len(line) / 18))
    bands = "".join(outline(left[i:i + band + 1], right[i:i + band + 1]) for i in range(2 * band, len(line) - 2 * band, 3 * band))
    x, y = points[0]
    lick = ('<path d="M-22 6l-11 3m0 0l-7 -4m7 4l-5 6" fill="none" stroke="#F2555A" stroke-width="3.5" stroke-linecap="round"/>'
            if tongue else "")
    return (f'<path d="{body}" fill="{dark}" stroke="{dark}" stroke-width="7" stroke-linejoin="round"/><path d="{body}" fill="{full}"/>'
            f'<path d="{bands}" fill="{light}"/>'
            f'<g transform="translate({x} {y}) scale({-head if mirrored else head} {head})">{lick}'
            f'<ellipse rx="26" ry="22" fill="{dark}"/><ellipse cy="-.5" rx="22.5" ry="18.5" fill="{full}"/>'
            f'<path d="M-17 -8A18 14 0 0 1 4 -16" fill="none" stroke="{light}" stroke-width="3.5" stroke-linecap="round"/>'
            f'<path d="M-14 9q10 7 21 1" fill="none" stroke="{dark}" stroke-width="3" stroke-linecap="round"/>{use("eyes", -1, -6, 1.2)}</g>')


def ladder(foot, top, wide, rungs):
    """`wide` from the middle to a rail."""
    (x0, y0), (x1, y1) = foot, top
    length = math.hypot(x1 - x0, y1 - y0)
    sx, sy = (y1 - y0) / length * wide, (x0 - x1) / length * wide
    steps = "".join(f"M{x0 + (x1 - x0) * at + sx:.1f} {y0 + (y1 - y0) * at + sy:.1f}l{-2 * sx:.1f} {-2 * sy:.1f}"
                    for at in ((i + .7) / (rungs + .4) for i in range(rungs)))
    rails = "".join(f"M{x0 + side * sx:.1f} {y0 + side * sy:.1f}L{x1 + side * sx:.1f} {y1 + side * sy:.1f}" for side in (-1, 1))

    def line(d, colour, width, shift=""):
        return f'<path d="{d}" stroke="{colour}" stroke-width="{width * wide:.1f}" stroke-linecap="round"{shift}/>'

    low = ' transform="translate(0 2)"'
    return (line(steps, "#8F6033", .58, low) + line(rails, "#8F6033", .74, low)
            + line(steps, "#F3CF96", .37) + line(rails, "#E3AE6C", .47) + line(rails, "#FFE3B5", .16, ' transform="translate(-1 -1.5)"'))
