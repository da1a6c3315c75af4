#pragma once

#include "controls/Button.h"
#include "stage/Action.h"
#include "text/Label.h"

#include <array>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// A layout file in the form that nodes are built from: parsed once, read hundreds of times.

// Design units, and a part of the parent's length: "50%-24".
struct Length {
    float units = 0;
    float part = 0;
    float of(float whole) const { return units + part * whole; }
};

struct LengthPair {
    Length x, y;
    Vec2 of(Size whole) const { return {x.of(whole.width), y.of(whole.height)}; }
    Size sizeOf(Size whole) const { return {x.of(whole.width), y.of(whole.height)}; }
};

// What a label wears; only what is given changes the label.
struct TextLook {
    std::optional<std::string> font;
    std::optional<float> fontSize;
    std::optional<Color4> color;
    std::optional<Align> align;
    std::optional<LengthPair> room;
    std::optional<LengthPair> box;
    std::optional<Label::Outline> outline;
    std::optional<Label::Shadow> shadow;

    void applyTo(Label& label, Size parent = {}) const;
    void fillFrom(const TextLook& base); // takes what it lacks
};

struct ButtonLook {
    std::array<std::string, 4> frames; // by ButtonState
    std::array<std::optional<Color3>, 4> titleColors;
    TextLook title;
    std::string titleText;
    std::string titleMember;
    Vec2 titleOffset;
    std::string icon;
    std::string handler;
    std::optional<std::string> sound;
    std::optional<float> sink;
    bool zoom = false;
    bool enabled = true;
    bool selected = false;
};

struct Blueprint {
    enum class Kind : std::uint8_t { Node, Layer, Fill, Sprite, Slice, Label, Button, Particles, Cell };

    Kind kind = Kind::Node;
    int line = 0;
    std::string source; // frame, text, property list or layout, by kind
    std::string member;
    std::string name; // shown to look-ups, not bound
    std::string className;
    std::vector<Blueprint> children;

    std::optional<LengthPair> at;
    std::optional<LengthPair> size;
    std::optional<Vec2> anchor;
    std::optional<Vec2> scale;
    std::optional<Insets> insets;
    std::optional<Color4> color;
    std::optional<float> rotation;
    std::optional<int> tag;
    std::optional<int> z;
    std::optional<int> opacity;
    std::optional<bool> corner;
    bool visible = true;
    bool gray = false;
    bool add = false;
    bool hollow = false;
    bool playing = true;
    int animated = -1; // its number among the nodes that timelines move

    std::unique_ptr<TextLook> text;
    std::unique_ptr<ButtonLook> button;
};

enum class Animated : std::uint8_t { At, Size, Scale, Rotation, Opacity, Color, Visible, Sprite, Z };

struct Timeline {
    struct Key {
        float time;
        std::array<float, 3> value;
        Ease ease; // shapes the way that ends here
        std::string frame;
    };
    struct Track {
        int target; // index among the animated nodes
        Animated property;
        std::vector<Key> keys;
    };
    struct Call {
        float time;
        std::string handler;
    };
    std::string name;
    float length = 0;
    bool loop = false;
    std::vector<Call> calls; // by time
    std::vector<Track> tracks;
};

struct LayoutFile {
    std::string name; // for problems: "ui/ccb/NAME.ccbi"
    Blueprint root;
    std::vector<std::string> sheets;
    std::vector<Timeline> timelines;
    std::string autoplay;
    int animatedNodes = 0;

    const Timeline* timeline(std::string_view name) const;
};

} // namespace engine
