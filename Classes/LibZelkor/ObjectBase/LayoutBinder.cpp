#include "LibZelkor/ObjectBase/LayoutBinder.h"

#include "LibZelkor/ObjectBase/LayoutLayer.h"

#include <charconv>

bool LayoutBinder::wants(std::string_view name)
{
    if (m_question == Question::List)
        m_names->handlers.emplace_back(name);
    return m_question == Question::Handler && name == m_name;
}

Control::Handler LayoutBinder::guarded(std::function<void(Ref*)> handler, BNTStauts status) const
{
    return [layer = &m_layer, handler = std::move(handler), status](Ref* sender, ControlEvent event) {
        if (layer->isTouchUpInside(sender, event, status))
            handler(sender);
    };
}

void LayoutBinder::keep(RefPtr<Node> standIn)
{
    if (!m_layer.m_standIns)
        m_layer.m_standIns = Node::create();
    m_layer.m_standIns->addChild(standIn);
    // A nested layer fills its own gaps when it hears this.
    if (auto* cell = dynamic_cast<LoadedListener*>(standIn.get()))
        cell->layoutLoaded();
}

int LayoutBinder::numberIn(std::string_view pattern) const
{
    auto hole = pattern.find("%d");
    auto head = pattern.substr(0, hole);
    auto tail = pattern.substr(hole + 2);
    // At least one character must be left for the number: with "dice%d_x", "dice12_x" gives 12,
    // while "dice_x" and "dice1a_x" give -1. The pattern must contain "%d".
    if (m_name.size() <= head.size() + tail.size() || !m_name.starts_with(head) || !m_name.ends_with(tail))
        return -1;
    int number = -1;
    const char* end = m_name.data() + m_name.size() - tail.size();
    auto [stop, error] = std::from_chars(m_name.data() + head.size(), end, number);
    return error == std::errc() && stop == end ? number : -1;
}

std::string LayoutBinder::numbered(std::string_view pattern, int number)
{
    std::string name(pattern);
    return name.replace(name.find("%d"), 2, std::to_string(number));
}
