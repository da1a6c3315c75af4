"""People among the avatars, and the heads that are given, not chosen."""
from drawing import INK, both, line, oval, path, rect, use
from faces import cheeks, eyes, smile


def person(skin, hair, front, shirt, mouth="#8A3B2E", behind=""):
    """`hair` lies behind the face, `front` upon it."""
    return (behind + path("M10 100Q14 82 50 80Q86 82 90 100Z", shirt) + rect(40, 72, 20, 18, 8, skin) + hair
            + both(oval(19, 54, 7, 8, skin))
            + path("M50 20C70 20 81 34 81 52C81 72 66 86 50 86S19 72 19 52C19 34 30 20 50 20Z", skin)
            + cheeks("#F2555A40", 65, 30) + eyes(52) + smile(mouth, 70, 9) + front)


PEOPLE = {
    "girl":
        person("#C98A5B", path("M50 8C80 8 88 30 86 56H14C12 30 20 8 50 8Z", "#35243F")
               + both(line("M17 50Q8 70 16 92", "#35243F", 13) + oval(15, 84, 7, 4, "#F2709C")),
               path("M50 18C32 18 20 32 19 48Q40 44 50 20Q60 44 81 48C80 32 68 18 50 18Z", "#35243F")
               + oval(50, 35, 3.5, 3.5, "#F2555A"), "#F2709C", behind=rect(0, 0, 100, 100, 0, "#FFD27F")),
    "boy":
        person("#F2BF94", both(path("M18 34H30V56H20Z", "#6B3F24")),
               path("M17 38C17 14 32 8 50 8S83 14 83 38Q50 28 17 38Z", "#2A9F8A")
               + path("M17 38Q50 26 83 38Q94 42 92 48Q50 34 10 46Q10 41 17 38Z", "#1F7A6C") + oval(50, 8, 4, 3, "#1F7A6C"),
               "#5567E6", behind=rect(0, 0, 100, 100, 0, "#FFB59A")),
    "turban":
        person("#B97A4C", "", path("M14 42C8 14 30 2 50 4S92 14 86 42Q68 26 50 30T14 42Z", "#E9724C")
               + line("M24 30Q44 14 80 12M38 27Q58 18 84 24", "#C4532F", 3.5) + oval(50, 20, 5, 5, "#FFD262")
               + path("M50 66Q42 60 32 66Q28 70 24 66Q28 78 40 74Q46 73 50 69Q54 73 60 74Q72 78 76 66Q72 70 68 66Q58 60 50 66Z",
                      "#2E2024"), "#FFF6E5", behind=rect(0, 0, 100, 100, 0, "#7FCFC0")),
    "headscarf":
        person("#E0A877", path("M50 4C86 4 94 36 92 66Q92 90 84 100H16Q8 90 8 66C6 36 14 4 50 4Z", "#3E8FA8"),
               path("M50 8C80 8 92 32 89 60C87 84 70 98 50 98S13 84 11 60C8 32 20 8 50 8ZM50 27C34 27 25 40 25 55C25 72 38 84 50 84S75 72 75 55C75 40 66 27 50 27Z",
                    '#57AFC8" fill-rule="evenodd'), "#57AFC8", behind=rect(0, 0, 100, 100, 0, "#F7C3D3")),
    "grandmother":
        person("#F4C9A6", oval(50, 10, 16, 13, "#C9C4DB") + path("M50 12C80 12 88 34 84 58H16C12 34 20 12 50 12Z", "#DAD6E8"),
               path("M50 19C32 19 21 32 19 46Q36 40 46 26Q66 40 81 46C79 32 68 19 50 19Z", "#DAD6E8")
               + both('<circle cx="37.5" cy="52" r="12" fill="none" stroke="#B0405E" stroke-width="3"/>')
               + line("M49 51H51", "#B0405E", 3), "#8A6FC0", behind=rect(0, 0, 100, 100, 0, "#A8DDB8")),
    "astronaut":
        rect(0, 0, 100, 100, 0, "#27306F")
        + "".join(oval(x, y, 2, 2, "#fff") for x, y in ((10, 14), (88, 10), (94, 40), (6, 50), (24, 6)))
        + path("M8 100Q14 80 50 80T92 100Z", "#C9D2EA")
        + oval(50, 50, 42, 40, "#EEF2FB") + both(rect(3, 42, 12, 20, 5, "#F2555A")) + rect(18, 24, 64, 52, 25, "#3A4694")
        + rect(22, 28, 56, 45, 21, "#F0BC90") + path("M24 42Q28 28 50 28T76 42Q60 32 50 38T24 42Z", "#7A4526") + eyes(51, 1.25)
        + smile("#8A3B2E", 63, 6),
    "pirate":
        person("#EDB58A", both(oval(18, 66, 4, 4, "#FFC53D")), path("M14 40Q12 8 50 8T86 40Q50 24 14 40Z", "#D23F55")
               + both(oval(32, 26, 4, 4, "#fff")) + oval(50, 20, 4, 4, "#fff") + path("M80 34L96 30L92 44Z", "#D23F55")
               + line("M20 40L78 48", INK, 3.5) + path("M50 46Q62 38 75 44Q76 60 64 62Q52 60 50 46Z", INK)
               + line("M36 76Q50 84 64 76", "#6B3F24", 5), "#4A55B5", behind=rect(0, 0, 100, 100, 0, "#8AD0E8")),
    "cook":
        person("#D9996A", both(path("M18 36H30V52H20Z", "#2E2024")),
               path("M22 36V24C6 22 10 2 28 6Q36 -6 50 -2T72 6C90 2 94 22 78 24V36Q50 28 22 36Z", "#fff")
               + line("M36 30V20M50 28V18M64 30V20", "#D5CFE6", 3)
               + path("M50 66Q40 60 34 68Q42 74 50 69Q58 74 66 68Q60 60 50 66Z", "#2E2024"), "#fff",
               behind=rect(0, 0, 100, 100, 0, "#F29A5C")),
}


