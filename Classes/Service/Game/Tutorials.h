#pragma once

// The tutorials that there are. Their steps are rows of a table.
enum EM_GUIDE {
    ClassicGuide = 1,
    QuickGuide = 2,
    SaveGuide = 3,
    OnlineGuide = 4,
    LoadGuide = 5,
    WheelGuide = 6,
    ProfileGuide = 7
};

// Which tutorials the player has behind him.
class Tutorials {
public:
    static bool checkGuide(int id, int step); // the step has not been shown yet
    static bool isGuide(int id); // the tutorial has not started
    static bool isGuide(); // a tutorial is still pending
    static bool isGuideEnd(int id);
    static void guideEnd(int id);
    static bool isOldGuideEnd(); // the first game is explained
    static void oldGuideEnd();
    static bool isNewGuideEnd(); // the first online game is
    static void newGuideEnd();
    static void skipGuide(); // ends the first tutorial
    static bool quicOldUser(); // ends the quick one for players who know those rules
    static bool openGuide(); // false when the configuration switches tutorials off
};
