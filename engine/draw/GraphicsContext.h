#pragma once

namespace engine {

// Number of the graphics context that is open, 0 when there is none. What was uploaded to an earlier one is
// gone with it.
int graphicsContext();

} // namespace engine
