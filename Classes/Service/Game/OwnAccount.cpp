/*
 * Holds the one account record that the rest of the game reads and changes. It is taken from
 * stored data on first use, or created and registered there if none exists. Server updates are
 * copied into it, and changes such as added gold are saved before the screens are told.
 */
#include "Service/Game/OwnAccount.h"

#include "Data/Messages.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "Service/Game/Profile.h"

#include <algorithm>

static RefPtr<GDUserData> account; // none until somebody asks

GDUserData* OwnAccount::getUserData()
{
    if (!account)
        account = FileDataManager::getInstance()->getData<GDUserData>();
    if (!account) {
        account = GDUserData::createInstance();
        FileDataManager::getInstance()->insertData(
            GDUserData::CLAZZ, account.get(), MyDataType::Single, true);
    }
    return account.get();
}

void OwnAccount::setUserData(GDUserData* record)
{
    // Copying into the existing record keeps the pointers that getUserData has handed out valid.
    // Only when there is none yet is the given record itself taken over.
    if (account)
        account->copyWithOther(*record);
    else
        account = record;
}

void OwnAccount::saveUseData() { FileDataManager::getInstance()->saveDataToFile(GDUserData::CLAZZ); }

// Does not load the account, unlike getUserGold, so asking for the level has no side effect.
int OwnAccount::getLevel() { return account ? account->getLevel() : 0; }
std::int64_t OwnAccount::getUserGold() { return getUserData()->getGold(); }

void OwnAccount::addUserGold(int amount)
{
    // A negative amount is ignored without saving or posting; 0 still does both.
    if (amount < 0)
        return;
    getUserData()->setGold(getUserGold() + amount);
    saveUseData();
    post(messages::flushGold);
}

bool OwnAccount::isShowVedio() { return !getUserData()->getIsNoAds(); }

bool OwnAccount::isHeadFrameById(int id)
{
    return account && std::ranges::any_of(account->getHeadFrameArray(), [id](const auto& frame) {
        return frame->getId() == id;
    });
}

void OwnAccount::updataTrimStar()
{
    constexpr int firstGraded = 20201, lastGraded = 21404, grades = 5;
    const int inUse = Profile::getTrimId();
    // Frames outside this range of numbers have no grades to rise through.
    if (inUse < firstGraded || inUse > lastGraded)
        return;
    // With 20201 in use, the numbers 20205 down to 20202 are tried, so the first owned one is the
    // best. If none is owned, the frame stays.
    for (int better = inUse + grades - 1; better > inUse; --better)
        if (isHeadFrameById(better))
            return Profile::saveTrimId(better);
}
