#include "game/purse/GameFansControl.h"

#include "engine/canvas/Text.h"
#include "game/profile/CharacterProfileData.h"
#include "game/purse/InFlight.h"

namespace Game {

void GameFansControl::UpdateCount() {
  m_Count->SetText(std::to_string(CharacterProfileData::Instance().FunsNum() - InFlight::fans));
}

void GameFansControl::AddFans(int addCount) {
  CharacterProfileData::Instance().AddFans(addCount);
  ShowAdded(addCount);
}

}  // namespace Game
