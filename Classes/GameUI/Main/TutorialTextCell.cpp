#include "GameUI/Main/TutorialTextCell.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"

static const LayoutLayerLoader<TutorialTextCell> loader{"TutorialTextCell"};

RefPtr<TutorialTextCell> TutorialTextCell::createInstance(const std::string& text)
{
    auto cell = SceneFactory::getLayer<TutorialTextCell>("TutorialTextCell");
    if (cell)
        cell->m_text->setText(text);
    return cell;
}

void TutorialTextCell::bind(LayoutBinder& layout) { layout.member("tutorialTextLabel", m_text); }
