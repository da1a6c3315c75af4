#pragma once

#include "draw/Sprite.h"

#include <string_view>
#include <vector>

namespace engine {

// A shower of small pictures described by a property list.
class Particles : public Node {
public:
    static RefPtr<Particles> create(std::string_view propertyList); // empty when it is missing

    void restart(); // from nothing, with all that it may show
    void stop(); // living ones run out
    bool isPlaying() const;
    int count() const; // living ones

    void onEnter() override;
    void draw(Renderer&, const Transform& stageTransform, float opacity) override;
    Particles();
    ~Particles() override;

private:
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

} // namespace engine
