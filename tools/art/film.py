#!/usr/bin/env python3
"""Shows moments of an animation side by side: film.py OUT.png SKELETON.json ANIMATION [SIZE]. For the eyes, not for the build."""
import json
import re
import subprocess
import sys
import tempfile
from pathlib import Path

sys.dont_write_bytecode = True
MOMENTS = 8


def eased(key, share):
    if "curve" not in key:
        return share if key.get("tweenEasing") is not None else 0
    x1, y1, x2, y2 = key["curve"]
    low, high = 0, 1
    for _ in range(20):
        t = (low + high) / 2
        low, high = (t, high) if 3 * (1 - t) ** 2 * t * x1 + 3 * (1 - t) * t * t * x2 + t ** 3 < share else (low, t)
    return 3 * (1 - t) ** 2 * t * y1 + 3 * (1 - t) * t * t * y2 + t ** 3


def at(keys, frame, names, rest):
    """The values of a timeline at a moment."""
    start = 0
    for i, key in enumerate(keys):
        length = key.get("duration", 1)
        if frame < start + length or i == len(keys) - 1:
            after = keys[min(i + 1, len(keys) - 1)]
            share = eased(key, (frame - start) / length) if length else 0
            return [key.get(n, rest) + (after.get(n, rest) - key.get(n, rest)) * share for n in names]
        start += length
    return [rest] * len(names)


def pose(file, armature, animation, frame):
    timelines = {bone["name"]: bone for bone in animation["bone"]}
    steps = {}
    for bone in armature["bone"]:
        rest, moving = bone["transform"], timelines.get(bone["name"], {})
        x, y = at(moving.get("translateFrame", []), frame, "xy", 0)
        turn, = at(moving.get("rotateFrame", []), frame, ["rotate"], 0)
        wide, high = at(moving.get("scaleFrame", []), frame, "xy", 1)
        steps[bone["name"]] = steps.get(bone.get("parent"), "") + (
            f"translate({rest.get('x', 0) + x:.2f} {rest.get('y', 0) + y:.2f}) rotate({rest.get('skX', 0) + turn:.1f}) "
            f"scale({rest.get('scX', 1) * wide:.3f} {rest.get('scY', 1) * high:.3f}) ")
    displays = {slot["name"]: slot["display"] for slot in armature["skin"][0]["slot"]}
    fading = {slot["name"]: slot for slot in animation["slot"]}
    body = ""
    for slot in armature["slot"]:
        moving = fading[slot["name"]]
        shown = moving["displayFrame"][0]["value"]
        if shown < 0:
            continue
        alphas = [{**key, "aM": key["value"]["aM"]} for key in moving.get("colorFrame", [])]
        alpha, = at(alphas, frame, ["aM"], 100)
        picture = (file.with_suffix("") / f"{displays[slot['name']][shown]['name']}.svg").read_text()
        left, top = re.search(r'viewBox="([-\d.]+) ([-\d.]+)', picture).groups()
        body += f'<g transform="{steps[slot["parent"]]}" opacity="{alpha / 100:.2f}">{picture.replace("<svg ", f"<svg x={chr(34)}{left}{chr(34)} y={chr(34)}{top}{chr(34)} ", 1)}</g>'
    return body


def main():
    out, file, name, size = sys.argv[1], Path(sys.argv[2]), sys.argv[3], int((sys.argv + ["200"])[4])
    armature = json.loads(file.read_text())["armature"][0]
    animation = next(a for a in armature["animation"] if a["name"] == name)
    body = "".join(f'<svg x="{i * size}" width="{size}" height="{size}" viewBox="{-size / 2} {-size / 2} {size} {size}">'
                   f'{pose(file, armature, animation, animation["duration"] * i / MOMENTS)}</svg>' for i in range(MOMENTS))
    with tempfile.NamedTemporaryFile("w", suffix=".svg") as film:
        film.write(f'<svg xmlns="http://www.w3.org/2000/svg" width="{size * MOMENTS}" height="{size}"><rect width="100%" height="100%" fill="#6a6f9c"/>{body}</svg>')
        film.flush()
        subprocess.run(["rsvg-convert", "--width", "1400", film.name, "-o", out], check=True)


if __name__ == "__main__":
    main()
