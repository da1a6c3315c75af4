"""Sheet Results: what stands over the result of a game."""
from drawing import path, use
from tasks import ray


def tilted(turn, body):
    return f'<g transform="rotate({turn} 88 88)" filter="url(#lift)">{body}</g>'


def draw(art):
    art.draw("Result_Win", 232, 300, tilted(-6, use("die6", scale=1.85) + use("crown", 23, -66, 1.35)), origin=(-28, -84))
    art.draw("Result_Lose", 232, 220, tilted(12, use("die1", scale=1.85)), origin=(-28, -16))
    art.draw("Result_Rays", 360, 360,
             '<radialGradient id="fade"><stop stop-color="#FFE9A8" stop-opacity=".5"/>'
             '<stop offset="1" stop-color="#FFE9A8" stop-opacity="0"/></radialGradient>'
             '<circle r="170" fill="url(#fade)"/>' + path("".join(ray(i) for i in range(12)), "url(#fade)", 'opacity=".6"'),
             origin=(-180, -180))
