"""Short animated figures: bursts, fireworks, coins, light round avatar frames."""
import math
import random

from drawing import INK, around, use
from kit import PAWNS, SEATS
from skeleton import Skeleton, shift, size, turn

TWINKLE = '<path d="M0 -16Q2 -2 16 0Q2 2 0 16Q-2 2 -16 0Q-2 -2 0 -16Z" fill="{}"/>'


def arrows(art):
    """On the way to a capture; shown at 0.4 of its size."""
    way = Skeleton(art, "effect/jiantou")
    way.bone("arrow")
    names = []
    for colour, (shade, _) in enumerate(SEATS[:4]):
        names.append(f"arrow{colour}")
        way.picture(names[-1], 80, 100,
                    f'<path d="M-15 -30L15 0L-15 30" fill="none" stroke="{shade}" stroke-width="23" stroke-linecap="round" stroke-linejoin="round"/>')
    way.slot("arrow", names)
    for colour in range(4):
        way.animation(f"wait_{colour}", 20, {"arrow": names[colour]},
                      {"arrow": {"translate": shift((0, -12, 0, "out"), (12, 10, 0, "both"), (20, -12, 0))}},
                      {"arrow": [(0, 50), (8, 100), (20, 50)]})
    way.save()


def bang(art, name, sparks, reach, end, ring=None):
    """A jagged flash, and stars that fly out of it."""
    burst = Skeleton(art, f"effect/{name}")
    burst.picture("flash", 180, 160, use("burst", more=f'fill="#FFF6E5" stroke="{INK}" stroke-width="6"')
                  + use("burst", scale=.66, turn=20, more='fill="#FFE08A" stroke="#FFE08A" stroke-width="4"'))
    burst.picture("star", 60, 60, use("s3", more='fill="#FFC53D" stroke="#C47C0C" stroke-width="5"'))
    burst.picture("dash", 12, 34, f'<path d="M0 -12V12" stroke="{INK}" stroke-width="8" stroke-linecap="round"/>')
    show, bones, fades = {"flash": "flash"}, {"flash": {
        "scale": size((0, .5, .5, "out"), (1.5, 1.12, 1.12, "both"), (3, 1, 1, "both"), (6, 1.15, 1.15), (end, 1.15, 1.15)),
        "rotate": turn((0, -12), (6, 5), (end, 5))}}, {"flash": [(0, 100), (3.5, 100), (6.5, 0), (end, 0)]}
    burst.bone("flash")
    burst.slot("flash", ["flash"])
    if ring:
        burst.picture("ring", 130, 130, f'<circle r="56" fill="none" stroke="{ring}" stroke-width="12"/>')
        burst.bone("ring")
        burst.slot("ring", ["ring"])
        show["ring"], bones["ring"] = "ring", {"scale": size((0, .4, .4, "out"), (12, 2, 2), (end, 2, 2))}
        fades["ring"] = [(0, 100), (5, 90), (12, 0), (end, 0)]
    for i, ((x, y), (far, high)) in enumerate(zip(around(sparks, 40), around(sparks, reach))):
        name, picture = f"spark{i}", "dash" if i % 2 else "star"
        burst.bone(name)
        burst.slot(name, [picture])
        show[name] = picture
        angle = 360 * i / sparks
        bones[name] = {"translate": shift((0, x, y, "out"), (end * .6, far, high), (end, far * 1.08, high * 1.08 + 14 * (1 - i % 2))),
                       "rotate": turn((0, angle), (end, angle + 150 * (1 - i % 2))),
                       "scale": size((0, .4, .4, "out"), (3, .85, .85), (end, .5, .5))}
        fades[name] = [(0, 100), (end * .6, 100), (end, 0)]
    burst.animation("wait_1", end, show, bones, fades, once=True)
    burst.save()


def home(art):
    bang(art, "zhuangji", 12, 92, 10)  # a pawn stamps on another
    bang(art, "jinqiu", 16, 130, 24, "#FFE08A")  # a pawn gets home


def touches(art):
    touch = Skeleton(art, "effect/dianji")
    touch.picture("ring", 90, 90, '<circle r="38" fill="none" stroke="#fff" stroke-width="8"/>')
    touch.bone("ring")
    touch.slot("ring", ["ring"])
    touch.animation("wait_1", 9, {"ring": "ring"}, {"ring": {"scale": size((0, .2, .2, "out"), (9, 1, 1))}},
                    {"ring": [(0, 90), (4, 80), (9, 0)]}, once=True)
    touch.save()

    step = Skeleton(art, "effect/qzdi")
    names = [f"print{colour}" for colour in range(6)]
    for colour, name in enumerate(names):
        step.picture(name, 48, 48, f'<rect x="-20" y="-20" width="40" height="40" rx="11" fill="{SEATS[colour][1]}" opacity=".55"/>')
    step.bone("print")
    step.slot("print", names)
    for colour, name in enumerate(names):
        step.animation(f"wait_{colour}", 10, {"print": name},
                       {"print": {"scale": size((0, .5, .5, "out"), (5, 1.05, 1.05), (10, 1.1, 1.1))}},
                       {"print": [(0, 100), (4, 100), (10, 0)]}, once=True)
    step.save()


