#pragma once

#include "LibZelkor/ObjectBase/LayoutBase.h"

// On a phone the store lies over the game and asks the player; here this picture does. In English alone.
class StoreStandIn : public LayoutBase {
public:
    using Answer = std::function<void(const std::string& word)>; // paid, refused, cancelled
    static void ask(const std::string& goods, Answer onAnswer);

    Control::Handler findHandler(std::string_view name) override;
    bool onKeyPressed(Key) override { return true; }
    bool onKeyReleased(Key) override;
    void onEnter() override { LayoutBase::onEnter(); }
    void onExit() override { LayoutBase::onExit(); }

private:
    void answer(const std::string& word);

    Answer m_onAnswer;
};
