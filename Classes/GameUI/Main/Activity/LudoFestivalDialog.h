#pragma once

#include "Data/LudoFestivalNet.h"
#include "GameUI/Main/PageDialog.h"

#include <array>

class LudoFestivalWinnerRankCell;
class TrimCell;

namespace engine {
class EditBox;
class TableView;
} // namespace engine

// The festival's lucky draw: the prize pool and the player's tickets before it, the winners after it. On two
// further pages the player's own prizes, and the rules.
class LudoFestivalDialog : public PageDialog {
    SCREEN(LudoFestivalDialog)

    enum class Phase { BeforeDraw = 1, AfterDraw = 2 };
    enum Tab { NoTab, LuckyDraw, MyPrizes, Rules };

    void bind(LayoutBinder&) override;
    void onNodeLoaded() override;
    void onCreated(LudoFestivalNet& record, bool isDrawing);
    void onTimelineEnded(const std::string& name) override;

    // --- The server's record, and when to ask for the next one
    void initDataByNet(LudoFestivalNet& record);
    void openingPrize(LudoFestivalNet& record); // the draw is under way
    void show(LudoFestivalNet& record);
    void showWaiting(bool isWaiting);
    int showTime(); // seconds that are left
    void updateTime(); // every second

    // --- Pages
    void changeType(Tab tab);
    std::string page(Tab tab) const; // the first part of its timelines' names
    void onLuckyDraw() { changeType(LuckyDraw); }
    void onMyPrize() { changeType(MyPrizes); }
    void onEventRules() { changeType(Rules); }

    // --- What stands on them (LudoFestivalDialogPages.cpp)
    void initUiLabel();
    void initWinners();
    void initMyWinList();
    void initRules();
    void createEditBox();
    void initPaytmSubmit(const std::string& account); // "": none yet
    void onSubmit();
    void onRegisterPaytm();
    void onGoTo();

    RefPtr<LudoFestivalNet> m_record;
    Phase m_phase = Phase::BeforeDraw;
    Tab m_tab = NoTab;
    bool m_isDrawing = false; // the winners are awaited
    int m_pause = 0; // seconds until it may ask again
    std::string m_account; // to be confirmed

    std::array<Button*, 3> m_tabs{};
    Node* m_countdownNode = nullptr;
    Node* m_waitText = nullptr;
    Label* m_untilDraw = nullptr;
    Label* m_untilNextDay = nullptr;
    std::array<Label*, 2> m_pool{};
    std::array<Label*, 2> m_attendees{};
    std::array<Label*, 2> m_firstPrize{};
    Label* m_tickets = nullptr;
    Label* m_dates = nullptr;
    Label* m_firstName = nullptr;
    Sprite* m_firstHead = nullptr;
    TrimCell* m_firstTrim = nullptr;
    std::array<LudoFestivalWinnerRankCell*, 5> m_winners{}; // from the second on
    Label* m_lastWon = nullptr;
    Label* m_wonSoFar = nullptr;
    Node* m_prizesPlace = nullptr;
    Node* m_noPrizes = nullptr;
    TableView* m_prizeTable = nullptr;
    RecordList<WinnersNet> m_prizes;
    Node* m_accountMissing = nullptr;
    Node* m_accountKnown = nullptr;
    Label* m_accountName = nullptr;
    Node* m_accountPlace = nullptr;
    EditBox* m_accountBox = nullptr;
    Node* m_rulesPlace = nullptr;
};