def fireworks(art):
    """A spark climbs, bursts with the event "shengli" into ten rays that carry the shape of a seat, and they sink."""
    sky = Skeleton(art, "effect/shengli")
    beads, rays = [f"bead{colour}" for colour in range(6)], [f"ray{colour}" for colour in range(6)]
    for colour, (_, _, full, *_) in enumerate(PAWNS):
        sky.picture(beads[colour], 44, 44, use(f"s{colour}", scale=.67, more=f'fill="{full}" stroke="#fff" stroke-width="6"'))
        sky.picture(rays[colour], 14, 62, f'<g fill="none" stroke-linecap="round"><path d="M0 -25V25" stroke="{full}" stroke-width="11"/>'
                    '<path d="M0 -25V25" stroke="#fff" stroke-width="4"/></g>')
    sky.picture("flash", 160, 160, '<circle r="76" fill="url(#glow)"/>')
    sky.picture("rocket", 16, 60, '<path d="M0 -26Q7 -18 5 -8L0 28L-5 -8Q-7 -18 0 -26Z" fill="#FFF4D2"/>')
    sky.bone("rocket")
    sky.bone("flash")
    sky.slot("rocket", ["rocket"])
    sky.slot("flash", ["flash"], add=True)
    turns = [8 + 36 * i for i in range(10)]
    for i, angle in enumerate(turns):
        for kind, pictures in (("ray", rays), ("bead", beads)):
            sky.bone(f"{kind}{i}", angle=angle)
            sky.slot(f"{kind}{i}", pictures)
    bang, wide, sinks, end = 12, 17, 24, 32
    for colour in range(6):
        show, fades = {"rocket": "rocket", "flash": "flash"}, {"rocket": [(0, 100), (bang - 1, 100), (bang, 0), (end, 0)],
            "flash": [(0, 0), (bang - 1, 0), (bang, 100), (bang + 3, 60), (sinks, 45), (end, 0)]}
        bones = {"rocket": {"translate": shift((0, (-30, 30)[colour % 2], 330, "out"), (bang, 0, 0))},
                 "flash": {"scale": size((0, .3, .3), (bang, .3, .3, "out"), (bang + 4, 1.7, 1.7), (end, 1.7, 1.7))}}
        for kind, pictures, far, lasts in (("ray", rays, 88, wide + 1), ("bead", beads, 148, sinks - 1)):
            for i, (x, y) in enumerate(around(10, far, turns[0])):
                show[f"{kind}{i}"] = pictures[colour]
                bones[f"{kind}{i}"] = {
                    "translate": shift((0, 0, 0), (bang, 0, 0, "out"), (wide, x, y), (sinks, x * 1.06, y * 1.06 + 8, "in"),
                                       (end, x * 1.1, y * 1.1 + 60)),
                    "scale": size((0, .3, .3), (bang, .3, .3, "out"), (wide, 1, 1), (sinks, 1, 1), (end, .6, .6))}
                fades[f"{kind}{i}"] = [(0, 0), (bang - 1, 0), (bang, 100), (lasts, 100), (lasts + 8, 0), (end, 0)]
        sky.animation(f"wait_{colour + 1}", end, show, bones, fades, once=True, event=(bang, "shengli"))
    sky.save()


