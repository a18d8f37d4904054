#pragma once

// The render room: its component classes, what it loads and its turn in the frame.

#include <string>
#include <vector>

#include "engine/values/Color32.h"

namespace Engine {

void RegisterRender();

// Frames are drawn unless somebody who plays without a window switches that off.
void SetDrawing(bool everyFrame);

// Draws all cameras and the overlays now, and shows them.
void DrawFrame();
void DrawFrameIfWanted();

// The whole screen as it would be seen now: its pixels, with rows from the bottom, or a PNG file. Throws when that
// cannot be written.
std::vector<Color32> DrawnScreen();
void SaveScreen(const std::string& file);

// Of the last frame, for `stats`.
int DrawCallCount();

// Draws one scene, template or model by itself, with its clip as it is after some seconds, and writes the picture.
// Answers the program's exit code.
int ShowAsset(const std::string& path, const std::string& shot, const std::string& clip = "", float seconds = 0);

}  // namespace Engine
