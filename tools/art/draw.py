#!/usr/bin/env python3
"""Draws the pictures of the game as SVG: draw.py [FOLDER], by default art/."""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
import board
import common
import effects
import flags
import gifts
import heads
import pawns
from drawing import Art

SHEETS = {"Common": common, "Heads": heads, "Flags": flags, "Board": board, "GiftIcons": gifts}


def main():
    art = Path(sys.argv[1]) if len(sys.argv) > 1 else Path(__file__).parents[2] / "art"
    for name, sheet in SHEETS.items():
        sheet.draw(Art(art / "sheets" / name))
    for figures in (pawns, effects):
        figures.draw(Art(art / "skeletons"))
    gifts.drawFlight(Art(art / "skeletons"))


if __name__ == "__main__":
    main()
