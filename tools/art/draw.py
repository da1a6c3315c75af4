#!/usr/bin/env python3
"""Draws the pictures of the game as SVG: draw.py [FOLDER], by default art/."""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
import board
import common
import flags
import heads
from drawing import Art

SHEETS = {"Common": common, "Heads": heads, "Flags": flags, "Board": board}


def main():
    art = Path(sys.argv[1]) if len(sys.argv) > 1 else Path(__file__).parents[2] / "art"
    for name, sheet in SHEETS.items():
        sheet.draw(Art(art / "sheets" / name))


if __name__ == "__main__":
    main()
