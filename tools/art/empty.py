"""Sheet Empty: who waits where a list has nothing to show. The pawns stand apart: they hop now and then."""
from drawing import FONT, PARTS, disc, line, number, oval, path, rect, use
from kit import layers, pawn

TAN = "#C9A467"
PARTS["asleep"] = ('<g id="asleep" fill="none" stroke="#2B2350" stroke-width="3.4" stroke-linecap="round">'
                   '<path d="M-13 1Q-8 5.5 -3 1M3 1Q8 5.5 13 1"/></g>')


def hill(left, right, foot, edge="#E0C18C", face="#EFD7AA"):
    middle = (left + right) / 2
    return (path(f"M{left} {foot}Q{middle} {foot - 96} {right} {foot}Z", edge)
            + path(f"M{left + 6} {foot}Q{middle} {foot - 84} {right - 6} {foot}Z", face))


def place():
    """Somebody is missing."""
    shape = "M13.5 40.5A21.5 21.5 0 1 1 48.5 40.5M42 50C42 58 46 61 51 66A6 6 0 0 1 47 76H15A6 6 0 0 1 11 66C16 61 20 58 20 50"
    return (hill(120, 600, 790) + '<g transform="translate(442 752) scale(2.3) translate(-31 -74)">'
            + f'<g fill="{TAN}" opacity=".16">{use("body")}{use("s0", 31, 29)}</g>'
            + f'<path d="{shape}" fill="none" stroke="{TAN}" stroke-width="3.4" stroke-linecap="round" stroke-dasharray=".1 7.4"/></g>'
            + '<g transform="translate(364 770) rotate(8) scale(.5) translate(-48 -90)">' + use("die5") + "</g>")


def mailbox():
    box = "M0 {0}V{1}A54 54 0 0 1 54 {2}H140A50 50 0 0 1 190 {3}V{0}A14 14 0 0 1 176 {4}H14A14 14 0 0 1 0 {0}Z"
    return (hill(120, 600, 802) + oval(444, 770, 66, 13, "#120D33").replace("/>", ' opacity=".18"/>')
            + rect(432, 660, 24, 110, 10, "#B98A55") + rect(434, 662, 10, 106, 5, "#D9AC74") + '<g transform="translate(354 546)">'
            + path(box.format(112, 56, 0, 50, 126), "#35409C") + path(box.format(104, 54, 0, 50, 118), "#AEB9FF")
            + path(box.format(104, 57, 3, 53, 118), "url(#sec)") + path("M12 106V60A43 43 0 0 1 98 60V106A6 6 0 0 1 92 112H18A6 6 0 0 1 12 106Z", "#232B78")
            + path("M22 106V62A33 33 0 0 1 88 62V106Z", "#171C52") + line("M150 60H196", "#F2555A", 12) + rect(180, 48, 34, 28, 7, "#F2555A")
            + disc(150, 60, 10, "#fff") + "</g>")


def steps():
    """Who will stand there, and wear the crown?"""
    def step(x, y, width, height, words, base):
        return (f'<g transform="translate({x} {y})">{layers(TAN, "#fff", "url(#card)", width, height, 16)}'
                f'<text x="{number(width / 2)}" y="{base}" font-size="46" {FONT} text-anchor="middle" fill="{TAN}">{words}</text></g>')

    shine = "".join(f'<path d="M0 -70V-88" transform="translate(360 624) rotate({angle})" stroke="#FFC53D" stroke-width="7" stroke-linecap="round"/>'
                    for angle in (0, 30, 60, 300, 330))
    return (hill(80, 640, 842, "#D9B97F", "#E9CF9F") + step(212, 734, 100, 66, 2, 48) + step(408, 752, 100, 48, 3, 39)
            + step(306, 696, 108, 104, 1, 67) + shine + f'<g transform="translate(360 634) rotate(-6)">{use("crown", -57.6, -28.8, 1.2)}</g>')


def draw(art):
    art.draw("Empty_Place", 480, 300, place(), origin=(120, 490))
    art.draw("Empty_Mail", 480, 300, mailbox(), origin=(120, 502))
    art.draw("Empty_Steps", 560, 312, steps(), origin=(80, 530))
    for name, colour, eyes, size in (("Waiting", 3, "eyes", 2.3), ("Asleep", 5, "asleep", 2.3), ("Blue", 0, "eyes-up", 1.75), ("Red", 1, "eyes-up", 1.75)):
        art.draw(f"Empty_Pawn_{name}", round(62 * size), round(80 * size), f'<g transform="scale({size})">{pawn(colour, eyes)}</g>')
    art.draw("Empty_Shadow", 124, 40, oval(62, 20, 62, 19.5, "#120D33").replace("/>", ' opacity=".22"/>'))
