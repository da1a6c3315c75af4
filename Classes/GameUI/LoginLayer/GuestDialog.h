/*
 * Lets the player edit a profile from one page, where name, avatar, country and frame each have
 * their own node. Which onCreated overload runs depends on the arguments it was opened with: the
 * empty one leaves the members at their defaults, the other takes a function. Cells and buttons
 * are held as plain pointers that are null until bind and the create methods have filled them.
 */
#pragma once

#include "GameUI/Main/PageDialog.h"

#include <functional>
#include <vector>

class CountryCell;
class CountryInfo;
class HeadCell;
class TrimCell;

namespace engine {
class EditBox;
}

// The player's profile: name, avatar, country and frame. Each choice is kept at once.
class GuestDialog : public PageDialog {
    SCREEN(GuestDialog, "LoginProfileDialog")

public:
    void onEnter() override;
    void onExit() override;

private:
    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated() { } // opened by the login screen: a new home screen follows
    void onCreated(std::function<void()> onLeave);
    void initUserData();
    void createHeads();
    void createNameBox();
    void createCountries();
    void chooseHead(HeadCell* cell);
    void chooseCountry(CountryInfo* country);
    void saveName(const std::string& name);
    void enterHome();

    void onShowNationList();
    void onLoginWithFacebook();
    void onLogoutWithFacebook();
    void onContinue();
    void onChooseTrim();

    Sprite* m_head = nullptr;
    TrimCell* m_trim = nullptr;
    Node* m_nameNode = nullptr;
    EditBox* m_name = nullptr;
    Node* m_headsNode = nullptr;
    HeadCell* m_chosenHead = nullptr;
    CountryCell* m_country = nullptr;
    Node* m_countriesNode = nullptr;
    // Plain pointers: destroying this vector frees none of the countries.
    std::vector<CountryInfo*> m_countries;
    Button* m_login = nullptr;
    Node* m_loginReason = nullptr;
    Button* m_logout = nullptr;
    // Stays true through the onCreated without arguments, which changes nothing.
    bool m_isChangeScene = true;
};
