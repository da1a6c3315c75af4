#!/usr/bin/env python3
"""Writes the table of avatar frames. Run it after a change and commit the table too.

A frame's number tells its kind, its group and its place in the group; the frame screens read all three from it.
"""

from table import columns, write

LEVEL = ("Level frame", "Bingkai level", "लेव्हल फ्रेम", "लेवल फ़्रेम", "લેવલ ફ્રેમ", "நிலை ஃபிரேம்")
ACHIEVEMENT = ("Achievement frame", "Bingkai prestasi", "यश फ्रेम", "उपलब्धि फ़्रेम", "સિદ્ધિ ફ્રેમ", "சாதனை ஃபிரேம்")
SPECIAL = ("Special frame", "Bingkai spesial", "खास फ्रेम", "ख़ास फ़्रेम", "ખાસ ફ્રેમ", "சிறப்பு ஃபிரேம்")
COINS = ("Coin frame", "Bingkai koin", "नाणी फ्रेम", "सिक्का फ़्रेम", "સિક્કા ફ્રેમ", "காசு ஃபிரேம்")

GROUPED = 2  # frames of a group take one row on the screen
COIN_PRICES = (10000, 20000, 30000, 40000, 50000, 75000, 100000, 125000, 150000, 200000, 250000, 300000, 400000, 500000)


def frame(number, texts, kind=1, price=0):
    return {"id": number, "type": kind, "price": price} | columns(texts, "desc")


write("TrimsInfo", [
    *(frame(10000 + n, LEVEL) for n in range(1, 6)),
    *(frame(20000 + 100 * group + n, ACHIEVEMENT, GROUPED) for group in range(1, 16) for n in range(1, 6)),
    *(frame(30000 + n, SPECIAL) for n in (1, 2, 3, 4, 23, 24, 25, 26)),
    *(frame(40000 + n, COINS, price=price) for n, price in enumerate(COIN_PRICES, 1)),
])
