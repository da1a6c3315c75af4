#pragma once

#include "LibZelkor/Engine.h"
#include "layout/LayoutReader.h"

// Tells the layout reader, before the program starts, which class a layout's "class" names. `SCREEN` does it
// for every screen, dialog and cell.
template <class T> class LayoutLayerLoader {
public:
    explicit LayoutLayerLoader(const char* className)
    {
        layout::registerClass(className, [] { return RefPtr<Node>(createObject<T>()); });
    }
};
