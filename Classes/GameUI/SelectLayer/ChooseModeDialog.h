#pragma once

#include "Data/GameTypes.h"
#include "GameUI/Main/CountedDialog.h"

// Chooses the rules in two steps: everyone alone or two teams, then classic or quick.
class ChooseModeDialog : public CountedDialog {
    SCREEN(ChooseModeDialog)

public:
    void onEnter() override;
    void onTimelineEnded(const std::string& name) override;

private:
    void bind(LayoutBinder&) override;
    // `onChosen` goes on with the set-up; the dialog stays open below it.
    void onCreated(std::function<void()> onChosen) { m_onChosen = std::move(onChosen); }
    void chooseTeam(EM_PLAY_TEAM team);
    void chooseRules(EM_PLAY_MODE rules);
    void onSinglePlayer() { chooseTeam(EveryoneAlone); }
    void onTeamUp() { chooseTeam(TwoTeams); }
    void onClassicMode() { chooseRules(Classic); }
    void onQuickMode() { chooseRules(Quick); }
    void onBack() override;

    Button* m_quickButton = nullptr;
    Node* m_quickLock = nullptr;
    Label* m_quickHint = nullptr;
    std::function<void()> m_onChosen;
    bool m_choosesRules = false; // the second step
};
