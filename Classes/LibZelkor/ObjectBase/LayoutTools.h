#pragma once

#include "LibZelkor/Engine.h"
#include "controls/Button.h"

#include <functional>
#include <map>
#include <string>

// Small effects and chores that every screen has at hand.
class LayoutTools {
public:
    static std::string setNumber(int number); // 1,234,567
    static int deleteString(const std::string& text); // and back

    static void showZoomAnimation(Node* node); // a short one
    // In a second; for ever it goes back and forth instead, and nothing is called.
    static void setOpacityBySprite(
        Node* node, bool fadeOut, std::function<void(Node*)> onEnd = {}, bool repeat = false);

    // The parent's one text, in its middle. With a cell size the font is a picture of signs that begin with
    // `startChar`, and the text stands in the corner.
    static void createImglabel(Node* parent, const std::string& text, const std::string& fontFile, Size cell,
        Vec2 anchor, float scale, char startChar = '0');

    static void setButtonProperty(Button* button, bool zoomOnTouchDown); // lists take drags by themselves

    // --- Tabs: buttons by index, each with a sprite tagged 1 that shows picture (index + 1, 1 or 2 when it
    // is chosen) of a format with two numbers, and with its title tagged 100 in a child tagged 100.
    static void changeSelectedControlButton(const std::map<int, Button*>& tabs, Button* sender,
        ControlEvent event, const std::string& imageFormat, int& selected);
    static void setBNTTitleColor(Button* tab, bool selected);
    static void setBNTTitle(Button* tab, const std::string& text, float width);

    // --- To another parent: to its middle, or to where the button already stands on the screen
    static void resumeControlButton(Node* parent, Button* button, bool keepWorldPosition);
    static void resumeScaleXcControlButton(Node* parent, Button* button); // stays there, mirrored
    static void resumeScalecControlButton(Node* parent, Button* button); // stays there, in its own size
};
