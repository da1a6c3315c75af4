#pragma once

// Switches of the configuration as plain numbers; 0 until they are read.
class GMConstant {
public:
    static void initConstant();

    static inline int encryptedDatabase = 0;
    static inline int gm_openStatistics = 0;
    static inline int gm_IsDebug = 0;
    static inline int gm_debug_drawRect_map = 0;
    static inline int gm_debug_Audioformat = 0;
    static inline int gm_IsCrossSave = 0;
    static inline int gm_UI_Mode = 0;
    static inline int gm_ui_base_zorder = 0;
};
