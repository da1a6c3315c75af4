#pragma once

#include "stage/Node.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

enum class ControlEvent { TouchDown = 1, TouchUpInside = 32, ValueChanged = 256 };

// What buttons and sliders share: being enabled, and handlers for events.
class Control : public Node {
public:
    using Handler = std::function<void(Ref* sender, ControlEvent)>;

    bool isEnabled() const { return m_enabled; }
    virtual void setEnabled(bool enabled);
    bool isSelected() const { return m_selected; }
    virtual void setSelected(bool selected);

    void on(ControlEvent event, Handler handler); // several handlers are called in order
    void send(ControlEvent event); // calls the handlers; they may destroy the control

private:
    std::vector<std::pair<ControlEvent, Handler>> m_handlers;
    bool m_enabled = true;
    bool m_selected = false;
};

} // namespace engine
