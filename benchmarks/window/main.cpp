// The least that a program with a window needs to show a frame.
#include "PeakMemory.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <cstdio>
#include <cstdlib>

int main(int, char**)
{
    const bool visible = std::getenv("DISPLAY") != nullptr;
    // Hints come before SDL_Init, which chooses the video driver.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    if (!visible)
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_Init(SDL_INIT_VIDEO) != 0)
        return 1;
    // Attributes act only on windows and contexts created after them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 720, 1280, SDL_WINDOW_OPENGL);
    if (!window || !SDL_GL_CreateContext(window))
        return 1;
    glClear(GL_COLOR_BUFFER_BIT);
    SDL_GL_SwapWindow(window);
    // Printed once the frame is out; the benchmark that started this program reads it and stops
    // its clock.
    std::printf("%f\n", peakMemory());
    std::fflush(stdout);
    std::_Exit(0);
}
