/*
 * Plays the pawns' moods on top of an endless march: a cheer that calms down after a second, and a
 * leap that includes one.
 */
#include "GameUI/SelectLayer/MarchCell.h"

#include "GameUI/Main/ToyPawn.h"

void MarchCell::bind(LayoutBinder& layout) { layout.members("pawn%dNode", m_pawns); }

void MarchCell::cheer()
{
    for (ToyPawn* pawn : m_pawns)
        pawn->cheer();
    once("calm", 1, [this] {
        for (ToyPawn* pawn : m_pawns)
            pawn->look();
    });
}

void MarchCell::leap()
{
    cheer();
    playTimeline("TlLeap");
}

// Whatever timeline ends, the march follows, so a leap needs no step of its own to return to it.
void MarchCell::onTimelineEnded(const std::string&) { playTimeline("TlMarch"); }
