#pragma once

namespace engine {

void endProgram(); // after the current frame, as if the player had closed the window

} // namespace engine
