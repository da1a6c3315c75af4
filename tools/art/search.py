"""Sheet Search: what the search for players shows and nobody else."""
from drawing import disc, line, path, rect, use
from kit import tile
from tasks import RAY_LIGHT, rays


def draw(art):
    for name, kind in (("Seat", "sec"), ("Place", "dark")):
        art.draw(f"Search_{name}", 104, 116, tile(kind, 104, 104, 44, 12), (50, 48, 50, 60))
    art.draw("Search_Pawn", 100, 100, rect(0, 0, 100, 100, 0, "#3A4390")
             + f'<g transform="translate(11.2 7) scale(1.25)" fill="#7C87DA" opacity=".45">{use("body")}{use("s0", 31, 29)}</g>')
    # over the heads that roll through a window: it is round
    art.draw("Search_Drum", 100, 100, '<linearGradient id="round" x2="0" y2="1"><stop stop-color="#120D33" stop-opacity=".6"/>'
             '<stop offset=".3" stop-color="#120D33" stop-opacity="0"/><stop offset=".7" stop-color="#120D33" stop-opacity="0"/>'
             '<stop offset="1" stop-color="#120D33" stop-opacity=".6"/></linearGradient>' + rect(0, 0, 100, 100, 0, "url(#round)"))
    art.draw("Search_Dust", 94, 60, disc(56, 26, 26, "#fff") + disc(22, 40, 20, "#fff") + disc(76, 42, 16, "#fff"))
    art.draw("Search_Dashes", 40, 68, line("M34 18L14 6M28 56L6 52", "#FFE9A8", 10))
    # what a coin leaves behind that rolls to the right
    art.draw("Search_Trail", 56, 104, '<path d="M7 7Q17.3 77 48.3 97" fill="none" stroke="#FFE9A8" stroke-width="12" stroke-linecap="round" stroke-dasharray="1 24"/>')
    dashes = "".join(f'<path d="M0 -104V-130" transform="rotate({360 * i / 14:.1f})" stroke="#FFE9A8" stroke-width="11" stroke-linecap="round"/>'
                     for i in range(14))
    art.draw("Search_Pot", 320, 320, f'{RAY_LIGHT}{path(rays(), "url(#fade)")}{dashes}{use("coin", -86, -86, 3.6)}', origin=(-160, -160))
