#!/usr/bin/env python3
"""Writes the table of avatar frames. Run it after a change and commit the table too.

A frame's number tells its kind, its group and its place in the group; the frame screens read all three from it. The
frames of achievements take their words from tasks.py.
"""

from table import columns, write
from tasks import ACHIEVEMENTS, wanted

FIRST = ("First frame", "Bingkai pertama", "पहिली फ्रेम", "पहला फ़्रेम", "પહેલી ફ્રેમ", "முதல் ஃபிரேம்")
LEVEL = ("Level {}", "Level {}", "लेव्हल {}", "लेवल {}", "લેવલ {}", "நிலை {}")
LEVELS = (5, 10, 20, 35)

SPECIAL = {
    30001: ("Flame", "Api", "ज्योत", "लौ", "જ્યોત", "சுடர்"),
    30002: ("Ice", "Es", "बर्फ", "बर्फ़", "બરફ", "பனிக்கட்டி"),
    30003: ("Pink bow", "Pita merah muda", "गुलाबी रिबन", "गुलाबी रिबन", "ગુલાબી રિબન", "இளஞ்சிவப்பு ரிப்பன்"),
    30004: ("Starry night", "Malam berbintang", "चांदणी रात्र", "तारों भरी रात", "તારાભરી રાત", "விண்மீன் இரவு"),
    30023: ("Christmas gift", "Kado Natal", "नाताळची भेट", "क्रिसमस का तोहफ़ा", "નાતાલની ભેટ", "கிறிஸ்துமஸ் பரிசு"),
    30024: ("Santa's hat", "Topi Sinterklas", "सांताची टोपी", "सांता की टोपी", "સાંતાની ટોપી", "சாண்டா தொப்பி"),
    30025: ("Snowflakes", "Kepingan salju", "हिमकण", "बर्फ़ के फाहे", "હિમકણ", "பனித்துகள்"),
    30026: ("Gingerbread", "Kue jahe", "जिंजरब्रेड", "जिंजरब्रेड", "જિંજરબ્રેડ", "இஞ்சி ரொட்டி"),
}

# Sold for coins: the price, the texts.
COINS = (
    (10000, ("Golden crown", "Mahkota emas", "सोनेरी मुकुट", "सुनहरा ताज", "સોનેરી તાજ", "தங்கக் கிரீடம்")),
    (20000, ("Royal wings", "Sayap kerajaan", "शाही पंख", "शाही पंख", "શાહી પાંખો", "அரச சிறகுகள்")),
    (25000, ("Aries", "Aries", "मेष", "मेष", "મેષ", "மேஷம்")),
    (30000, ("Taurus", "Taurus", "वृषभ", "वृषभ", "વૃષભ", "ரிஷபம்")),
    (35000, ("Gemini", "Gemini", "मिथुन", "मिथुन", "મિથુન", "மிதுனம்")),
    (40000, ("Cancer", "Cancer", "कर्क", "कर्क", "કર્ક", "கடகம்")),
    (50000, ("Leo", "Leo", "सिंह", "सिंह", "સિંહ", "சிம்மம்")),
    (60000, ("Virgo", "Virgo", "कन्या", "कन्या", "કન્યા", "கன்னி")),
    (70000, ("Libra", "Libra", "तूळ", "तुला", "તુલા", "துலாம்")),
    (80000, ("Scorpio", "Scorpio", "वृश्चिक", "वृश्चिक", "વૃશ્ચિક", "விருச்சிகம்")),
    (90000, ("Sagittarius", "Sagitarius", "धनु", "धनु", "ધન", "தனுசு")),
    (100000, ("Capricorn", "Capricorn", "मकर", "मकर", "મકર", "மகரம்")),
    (125000, ("Aquarius", "Aquarius", "कुंभ", "कुंभ", "કુંભ", "கும்பம்")),
    (150000, ("Pisces", "Pisces", "मीन", "मीन", "મીન", "மீனம்")),
)

# A frame has less room for its words than an achievement.
SHORTER = (
    ("Snakes & Ladders", "Snakes"),
    (" ஆடுங்கள்", ""), ("ஆட்டம் வெல்லுங்கள்", "வெற்றி"), ("உள்நுழையுங்கள்", "வருகை"),
    ("சக்கரத்தைச் சுற்றுங்கள்", "சக்கரம் சுற்றல்"), ("சக்கரத்தை %d முறை சுற்றுங்கள்", "%d முறை சக்கரம்"),
    (" பாருங்கள்", ""), (" அனுப்புங்கள்", ""), ("-ஐ எட்டுங்கள்", ""),
)

GROUPED = 2  # frames of a group take one row on the screen


def frame(number, texts, kind=1, price=0):
    return {"id": number, "type": kind, "price": price} | columns(texts, "desc")


def earned(deed, target):
    for text in wanted(deed, target):
        for long, short in SHORTER:
            text = text.replace(long, short)
        yield text.replace("%d", str(target))


write("TrimsInfo", [
    frame(10001, FIRST),
    *(frame(10000 + n, [text.format(level) for text in LEVEL]) for n, level in enumerate(LEVELS, 2)),
    *(frame(20000 + 100 * kind + stage, earned(deed, target), GROUPED)
      for kind, (deed, _, targets) in ACHIEVEMENTS.items() for stage, target in enumerate(targets, 1)),
    *(frame(number, texts) for number, texts in SPECIAL.items()),
    *(frame(40000 + n, texts, price=price) for n, (price, texts) in enumerate(COINS, 1)),
])