def toy(ground, colour, light, extra):
    """Heads for players who share one phone: plain toys in no seat's colour."""
    return (rect(0, 0, 100, 100, 0, ground) + path("M12 100C12 84 28 80 30 72H70C72 80 88 84 88 100Z", colour)
            + path("M50 14C76 14 86 30 86 48C86 70 70 82 50 82S14 70 14 48C14 30 24 14 50 14Z", colour)
            + f'<path d="M24 40Q28 26 42 22" stroke="{light}" stroke-width="5" stroke-linecap="round" fill="none"/>'
            + eyes(48, 1.5) + smile(INK, 65, 8) + extra)


def tuft(colour):
    return line("M50 18Q44 6 36 8M50 18Q51 4 56 2M50 18Q58 8 66 12", colour, 5)


TOYS = [
    toy("#FBD9E3", "#E88BA8", "#FBC4D3", tuft("#B85A7A")),
    toy("#BFE9E4", "#4FA8A0", "#A5DCD6", path("M18 34Q20 8 50 8T82 34Q50 22 18 34Z", "#FFF6E5") + oval(50, 8, 6, 6, "#FFF6E5")),
    toy("#E9D8BD", "#A9805C", "#D6B592", both('<circle cx="38" cy="48" r="14" fill="none" stroke="#3A2A20" stroke-width="4"/>')),
    toy("#D3DAEE", "#7686B5", "#B3C0E0", path("M24 24L28 2L42 14L50 -2L58 14L72 2L76 24Q50 14 24 24Z", "#FFF6E5")),
    toy("#F4E6C4", "#C9B27C", "#EBDDB4", both(path("M50 20L30 8Q24 18 30 30Z", "#8A5A6E")) + oval(50, 20, 6, 6, "#6B4356")),
    toy("#D9D4EA", "#7D7799", "#B5AFCF", both(line("M36 20Q30 8 24 8", "#57516F", 5) + oval(23, 8, 6, 6, "#57516F"))),
]


def guest():
    """A pawn in the grey of what is not chosen yet."""
    colours = ("#625C91", "#8C86B8", "#A9A4CE", "#CFCBE8")
    return (rect(0, 0, 100, 100, 0, "#DCD8EE") + f'<g transform="translate(3 10) scale(1.52)">'
            f'<g fill="{colours[0]}" stroke="{colours[0]}" stroke-width="5">{use("body")}{use("s0", 31, 29)}</g>'
            + use("body", more=f'fill="{colours[2]}"') + use("neck", more=f'fill="{colours[1]}"')
            + use("s0", 31, 29, more=f'fill="{colours[1]}"')
            + use("s0", 30.4, 27.6, .95, more=f'fill="{colours[3]}"') + use("s0", 31, 28.6, .91, more=f'fill="{colours[2]}"')
            + use("eyes", 31, 29) + "</g>")
