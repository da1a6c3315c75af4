#!/usr/bin/env python3
"""Writes the tables of tasks, achievements and Christmas tasks.

All three ask for the same deeds, so the wording of each deed stands here once, in the order English, Indonesian,
Marathi, Hindi, Gujarati, Tamil. Run it after a change and commit the tables too.
"""

from table import columns, write

LUDO = ("Ludo", "Ludo", "लुडो", "लूडो", "લુડો", "லூடோ")
SNAKES = ("Snakes & Ladders", "Ular Tangga", "सापशिडी", "साँप-सीढ़ी", "સાપસીડી", "பரமபத")

PLAY = ("Play", "Main", "खेळा", "खेलें", "રમો", "ஆடுங்கள்")
WIN = ("Win", "Menang", "जिंका", "जीतें", "જીતો", "வெல்லுங்கள்")

ANYWHERE = ("",) * 6
COMPUTER = ("against the computer", "lawan komputer", "कॉम्प्युटरविरुद्ध", "कंप्यूटर से", "કમ્પ્યુટર સામે", "கணினியுடன்")
THREE_COMPUTERS = ("against three computers", "lawan tiga komputer", "तीन कॉम्प्युटरविरुद्ध", "तीन कंप्यूटरों से",
                   "ત્રણ કમ્પ્યુટર સામે", "மூன்று கணினிகளுடன்")
ONE_DEVICE = ("in pass and play", "di mode bergantian", "एकाच फोनवर", "एक फ़ोन पर", "એક જ ફોન પર", "ஒரே போனில்")
ONLINE = ("online", "online", "ऑनलाइन", "ऑनलाइन", "ઑનલાઇન", "ஆன்லைனில்")
ONE_RIVAL = ("online against one player", "online lawan satu pemain", "ऑनलाइन एका खेळाडूविरुद्ध",
             "ऑनलाइन एक खिलाड़ी से", "ઑનલાઇન એક ખેલાડી સામે", "ஆன்லைனில் ஒருவருடன்")
THREE_RIVALS = ("online against three players", "online lawan tiga pemain", "ऑनलाइन तीन खेळाडूंविरुद्ध",
                "ऑनलाइन तीन खिलाड़ियों से", "ઑનલાઇન ત્રણ ખેલાડી સામે", "ஆன்லைனில் மூவருடன்")
FRIENDS = ("with friends", "bareng teman", "मित्रांसोबत", "दोस्तों के साथ", "મિત્રો સાથે", "நண்பர்களுடன்")


MANY_GAMES = ("%d {} games", "{} %d kali", "%d {} डाव", "%d {} गेम", "%d {} ગેમ", "%d {} ஆட்டம்")
ONE_GAME = ("a {} game", "{} sekali", "एक {} डाव", "एक {} गेम", "એક {} ગેમ", "ஒரு {} ஆட்டம்")


def games(verb, game, place):
    """The wording for many games, and for a single one."""
    def sentences(counts):
        for language, (count, v, g, p) in enumerate(zip(counts, verb, game, place)):
            words = (v, count.format(g), p) if language < 2 else (p, count.format(g), v)
            yield " ".join(words).strip()
    return tuple(sentences(MANY_GAMES)), tuple(sentences(ONE_GAME))


LOG_IN = (("Log in on %d days", "Masuk selama %d hari", "%d दिवस लॉग इन करा", "%d दिन लॉग इन करें",
           "%d દિવસ લૉગ ઇન કરો", "%d நாட்கள் உள்நுழையுங்கள்"),
          ("Log in today", "Masuk hari ini", "आज लॉग इन करा", "आज लॉग इन करें", "આજે લૉગ ઇન કરો", "இன்று உள்நுழையுங்கள்"))
SPIN = (("Spin the wheel %d times", "Putar roda %d kali", "चक्र %d वेळा फिरवा", "पहिया %d बार घुमाएँ",
         "ચક્ર %d વાર ફેરવો", "சக்கரத்தை %d முறை சுற்றுங்கள்"),
        ("Spin the wheel", "Putar roda", "चक्र फिरवा", "पहिया घुमाएँ", "ચક્ર ફેરવો", "சக்கரத்தைச் சுற்றுங்கள்"))
VIDEO = (("Watch %d videos", "Tonton %d video", "%d व्हिडिओ पाहा", "%d वीडियो देखें", "%d વીડિયો જુઓ",
          "%d வீடியோ பாருங்கள்"),
         ("Watch a video", "Tonton satu video", "एक व्हिडिओ पाहा", "एक वीडियो देखें", "એક વીડિયો જુઓ",
          "ஒரு வீடியோ பாருங்கள்"))
SHARE = (("Share the game %d times", "Bagikan game ini %d kali", "गेम %d वेळा शेअर करा", "गेम %d बार शेयर करें",
          "ગેમ %d વાર શેર કરો", "விளையாட்டை %d முறை பகிருங்கள்"),
         ("Share the game", "Bagikan game ini", "गेम शेअर करा", "गेम शेयर करें", "ગેમ શેર કરો", "விளையாட்டைப் பகிருங்கள்"))
GIFT = (("Send %d gifts", "Kirim %d hadiah", "%d भेटी पाठवा", "%d तोहफ़े भेजें", "%d ભેટ મોકલો", "%d பரிசு அனுப்புங்கள்"),
        ("Send a gift", "Kirim satu hadiah", "एक भेट पाठवा", "एक तोहफ़ा भेजें", "એક ભેટ મોકલો", "ஒரு பரிசு அனுப்புங்கள்"))
