#!/usr/bin/env python3
"""Writes the layouts of the game table, for common, tall and wide screens: run it after a change here.

Six panels: those of the four seats, and two for Snakes & Ladders with two players. The panels on the right side are
mirrored, so that heads stand at the edge of the screen.
"""

from dataclasses import dataclass, field, replace

from layout import LARGE, number, point, write

TIMELINES = ("TlLudo4Players", "TlLudo4PlayersNoChat", "TlLudo5_6Players", "TlSnake2Players", "TlSnake4Players")
LUDO, LUDO_NO_CHAT, LUDO_LARGE, SNAKES_DUEL, SNAKES = TIMELINES


@dataclass
class Shape:
    """What a panel looks like; places are measured from the edge of the screen and from the panel's lower edge."""
    width: int
    height: int
    head: tuple
    headScale: float
    name: tuple  # begins at the head's side
    nameRoom: int
    button: tuple
    points: tuple  # of games on one device
    dice: tuple
    diceScale: float
    chances: tuple


FLAT = Shape(340, 150, (70, 80), 1, (140, 126.5), 184, (169, 61), (169, 61), (276, 50), .94, (278, 160))
HIGH = Shape(340, 242, (90, 150), 1.3, (24, 41), 210, (290, 52), (290, 40), (262, 156), 1.25, (90, 4))
DUEL = Shape(252, 242, (90, 150), 1.3, (24, 39), 210, (208, 186), (0, 0), (0, 0), 1, (90, 6))


@dataclass
class Screen:
    name: str
    height: int
    panel: Shape
    upper: int  # where panels stand
    lower: dict  # by timeline
    board: dict
    grown: dict = field(default_factory=dict)  # boards of four seats, by timeline
    beside: tuple = ()  # timelines in which the buttons stand beside the panels


COMMON = Screen("GameLayer", 1280, FLAT, 1018, {LUDO: 108, LUDO_NO_CHAT: 60, SNAKES: 16, SNAKES_DUEL: 60},
                {LUDO: 293, LUDO_NO_CHAT: 268, LUDO_LARGE: 622, SNAKES: 184, SNAKES_DUEL: 348})
TALL = Screen("GameLayerTall", 1480, HIGH, 1118, {LUDO: 110, LUDO_NO_CHAT: 62, SNAKES: 24, SNAKES_DUEL: 108},
              {LUDO: 387, LUDO_NO_CHAT: 363, LUDO_LARGE: 700, SNAKES: 286, SNAKES_DUEL: 454})
# On tablets the board takes the room of the buttons. The code shows it at 0.95 of its size there.
WIDE = replace(COMMON, name="GameLayerWide", lower=COMMON.lower | {LUDO_NO_CHAT: 44}, board=COMMON.board | {LUDO_NO_CHAT: 226},
               grown={LUDO: 1 / .95, LUDO_NO_CHAT: 1.24 / .95}, beside=(LUDO_NO_CHAT,))


class Panel:
    def __init__(self, number, shape, isRight, seat):
        self.number, self.shape, self.isRight, self.seat = number, shape, isRight, seat
        self.left = 720 - 12 - shape.width if isRight else 12
        self.isDuel = shape is DUEL

    def x(self, fromEdge):
        return self.shape.width - fromEdge if self.isRight else fromEdge

    def at(self, place):
        return [self.x(place[0]), place[1]]

    def places(self, screen, place=(0, 0), mirrored=False):
        """Where something at that place of the panel stands on the screen, by timeline."""
        x = self.x(place[0]) if mirrored else place[0]
        return {timeline: {"at": [[0, [self.left + x, self.bottom(screen, timeline) + place[1]]]]} for timeline in TIMELINES}

    def bottom(self, screen, timeline):
        if self.seat in (2, 3):
            return screen.height - 21 - self.shape.height if timeline in screen.beside else screen.upper  # a thrown dice rises
        return screen.lower.get(timeline, screen.lower[LUDO])


def panels(screen):
    return [Panel(1, screen.panel, False, 1), Panel(2, screen.panel, False, 2), Panel(3, screen.panel, True, 3),
            Panel(4, screen.panel, True, 4), Panel(5, DUEL, False, 1), Panel(6, DUEL, True, 4)]


def shownIn(*timelines):
    return {timeline: {"visible": [[0, timeline in timelines]]} for timeline in TIMELINES}


def both(first, second):
    return {timeline: first[timeline] | second[timeline] for timeline in TIMELINES}


