#pragma once

#include "GameUI/Main/PageDialog.h"

// Sound, music, vibration and chat, the language, and the ways to rules, feedback and friends.
class SettingDialog : public PageDialog {
    SCREEN(SettingDialog)

public:
    void onEnter() override;
    void onTouchEnded(const Touch&) override; // beside the panel it closes the dialog

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onMusic();
    void onSound();
    void onVibration();
    void onChat();
    void onGameRules();
    void onLanguageEN(); // the button that wears the present language
    void onRate();
    void onFBLike();
    void onShare();
    void onFeedback();
    void onLoginVarnel();
    void changeType(int language); // shows its flag and name
    void showStoreLogin(); // on the channels of the store that rewards it

    Node* m_musicOff = nullptr;
    Node* m_soundOff = nullptr;
    Node* m_vibrationOff = nullptr;
    Node* m_chatOff = nullptr;
    Sprite* m_flag = nullptr;
    Sprite* m_languageName = nullptr;
    Button* m_login = nullptr;
    Button* m_loggedIn = nullptr;
};
