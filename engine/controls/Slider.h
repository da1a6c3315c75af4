#pragma once

#include "controls/Control.h"
#include "draw/Sprite.h"

namespace engine {

// A thumb on a track. Made lying; turned by 90 degrees it stands with its minimum on top.
class Slider : public Control {
public:
    Slider();
    static RefPtr<Slider> create(std::string_view track, std::string_view fill, std::string_view thumb,
        std::string_view pressedThumb = {});

    float minimum() const { return m_minimum; }
    float maximum() const { return m_maximum; }
    float value() const { return m_value; }
    // A minimum at or above the maximum leaves nothing to drag. A limit that moves the value reports it.
    void setRange(float minimum, float maximum);
    void setMinimum(float minimum) { setRange(minimum, m_maximum); }
    void setValue(float value); // kept in range; always reports ValueChanged

    void setSize(Size size) override; // length of the track

protected:
    bool init(
        std::string_view track, std::string_view fill, std::string_view thumb, std::string_view pressedThumb);
    template <class T, class... Args> friend RefPtr<T> createObject(Args&&... args);

private:
    void listenToFingers();
    void setPressed(bool pressed);
    void placeThumb();
    float thumbPosition() const;
    float valueAt(float x) const;

    RefPtr<NineSlice> m_track;
    RefPtr<NineSlice> m_fill;
    RefPtr<Sprite> m_thumb;
    RefPtr<Sprite> m_pressedThumb;
    float m_grip = 0; // from the finger to the middle of the thumb
    float m_minimum = 0;
    float m_maximum = 1;
    float m_value = 0;
};

} // namespace engine
