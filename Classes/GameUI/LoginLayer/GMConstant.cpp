/*
 * Reads the configuration's switches into the plain numbers of GMConstant, which others can then
 * use without a lookup by key.
 */
#include "GameUI/LoginLayer/GMConstant.h"

#include "LibZelkor/Util/GMConfigData.h"

void GMConstant::initConstant()
{
    static constexpr struct {
        // A reference, so the loop below writes straight into the static member.
        int& number;
        const char* key;
    } switches[] = {{encryptedDatabase, "EncryptedDatabase"}, {gm_openStatistics, "openStatistics"},
        {gm_IsDebug, "isDebug"}, {gm_debug_drawRect_map, "debug_drawRect_map"},
        {gm_debug_Audioformat, "debug_Audioformat"}, {gm_IsCrossSave, "isCrossSave"}, {gm_UI_Mode, "UIMode"},
        {gm_ui_base_zorder, "UI_BASE_ZORDER"}};
    for (const auto& entry : switches)
        entry.number = GMConfigData::getIntForKey(entry.key);
}
