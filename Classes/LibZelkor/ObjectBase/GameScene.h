#pragma once

#include "LibZelkor/ObjectBase/DialogMotion.h"
#include "draw/Sprite.h"
#include "stage/Layer.h"

// The scene of one screen, and what is still seen of what has gone: nobody finds, hears or touches it.
//
// What lies on the last screen drops off, and night falls on it; the new screen comes out of the night. A
// dice that both know travels from its place there to its place here. Only pictures change: the new screen
// takes touches from the first frame on.
//
// Parts of a screen that are tagged `skyTag` or above stand still when the next screen has such parts, too:
// then no night falls.
class GameScene : public Scene {
public:
    static constexpr int skyTag = 100;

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
        bool stays = false; // a ground
    };

    void keep(const Scene& last);
    void drawLast(Renderer&, const Transform& place, float opacity) const;
    void drawUnderSameSky(Renderer&, const Transform& place, float opacity) const;
    void drawArrival(Renderer&, const Transform& place, float opacity) const;
    void drawTravel(Renderer&, const Transform& place) const;
    void drawDice(Renderer&, const Transform& middle, float opacity) const;

    void drawScreens(Renderer&, const Transform& place, float opacity);

    std::vector<Leaving> m_leaving;
    std::vector<Picture> m_last; // what the last screen shows
    RefPtr<Sprite> m_night; // while the screens change
    bool m_keepsSky = false;
    Picture m_dice; // on its way
    RefPtr<Sprite> m_glow; // round it
    float m_time = 0;
};
