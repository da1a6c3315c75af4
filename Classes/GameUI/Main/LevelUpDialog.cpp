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

static bool isResultOpen()
{
    return SceneManager::isNodeAlreadyAdded<ResultDialog>()
        || SceneManager::isNodeAlreadyAdded<WinLoseLocalDialog>();
}

// At home or over a result, one level after the other. Whoever is in the next game by then sees it when that
// is over.
static LayoutLayer* celebrate(int level, int kind)
{
    if (!screens::levelUp.shown() && (screens::home.shown() || isResultOpen()))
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

void LevelUpDialog::onCreated(int level, int)
{
    m_level->setText(std::to_string(level));
    m_lastLevel->setText(std::to_string(level - 1));
    constexpr float untilResultIsRead = 0.45f;
    comeAfter(isResultOpen() ? untilResultIsRead : Stage::frame);
    every("result", 0, [this](float) {
        const auto* result = SceneManager::isNodeAlreadyAdded<ResultDialog>();
        if (result && !result->timelines()->running().empty()) // its coins are counted
            comeAfter(untilResultIsRead);
        else
            cancel("result");
    });
}

void LevelUpDialog::onAppeared()
{
    playTimeline("TlDialogIn");
    for (const Node* side : m_confetti)
        for (const auto& shot : side->children())
            static_cast<Particles*>(shot.get())->restart();
}

void LevelUpDialog::onTouchEnded(const Touch&)
{
    if (!isToCome()) // nobody means what he does not see
        close();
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
