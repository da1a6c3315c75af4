#pragma once

#include "Data/TableRow.h"

// One step of a tutorial: where it points, what it says, and how it ends.
class GuideInfo : public ModelBase {
    RECORD(GuideInfo)
    FIELD(int, Id, "id")
    FIELD(int, ActionIdx, "actionIdx") // the tutorial
    FIELD(int, Step, "step")
    FIELD(int, FingerType, "fingerType") // 0 no hand, else its timeline; 10: the hand alone
    FIELD(int, TalkType, "talkType") // 0 no bubble, else where it stands
    FIELD(std::string, ParentNode, "parentNode") // the screen and the node that it points at
    FIELD(std::string, ChildNode, "childNode")
    FIELD(int, AutoNext, "autoNext") // 1: a touch shows the next step
    FIELD(int, EventId, "eventId")
    FIELD(int, Delay, "delay") // milliseconds before it takes a touch
    FIELD(int, Isend, "isEnd")
    FIELD(int, CanDelivery, "canDelivery") // 1: touches reach the screen below
    FIELD(int, AddW, "addW") // the cut-out is that much larger than the node
    FIELD(int, AddH, "addH")
    FIELD(int, AutoColse, "autoColse") // seconds after which it closes by itself, or 0
    LOCALISED(EnTalkText, "talkText", talkText)
    const std::string& getTalkText() const { return getNewName(); }
    COLUMNS("id", "actionIdx", "step", "fingerType", "talkType", "parentNode", "childNode", "autoNext",
        "eventId", "delay", "isEnd", "talkText")
};
