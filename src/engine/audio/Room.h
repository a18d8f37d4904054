#pragma once

// Sound: clips, the sources that play them, and the mixer behind both.

namespace Engine {

void RegisterAudio();

// The device that everything is heard on. Without one the game runs the same, silently: what plays, and how far it is,
// follows the game's own clock.
void OpenSpeakers();
void CloseSpeakers();

// Silence while the player is elsewhere; the game goes on, and its sounds with it.
void HushSpeakers(bool hushed);

}  // namespace Engine
