#pragma once

#include "data/db/IGameDB.h"
#include "engine/values/DateTime.h"
#include "game/map/DailyBounsData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/shell/GameGlobalData.h"
#include "kernel/signals/SyncSignals.h"
#include "tests/framework/PlayedGame.h"

// The player with a purse, on a clock that tests can put forward.
class Purse : public PlayedGame {
 protected:
  Purse() : PlayedGame("Purse") { SetClock(); }
  ~Purse() override {
    Engine::SetWallClock(nullptr);
    later = 0;
  }

  void Again() {
    Restart();
    Engine::Scenes::SetFolders({"tests/content/started/scenes", "content/scenes"});
    Start();
    Frames(3);
    SetClock();
  }

  static void SetClock() {
    Engine::SetWallClock(
        [] { return Engine::DateTime::Parse("2026-05-01T10:00:00.0000000Z").AddSeconds(seconds + later); });
  }

  void Serve(const std::string& record) {
    Get<Quillo::IGameDB>()->SyncState("GameRecordState", record);
    Dispatch<Quillo::SyncStatesSignal>(std::vector<std::string>{"GameRecordState"});
  }

  static inline double later = 0;
  static Game::GameGlobalData& Shared() { return *Brisel::ZunaRoot::GetInstance<Game::GameGlobalData>(); }
  Game::CharacterProfileData& profile = Game::CharacterProfileData::Instance();
  Game::DailyBounsData& Daily() { return Game::DailyBounsData::Instance(); }
};
