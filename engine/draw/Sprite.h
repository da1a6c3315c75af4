#pragma once

#include "draw/Frame.h"
#include "draw/Renderer.h"
#include "stage/Node.h"

namespace engine {

// Shows one frame in its own size.
class Sprite : public Node {
public:
    Sprite();
    static RefPtr<Sprite> create(); // nothing to show yet
    static RefPtr<Sprite> create(std::string_view frameOrFile); // empty when there is no such picture
    static RefPtr<Sprite> create(Frame* frame);

    // False, logged once, and the old picture stays when there is none of that name.
    bool setFrame(std::string_view frameOrFile);
    void setFrame(Frame* frame);
    Frame* frame() const { return m_frame; }
    void setBlend(Blend blend);
    Blend blend() const { return m_blend; }
    void setFlippedX(bool flipped);

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    RefPtr<Frame> m_frame;
    Blend m_blend = Blend::Normal;
    bool m_flippedX = false;
};

// A frame stretched in its middle; `setSize` sets the size it is drawn at.
class NineSlice : public Node {
public:
    NineSlice();
    static RefPtr<NineSlice> create(std::string_view frameOrFile); // empty when there is no such picture
    static RefPtr<NineSlice> create(Frame* frame);

    bool setFrame(std::string_view frameOrFile); // keeps size and insets
    void setFrame(Frame* frame);
    Frame* frame() const { return m_frame; }
    Insets insets() const { return m_insets; }
    void setInsets(Insets insets);
    void setHollow(bool hollow); // its middle shows nothing, and costs nothing

    void draw(Renderer&, const Transform& stageTransform, float opacity) override;

private:
    RefPtr<Frame> m_frame;
    Insets m_insets;
    bool m_isHollow = false;
};

} // namespace engine
