#include "GameUI/BaseLayer/HomeUnlockDialog.h"

#include "LibZelkor/Factory/LayoutLayerLoader.h"
#include "LibZelkor/Factory/SceneFactory.h"
#include "LibZelkor/Util/StringUtil.h"
#include "draw/Sprite.h"
#include "text/Label.h"

static const LayoutLayerLoader<HomeUnlockDialog> loader{"HomeUnlockDialog"};

RefPtr<HomeUnlockDialog> HomeUnlockDialog::createInstance(const std::string& name, int colorIndex)
{
    auto dialog = SceneFactory::getLayer<HomeUnlockDialog>("HomeUnlockDialog");
    if (!dialog)
        return {};
    dialog->m_name->setText(name);
    const std::string path = StringUtil::getGString("PathToHome_%d.png", colorIndex);
    dialog->m_leftPath->setFrame(path);
    dialog->m_rightPath->setFrame(path);
    dialog->m_pawn->setFrame(StringUtil::getGString("LudoPawn_%d.png", colorIndex));
    return dialog;
}

void HomeUnlockDialog::bind(LayoutBinder& layout)
{
    layout.member("playerNameLabel", m_name);
    layout.member("playerPathLeftSprite", m_leftPath);
    layout.member("playerPathRightSprite", m_rightPath);
    layout.member("playerPawnSprite", m_pawn);
}
