#include "Service/Game/UserDao.h"

#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/GuideService.h"
#include "Service/Game/PlayerService.h"
#include "Service/Game/TaskService.h"
#include "Service/Game/UiService.h"
#include "Service/Platform/PlatformService.h"

#include <algorithm>

UserDao* UserDao::getInstance()
{
    static RefPtr<UserDao> dao = makeRef<UserDao>();
    return dao;
}

GDUserData* UserDao::getUserData()
{
    if (!m_userData)
        m_userData = FileDataManager::getInstance()->getData<GDUserData>();
    if (!m_userData) {
        m_userData = GDUserData::createInstance();
        FileDataManager::getInstance()->insertData(
            GDUserData::CLAZZ, m_userData.get(), MyDataType::Single, true);
    }
    return m_userData.get();
}

void UserDao::setUserData(GDUserData* record)
{
    if (m_userData)
        m_userData->copyWithOther(*record);
    else
        m_userData = record;
}

void UserDao::saveUseData() { FileDataManager::getInstance()->saveDataToFile(GDUserData::CLAZZ); }

static void followLevel(int level)
{
    auto* settings = FileDataManager::getInstance();
    if (settings->getIntegerForKey("user_level", 1) >= level)
        return;
    if (!GuideService::getInstance()->isGuide(1))
        UiService::getInstance()->showLevelUpDialog(level, 0);
    PlatformService::getInstance()->onEventPlayerLevel(level);
    settings->setIntegerForKey("user_level", level, true);
}

void UserDao::updateUserData(ModelBase* record)
{
    auto* account = dynamic_cast<GDUserData*>(record);
    if (!account)
        return;
    getUserData();
    setUserData(account);
    saveUseData();
    followLevel(account->getLevel());
    if (!account->getFbName().empty()) {
        savePlayerName(account->getFbName());
        saveFBName(account->getFbName());
    }
    post(messages::flushGold);
    post(messages::checkPrize);
    post(messages::connect, 1);
    post(messages::flushUserData, true);
    updataTrimStar();
    post(messages::updataTrims);
    TaskService::getInstance()->setActivityNum(account->getActivityNum());
    PlayerService::getInstance()->sendRedTipDataRequest();
}

int UserDao::getLevel() { return m_userData ? m_userData->getLevel() : 0; }

bool UserDao::isShowVedio() { return !getUserData()->getIsNoAds(); }

bool UserDao::isHeadFrameById(int id)
{
    return m_userData && std::ranges::any_of(m_userData->getHeadFrameArray(), [id](const auto& frame) {
        return frame->getId() == id;
    });
}

void UserDao::updataTrimStar()
{
    constexpr int firstGraded = 20201, lastGraded = 21404, grades = 5;
    const int inUse = getTrimId();
    if (inUse < firstGraded || inUse > lastGraded)
        return;
    for (int better = inUse + grades - 1; better > inUse; --better)
        if (isHeadFrameById(better))
            return saveTrimId(better);
}
