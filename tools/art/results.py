"""Sheet Results: what stands over the result of a game."""
from drawing import INK, disc, icon, line, path, rect, use
from kit import PAWNS, pawn, pawnHead, pawnOutline
from tasks import ray

SCREEN = "#5CF0E0"
GLOW = '<radialGradient id="cool"><stop stop-color="#7B8CFF" stop-opacity=".75"/><stop offset="1" stop-color="#5567E6" stop-opacity="0"/></radialGradient>'


def tilted(turn, body):
    return f'<g transform="rotate({turn} 88 88)" filter="url(#lift)">{body}</g>'


def robot(face):
    return use("robot") + rect(10, 12, 42, 30, 8, "#2B2350") + line(face, SCREEN, 5)


HAPPY = robot("M16 27Q21 18 26 27M37 27Q42 18 47 27M25 33Q31 38 37 33")
SAD = (robot("M15 20.5Q20 25 25 23M47 20.5Q42 25 37 23M25 36Q31 31 37 36")
       + '<path d="M46 28C49 32 49 35 46 35S43 32 46 28Z" fill="#8FD3FF"/>')
# One crown and one face lie over the pawns of all colours: how much higher each stands for that.
RAISED = (.6, 2.2, 2.2, 0)
LAUGHING = (use("eyes-glad", 31, 31.2, .92)
            + path("M22.4 33.6Q31 36 39.6 33.6Q38.6 44 31 44T22.4 33.6Z", INK, f'stroke="{INK}" stroke-width="2" stroke-linejoin="round"')
            + path("M26.4 41Q31 37.6 35.6 41Q33.6 43.6 31 43.6T26.4 41Z", "#F2555A")
            + '<g fill="#FF9DB0" opacity=".75"><ellipse cx="16.5" cy="35" rx="3.6" ry="2.4"/><ellipse cx="45.5" cy="35" rx="3.6" ry="2.4"/></g>'
            + f'<g transform="translate(30.6 4) rotate(-3) scale(.43) translate(-50 -66)">{use("crown")}</g>')
SCOWLING = (use("eyes", 32, 30.8) + line("M17.5 21.8L27 26.8M44.5 20.4L36 25.8", INK, 3.8)
            + line("M27 42.6Q31 39.6 35 42.6", INK, 3.2))


def faceless(colour):
    """A pawn without the shade at its neck, which would look like another mouth."""
    _, shade, full, _, drop, _ = PAWNS[colour]
    return (f'<g transform="translate(0 {-RAISED[colour]})">{pawnOutline(colour)}' + use("body", more=f'fill="{full}"')
            + use("foot", more=f'fill="{shade}"') + use(f"s{colour}", 31, 31.8 + drop, more=f'fill="{shade}"') + pawnHead(colour) + "</g>")


def figure(body, scale, turn):
    """With its foot at (0, 0)."""
    return f'<g transform="rotate({turn}) scale({scale}) translate(-31 -76)">{body}</g>'


def lifted(body):
    return f'<g filter="url(#lift)">{body}</g>'


def badge(lip, face):
    return disc(40, 46, 40, lip) + disc(40, 40, 40, "#fff") + disc(40, 40, 34, face)


def draw(art):
    art.draw("Result_Win", 232, 300, tilted(-6, use("die6", scale=1.85) + use("crown", 23, -66, 1.35)), origin=(-28, -84))
    art.draw("Result_Lose", 232, 220, tilted(12, use("die1", scale=1.85)), origin=(-28, -16))
    art.draw("Result_TeamWin", 372, 270, tilted(-8, use("die6", -4, 12, 1.5)) + tilted(0, use("die6", 136, -8, 1.5, 8))
             + tilted(0, use("crown", 76, -68, 1.65) + use("heart", 118, 66, 1.56, more='fill="#fff" stroke="#fff" stroke-width="8"')
                      + use("heart", 118, 66, 1.56, more='fill="#F2555A"')), origin=(-24, -84))
    # Against the computer: who has won wears the crown.
    for colour in range(4):
        art.draw(f"Result_Pawn_{colour}", 208, 274, lifted(figure(faceless(colour), 3.2, -5)), origin=(-118, -244))
        art.draw(f"Result_GladPawn_{colour}", 62, 80, pawn(colour, "eyes-glad"))
    art.draw("Result_Laughing", 152, 232, figure(LAUGHING, 3.2, -5), origin=(-104, -328))
    art.draw("Result_Scowling", 104, 92, figure(SCOWLING, 3.2, -5), origin=(-66, -190))
    art.draw("Result_ComputerWins", 210, 316, lifted(figure(HAPPY + use("crown", 6, -18, .52, 4), 3, 5)), origin=(-92, -286))
    art.draw("Result_ComputerLoses", 176, 256, lifted(figure(SAD, 2.45, 7)), origin=(-73, -228))
    art.draw("Result_OneMore", 80, 86, badge("#35409C", "#5567E6"))
    art.draw("Result_OwnTeam", 80, 86, badge("#35409C", "#5567E6") + icon("heart", 16, 16))
    art.draw("Result_OtherTeam", 80, 86, badge("#171238", INK) + icon("star", 16, 15))
    art.draw("Result_Glow", 120, 120, GLOW + '<circle r="60" fill="url(#cool)"/>', origin=(-60, -60))
    art.draw("Result_Rays", 360, 360,
             '<radialGradient id="fade"><stop stop-color="#FFE9A8" stop-opacity=".5"/>'
             '<stop offset="1" stop-color="#FFE9A8" stop-opacity="0"/></radialGradient>'
             '<circle r="170" fill="url(#fade)"/>' + path("".join(ray(i) for i in range(12)), "url(#fade)", 'opacity=".6"'),
             origin=(-180, -180))
