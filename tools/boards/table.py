#!/usr/bin/env python3
"""Writes the layout of the game table: run it after a change here.

Six panels look alike: those of the four seats, and two narrower ones for Snakes & Ladders with two players. The panels
on the right side are mirrored, so that heads stand at the edge of the screen.
"""

from layout import write

HEIGHT = 150
WIDE, NARROW = 340, 268
TOP, BOTTOM, LOWEST = 1018, 108, 12  # where panels stand; the lowest where there is no line for chatting
TIMELINES = ("TlLudo4Players", "TlLudo5_6Players", "TlSnake2Players", "TlSnake4Players")
LUDO, LUDO_LARGE, SNAKES_DUEL, SNAKES = TIMELINES


class Panel:
    def __init__(self, number, left, width, isRight, seat):
        self.number, self.left, self.width, self.isRight, self.seat = number, left, width, isRight, seat
        self.isDuel = width == NARROW

    def x(self, fromEdge):
        return self.width - fromEdge if self.isRight else fromEdge

    def bottom(self, timeline):
        if self.seat in (2, 3):
            return TOP
        return LOWEST if timeline in (SNAKES, SNAKES_DUEL) else BOTTOM

    def places(self, x=0, y=0):
        """Where something at that place of the panel stands on the screen, by timeline."""
        return {timeline: {"at": [[0, [self.left + x, self.bottom(timeline) + y]]]} for timeline in TIMELINES}


PANELS = [Panel(1, 12, WIDE, False, 1), Panel(2, 12, WIDE, False, 2), Panel(3, 368, WIDE, True, 3),
          Panel(4, 368, WIDE, True, 4), Panel(5, 12, NARROW, False, 1), Panel(6, 440, NARROW, True, 4)]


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
    return {"at": [panel.x(70), 80], "children": [
        {"member": f"playerHead{n}Sprite", "sprite": "AvatarHead_Default.png"},
        {"member": f"headCoverPlayer{n}Sprite", "fill": "#1B205559", "size": [100, 100], "at": [-50, -50], "visible": False},
        {"use": "headFrame"},
        {"member": f"playerTrim{n}CCB", "cell": "TrimCell"},
        {"member": f"timeLimitedCover{n}Sprite", "sprite": "HeadTimer.png", "visible": False},
        {"member": f"selfLevelNum{n}Node", "at": [-46, -44], "z": 1, "children": [
            {"use": "level", "children": [{"use": "levelText", "member": f"selfLevelNum{n}Label"}]}]},
        {"member": f"player{n}NationFlagSprite", "sprite": "nation_0.png", "at": [37, -44], "z": 1, "visible": False},
        {"button": "", "member": f"playerInfo{n}Control", "on": "onPlayerStats", "tag": panel.seat, "size": [112, 128]}]}


def parts(panel):
    n, middle = panel.number, [panel.width / 2, HEIGHT / 2]
    nodes = [
        {"slice": "SeatPanel.png", "at": middle, "size": [panel.width, HEIGHT]},
        {"member": f"panelCoverPlayer{n}Sprite", "slice": "SeatCover.png", "at": middle, "size": [panel.width, HEIGHT],
         "visible": False},
        head(panel),
        {"label": "", "member": f"playerName{n}Label", "style": "bodyWhite", "fontSize": 28,
         "align": "right" if panel.isRight else "left", "at": [panel.x(140), 128],
         "room": [panel.width - 156, 0]}]
    if n == 1 or n == 5:
        nodes.append(iconButton("chat", f"chatList{1 if panel.isDuel else 2}Control", "onChatList", at=[panel.x(169), 63]))
    else:
        nodes.append(iconButton("gift", f"giftList{n}Control", "onGiftList", tag=panel.seat, at=[panel.x(169), 63]))
    nodes.append({"member": f"playerIgnore{n}Node", "at": [panel.x(panel.width - 62), HEIGHT], "visible": False, "children": [
        {"sprite": "Board_Ludo_PassChance.png", "tag": mark, "at": [30 * (mark - 2), 0]} for mark in (1, 2, 3)]})
    if not panel.isDuel:
        nodes += [
            {"member": f"playerLocalScore{n}Node", "at": [panel.x(169), 63], "visible": False, "children": [
                {"use": "chipSmall", "size": [64, 44], "children": [
                    {"label": "0", "member": f"playerLocalScore{n}Label", "style": "bodyWhite", "at": ["50%", "50%+2"],
                     "room": [50, 0]}]}]},
            {"member": f"diceCCB{n}", "cell": "DiceCell", "at": [panel.x(276), 63], "scale": [-1, 1]},
            {"button": "", "member": f"throwControl{n}", "on": "onStart", "at": [panel.x(276), 66], "size": [124, 124],
             "enabled": False, "sound": ""}]
    return nodes


