#pragma once

#include "LibZelkor/Engine.h"
#include "stage/Node.h"
#include "text/Label.h"

#include <span>
#include <string_view>
#include <vector>

namespace engine {
class Button;
class ScrollView;
class Sprite;
} // namespace engine

// Small chores that many screens share.
namespace UIUtil {

inline constexpr Color3 WHITE{255, 255, 255}, YELLOW{255, 255, 0}, RED{255, 0, 0}, GREEN{0, 255, 0},
    BLUE{0, 0, 255};

// The design is stretched to the screen on each axis. These factors give a node its shape back: the small
// ones keep it inside the screen, the big ones let it cover the screen.
Vec2 getSmallScreenScale();
Vec2 getBigScreenScale();
void nodeScaleAdjust(Node* node, bool small); // none is ignored
void nodeScaleAdjustWithWidth(Node* node); // as wide as the screen
void nodeScaleAdjustWithHeight(Node* node); // as high as the screen
void nodeScaleToCover(Node* node); // the larger of both: all of the screen, whatever its shape
// Grows by what one side has to: the width, or the height when the width is 0.
void nodeScaleAdjustWithCustom(Node* node, float width, float height, bool keepRatio);
void nodeScaleToFullHeight(Node* node);
void battleScaleAdjust(Node* node); // as high as its width asks for

// A shine that sweeps over a picture for ever. Nothing when one of the pictures is missing.
void setFlashEffect(
    Node* node, std::string_view stencilFrame, std::string_view shineImage, int tag, int strength = 255);

// The same through a shape of one's own, which shows nothing itself.
void setFlashEffect(Node* node, RefPtr<Sprite> stencil, std::string_view shineFrame, int tag);

// The same for ever from left to right, over the whole node.
void getSweapNode(Node* node, std::string_view imageName);

// --- Buttons. Pictures are frames or files.
void setBackImageButton(Button* button, std::string_view normal, std::string_view highlighted = {});
void setControlButtonBG(Button* button, std::string_view frame); // for all its states
void setLabelOutLine(Button* button); // its texts get a black one and stand in front

// --- Texts
Label* createLabelBMFont(Node* parent, std::string_view text, std::string_view font, Vec2 anchor,
    float kerning, float lineSpacing, float fontSize, float scale); // in the parent's middle
void setLabelSizeAndSpacing(
    Label* label, float kerning, float lineSpacing, float fontSize); // 0 changes nothing

// --- Colours of single letters, until the label's next text
void setLabelLetterColor(Label* label, std::u32string_view letters, Color3 color);
void setLabelWordColorForEnglish(Label* label, std::string_view word, Color3 color); // its first occurrence
void setLabelLetterLineColor( // a colour for each line; the last one for all further lines
    Label* label, std::u32string_view letters, const std::vector<Color3>& lineColors);
struct LineColor {
    std::u32string firstLetters;
    Color3 color;
};
void setLabelLineColor(Label* label, Color3 otherwise, const std::vector<LineColor>& colors); // whole lines

// --- Pictures in the player's folder
bool toScreenShot1(Node* node, Size size, const std::string& fileName); // of one node, on nothing
bool toScreenShot2(const std::string& fileName); // of the screen

// The bar at the right of a list that stands in its parent; each follows the other. While none shows, the
// list stands further right, in the middle of both.
void addScrollBar(ScrollView* list);

// Hides the rows that a panel does not need, and takes their room out of it: the ground, hung by its upper
// edge, gets shorter, the footer moves up, and the whole (the ground's parent) stays in the middle.
void showRows(
    std::span<Node* const> rows, std::size_t count, Node* ground, Node* footer, Node* panel = nullptr);

// Centres a row of nodes, or an icon and its label, in the parent. Hidden ones take no room.
void calculateTheLocation(const std::vector<Node*>& row);
void calculateTheLocation(Node* icon, Label* label);

} // namespace UIUtil
