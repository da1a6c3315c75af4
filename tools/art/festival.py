"""Sheet Festival: an evening of lamps and lanterns, with its own colours on panel, tabs and ticket."""
from board import medal
from common import ribbon
from drawing import PARTS, disc, line, path, rect, use
from kit import tile

PLUM = "#35104F"
SPARKS = [(40, 168, 2.5), (118, 300, 2), (206, 172, 2), (470, 176, 2.5), (560, 320, 2), (636, 180, 2), (60, 390, 2), (622, 400, 2.5)]

PARTS["dusk"] = ('<linearGradient id="dusk" x2="0" y2="1"><stop stop-color="#35105C"/><stop offset=".45" stop-color="#8A1F68"/>'
                 '<stop offset=".8" stop-color="#E0564F"/><stop offset="1" stop-color="#FFB45C"/></linearGradient>')
PARTS["plum"] = '<linearGradient id="plum" x2="0" y2="1"><stop stop-color="#C93A86"/><stop offset="1" stop-color="#A3246D"/></linearGradient>'
PARTS["lamplight"] = '<radialGradient id="lamplight"><stop stop-color="#FFE9A8" stop-opacity=".75"/><stop offset="1" stop-color="#FFC46B" stop-opacity="0"/></radialGradient>'
PARTS["rays"] = '<radialGradient id="rays" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="320"><stop stop-color="#FFE9A8" stop-opacity=".26"/><stop offset="1" stop-color="#FFE9A8" stop-opacity="0"/></radialGradient>'
# the panel's paper, until it ends without an edge
PARTS["sand"] = '<linearGradient id="sand" x2="0" y2="1"><stop offset=".5" stop-color="#FFF5E2"/><stop offset="1" stop-color="#FFF5E2" stop-opacity="0"/></linearGradient>'
PARTS["panel-top"] = '<clipPath id="panel-top"><path d="M0 43A43 43 0 0 1 43 0H629A43 43 0 0 1 672 43V720H0Z"/></clipPath>'


def light(x, y, radius):
    return disc(x, y, radius, "url(#lamplight)")


def hanging(x, points):
    """A dice on the string of lights."""
    return light(x, 216, 52) + line(f"M{x} 184V206M{x} 250V270", "#FFC53D") + use(f"die{points}", x - 26.9, 200, .56)


def lamp(x):
    """A little bowl of oil that burns."""
    return (light(x, 574, 44) + use("flame", x - 14, 552, .56) + path(f"M{x - 25} 580H{x + 25}Q{x + 20} 604 {x} 604T{x - 25} 580Z", "#7A2F10")
            + path(f"M{x - 25} 578H{x + 25}Q{x + 20} 599 {x} 599T{x - 25} 578Z", "#D0662A"))


def scene():
    """The panel's upper part. Its lowest hill is paper, so whoever stands there stands on the panel's ground."""
    rays = "".join(f'<path d="M0 0L-36 -330H36Z" transform="rotate({30 * i})"/>' for i in range(12))
    lanterns = "".join(light(x, 230, 92) + use("lantern", x - 48, 184) for x in (58, 614))
    return (f'<g clip-path="url(#panel-top)"><rect width="672" height="640" fill="url(#dusk)"/>'
            + "".join(disc(x, y, size, "#FFE9A8") for x, y, size in SPARKS)
            + f'<g transform="translate(336 292)" fill="url(#rays)">{rays}</g>'
            + path("M0 520Q110 470 240 540T470 530T672 500V640H0Z", "#8A1F68", 'opacity=".28"')
            + path("M0 560Q150 530 300 572T672 548V640H0Z", "#8A1F68", 'opacity=".35"')
            + line("M-6 150Q80 214 168 178T336 168T504 178T678 150", "#FFC46B", 4) + lanterns + hanging(142, 6) + hanging(530, 4)
            + path("M0 606Q170 560 336 578T672 596V640H0Z", "#FFE3B0") + path("M0 622Q190 590 360 604T672 616V720H0Z", "url(#sand)") + "</g>")


def ticket():
    """632 x 124, torn off at both ends"""
    def shape(y, colour):
        return path(f"M28 {y}H604A28 28 0 0 1 632 {y + 28}V{y + 38}A20 20 0 0 0 632 {y + 78}V{y + 88}A28 28 0 0 1 604 {y + 116}H28"
                    f"A28 28 0 0 1 0 {y + 88}V{y + 78}A20 20 0 0 0 0 {y + 38}V{y + 28}A28 28 0 0 1 28 {y}Z", colour)
    return shape(8, "#C47C0C") + shape(0, "#FFEFB5") + shape(3, "url(#gold)")


def draw(art):
    art.draw("Festival_Scene", 672, 720, scene())
    art.draw("Festival_Lamps", 192, 96, "".join(lamp(x) for x in (278, 336, 394)), origin=(240, 520))
    ribbon(art, "Festival_Ribbon", "#6B1350", "#470B36", "#FFB3DA", "url(#plum)")
    art.draw("Festival_Tabs", 84, 76, rect(0, 0, 84, 76, 38, "#1F0838", 'opacity=".62"'), (40, 38, 40, 37))
    art.draw("Festival_Tab", 72, 68, tile("card", 72, 62, 31, 6), (34, 32, 34, 35))
    art.draw("Festival_Pill", 72, 64, rect(0, 0, 72, 64, 32, PLUM, 'opacity=".72"'), (34, 32, 34, 31))
    art.draw("Festival_Row", 48, 48, rect(0, 0, 48, 48, 18, "#5B1F5E"), (22, 23, 22, 23))
    art.draw("Festival_Ticket", 632, 124, ticket())
    art.draw("Festival_Tear", 6, 92, '<path d="M3 3V89" stroke="#C47C0C" stroke-width="5" stroke-dasharray="9 10" stroke-linecap="round"/>')
    art.draw("Festival_Medal", 64, 88, medal(1), origin=(-32, -32))
