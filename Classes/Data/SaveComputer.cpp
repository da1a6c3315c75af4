/*
 * Hands the record to the file manager together with its class name.
 */
#include "Data/SaveComputer.h"

#include "LibZelkor/ModelBase/FileDataManager.h"

void SaveComputer::saveData()
{
    FileDataManager::getInstance()->insertData(CLAZZ, this, MyDataType::List, true);
}
