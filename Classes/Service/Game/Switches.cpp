/*
 * Keeps the server's switches by id. The stored records are loaded into the map, save() then
 * writes the server's rows over them and to the file, and questions about a switch read the map,
 * so the last run's values answer until new ones come.
 */
#include "Service/Game/Switches.h"

#include "Constants/AdSlots.h"
#include "Data/SwitchData.h"
#include "LibZelkor/ModelBase/FileDataManager.h"
#include "LibZelkor/Util/GMConfigData.h"

#include <algorithm>
#include <map>

static std::map<int, RefPtr<SwitchData>> switches;
static bool areNew = false;

void Switches::initSwitchData()
{
    for (SwitchData* stored : FileDataManager::getInstance()->getDataList<SwitchData>())
        switches.try_emplace(stored->getId(), stored);
}

void Switches::save(const RecordList<NetData>& rows)
{
    auto* files = FileDataManager::getInstance();
    for (const auto& row : rows) {
        // Indexing leaves an empty pointer for an unknown id, which marks it as new; only such a
        // record is inserted, since the others were loaded or inserted earlier.
        RefPtr<SwitchData>& known = switches[row->getId()];
        const bool isNew = !known;
        if (isNew) {
            known = SwitchData::createInstance();
            known->setId(row->getId());
        }
        known->setValue(row->getValue());
        if (isNew)
            files->insertData(SwitchData::CLAZZ, known, MyDataType::List, false);
    }
    // Other switches that a reply leaves out keep their value; this one goes back to 0.
    if (const auto known = switches.find(repetition); known != switches.end()
        && std::ranges::none_of(rows, [](const auto& row) { return row->getId() == repetition; }))
        known->second->setValue(0); // an older server
    files->saveDataToFile(SwitchData::CLAZZ);
    areNew = true;
}

bool Switches::haveCome() { return areNew; }

// An unknown id counts as off.
bool Switches::isOpenBySwitch(int id)
{
    const auto found = switches.find(id);
    return found != switches.end() && found->second->getValue() == 1;
}

bool Switches::versionToChangeUrl()
{
    const auto found = switches.find(testVersion);
    return found != switches.end() && found->second->getValue() == GMConfigData::getIntForKey("VersionCode");
}

bool Switches::isShowAd(const std::string& placement)
{
    const auto found = adMap.find(placement);
    return isOpenBySwitch(found == adMap.end() ? otherPlaces : found->second);
}
