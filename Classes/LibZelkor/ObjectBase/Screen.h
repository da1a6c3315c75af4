#pragma once

#include "LibZelkor/Factory/LayoutLayerLoader.h"

// What a screen is called: its layout file, and the name that the open views and the statistics know.
struct ScreenName {
    constexpr ScreenName(
        const char* className, const char* layoutFile = nullptr, const char* viewName = nullptr)
        : layout(layoutFile ? layoutFile : className)
        , view(viewName ? viewName : className)
    {
    }

    const char* layout;
    const char* view;
};

// The head of every screen, dialog and cell:
//
//     SCREEN(LanguageDialog) // the layout has the same name
//     SCREEN(KickPlayerDialog, "LocalKickOutDialog") // it has another one
//     SCREEN(XmasTasksDialog, "XmasTasksDialog", "TasksDialog") // the statistics know another one
//
// `createInstance` reads the layout and hands what it is told to the class's own `onCreated`. It is empty
// when the layout is missing. Classes with several layouts have a `createInstance` of their own.
#define SCREEN(Class, ...)                                                                                   \
public:                                                                                                      \
    static constexpr ScreenName screenName{#Class __VA_OPT__(, ) __VA_ARGS__};                               \
    template <class... Told> static RefPtr<Class> createInstance(Told&&... told)                             \
    {                                                                                                        \
        RefPtr<Class> screen = createObject<Class>();                                                        \
        if (!screen->readLayout(screenName))                                                                 \
            return {};                                                                                       \
        screen->onCreated(std::forward<Told>(told)...);                                                      \
        return screen;                                                                                       \
    }                                                                                                        \
                                                                                                             \
private:                                                                                                     \
    inline static const LayoutLayerLoader<Class> s_loader{#Class};