def coins(art):
    # the glint stands on the lower left corner of a "Coin" picture, whose middle lies 34 right and up
    glint = Skeleton(art, "effect/jinbisg")
    glint.picture("twinkle", 36, 36, TWINKLE.format("#fff"))
    show, bones, fades = {}, {}, {}
    for i, (x, y, start) in enumerate(((14, -54, 4), (52, -46, 16), (30, -16, 28))):
        name = f"twinkle{i}"
        glint.bone(name, x, y)
        glint.slot(name, ["twinkle"])
        show[name] = "twinkle"
        bones[name] = {"scale": size((0, .1, .1), (start, .1, .1, "out"), (start + 7, .9, .9, "in"), (start + 14, .1, .1),
                                     (72, .1, .1)), "rotate": turn((0, 0), (start, 0), (start + 14, 90), (72, 90))}
        fades[name] = [(0, 0), (start, 0), (start + 5, 100), (start + 9, 100), (start + 14, 0), (72, 0)]
    glint.animation("wait_1", 72, show, bones, fades)
    glint.save()

    # over a screen of 720 x 1280, from its middle; the first are at its upper edge at once
    shower = Skeleton(art, "effect/jinbidl")
    shower.picture("coin", 52, 52, use("coin", -24, -24))
    shower.picture("edge", 20, 52, '<rect x="-8" y="-21" width="16" height="44" rx="8" fill="#B86E05"/><rect x="-8" y="-22" width="16" height="42" rx="8" fill="#FFC53D"/><rect x="-3" y="-20" width="5" height="38" rx="2.5" fill="#FFE596"/>')
    show, bones, fades, end, top = {}, {}, {}, 37, 675
    chance = random.Random(7)
    for i in range(30):
        name, x, start, fall = f"coin{i}", round(i * .618 % 1 * 700 - 350), i * .48, chance.randint(19, 22)
        picture = "edge" if i % 4 == 3 else "coin"
        shower.bone(name)
        shower.slot(name, [picture])
        show[name] = picture
        bones[name] = {"translate": shift((0, x, -top), (start, x, -top), (start + fall, x, top), (end, x, top)),
                       "scale": size(*((time, (1.3, .5)[(time // 6 + i) % 2], 1.3) for time in range(0, end + 1, 6))),
                       "rotate": turn((0, i * 40), (end, i * 40 + 300))}
        fades[name] = [(0, 0), (start, 0), (start + 1, 100), (start + fall, 100), (end, 0)]
    shower.animation("wait_1", end, show, bones, fades, once=True)
    shower.save()


def attention(art):
    """Looks at me, now and then: twinkles round a button of about 100."""
    call = Skeleton(art, "effect/huodong")
    call.picture("twinkle", 36, 36, TWINKLE.format("#FFF4C2"))
    show, bones, fades, end = {}, {}, {}, 192
    for i, (x, y) in enumerate(around(5, 50, 20)):
        name, start = f"twinkle{i}", i * 9
        call.bone(name, x, y)
        call.slot(name, ["twinkle"])
        show[name] = "twinkle"
        bones[name] = {"scale": size((0, .1, .1), (start, .1, .1, "out"), (start + 8, 1, 1, "in"), (start + 16, .1, .1),
                                     (end, .1, .1))}
        fades[name] = [(0, 0), (start, 0), (start + 6, 100), (start + 10, 100), (start + 16, 0), (end, 0)]
    call.animation("wait_1", end, show, bones, fades)
    call.save()


def onFrame(share):
    """Where a light is on the rim of an avatar frame, after a share of its way round; it begins in the middle above."""
    half, corner = 51, 25
    side, bend = 2 * (half - corner), corner * math.pi / 2
    quarter, way = divmod(share % 1 * 4 * (side + bend) + side / 2, side + bend)
    angle = max(0, way - side) / corner
    x, y = min(way, side) - side / 2 + corner * math.sin(angle), corner - half - corner * math.cos(angle)
    for _ in range(int(quarter)):
        x, y = -y, x
    return round(x, 1), round(y, 1)


def frames(art):
    """Two lights, each with a tail, run round the rim of an avatar frame and stay on it: on paper they would be smudges."""
    end, step, tail = 72, 2, 5
    for kind, colour in ((2, "#7DE3FF"), (3, "#FF9BE0"), (4, "#FFE27A")):
        light = Skeleton(art, f"effect/txk_{kind}")
        light.picture("light", 16, 16, f'<radialGradient id="light"><stop stop-color="#fff" stop-opacity=".7"/><stop offset=".45" stop-color="{colour}" stop-opacity=".4"/>'
                      f'<stop offset="1" stop-color="{colour}" stop-opacity="0"/></radialGradient><circle r="7" fill="url(#light)"/>')
        light.picture("twinkle", 36, 36, TWINKLE.format("#fff"))
        show, bones, fades = {}, {}, {}
        for i in range(2):
            for late in range(tail):
                name = f"light{i}{late}"
                light.bone(name)
                light.slot(name, ["light"], add=True)
                show[name] = "light"
                bones[name] = {"translate": shift(*((time, *onFrame(time / end + i / 2 - late * .012)) for time in range(0, end + 1, step)))}
                fades[name] = [(0, 100 - 100 * late // tail), (end, 100 - 100 * late // tail)]
        for i in range(4):
            name, moment = f"twinkle{i}", 9 + i * 16
            light.bone(name, *onFrame(i / 4 + 1 / 8))
            light.slot(name, ["twinkle"])
            show[name] = "twinkle"
            bones[name] = {"scale": size((0, .1, .1), (moment - 6, .1, .1), (moment, .6, .6), (moment + 6, .1, .1),
                                         (end, .1, .1))}
            fades[name] = [(0, 0), (moment - 6, 0), (moment, 100), (moment + 6, 0), (end, 0)]
        light.animation("wait_1", end, show, bones, fades)
        light.save()


def draw(art):
    for effect in (arrows, home, touches, fireworks, coins, attention, frames):
        effect(art)
