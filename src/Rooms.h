#pragma once

// Registers all rooms of the engine and the game. Once for all runs of one process.
void StartRooms();
