#pragma once

#include "LibZelkor/ObjectBase/DialogMotion.h"
#include "draw/Sprite.h"
#include "stage/Layer.h"

// The scene of one screen, and what is still seen of what has gone: nobody finds, hears or touches it.
//
// The screen comes out of the night into which the last screen has gone, and a dice that
// both know travels from its place there to its place here. Only pictures change: the new screen takes
// touches from the first frame on.
class GameScene : public Scene {
public:
    static RefPtr<GameScene> create(RefPtr<Node> screen);

    void follow(const Scene* last);
    void letGo(const Node& dialog, DialogWay way); // its picture goes after it
    // A dialog that has gone in this very frame makes room for the one that takes its place.
    bool giveWay();

    void onEnter() override;
    void visit(Renderer&, const Transform& parentTransform, float opacity) override;

private:
    struct Leaving {
        std::vector<RefPtr<Node>> picture;
        Transform place;
        DialogMotion motion;
    };
    struct Picture {
        RefPtr<Node> node;
        Transform place;
    };

    void drawArrival(Renderer&, const Transform& place, float opacity) const;
    void drawDice(Renderer&, const Transform& place) const;

    void drawScreens(Renderer&, const Transform& place, float opacity);

    std::vector<Leaving> m_leaving;
    std::vector<Picture> m_last; // what the last screen shows
    RefPtr<Sprite> m_night; // while the screens change
    Picture m_dice; // on its way
    RefPtr<Sprite> m_glow; // round it
    float m_time = 0;
};