def iconButton(icon, member, handler, **more):
    """A round button on a panel."""
    return {"button": "", "member": member, "on": handler, "size": [88, 100], "sink": 0, "zoom": True, "children": [
        {"sprite": "SeatButton.png", "at": ["50%", "50%"], "scale": .92},
        {"sprite": f"Icon_{icon}.png", "at": ["50%", "50%"]}], **more}


def head(panel):
    n = panel.number
    return {"at": panel.at(panel.shape.head), "scale": panel.shape.headScale, "children": [
        {"member": f"playerHead{n}Sprite", "sprite": "AvatarHead_Default.png"},
        {"member": f"headCoverPlayer{n}Sprite", "fill": "#1B205559", "size": [100, 100], "at": [-50, -50]},
        {"use": "headFrame"},
        {"member": f"playerTrim{n}CCB", "cell": "TrimCell"},
        {"member": f"timeLimitedCover{n}Sprite", "sprite": "HeadTimer.png", "visible": False},
        {"member": f"selfLevelNum{n}Node", "at": [-46, -44], "z": 1, "children": [
            {"use": "level", "children": [{"use": "levelText", "member": f"selfLevelNum{n}Label"}]}]},
        {"member": f"player{n}NationFlagSprite", "sprite": "nation_0.png", "at": [37, -44], "z": 1, "visible": False},
        {"button": "", "member": f"playerInfo{n}Control", "on": "onPlayerStats", "tag": panel.seat, "size": [112, 128]}]}


def parts(panel):
    n, shape = panel.number, panel.shape
    middle, size = [shape.width / 2, shape.height / 2], [shape.width, shape.height]
    nodes = [
        {"slice": "SeatPanel.png", "at": middle, "size": size},
        {"member": f"panelCoverPlayer{n}Sprite", "slice": "SeatCover.png", "at": middle, "size": size},
        head(panel),
        {"label": "", "member": f"playerName{n}Label", "style": "bodyWhite", "fontSize": 28 if shape is FLAT else 32,
         "align": "right" if panel.isRight else "left", "at": panel.at(shape.name), "room": [shape.nameRoom, 0]}]
    if n in (1, 5):
        nodes.append(iconButton("chat", f"chatList{1 if panel.isDuel else 2}Control", "onChatList", at=panel.at(shape.button)))
    else:
        nodes.append(iconButton("gift", f"giftList{n}Control", "onGiftList", tag=panel.seat, at=panel.at(shape.button)))
    nodes.append({"member": f"playerIgnore{n}Node", "at": panel.at(shape.chances), "visible": False, "children": [
        {"sprite": "Board_Ludo_PassChance.png", "tag": mark, "at": [30 * (mark - 2), 0]} for mark in (1, 2, 3)]})
    if not panel.isDuel:
        x, y = panel.at(shape.dice)
        nodes += [
            {"member": f"playerLocalScore{n}Node", "at": panel.at(shape.points), "visible": False, "children": [
                {"use": "chipSmall", "size": [64, 44], "children": [
                    {"label": "0", "member": f"playerLocalScore{n}Label", "style": "bodyWhite", "at": ["50%", "50%+2"],
                     "room": [50, 0]}]}]},
            {"member": f"diceCCB{n}", "cell": "DiceCell", "at": [x, y], "scale": [-shape.diceScale, shape.diceScale]},
            {"button": "", "member": f"throwControl{n}", "on": "onStart", "at": [x, y + 3], "size": [number(124 * shape.diceScale)] * 2,
             "enabled": False, "sound": ""}]
    return nodes


def group(screen, panel):
    size = [panel.shape.width, panel.shape.height]
    inside = parts(panel)
    if not panel.isDuel:
        inside = [{"member": f"playerController{panel.number}Node", "size": size, "children": inside}]
    shown = shownIn(SNAKES_DUEL) if panel.isDuel else shownIn(LUDO, LUDO_NO_CHAT, SNAKES)
    return {"size": size, "at": [panel.left, panel.bottom(screen, LUDO)], "visible": not panel.isDuel,
            "animate": both(panel.places(screen), shown), "children": inside}


def overlays(screen, panel):
    """Above all panels and the board, so that gifts can fly from one to the other."""
    x, y = panel.shape.head
    isUpper = panel.seat in (2, 3)  # what is said there hangs below the panel
    bubble = (x, 10 if isUpper else y + 60 * panel.shape.headScale)
    return [{"member": f"giftDisplay{panel.number}Node", "animate": panel.places(screen, (x, y), True)},
            {"member": f"chatBubbleDisplay{panel.number}Node", "animate": panel.places(screen, bubble, True)}]


