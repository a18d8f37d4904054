#pragma once

#include "framework/modules/ZunaRoot.h"
#include "game/record/GameRecordStateModel.h"

namespace Game {

// The player's record for what is not injected. Nobody keeps values of it: the server may replace it at any time.
inline Engine::Ref<GameRecordStateModel> SavedRecord() { return Brisel::ZunaRoot::GetInstance<GameRecordStateModel>(); }

}  // namespace Game
