"""Sheet Heads: the avatars, 100 x 100 each."""
from animals import ANIMALS
from drawing import INK, rect, use
from faces import smile
from people import PEOPLE, TOYS


def draw(art):
    heads = dict(enumerate([*ANIMALS.values(), *PEOPLE.values()], 1))
    heads[0] = rect(0, 0, 100, 100, 0, "#6BB8E8") + use("robot", 4, 22, 1.48)
    heads["System"] = (rect(0, 0, 100, 100, 0, "#5567E6") + use("die", 16, 26, .7) + use("eyes", 50, 56, 1.5) + smile(INK, 72, 8)
                       + use("crown", 26, -2, .48))
    heads.update({f"Local_{i}": toy for i, toy in enumerate(TOYS)})
    for name, body in heads.items():
        drawHead(art, name, body)


def drawHead(art, name, body):
    art.draw(f"AvatarHead_{name}", 100, 100, body)
