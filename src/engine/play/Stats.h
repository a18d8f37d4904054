#pragma once

// The script line `stats`: what the frames since its last call cost, as one line of JSON.

namespace Engine {

// From now on every frame is drawn. Prints about the time since the last call, at first since the start.
void PrintStats();

// For the program, after each frame and at the end.
void CountFrame();
void PrintLastStats();

}  // namespace Engine
