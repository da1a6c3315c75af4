#pragma once

#include "LibZelkor/ObjectBase/DialogMotion.h"
#include "LibZelkor/ObjectBase/LayoutLayer.h"

// A layer that keeps touches from what lies below and closes when a timeline with "tlOut" in its name ends.
class DialogLayer : public LayoutLayer {
public:
    bool init() override;

    void show() override;
    virtual void hide();
    void setSwallow(bool swallow);
    // The light that marks a touch.
    void showAction(Vec2 pointOnStage);

    // Touches on the dialog's own ground, not on its buttons. The second tap of a button's press ends
    // unheard: that has opened the dialog, or uncovered it.
    virtual bool onTouchBegan(const Touch&) { return true; }
    virtual void onTouchMoved(const Touch&) { }
    virtual void onTouchEnded(const Touch&) { }

    void onEnter() override;
    void onTimelineEnded(const std::string& name) override;

private:
    RefPtr<TouchListener> m_listener;
    double m_opened = 0;
    bool m_isSecondTap = false; // of the press before it
};

// Base of every dialog. Its child tagged 1 holds the panel, the one tagged 2 is the dark ground, what falls
// through the air is tagged 3 and does not move with the panel; panel and air are fitted to the screen's
// shape when the dialog first enters. How it comes and goes is not the layout's affair.
class LayoutDialog : public DialogLayer {
public:
    static constexpr int panelTag = 1;
    static constexpr int backdropTag = 2;
    static constexpr int airTag = 3;

    bool getAdjust() const { return m_adjust; }
    void setAdjust(bool adjust) { m_adjust = adjust; }
    // True beside the node and its parts: a title hangs over the panel's edge.
    bool clickCloseNode(const Node* node, Vec2 pointOnStage) const;
    // Closes at a finger that goes down and up again beside the node, when the dialog already stood there.
    void closeIfTappedBeside(const Node* node, const Touch&);

    bool onTouchBegan(const Touch&) override;
    void onEnter() override;
    void onExit() override;
    void visit(Renderer&, const Transform& parentTransform, float opacity) override;

    // The dialog is there at once and takes all touches, but what lies below is seen a little longer.
    void comeAfter(float seconds);
    bool isToCome() const { return m_motion.isWaiting(); }

    // --- Among others: the stack of views tells when one takes the other's place.
    void move(DialogWay way);
    bool hasJustEntered() const { return m_motion.hasJustBegun(); }
    void leaveBy(DialogWay way) { m_wayOut = way; }
    bool hides(const LayoutDialog& below) const; // its panel covers most of the other's
    bool isHidden() const { return m_isHidden; }
    void setHidden(bool hidden); // pushed aside, or back again

protected:
    Control::Handler findHandler(std::string_view name) override;
    virtual void onBack() { removeMyFromParent(true); } // the layout's button "onBack"
    virtual DialogWay wayIn() const;
    virtual void onAppeared() { } // its picture begins to come in
    virtual void onOpened() { } // it stands where it belongs

private:
    void openLater();
    void advance(float seconds);

    DialogMotion m_motion;
    DialogWay m_wayOut = DialogWay::None; // the usual one
    bool m_stoodAtTouch = false;
    bool m_isHidden = false;
    bool m_isNew = true; // on this scene
    bool m_hasAppeared = false;
    bool m_adjust = true;
};
