/*
 * Shows the player's settings and changes them at a tap, with buttons to rules, language, rating,
 * sharing, feedback and store login. The state of a switch is held by its off sign: onNodeLoaded
 * sets the signs from the stored values, and a tap reads the sign, stores the opposite state and
 * turns the sign over. Language and login are drawn by changeType and showStoreLogin, which run
 * again when the dialog is entered or a login is reported.
 */
#include "GameUI/Setting/SettingDialog.h"

#include "Constants/ChannelIds.h"
#include "Constants/Events.h"
#include "Data/Messages.h"
#include "Data/Texts.h"
#include "Data/UserSettings.h"
#include "GameUI/Main/ShareGame.h"
#include "LibZelkor/Util/GMConfigData.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Platform/PlatformService.h"

static const Answers<SettingDialog> door{screens::settings};

// Turns a setting of 1 or 0 over; the sign shows that it is off.
static void flip(Node* offSign, const char* setting, const char* event)
{
    // This is the new state, not the old one: a visible sign means off, so the tap turns the
    // setting on, and 1 is reported and saved.
    const int isOn = offSign->isVisible();
    PlatformService::getInstance()->onEventOneByOne(events::settingFlipped, {event, std::to_string(isOn)});
    settings::save(setting, isOn);
    offSign->setVisible(!isOn);
}

void SettingDialog::bind(LayoutBinder& layout)
{
    layout.member("musicOffIconSprite", m_musicOff);
    layout.member("soundOffIconSprite", m_soundOff);
    layout.member("vibrationOffIconSprite", m_vibrationOff);
    layout.member("chatOffIconSprite", m_chatOff);
    layout.member("flagSprite", m_flag);
    layout.member("languageNameSprite", m_languageName);
    layout.member("loginVarnelControl", m_login);
    layout.member("loggedVarnelControl", m_loggedIn);
    layout.click("onMusic", &SettingDialog::onMusic);
    layout.click("onSound", &SettingDialog::onSound);
    layout.click("onVibration", &SettingDialog::onVibration);
    layout.click("onChat", &SettingDialog::onChat);
    layout.click("onGameRules", &SettingDialog::onGameRules);
    layout.click("onLanguageEN", &SettingDialog::onLanguageEN);
    layout.click("onRate", &SettingDialog::onRate);
    layout.click("onFBLike", &SettingDialog::onFBLike);
    layout.click("onShare", &SettingDialog::onShare);
    layout.click("onFeedback", &SettingDialog::onFeedback);
    layout.click("onLoginVarnel", &SettingDialog::onLoginVarnel);
}

void SettingDialog::onNodeLoaded()
{
    const auto* sound = SoundService::getInstance();
    // Going by its use here, true means that the music can be heard, whatever the getter's name
    // suggests; the same holds for the effects below.
    m_musicOff->setVisible(!sound->getIsMuteOpen());
    m_soundOff->setVisible(!sound->getIsEffectMuteOpen());
    m_vibrationOff->setVisible(
        !settings::number(settings::vibration, GMConfigData::getIntForKey("trembleStatus")));
    m_chatOff->setVisible(!settings::number(settings::chat, 1));
    showStoreLogin();
}

void SettingDialog::onEnter()
{
    PageDialog::onEnter();
    // Done on each entry and not just on loading, so the flag matches the language in use.
    changeType(Texts::getLanguage());
    observe(this, messages::onLoginVarnelS, &SettingDialog::showStoreLogin);
}

void SettingDialog::onTouchEnded(const Touch& touch) { closeIfTappedBeside(child(panelTag), touch); }

void SettingDialog::onMusic()
{
    // Music and sound don't use flip, as SoundService has to hear of the change; they report no
    // event either.
    const bool isOn = m_musicOff->isVisible();
    SoundService::getInstance()->setMusicStatus(isOn);
    m_musicOff->setVisible(!isOn);
}

void SettingDialog::onSound()
{
    const bool isOn = m_soundOff->isVisible();
    SoundService::getInstance()->setEffectStatus(isOn);
    m_soundOff->setVisible(!isOn);
}

void SettingDialog::onVibration() { flip(m_vibrationOff, settings::vibration, "Tremble1"); }
void SettingDialog::onChat() { flip(m_chatOff, settings::chat, "IsChat"); }

void SettingDialog::onGameRules()
{
    // The rule pages are counted from 1, and 1 is the classic page.
    constexpr int classic = 1;
    PlatformService::getInstance()->onEventOneByOne(events::rulesOpened, {"other", "1"});
    screens::rules(classic);
}

// Opens the choice among all languages, not only English.
void SettingDialog::onLanguageEN() { screens::language(); }

void SettingDialog::onRate()
{
    PlatformService::getInstance()->onEventOneByOne(events::storePageOpened, {"google", "1"});
    PlatformService::getInstance()->launchMarket();
}

void SettingDialog::onFBLike()
{
    PlatformService::getInstance()->onEventOneByOne(events::facebookPageOpened, {"facebook", "1"});
    PlatformService::getInstance()->launchFacebookEvaluate();
}

void SettingDialog::onShare() { shareGame(this, "main"); }

void SettingDialog::onFeedback()
{
    if (Notices::checkOnline())
        screens::mail(Feedback);
}

void SettingDialog::changeType(int language)
{
    // Rows stand in the order of the language numbers, as in LanguageDialog. Language 2 takes the
    // second row: nation_86.png, the name picture ending in IND.png, and scale 0.75.
    static constexpr struct {
        const char* flag;
        const char* name;
        float scale;
    } looks[] = {{"EN", "EN", 0.9f}, {"86", "IND", 0.75f}, {"85", "MAR", 0.9f}, {"85", "HIN", 0.9f},
        {"85", "GUJ", 0.9f}, {"85", "TAM", 0.9f}};
    // Keeps the row index in range, since 0 would read before the table. The pictures then stay as
    // they are.
    if (!Texts::isLanguage(language))
        return;
    const auto& look = looks[language - 1];
    m_flag->setFrame(std::string("nation_") + look.flag + ".png");
    m_languageName->setFrame(std::string("SettingsDialog_Text_Button_Language_") + look.name + ".png");
    m_languageName->setScale(look.scale);
}

void SettingDialog::onLoginVarnel()
{
    PlatformService::getInstance()->onEventOneByOne(events::storeLogin, {"onLogin", "1"});
    // Nothing is redrawn here; the buttons change when the message observed in onEnter arrives.
    PlatformService::getInstance()->login(StoreAccount);
}

void SettingDialog::showStoreLogin()
{
    const std::string channel = PlatformService::getInstance()->queryChannelId();
    // Only these two channels have a store login. There one of the two buttons shows, depending on
    // the saved flag; on other channels both stay hidden.
    const bool isRewarded = channel == CHANNEL_VARNEL || channel == CHANNEL_VARNEL_INDIA;
    const bool isLoggedIn = settings::flag(settings::storeRewarded);
    m_login->setVisible(isRewarded && !isLoggedIn);
    m_loggedIn->setVisible(isRewarded && isLoggedIn);
    // Serves as a mere sign and can't be tapped.
    m_loggedIn->setEnabled(false);
}
