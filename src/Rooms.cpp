/*
 * Brings the engine up, then lets the rooms of the kernel, the framework and the game register
 * themselves, and at last tells the two contexts which functions bind their parts. It has no guard
 * against a second call, so the caller has to keep to one for each process.
 */
#include "Rooms.h"

#include "activities/salon/hair/Room.h"
#include "activities/salon/makeup/Room.h"
#include "activities/salon/nail/Room.h"
#include "activities/salon/spa/Room.h"
#include "activities/show/Room.h"
#include "activities/show/cover/Room.h"
#include "characters/Room.h"
#include "data/Room.h"
#include "debug/Room.h"
#include "engine/Engine.h"
#include "framework/Room.h"
#include "game/dressup/Room.h"
#include "game/guide/Room.h"
#include "game/map/Room.h"
#include "game/profile/Room.h"
#include "game/purse/Room.h"
#include "game/settings/Room.h"
#include "game/shell/Room.h"
#include "kernel/Room.h"
#include "kernel/wiring/GameContext.h"
#include "kernel/wiring/MainContext.h"
#include "services/Room.h"
#include "services/standin/StandIn.h"
#include "start/Room.h"
#include "sync/Room.h"
#include "ui/Room.h"

void StartRooms() {
  // The engine comes before the rooms, which register with what it has set up.
  Engine::StartEngine();
  Quillo::RegisterKernel();
  Quillo::RegisterData();
  Quillo::RegisterUi();
  Quillo::RegisterSync();
  Quillo::RegisterServices();
  Quillo::RegisterStandIn();
  Quillo::RegisterStart();
  Quillo::RegisterDebug();
  Brisel::RegisterFramework();
  Brisel::RegisterCharacters();
  Game::RegisterShell();
  Game::RegisterGuide();
  Game::RegisterMap();
  Game::RegisterProfile();
  Game::RegisterPurse();
  Game::RegisterSettings();
  Game::RegisterHairSalon();
  Game::RegisterNailSalon();
  Game::RegisterShow();
  Game::RegisterCoverShoot();
  Game::RegisterMakeup();
  Game::RegisterSpa();
  Game::RegisterDressup();

  // Only the functions are stored here; none of them is called yet. The list is assigned as a
  // whole, so whatever it held before is replaced.
  Quillo::MainContext::rooms = {Quillo::BindSync, Quillo::BindData,     Quillo::BindStart,
                                Quillo::BindUi,   Quillo::BindServices, Quillo::BindDebug};
  // The game context has a list of its own, and the framework is bound there, not in the main
  // context.
  Quillo::GameContext::rooms = {Quillo::BindGameStart, Quillo::BindGameServices, Brisel::BindGameFramework};
}
