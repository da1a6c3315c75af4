#pragma once

#include "stage/Node.h"

namespace engine {

enum class Key { Other = 0, Back = 6 };

// A node as large as the stage that can hear keys.
class Layer : public Node {
public:
    static RefPtr<Layer> create();
    bool init() override;

    bool hearsKeys() const { return m_hearsKeys; }
    void setHearsKeys(bool hears) { m_hearsKeys = hears; }
    // True stops the event: layers below don't hear it.
    virtual bool onKeyPressed(Key) { return false; }
    virtual bool onKeyReleased(Key) { return false; }

private:
    bool m_hearsKeys = false;
};

// The root of what the stage shows; a node like any other.
class Scene : public Node {
public:
    static RefPtr<Scene> create();
    bool init() override;
};

} // namespace engine
