#include "GameUI/Main/LevelUpDialog.h"

#include "GameUI/BaseLayer/EffectSprite.h"
#include "GameUI/Main/ToyPawn.h"
#include "GameUI/WinAndLose/ResultDialog.h"
#include "GameUI/WinAndLose/WinLoseLocalDialog.h"
#include "Service/Game/Notices.h"
#include "Service/Game/Screens.h"
#include "Service/Game/SoundService.h"
#include "draw/Particles.h"
#include "draw/StillNode.h"
#include "text/Label.h"

static LayoutDialog* openResult()
{
    if (LayoutDialog* result = SceneManager::isNodeAlreadyAdded<ResultDialog>())
        return result;
    return SceneManager::isNodeAlreadyAdded<WinLoseLocalDialog>();
}

static bool isCelebrating(const LayoutDialog* result)
{
    return result && result->timelines() && !result->timelines()->running().empty();
}

// At home or over a result, one level after the other. Whoever is in the next game by then, or on the way to
// it, sees it when that is over.
static LayoutLayer* celebrate(int level, int kind)
{
    const bool isBusy = screens::levelUp.shown() || screens::loading.shown();
    if (!isBusy && (screens::home.shown() || openResult()))
        return SceneManager::open<LevelUpDialog>(level, kind);
    Notices::showLevelUpDialog(level, kind);
    return nullptr;
}

static const Answers<LevelUpDialog> door{screens::levelUp, celebrate};
static const LayoutLayerLoader<StillNode> stillLoader{"StillNode"};

void LevelUpDialog::bind(LayoutBinder& layout)
{
    layout.member("levelNumLabel", m_level);
    layout.member("lastLevelLabel", m_lastLevel);
    layout.members("confetti%dNode", m_confetti);
    layout.members("rocket%dNode", m_rockets);
    layout.members("pawn%dNode", m_pawns);
    layout.call("onStamp", &LevelUpDialog::onStamp);
    layout.call("onRocket", &LevelUpDialog::onRocket);
    layout.call("onCheer", &LevelUpDialog::onCheer);
    layout.call("onTakeTurns", &LevelUpDialog::onTakeTurns);
}

void LevelUpDialog::onCreated(int level, int kind)
{
    m_level->setText(std::to_string(level));
    m_lastLevel->setText(std::to_string(level - 1));
    setIsClick(false);
    m_askAgain = [level, kind] { Notices::showLevelUpDialog(level, kind); };
    if (LayoutDialog* result = openResult())
        waitFor(result);
    else
        comeAfter(Stage::frame);
}

// Its coins are counted and read first.
void LevelUpDialog::waitFor(LayoutDialog* result)
{
    static constexpr float untilItIsRead = 0.45f;
    comeAfter(untilItIsRead);
    every("result", 0, [this, result = WeakPtr<LayoutDialog>(result)](float) {
        if (!isToCome())
            cancel("result");
        else if (!result || !result->isOnStage()) // the others play on, or have ended, too
            removeMyFromParent(true);
        else if (isCelebrating(result.get()))
            comeAfter(untilItIsRead);
    });
}

// A finger that was on a button before this opened may lead away from the result.
void LevelUpDialog::onExit()
{
    if (isToCome())
        m_askAgain();
    LayoutDialog::onExit();
}

void LevelUpDialog::onAppeared()
{
    constexpr float untilItIsNoticed = 0.3f;
    setClickEnableDelay(untilItIsNoticed);
    playTimeline("TlDialogIn");
    for (const Node* side : m_confetti)
        for (const auto& shot : side->children())
            static_cast<Particles*>(shot.get())->restart();
}

bool LevelUpDialog::onTouchBegan(const Touch& touch)
{
    m_isTouchMeant = isClick();
    return LayoutDialog::onTouchBegan(touch);
}

// Before it is noticed a touch is meant for the result: it ends the celebration there, then the wait.
void LevelUpDialog::onTouchEnded(const Touch& touch)
{
    LayoutDialog* result = openResult();
    if (m_isTouchMeant) {
        Button::countAsPress(touch);
        close();
    } else if (isToCome() && isCelebrating(result)) {
        result->onTouchEnded(touch);
    } else if (isToCome()) {
        comeAfter(Stage::frame);
    }
}

void LevelUpDialog::close()
{
    leaveBy(DialogWay::Vanish);
    removeMyFromParent(true);
}

void LevelUpDialog::onStamp()
{
    SoundService::getInstance()->playEffect("yx_Victory", false, false, true); // a win has just begun it
    for (ToyPawn* pawn : m_pawns)
        pawn->lookUp(); // at the number, which is about to turn
}

void LevelUpDialog::onRocket()
{
    const std::size_t rocket = m_rocketsUp++ % m_rockets.size();
    const char* sound = rocket < 2 ? "yx_Fireworks" : "yx_Fireworks2";
    constexpr std::array colours{1, 2, 6, 3};
    if (auto* burst = EffectSprite::playOnce(FireworksEffect, m_rockets[rocket], {}, colours[rocket]))
        burst->getArmatureDisplay()->onEvent(
            "bang", [sound](AnimationEvent event, Armature*, const std::string&, const std::string&) {
                if (event == AnimationEvent::Frame)
                    SoundService::getInstance()->playEffect(sound);
            });
}

void LevelUpDialog::onCheer()
{
    for (ToyPawn* pawn : m_pawns)
        pawn->cheer();
}

// Every other one begins again, and is up from now on while its neighbours are down.
void LevelUpDialog::onTakeTurns()
{
    for (std::size_t i = 0; i < m_pawns.size(); i += 2)
        m_pawns[i]->cheer();
}
