/*
 * A last-in, first-out store of objects under string keys. The typed getter casts without a check,
 * so whoever pushes and whoever asks must use a key for the same class.
 */
#include "LibZelkor/Factory/MyPoolManager.h"

#include <algorithm>

MyPoolManager* MyPoolManager::getInstance()
{
    static auto* manager = new MyPoolManager; // outlives the stage, whose pictures the sprites hold
    return manager;
}

RefPtr<Ref> MyPoolManager::take(const std::string& className)
{
    auto& waiting = m_waiting[className];
    if (waiting.empty())
        return {};
    RefPtr<Ref> object = waiting.back();
    waiting.pop_back();
    return object;
}

void MyPoolManager::pushObjcetToPool(const std::string& className, Ref* object)
{
    auto& waiting = m_waiting[className];
    // Listed twice, one object would be handed to two users at once.
    if (std::ranges::find(waiting, object, &RefPtr<Ref>::get) == waiting.end())
        waiting.emplace_back(object);
}
