#pragma once

// The player's choice among the six languages, with the pictures that hold words.
class Languages {
public:
    static void initLanguage();
    static void changeLanguage(int language, bool atStart);
};
