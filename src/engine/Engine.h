#pragma once

// Starts the engine's rooms: what they register once for all runs of one process.

namespace Engine {

void StartEngine();

}  // namespace Engine
