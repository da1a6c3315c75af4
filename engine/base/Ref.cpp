#include "base/Ref.h"

namespace engine {

namespace {
// While an object dies, handles to it may still come and go without destroying it twice.
constexpr int dying = 1 << 30;
} // namespace

Ref::~Ref()
{
    --s_alive;
    if (!m_weak)
        return;
    m_weak->object = nullptr;
    if (--m_weak->users == 0)
        delete m_weak;
}

void Ref::destroy()
{
    m_count = dying;
    if (m_weak)
        m_weak->object = nullptr;
    delete this;
}

Ref::WeakLink* Ref::weakLink()
{
    if (!m_weak)
        m_weak = new WeakLink{m_count >= dying / 2 ? nullptr : this, 1};
    return m_weak;
}

} // namespace engine
