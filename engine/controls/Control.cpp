/*
 * Keeps the two flags, calling changed() even when a value stays the same, and passes events to
 * their handlers.
 */
#include "controls/Control.h"

namespace engine {

void Control::setEnabled(bool enabled)
{
    m_enabled = enabled;
    changed();
}

void Control::setSelected(bool selected)
{
    m_selected = selected;
    changed();
}

void Control::on(ControlEvent event, Handler handler)
{
    // Calling an empty std::function throws, so none is stored.
    if (handler)
        m_handlers.emplace_back(event, std::move(handler));
}

void Control::send(ControlEvent event)
{
    // Keeps the control alive until the loop ends.
    RefPtr<Control> self(this);
    const auto handlers = m_handlers; // a handler may add others or remove them all
    for (const auto& [wanted, handler] : handlers)
        if (wanted == event)
            handler(this, event);
}

} // namespace engine
