#pragma once

#include "LibZelkor/ModelBase/FileDataManager.h"
#include "StageTest.h"

// A first start: the real package's tables, and nothing stored yet.
class StoredDataTest : public StageTest {
protected:
    StoredDataTest()
    {
        allowSurvivors();
        FileDataManager::getInstance()->initAllData();
    }
};
