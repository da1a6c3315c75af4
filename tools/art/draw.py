#!/usr/bin/env python3
"""Draws the pictures of the game as SVG: draw.py [FOLDER], by default art/."""
import sys
from pathlib import Path

import common
from drawing import Art

SHEETS = {"Common": common}


def main():
    art = Path(sys.argv[1]) if len(sys.argv) > 1 else Path(__file__).parents[2] / "art"
    for name, sheet in SHEETS.items():
        sheet.draw(Art(art / "sheets" / name))


if __name__ == "__main__":
    main()
