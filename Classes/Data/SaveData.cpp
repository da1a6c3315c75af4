/*
 * Saving passes the record and its class name to the file manager.
 */
#include "Data/SaveData.h"

#include "LibZelkor/ModelBase/FileDataManager.h"

void SaveData::saveData() { FileDataManager::getInstance()->insertData(CLAZZ, this, MyDataType::List, true); }
