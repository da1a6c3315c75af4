"""The sheets of words: the same frames in six languages, loaded by the language switch."""
import unicodedata

from drawing import INK, text

# by suffix of the sheet
COMMON = {"": ("GO!", "VS", "You win!", "You lose"), "_IND": ("MULAI!", "VS", "Kamu menang!", "Kamu kalah"),
          "_MAR": ("सुरू!", "VS", "तुम्ही जिंकलात!", "तुम्ही हरलात"), "_HIN": ("शुरू!", "VS", "आप जीत गए!", "आप हार गए"),
          "_GUJ": ("શરૂ!", "VS", "તમે જીત્યા!", "તમે હાર્યા"),
          "_TAM": ("தொடங்கு!", "VS", "நீங்கள் வென்றீர்கள்!", "நீங்கள் தோற்றீர்கள்")}
FESTIVAL = {"": "Festival", "_IND": "Festival", "_MAR": "उत्सव", "_HIN": "उत्सव", "_GUJ": "ઉત્સવ", "_TAM": "திருவிழா"}
FRAMES = (("Text_Go", 360, 84, "#fff"), ("Text_Vs", 160, 84, "#FFC53D"), ("Text_Win", 480, 76, "#FFC53D"),
          ("Text_Lose", 480, 72, "#fff"))


def draw(art, name, width, size, colour, words):
    """Long words get smaller instead of wider."""
    letters = sum(unicodedata.category(letter) != "Mn" for letter in words)
    letter = .92 if "\u0b80" <= words[0] <= "\u0bff" else .6  # Tamil runs wide
    size = min(size, round((width - 24) / (letter * letters)))
    art.draw(name, width, 140, text(width / 2, 70 + size * .28, size, words, colour,
                                    f'stroke="{INK}" stroke-width="12" paint-order="stroke" stroke-linejoin="round"'))


def drawSheets(sheet):
    """`sheet` gives the folder of a sheet by its name."""
    for suffix, words in COMMON.items():
        for frame, word in zip(FRAMES, words):
            draw(sheet(f"CommonText{suffix}"), *frame, word)
        draw(sheet(f"LudoFestivalText_EN{suffix}"), "Text_Festival", 360, 76, "#FFC53D", FESTIVAL[suffix])
