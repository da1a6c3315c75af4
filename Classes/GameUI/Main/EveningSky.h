#pragma once

#include "Data/GameTypes.h"
#include "LibZelkor/ObjectBase/LayoutBinder.h"

// The evening in which pawns march towards the moon. The home screen and the search for players have it in
// the same place, so that it stands still from one to the other.
class EveningSky {
public:
    void bind(LayoutBinder&);
    // The rest of the screen lies in `below`, under the path.
    void fitToScreen(Size screen, Node* below) const;
    void show(EM_GAME_TYPE) const; // whose sky it is: another one does not stand still
    Node* moon() const { return m_moon; }

private:
    void place(Size screen, float roomAbove) const;

    Node* m_picture = nullptr;
    Node* m_ground = nullptr; // with all that lies on the picture
    Node* m_moonGroup = nullptr; // with what hangs round it
    Node* m_moon = nullptr;
    Node* m_march = nullptr;
};
