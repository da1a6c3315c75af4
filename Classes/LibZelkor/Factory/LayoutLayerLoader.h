#pragma once

#include "LibZelkor/Engine.h"
#include "layout/LayoutReader.h"

#include <initializer_list>

// Tells the layout reader which class stands behind the root names of layout files. One static object in the
// source file of every screen, dialog and cell:
//
//     static const LayoutLayerLoader<KickPlayerDialog> loader{"LocalKickOutDialog"};
template <class T> class LayoutLayerLoader {
public:
    LayoutLayerLoader(std::initializer_list<const char*> rootNames)
    {
        for (const char* name : rootNames)
            layout::registerClass(name, [] { return RefPtr<Node>(createObject<T>()); });
    }
    explicit LayoutLayerLoader(const char* rootName)
        : LayoutLayerLoader({rootName})
    {
    }
};
