/*
 * Offers the two ways into the game and holds taps back until the entry timeline has ended. The
 * guest button opens GuestDialog. The Facebook button only starts the platform's login; the way
 * home continues in enterHome, once the loginFaceBook message arrives. That message is observed
 * from onEnter to onExit.
 */
#include "GameUI/LoginLayer/LoginLayer.h"

#include "Constants/Events.h"
#include "Data/Messages.h"
#include "GameUI/LoginLayer/GuestDialog.h"
#include "LibZelkor/Util/UIUtil.h"
#include "Service/Game/SceneManager.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "Service/Game/UserDao.h"
#include "Service/Platform/PlatformService.h"
#include "Service/Platform/StatisticsService.h"

void LoginLayer::bind(LayoutBinder& layout)
{
    layout.member("bgSprite", m_ground);
    layout.member("middleNode", m_middleNode);
    layout.click("onFacebookLogin", &LoginLayer::onFacebookLogin);
    layout.click("onLoginAsControl", &LoginLayer::onLoginAsControl);
}

void LoginLayer::onNodeLoaded()
{
    UIUtil::nodeScaleToCover(m_ground);
    UIUtil::nodeScaleAdjust(m_middleNode, true);
    setIsClick(false); // until everything stands
    SoundService::getInstance()->playBackgroundMusic("bg_UI", true);
}

void LoginLayer::onEnter()
{
    LayoutLayer::onEnter();
    observe(this, messages::loginFaceBook, &LoginLayer::enterHome);
    StatisticsService::getInstance()->statisticsUI("LoginLayer", PageType::Shown);
}

void LoginLayer::onExit()
{
    LayoutLayer::onExit();
    unobserve(this, messages::loginFaceBook);
    StatisticsService::getInstance()->statisticsUI("LoginLayer", PageType::Hidden);
}

void LoginLayer::onTimelineEnded(const std::string& name)
{
    // Only the end of this timeline lifts the block that onNodeLoaded has set; others leave it as
    // it is.
    if (name == "TlLoginIn")
        setIsClick(true);
}

void LoginLayer::onFacebookLogin()
{
    PlatformService::getInstance()->onEventOneByOne(events::facebookLogin, {"facebook", "1"});
    PlatformService::getInstance()->faceBookLogin();
}

void LoginLayer::onLoginAsControl() { SceneManager::open<GuestDialog>(); }

// A message runs this, not a tap, so it tests the click flag itself: a login reported before
// TlLoginIn has ended is dropped. The guest is created before the home screen opens.
void LoginLayer::enterHome()
{
    if (!isClick())
        return;
    UserDao::getInstance()->createGuest();
    screens::home();
}
