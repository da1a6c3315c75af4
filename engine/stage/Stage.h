#pragma once

#include "base/Geometry.h"
#include "stage/Layer.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

// The one place where time passes: owns the running scene, the view and the queue of other threads' results.
class Stage {
public:
    static Stage& get();

    static constexpr float frame = 1.0f / 60; // every step takes this long

    struct View {
        std::string title;
        Size frame{720, 1280}; // pixels. A picture keeps this shape in every window, in the middle
        bool visible = true; // false: off screen, drawn only when a picture is asked for
        std::optional<Rect> window{}; // its place on the desktop, y down; none: as large as the frame
        Color3 ground{0, 0, 0}; // beside the picture
    };
    bool open(const View& view); // false when there is no way to draw; nothing happens when one is open
    bool isOpen() const;
    void close(); // ends every scene, timer, sound and the view: nothing of the engine stays alive
    // What keeps objects beyond the scenes (sheets, data, sounds) lets go of them here, at every close. May
    // be called during static initialisation.
    static void onClose(std::function<void()> handler);

    Size designSize() const; // 720 x 1280
    Size frameSize() const; // pixels of the picture; a dense display may have more than were asked for
    void setFrameSize(Size pixels); // off screen
    void windowChanged(); // it was resized, or something lay upon it
    Rect pictureInWindow() const; // parts of the window from its upper left corner, 0 to 1
    Vec2 pixelsPerUnit() const; // x and y may differ: the design is stretched to the frame
    void setShowStatistics(bool show);

    double time() const; // seconds stepped since the start: what a virtual clock shows
    // One frame: waiting scene change, results of other threads, timers, actions and timelines.
    void step(float seconds = frame);
    // Draws when something has changed since the last time; tells whether it did.
    bool draw();
    bool needsDrawing() const;
    void pause(); // `step` does nothing until resumed
    void resume();
    bool isPaused() const;

    // From any thread: runs in the next step, in order.
    void post(std::function<void()> task);

    // --- Scenes. Look-ups see the new one at once; hooks run at the start of the next frame.
    Scene* scene() const;
    void replace(RefPtr<Scene> scene); // also the first one
    void push(RefPtr<Scene> scene);
    void pop();
    void popToRoot();

    // --- Input, handed in between steps, acts at once. Points are on the stage.
    void touchBegan(int finger, Vec2 point);
    void touchMoved(int finger, Vec2 point);
    void touchEnded(int finger, Vec2 point);
    void touchCancelled(int finger);
    // Ends the touch for all who claimed it but `taker`: a list takes a drag away from its buttons.
    void takeTouch(int finger, const Node* taker);
    // Called with each new touch before any listener: an edit box ends its editing here.
    static void beforeTouches(std::function<void(Vec2 point)> handler);
    Node* nodeAt(Vec2 point) const; // what a finger would press there, or none
    void keyPressed(Key key);
    void keyReleased(Key key);

    // --- For the test driver
    Node* findShown(std::string_view name) const; // the topmost shown node of that layout name
    std::vector<Node*> allShown() const; // in drawing order
    bool capture(const std::string& pngFile); // what the player sees
    bool capture(Node& node, Size size, const std::string& pngFile); // one node alone, on nothing

private:
    Stage();
    ~Stage();
    friend class Node;
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};

} // namespace engine
