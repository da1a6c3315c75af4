#pragma once

#include "LibZelkor/ObjectBase/LayoutLayer.h"

// Two ways in: Facebook, or a guest's profile. Nothing opens it: who starts the game is a guest.
class LoginLayer : public LayoutLayer {
    SCREEN(LoginLayer)

public:
    void onEnter() override;
    void onExit() override;
    void onTimelineEnded(const std::string& name) override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onFacebookLogin();
    void onLoginAsControl();
    void enterHome();

    Node* m_ground = nullptr;
    Node* m_middleNode = nullptr;
};