def group(panel):
    inside = parts(panel)
    if not panel.isDuel:
        inside = [{"member": f"playerController{panel.number}Node", "size": [panel.width, HEIGHT], "children": inside}]
    shown = shownIn(SNAKES_DUEL) if panel.isDuel else shownIn(LUDO, SNAKES)
    return {"size": [panel.width, HEIGHT], "at": [panel.left, panel.bottom(LUDO)], "visible": not panel.isDuel,
            "animate": both(panel.places(), shown), "children": inside}


def overlays(panel):
    """Above all panels and the board, so that gifts can fly from one to the other."""
    x = panel.x(70)
    return [{"member": f"giftDisplay{panel.number}Node", "animate": panel.places(x, 80)},
            {"member": f"chatBubbleDisplay{panel.number}Node", "animate": panel.places(x, 140)}]


def main():
    board = {"member": "ludoGameCellNode", "at": [9, 293], "visible": False,
             "animate": {timeline: {"at": [[0, [-16, 288] if timeline == LUDO_LARGE else [9, 293]]]} for timeline in TIMELINES}}
    snakes = {"visible": False,
              "animate": both({timeline: {"at": [[0, [0, 256 if timeline == SNAKES_DUEL else 184]]]} for timeline in TIMELINES},
                              shownIn(SNAKES, SNAKES_DUEL)),
              "children": [
                  {"member": "snakeBottomTankSprite", "slice": "LadderSnake_DarkTank_1.png", "at": [360, 402], "size": [720, 820]},
                  {"member": "snakeGameCellNode", "visible": False}]}
    duelDice = {"at": [360, 80], "visible": False, "animate": shownIn(SNAKES_DUEL), "children": [
        {"member": "dicePublicCCB", "cell": "DiceCell", "scale": 1.1},
        {"button": "", "member": "throwPublicControl", "on": "onStart", "size": [140, 140], "enabled": False, "sound": ""}]}
    right, nextToIt = [656, 1222], [552, 1222]
    top = [
        {"button": "back", "member": "backControl", "on": "onQuit", "at": [64, 1222]},
        {"use": "coins", "member": "playerCoinsNum4pNode", "at": [360, 1222], "visible": False, "children": [
            {"use": "coinsText", "member": "player1Coins4pLabel"}]},
        {"button": "icon", "icon": "leave", "member": "kickOutControl", "on": "onKickOut", "at": nextToIt, "visible": False},
        {"button": "icon", "icon": "trophy", "member": "localScoreRankControl", "on": "onLocalScoreRank", "at": right,
         "visible": False},
        {"button": "icon", "icon": "vibration", "member": "trembleControl", "on": "onTremble", "at": right, "children": [
            {"member": "shutIconSprite", "sprite": "Icon_off.png", "at": ["50%", "50%+4"], "visible": False}]},
        {"button": "iconGo", "icon": "robot", "member": "autoplayControl", "on": "onAutoplay", "at": nextToIt, "visible": False}]
    chat = {"member": "chatInputDisplayNode", "visible": False, "children": [
        {"use": "field", "at": [308, 54]},
        {"member": "chatInputNode", "at": [52, 20], "size": [512, 68]},
        {"button": "iconGo", "icon": "play", "on": "onSendMessage", "at": [656, 54]}]}
    write("GameLayer", {
        "class": "GameLayer", "size": [720, 1280], "sheets": ["Common", "Board", "Snakes", "Heads", "Flags", "Trims"],
        "timelines": dict.fromkeys(TIMELINES, .1), "children": [
            {"use": "night", "member": "bgSprite"},
            {"member": "middleNode", "size": [720, 1280], "at": [360, 640], "anchor": [.5, .5],
             "children": [*map(group, PANELS), duelDice, snakes, board, *top, chat,
                          {"z": 20, "children": [node for panel in PANELS for node in overlays(panel)]}]}]})


if __name__ == "__main__":
    main()