LEVEL = (("Reach level %d", "Capai level %d", "लेव्हल %d गाठा", "लेवल %d तक पहुँचें", "લેવલ %d પર પહોંચો",
          "நிலை %d-ஐ எட்டுங்கள்"),) * 2


def wanted(deed, target):
    many, one = deed
    return one if target == 1 else many


# By type: the deed, how often, the picture, coins.
TASKS = {
    1: (LOG_IN, 1, "Login", 50),
    2: (games(WIN, LUDO, COMPUTER), 1, "Computer", 100),
    3: (games(WIN, LUDO, THREE_COMPUTERS), 1, "Computer", 150),
    4: (games(PLAY, LUDO, ONE_DEVICE), 1, "Device", 100),
    5: (games(WIN, LUDO, ONE_RIVAL), 1, "Online", 700),
    6: (games(WIN, LUDO, THREE_RIVALS), 1, "Online", 900),
    7: (games(WIN, LUDO, FRIENDS), 1, "Friends", 200),
    8: (games(WIN, SNAKES, COMPUTER), 1, "Computer", 100),
    9: (games(WIN, SNAKES, ONE_DEVICE), 1, "Device", 100),
    10: (games(WIN, SNAKES, ONLINE), 1, "Online", 700),
    11: (games(WIN, SNAKES, FRIENDS), 1, "Friends", 200),
    12: (SPIN, 2, "Wheel", 100),
    13: (VIDEO, 2, "Video", 100),
    14: (SHARE, 1, "Share", 150),
}
TASK_POINTS = 25  # two tasks a day open the first chest of the week

STAGES = (1, 10, 50, 200, 1000)
STAGE_COINS = (100, 500, 2500, 15000, 100000)

# By type: the deed, the picture, how often at each stage.
ACHIEVEMENTS = {
    1: (LOG_IN, "Login", (3, 7, 30, 100, 365)),
    2: (games(PLAY, LUDO, COMPUTER), "Computer", STAGES),
    3: (games(PLAY, LUDO, ONE_DEVICE), "Device", STAGES),
    4: (games(PLAY, LUDO, ONLINE), "Online", STAGES),
    5: (games(PLAY, LUDO, FRIENDS), "Friends", STAGES),
    6: (games(PLAY, SNAKES, COMPUTER), "Computer", STAGES),
    7: (games(PLAY, SNAKES, ONE_DEVICE), "Device", STAGES),
    8: (games(PLAY, SNAKES, ONLINE), "Online", STAGES),
    9: (games(PLAY, SNAKES, FRIENDS), "Friends", STAGES),
    10: (SPIN, "Wheel", STAGES),
    11: (VIDEO, "Video", STAGES),
    12: (games(WIN, LUDO, ANYWHERE), "Ludo", STAGES),
    13: (games(WIN, SNAKES, ANYWHERE), "Snakes", STAGES),
    14: (GIFT, "Gift", STAGES),
    15: (LEVEL, "Level", (5, 10, 20, 35, 50)),
}

# One task of each group is drawn a day: task type, how often, gingerbread. Wheel and videos stand last: where no videos
# are offered, the two tasks before them step in.
CHRISTMAS_GROUPS = (
    ((2, 1, 10), (4, 1, 10), (8, 1, 10), (14, 1, 10)),
    ((3, 1, 15), (5, 1, 15), (9, 1, 15), (10, 1, 15)),
    ((6, 1, 20), (7, 1, 20), (12, 2, 15), (13, 2, 15)),
)
CHRISTMAS_COINS = (1000, 2000, 3000, 5000)
FIRST_CHRISTMAS_FRAME = 30023


def tasks():
    for kind, (deed, target, icon, coins) in TASKS.items():
        yield {"id": kind, "type": kind, "targetValue": target, "icon": f"Task_{icon}", "reward1": coins,
               "reward2": TASK_POINTS} | columns(wanted(deed, target))


def achievements():
    for kind, (deed, icon, targets) in ACHIEVEMENTS.items():
        for stage, (target, coins) in enumerate(zip(targets, STAGE_COINS), 1):
            yield {"id": 10 * kind + stage, "type": kind, "targetValue": target, "icon": f"Task_{icon}",
                   "reward1": coins, "reward2": 20000 + 100 * kind + stage} | columns(wanted(deed, target))


def christmas():
    for group, drawn in enumerate(CHRISTMAS_GROUPS, 1):
        for place, (kind, target, gingerbread) in enumerate(drawn, 1):
            yield {"id": 4 * (group - 1) + place, "type": group, "taskType": kind, "targetValue": target,
                   "reward1": gingerbread} | columns(wanted(TASKS[kind][0], target))
    for step, coins in enumerate(CHRISTMAS_COINS):
        yield {"id": 13 + 2 * step, "type": 101 + step, "targetValue": 60, "reward1": coins}
        yield {"id": 14 + 2 * step, "type": 101 + step, "targetValue": 120, "reward1": FIRST_CHRISTMAS_FRAME + step}


if __name__ == "__main__":
    write("TaskInfo", list(tasks()))
    write("AchievementInfo", list(achievements()))
    write("ActivityInfo", list(christmas()))
