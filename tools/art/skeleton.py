"""Animated figures: pictures hung on bones, and the keys that move them."""
import json

FRAMES = 24  # a second
EASE = {"in": [.5, 0, 1, .6], "out": [0, .4, .5, 1], "both": [.4, 0, .6, 1]}


def keys(values):
    """From (frame, values) or (frame, values, way to the next key); a key lasts until the next one."""
    ends = [value[0] for value in values[1:]] + [values[-1][0]]
    return [{"duration": end - time, **({"curve": EASE[way[0]]} if way else {"tweenEasing": 0}), **value}
            for (time, value, *way), end in zip(values, ends)]


def shift(*steps):
    return [(time, {"x": x, "y": y}, *way) for time, x, y, *way in steps]


def size(*steps):
    return [(time, {"x": x, "y": y}, *way) for time, x, y, *way in steps]


def turn(*steps):
    return [(time, {"rotate": angle}, *way) for time, angle, *way in steps]


class Skeleton:
    def __init__(self, art, path):
        self.art = art
        self.path = path
        self.pivots = {}
        self.bones = []
        self.slots = {}
        self.animations = []

    def picture(self, name, width, height, body, above=None):
        """Drawn round (0, 0), the point that sits on the bone, unless `above` says how much of it lies higher."""
        above = height / 2 if above is None else above
        self.art.draw(f"{self.path}/{name}", width, height, body, origin=(-width / 2, -above))
        self.pivots[name] = {"x": .5, "y": round(above / height, 4)}

    def bone(self, name, x=0, y=0, parent=None, scale=1, angle=0):
        place = {"x": x, "y": y, "skX": angle, "skY": angle, "scX": scale, "scY": scale}
        rest = {"scX": 1, "scY": 1}
        transform = {key: round(value, 2) for key, value in place.items() if value != rest.get(key, 0)}
        self.bones.append({"name": name, **({"parent": parent} if parent else {}), "transform": transform})

    def slot(self, name, pictures, bone=None, add=False):
        """Shows one of its pictures, or none unless an animation says so."""
        self.slots[name] = (bone or name, pictures, add)

    def animation(self, name, frames, show, bones=None, fades=None, once=False, event=None):
        """`show`: slot to picture; `bones`: bone to {translate, rotate, scale: steps}; `fades`: slot to
        (frame, percent) steps; `event`: (frame, name)."""
        slots = []
        for slot, (_, pictures, _) in self.slots.items():
            shown = pictures.index(show[slot]) if slot in show else -1
            entry = {"name": slot, "displayFrame": [{"duration": frames, "value": shown}]}
            if slot in (fades or {}):
                entry["colorFrame"] = keys([(time, {"value": {"aM": percent}}) for time, percent in fades[slot]])
            slots.append(entry)
        moving = [{"name": bone, **{f"{kind}Frame": keys(steps) for kind, steps in parts.items()}}
                  for bone, parts in (bones or {}).items()]
        marks = {"frame": [{"duration": event[0]}, {"duration": frames - event[0], "events": [{"name": event[1]}]}]} if event else {}
        self.animations.append({"name": name, "duration": frames, "playTimes": int(once), **marks, "bone": moving, "slot": slots})

    def save(self):
        name = self.path.split("/")[-1]
        skin = [{"name": slot, "display": [{"name": picture, "type": "image", "pivot": self.pivots[picture]} for picture in pictures]}
                for slot, (_, pictures, _) in self.slots.items()]
        slots = [{"name": slot, "parent": bone, "displayIndex": -1, **({"blendMode": "add"} if add else {})}
                 for slot, (bone, _, add) in self.slots.items()]
        armature = {"name": name, "bone": self.bones, "slot": slots, "skin": [{"name": "", "slot": skin}], "animation": self.animations}
        lines = json.dumps({"name": name, "frameRate": FRAMES, "armature": [armature]}, separators=(",", ":"))
        self.art.write(f"{self.path}.json", lines.replace(',{"name":"wait', ',\n{"name":"wait') + "\n")
