#pragma once

#include "draw/Renderer.h"
#include "stage/Stage.h"

#include <memory>

struct SDL_Window;

namespace engine {

// Where the stage is drawn: a window, or a surface of the same kind that nobody sees.
class Surface {
public:
    static std::unique_ptr<Surface> open(const Stage::View& view);
    ~Surface();

    Renderer& renderer() { return *m_renderer; }
    Size pixels() const;
    void resize(Size pixels); // one that nobody sees; players resize a window
    void show(); // what has been drawn
    Image picture(const Rect& part) const; // what has been drawn and not shown yet
    Image pictureOf(Node& node, Size size); // on nothing, one pixel for a unit

private:
    Surface() = default;
    bool make(const Stage::View& view);

    SDL_Window* m_window = nullptr;
    void* m_context = nullptr;
    std::unique_ptr<Renderer> m_renderer;
};

} // namespace engine
