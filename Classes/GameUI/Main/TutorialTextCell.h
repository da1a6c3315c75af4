#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// What the tutorial says.
class TutorialTextCell : public LayoutLayer {
public:
    static RefPtr<TutorialTextCell> createInstance(const std::string& text);

private:
    void bind(LayoutBinder&) override;

    Label* m_text = nullptr;
};
