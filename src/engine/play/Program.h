#pragma once

// The program: options, the frame loop, and its end.

#include <string>

namespace Engine {

struct Options;

// Plays one run to its end and answers the exit code. It starts in the options' scene; `begin` can make more, for
// tests.
int RunProgram(const Options& options, void (*begin)() = nullptr);

// The game ends after this frame. The first code that is not 0 counts.
void EndProgram(int exitCode);
bool ProgramEnds();

// The same, and whoever started the program starts it again. A script plays one run only.
void RestartProgram();
bool ProgramRestarts();

// The first scene that a player sees; `stats` tells when it was there.
const std::string& OpeningScene();
void SetOpeningScene(const std::string& name);

// 30 at the start. With 0 frames follow each other without waiting.
void SetFrameRate(int framesPerSecond);

// Whether a scene is on and has begun its play, as scripts wait for it. The game says what its scenes mean by that.
bool SceneHasBegun(const std::string& name);
void SetSceneBegun(bool (*hasBegun)(const std::string& name));

void RegisterProgram();

}  // namespace Engine
