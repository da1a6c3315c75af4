#pragma once

// The game speaks of the engine's classes by their bare names.
namespace engine {
}
using namespace engine;
