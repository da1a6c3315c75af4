"""Showers and glitter as property lists, with the small pictures that they throw."""
import plistlib

from drawing import use
from effects import TWINKLE

UP, DOWN = 0, 180  # directions are turns from up, clockwise


def write(art, name, **values):
    head, _, body = plistlib.dumps(values, sort_keys=False).decode().split("\n", 2)  # without the document type
    art.write(f"{name}.plist", f"{head}\n{body}".replace("\t", "  "))


def drawPictures(art):
    art.draw("images/twinkle", 36, 36, TWINKLE.format("#fff"), origin=(-18, -18))
    art.draw("images/confetti", 24, 24, use("s2", 12, 12, .44, more='fill="#fff"'))
    art.draw("images/streamer", 24, 14, '<rect x="1" y="1" width="22" height="12" rx="3" fill="#fff"/>')
    art.draw("images/note", 64, 40,
             '<rect y="3" width="64" height="36" rx="6" fill="#16804A"/><rect width="64" height="36" rx="6" fill="#45C97C"/>'
             '<rect x="5" y="5" width="54" height="26" rx="4" fill="none" stroke="#B5F5CC" stroke-width="3"/><circle cx="32" cy="18" r="8" fill="#B5F5CC"/>')
    art.draw("images/snow", 24, 24, '<g fill="none" stroke="#fff" stroke-width="2.6" stroke-linecap="round" stroke-linejoin="round">'
             + "".join(f'<path d="M12 12V2M8.8 3.6L12 6.8L15.2 3.6" transform="rotate({angle} 12 12)"/>' for angle in range(0, 360, 60)) + "</g>")


def draw(art):
    write(art, "Coin", picture="images/twinkle.png", count=7, seconds=-1, area=[76, 60], gravity=[0, 0], color="#FFFFFFFF",
          colorEnd="#FFE08A00",
          add=True, life=[.9, .3], speed=[4, 4], angle=[UP, 180], size=[4, 2], sizeEnd=[26, 8], spin=[60, 40])
    for number, colour in enumerate(("#FFC53D", "#F2555A", "#26AFFF", "#2DCC70")):
        write(art, f"Confetti{f'_{number + 1}' if number else ''}", picture="images/confetti.png", count=40, seconds=1.6,
              area=[560, 20], gravity=[0, -420], color=f"{colour}FF",
              colorEnd=f"{colour}00", add=False, life=[2.6, .6], speed=[420, 160], angle=[UP, 50], size=[18, 6], sizeEnd=[16, 6],
              spin=[0, 360])
        write(art, f"ConfettiShot_{number + 1}", picture=f"images/{('streamer', 'confetti')[number % 2]}.png", count=12, seconds=.05,
              area=[60, 60], gravity=[0, -1000], drag=4, color=f"{colour}FF", colorEnd=f"{colour}60", add=False, life=[2.3, .4],
              speed=[3800, 2700], angle=[25, 24], size=[26, 8], sizeEnd=[24, 8], spin=[0, 360])
    write(art, "Snow", picture="images/snow.png", count=36, seconds=-1, area=[600, 20], gravity=[0, 0], color="#FFFFFFE0",
          colorEnd="#FFFFFF00",
          add=False, life=[5, 1.5], speed=[60, 20], angle=[DOWN, 16], size=[13, 6], sizeEnd=[13, 6], spin=[0, 60])
    write(art, "Cash", picture="images/note.png", count=12, seconds=-1, area=[560, 20], gravity=[0, -20], color="#FFFFFFFF",
          colorEnd="#FFFFFF00",
          add=False, life=[2.6, .6], speed=[110, 40], angle=[DOWN, 14], size=[54, 12], sizeEnd=[54, 12], spin=[0, 120])


def drawWithFigures(art):
    """These two are looked for beside the skeletons."""
    write(art, "activity/shengdan", picture="images/snow.png", count=110, seconds=-1, area=[760, 1400], gravity=[0, 0],
          color="#FFFFFFFF", colorEnd="#FFFFFF00",
          add=False, life=[6, 2], speed=[90, 40], angle=[DOWN, 20], size=[22, 10], sizeEnd=[22, 10], spin=[0, 180])
    write(art, "activity/txk_shengdan", picture="images/snow.png", count=12, seconds=-1, area=[116, 100], gravity=[0, -10],
          color="#FFFFFFFF", colorEnd="#FFFFFF00",
          add=False, life=[1.8, .5], speed=[16, 8], angle=[DOWN, 30], size=[14, 5], sizeEnd=[8, 4], spin=[0, 90])
