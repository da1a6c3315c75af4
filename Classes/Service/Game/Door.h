#pragma once

#include "Service/Game/SceneManager.h"

#include <type_traits>

// The way to a screen for all who do not know its class: the services, and screens of other topics. In a
// program without that screen nothing opens.
template <class... Told> class Door {
public:
    // The opened screen, or none.
    LayoutLayer* operator()(Told... told) const
    {
        return m_open ? m_open(std::forward<Told>(told)...) : nullptr;
    }
    // The open one, or none.
    LayoutLayer* shown() const { return m_find ? m_find() : nullptr; }

private:
    template <class> friend class Answers;

    LayoutLayer* (*m_open)(Told...) = nullptr;
    LayoutLayer* (*m_find)() = nullptr;
};

// The screen's answer, a static object in its source file:
//
//     static const Answers<LevelUpDialog> door{screens::levelUp};
//
// Where opening takes more than one call, a function that answers the screen follows the door.
template <class Screen> class Answers {
public:
    template <class... Told>
    explicit Answers(Door<Told...>& door)
        : Answers(door, [](Told... told) -> LayoutLayer* {
            return SceneManager::open<Screen>(std::forward<Told>(told)...);
        })
    {
    }
    template <class... Told>
    Answers(Door<Told...>& door, std::type_identity_t<LayoutLayer* (*)(Told...)> open)
    {
        door.m_open = open;
        door.m_find = []() -> LayoutLayer* { return SceneManager::isNodeAlreadyAdded<Screen>(); };
    }
};
