#pragma once

#include "draw/Renderer.h"

#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

class Node;

// Where the stage is drawn: a window, or a surface of the same kind that nobody sees.
class Surface {
public:
    static std::unique_ptr<Surface> open(const std::string& title, Size pixels, bool visible);
    ~Surface();

    Renderer& renderer() { return *m_renderer; }
    Size pixels() const;
    void resize(Size pixels); // a window has its new size already: players resize it
    void show(); // what has been drawn
    Image picture() const; // what has been drawn and not shown yet
    Image pictureOf(Node& node, Size size); // on nothing, one pixel for a unit

private:
    Surface() = default;
    bool make(const std::string& title, Size pixels, bool visible);

    SDL_Window* m_window = nullptr;
    void* m_context = nullptr;
    std::unique_ptr<Renderer> m_renderer;
};

} // namespace engine
