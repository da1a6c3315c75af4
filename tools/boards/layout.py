"""Writes a layout file of the package."""

import json
from pathlib import Path

LARGE = 41 / 38  # the boards for five and six are shown that much larger than they are drawn
LAYOUTS = Path(__file__).parents[2] / "package" / "Resources" / "ui" / "ccb"


def number(value):
    value = round(value, 3)
    return int(value) if value == int(value) else value


def point(x, y):
    return [number(x), number(y)]


def text(node, indent):
    """One line, unless that gets too long: then each child has its own."""
    line = json.dumps(node)
    if len(line) + indent <= 160 or not node.get("children"):
        return line
    own = json.dumps({key: value for key, value in node.items() if key != "children"})[1:-1]
    space = " " * (indent + 2)
    children = ",\n".join(space + text(child, indent + 2) for child in node["children"])
    return f'{{{own}{", " if own else ""}"children": [\n{children}]}}'


def write(name, root):
    path = LAYOUTS / f"{name}.ccbi"
    path.parent.mkdir(exist_ok=True)
    path.write_text(text(root, 0) + "\n")
