#!/usr/bin/env python3
"""Draws the pictures of the game as SVG: draw.py [FOLDER], by default art/."""
import sys
from pathlib import Path

sys.dont_write_bytecode = True
import board
import christmas
import common
import effects
import empty
import festival
import flags
import gifts
import heads
import home
import particles
import pawns
import results
import rooms
import scenes
import search
import snakes
import tasks
import trims
import words
from drawing import Art

SHEETS = {"Common": common, "Heads": heads, "Flags": flags, "Board": board, "GiftIcons": gifts, "Snakes": snakes,
          "Home": home, "Rooms": rooms, "Trims": trims, "Tasks": tasks, "Rules": scenes, "Results": results, "Search": search, "Empty": empty,
          "Festival": festival, "Christmas": christmas}


def main():
    art = Path(sys.argv[1]) if len(sys.argv) > 1 else Path(__file__).parents[2] / "art"
    for name, sheet in SHEETS.items():
        sheet.draw(Art(art / "sheets" / name))
    home.drawSnakes(Art(art / "sheets" / "HomeSnakes"))
    words.drawSheets(lambda name: Art(art / "sheets" / name))
    for drawPictures in (board.drawPictures, home.drawPictures, particles.drawPictures):
        drawPictures(Art(art / "pictures"))
    for drawFigures in (pawns.draw, effects.draw, gifts.drawFlight, particles.drawWithFigures):
        drawFigures(Art(art / "skeletons"))
    particles.draw(Art(art / "particles"))


if __name__ == "__main__":
    main()
