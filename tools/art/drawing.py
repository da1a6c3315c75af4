"""Pictures as text: a body of SVG, completed with the shared parts that it refers to."""
import math
import re
from pathlib import Path
from xml.etree import ElementTree

SVG = "http://www.w3.org/2000/svg"
ElementTree.register_namespace("", SVG)
INK = "#2B2350"
FONT = """font-family="'Baloo 2','Baloo Bhai 2','Baloo Thambi 2'" font-weight="800\""""


def _readParts():
    parts = {}
    for node in ElementTree.parse(Path(__file__).with_name("parts.svg")).getroot():
        node.tail = None
        text = ElementTree.tostring(node, encoding="unicode").replace(f' xmlns="{SVG}"', "")
        parts[node.get("id")] = re.sub(r">\s+<", "><", text)
    return parts


PARTS = _readParts()


def _partsOf(body):
    """The parts that a text refers to, each after those that it needs itself."""
    found = {}

    def visit(text):
        for name in re.findall(r'(?:href="#|url\(#)([\w-]+)', text):
            if name in PARTS and name not in found:
                visit(PARTS[name])
                found[name] = PARTS[name]

    visit(body)
    return "".join(found.values())


def number(value):
    return f"{value:.2f}".rstrip("0").rstrip(".") if isinstance(value, float) else str(value)


class Art:
    """Writes the pictures below one folder."""

    def __init__(self, folder):
        self.folder = Path(folder)

    def draw(self, name, width, height, body, insets=None, origin=(0, 0)):
        """`origin` is the point of the drawing that lies in the upper left corner."""
        box = " ".join(number(n) for n in (*origin, width, height))
        stretch = f' data-insets="{" ".join(number(n) for n in insets)}"' if insets else ""
        parts = _partsOf(body)
        defs = f"<defs>{parts}</defs>\n" if parts else ""
        self.write(f"{name}.svg",
                   f'<svg xmlns="{SVG}" width="{number(width)}" height="{number(height)}" viewBox="{box}"{stretch}>\n'
                   f"{defs}{body.strip()}\n</svg>\n")

    def write(self, name, text):
        path = self.folder / name
        path.parent.mkdir(parents=True, exist_ok=True)
        if not path.exists() or path.read_text() != text:
            path.write_text(text)


def use(part, x=0, y=0, scale=1, turn=0, more=""):
    """A shared part, its own origin moved to (x, y)."""
    steps = f"translate({number(x)} {number(y)})" if x or y else ""
    steps += f" rotate({number(turn)})" if turn else ""
    steps += f" scale({number(scale)})" if scale != 1 else ""
    where = f' transform="{steps.strip()}"' if steps else ""
    return f'<use href="#{part}"{where}{" " + more if more else ""}/>'


def icon(name, x=0, y=0, scale=1):
    """A white icon, 48 x 48, with the shade that sets it off from its ground."""
    return use(f"i-{name}", x, y, scale, more='filter="url(#shade)"')


def rect(x, y, width, height, radius, fill, more=""):
    return (f'<rect x="{number(x)}" y="{number(y)}" width="{number(width)}" height="{number(height)}" '
            f'rx="{number(radius)}" fill="{fill}"{" " + more if more else ""}/>')


def path(d, fill, more=""):
    return f'<path d="{d}" fill="{fill}"{" " + more if more else ""}/>'


def line(d, colour, width=5):
    return f'<path d="{d}" fill="none" stroke="{colour}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def disc(x, y, radius, colour):
    return f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{colour}"/>'


def oval(x, y, rx, ry, fill, angle=0):
    turned = f' transform="rotate({angle} {x} {y})"' if angle else ""
    return f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="{fill}"{turned}/>'


def both(half):
    """The left half, and the same mirrored."""
    return f'{half}<g transform="matrix(-1 0 0 1 100 0)">{half}</g>'


def text(x, y, size, words, fill="#fff", more='filter="url(#shade)"'):
    return f'<text x="{number(x)}" y="{number(y)}" font-size="{size}" {FONT} text-anchor="middle" fill="{fill}" {more}>{words}</text>'


def around(count, reach, start=0):
    """Points evenly round (0, 0), clockwise from the top."""
    turns = (math.radians(start + 360 * i / count) for i in range(count))
    return [(round(reach * math.sin(angle), 1), round(-reach * math.cos(angle), 1)) for angle in turns]
