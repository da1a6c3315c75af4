/*
 * Puts SDL_QUIT into SDL's event queue instead of exiting on the spot.
 */
#include "base/Program.h"

#include <SDL_events.h>

void engine::endProgram()
{
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    SDL_PushEvent(&quit);
}