def boards(screen):
    """The code shows the large boards at 0.95 of their size."""
    place = {timeline: {"at": [[0, [9, screen.board.get(timeline, screen.board[LUDO])]]], "scale": [[0, 1]]} for timeline in TIMELINES}
    for timeline, scale in screen.grown.items():
        place[timeline] = {"at": [[0, point(360 - 351 * scale, screen.board[timeline] + 351 * (.95 * scale - scale))]], "scale": [[0, round(scale, 3)]]}
    scale = LARGE / .95
    place[LUDO_LARGE] = {"at": [[0, point(360 - 376 * scale, screen.board[LUDO_LARGE] - 376 * scale)]], "scale": [[0, round(scale, 3)]]}
    ludo = {"member": "ludoGameCellNode", "at": [9, screen.board[LUDO]], "visible": False, "animate": place}
    snakes = {"visible": False, "animate": both(
        {timeline: {"at": [[0, [0, screen.board.get(timeline, screen.board[SNAKES])]]]} for timeline in TIMELINES}, shownIn(SNAKES, SNAKES_DUEL)),
        "children": [
            {"member": "snakeBottomTankSprite", "slice": "LadderSnake_DarkTank_1.png", "at": [360, 402], "size": [720, 820]},
            {"member": "snakeGameCellNode", "visible": False}]}
    return [snakes, ludo]


def sharedDice(screen):
    """Between the panels of Snakes & Ladders for two; its arrow reaches into them."""
    return {"at": [360, screen.lower[SNAKES_DUEL] + 124], "visible": False, "animate": shownIn(SNAKES_DUEL), "children": [
        {"member": "dicePublicCCB", "cell": "DiceCell", "scale": 1.45},
        {"button": "", "member": "throwPublicControl", "on": "onStart", "size": [180, 180], "enabled": False, "sound": ""}]}


def corner(screen, place, beside):
    """Where a button stands: in the row above the panels, or beside these."""
    moves = {timeline: {"at": [[0, list(beside if timeline in screen.beside else place)]]} for timeline in TIMELINES}
    return {"at": place, **({"animate": moves} if screen.beside else {})}


def controls(screen):
    y = screen.height - 58
    left, right, nextToIt = corner(screen, [64, y], (-52, y)), corner(screen, [656, y], (772, y)), corner(screen, [552, y], (772, 119))
    resting = {"member": "shutIconSprite", "slice": "Button_off.png", "at": ["50%", "50%"], "size": [88, 96], "visible": False,
               "children": [{"sprite": "Icon_phone.png", "at": ["50%", "50%+4"]}]}
    return [
        {"button": "back", "member": "backControl", "on": "onQuit", **left},
        {"use": "coins", "member": "playerCoinsNum4pNode", "at": [360, y], "visible": False, "children": [
            {"use": "coinsText", "member": "player1Coins4pLabel"}]},
        {"button": "icon", "icon": "kick", "member": "kickOutControl", "on": "onKickOut", **nextToIt, "visible": False},
        {"button": "icon", "icon": "trophy", "member": "localScoreRankControl", "on": "onLocalScoreRank", **right,
         "visible": False},
        {"button": "icon", "icon": "vibration", "member": "trembleControl", "on": "onTremble", **right, "children": [resting]},
        {"button": "iconGo", "icon": "robot", "member": "autoplayControl", "on": "onAutoplay", **nextToIt, "visible": False},
        {"member": "chatInputDisplayNode", "visible": False, "children": [
            {"use": "field", "at": [308, 54]},
            {"member": "chatInputNode", "at": [52, 20], "size": [512, 68]},
            {"button": "icon", "icon": "send", "on": "onSendMessage", "at": [656, 54]}]}]


def main():
    for screen in (COMMON, TALL, WIDE):
        all = panels(screen)
        size = [720, screen.height]
        write(screen.name, {
            "class": "GameLayer", "size": [720, 1280], "sheets": ["Common", "Board", "Snakes", "Heads", "Flags", "Trims"],
            "timelines": dict.fromkeys(TIMELINES, .1), "children": [
                {"use": "night", "member": "bgSprite"},
                {"member": "middleNode", "size": size, "at": [360, 640], "anchor": [.5, .5], "children": [
                    *boards(screen), *(group(screen, panel) for panel in all), sharedDice(screen),  # dice fly above the board
                    *controls(screen),
                    {"z": 20, "children": [node for panel in all for node in overlays(screen, panel)]}]}]})


if __name__ == "__main__":
    main()
