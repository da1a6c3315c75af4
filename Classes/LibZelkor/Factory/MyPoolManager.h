#pragma once

#include "LibZelkor/Engine.h"
#include "base/Ref.h"

#include <map>
#include <string>
#include <vector>

// Keeps sprites that have left the board for their next use, by class name and table row.
class MyPoolManager {
public:
    static MyPoolManager* getInstance();

    // The one that came last; empty when none waits.
    template <class T> RefPtr<T> getObjecForPool(const std::string& className)
    {
        return RefPtr<T>(static_cast<T*>(take(className).get()));
    }
    void pushObjcetToPool(const std::string& className, Ref* object); // ignores one that already waits
    void clean() { m_waiting.clear(); }

private:
    MyPoolManager() = default;
    RefPtr<Ref> take(const std::string& className);

    std::map<std::string, std::vector<RefPtr<Ref>>> m_waiting;
};
