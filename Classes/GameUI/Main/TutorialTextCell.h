/*
 * Shows a text of the tutorial: bind finds the label in the layout, and onCreated fills it.
 */
#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"
#include "text/Label.h"

// What the tutorial says.
class TutorialTextCell : public LayoutLayer {
    SCREEN(TutorialTextCell)

    void bind(LayoutBinder&) override;
    void onCreated(const std::string& text) { m_text->setText(text); }

    Label* m_text = nullptr;
};
